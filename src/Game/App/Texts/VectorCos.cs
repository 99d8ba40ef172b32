namespace NLP;

/// <summary>How alike two vectors point: 1 the same way, 0 nothing in common.</summary>
public static class VectorCos
{
    public static float Cos(int[] a, int[] b) => Cos(Math.Min(a.Length, b.Length), i => a[i], i => b[i]);

    public static float Cos(float[] a, float[] b) => Cos(Math.Min(a.Length, b.Length), i => a[i], i => b[i]);

    private static float Cos(int length, Func<int, double> a, Func<int, double> b)
    {
        double product = 0, squareA = 0, squareB = 0;
        for (var i = 0; i < length; i++)
        {
            product += a(i) * b(i);
            squareA += a(i) * a(i);
            squareB += b(i) * b(i);
        }
        return squareA == 0 || squareB == 0 ? 0 : (float)(product / (Math.Sqrt(squareA) * Math.Sqrt(squareB)));
    }
}
