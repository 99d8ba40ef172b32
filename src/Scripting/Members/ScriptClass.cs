/*
 * Answers what a script finds under a name on one C# type: methods, getters, setters, statics,
 * constants, constructors and item access. The constructor settles the sources and item accessors
 * that later lookups rely on. Instance lookups go through the sources and static ones through the
 * type itself; they build groups of forms from what ScriptTypes shows. A default answer tells the
 * caller to treat the name as a key, while a name that cannot be used ends in an exception from
 * Missing.
 */
using System.Collections;
using System.Reflection;
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting.Members;

/// <summary>The members of one C# type as scripts see them. Each is looked up once; Bridge.lua remembers the answer.</summary>
internal sealed class ScriptClass
{
    private const BindingFlags OnInstance = BindingFlags.Public | BindingFlags.Instance;
    private const BindingFlags OnClass = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    private readonly ScriptTypes types;
    private readonly Type[] sources; // where members are sought: the nearest class open to scripts, then open interfaces
    private readonly HashSet<string>? memberNames; // of collections with text keys, where most names are keys
    private readonly MethodGroup? getItem, setItem;

    public ScriptClass(LuaRuntime lua, Type type, int number)
    {
        // The order of these assignments matters: FindSources needs the types and Type, and Items
        // needs the sources and Name as well.
        types = lua.Types;
        Type = type;
        Number = number;
        Name = TypeNames.Of(type);
        sources = FindSources().ToArray();
        getItem = Items("get", i => i.GetMethod);
        setItem = Items("set", i => i.SetMethod);
        // Collected for any type with readable items, whatever its keys. Where this stays null, no
        // name is taken for a key.
        if (getItem != null) memberNames = sources.SelectMany(s => s.GetMembers(OnInstance)).Select(m => m.Name).ToHashSet();
    }

    public Type Type { get; }
    public int Number { get; }
    public string Name { get; }

    /// <summary>The arguments of newInstanceKind in Bridge.lua.</summary>
    public void PushInstanceParts(LuaRuntime lua, nint state)
    {
        var length = Accessor("Count", writes: false) ?? Accessor("Length", writes: false);
        var isListed = sources.Length > 0 && typeof(IEnumerable).IsAssignableFrom(Type);
        // Pushes exactly eight values, with nil for an absent function, so that the later ones
        // keep their positions.
        Lua.Push(state, (long)Number);
        Lua.Push(state, Name);
        PushOrNil(getItem);
        PushOrNil(setItem);
        // A type that merely has a Count or Length, without items or a sequence, does not get a
        // length here; the member is still found by its name.
        PushOrNil(isListed || getItem != null ? length : null);
        Lua.PushBoolean(state, getItem != null && length != null && typeof(IList).IsAssignableFrom(Type) ? 1 : 0);
        Lua.PushBoolean(state, isListed ? 1 : 0);
        Lua.PushBoolean(state, Type.IsValueType ? 1 : 0);

        void PushOrNil(MethodGroup? group)
        {
            if (group == null) Lua.PushNil(state);
            else lua.PushFunction(state, group);
        }
    }

    /// <summary>A method, or the getter of a property or field; nothing where the name is a key.</summary>
    public (ScriptFunction? Function, bool IsMethod) Member(string name)
    {
        // Ends the lookup early for a name that is neither a member nor a helper, so a key costs
        // no search through the sources.
        if (memberNames?.Contains(name) == false && !types.HasHelper(name)) return default;
        if (Methods(name) is { } methods) return (methods, true);
        if (Accessor(name, writes: false) is { } getter) return (getter, false);
        // Reached by a member name that scripts may not read; on a type with items it passes for a
        // key instead of raising an error.
        if (getItem != null) return default;
        throw Missing(name, OnInstance, "read");
    }

    public (ScriptFunction? Function, bool IsMethod) Setter(string name)
    {
        if (Accessor(name, writes: true) is { } setter) return (setter, false);
        // Only names that are no members become keys. Setting Count on a dictionary therefore
        // raises an error and does not add an entry.
        if (setItem != null && memberNames?.Contains(name) == false) return default;
        throw Missing(name, OnInstance, "written");
    }

    public (ScriptFunction Function, bool IsMethod) Static(string name)
    {
        var methods = Type.GetMethods(OnClass).Where(m => m.Name == name && types.Shows(m)).ToArray();
        if (methods.Length > 0) return (Group(name, methods, []), true);
        return (StaticAccessor(name, writes: false) ?? throw Missing(name, OnClass, "read"), false);
    }

    public (ScriptFunction? Function, bool IsMethod) StaticSetter(string name) =>
        (StaticAccessor(name, writes: true) ?? throw Missing(name, OnClass, "written"), false);

    /// <summary>Constants, enum members and nested classes never change.</summary>
    public bool TryConstant(string name, out object? value)
    {
        value = null;
        // Goes up the base classes because GetNestedType does not find inherited ones. A constant
        // whose value is null counts as not found.
        for (var type = Type; type != null && value == null; type = type.BaseType)
        {
            if (type.GetNestedType(name) is { } nested && types.Has(nested)) value = nested;
            else if (type.GetField(name, OnClass) is { IsLiteral: true } constant) value = constant.GetValue(null);
        }
        return value != null;
    }

    public ScriptFunction Constructors()
    {
        // The error comes when the script calls the function, not when it looks the class up.
        if (Type.IsSubclassOf(typeof(Component)))
            return new ToolFunction((_, _) => throw new InvalidOperationException($"{Name} is made on a node only: node:Add(app.{Name})"));
        var forms = Type.IsAbstract || Type.IsSubclassOf(typeof(Delegate)) ? []
            : Type.GetConstructors().Where(c => types.Shows(c) && Form.CanCall(c)).Select((c, i) => new Form(c, order: i)).ToList();
        // Reflection does not list the implicit constructor of a struct. One that declares only
        // (float x, float y) gets a form without arguments here, which returns the zeroed value.
        if (Type.IsValueType && forms.All(f => f.Required > 0) && !Type.IsEnum)
            forms.Add(new Form(Part(nameof(CollectionParts.Default), Type)));
        return new MethodGroup(Name, forms, first: 2);
    }

    private IEnumerable<Type> FindSources()
    {
        for (var type = Type; type != null; type = type.BaseType)
        {
            // Closed classes are passed over. The first open one is enough, as reflection on it
            // also finds what it inherits.
            if (!types.IsOpen(type)) continue;
            yield return type;
            break;
        }
        foreach (var type in Type.GetInterfaces())
            if (types.IsOpen(type)) yield return type;
    }

    private MethodGroup? Methods(string name)
    {
        var helpers = types.Helpers(name, Type).ToArray();
        foreach (var source in sources)
        {
            var methods = source.GetMethods(OnInstance).Where(m => m.Name == name && types.Shows(m)).ToArray();
            // The first source that shows the name wins, and overloads in later sources are not
            // added. Helpers join in either case.
            if (methods.Length > 0) return Group(name, methods, helpers);
        }
        return helpers.Length > 0 ? Group(name, [], helpers) : null;
    }

    private MethodGroup Group(string name, MethodInfo[] methods, MethodInfo[] helpers)
    {
        // Puts the most derived class first, so that DistinctBy keeps its method and drops a base
        // method with the same parameters. The metadata token gives a steady order within a class.
        var inOrder = methods.OrderByDescending(m => Depth(m.DeclaringType)).ThenBy(m => m.MetadataToken)
            .DistinctBy(m => (m.GetGenericArguments().Length, string.Join(",", m.GetParameters().Select(p => p.ParameterType)))) // hidden by a derived class
            .Concat(helpers).Where(Form.CanCall).ToArray();
        // The position becomes the order in Form.Fit, so methods win ties against helpers, and
        // derived classes against their bases.
        var forms = inOrder.Where(m => !m.IsGenericMethodDefinition).Select((m, i) => new Form(m, isHelper: helpers.Contains(m), order: i));
        return new MethodGroup($"{Name}.{name}", forms, inOrder.Where(m => m.IsGenericMethodDefinition), hasHelpers: helpers.Length > 0);
    }

    private MethodGroup? Accessor(string name, bool writes)
    {
        // Every enum value has these two readable names, whether or not the enum has an open
        // source.
        if (Type.IsEnum && !writes && name is "value" or "name")
        {
            var part = typeof(CollectionParts).GetMethod(name == "value" ? nameof(CollectionParts.Value) : nameof(CollectionParts.Name))!;
            return new MethodGroup($"{Name}.{name}", [new Form(part, isHelper: true)]);
        }
        foreach (var source in sources)
            if (Accessor(source, name, writes, OnInstance) is { } found) return found;
        return null;
    }

    private MethodGroup? StaticAccessor(string name, bool writes) => Accessor(Type, name, writes, OnClass);

    // From the derived class up: one that overrides only the setter still has its base's getter.
    private MethodGroup? Accessor(Type source, string name, bool writes, BindingFlags place)
    {
        for (var type = source; type != null; type = type.BaseType)
        {
            // Indexers are properties too, so those with index parameters are left out here and
            // handled by Items.
            var property = type.GetProperties(place | BindingFlags.DeclaredOnly).FirstOrDefault(p => p.Name == name && p.GetIndexParameters().Length == 0);
            // Without an argument these calls return public accessors only, so a property with a
            // private setter can be read but not written.
            if ((writes ? property?.GetSetMethod() : property?.GetGetMethod()) is { } accessor && types.Shows(accessor) && Form.CanCall(accessor)) return Single(new Form(accessor));
            if (type.GetField(name, place | BindingFlags.DeclaredOnly) is { } field && types.Shows(field) && !(writes && (field.IsInitOnly || field.IsLiteral)))
                return Single(new Form(field, writes));
        }
        return null;

        MethodGroup Single(Form form) => new($"{Name}.{name}", [form]);
    }

    private MethodGroup? Items(string verb, Func<PropertyInfo, MethodInfo?> accessor)
    {
        var name = Name + " item";
        // One-dimensional arrays have items even when no source is open; the element type closes
        // the generic method.
        if (Type is { IsArray: true } && Type.GetArrayRank() == 1)
            return new MethodGroup(name, [new Form(Part(verb == "get" ? nameof(CollectionParts.GetItem) : nameof(CollectionParts.SetItem), Type.GetElementType()!), isHelper: true)]);
        if (sources.Length == 0) return null;
        if (Type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IDictionary<,>)) is { } map)
        {
            var (key, value) = (map.GetGenericArguments()[0], map.GetGenericArguments()[1]);
            // A nullable value type meets neither the class nor the struct constraint, so such
            // dictionaries go on to their own indexer below.
            if (Nullable.GetUnderlyingType(value) == null)
            {
                // For a dictionary from string to int this picks GetNumber, so a missing key reads
                // as nil and not as 0.
                var part = verb == "get"
                    ? value.IsValueType ? nameof(CollectionParts.GetNumber) : nameof(CollectionParts.GetEntry)
                    : value.IsValueType ? nameof(CollectionParts.SetNumber) : nameof(CollectionParts.SetEntry);
                return new MethodGroup(name, [new Form(Part(part, key, value), isHelper: true)]);
            }
        }
        foreach (var source in sources)
        {
            var forms = source.GetProperties(OnInstance).Where(p => p.GetIndexParameters().Length > 0).Select(accessor)
                .Where(m => m is { IsPublic: true } && types.Shows(m) && Form.CanCall(m)).Select((m, i) => new Form(m!, order: i)).ToArray();
            // All usable indexers of the first source that has any form one group, and the
            // arguments choose among them.
            if (forms.Length > 0) return new MethodGroup(name, forms);
        }
        return null;
    }

    /// <summary>
    /// Builds the exception for the caller to throw. The checks run from the broadest cause to the
    /// narrowest: closed class, member that exists but cannot be used so, member on the other side
    /// of static and instance, and no such member.
    /// </summary>
    private MissingMemberException Missing(string name, BindingFlags place, string use)
    {
        if (sources.Length == 0 && !types.Has(Type)) return new MissingMemberException($"{Name}.{name}: this class is closed to scripts");
        var exists = (sources.Length > 0 ? sources : [Type]).Any(s => s.GetMember(name, place).Length > 0);
        if (exists) return new MissingMemberException($"{Name}.{name} cannot be {use}");
        // Searches with the opposite flags, to tell a script that it mixed up the class and its
        // objects.
        var isElsewhere = Type.GetMember(name, place == OnClass ? OnInstance : OnClass).Length > 0;
        if (!isElsewhere) return new MissingMemberException($"{Name} has no member '{name}'");
        return new MissingMemberException(place == OnClass
            ? $"{Name}.{name} belongs to each object, not to the class"
            : $"{Name}.{name} belongs to the class, not to its objects");
    }

    /// <summary>
    /// Looks up by name alone, so a generic method in CollectionParts must not be given an
    /// overload; GetMethod would then throw.
    /// </summary>
    private static MethodInfo Part(string name, params Type[] arguments) => typeof(CollectionParts).GetMethod(name)!.MakeGenericMethod(arguments);

    /// <summary>
    /// Counts the class and its bases: object gives 1, a class directly below it 2, an interface 1
    /// and null 0.
    /// </summary>
    private static int Depth(Type? type)
    {
        var depth = 0;
        for (; type != null; type = type.BaseType) depth++;
        return depth;
    }
}
