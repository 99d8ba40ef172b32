using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>A shape that rays hit and that touches triggers. It follows its node.</summary>
public abstract class HitShape : Component
{
    private const float Touch = 1e-4f;

    private readonly Proxy proxy;
    private Vector3 center;
    private bool isTrigger;
    private Vector3 position;
    private Quaternion rotation = Quaternion.Identity;
    private RoundedBox form;
    private int seenVersion;
    private bool isStale = true;

    private protected HitShape() => proxy = new(this);

    [Stored]
    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Changed();
        }
    }

    /// <summary>Reports what is inside instead of being solid. Rays hit it all the same.</summary>
    [Stored]
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            if (isTrigger == value) return;
            isTrigger = value;
            if (IsListed) Space.TriggerChanged(this);
        }
    }

    /// <summary>In the world.</summary>
    public Bounds Bounds
    {
        get
        {
            Space.Follow(this);
            return new(position, form.Extents(rotation));
        }
    }

    internal IDynamicTreeProxy TreeProxy => proxy;

    /// <summary>In the tree of the running shapes.</summary>
    internal bool IsListed { get; set; }

    protected sealed override void OnEnable()
    {
        isStale = true;
        Space.Add(this);
    }

    protected sealed override void OnDisable() => Space.Remove(this);

    private protected void Changed()
    {
        isStale = true;
        Space.Touch();
    }

    /// <summary>The form at that scale; the default one when a size is 0 or less.</summary>
    private protected abstract RoundedBox Measure(Vector3 scale);

    /// <summary>Takes over where the node stands now; true when that has changed.</summary>
    internal bool Follow()
    {
        var transform = Transform;
        var version = transform.Version;
        if (!isStale && version == seenVersion) return false;
        isStale = false;
        seenVersion = version;
        position = transform.PointToWorld(center);
        rotation = Quaternion.Normalize(transform.Rotation);
        form = Measure(Vector3.Abs(transform.WorldScale));
        proxy.WorldBoundingBox = BoxAround(position, form.Extents(rotation));
        return true;
    }

    /// <summary>A quick look at the box around the shape.</summary>
    internal bool MayBeWithin(Ray ray, float distance) =>
        proxy.WorldBoundingBox.RayIntersect(ray.Origin, ray.Direction, out var enter) && enter <= distance;

    /// <summary>A start inside the shape is no hit.</summary>
    internal bool Cast(Ray ray, out float distance)
    {
        distance = 0;
        return !form.IsEmpty && NarrowPhase.RayCast(form, rotation, position, ray.Origin, ray.Direction, out distance, out var _) && distance > 0;
    }

    /// <summary>Touching is not enough. The exact search takes longest for shapes that stand in each other, where a look at their cores will do.</summary>
    internal bool Overlaps(HitShape other) =>
        !form.IsEmpty && !other.form.IsEmpty
        && (Vector3.Distance(position, other.position) < form.Core + other.form.Core - Touch
            || NarrowPhase.MprEpa(form, other.form, rotation, other.rotation, position, other.position, out _, out _, out _, out var depth) && depth > Touch);

    private static JBoundingBox BoxAround(Vector3 center, Vector3 extents) => new(center - extents, center + extents);

    private sealed class Proxy(HitShape shape) : IDynamicTreeProxy
    {
        public HitShape Shape { get; } = shape;
        public int SetIndex { get; set; } = -1;
        public int NodePtr { get; set; }
        public JVector Velocity => JVector.Zero;
        public JBoundingBox WorldBoundingBox { get; set; }
    }

    internal static HitShape Of(IDynamicTreeProxy proxy) => ((Proxy)proxy).Shape;
}
