/*
 * Keeps the node's components in one list, with the transform at index 0 and the others in the
 * order they were added. Add brings in required classes first, then appends and settles the new
 * component; Append alone leaves it unsettled, which cloning uses to hold back the hooks. The
 * typed and untyped lookups end in Search or SearchAll, which choose the nodes by Reach and leave
 * the check of each component to a small test struct.
 */
namespace Engine.Objects;

public sealed partial class Node
{
    private readonly List<Component> components = [];

    internal List<Component> Components => components;

    /// <summary>It, or a node below, has a part that only the program's own content may bring.</summary>
    internal bool SteersProgram
    {
        get
        {
            // True takes in inactive nodes, so a part that is switched off counts too.
            foreach (var at in transform.Below(true))
            {
                if (at.Node.components.Exists(static c => c.Class.IsOwnContentOnly)) return true;
            }
            return false;
        }
    }

    public T Add<T>() where T : Component => (T)Add(typeof(T));

    public Component Add(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        ThrowIfGone();
        var componentClass = ComponentClass.Of(type);
        foreach (var required in componentClass.Requires)
        {
            // Goes through Add again, so the requirements of a required class are met before it.
            if (Get(required) == null) Add(required);
        }
        // The hooks of a required component may have destroyed this node.
        ThrowIfGone();
        // A node has exactly one transform: one that already fits is returned, otherwise the new
        // class takes its place.
        if (componentClass.IsTransform) return type.IsInstanceOfType(transform) ? transform : ReplaceTransform(componentClass);

        var component = Append(componentClass);
        component.Settle();
        return component;
    }

    public T GetOrAdd<T>() where T : Component => Get<T>() ?? Add<T>();

    public Component GetOrAdd(Type type) => Get(type) ?? Add(type);

    public T? Get<T>(Reach reach = Reach.Self) where T : class => Search(new OfClass<T>(), reach) as T;

    public Component? Get(Type type, Reach reach = Reach.Self) => Search(new OfType(type), reach);

    public T[] GetAll<T>(Reach reach = Reach.Self) where T : class
    {
        var found = new List<T>();
        GetAll(found, reach);
        return [.. found];
    }

    public Component[] GetAll(Type type, Reach reach = Reach.Self)
    {
        var found = new List<Component>();
        SearchAll(new OfType(type), reach, found);
        return [.. found];
    }

    /// <summary>Clears and fills the list; for code that runs every frame.</summary>
    public void GetAll<T>(List<T> into, Reach reach) where T : class
    {
        // Results of an earlier search do not remain, even when nothing is found.
        into.Clear();
        SearchAll(new OfClass<T>(), reach, into);
    }

    internal Component Append(ComponentClass componentClass)
    {
        var component = componentClass.Create();
        component.Join(this, componentClass);
        components.Add(component);
        return component;
    }

    internal void Remove(Component component)
    {
        for (var i = 0; i < components.Count; i++)
        {
            // Compared by reference, because two destroyed components are equal by == and the
            // wrong one could go.
            if (!ReferenceEquals(components[i], component)) continue;
            components.RemoveAt(i);
            return;
        }
    }

    internal Transform ReplaceTransform(ComponentClass transformClass)
    {
        var old = transform;
        old.StopRoutines();
        // Stopping routines can run their code, which may destroy the node or replace the
        // transform itself.
        ThrowIfGone();
        // the end of a routine may have been faster
        if (!ReferenceEquals(old, transform)) return transform;
        transform = (Transform)transformClass.Create();
        transform.Join(this, transformClass);
        transform.TakeOver(old);
        // Index 0 must stay the transform: cloning skips that place when it copies the other
        // components.
        components[0] = transform;
        old.Free();
        // Comes last, when the list and the field already lead to the new transform.
        transform.Settle();
        return transform;
    }

    /// <summary>
    /// The struct constraint lets the test be called without boxing it.
    /// </summary>
    private Component? Search<TTest>(TTest test, Reach reach) where TTest : struct, ITest
    {
        ThrowIfGone();
        switch (reach)
        {
            case Reach.Self:
                return FindHere(test);
            case Reach.Above or Reach.AllAbove:
                for (var at = transform; at is not null; at = at.ParentOrNull)
                {
                    // An inactive node is passed over, but the climb goes on: from a switched-off
                    // child of an active parent, Above still finds the parent's components.
                    if ((reach == Reach.AllAbove || at.Node.CountsAsActive) && at.Node.FindHere(test) is { } above) return above;
                }
                return null;
            default:
                // The first fit in walking order wins, and within a node the component that was
                // added first.
                foreach (var at in transform.Below(reach == Reach.AllBelow))
                {
                    if (at.Node.FindHere(test) is { } below) return below;
                }
                return null;
        }
    }

    private void SearchAll<TTest, T>(TTest test, Reach reach, List<T> found) where TTest : struct, ITest where T : class
    {
        ThrowIfGone();
        switch (reach)
        {
            case Reach.Self:
                CollectHere(test, found);
                break;
            case Reach.Above or Reach.AllAbove:
                for (var at = transform; at is not null; at = at.ParentOrNull)
                {
                    if (reach == Reach.AllAbove || at.Node.CountsAsActive) at.Node.CollectHere(test, found);
                }
                break;
            default:
                foreach (var at in transform.Below(reach == Reach.AllBelow)) at.Node.CollectHere(test, found);
                break;
        }
    }

    private Component? FindHere<TTest>(TTest test) where TTest : struct, ITest
    {
        for (var i = 0; i < components.Count; i++)
        {
            if (test.Fits(components[i])) return components[i];
        }
        return null;
    }

    private void CollectHere<TTest, T>(TTest test, List<T> found) where TTest : struct, ITest where T : class
    {
        for (var i = 0; i < components.Count; i++)
        {
            // The second check gives the cast to T; it also holds for OfType, where T is
            // Component.
            if (test.Fits(components[i]) && components[i] is T fitting) found.Add(fitting);
        }
    }

    private interface ITest
    {
        bool Fits(Component component);
    }

    private readonly struct OfClass<T> : ITest where T : class
    {
        public bool Fits(Component component) => component is T;
    }

    private readonly struct OfType(Type type) : ITest
    {
        public bool Fits(Component component) => type.IsInstanceOfType(component);
    }
}
