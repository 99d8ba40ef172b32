using NVorbis.Contracts;

namespace Engine.Desktop.Audio;

/// <summary>The third packet of an Ogg file begins with books. The decoder spreads them out: a few bytes can stand for gigabytes.</summary>
internal static class CodeBooks
{
    private const int Mark = 0x564342;

    /// <summary>In all books together. Those of encoders have a fraction of it.</summary>
    private const int MostValues = 1 << 20;

    public static void Check(IPacket packet)
    {
        packet.SkipBits(7 * 8);
        var values = 0L;
        for (var left = (int)packet.ReadBits(8); left >= 0; left--) Demand((values += ReadBook(packet)) <= MostValues);
    }

    /// <summary>How many values it has.</summary>
    private static long ReadBook(IPacket packet)
    {
        Demand((int)packet.ReadBits(24) == Mark);
        int size = (int)packet.ReadBits(16), words = (int)packet.ReadBits(24);
        Demand(words <= MostValues);
        if (packet.ReadBits(1) == 1) SkipRuns(packet, words);
        else SkipLengths(packet, words);

        var form = packet.ReadBits(4);
        var values = form == 0 ? words : (long)words * size;
        Demand(values <= MostValues);
        if (form != 0)
        {
            Demand(size > 0);
            packet.SkipBits(64);
            var bits = (int)packet.ReadBits(4) + 1;
            packet.SkipBits(1 + bits * (int)(form == 1 ? Root(words, size) : values));
        }
        Demand(!packet.IsShort);
        return values;
    }

    /// <summary>How many words there are of each length, from the first length on.</summary>
    private static void SkipRuns(IPacket packet, int words)
    {
        packet.SkipBits(5);
        while (words > 0)
        {
            words -= (int)packet.ReadBits(BitOperations.Log2((uint)words) + 1);
            Demand(words >= 0 && !packet.IsShort);
        }
    }

    private static void SkipLengths(IPacket packet, int words)
    {
        var hasGaps = packet.ReadBits(1) == 1;
        for (; words > 0; words--)
            if (!hasGaps || packet.ReadBits(1) == 1) packet.SkipBits(5);
    }

    /// <summary>The greatest whole number that, to this power, is not above the value.</summary>
    private static int Root(int value, int power)
    {
        var root = (int)Math.Round(Math.Pow(value, 1.0 / power));
        return Math.Pow(root, power) < value + 0.5 ? root : root - 1;
    }

    private static void Demand(bool isRight)
    {
        if (!isRight) throw new InvalidDataException("The sound is damaged");
    }
}
