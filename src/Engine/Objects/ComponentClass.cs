/*
 * Looks over a component type by reflection one time and keeps the answers, so that nodes can
 * create, sort and call components without asking again. Of is the way in: it turns away types
 * that no node can have, builds the entry and keeps it in a static dictionary for the rest of the
 * run. Create then makes instances from the kept type.
 */
using System.Reflection;

namespace Engine.Objects;

/// <summary>What the engine knows of a component class, found out once.</summary>
internal sealed class ComponentClass
{
    private static readonly Dictionary<Type, ComponentClass> Known = [];
    private readonly Type type;
    private StoredType? stored;

    private ComponentClass(Type type)
    {
        this.type = type;
        IsTransform = typeof(Transform).IsAssignableFrom(type);
        DrawsOverlay = typeof(IOverlayDrawer).IsAssignableFrom(type);
        HearsHierarchy = typeof(IHierarchyListener).IsAssignableFrom(type);
        RunOrder = type.GetCustomAttribute<RunOrderAttribute>(true)?.Order ?? 0;
        Requires = [.. type.GetCustomAttributes<RequiresAttribute>(true).Select(r => r.Component)];
        IsOwnContentOnly = type.IsDefined(typeof(OwnContentOnlyAttribute), true);
        HasFixedStep = Overrides("OnFixedStep");
        HasUpdate = Overrides("OnUpdate");
        HasLateUpdate = Overrides("OnLateUpdate");
        // Any frame hook calls for a start too: a class with only OnUpdate has NeedsStart true.
        NeedsStart = HasFixedStep || HasUpdate || HasLateUpdate || Overrides("OnStart");
    }

    public bool IsTransform { get; }
    public bool HearsHierarchy { get; }
    public bool DrawsOverlay { get; }
    public int RunOrder { get; }
    public bool IsOwnContentOnly { get; }
    public Type[] Requires { get; }
    public bool HasFixedStep { get; }
    public bool HasUpdate { get; }
    public bool HasLateUpdate { get; }
    public bool NeedsStart { get; }
    public StoredType Stored => stored ??= StoredType.Of(type);

    public static ComponentClass Of(Type type)
    {
        if (Known.TryGetValue(type, out var known)) return known;
        // Component itself fails here as well, since IsSubclassOf is false for the type itself.
        if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component)))
            throw new ArgumentException($"{type.Name} is no component that a node can have");
        return Known[type] = new(type);
    }

    /// <summary>
    /// True admits a non-public constructor, but it must take no parameters.
    /// </summary>
    public Component Create() => (Component)Activator.CreateInstance(type, true)!;

    /// <summary>
    /// An override in a class between Component and this type counts too; a method with parameters
    /// or a non-virtual one does not.
    /// </summary>
    private bool Overrides(string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes) is { IsVirtual: true } method
        && method.DeclaringType != typeof(Component);
}
