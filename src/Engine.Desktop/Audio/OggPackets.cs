using System.Buffers.Binary;
using NVorbis;
using NVorbis.Contracts;
using IPacketProvider = NVorbis.Contracts.IPacketProvider;

namespace Engine.Desktop.Audio;

/// <summary>
/// The packets of the first stream in an Ogg file, one after the other. Of the positions that the pages claim the decoder hears only
/// the first, to know where the sound begins: with wrong ones it would never end.
/// </summary>
internal sealed class OggPackets : IPacketProvider
{
    private const int HeaderBytes = 27, FullSegment = 255;

    /// <summary>In place of the second packet, which can claim billions of them.</summary>
    private static readonly byte[] NoTags = [3, .. "vorbis"u8, 0, 0, 0, 0, 0, 0, 0, 0, 1];

    private readonly ReadOnlyMemory<byte> file;
    private readonly Queue<ReadOnlyMemory<byte>> ready = [];
    private readonly List<byte> unfinished = [];
    private int at, count;
    private bool hasBegun;

    public OggPackets(ReadOnlyMemory<byte> file)
    {
        this.file = file;
        if (file.Length >= HeaderBytes) StreamSerial = SerialAt(0);
    }

    public bool CanSeek => false;
    public int StreamSerial { get; }

    /// <summary>The last page's claim, of each channel; -1 before there is one.</summary>
    public long ClaimedSamples { get; private set; } = -1;

    public IPacket? PeekNextPacket() => HasNext() ? new Packet(ready.Peek()) : null;

    public IPacket? GetNextPacket()
    {
        if (!HasNext()) return null;
        var (packet, position) = (new Packet(ready.Dequeue()), ClaimedSamples);
        // The last page says where the sound is cut off, not how much is in it.
        if (hasBegun || position <= 0 || ready.Count > 0 || !HasNext()) return packet;
        hasBegun = true;
        packet.GranulePosition = position;
        return packet;
    }

    public long SeekTo(long granulePos, int preRoll, GetPacketGranuleCount getPacketGranuleCount) => throw new NotSupportedException();

    public long GetGranuleCount() => throw new NotSupportedException();

    private bool HasNext()
    {
        while (ready.Count == 0 && file.Span[at..].StartsWith("OggS"u8)) ReadPage();
        return ready.Count > 0;
    }

    private void ReadPage()
    {
        var page = file[at..];
        var segments = page.Length < HeaderBytes ? default : page.Slice(HeaderBytes, Math.Min(page.Span[HeaderBytes - 1], page.Length - HeaderBytes));
        var start = HeaderBytes + segments.Length;
        var length = start;
        foreach (var segment in segments.Span) length += segment;
        if (length > page.Length || Sum(page.Span[..length]) != BinaryPrimitives.ReadUInt32LittleEndian(page.Span[22..]))
            throw new InvalidDataException("The sound is damaged");
        var isOwn = SerialAt(at) == StreamSerial;
        at += length;
        if (!isOwn) return;

        var end = start;
        foreach (var segment in segments.Span)
        {
            end += segment;
            if (segment == FullSegment) continue;
            var packet = unfinished.Count == 0 ? page[start..end] : (byte[])[.. unfinished, .. page.Span[start..end]];
            ready.Enqueue(++count == 2 ? NoTags : packet);
            if (count == 3) CodeBooks.Check(new Packet(packet));
            unfinished.Clear();
            start = end;
        }
        unfinished.AddRange(page.Span[start..end]);
        if (BinaryPrimitives.ReadInt64LittleEndian(page.Span[6..]) is var claim and >= 0) ClaimedSamples = claim;
    }

    private int SerialAt(int page) => BinaryPrimitives.ReadInt32LittleEndian(file.Span[(page + 14)..]);

    /// <summary>Over the page with its own sum left out.</summary>
    private static uint Sum(ReadOnlySpan<byte> page)
    {
        var sum = 0u;
        for (var i = 0; i < page.Length; i++)
        {
            sum ^= (uint)(i is >= 22 and < 26 ? 0 : page[i]) << 24;
            for (var bit = 0; bit < 8; bit++) sum = sum << 1 ^ ((sum & 0x8000_0000) != 0 ? 0x04C1_1DB7u : 0);
        }
        return sum;
    }

    private sealed class Packet(ReadOnlyMemory<byte> content) : DataPacket
    {
        private int read;

        protected override int TotalBits => content.Length * 8;

        public override void Reset()
        {
            base.Reset();
            read = 0;
        }

        protected override int ReadNextByte() => read < content.Length ? content.Span[read++] : -1;
    }
}
