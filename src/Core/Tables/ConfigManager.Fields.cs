using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace TamselCore;

/// <summary>Cells: "#" between items, "|" between the lists of a two-level array, "&amp;" between the groups of a three-level one.</summary>
public partial class ConfigManager
{
    private const string Separators = "#|&";
    private const string LevelReference = "@level:";
    private const string NegatedLevelReference = "@-level:";

    private static readonly Dictionary<Type, string> BaseTypeNames = new()
    {
        [typeof(sbyte)] = "sbyte", [typeof(byte)] = "byte", [typeof(char)] = "char", [typeof(short)] = "short",
        [typeof(ushort)] = "ushort", [typeof(int)] = "int", [typeof(uint)] = "uint", [typeof(long)] = "long",
        [typeof(ulong)] = "ulong", [typeof(float)] = "float", [typeof(double)] = "double", [typeof(bool)] = "bool",
        [typeof(string)] = "string",
    };

    private static readonly ConcurrentDictionary<Type, object> FirstMembers = new();

    /// <summary>The name of a field's type in the first line of a text table; null when it cannot be a column.</summary>
    public static string? GetConfigClassName(Type type)
    {
        if (type.IsArray)
        {
            return ConfigTools.GetArrayDimension(type) <= Separators.Length && GetConfigClassName(type.GetElementType()!) is { } item
                ? item + "[]" : null;
        }
        if (type.IsGenericType)
        {
            return GetConfigClassName(type.GetGenericArguments()[0]) is { } item ? item + "List" : null;
        }
        if (type.IsEnum) return "enum";
        return IsConfigClass(type) ? type.Name : BaseTypeNameChange(type);
    }

    public static string? BaseTypeNameChange(Type type, string suffix = "") =>
        BaseTypeNames.TryGetValue(type, out var name) ? name + suffix : null;

    /// <summary>The value of a cell, or null when it does not read.</summary>
    public object? ParseConfigField(Config row, string cell, Type type, VaryingExtension variant)
    {
        if (type.IsArray) return cell == "" ? Array.CreateInstance(type.GetElementType()!, 0) : ParseArray(row, cell, type, variant);
        if (!type.IsGenericType) return _parseBase(row, cell, type, variant);
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(type.GetGenericArguments()[0]))!;
        foreach (var item in cell == "" ? [] : cell.Split(Separators[0]))
        {
            if (_parseBase(row, item, type.GetGenericArguments()[0], variant) is not { } value) return null;
            list.Add(value);
        }
        return list;
    }

    public string ConfigFieldValueChangeToStr(object? value) => value switch
    {
        null => "",
        Array array => string.Join(Separators[ConfigTools.GetArrayDimension(array.GetType()) - 1], Texts(array)),
        IList list => string.Join(Separators[0], Texts(list)),
        _ => NonArrayValueChangeToStr(value),
    };

    public string NonArrayValueChangeToStr(object value) => value switch
    {
        Enum => Convert.ToInt64(value).ToString(CultureInfo.InvariantCulture),
        Config row => row.id.ToString(CultureInfo.InvariantCulture),
        bool flag => flag ? "1" : "0",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    private IEnumerable<string> Texts(IEnumerable items) => items.Cast<object?>().Select(ConfigFieldValueChangeToStr);

    /// <summary>The names in a cell of an asset field.</summary>
    private static string[] AssetNames(string cell, Type type)
    {
        var depth = type.IsGenericType ? 1 : ConfigTools.GetArrayDimension(type);
        // Splitting at no separator at all would split at blanks.
        return depth == 0 ? [cell] : cell.Split(Separators[..depth].ToCharArray());
    }

    private Array? ParseArray(Config row, string text, Type type, VaryingExtension variant)
    {
        var itemType = type.GetElementType()!;
        var pieces = text.Split(Separators[ConfigTools.GetArrayDimension(type) - 1]);
        var array = Array.CreateInstance(itemType, pieces.Length);
        for (var i = 0; i < pieces.Length; i++)
        {
            var item = itemType.IsArray ? ParseArray(row, pieces[i], itemType, variant) : _parseBase(row, pieces[i], itemType, variant);
            if (item == null) return null;
            array.SetValue(item, i);
        }
        return array;
    }

    private object? _parseBase(Config row, string item, Type type, VaryingExtension variant)
    {
        if (type.IsEnum) return ParseEnum(item, type);
        if (IsConfigClass(type)) return ParseReference(row, item, type, variant);
        if (item == "") return type == typeof(string) ? "" : Activator.CreateInstance(type);
        return type == typeof(double) && item.StartsWith('@') ? ParseLevel(item, variant) : ParseScalar(item, type);
    }

    // Designers write "_5" for -5 where a minus sign would start a formula in their sheets.
    internal static object? ParseScalar(string item, Type type)
    {
        var culture = CultureInfo.InvariantCulture;
        var signed = item.Replace('_', '-');
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Int16 => short.TryParse(signed, culture, out var value) ? value : null,
            TypeCode.Int32 => int.TryParse(signed, culture, out var value) ? value : null,
            TypeCode.Int64 => long.TryParse(signed, culture, out var value) ? value : null,
            TypeCode.SByte => sbyte.TryParse(item, culture, out var value) ? value : null,
            TypeCode.Byte => byte.TryParse(item, culture, out var value) ? value : null,
            TypeCode.UInt16 => ushort.TryParse(item, culture, out var value) ? value : null,
            TypeCode.UInt32 => uint.TryParse(item, culture, out var value) ? value : null,
            TypeCode.UInt64 => ulong.TryParse(item, culture, out var value) ? value : null,
            TypeCode.Single => float.TryParse(signed, culture, out var value) ? value : null,
            TypeCode.Double => double.TryParse(signed, culture, out var value) ? value : null,
            TypeCode.Boolean => item == "1" || QVUtils.toBool(item),
            TypeCode.Char => item.Length == 1 ? item[0] : null,
            TypeCode.String => item,
            _ => null,
        };
    }

    /// <summary>A member's name or number; any number where members combine.</summary>
    private static object? ParseEnum(string item, Type type)
    {
        if (item == "")
        {
            return FirstMembers.GetOrAdd(type, key => key.GetFields(BindingFlags.Public | BindingFlags.Static)
                .OrderBy(field => field.MetadataToken).First().GetValue(null)!);
        }
        if (Enum.IsDefined(type, item)) return Enum.Parse(type, item);
        if (!long.TryParse(item, CultureInfo.InvariantCulture, out var number)) return null;
        var member = Enum.ToObject(type, number);
        return Enum.IsDefined(type, member) || type.IsDefined(typeof(FlagsAttribute)) ? member : null;
    }

    private Config? ParseReference(Config row, string item, Type type, VaryingExtension variant)
    {
        if (!long.TryParse(item.Replace('_', '-'), CultureInfo.InvariantCulture, out var id))
        {
            Log.Error("引用的Config类型", type.Name, "的id（", item, "）格式有误，返回空值");
            return null;
        }
        if (GetConfigFromDic(type, id, variant) is not { } found)
        {
            Log.Error("引用的Config类型", type.Name, "的id（", item, "）不存在，返回空值");
            return null;
        }
        row.Refer(found);
        return found;
    }

    private object? ParseLevel(string item, VaryingExtension variant)
    {
        var isNegated = item.StartsWith(NegatedLevelReference, StringComparison.Ordinal);
        if (!isNegated && !item.StartsWith(LevelReference, StringComparison.Ordinal)) return null;
        var idText = item[(isNegated ? NegatedLevelReference : LevelReference).Length..];
        if (!long.TryParse(idText, CultureInfo.InvariantCulture, out var id) || GetConfigFromDic<ConfigLevelVar>(id) is not { } level)
        {
            return null;
        }
        return isNegated ? -level.GetValue(variant) : level.GetValue(variant);
    }
}
