namespace Engine.Objects;

/// <summary>A thing in the world: one transform and any number of components.</summary>
public sealed partial class Node : EngineObject
{
    private Transform transform;
    private int layer;
    private string tag = "";
    private bool persistent;

    public Node(string name = "Node", Transform? parent = null)
        : this(name, new Transform(), ComponentClass.Of(typeof(Transform)))
    {
        if (parent == null)
        {
            Scene.Add(this);
            IsActiveNow = true;
            return;
        }
        IsTemplate = parent.Node.IsTemplate;
        transform.JoinParent(parent);
        IsActiveNow = ShouldBeActive;
        parent.ReportChildrenChanged();
    }

    private Node(string name, Transform transform, ComponentClass transformClass)
    {
        Name = name;
        this.transform = transform;
        transform.Join(this, transformClass);
        components.Add(transform);
    }

    public Transform Transform
    {
        get
        {
            ThrowIfGone();
            return transform;
        }
    }

    /// <summary>0..31; other values are ignored.</summary>
    public int Layer
    {
        get
        {
            ThrowIfGone();
            return layer;
        }
        set
        {
            ThrowIfGone();
            if (value is >= 0 and < 32) layer = value;
        }
    }

    public string Tag
    {
        get
        {
            ThrowIfGone();
            return tag;
        }
        set
        {
            ThrowIfGone();
            tag = value ?? "";
        }
    }

    /// <summary>A root that stays when the scene is replaced.</summary>
    public bool Persistent
    {
        get
        {
            ThrowIfGone();
            return persistent;
        }
        set
        {
            ThrowIfGone();
            persistent = value;
        }
    }

    /// <summary>The names from the root down, as in "Canvas/Panel/Button".</summary>
    public string Path
    {
        get
        {
            ThrowIfGone();
            return PathForLog;
        }
    }

    /// <summary>Part of a tree that only exists to be cloned.</summary>
    public bool IsTemplate { get; private set; }

    internal string PathForLog
    {
        get
        {
            var path = Name;
            for (var above = transform.ParentOrNull; above is not null; above = above.ParentOrNull) path = above.Name + "/" + path;
            return path;
        }
    }

    /// <summary>The root of a new tree that sleeps; its children are made with it as their parent.</summary>
    public static Node NewTemplate(string name) =>
        new(name, new Transform(), ComponentClass.Of(typeof(Transform))) { IsTemplate = true };
}
