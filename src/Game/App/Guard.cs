/*
 * Checks arguments at the start of a method and throws at the first broken rule. The nullability
 * attributes tell the compiler what holds once a check has returned.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game.App;

/// <summary>Throws when an argument is not what it must be.</summary>
public static class Guard
{
    /// <summary>
    /// Returns true so that the check can stand inside an expression.
    /// </summary>
    public static bool AssertException([DoesNotReturnIf(false)] bool expr, string msg) => expr ? true : throw new Exception(msg);

    public static void Requires<TException>([DoesNotReturnIf(false)] bool condition) where TException : Exception, new()
    {
        // The exception comes from its parameterless constructor, so it carries no message of the
        // caller's.
        if (!condition) throw new TException();
    }

    public static void NotNull([NotNull] object? argumentValue, string argumentName) => ArgumentNullException.ThrowIfNull(argumentValue, argumentName);

    public static void NotEmptyOrNull([NotNull] string? argumentValue, string argumentName)
    {
        if (string.IsNullOrEmpty(argumentValue)) throw new ArgumentNullException(argumentName);
    }

    public static void CountGreaterZero<T>([NotNull] IList<T>? argumentValue, string argumentName)
    {
        if (argumentValue is not { Count: > 0 }) throw new ArgumentNullException(argumentName);
    }

    public static void ElementNotEmptyOrNull(IList<string> argumentValue, string argumentName)
    {
        // An empty list passes; a null list makes Any itself throw.
        if (argumentValue.Any(string.IsNullOrEmpty))
            throw new ArgumentNullException(argumentName, "Argument element can not be Empty or Null.");
    }
}
