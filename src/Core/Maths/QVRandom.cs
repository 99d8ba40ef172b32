/*
 * Steps the inherited seed with a Lehmer generator, multiplier A and modulus M, and returns the
 * new seed.
 */
namespace TamselCore;

public class QVRandom : RandomBase
{
    public const int A = 16807;
    public const int M = 2147483647;
    public const int Q = 127773;
    public const int R = 2836;
    public const int MASK = 123459876;

    public QVRandom()
    {
    }

    public QVRandom(int seed) : base(seed)
    {
    }

    public override int randomInt()
    {
        var masked = seed ^ MASK;
        var high = masked / Q;
        // M equals A * Q + R, so this split, with M added to a negative value, gives A * masked
        // modulo M without int overflow when masked is not negative.
        var value = (A * (masked - (high * Q))) - (R * high);
        seed = value < 0 ? value + M : value;
        return seed;
    }
}
