/*
 * Appends numbers, blocks and texts at the buffer's write end. Each write reserves its room
 * through Extend, which grows the array and moves the top; the read position stays where it is.
 * Blocks and texts are preceded by their length plus one, so that null and empty remain distinct
 * for the reading methods.
 */
using System.Buffers.Binary;
using System.Text;

namespace TamselCore;

public partial class ByteBuffer
{
    public void WriteBoolean(bool b) => WriteByte(b ? 1 : 0);

    /// <summary>
    /// Keeps the lowest eight bits: 300 is stored as 44 and -1 as 255.
    /// </summary>
    public void WriteByte(int b) => Extend(1)[0] = unchecked((byte)b);

    public void WriteShort(int s) => BinaryPrimitives.WriteInt16BigEndian(Extend(2), unchecked((short)s));

    public void WriteChar(int c) => WriteShort(c);

    public void WriteInt(int i) => BinaryPrimitives.WriteInt32BigEndian(Extend(4), i);

    public void WriteLong(long l) => BinaryPrimitives.WriteInt64BigEndian(Extend(8), l);

    public void WriteFloat(float f) => BinaryPrimitives.WriteSingleBigEndian(Extend(4), f);

    public void WriteDouble(double d) => BinaryPrimitives.WriteDoubleBigEndian(Extend(8), d);

    /// <summary>Stores a byte at an absolute index.</summary>
    public void Write(int b, int pos) => mArray[pos] = unchecked((byte)b);

    public void Write(byte[] data, int pos, int len)
    {
        if (len > 0)
        {
            // The span is taken before growing, so a bad range fails with the buffer unchanged. It
            // also keeps pointing at the old array if the source is this very buffer and its array
            // is replaced.
            var source = data.AsSpan(pos, len);
            SetCapacity(mTop + len);
            source.CopyTo(Extend(len));
        }
    }

    public void WriteBytes(byte[] b) => Write(b, 0, b.Length);

    public void WriteBytes(byte[] b, int offset, int len) => Write(b, offset, len);

    /// <summary>Writes from the source's unread part.</summary>
    public void WriteBytes(ByteBuffer source, int offset, int len) => Write(source.mArray, source.mPosition + offset, len);

    public void WriteData(byte[]? data) => WriteData(data, 0, data?.Length ?? 0);

    public void WriteData(byte[]? data, int pos, int len)
    {
        if (data == null)
        {
            WriteLength(0);
            return;
        }
        // Five bytes are preceded by the number 6, an empty array by 1.
        WriteLength(len + 1);
        Write(data, pos, len);
    }

    public void WriteUtf(string? str) => WriteData(str == null ? null : Encoding.UTF8.GetBytes(str));

    public void WriteString(string? str) => WriteString(str, Utf8Name);

    public void WriteString(string? str, string charsetName)
    {
        // Handled before the charset is looked up, so the name does not matter for null or empty
        // text.
        if (string.IsNullOrEmpty(str))
        {
            WriteLength(str == null ? 0 : 1);
            return;
        }
        try
        {
            WriteData(Encoding.GetEncoding(charsetName).GetBytes(str));
        }
        catch (ArgumentException exception)
        {
            throw Fault(" writeString, invalid charsetName:", $"{charsetName} {exception}", exception);
        }
    }

    /// <summary>The text's bytes without their length.</summary>
    public void WriteUTFBytes(string? str) => WriteBytes(Encoding.UTF8.GetBytes(str ?? emptyString));

    /// <summary>Writes the unread bytes into the target as one block.</summary>
    public void BytesWrite(ByteBuffer target) => target.WriteData(mArray, mPosition, Length());
}
