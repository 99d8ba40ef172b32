using System.Collections.Concurrent;
using System.Reflection;

namespace TamselCore;

/// <summary>One column of a row type.</summary>
internal sealed class RowField
{
    private static readonly ConcurrentDictionary<Type, RowField[]> Rows = new();

    private readonly FieldInfo info;

    private RowField(FieldInfo field)
    {
        info = field;
        ClassName = ConfigManager.GetConfigClassName(field.FieldType);
        IsAsset = ClassName != null && ClassName.Contains("string") && field.IsDefined(typeof(ConfigAssetAttribute));
    }

    public string Name => info.Name;

    public Type DeclaredType => info.FieldType;

    public bool IsReadOnly => info.IsInitOnly;

    public string? ClassName { get; }

    public bool IsAsset { get; }

    public string? Comment => info.GetCustomAttribute<ConfigCommentAttribute>()?.comment;

    /// <summary>The fields of a row type: the base class's first, then in the order of their declaration.</summary>
    public static RowField[] Of(Type rowType) => Rows.GetOrAdd(rowType, Describe);

    public static RowField? Of(Type rowType, string name) => Array.Find(Of(rowType), field => field.Name == name);

    public object? Get(object row) => info.GetValue(row);

    public void Set(object row, object? value) => info.SetValue(row, value);

    private static RowField[] Describe(Type rowType)
    {
        var fields = rowType.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .OrderBy(field => field.MetadataToken).Select(field => new RowField(field)).ToArray();
        if (rowType.BaseType is not { } ancestor) return fields;
        // A row type may hide a field of its base, to give the column another type.
        var inherited = Array.FindAll(Of(ancestor), field => !Array.Exists(fields, own => own.Name == field.Name));
        return [.. inherited, .. fields];
    }
}
