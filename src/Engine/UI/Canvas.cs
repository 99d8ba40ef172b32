namespace Engine.UI;

/// <summary>Draws the graphics below it, in tree order. A canvas within another one draws in that one's place until it sorts by itself.</summary>
public sealed partial class Canvas : UiComponent, IDrawable, ICopied
{
    private static readonly List<Canvas> Enrolled = [];

    private bool overrideSorting;
    private int sortingOrder, sortingLayer;
    private float scaleFactor = 1;
    private CanvasMode mode;
    private Camera? camera;
    private float planeDistance = 100;

    private Canvas? outer;
    private bool isOuterKnown;

    /// <summary>That of the outermost canvas counts.</summary>
    [Stored]
    public CanvasMode Mode
    {
        get => mode;
        set
        {
            if (mode == value) return;
            mode = value;
            Place();
        }
    }

    /// <summary>Camera mode: the one that draws it. World mode: the one through which it is touched.</summary>
    [Stored]
    public Camera? Camera
    {
        get => camera == null ? null : camera;
        set
        {
            camera = value;
            Place();
        }
    }

    /// <summary>Camera mode: how far in front of the camera.</summary>
    [Stored]
    public float PlaneDistance
    {
        get => planeDistance;
        set
        {
            planeDistance = value;
            Place();
        }
    }

    /// <summary>Pixels for each canvas unit.</summary>
    [Stored]
    public float ScaleFactor
    {
        get => Outer is { } above ? above.ScaleFactor : mode == CanvasMode.World ? 1 : scaleFactor;
        set
        {
            if (!(value > 0) || scaleFactor == value) return;
            scaleFactor = value;
            Place();
        }
    }

    [Stored]
    public bool OverrideSorting
    {
        get => overrideSorting;
        set
        {
            if (overrideSorting == value) return;
            overrideSorting = value;
            OrderChangedBelow(Transform.ParentOrNull ?? Transform);
        }
    }

    /// <summary>Reads as the order in effect.</summary>
    [Stored]
    public int SortingOrder
    {
        get => Sorter.sortingOrder;
        set => sortingOrder = value;
    }

    /// <summary>Reads as the layer in effect.</summary>
    [Stored]
    public int SortingLayer
    {
        get => Sorter.sortingLayer;
        set => sortingLayer = value;
    }

    /// <summary>0 is the window.</summary>
    [Stored] public int TargetDisplay { get; set; }

    /// <summary>All channels always reach the shaders; kept for the effects that ask for theirs.</summary>
    [Stored] public UiChannels ExtraChannels { get; set; }

    /// <summary>The outermost canvas.</summary>
    public Canvas Root => Outer is { } above ? above.Root : this;

    /// <summary>The camera through which pointers reach it; null when its units are pixels.</summary>
    internal Camera? EventCamera
    {
        get
        {
            var root = Root;
            return root.EffectiveMode switch
            {
                CanvasMode.Overlay => null,
                CanvasMode.Camera => root.Camera,
                _ => root.Camera ?? Camera.Main,
            };
        }
    }

    /// <summary>It and all canvases above are switched on.</summary>
    public bool IsShown => Running && (Outer is not { } above || above.IsShown);

    internal bool IsWorld => Root.mode == CanvasMode.World;

    internal List<Graphic> Targets { get; } = [];

    /// <summary>A further canvas on a node holds nothing until the first one goes.</summary>
    private bool IsFirst => ReferenceEquals(Above(Transform), this);

    private CanvasMode EffectiveMode => mode == CanvasMode.Camera && Camera == null ? CanvasMode.Overlay : mode;

    private Canvas? Outer
    {
        get
        {
            if (isOuterKnown && outer is not { IsGone: true }) return outer;
            outer = Above(Transform.ParentOrNull);
            isOuterKnown = true;
            return outer;
        }
    }

    /// <summary>The canvas that decides about the order.</summary>
    private Canvas Sorter => overrideSorting || Outer is not { } above ? this : above.Sorter;

    /// <summary>The nearest canvas from there upward, switched on or not.</summary>
    internal static Canvas? Above(Transform? from)
    {
        for (var at = from; at is not null; at = at.ParentOrNull)
        {
            var components = at.Node.Components;
            for (var i = 1; i < components.Count; i++)
            {
                if (components[i] is Canvas { IsEnding: false } canvas) return canvas;
            }
        }
        return null;
    }

    public void CopiedFrom(Component source)
    {
        var original = (Canvas)source;
        (sortingOrder, sortingLayer, scaleFactor) = (original.sortingOrder, original.sortingLayer, original.scaleFactor);
    }

    public override void ParentChanged()
    {
        outer?.OrderChanged();
        OrderChanged(Transform.ParentOrNull);
        isOuterKnown = false;
        isOrderStale = true;
        if (IsSwitchedOn) Place();
    }

    public override void CanvasChanged()
    {
        isOuterKnown = false;
        isOrderStale = true;
    }

    protected override void OnEnable()
    {
        isOuterKnown = false;
        Enrolled.Add(this);
        RenderPipeline.Add(this);
        OrderChanged(Transform.ParentOrNull);
        Place();
        TellBelow();
    }

    protected override void OnDisable()
    {
        Enrolled.Remove(this);
        RenderPipeline.Remove(this);
        OrderChanged(Transform.ParentOrNull);
        if (Node.IsActiveNow) TellBelow();
    }

    protected override void OnDestroy()
    {
        ReleaseBatches();
        foreach (var item in items) item.Renderer?.Leave(this);
        items.Clear();
        OrderChanged(Transform);
        if (!Node.IsActiveNow) return;
        // what it has held, switched off too, belongs to the canvas above
        OrderChanged(Transform.ParentOrNull);
        TellBelow();
    }

    internal static void Reset()
    {
        Enrolled.Clear();
        serial = 0;
    }

    private void TellBelow()
    {
        // whoever heard that it was placed may have destroyed it
        if (IsGone) return;
        var listeners = Lists<IRectListener>.Take();
        Node.GetAll(listeners, Reach.Below);
        foreach (var listener in listeners)
        {
            if (listener is Component { IsSwitchedOn: true } component && !ReferenceEquals(component, this))
                Boundary.Call(component, nameof(CanvasChanged), static c => ((IRectListener)c).CanvasChanged());
        }
        Lists<IRectListener>.Return(listeners);
    }
}
