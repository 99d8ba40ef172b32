/*
 * Runs hooks of scripts inside a try block, so that an exception goes to the log and not into the
 * widget's own loop or update. The overloads differ only in the number of arguments, and all of
 * them log through Report.
 */
using System.Runtime.CompilerServices;

namespace Game.Widgets;

/// <summary>Where widgets call scripts: an error is logged and ends here, and the widget goes on.</summary>
internal static class ScriptCalls
{
    /// <summary>
    /// The compiler fills in name with the caller's own expression, so callers leave it out:
    /// Tell(OnScale, scale) with a scale of 1 is logged as OnScale(1).
    /// </summary>
    public static void Tell(this Component? teller, Action? hook, [CallerArgumentExpression(nameof(hook))] string name = "")
    {
        try
        {
            hook?.Invoke();
        }
        catch (Exception e)
        {
            Report(teller, $"{name}()", e);
        }
    }

    public static void Tell<T>(this Component? teller, Action<T>? hook, T value, [CallerArgumentExpression(nameof(hook))] string name = "")
    {
        try
        {
            hook?.Invoke(value);
        }
        catch (Exception e)
        {
            Report(teller, $"{name}({value})", e);
        }
    }

    public static void Tell<T1, T2>(this Component? teller, Action<T1, T2>? hook, T1 first, T2 second, [CallerArgumentExpression(nameof(hook))] string name = "")
    {
        try
        {
            hook?.Invoke(first, second);
        }
        catch (Exception e)
        {
            Report(teller, $"{name}({first}, {second})", e);
        }
    }

    /// <summary>
    /// As extension methods take a null receiver, a widget that no longer exists can still report
    /// its error.
    /// </summary>
    private static void Report(Component? teller, string call, Exception e) =>
        Log.Error(e, $"{(teller == null ? "A widget that is gone" : $"{teller.GetType().Name} on {teller.Node.Path}")}: {call} failed");
}
