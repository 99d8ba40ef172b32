/*
 * Reads numbers, blocks and texts from the buffer's read position onwards. Nearly all of it goes
 * through Take, which checks the range and moves the position, so values must be read in the order
 * in which they were written. Blocks and texts start with a length that ReadBlockLength decodes
 * and limits before their bytes are touched.
 */
using System.Buffers.Binary;
using System.Text;

namespace TamselCore;

public partial class ByteBuffer
{
    private const string Utf8Name = "utf-8";

    public bool ReadBoolean() => ReadByte() != 0;

    /// <summary>
    /// Gives 0 to 255, never a negative number.
    /// </summary>
    public int ReadByte() => Take(1)[0];

    public int ReadUnsignedByte() => ReadByte();

    public int ReadUnsignedShort() => BinaryPrimitives.ReadUInt16BigEndian(Take(2));

    public char ReadChar() => (char)ReadUnsignedShort();

    public short ReadShort() => BinaryPrimitives.ReadInt16BigEndian(Take(2));

    public int ReadInt() => BinaryPrimitives.ReadInt32BigEndian(Take(4));

    public long ReadLong() => BinaryPrimitives.ReadInt64BigEndian(Take(8));

    public float ReadFloat() => BinaryPrimitives.ReadSingleBigEndian(Take(4));

    public double ReadDouble() => BinaryPrimitives.ReadDoubleBigEndian(Take(8));

    /// <summary>The byte at an absolute index.</summary>
    public byte Read(int pos) => mArray[pos];

    /// <summary>
    /// The position has already moved if the target range then turns out to be invalid.
    /// </summary>
    public void Read(byte[] data, int pos, int len) => Take(len).CopyTo(data.AsSpan(pos, len));

    public void ReadBytes(byte[] bytes, int pos, int len) => Read(bytes, pos, len);

    public void ReadBytes(ByteBuffer target, int pos, int len)
    {
        // Growing may replace the target's array, so it must happen before that array is passed to
        // Read.
        if (pos + len + 1 > target.Capacity()) target.SetCapacity(Math.Max(target.mTop + len + capacity, pos + len));
        Read(target.mArray, pos, len);
        // Afterwards the target's unread part is exactly the copied bytes.
        target.mTop = pos + len;
        target.mPosition = pos;
    }

    public byte[]? ReadData() => ReadBlockLength(" readData, data overflow:") switch
    {
        < 0 => null,
        0 => EMPTY_ARRAY,
        var length => Take(length).ToArray(),
    };

    public string? ReadUtf() => ReadUTFBytes(ReadBlockLength(" readUTF, data overflow:"));

    public string? ReadString() => ReadString(Utf8Name);

    public string? ReadString(string charsetName)
    {
        var length = ReadBlockLength(" readString, data overflow:");
        // Missing and empty texts return before the charset is looked up, so an unknown name goes
        // unnoticed for them.
        if (length <= 0) return length < 0 ? null : emptyString;
        var bytes = Take(length);
        try
        {
            return Encoding.GetEncoding(charsetName).GetString(bytes);
        }
        catch (ArgumentException exception)
        {
            throw Fault(" readString, invalid charsetName:", $"{charsetName} {exception}", exception);
        }
    }

    public string? ReadUTFBytes(int len) => len switch
    {
        < 0 => null,
        0 => emptyString,
        > maxDataLength => throw Fault(" readUTF, data overflow:", len),
        _ => Encoding.UTF8.GetString(Take(len)),
    };

    /// <summary>Replaces this buffer's contents by the next block of the source; a missing block leaves it as it is.</summary>
    public ByteBuffer? BytesRead(ByteBuffer source)
    {
        var length = source.ReadBlockLength(" bytesRead, data overflow:");
        if (length < 0) return null;
        // The old bytes are not needed, so a new array is cheaper than SetCapacity, which would
        // copy them.
        if (mArray.Length < length) mArray = new byte[length];
        source.Take(length).CopyTo(mArray);
        mTop = length;
        mPosition = 0;
        return this;
    }

    private int ReadBlockLength(string overflow)
    {
        // The stored number is one too high: 0 becomes -1 for a missing block, 1 becomes 0 for an
        // empty one, and 6 means five bytes.
        var length = ReadLength() - 1;
        return length <= maxDataLength ? length : throw Fault(overflow, length);
    }
}
