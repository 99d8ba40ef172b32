/*
 * Computes the Adler-32 checksum of a byte span, taking the remainder of two running sums after
 * each stretch rather than each byte.
 */
namespace TamselCore;

internal static class Adler32
{
    private const uint Modulus = 65521;

    // The most bytes that can be summed before the second sum could overflow.
    private const int Stretch = 5552;

    public static int Of(ReadOnlySpan<byte> bytes)
    {
        var (first, second) = (1u, 0u);
        while (!bytes.IsEmpty)
        {
            var stretch = bytes[..Math.Min(bytes.Length, Stretch)];
            foreach (var value in stretch)
            {
                first += value;
                second += first;
            }
            first %= Modulus;
            second %= Modulus;
            bytes = bytes[stretch.Length..];
        }
        // The result is negative when the second sum reaches 0x8000; empty input gives 1.
        return unchecked((int)((second << 16) | first));
    }
}
