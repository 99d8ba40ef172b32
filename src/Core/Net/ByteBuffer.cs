/*
 * Keeps the array, the write end and the read position that the reading and writing methods share.
 * Take and Extend are the two gates: Take moves the position forward within the written bytes, and
 * Extend moves the top after making room. ReadLength and WriteLength are each other's inverse and
 * must be changed together. Errors are raised through Fault, which puts the buffer's state in
 * front of the message.
 */
using System.Buffers.Binary;

namespace TamselCore;

/// <summary>
/// A growable byte buffer with a write end (<see cref="Top"/>) and a read position, big-endian. Lengths of blocks and
/// texts take 1, 2 or 4 bytes and count one more than there are bytes; 0 stands for a missing block.
/// </summary>
public partial class ByteBuffer
{
    /// <summary>
    /// The default size, and also the least room that Extend asks for when it has to grow.
    /// </summary>
    public const int capacity = 32;
    public const int maxDataLength = 1048576;
    public const string emptyString = "";

    /// <summary>
    /// These marks are added to a length so that its first byte tells the width: 0x40 to 0x7F for
    /// two bytes, 0x20 to 0x3F for four.
    /// </summary>
    private const int TwoByteMark = 0x4000;
    private const int FourByteMark = 0x20000000;

    public static readonly byte[] EMPTY_ARRAY = [];

    /// <summary>A value for scripts; the buffer does not use it.</summary>
    public uint bytesAvailable;

    /// <summary>
    /// Position, top and array length must stay in ascending order. The empty array lets Fault
    /// print a state even when a constructor rejects its arguments.
    /// </summary>
    private byte[] mArray = EMPTY_ARRAY;
    private int mTop;
    private int mPosition;

    public ByteBuffer() : this(capacity)
    {
    }

    public ByteBuffer(int capacity)
    {
        if (capacity <= 0) throw Fault(" <init>, invalid capatity:", capacity);
        mArray = new byte[capacity];
    }

    /// <summary>Takes the array over; it is not copied.</summary>
    public ByteBuffer(byte[] data)
    {
        mArray = data ?? throw Fault(" <init>, null data");
        mTop = data.Length;
    }

    public ByteBuffer(byte[] data, int index, int length)
    {
        mArray = data ?? throw Fault(" <init>, null data");
        if (index < 0 || index > data.Length) throw Fault(" <init>, invalid index:", index);
        // Subtracting avoids the overflow that index + length could cause.
        if (length < 0 || length > data.Length - index) throw Fault(" <init>, invalid length:", length);
        mPosition = index;
        mTop = index + length;
    }

    public int Top
    {
        get => mTop;
        set
        {
            if (value < mPosition) throw Fault(" SetTop, invalid top:", value);
            // Must run before the top changes, since it copies as many bytes as the old top says.
            SetCapacity(value);
            mTop = value;
        }
    }

    public int Position
    {
        get => mPosition;
        set
        {
            if (value < 0 || value > mTop) throw Fault(" setOffset, invalid offset:", value);
            mPosition = value;
        }
    }

    public int Capacity() => mArray.Length;

    /// <summary>The unread bytes.</summary>
    public int Length() => mTop - mPosition;

    /// <summary>
    /// The live array, including bytes beyond the top. Growing replaces it, so a kept reference may
    /// go stale.
    /// </summary>
    public byte[] GetArray() => mArray;

    public void SetCapacity(int len)
    {
        if (mArray.Length >= len) return;
        // A long, so that doubling cannot overflow. The sizes run 32, 65, 131, and the added one
        // lets an empty array grow.
        var size = (long)mArray.Length;
        while (size < len) size = (size * 2) + 1;
        var array = new byte[Math.Min(size, Array.MaxLength)];
        mArray.AsSpan(0, mTop).CopyTo(array);
        mArray = array;
    }

    public void Clear()
    {
        mPosition = 0;
        mTop = 0;
    }

    public byte[] ToArray() => mArray[mPosition..mTop];

    /// <summary>
    /// Copies the bytes already read as well, so the position stays valid, but drops spare room.
    /// </summary>
    public ByteBuffer Clone() => new(mArray[..mTop]) { mPosition = mPosition };

    public override bool Equals(object? other) => ReferenceEquals(this, other)
        || (other is ByteBuffer buffer && mTop == buffer.mTop && mPosition == buffer.mPosition
            && mArray.AsSpan(0, mTop).SequenceEqual(buffer.mArray.AsSpan(0, mTop)));

    public override int GetHashCode()
    {
        var hash = 17;
        // Follows the contents, so a buffer used as a key must not be written to.
        for (var i = mTop - 1; i >= 0; i--) hash = unchecked((hash * 65537) + mArray[i]);
        return hash;
    }

    public override string ToString() => $"{typeof(ByteBuffer).FullName}[{mTop},{mPosition},{mArray.Length}]";

    private InvalidDataException Fault(string message, object? value = null) => new(ToString() + message + value);

    private InvalidDataException Fault(string message, string value, Exception cause) => new(ToString() + message + value, cause);

    /// <summary>Moves past the next bytes and answers them.</summary>
    private ReadOnlySpan<byte> Take(int count)
    {
        var start = mPosition;
        // Asking for too much yields a position beyond the top, which the setter rejects before
        // anything moves. The detour through long keeps that number from wrapping around.
        Position = count > mTop - start ? (int)Math.Min((long)start + count, int.MaxValue) : start + count;
        return mArray.AsSpan(start, count);
    }

    private Span<byte> Extend(int count)
    {
        if (count > mArray.Length - mTop) SetCapacity(mTop + Math.Max(count, capacity));
        mTop += count;
        return mArray.AsSpan(mTop - count, count);
    }

    /// <summary>The width of a length is told by its first byte.</summary>
    public int ReadLength()
    {
        // Looks at the byte without moving, because the wider forms read it again as part of their
        // number. At the end, Take raises the error.
        var first = mPosition < mTop ? mArray[mPosition] : Take(1)[0];
        return first switch
        {
            >= 0x80 => Take(1)[0] - 0x80,
            >= 0x40 => BinaryPrimitives.ReadUInt16BigEndian(Take(2)) - TwoByteMark,
            >= 0x20 => BinaryPrimitives.ReadInt32BigEndian(Take(4)) - FourByteMark,
            _ => throw Fault(" readLength, invalid number:", first),
        };
    }

    public void WriteLength(int len)
    {
        // The shortest form wins: 5 becomes 0x85, 200 becomes 0x40C8 and 20000 becomes 0x20004E20.
        switch (len)
        {
            case < 0 or >= FourByteMark:
                throw Fault(" writeLength, invalid len:", len);
            case < 0x80:
                WriteByte(len + 0x80);
                break;
            case < TwoByteMark:
                WriteShort(len + TwoByteMark);
                break;
            default:
                WriteInt(len + FourByteMark);
                break;
        }
    }
}
