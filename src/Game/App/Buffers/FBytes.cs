namespace Game.App.Buffers;

/// <summary>
/// A growing little-endian buffer with one cursor for writing and reading. Besides numbers and texts it takes arrays of
/// them up to three levels deep, and whole object graphs.
/// </summary>
public sealed partial class FBytes
{
    private const int SmallestCapacity = 32;

    /// <summary>Floats are written as whole numbers of this fraction; 0 writes them as they are.</summary>
    public uint FloatPrecision = 10000;

    /// <summary>The width of an array's count in bytes: 1, 2 or 4.</summary>
    public int ArrayHeadByteLength = 2;

    /// <summary>The width of a text's length in bytes: 1, 2 or 4.</summary>
    public int StrHeadByteLength = 4;

    /// <summary>Where the next write or read happens.</summary>
    public int Position;

    private byte[] mBuffer;

    public FBytes(int capacity) => mBuffer = Storage(capacity);

    /// <summary>Uses the caller's array itself, or a copy of it.</summary>
    public FBytes(byte[] bytes, bool isUseSelf)
    {
        mBuffer = isUseSelf ? bytes : Storage(bytes.Length);
        if (!isUseSelf) bytes.CopyTo(mBuffer, 0);
        Length = bytes.Length;
    }

    /// <summary>A count of -1 takes the array itself.</summary>
    public FBytes(byte[] bytes, int srcOffset, int destOffset, int count)
    {
        mBuffer = count == -1 ? bytes : Storage(destOffset + count);
        Length = count == -1 ? bytes.Length : count;
        if (count != -1) Buffer.BlockCopy(bytes, srcOffset, mBuffer, destOffset, count);
    }

    /// <summary>The number of bytes written, wherever they went.</summary>
    public int Length { get; private set; }

    public int Capacity => mBuffer.Length;

    public bool IsReadToEnd => Position >= Length;

    /// <summary>For reading by position: the length is 0.</summary>
    public static FBytes CreateFromByteArrayRaw(byte[] bytes) => new(bytes, isUseSelf: true) { Length = 0 };

    public void Add(byte value) => Next(1)[0] = value;

    public void Add(byte[] values) => values.CopyTo(Next(values.Length));

    public void Contact(FBytes other) => other.mBuffer.AsSpan(0, other.Length).CopyTo(Next(other.Length));

    public byte[] GetRealSizeBytes() => mBuffer[..Length];

    public void Trim() => mBuffer = GetRealSizeBytes();

    /// <summary>With a capacity of 1 or more the storage is new, too.</summary>
    public void Reset(int capacity)
    {
        Position = 0;
        Length = 0;
        if (capacity >= 1) mBuffer = Storage(capacity);
    }

    public void FromStreamRead(Stream stream, int startPos, int count)
    {
        AllocateMore(count);
        if (startPos >= 0 && stream.Position != startPos) stream.Seek(startPos, SeekOrigin.Begin);
        stream.ReadAtLeast(mBuffer.AsSpan(0, count), count, throwOnEndOfStream: false);
        Position = 0;
        Length = count;
    }

    /// <summary>The target then ends behind the copied bytes.</summary>
    public void CopyTo(FBytes dest, int srcIndex, int destIndex, int copyCount)
    {
        dest.AllocateMore(destIndex + copyCount);
        dest.Length = destIndex + copyCount;
        Buffer.BlockCopy(mBuffer, srcIndex, dest.mBuffer, destIndex, copyCount);
    }

    /// <summary>Opens a gap: the writes that fill it also make the length right again.</summary>
    public void SetPosAndOffsetBuffer(int newPos, int offset)
    {
        AllocateMore(Length + offset);
        Buffer.BlockCopy(mBuffer, newPos, mBuffer, newPos + offset, Length - newPos);
        Position = newPos;
    }

    public void AllocateMore(int to)
    {
        if (mBuffer.Length >= to) return;
        Array.Resize(ref mBuffer, (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(to, 4)));
    }

    private static byte[] Storage(int capacity) => new byte[BitOperations.RoundUpToPowerOf2((uint)Math.Max(capacity, SmallestCapacity))];

    private Span<byte> Next(int count)
    {
        AllocateMore(Math.Max(Length, Position) + count);
        Length += count;
        Position += count;
        return mBuffer.AsSpan(Position - count, count);
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        var bytes = mBuffer.AsSpan(Position, count);
        Position += count;
        return bytes;
    }
}
