using System.Reflection;

namespace Game.App;

/// <summary>Finds the game's classes by name in the registered code modules, then in the core library and the game itself.</summary>
public static class Runtime
{
    private static readonly Lock mLoader = new();
    private static Assembly[] modules = [];

    public static IReadOnlyList<Assembly> AssemblyList => modules;

    public static void Add(Assembly module) => SetAssemblyList([module]);

    /// <summary>Adds the modules that are not there yet.</summary>
    public static void SetAssemblyList(IEnumerable<Assembly> list)
    {
        lock (mLoader) modules = [.. modules.Union(list)];
    }

    public static void Remove(Assembly module)
    {
        lock (mLoader) modules = [.. modules.Where(other => other != module)];
    }

    public static Type? GetType(string name, bool ignoreCase)
    {
        var searched = modules;
        foreach (var module in searched)
            if (Find(module, name, ignoreCase) is { } type) return type;
        var known = Find(typeof(object).Assembly, name, false) ?? Find(typeof(Runtime).Assembly, name, false);
        if (known is null && searched.Length > 0) Log.Error(name, " is null");
        return known;
    }

    public static object? Instance(Type type, params object?[]? args) => Activator.CreateInstance(type, args);

    public static object? Instance(string name, bool ignoreCase, params object?[]? args) =>
        GetType(name, ignoreCase) is { } type ? Instance(type, args) : null;

    public static T? Instance<T>(string name, bool ignoreCase) where T : class =>
        GetType(name, ignoreCase) is { } type ? (T?)Activator.CreateInstance(type) : null;

    /// <summary>By the short name: finds classes outside any namespace.</summary>
    public static T? Instance<T>(bool ignoreCase) where T : class => Instance<T>(typeof(T).Name, ignoreCase);

    // A comma would name an assembly, and a name from outside must not choose one.
    private static Type? Find(Assembly module, string name, bool ignoreCase) =>
        string.IsNullOrEmpty(name) || name.Contains(',') ? null : module.GetType(name, throwOnError: false, ignoreCase);
}
