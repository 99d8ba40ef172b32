using System.Collections;
using System.Reflection;

namespace Game.App.Settings;

/// <summary>Which fields of a class JSON texts hold.</summary>
internal static class JsonFields
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The public ones, those of base classes last, then the stored hidden ones in the same order.</summary>
    public static List<FieldInfo> Of(Type type)
    {
        var all = new List<FieldInfo>();
        for (var level = type; level is not null; level = level.BaseType)
            if (level != typeof(JScriptableObject)) all.AddRange(level.GetFields(Own).OrderBy(static field => field.MetadataToken));
        return [.. all.Where(static field => field.IsPublic), .. all.Where(static field => !field.IsPublic && field.IsDefined(typeof(StoredAttribute)))];
    }

    public static bool IsList(Type type) => type.IsGenericType && typeof(IList).IsAssignableFrom(type);

    public static bool IsDictionary(Type type) => type.IsGenericType && typeof(IDictionary).IsAssignableFrom(type);
}
