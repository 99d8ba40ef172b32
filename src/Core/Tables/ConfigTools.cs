using System.Collections;

namespace TamselCore;

/// <summary>Key-value texts, element types, and the plain value codec.</summary>
public static class ConfigTools
{
    /// <summary>"key:value|key:value"; of two equal keys the first counts.</summary>
    public static Dictionary<string, string>? getDic(string? text) => ReadPairs(text, value => value);

    public static Dictionary<string, string[]>? getDicAr(string? text) => ReadPairs(text, value => value.Split('+'));

    public static Dictionary<string, string[]>? getSDicAr(string? text) => ReadPairs(text, value => value.Split('~'));

    public static Type GetArrayElementType(Type type) => type.IsArray ? GetArrayElementType(type.GetElementType()!) : type;

    public static int GetArrayDimension(Type type) => type.IsArray ? 1 + GetArrayDimension(type.GetElementType()!) : 0;

    public static int GetGenericDimension(Type type) =>
        type.IsGenericType && IsEnumerable(type) ? 1 + GetGenericDimension(type.GetGenericArguments()[0]) : 0;

    public static Type GetGenericElementType(Type type)
    {
        var element = type;
        while (element.IsGenericType && IsEnumerable(type)) element = element.GetGenericArguments()[0];
        return element;
    }

    public static object? ReadSimpleBuffer(Type type, ByteBuffer buffer)
    {
        if (type.IsArray) return SimpleCodec.ReadArray(type, buffer, itemType => ReadSimpleBuffer(itemType, buffer));
        return type.IsEnum ? Enum.ToObject(type, buffer.ReadInt()) : SimpleCodec.Read(type, buffer);
    }

    public static void WriteSimpleBuffer(Type type, object? value, ByteBuffer buffer)
    {
        if (type.IsArray) SimpleCodec.WriteArray(type, value, buffer, (itemType, item) => WriteSimpleBuffer(itemType, item, buffer));
        else if (type.IsEnum) buffer.WriteInt(Convert.ToInt32(value));
        else SimpleCodec.Write(type, value, buffer);
    }

    private static bool IsEnumerable(Type type) => typeof(IEnumerable).IsAssignableFrom(type);

    private static Dictionary<string, T>? ReadPairs<T>(string? text, Func<string, T> read)
    {
        if (string.IsNullOrEmpty(text)) return null;
        var pairs = new Dictionary<string, T>();
        foreach (var entry in text.Split('|'))
        {
            var pieces = entry.Split(':');
            if (pieces.Length > 1) pairs.TryAdd(pieces[0], read(pieces[1]));
        }
        return pairs;
    }
}
