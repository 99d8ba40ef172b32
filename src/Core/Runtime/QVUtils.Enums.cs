/*
 * Converts enumeration values to and from names, numbers and bit masks. MaskToEnums undoes
 * CombineMask for single-bit members: mask 5 over 1, 2 and 4 gives 1 and 4. A member 0 has no bits
 * and so is part of every answer.
 */
namespace TamselCore;

public static partial class QVUtils
{
    /// <summary>
    /// Throws on an unknown name.
    /// </summary>
    public static T EnumParse<T>(string name) where T : struct, Enum => Enum.Parse<T>(name);

    public static T EnumParse<T>(int value) where T : struct, Enum => (T)Enum.ToObject(typeof(T), value);

    /// <summary>
    /// The number is not checked on the way; one without a member gives null.
    /// </summary>
    public static string? StringEnumParse<T>(int value) where T : struct, Enum => Enum.GetName(EnumParse<T>(value));

    public static bool flagOn<T>(T t, T flag) where T : struct, Enum => t.HasFlag(flag);

    /// <summary>
    /// Member values are used as bits themselves, not as bit positions; a negative one throws in
    /// Convert.ToUInt32.
    /// </summary>
    public static uint CombineMask<T>(IEnumerable<T> enums) where T : struct, Enum =>
        enums.Aggregate(0u, (mask, item) => mask | Convert.ToUInt32(item));

    /// <summary>Every member that has no bit outside the mask, in ascending order.</summary>
    public static T[] MaskToEnums<T>(uint mask) where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(item => (Convert.ToUInt32(item) & ~mask) == 0)];
}
