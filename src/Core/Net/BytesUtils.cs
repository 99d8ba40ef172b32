/*
 * Reads and writes values at positions the caller supplies, keeping no state of its own. Numbers
 * are big-endian unless the caller asks for little-endian, which is done by reversing the bytes
 * around the same big-endian access. Texts are bare UTF-8 without length or end mark, so the
 * caller must keep track of their size.
 */
using System.Buffers.Binary;
using System.Text;

namespace TamselCore;

/// <summary>Numbers and UTF-8 texts at given places of plain byte arrays.</summary>
public static class BytesUtils
{
    public static void WriteByte(int b, byte[] bytes, int pos) => bytes[pos] = unchecked((byte)b);

    public static int ReadByte(byte[] bytes, int pos) => bytes[pos];

    public static int ReadUnsignedByte(byte[] bytes, int pos) => bytes[pos];

    public static void WriteBoolean(bool b, byte[] bytes, int pos) => bytes[pos] = b ? (byte)1 : (byte)0;

    public static bool ReadBoolean(byte[] bytes, int pos) => bytes[pos] != 0;

    public static void WriteShort(int i, byte[] bytes, int pos, bool isLittleEndian = false)
    {
        var value = unchecked((short)i);
        // Reversing first and then writing big-endian gives little-endian order: 0x1234 is stored
        // as 34 12 instead of 12 34.
        BinaryPrimitives.WriteInt16BigEndian(bytes.AsSpan(pos, 2), isLittleEndian ? BinaryPrimitives.ReverseEndianness(value) : value);
    }

    public static int ReadUnsignedShort(byte[] bytes, int startIndex, bool isLittleEndian = false) =>
        (ushort)ReadShort(bytes, startIndex, isLittleEndian);

    public static short ReadShort(byte[] bytes, int startIndex, bool isLittleEndian = false)
    {
        var value = BinaryPrimitives.ReadInt16BigEndian(bytes.AsSpan(startIndex, 2));
        return isLittleEndian ? BinaryPrimitives.ReverseEndianness(value) : value;
    }

    public static void WriteInt(int i, byte[] bytes, int pos, bool isLittleEndian = false) =>
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(pos, 4), isLittleEndian ? BinaryPrimitives.ReverseEndianness(i) : i);

    public static int ReadInt(byte[] bytes, int startIndex, bool isLittleEndian = false)
    {
        var value = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(startIndex, 4));
        return isLittleEndian ? BinaryPrimitives.ReverseEndianness(value) : value;
    }

    /// <summary>
    /// Keeps the 32 bits and drops the sign: four bytes of FF give 4294967295.
    /// </summary>
    public static uint ReadUint(byte[] bytes, int startIndex, bool isLittleEndian = false) =>
        unchecked((uint)ReadInt(bytes, startIndex, isLittleEndian));

    public static long ReadLong(byte[] bytes, int pos) => BinaryPrimitives.ReadInt64BigEndian(bytes.AsSpan(pos, 8));

    /// <summary>
    /// Counts bytes, not characters; use it to size the array before writing a text at a position.
    /// </summary>
    public static int GetUtfLength(string str) => Encoding.UTF8.GetByteCount(str);

    public static int GetUtfLength(char[] chars, int index, int len) => Encoding.UTF8.GetByteCount(chars, index, len);

    public static byte[] WriteUtf(string str) => Encoding.UTF8.GetBytes(str);

    /// <summary>
    /// Throws if the encoded text does not fit behind the position.
    /// </summary>
    public static void WriteUtf(string str, byte[] data, int pos) => Encoding.UTF8.GetBytes(str, 0, str.Length, data, pos);

    public static void WriteUtf(char[] chars, int index, int len, byte[] data, int pos) =>
        Encoding.UTF8.GetBytes(chars, index, len, data, pos);

    public static string ReadUtf(byte[] data) => Encoding.UTF8.GetString(data);

    /// <summary>
    /// Position and length count bytes, so a range that cuts through a character yields replacement
    /// characters.
    /// </summary>
    public static string ReadUtf(byte[] data, int pos, int length) => Encoding.UTF8.GetString(data, pos, length);
}
