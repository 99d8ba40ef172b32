using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.DataStructures;

namespace Engine.Physics;

/// <summary>All running shapes in one tree, brought up to date before every question.</summary>
internal static class Space
{
    private static readonly List<HitShape> Shapes = [];
    private static readonly List<HitShape> Triggers = [];
    private static readonly List<HitShape> Found = [];
    private static DynamicTree tree = NewTree();
    private static int seenMoves;
    private static bool isStale;

    public static void Reset()
    {
        Shapes.Clear();
        Triggers.Clear();
        tree = NewTree();
        Contacts.Reset();
    }

    /// <summary>A shape has changed without its node having moved.</summary>
    public static void Touch() => isStale = true;

    public static void Add(HitShape shape)
    {
        shape.Follow();
        Shapes.Add(shape);
        if (shape.IsTrigger) Triggers.Add(shape);
        tree.AddProxy(shape.TreeProxy, false);
        shape.IsListed = true;
    }

    public static void Remove(HitShape shape)
    {
        if (!Shapes.Remove(shape)) return;
        shape.IsListed = false;
        Triggers.Remove(shape);
        tree.RemoveProxy(shape.TreeProxy);
        Contacts.Leave(shape);
    }

    public static void TriggerChanged(HitShape shape)
    {
        if (shape.IsTrigger) Triggers.Add(shape);
        else Triggers.Remove(shape);
    }

    /// <summary>The shapes whose boxes the ray meets. Good until the next question.</summary>
    public static ReadOnlySpan<HitShape> Along(Ray ray)
    {
        Refresh();
        Found.Clear();
        var sink = new Sink(Found);
        tree.Query(ref sink, ray.Origin, ray.Direction);
        return CollectionsMarshal.AsSpan(Found);
    }

    /// <summary>Reports the pairs of overlapping shapes on different nodes of which at least one is a trigger, each once.</summary>
    public static void FindContacts(List<(HitShape, HitShape)> pairs)
    {
        if (Triggers.Count == 0) return;
        Refresh();
        foreach (var trigger in Triggers)
        {
            Found.Clear();
            var sink = new Sink(Found);
            tree.Query(ref sink, trigger.TreeProxy.WorldBoundingBox);
            foreach (var other in Found)
            {
                if (other.IsTrigger && other.InstanceId <= trigger.InstanceId) continue;
                if (ReferenceEquals(other.Node, trigger.Node) || !trigger.Overlaps(other)) continue;
                pairs.Add((trigger, other));
            }
        }
    }

    private static void Refresh()
    {
        if (!isStale && seenMoves == Transform.Moves) return;
        isStale = false;
        seenMoves = Transform.Moves;
        foreach (var shape in CollectionsMarshal.AsSpan(Shapes))
            Follow(shape);
    }

    /// <summary>Whoever takes over where a shape stands now tells the tree as well.</summary>
    public static void Follow(HitShape shape)
    {
        if (shape.Follow() && shape.IsListed) tree.Update(shape.TreeProxy);
    }

    private static DynamicTree NewTree() => new(static (_, _) => false);

    private readonly struct Sink(List<HitShape> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy) => found.Add(HitShape.Of(proxy));
    }
}
