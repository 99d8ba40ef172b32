using System.Globalization;
using System.Text;

namespace TamselCore;

/// <summary>Lenient parsers: what does not read is 0.</summary>
public static partial class QVUtils
{
    public const float Epsilon = 0.0001f;

    /// <summary>The first run of digits, negative when a "-" stands right before it.</summary>
    public static int ToInt(string? str) => unchecked((int)ToLong(str));

    public static long ToLong(string? str)
    {
        var value = FirstNumber(str, out var isNegative);
        return isNegative ? unchecked(-value) : value;
    }

    public static uint ToUInt(string? str) => unchecked((uint)FirstNumber(str, out _));

    public static byte ToByte(string? str) =>
        byte.TryParse(str, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : (byte)0;

    public static short ToShort(string? str) =>
        short.TryParse(str, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : (short)0;

    public static float ToFloat(string? str) =>
        float.TryParse(str, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var value) ? value : 0f;

    public static double ToDouble(string? str) =>
        double.TryParse(str, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var value) ? value : 0.0;

    public static int[] ToIntArray(string? str, char symbol) => Split(str, symbol, ToInt);

    public static long[] ToLongArray(string? str, char symbol) => Split(str, symbol, ToLong);

    public static float[] ToFloatArray(string? str, char symbol) => Split(str, symbol, ToFloat);

    public static double[] ToDoubleArray(string? str, char symbol) => Split(str, symbol, ToDouble);

    public static bool toBool(string? str) => string.Equals(str, "true", StringComparison.OrdinalIgnoreCase);

    public static bool valid(string? str, string? not_equ = null) => !string.IsNullOrEmpty(str) && str != not_equ;

    public static bool valid<T>(List<T>? list) => list is { Count: > 0 };

    public static bool valid<T>(T[]? array) => array is { Length: > 0 };

    public static bool FloatEquel(float f1, float f2, float epsilon = Epsilon) => Math.Abs(f1 - f2) < epsilon;

    /// <summary>The remainder of x + add that is not negative for a positive m.</summary>
    public static int modulo(int x, int m, int add = 0) => m == -1 ? 0 : (((x + add) % m) + m) % m;

    /// <summary>The number of a property text, percent signs aside.</summary>
    public static float PropFormat(string prop) => ToFloat(prop.Replace("%", ""));

    /// <summary>
    /// The value that a property text makes of the present one: "+5" and "-5" change it, "3" sets it, "10%" counts
    /// from the base value and "10%%" from the present one.
    /// </summary>
    public static float PropFormat(string v, float nowV, float baseV, float percentage)
    {
        var isMinus = v.Contains('-');
        var isPlus = v.Contains('+');
        if (isMinus || isPlus) v = v.Replace(isMinus ? "-" : "+", "");
        var amount = ToFloat(v);
        if (v.Contains('%')) amount = MathF.Round(PropFormat(v) * percentage * (v.Contains("%%") ? nowV : baseV));
        var result = isMinus ? nowV - amount : amount;
        return isPlus ? result + nowV : result;
    }

    /// <summary>The sum of two property texts. The first one decides whether both are percentages.</summary>
    public static string PropAdd(string a1, string a2)
    {
        var isPercentage = a1.AsSpan(Math.Max(a1.Length - 2, 0)).Contains('%');
        var sum = isPercentage ? PropFormat(a1) + PropFormat(a2) : ToFloat(a1) + ToFloat(a2);
        return sum.ToString("G7", CultureInfo.InvariantCulture) + (isPercentage ? "%" : "");
    }

    /// <summary>Every byte as two hex digits and a blank.</summary>
    public static string ToHexString(byte[] bytes)
    {
        var text = new StringBuilder(bytes.Length * 3);
        foreach (var value in bytes) text.Append(value.ToString("X2")).Append(' ');
        return text.ToString();
    }

    public static byte[] FromHexString(string str) =>
        [.. str.Split(' ')[..^1].Select(piece => byte.Parse(piece, NumberStyles.HexNumber, CultureInfo.InvariantCulture))];

    private static T[] Split<T>(string? str, char symbol, Func<string?, T> parse) =>
        string.IsNullOrEmpty(str) ? [] : Array.ConvertAll(str.Split(symbol), piece => parse(piece));

    private static long FirstNumber(string? str, out bool isNegative)
    {
        isNegative = false;
        var start = 0;
        while (start < (str?.Length ?? 0) && !char.IsDigit(str![start])) start++;
        var value = 0L;
        for (var i = start; i < (str?.Length ?? 0) && char.IsDigit(str![i]); i++) value = unchecked((value * 10) + str[i] - '0');
        isNegative = start > 0 && start < str!.Length && str[start - 1] == '-';
        return value;
    }
}
