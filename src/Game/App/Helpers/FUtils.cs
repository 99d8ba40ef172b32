/*
 * Converts table texts to numbers, colours and vectors, works out property modifiers, and helps
 * with collections, nodes and folders. Number texts pass through Minus, except for bytes, and
 * comma lists go through Numbers, which parses each part with StrToFloat. The property methods
 * share Number and Sign, so that the first operand settles the unit of the result. Nothing is kept
 * between calls, but the list, shuffle and child methods change what they are given.
 */
using System.Diagnostics;

namespace Game.App.Helpers;

/// <summary>Texts to values and back, modifiers of properties, small work on collections and nodes. "_" stands for minus in numbers.</summary>
public static class FUtils
{
    /// <summary>
    /// Blank text gives 0 and "_5" gives -5; other text that is no number throws, unlike in
    /// StrToInt.
    /// </summary>
    public static long StrToLong(string? str) => string.IsNullOrWhiteSpace(str) ? 0 : long.Parse(Minus(str));

    /// <summary>What is no such number gives the greatest one.</summary>
    public static uint StrTouint(string? str) => string.IsNullOrWhiteSpace(str) ? 0 : uint.TryParse(Minus(str), out var value) ? value : uint.MaxValue;

    /// <summary>What is no such number gives the greatest one.</summary>
    public static int StrToInt(string? str) => string.IsNullOrWhiteSpace(str) ? 0 : int.TryParse(Minus(str), out var value) ? value : int.MaxValue;

    /// <summary>
    /// Takes no "_" for minus, as a byte has no negative values; anything outside 0..255 throws.
    /// </summary>
    public static byte StrToByte(string? str) => string.IsNullOrWhiteSpace(str) ? (byte)0 : byte.Parse(str);

    public static short StrToShort(string? str) => string.IsNullOrWhiteSpace(str) ? (short)0 : short.Parse(Minus(str));

    public static float StrToFloat(string? str) => string.IsNullOrWhiteSpace(str) ? 0 : float.Parse(Minus(str));

    public static double StrToDouble(string? str) => string.IsNullOrWhiteSpace(str) ? 0 : double.Parse(Minus(str));

    /// <summary>Parts of 0..1 or 0..255; missing ones are 0.</summary>
    public static Color StrToColor(string? str)
    {
        // Empty text gives opaque black, whereas a text of three parts gets alpha 0 from Numbers.
        if (string.IsNullOrEmpty(str)) return new(0, 0, 0, 1);
        // Each part is judged alone: "255,0.5,1" becomes 1, 0.5, 1, because 1 already counts as
        // full and is not divided.
        var parts = Array.ConvertAll(Numbers(str, 4), static part => part > 1 ? part / 255 : part);
        return new(parts[0], parts[1], parts[2], parts[3]);
    }

    /// <summary>
    /// The pattern matches every array and only names the result, so the default branch is not
    /// reached.
    /// </summary>
    public static Vector3 StrToVector3(string str) => Numbers(str, 3) is var parts ? new(parts[0], parts[1], parts[2]) : default;

    public static Vector2 StrToVector2(string str) => Numbers(str, 2) is var parts ? new(parts[0], parts[1]) : default;

    public static string Vector3ToStr(Vector3 vec) => $"{vec.X:G7},{vec.Y:G7},{vec.Z:G7}";

    public static string Vector2ToStr(Vector2 vec) => $"{vec.X:G7},{vec.Y:G7}";

    /// <summary>
    /// What a modifier makes of a property: "10%" of the present value, "10%%" of the base value, "--5" takes away,
    /// "++5" adds.
    /// </summary>
    public static double PropFormat(string v, float nowV, float baseV, float percentage)
    {
        // Both marks are noted before they are stripped, because the number must be parsed without
        // them.
        var takesAway = v.Contains("--");
        var adds = v.Contains("++");
        v = takesAway ? v.Replace("--", "") : v.Replace("++", "");
        double value = QVUtils.ToFloat(v.Replace("%", ""));
        // "%%" has to be tested first, since it also contains "%". With percentage 0.01 and a base
        // of 200, "10%%" gives 20, rounded to a whole number.
        if (v.Contains("%%")) value = Math.Round((float)value * percentage * baseV);
        else if (v.Contains('%')) value = Math.Round((float)value * percentage * nowV);
        // With 200 now, "--10%" gives 200 - 20 = 180 and "++10%" gives 220, but a plain "10%"
        // gives just 20, which replaces the value.
        if (takesAway) value = nowV - value;
        return adds ? value + nowV : value;
    }

    /// <summary>
    /// Drops the sign without dividing: "10%" gives 10, not 0.1.
    /// </summary>
    public static float PropFormat(string prop) => QVUtils.ToFloat(prop.Replace("%", ""));

    /// <summary>The first one decides whether both are percentages.</summary>
    public static string PropAdd(string a1, string a2) => $"{Number(a1, a1) + Number(a2, a1):G7}{Sign(a1)}";

    /// <summary>
    /// Multiplies the bare numbers, so "10%" times "5%" is "50%".
    /// </summary>
    public static string PropMultiply(string a1, string a2) => $"{Number(a1, a1) * Number(a2, a1):G7}{Sign(a1)}";

    public static string PropMultiply(string a1, double v) => $"{Number(a1, a1) * v:G15}{Sign(a1)}";

    public static T EnumParse<T>(string name) where T : struct, Enum => Enum.Parse<T>(name);

    /// <summary>The members joined by "|", as one number.</summary>
    public static uint EnumsParse(Type t, string? name)
    {
        var flags = 0u;
        // Members of values 1 and 4 give 5. The unchecked cast keeps the low 32 bits, so a
        // negative member sets its high bits instead of throwing; an unknown name throws.
        foreach (var member in string.IsNullOrEmpty(name) ? [] : name.Split('|')) flags |= unchecked((uint)Convert.ToInt64(Enum.Parse(t, member)));
        return flags;
    }

    public static string GetMD5(byte[] bytes) => MD5Utils.GetMD5(bytes);

    public static string GetMD5(string str) => MD5Utils.GetMD5(str);

    /// <summary>In whole milliseconds.</summary>
    public static float testExecTime(CallBack call)
    {
        var watch = Stopwatch.StartNew();
        call();
        return watch.ElapsedMilliseconds;
    }

    public static float testExecTime(CallBack call, int count)
    {
        var total = 0f;
        // Each run is cut to whole milliseconds before it is added; a count of zero or less runs
        // nothing and gives 0.
        for (; count > 0; count--) total += testExecTime(call);
        return total;
    }

    /// <summary>Adds what the target does not hold yet.</summary>
    public static List<T>? AddTargetToList<T>(List<T>? targetList, List<T>? list)
    {
        if (targetList is null || list is null)
        {
            GameConsole.Error("param can not be null.");
            return null;
        }
        // Changes the target itself and returns the same list. Items repeated in the source go in
        // once, as Contains already sees those just added.
        foreach (var item in list)
            if (!targetList.Contains(item)) targetList.Add(item);
        return targetList;
    }

    /// <summary>Null when there is nothing.</summary>
    public static K[]? DicKeysToArray<K, V>(Dictionary<K, V>? dictionary) where K : notnull => dictionary is { Count: > 0 } ? [.. dictionary.Keys] : null;

    /// <summary>Null when there is nothing.</summary>
    public static V[]? DicValuesToArray<K, V>(Dictionary<K, V>? dictionary) where K : notnull => dictionary is { Count: > 0 } ? [.. dictionary.Values] : null;

    /// <summary>
    /// Unlike the array versions, gives an empty list for null or nothing, so callers can loop over
    /// it directly.
    /// </summary>
    public static List<K> DicKeysToList<K, V>(Dictionary<K, V>? dictionary) where K : notnull => dictionary is null ? [] : [.. dictionary.Keys];

    public static List<V> DicValuesToList<K, V>(Dictionary<K, V>? dictionary) where K : notnull => dictionary is null ? [] : [.. dictionary.Values];

    public static void arrayRamdom<T>(T[] array) => Shuffle(array);

    public static void listRamdom<T>(List<T> list) => Shuffle(list);

    /// <summary>The children go at the end of the frame.</summary>
    public static void ClearChildren(Transform? tran)
    {
        if (tran == null) return;
        for (var i = 0; i < tran.ChildCount; i++) tran.Child(i).Node.Destroy();
    }

    public static void ClearChildrenImmediate(Transform? tran)
    {
        if (tran == null) return;
        // Takes the first child again and again, which ends only because DestroyNow shortens the
        // list of children at once.
        while (tran.ChildCount > 0)
        {
            var child = tran.Child(0).Node;
            child.Active = false;
            child.DestroyNow();
        }
    }

    public static Component addScript(Node go, string script) => go.Add(Runtime.GetType(script, false)!);

    /// <summary>Empties a folder and keeps it.</summary>
    public static void DelectDir(string srcPath)
    {
        // Folders go first with all they hold, then the files left at the top. A missing folder
        // throws.
        foreach (var folder in Directory.GetDirectories(ScriptFences.ToWrite(srcPath))) Directory.Delete(folder, recursive: true);
        foreach (var file in Directory.GetFiles(srcPath)) File.Delete(file);
    }

    /// <summary>To the nearest whole number; halves go up, also below zero.</summary>
    public static int CeilAndFloorToInt(float value)
    {
        // 2.5 has floor 2 and rest 0.5, giving 3; -2.5 has floor -3 and rest 0.5, giving -2.
        // Math.Round would take 2.5 to 2.
        var floor = MathF.Floor(value);
        return (int)floor + (value - floor >= 0.5f ? 1 : 0);
    }

    /// <summary>
    /// Takes seconds, not milliseconds, counted from what SystemTime gives for 0.
    /// </summary>
    public static DateTime UnixTimeToDateTime(long unixTime) => SystemTime.ToDateTime(0).AddSeconds(unixTime);

    private static string Minus(string str) => str.Replace('_', '-');

    /// <summary>
    /// The sign of the first operand picks the parser for both, so "10%" plus "5" is "15%".
    /// </summary>
    private static float Number(string prop, string first) => Sign(first).Length > 0 ? PropFormat(prop) : QVUtils.ToFloat(prop);

    /// <summary>
    /// A lone "%" has no number before it and does not count as a percentage.
    /// </summary>
    private static string Sign(string prop) => prop.Length > 1 && prop.EndsWith('%') ? "%" : "";

    private static float[] Numbers(string str, int count)
    {
        // The array has the full count however short the text is, so callers can index it without
        // a check; surplus parts are ignored.
        var numbers = new float[count];
        var parts = str.Split(',');
        for (var i = 0; i < Math.Min(count, parts.Length); i++) numbers[i] = StrToFloat(parts[i]);
        return numbers;
    }

    private static void Shuffle<T>(IList<T> items)
    {
        var random = new Random();
        for (var i = 0; i < items.Count; i++)
        {
            // The upper bound is exclusive, so j is a valid index; it may equal i, and the item
            // then stays.
            var j = random.Next(items.Count);
            (items[i], items[j]) = (items[j], items[i]);
        }
    }
}
