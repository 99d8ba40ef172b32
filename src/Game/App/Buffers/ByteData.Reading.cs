/*
 * Reads big-endian values from the buffer; the fixed-width reads go through Take, which slices at
 * position and moves it on. Blocks and strings start with a length of one, two or four bytes from
 * readLength. That length is the size plus one, so that 0 can stand for null.
 */
using System.Buffers.Binary;
using System.Text;

namespace FrameWork;

public sealed partial class ByteData
{
    public bool readBoolean() => Take(1)[0] != 0;

    public sbyte readByte() => (sbyte)Take(1)[0];

    public int readUnsignedByte() => Take(1)[0];

    public int readUnsignedShort() => BinaryPrimitives.ReadUInt16BigEndian(Take(2));

    public short readShort() => (short)readUnsignedShort();

    public char readChar() => (char)readUnsignedShort();

    public int readInt() => BinaryPrimitives.ReadInt32BigEndian(Take(4));

    public long readLong() => BinaryPrimitives.ReadInt64BigEndian(Take(8));

    public float readFloat() => BitConverter.Int32BitsToSingle(readInt());

    public double readDouble() => BitConverter.Int64BitsToDouble(readLong());

    public int readLength()
    {
        // Only looks at the byte; the read chosen below takes it again together with the rest.
        int first = array[position];
        // The first bits give the width, and the subtraction removes them: 0x85 gives 5, and 0x41
        // 0x00 gives 0x4100 - 0x4000 = 256. A first byte below 0x20 throws without moving
        // position.
        return first switch
        {
            >= 0x80 => readUnsignedByte() - 0x80,
            >= 0x40 => readUnsignedShort() - 0x4000,
            >= 0x20 => readInt() - 0x20000000,
            _ => throw Error(" readLength, invalid number:", first),
        };
    }

    public byte[]? readData() => ReadBlock(" readData, data overflow:");

    public string? readString() => readString(null);

    public string? readString(string? charsetName)
    {
        // The charset is settled before the length is read, so an unknown name throws with
        // position unmoved.
        var encoding = FindEncoding(charsetName, out var reason) ?? throw Error(" readString, invalid charsetName:", charsetName + " " + reason);
        return ReadBlock(" readString, data overflow:") is { } data ? encoding.GetString(data) : null;
    }

    /// <summary>
    /// Needs the byte count from the caller, as no length stands in the data. A negative one gives
    /// null and reads nothing.
    /// </summary>
    public string? readUTFBytes(int len) => len switch
    {
        < 0 => null,
        > MAX_DATA_LENGTH => throw Error(" readUTF, data overflow:", len),
        _ => Encoding.UTF8.GetString(Take(len)),
    };

    public void read(byte[] data, int pos, int len) => Take(len).CopyTo(data.AsSpan(pos, len));

    public void readBytes(byte[] bytes, int pos, int len) => read(bytes, pos, len);

    /// <summary>Into the other buffer's storage, which then ends at <paramref name="len"/>.</summary>
    public void readBytes(ByteData data, int pos, int len)
    {
        if (data.array.Length < pos + len + 1)
        {
            data.setCapacity(len + data.top + CAPACITY);
            data.setCapacity(pos + len);
        }
        read(data.array, pos, len);
        data.top = len;
        data.position = pos;
    }

    /// <summary>Replaces the content by a block of the other buffer; null when that is the null block.</summary>
    public ByteData? bytesRead(ByteData data)
    {
        // The null block gives -1 here and leaves this buffer's own content untouched.
        var len = data.readLength() - 1;
        if (len < 0) return null;
        if (len > MAX_DATA_LENGTH) throw Error(" bytesRead, data overflow:", len);
        // Storage that is large enough is used again, so it may stay longer than top.
        if (array.Length < len) array = new byte[len];
        data.read(array, 0, len);
        top = len;
        position = 0;
        return this;
    }

    private byte[]? ReadBlock(string overflow)
    {
        var len = readLength() - 1;
        if (len > MAX_DATA_LENGTH) throw Error(overflow, len);
        // A stored 0 gives null, 1 the shared empty array, and 6 a copy of five bytes.
        return len switch { < 0 => null, 0 => EMPTY_ARRAY, _ => Take(len).ToArray() };
    }

    /// <summary>
    /// Gives a view into the storage, not a copy, so callers use it up or copy it at once. A count
    /// that runs past the storage throws in AsSpan, before position moves.
    /// </summary>
    private ReadOnlySpan<byte> Take(int count)
    {
        var bytes = array.AsSpan(position, count);
        position += count;
        return bytes;
    }
}
