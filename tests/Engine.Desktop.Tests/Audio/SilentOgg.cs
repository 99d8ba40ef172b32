/*
 * Builds a silent Vorbis stream in memory, so that audio tests need no sound file. Make lays out
 * the three header packets with Packet, wraps them in two pages with Page, and adds one audio page
 * for each claimed sample position. Packet packs bits and Page frames and checksums bytes; neither
 * keeps state.
 */
using System.Buffers.Binary;

namespace Engine.Desktop.Tests.Audio;

/// <summary>The smallest Ogg file that a decoder takes: silence, 128 samples in each byte-long packet.</summary>
internal static class SilentOgg
{
    /// <param name="claimedSamples">Of each page, with as many packets.</param>
    public static byte[] Make(int packets, params long[] claimedSamples)
    {
        var format = Packet(1, (0, 32), (1, 8), (8000, 32), (0, 96), (0x88, 8), (1, 1));
        var tags = Packet(3, (0, 64), (1, 1));
        var setup = Packet(5,
            (0, 8), (0x564342, 24), (1, 16), (2, 24), (0, 16), // a book with two words
            (0, 22), (0, 6), (1, 16), (0, 7), (4, 4), // a floor without parts
            (0, 112), (0, 50), (0, 47), (1, 1)); // a residue of nothing, a mapping, a mode
        // Headers take page numbers 0 and 1, so audio pages count from 2.
        return [.. Page(2, 0, 0, [format]), .. Page(0, 0, 1, [tags, setup]), .. claimedSamples.SelectMany((samples, i) => Page(0, samples, i + 2, [.. Enumerable.Repeat(new byte[1], packets)]))];
    }

    private static byte[] Packet(byte kind, params (long Value, int Bits)[] fields)
    {
        var packet = new List<byte>([kind, .. "vorbis"u8]);
        var at = 0;
        foreach (var (value, bits) in fields)
        {
            for (var bit = 0; bit < bits; bit++, at++)
            {
                if (at % 8 == 0) packet.Add(0);
                // A shift of a long wraps at 64, so wider fields such as (0, 96) get zeros beyond
                // that bit.
                if (bit < 64 && (value >> bit & 1) != 0) packet[^1] |= (byte)(1 << at % 8);
            }
        }
        return [.. packet];
    }

    /// <summary>
    /// One length byte stands for a whole packet, so packets must stay under 255 bytes.
    /// </summary>
    private static byte[] Page(byte flags, long claimedSamples, int number, byte[][] packets)
    {
        byte[] page = [.. "OggS"u8, 0, flags, .. new byte[20], (byte)packets.Length, .. packets.Select(packet => (byte)packet.Length), .. packets.SelectMany(packet => packet)];
        BinaryPrimitives.WriteInt64LittleEndian(page.AsSpan(6), claimedSamples);
        BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(18), number);
        // The checksum covers the page while its own four bytes are still zero, so it is written
        // last.
        var sum = 0u;
        foreach (var value in page)
        {
            sum ^= (uint)value << 24;
            for (var bit = 0; bit < 8; bit++) sum = sum << 1 ^ ((sum & 0x8000_0000) != 0 ? 0x04C1_1DB7u : 0);
        }
        BinaryPrimitives.WriteUInt32LittleEndian(page.AsSpan(22), sum);
        return page;
    }
}
