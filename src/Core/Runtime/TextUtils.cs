using System.Text;

namespace TamselCore;

public static class TextUtils
{
    private static readonly Lock LOCK = new();
    private static readonly StringBuilder SB = new();

    /// <summary>The values' texts joined by commas; null adds nothing between its commas.</summary>
    public static string? ToString(object?[]? objs) => ToString(objs, 0, objs?.Length ?? 0);

    public static string? ToString(object?[]? objs, int index, int length)
    {
        lock (LOCK)
        {
            return ToString(objs, index, length, SB);
        }
    }

    /// <summary>The values from index up to, but without, the position length.</summary>
    public static string? ToString(object?[]? objs, int index, int length, StringBuilder sb)
    {
        sb.Clear();
        if (objs == null) return null;
        for (var i = index; i < length; i++)
        {
            sb.Append(objs[i]);
            if (i < length - 1) sb.Append(',');
        }
        return sb.ToString();
    }
}
