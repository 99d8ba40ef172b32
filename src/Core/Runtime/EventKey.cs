/*
 * Turns an enumeration value into a dictionary key, by a generic route without boxing and by one
 * for boxed values. Both must give the same number for the same value, or a listener added by one
 * route would be missed by a dispatch through the other.
 */
using System.Runtime.CompilerServices;

namespace TamselCore;

/// <summary>An enumeration value together with its type, so that equal numbers of two enumerations stay apart.</summary>
internal readonly record struct EventKey(Type Type, long Value)
{
    public static EventKey Of<TKey>(TKey key) where TKey : struct, Enum => new(typeof(TKey), Unsafe.SizeOf<TKey>() switch
    {
        // Reads the raw bits by size and widens them without sign: -1 in an int-based enumeration
        // becomes 4294967295.
        1 => Unsafe.As<TKey, byte>(ref key),
        2 => Unsafe.As<TKey, ushort>(ref key),
        4 => Unsafe.As<TKey, uint>(ref key),
        _ => Unsafe.As<TKey, long>(ref key),
    });

    /// <summary>
    /// The unsigned casts repeat that widening, so -1 in an sbyte-based one is 255 here too. UInt64
    /// has its own case because ToInt64 throws above long.MaxValue.
    /// </summary>
    public static EventKey Of(Enum key) => new(key.GetType(), key.GetTypeCode() switch
    {
        TypeCode.SByte or TypeCode.Byte => (byte)Convert.ToInt64(key),
        TypeCode.Int16 or TypeCode.UInt16 => (ushort)Convert.ToInt64(key),
        TypeCode.Int32 or TypeCode.UInt32 => (uint)Convert.ToInt64(key),
        TypeCode.UInt64 => (long)Convert.ToUInt64(key),
        _ => Convert.ToInt64(key),
    });

    /// <summary>
    /// The type is left out of the hash but still counts in equality, so equal numbers of two
    /// enumerations merely collide.
    /// </summary>
    public override int GetHashCode() => Value.GetHashCode();
}
