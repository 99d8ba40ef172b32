using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Templates;

/// <summary>The stored members of a class: the base class first, then in order of declaration.</summary>
public sealed class StoredType
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, StoredType> Known = new();
    private readonly Type type;
    private readonly Dictionary<string, StoredMember> byName = [];
    private volatile Action<object, object>? copy;
    private int isCompiling;

    private StoredType(Type type)
    {
        this.type = type;
        var members = new List<StoredMember>();
        Collect(type, members);
        Members = members;
        foreach (var member in members) byName[member.Name] = member;
    }

    public IReadOnlyList<StoredMember> Members { get; }

    public static StoredType Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    public StoredMember? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>An object whose fields are as the class initialises them.</summary>
    internal object Create() => Activator.CreateInstance(type, true)!;

    /// <summary>Copies deeply; references to objects that are being cloned lead to their copies.</summary>
    internal void CopyMembers(object source, object target)
    {
        if (Members.Count == 0) return;
        if (copy is { } compiled) compiled(source, target);
        else CopyByReflection(source, target);
    }

    /// <summary>Until the quick code is ready: compiling it here would hold up the first screen that needs the class.</summary>
    private void CopyByReflection(object source, object target)
    {
        if (Interlocked.Exchange(ref isCompiling, 1) == 0) Task.Run(() => copy = MemberCopier.Make(type, Members));
        foreach (var member in Members) member.Set(target, MemberCopier.Copied(member.Get(source), member.Type));
    }

    private static void Collect(Type type, List<StoredMember> members)
    {
        if (type.BaseType is { } above && above != typeof(object) && above != typeof(ValueType)) Collect(above, members);
        foreach (var member in type.GetMembers(Own).OrderBy(m => m.MetadataToken))
        {
            if (!IsMarked(member) || members.Exists(m => m.Name == member.Name)) continue;
            var stored = new StoredMember(member);
            if (StoredKinds.IsStorable(stored.Type)) members.Add(stored);
            else if (member.IsDefined(typeof(StoredAttribute)))
                GameConsole.Error($"{type.Name}.{member.Name} cannot be stored: it is a {stored.Type.Name}");
        }
    }

    private static bool IsMarked(MemberInfo member) => member switch
    {
        FieldInfo { IsInitOnly: true } => false,
        FieldInfo { IsPublic: true } field => !field.IsDefined(typeof(NotStoredAttribute)),
        FieldInfo field => field.IsDefined(typeof(StoredAttribute)),
        PropertyInfo { CanRead: true, CanWrite: true } property => property.IsDefined(typeof(StoredAttribute)),
        _ => false,
    };
}
