using System.Text;

namespace ResourceLoad;

/// <summary>The loader's shared text builder.</summary>
public static class StringUtils
{
    public static readonly StringBuilder SB = new(256);
    public static readonly Lock LOCK = new();

    public static string ToString(params ReadOnlySpan<string> parts)
    {
        lock (LOCK)
        {
            SB.Clear();
            foreach (var part in parts) SB.Append(part);
            return SB.ToString();
        }
    }

    public static StringBuilder Append(params ReadOnlySpan<string> parts)
    {
        lock (LOCK)
        {
            foreach (var part in parts) SB.Append(part);
            return SB;
        }
    }

    public static void Clear() => SB.Clear();

    public static new string ToString() => SB.ToString();
}
