using System.Reflection;

namespace Game.App.Helpers;

/// <summary>Members by name, at run time. What was looked up once is remembered, misses too.</summary>
public static partial class LumoRefExtends
{
    private const BindingFlags AnyAccess = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, Dictionary<string, PropertyInfo>> AllSerializePropertiesCache = [];
    private static readonly Dictionary<Type, Dictionary<string, FieldInfo>> AllSerializeFieldsCache = [];
    private static readonly Dictionary<(Type, string), PropertyInfo?> SingleSerializeProperties = [];
    private static readonly Dictionary<(Type, string), FieldInfo?> SingleSerializeFields = [];
    private static readonly Dictionary<(Type, string), FieldInfo?> AllSingleFieldsCache = [];
    private static readonly Dictionary<(Type, string), MethodInfo?> AllSingleMethodInfoCache = [];

    /// <summary>Those that can be written or are marked as stored; of equal names the most derived.</summary>
    public static Dictionary<string, PropertyInfo> GetAllSerializeProperties(Type t) =>
        Collect(AllSerializePropertiesCache, t, static level => level.GetProperties(AnyAccess | BindingFlags.DeclaredOnly), static p => p.CanWrite || IsStored(p));

    /// <summary>Those that are public or marked as stored; of equal names the most derived.</summary>
    public static Dictionary<string, FieldInfo> GetAllSerializeFields(Type t) =>
        Collect(AllSerializeFieldsCache, t, static level => level.GetFields(AnyAccess | BindingFlags.DeclaredOnly), static f => f.IsPublic || IsStored(f));

    /// <summary>Null when the nearest one of that name cannot be written.</summary>
    public static PropertyInfo? GetSerializePropertie(Type t, string name) =>
        Find(SingleSerializeProperties, t, name, static (level, wanted) => level.GetProperty(wanted, AnyAccess)) is { CanWrite: true } found ? found : null;

    /// <summary>Null when the nearest one of that name is hidden and not stored.</summary>
    public static FieldInfo? GetSerializeField(Type t, string name) =>
        Find(SingleSerializeFields, t, name, static (level, wanted) => level.GetField(wanted, AnyAccess)) is { } found && (found.IsPublic || IsStored(found)) ? found : null;

    /// <summary>On the type itself, else on the nearest base class that has it.</summary>
    private static T? Find<T>(Dictionary<(Type, string), T?> known, Type t, string name, Func<Type, string, T?> search) where T : MemberInfo
    {
        if (known.TryGetValue((t, name), out var member)) return member;
        for (var level = t; level is not null && member is null; level = level.BaseType) member = search(level, name);
        return known[(t, name)] = member;
    }

    private static bool IsStored(MemberInfo member) => member.IsDefined(typeof(StoredAttribute), inherit: true);

    private static Dictionary<string, T> Collect<T>(Dictionary<Type, Dictionary<string, T>> known, Type t, Func<Type, T[]> list, Func<T, bool> fits) where T : MemberInfo
    {
        if (known.TryGetValue(t, out var members)) return members;
        known[t] = members = [];
        for (var level = t; level is not null; level = level.BaseType)
            foreach (var member in list(level))
                if (fits(member)) members.TryAdd(member.Name, member);
        return members;
    }

    private static object? getField(object obj, string name, BindingFlags binding) => FindField(obj, name, binding)?.GetValue(obj);

    private static bool setField(object obj, string name, object? value, BindingFlags binding)
    {
        if (FindField(obj, name, binding) is not { } field) return false;
        field.SetValue(obj, value);
        return true;
    }

    private static object? invokeMethod(object obj, string name, object?[]? parameters, BindingFlags binding)
    {
        var key = (obj.GetType(), name);
        if (!AllSingleMethodInfoCache.TryGetValue(key, out var method)) AllSingleMethodInfoCache[key] = method = key.Item1.GetMethod(name, binding);
        return method?.Invoke(obj, parameters);
    }

    private static FieldInfo? FindField(object obj, string name, BindingFlags binding)
    {
        var key = (obj.GetType(), name);
        if (!AllSingleFieldsCache.TryGetValue(key, out var field)) AllSingleFieldsCache[key] = field = key.Item1.GetField(name, binding);
        return field;
    }
}
