using System.Buffers.Binary;

namespace TamselCore;

/// <summary>Turns a seed into key blocks of 32 bytes and mixes them into byte ranges. Hides nothing from a listener.</summary>
public static class PkCodeUtils
{
    public const int rA = 16807;
    public const int rQ = 127773;

    private const int Words = 8;

    /// <summary>The first key state of a seed.</summary>
    public static int[] GetPkCode(int seed)
    {
        var state = new int[Words];
        for (var i = 0; i < Words; i++)
        {
            seed = GetRandom(unchecked(seed + NetSettings.ScramblerAddends[i]));
            state[i] = seed;
        }
        return state;
    }

    /// <summary>Steps the state once and writes its key block.</summary>
    public static void NextPk(int[]? pk, byte[]? bytes)
    {
        if (pk == null || bytes == null) return;
        for (var i = 0; i < pk.Length; i++) pk[i] = GetRandom(pk[i]);
        ToPk(pk, bytes);
    }

    public static void ToPk(int[] pks, byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(pks);
        for (var i = 0; i < Words; i++) BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(i * 4), pks[i]);
    }

    public static void Code(byte[] bytes, int index, int length, byte[] keys)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        ArgumentNullException.ThrowIfNull(keys);
        if (bytes.Length == 0 || keys.Length == 0) return;
        for (var i = 0; i < length; i++) bytes[index + i] ^= keys[i % keys.Length];
    }

    private static int GetRandom(int seed)
    {
        var masked = seed ^ NetSettings.ScramblerMask;
        var value = unchecked((masked * rA) - (masked / rQ * int.MaxValue));
        return value < 0 ? value + int.MaxValue : value;
    }
}
