namespace Engine.Fonts;

/// <summary>Where a line may end.</summary>
internal static class LineBreaking
{
    private const string Closing = "，。！？、；：」』）》…”’】〉〕％‰·—～,.!?:;)]}%";
    private const string Opening = "「『（《“‘【〈〔([{";

    public static bool IsSpace(int codePoint) => codePoint is ' ' or '\t' or 0x3000;

    public static bool MayBreak(int before, bool afterSpace, int next)
    {
        if (Contains(Closing, next)) return false;
        if (afterSpace) return true;
        return !Contains(Opening, before) && (IsWide(before) || IsWide(next));
    }

    /// <summary>Chinese, Japanese and Korean characters, their punctuation, and emoji.</summary>
    private static bool IsWide(int codePoint) => codePoint
        is >= 0x2e80 and <= 0x9fff or >= 0xac00 and <= 0xd7af or >= 0xf900 and <= 0xfaff
        or >= 0xfe30 and <= 0xfe4f or >= 0xff00 and <= 0xffef or >= 0x1f000 and <= 0x3ffff or TextGenerator.QuadCode;

    private static bool Contains(string list, int codePoint) => codePoint is > 0 and < 0x10000 && list.Contains((char)codePoint);
}
