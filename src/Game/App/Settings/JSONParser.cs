using System.Collections;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Game.App.Settings;

/// <summary>Rebuilds typed values from JSON. A record needs all of its members; a number that is none reads as 0.</summary>
public static partial class JSONParser
{
    public static readonly Regex JsonHeadTipReg = HeadLine();

    private static readonly Dictionary<TypeCode, Func<string, object?>> Scalars = new()
    {
        [TypeCode.SByte] = static text => sbyte.TryParse(text, out var value) ? value : null,
        [TypeCode.Byte] = static text => byte.TryParse(text, out var value) ? value : null,
        [TypeCode.Int16] = static text => short.TryParse(text, out var value) ? value : null,
        [TypeCode.UInt16] = static text => ushort.TryParse(text, out var value) ? value : null,
        [TypeCode.Int32] = static text => int.TryParse(text, out var value) ? value : null,
        [TypeCode.UInt32] = static text => uint.TryParse(text, out var value) ? value : null,
        [TypeCode.Int64] = static text => long.TryParse(text, out var value) ? value : null,
        [TypeCode.UInt64] = static text => ulong.TryParse(text, out var value) ? value : null,
        [TypeCode.Single] = static text => float.TryParse(text, out var value) ? value : null,
        [TypeCode.Double] = static text => double.TryParse(text, out var value) ? value : null,
        [TypeCode.Char] = static text => char.TryParse(text, out var value) ? value : null,
        [TypeCode.String] = static text => text,
        [TypeCode.Boolean] = static text => text == "1" || text.Equals("true", StringComparison.OrdinalIgnoreCase),
    };

    public static bool CheckJsonHeadTagDefind(string src) => JsonHeadTipReg.IsMatch(src);

    public static string SplitJsonHeadTag(string src, ref string headTagContent)
    {
        var head = JsonHeadTipReg.Match(src);
        if (!head.Success) return src;
        headTagContent = head.Value[JSONEncoder.HeadMark.Length..^1];
        return src.Replace(head.Value, "");
    }

    public static string SplitJsonHeadTag(string src)
    {
        var content = "";
        return SplitJsonHeadTag(src, ref content);
    }

    public static Dictionary<string, object?> DecodeToDic(string json)
    {
        using var document = JsonDocument.Parse(json);
        return (Dictionary<string, object?>)Plain(document.RootElement)!;
    }

    public static object? ParseValue(Type type, object? value)
    {
        if (value is null) return null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) return ParseEnum(type, TextOf(value));
        if (type.IsArray) return ParseArray(type.GetElementType()!, (List<object?>)value);
        if (JsonFields.IsList(type)) return ParseList(type.GetGenericArguments()[0], (List<object?>)value);
        if (JsonFields.IsDictionary(type)) return ParseDictionary(type.GetGenericArguments(), value);
        if (type.IsGenericType && !type.IsValueType) return null;
        var isRecord = typeof(EngineObject).IsAssignableFrom(type) || (type.IsValueType && !type.IsPrimitive);
        return isRecord ? ParseObject(type, value as Dictionary<string, object?>) : ParseScalar(type, TextOf(value));
    }

    private static object? ParseScalar(Type type, string text)
    {
        if (text.Length == 0) return type == typeof(string) ? "" : Activator.CreateInstance(type);
        return Scalars.TryGetValue(Type.GetTypeCode(type), out var parse) ? parse(text) : null;
    }

    /// <summary>An empty text is the member with the smallest number.</summary>
    private static object ParseEnum(Type type, string text) => text.Length > 0 ? Enum.Parse(type, text) : Enum.GetValues(type).GetValue(0)!;

    private static Array ParseArray(Type element, List<object?> items)
    {
        var array = Array.CreateInstance(element, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(ParseValue(element, items[i]), i);
        return array;
    }

    private static IList ParseList(Type element, List<object?> items)
    {
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        foreach (var item in items) list.Add(ParseItem(element, item));
        return list;
    }

    /// <summary>Null becomes the default value, as it does in a field.</summary>
    private static object? ParseItem(Type type, object? value) => ParseValue(type, value) ?? (type.IsValueType ? Activator.CreateInstance(type) : null);

    /// <summary>From one object, or from a list of small ones.</summary>
    private static IDictionary ParseDictionary(Type[] types, object value)
    {
        var dictionary = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(types))!;
        var parts = value is List<object?> items ? items.Cast<Dictionary<string, object?>>() : [(Dictionary<string, object?>)value];
        foreach (var (key, member) in parts.SelectMany(static part => part)) dictionary.Add(ParseValue(types[0], key)!, ParseItem(types[1], member));
        return dictionary;
    }

    private static object? ParseObject(Type type, Dictionary<string, object?>? members)
    {
        if (members is null) return null;
        if (type == typeof(Rect)) return new Rect(Part("x"), Part("y"), Part("width"), Part("height"));
        if (type == typeof(Color)) return new Color(Part("r"), Part("g"), Part("b"), Part("a"));
        if (type == typeof(Color32)) return new Color32(Byte("r"), Byte("g"), Byte("b"), Byte("a"));
        if (typeof(EngineObject).IsAssignableFrom(type) && (!typeof(DataAsset).IsAssignableFrom(type) || IsReference(members))) return FindObject(members);
        return members.Count > 0 ? ParseRecord(type, members) : null;

        float Part(string name) => float.Parse(TextOf(members[name]));
        byte Byte(string name) => byte.Parse(TextOf(members[name]));
    }

    private static object? ParseRecord(Type type, Dictionary<string, object?> members)
    {
        var fields = JsonFields.Of(type);
        if (fields.Count == 0) return null;
        var record = typeof(DataAsset).IsAssignableFrom(type) ? DataAsset.Create(type) : Activator.CreateInstance(type)!;
        foreach (var field in fields) field.SetValue(record, ParseValue(field.FieldType, members[field.Name]));
        return record;
    }

    private static bool IsReference(Dictionary<string, object?> members) =>
        members.GetValueOrDefault("Value") is Dictionary<string, object?> holder && holder.ContainsKey("instanceID");

    private static EngineObject? FindObject(Dictionary<string, object?> members)
    {
        var id = int.Parse(TextOf(((Dictionary<string, object?>)members["Value"]!)["instanceID"]));
        return JScriptableObjectDataWraper.CreateObjectFromJSON("{\"Value\":{ \"instanceID\":" + id + "}}");
    }

    private static string TextOf(object? value) => Convert.ToString(value) ?? "";

    private static object? Plain(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.Object => json.EnumerateObject().ToDictionary(static member => member.Name, static member => Plain(member.Value)),
        JsonValueKind.Array => json.EnumerateArray().Select(Plain).ToList(),
        JsonValueKind.String => json.GetString(),
        JsonValueKind.Number => json.TryGetInt64(out var whole) ? whole : json.TryGetUInt64(out var large) ? large : (object)json.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    [GeneratedRegex("//////>[^\n]*\n")]
    private static partial Regex HeadLine();
}
