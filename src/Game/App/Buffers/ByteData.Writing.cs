/*
 * Appends big-endian values at top, growing the storage when needed and leaving position alone.
 * Fixed-width values claim their room through Next, byte blocks through write(byte[], int, int).
 * Blocks and strings that may be null get a length plus one in front, in the form that readLength
 * takes apart.
 */
using System.Buffers.Binary;
using System.Text;

namespace FrameWork;

public sealed partial class ByteData
{
    public void writeBoolean(bool b) => writeByte(b ? 1 : 0);

    /// <summary>
    /// Keeps the low eight bits: 0x1FF is stored as 0xFF.
    /// </summary>
    public void writeByte(int b) => Next(1)[0] = (byte)b;

    public void writeShort(int s) => BinaryPrimitives.WriteInt16BigEndian(Next(2), (short)s);

    public void writeChar(int c) => writeShort(c);

    public void writeInt(int i) => BinaryPrimitives.WriteInt32BigEndian(Next(4), i);

    public void writeLong(long l) => BinaryPrimitives.WriteInt64BigEndian(Next(8), l);

    public void writeFloat(float f) => writeInt(BitConverter.SingleToInt32Bits(f));

    public void writeDouble(double d) => writeLong(BitConverter.DoubleToInt64Bits(d));

    public void write(byte[] data, int pos, int len)
    {
        // A length of zero or less writes nothing, and the array is not looked at.
        if (len <= 0) return;
        if (array.Length < top + len) setCapacity(top + len);
        Buffer.BlockCopy(data, pos, array, top, len);
        top += len;
    }

    public void writeBytes(byte[] b) => write(b, 0, b.Length);

    public void writeBytes(byte[] b, int offset, int len) => write(b, offset, len);

    /// <summary>The offset counts from the other buffer's position.</summary>
    public void writeBytes(ByteData b, int offset, int len) => write(b.array, b.position + offset, len);

    /// <summary>In one, two or four bytes, told apart by the first bits.</summary>
    public void writeLength(int len)
    {
        // The first three bits of a four-byte length mark its width, which leaves 29 bits for the
        // number.
        if (len is < 0 or >= 0x20000000) throw Error(" writeLength, invalid len:", len);
        // The added constant sets the marking bits: 5 is written as 0x85, 300 as 0x412C and 0x4000
        // as 0x20004000. The limits keep each sum inside its own range of first bytes.
        if (len < 0x80) writeByte(len + 0x80);
        else if (len < 0x4000) writeShort(len + 0x4000);
        else writeInt(len + 0x20000000);
    }

    public void writeData(byte[]? data) => writeData(data, 0, data?.Length ?? 0);

    /// <summary>The length plus one goes before it: 0 stands for null.</summary>
    public void writeData(byte[]? data, int pos, int len)
    {
        if (data is null)
        {
            writeLength(0);
            return;
        }
        // Three bytes are written as 0x84, which is 4 + 0x80, and then the bytes themselves.
        writeLength(len + 1);
        write(data, pos, len);
    }

    public void writeByString(string? str) => writeByString(str, null);

    public void writeByString(string? str, string? charsetName)
    {
        if (string.IsNullOrEmpty(str))
        {
            // Null becomes 0 and the empty text 1, so a reader gets back the one it was given. The
            // charset is not looked up for either.
            writeLength(str is null ? 0 : 1);
            return;
        }
        var encoding = FindEncoding(charsetName, out var reason) ?? throw Error(" writeString, invalid charsetName:", charsetName + " " + reason);
        writeData(encoding.GetBytes(str));
    }

    /// <summary>Bare, without a length.</summary>
    public void writeUTFBytes(string? str)
    {
        // Null and the empty text both leave no trace in the data.
        if (!string.IsNullOrEmpty(str)) writeBytes(Encoding.UTF8.GetBytes(str));
    }

    /// <summary>Puts the unread bytes into the other buffer as a block.</summary>
    public void bytesWrite(ByteData data) => data.writeData(array, position, length());

    private Span<byte> Next(int count)
    {
        // Adding CAPACITY, 32 bytes, is enough because the writers here ask for eight at most; a
        // larger count would need its own sum.
        if (array.Length < top + count) setCapacity(top + CAPACITY);
        // Claims the bytes first; the caller must fill the span before anything else grows the
        // storage, as growing replaces the array.
        top += count;
        return array.AsSpan(top - count, count);
    }
}
