/*
 * Scrambles payloads by XOR with a repeating key. GetPK draws the key words from a seed, NextPK
 * steps them and gives their bytes, and EncryptionCode applies these to the unread bytes of a
 * buffer. The int[] is changed in place and carries the state from payload to payload, so both
 * sides must handle the same payloads in the same order.
 */
using FrameWork;

namespace Game.App.Buffers;

/// <summary>
/// Scrambles payloads with a key that goes on with each of them. Both sides start from one seed; doing it again gives the
/// payload back. It hides a little, it protects nothing.
/// </summary>
public static class EncrypKit
{
    private const int RAND_A = 16807;
    private const int RAND_Q = 127773;
    private const int RAND_R = 2836;
    private const int RAND_MASK = 0x2D35A9C7;

    private static readonly int[] Addends =
        [0x1B873593, 0x5BD1E995, 0x27D4EB2F, 0x165667B1, 0x3C6EF372, 0x510E527F, 0x0F83D9AB, 0x5BE0CD19];

    public static int GetRandome(int seed)
    {
        // Without the XOR a seed of 0 would give 0 again and again.
        var s = seed ^ RAND_MASK;
        var k = s / RAND_Q;
        // Multiplies by RAND_A modulo int.MaxValue within 32 bits. RAND_A * RAND_Q + RAND_R is
        // int.MaxValue, so the quotient k and the remainder can be handled apart; a negative
        // result is lifted by the modulus.
        s = unchecked(RAND_A * (s - k * RAND_Q) - RAND_R * k);
        return s < 0 ? unchecked(s + int.MaxValue) : s;
    }

    public static int[] GetPK(int seed)
    {
        var pk = new int[Addends.Length];
        // Each word is the seed of the next. The sum may wrap to a negative number, which
        // GetRandome accepts.
        for (var i = 0; i < pk.Length; i++) pk[i] = seed = unchecked(GetRandome(seed) + Addends[i]);
        return pk;
    }

    /// <summary>Moves the key on and gives its bytes.</summary>
    public static byte[]? NextPK(int[]? pk)
    {
        if (pk is null) return null;
        // Writes into the caller's array; this is what moves the key on.
        for (var i = 0; i < pk.Length; i++) pk[i] = GetRandome(pk[i]);
        return ToPK(pk);
    }

    public static byte[] ToPK(int[] pks)
    {
        var data = new ByteData();
        foreach (var word in pks) data.writeInt(word);
        // Eight words fill the default 32 bytes exactly, so the storage can be given out without
        // trimming.
        return data.getArray();
    }

    public static byte[]? EncodeXor(byte[]? bytes, byte[]? keys)
    {
        if (bytes is not { Length: > 0 } || keys is not { Length: > 0 }) return null;
        var result = new byte[bytes.Length];
        // The key starts over at its end: with 32 key bytes, payload byte 33 meets key byte 1.
        for (var i = 0; i < result.Length; i++) result[i] = (byte)(bytes[i] ^ keys[i % keys.Length]);
        return result;
    }

    public static ByteData? EncryptionCode(ByteData data, int[] code)
    {
        var bytes = data.toArray();
        // An empty payload gives null before NextPK runs, so the key stays where it was.
        return bytes.Length > 0 ? new ByteData(EncodeXor(bytes, NextPK(code))!) : null;
    }

    /// <summary>
    /// Makes a fresh key for each call, so two calls with one seed cancel out.
    /// </summary>
    public static ByteData? EncryptionCode(ByteData data, int seed) => EncryptionCode(data, GetPK(seed));

    /// <summary>
    /// Low byte first, unlike ByteData: 0x01020304 becomes 04 03 02 01.
    /// </summary>
    public static byte[] IntToBytes(int value) => [(byte)value, (byte)(value >> 8), (byte)(value >> 16), (byte)(value >> 24)];

    public static int BytesToInt(byte[] bytes) => bytes[0] | bytes[1] << 8 | bytes[2] << 16 | bytes[3] << 24;
}
