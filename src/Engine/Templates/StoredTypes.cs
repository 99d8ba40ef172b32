/*
 * Maps the full and the short names of classes to their types, under one lock, for Find and
 * NameOf. A null value marks a short name in dispute, so that Find gives nothing for it and NameOf
 * falls back to the full name. The static constructor enters this assembly before another can be
 * registered.
 */
using System.Reflection;

namespace Engine.Templates;

/// <summary>The classes that stored data may name.</summary>
public static class StoredTypes
{
    private static readonly Dictionary<string, Type?> Names = [];
    private static readonly HashSet<Assembly> Assemblies = [];

    static StoredTypes() => Register(typeof(StoredTypes).Assembly);

    /// <summary>Each project once, at start-up.</summary>
    public static void Register(Assembly assembly)
    {
        lock (Names)
        {
            // A second pass over the same assembly would find its own short names taken and turn
            // them to null.
            if (!Assemblies.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
            {
                if (!CanBeNamed(type)) continue;
                var isTaken = Names.TryGetValue(type.Name, out var other);
                Names[type.FullName!] = type;
                // After A.Bar and B.Bar, Bar is null. A class without a namespace keeps Bar, as it
                // has no longer name to go by.
                if (type.FullName != type.Name) Names[type.Name] = !isTaken ? type : other?.FullName == other?.Name ? other : null;
            }
        }
    }

    /// <summary>A registered class; a name that occurs twice needs its namespace.</summary>
    public static Type? Find(string name)
    {
        lock (Names) return Names.GetValueOrDefault(name);
    }

    internal static string NameOf(Type type) => Find(type.Name) == type ? type.Name : type.FullName!;

    internal static bool CanBeNamed(Type type) =>
        !type.IsAbstract && !type.ContainsGenericParameters
        && (type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(DataAsset))
            || type.IsSubclassOf(typeof(EngineObject)) && type.IsDefined(typeof(StoredAttribute)));
}
