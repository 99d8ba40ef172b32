using System.Reflection;
using System.Runtime.CompilerServices;

namespace Scripting;

/// <summary>The classes that scripts can reach; filled once at start.</summary>
public sealed class ScriptTypes
{
    private readonly HashSet<Type> open = new();
    private readonly HashSet<Type> closed = new();
    private readonly Dictionary<Type, string[]> parts = new();
    private readonly HashSet<string> spaces = new();
    private readonly Dictionary<string, Type> byFullName = new();
    private readonly Dictionary<string, List<Type>> byName = new();
    private readonly Dictionary<string, List<MethodInfo>> helpers = new();

    /// <summary>All its public classes but those that are none of the scripts' business.</summary>
    public void Add(Assembly assembly, Predicate<Type>? isClosed = null)
    {
        foreach (var type in assembly.GetExportedTypes())
        {
            if (isClosed?.Invoke(type) == true) closed.Add(type);
            else Add(type);
        }
    }

    /// <summary>One class, of an assembly that stays closed.</summary>
    public void Add(Type type)
    {
        if (!open.Add(type) || type.IsNested || type.IsGenericTypeDefinition) return;
        byFullName[type.FullName!] = type;
        if (!byName.TryGetValue(type.Name, out var same)) byName[type.Name] = same = new List<Type>();
        same.Add(type);
        for (var space = type.Namespace; space != null; space = space.Contains('.') ? space[..space.LastIndexOf('.')] : null)
            spaces.Add(space);
    }

    /// <summary>Of what this class declares, scripts have only these members; a constructor is ".ctor".</summary>
    public void Narrow(Type type, params string[] members) => parts[type] = members;

    /// <summary>Of several classes with its name the plain name means this one.</summary>
    public void Prefer(Type type) => byName[type.Name] = [type];

    /// <summary>The methods of a static class also become methods of their first parameter's type.</summary>
    public void AddHelpers(Type staticClass)
    {
        foreach (var method in staticClass.GetMethods(BindingFlags.Public | BindingFlags.Static))
        {
            if (method.GetParameters().Length == 0 || method.IsSpecialName) continue;
            if (!helpers.TryGetValue(method.Name, out var same)) helpers[method.Name] = same = new List<MethodInfo>();
            if (!same.Contains(method)) same.Add(method);
        }
    }

    internal bool Has(Type type) => open.Contains(type.IsConstructedGenericType ? type.GetGenericTypeDefinition() : type);

    /// <summary>Of the runtime's own classes only collections and tuples can be used.</summary>
    internal bool IsOpen(Type type) =>
        Has(type) || type.IsArray || type.IsAssignableTo(typeof(ITuple)) || type.Namespace?.StartsWith("System.Collections", StringComparison.Ordinal) == true;

    /// <summary>Also what an open class has inherited from a closed one stays closed.</summary>
    internal bool Shows(MemberInfo member)
    {
        var owner = member.DeclaringType!;
        if (owner.IsConstructedGenericType) owner = owner.GetGenericTypeDefinition();
        if (!parts.TryGetValue(owner, out var shown)) return !closed.Contains(owner);
        var name = member is MethodInfo { IsSpecialName: true } accessor ? accessor.Name[(accessor.Name.IndexOf('_') + 1)..] : member.Name;
        return shown.Contains(name);
    }

    internal Type? Find(string name)
    {
        if (byFullName.TryGetValue(name, out var type)) return type;
        return byName.TryGetValue(name, out var same) && same.Count == 1 ? same[0] : null;
    }

    internal bool HasSpace(string name) => spaces.Contains(name);

    internal string Explain(string name) => byName.TryGetValue(name, out var same)
        ? $"several classes have this name: {string.Join(", ", same.Select(t => t.FullName))}"
        : "there is no such class";

    internal bool HasHelper(string name) => helpers.ContainsKey(name);

    internal IEnumerable<MethodInfo> Helpers(string name, Type type) =>
        helpers.TryGetValue(name, out var same) ? same.Where(m => m.GetParameters()[0].ParameterType.IsAssignableFrom(type)) : [];
}
