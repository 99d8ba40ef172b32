using System.Reflection;

namespace TamselCore;

/// <summary>Finds types by name in the code modules registered with it, then in the core library.</summary>
public static class QVRuntime
{
    private static readonly Lock mLoader = new();
    private static Assembly[] assemblyList = [];

    public static IReadOnlyList<Assembly> AssemblyList => assemblyList;

    public static void Add(Assembly module) => SetAssemblyList([module]);

    /// <summary>Adds the modules to those already registered.</summary>
    public static void SetAssemblyList(IEnumerable<Assembly> modules)
    {
        lock (mLoader)
        {
            assemblyList = [.. assemblyList, .. modules];
        }
    }

    public static void Remove(Assembly module)
    {
        lock (mLoader)
        {
            var position = Array.IndexOf(assemblyList, module);
            if (position >= 0) assemblyList = [.. assemblyList[..position], .. assemblyList[(position + 1)..]];
        }
    }

    public static Type? GetType(string name, bool ignoreCase = false)
    {
        var modules = assemblyList;
        foreach (var module in modules)
        {
            if (Find(module, name, ignoreCase) is { } type) return type;
        }
        var own = Find(typeof(QVRuntime).Assembly, name, ignoreCase);
        if (own == null && modules.Length > 0) Log.Error(name, " is null");
        return own;
    }

    /// <summary>Finds types outside any namespace only: the lookup goes by the simple name.</summary>
    public static T? Instance<T>(bool ignoreCase = false) where T : class => Instance<T>(typeof(T).Name, ignoreCase);

    public static T? Instance<T>(string name, bool ignoreCase = false) where T : class =>
        GetType(name, ignoreCase) is { } type ? (T?)Activator.CreateInstance(type) : null;

    public static object? Instance(Type type, params object?[] args) => Activator.CreateInstance(type, args);

    public static object? Instance(string name, bool ignoreCase, params object?[] args) =>
        GetType(name, ignoreCase) is { } type ? Instance(type, args) : null;

    // A comma would name an assembly, and a name from outside must not choose one.
    private static Type? Find(Assembly module, string name, bool ignoreCase) =>
        string.IsNullOrEmpty(name) || name.Contains(',') ? null : module.GetType(name, false, ignoreCase);
}
