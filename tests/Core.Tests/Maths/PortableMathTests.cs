/*
 * Holds PortableMath to three measures: closeness to true values, equal bits over many arguments,
 * and the platform's answers at the borders. The tests with named functions go through Call, which
 * picks the function by its name. Functions of one argument ignore the second, so the table gives
 * 0 for it.
 */
namespace Core.Tests.Maths;

public class PortableMathTests
{
    /// <summary>The true values, computed with 300 bits and rounded once.</summary>
    public static TheoryData<string, double, double, double> TrueValues => new()
    {
        { "Sin", 0.5235987755982988, 0, 0.49999999999999994 },
        { "Sin", 1.5707963267948966, 0, 1.0 },
        { "Sin", 3.141592653589793, 0, 1.2246467991473532e-16 },
        { "Sin", -2.0, 0, -0.9092974268256817 },
        { "Sin", 799090.0640371675, 0, 0.7445465802646583 },
        { "Sin", 1000000.0, 0, -0.34999350217129294 },
        { "Cos", 0.5235987755982988, 0, 0.8660254037844387 },
        { "Cos", 1.5707963267948966, 0, 6.123233995736766e-17 },
        { "Cos", 3.141592653589793, 0, -1.0 },
        { "Cos", -2.0, 0, -0.4161468365471424 },
        { "Cos", 799090.0640371675, 0, 0.6675705129918509 },
        { "Cos", 1000000.0, 0, 0.9367521275331447 },
        { "Tan", 0.5235987755982988, 0, 0.5773502691896257 },
        { "Tan", 1.5707963267948966, 0, 1.633123935319537e+16 },
        { "Tan", 3.141592653589793, 0, -1.2246467991473532e-16 },
        { "Tan", -2.0, 0, 2.185039863261519 },
        { "Tan", 799090.0640371675, 0, 1.1153077701527345 },
        { "Tan", 1000000.0, 0, -0.373624453987599 },
        { "Asin", -1.0, 0, -1.5707963267948966 },
        { "Asin", -0.5, 0, -0.5235987755982989 },
        { "Asin", 1e-05, 0, 1.0000000000166668e-05 },
        { "Asin", 0.7320164431501257, 0, 0.8212770195638224 },
        { "Asin", 0.9999999999, 0, 1.5707821846586878 },
        { "Acos", -1.0, 0, 3.141592653589793 },
        { "Acos", -0.5, 0, 2.0943951023931957 },
        { "Acos", 1e-05, 0, 1.5707863267948965 },
        { "Acos", 0.7320164431501257, 0, 0.7495193072310743 },
        { "Acos", 0.9999999999, 0, 1.4142136208911564e-05 },
        { "Atan2", 1.0, 1.0, 0.7853981633974483 },
        { "Atan2", 0.0001, -3.0, 3.1415593202564724 },
        { "Atan2", -5.0, -1e-09, -1.5707963269948966 },
        { "Atan2", 1e-200, 1e-190, 9.999999999999999e-11 },
        { "Atan2", 3e+300, -2e+300, 2.158798930342464 },
        { "Log", 1e-300, 0, -690.7755278982137 },
        { "Log", 0.9999999, 0, -1.0000000494736474e-07 },
        { "Log", 1.0000000001, 0, 1.000000082690371e-10 },
        { "Log", 2.718281828459045, 0, 1.0 },
        { "Log", 123456.789, 0, 11.723646487185881 },
        { "Pow", 2.0, 0.5, 1.4142135623730951 },
        { "Pow", 1.0001, 90000.0, 8099.438603079076 },
        { "Pow", 10.0, -3.0, 0.001 },
        { "Pow", 0.3, 17.25, 9.55744140056308e-10 },
        { "Pow", -1.5, 3.0, -3.375 },
    };

    [Theory]
    [MemberData(nameof(TrueValues))]
    public void Is_within_one_step_of_the_true_value(string name, double a, double b, double expected)
    {
        var actual = Call(name, a, b);
        // One step is the distance from the expected size to the next larger double: about 2.2e-16
        // at 1.0, but about 2.5e-32 at 1.2246467991473532e-16. That is why Sin of
        // 3.141592653589793 may not simply give 0. Abs comes first because BitIncrement moves a
        // negative number towards zero, where the step can be smaller. A NaN result fails, as its
        // comparison is false.
        Assert.True(Math.Abs(actual - expected) <= Math.BitIncrement(Math.Abs(expected)) - Math.Abs(expected), $"{actual:R}");
    }

    /// <summary>A battle recorded on one machine replays on another only while these stay.</summary>
    [Theory]
    [InlineData("Sin", 0x42b350eca5189a70)]
    [InlineData("Cos", 0xe9c9545d2ee4c9c4)]
    [InlineData("Tan", 0xe22212b3b8feff4c)]
    [InlineData("Asin", 0xc46a4b34148ce7b5)]
    [InlineData("Acos", 0x3817522b78e964ac)]
    [InlineData("Atan2", 0x7be3c6e4302e5d50)]
    [InlineData("Log", 0x594b08a94edc1831)]
    [InlineData("Pow", 0xcece4ddcc9abd69d)]
    public void Gives_the_same_bits_on_every_machine(string name, ulong checksum)
    {
        const int count = 100_000;
        // Starts a checksum in the manner of FNV-1a, but taking in 64 bits at a time instead of
        // single bytes.
        var sum = 14695981039346656037UL;
        for (var i = 1; i <= count; i++)
        {
            // Asin and Acos need arguments from -1 to 1: i = 1 gives -0.99998 and i = 100000 gives
            // exactly 1. The others get positive arguments up to about 73106, which also suit Log
            // and a Pow with broken exponents.
            var argument = name is "Asin" or "Acos" ? (2.0 * i / count) - 1.0 : i * 0.7310585786;
            // The second argument runs from -8.5 to 7.5 in whole steps and so is never 0. The
            // product wraps at 64 bits. As the multiplier is odd, no step loses information, and a
            // single differing bit in one result changes the sum. Changing the count, the
            // arguments or their order calls for new checksums.
            sum = (sum ^ BitConverter.DoubleToUInt64Bits(Call(name, argument, (i % 17) - 8.5))) * 1099511628211UL;
        }
        Assert.Equal(checksum, sum);
    }

    [Fact]
    public void Answers_the_border_cases_like_the_platform()
    {
        // The inner loop tries every pair, 121 in all, including cases like Pow(NaN, 0), which is
        // 1. Here the platform's answer must be met exactly, not within a step. Assert.Equal takes
        // NaN as equal to NaN.
        double[] values = [0.0, -0.0, 1.0, -1.0, 0.5, -2.0, 3.0, double.PositiveInfinity, double.NegativeInfinity, double.NaN, double.Epsilon];
        foreach (var a in values)
        {
            Assert.Equal(Math.Log(a), PortableMath.Log(a));
            foreach (var b in values)
            {
                Assert.Equal(Math.Atan2(a, b), PortableMath.Atan2(a, b));
                Assert.Equal(Math.Pow(a, b), PortableMath.Pow(a, b));
            }
        }
    }

    /// <summary>
    /// A new function needs an arm of its own, because every name not listed is computed as Pow.
    /// </summary>
    private static double Call(string name, double a, double b) => name switch
    {
        "Sin" => PortableMath.Sin(a),
        "Cos" => PortableMath.Cos(a),
        "Tan" => PortableMath.Tan(a),
        "Asin" => PortableMath.Asin(a),
        "Acos" => PortableMath.Acos(a),
        "Atan2" => PortableMath.Atan2(a, b),
        "Log" => PortableMath.Log(a),
        _ => PortableMath.Pow(a, b),
    };
}
