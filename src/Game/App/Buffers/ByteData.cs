/*
 * Holds the storage of the buffer and its two cursors: the bytes from position up to top are the
 * unread ones. Reads and writes move the cursors through the position and top properties, whose
 * setters also refresh bytesAvailable but check no range. setTop and setOffset are the checked
 * ways to move them, and setCapacity the way to grow. Growing replaces the array, so one taken
 * from getArray earlier may no longer be the live one.
 */
using System.Text;

namespace FrameWork;

/// <summary>A growing big-endian buffer: writes append at the top, reads take from the position.</summary>
public sealed partial class ByteData : ICloneable
{
    public const int CAPACITY = 32;

    /// <summary>The largest block or text that is read.</summary>
    public const int MAX_DATA_LENGTH = 409600;
    public const string EMPTY_STRING = "";
    public static readonly byte[] EMPTY_ARRAY = [];

    private byte[] array;
    private int _top;
    private int _position;

    public ByteData() : this(CAPACITY) { }

    public ByteData(int capacity)
    {
        if (capacity <= 0) throw new ArgumentException(" <init>, invalid capatity:" + capacity);
        array = new byte[capacity];
    }

    /// <summary>Takes the array over.</summary>
    public ByteData(byte[] data) : this(data, 0, data?.Length ?? 0) { }

    /// <summary>
    /// Works on the given array itself: index becomes position, and index + length becomes top.
    /// </summary>
    public ByteData(byte[] data, int index, int length)
    {
        if (data is null) throw new ArgumentException(" <init>, null data");
        if (index < 0 || index > data.Length) throw new ArgumentException(" <init>, invalid index:" + index);
        // The sum is made as long, so that a large index and length cannot overflow past the
        // check.
        if (length < 0 || index + (long)length > data.Length) throw new ArgumentException(" <init>, invalid length:" + length);
        array = data;
        top = index + length;
        position = index;
    }

    public uint bytesAvailable { get; private set; }

    public int top
    {
        get => _top;
        set
        {
            _top = value;
            // The cursors are set one after the other, so top can be below position for a moment.
            // With both at 5, clear sets top to 0 first: the difference is -5, and Abs keeps the
            // unsigned number at 5 until position follows.
            bytesAvailable = (uint)Math.Abs(_top - _position);
        }
    }

    public int position
    {
        get => _position;
        set
        {
            _position = value;
            bytesAvailable = (uint)Math.Abs(_top - _position);
        }
    }

    public int offset() => position;

    public int length() => top - position;

    public int capacity() => array.Length;

    /// <summary>The storage itself, which may be longer than the data.</summary>
    public byte[] getArray() => array;

    public void setCapacity(int len)
    {
        // Grows by doubling plus one and never shrinks: from 32, a need of 100 goes over 65 to
        // 131. The plus one lets storage of length 0 grow too, as a clone of an empty buffer has.
        var size = array.Length;
        if (size >= len) return;
        while (size < len) size = size * 2 + 1;
        var grown = new byte[size];
        // Carries over the bytes below top only.
        Buffer.BlockCopy(array, 0, grown, 0, top);
        array = grown;
    }

    public void setTop(int top)
    {
        if (top < position) throw Error(" setTop, invalid top:", top);
        // Room comes first, as top must not pass the end of the storage. Raising top does not
        // clear the bytes it takes in.
        setCapacity(top);
        this.top = top;
    }

    public void setOffset(int offset)
    {
        // Equal to top is allowed and means that nothing is left to read.
        if (offset < 0 || offset > top) throw Error(" setOffset, invalid offset:", offset);
        position = offset;
    }

    public void clear()
    {
        // The bytes stay in the storage; later writes go over them.
        top = 0;
        position = 0;
    }

    /// <summary>Moves the unread bytes to the front.</summary>
    public void zeroOffset()
    {
        if (position <= 0) return;
        // Taken before top changes, because length() is worked out from it.
        var left = length();
        // BlockCopy handles overlapping ranges, so the bytes can move within one array.
        Buffer.BlockCopy(array, position, array, 0, left);
        top = left;
        position = 0;
    }

    /// <summary>A copy of the unread bytes.</summary>
    public byte[] toArray() => array.AsSpan(position, length()).ToArray();

    /// <summary>
    /// Takes an index into the storage, not one counted from position, and moves no cursor.
    /// </summary>
    public byte read(int pos) => array[pos];

    public void write(int b, int pos) => array[pos] = (byte)b;

    /// <summary>
    /// A method of its own, not an override of GetHashCode, so hash collections don't use it. It
    /// runs from the last byte below top to the first, bytes already read included; a single byte 5
    /// gives 17 * 65537 + 5 = 1114134.
    /// </summary>
    public int getHashCode()
    {
        var hash = 17;
        for (var i = top - 1; i >= 0; i--) hash = unchecked(hash * 65537 + array[i]);
        return hash;
    }

    /// <summary>
    /// Compares all bytes below top and both cursors: two buffers with the same unread bytes at
    /// different positions are not equal.
    /// </summary>
    public bool equals(object? obj) => ReferenceEquals(this, obj)
        || (obj is ByteData other && top == other.top && position == other.position && array.AsSpan(0, top).SequenceEqual(other.array.AsSpan(0, top)));

    public bool checkClass(object? obj) => obj is ByteData;

    public object Clone()
    {
        try
        {
            var copy = (ByteData)MemberwiseClone();
            // MemberwiseClone shares the array, so the copy needs its own; its capacity is exactly
            // top.
            copy.array = array.AsSpan(0, top).ToArray();
            return copy;
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"{this} clone, capacity={array.Length}", error);
        }
    }

    public override string ToString() => $"{GetType().FullName}[{top},{position},{array.Length}]";

    private Exception Error(string problem, object value) => new ArgumentException(this + problem + value);

    /// <summary>
    /// Null means UTF-8. An unknown name gives null and a reason, so that each caller can throw
    /// with its own message.
    /// </summary>
    private static Encoding? FindEncoding(string? charsetName, out string reason)
    {
        reason = "";
        if (charsetName is null) return Encoding.UTF8;
        try
        {
            return Encoding.GetEncoding(charsetName);
        }
        catch (ArgumentException error)
        {
            reason = error.Message;
            return null;
        }
    }
}
