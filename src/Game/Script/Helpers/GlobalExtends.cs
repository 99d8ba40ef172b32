namespace Game.Script.Helpers;

/// <summary>Texts by the room that they take: a letter of Latin-1 counts 1, any other code unit 2.</summary>
public static class GlobalExtends
{
    public static int GetUWidthLength(string str) => str.Sum(Width);

    /// <summary>Cuts by width. A character that the start would halve is taken whole and counts whole; one that the end would halve is left out.</summary>
    public static string CutByteString(string? str, int startIndex, int bytesLen)
    {
        if (string.IsNullOrEmpty(str)) return "";
        if (startIndex == 0) return str[..Fitting(str, bytesLen)];
        if (startIndex >= GetUWidthLength(str)) return "";

        var (start, width) = (0, Width(str[0]));
        while (width < startIndex) width += Width(str[++start]);
        var target = (long)startIndex + bytesLen;
        if (width == startIndex) start++;
        else target--;
        if (UnitPairs.IsWithin(str, start)) (start, target) = (start - 1, target - 2);
        var stop = Fitting(str, target);
        return stop > start ? str[start..stop] : "";
    }

    public static bool FloatEquel(float f1, float f2, float epsilon) => Math.Abs(f1 - f2) < epsilon;

    public static List<T>? clone<T>(this List<T>? list) => list is null ? null : [.. list];

    /// <summary>The same items under 1 to n.</summary>
    public static LuaTable? ToLuaTable(Array? array)
    {
        if (array is null) return null;
        var table = LuaManager.Instance.CreateNewTable();
        for (var i = 0; i < array.Length; i++) table.Set(i + 1, array.GetValue(i));
        return table;
    }

    private static int Width(char unit) => unit > 'ÿ' ? 2 : 1;

    /// <summary>How many code units from the front fit into the width.</summary>
    private static int Fitting(string str, long width)
    {
        var count = 0;
        while (count < str.Length && (width -= Width(str[count])) >= 0) count++;
        return UnitPairs.IsWithin(str, count) ? count - 1 : count;
    }
}
