/*
 * Base of what is drawn on a canvas: it gathers changes and hands mesh and material to the node's
 * renderer once per rebuild. Setters and layout events call the SetDirty methods, which set a flag
 * and mark the graphic at UiRebuild. Rebuild then calls UpdateGeometry, where BuildMesh and the
 * effects fill a borrowed mesh, or sets the material. Register separately keeps the graphic in its
 * canvas's list of pointer targets and must run whenever the canvas, the switched-on state or
 * RaycastTarget changes.
 */
namespace Engine.UI.Graphics;

/// <summary>Something that a canvas shows. Derived classes fill its mesh.</summary>
[Requires(typeof(UiRenderer))]
public abstract class Graphic : UiComponent, ICanvasElement, ICopied
{
    /// <summary>Corners of a mesh that still gets effects: each may have five times as many. One that is larger is not kept either.</summary>
    private const int LargeMesh = 1 << 18;

    private static readonly LimitNote large = new($"Something has more than {LargeMesh} corners, and effects on it are left out");

    /// <summary>
    /// Shared by all graphics; a mesh is emptied before it comes back here.
    /// </summary>
    private static readonly Stack<UiMesh> SpareMeshes = new();
    private static Material? defaultMaterial;

    private Color color = Color.White;
    private Material? material;
    private bool raycastTarget = true;
    private bool verticesMarked, materialMarked;
    private UiRenderer? renderer;
    private Canvas? canvas;
    /// <summary>
    /// Tells "not looked for yet" from "looked for and none found", as canvas is null in both
    /// cases.
    /// </summary>
    private bool isCanvasKnown;
    /// <summary>
    /// The canvas whose list holds this graphic now. Canvas may already give another one, and
    /// removal has to happen at the old.
    /// </summary>
    private Canvas? registeredAt;

    /// <summary>Raised whenever the vertices are marked.</summary>
    public event Action? VerticesMarked;

    /// <summary>For graphics without a material of their own.</summary>
    public static Material DefaultMaterial => defaultMaterial == null ? defaultMaterial = new(Shader.Find("UI/Default")!) : defaultMaterial;

    [Stored]
    public virtual Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            SetVerticesDirty();
        }
    }

    [Stored]
    public virtual Material? Material
    {
        // Doesn't show whether a material was set; HasOwnMaterial does.
        get => material == null ? DefaultMaterial : material;
        set
        {
            if (ReferenceEquals(material, value)) return;
            material = value;
            SetMaterialDirty();
        }
    }

    /// <summary>After the modifiers on the node.</summary>
    public Material DrawMaterial
    {
        get
        {
            var drawn = Material ?? DefaultMaterial;
            var components = Node.Components;
            // Runs in component order from index 1, each modifier getting what the one before it
            // returned.
            for (var i = 1; i < components.Count; i++)
            {
                if (components[i] is IMaterialModifier modifier && components[i].Enabled) drawn = modifier.ModifyMaterial(drawn);
            }
            return drawn;
        }
    }

    public virtual Texture MainTexture => Texture.White;

    [Stored]
    public virtual bool RaycastTarget
    {
        get => raycastTarget;
        set
        {
            if (raycastTarget == value) return;
            raycastTarget = value;
            Register();
        }
    }

    /// <summary>The nearest canvas above.</summary>
    public Canvas? Canvas
    {
        get
        {
            // A known null is returned without another search; a canvas that is gone is looked for
            // again.
            if (isCanvasKnown && canvas is not { IsGone: true }) return canvas;
            canvas = UI.Canvas.Above(Transform);
            isCanvasKnown = true;
            return canvas;
        }
    }

    public UiRenderer Renderer => renderer is { IsGone: false } ? renderer : renderer = Node.GetOrAdd<UiRenderer>();

    protected bool HasOwnMaterial => material != null;

    public virtual void SetAllDirty()
    {
        SetLayoutDirty();
        SetVerticesDirty();
        SetMaterialDirty();
    }

    public virtual void SetLayoutDirty()
    {
        if (Running) UiLayout.Mark(UiRect);
    }

    public virtual void SetVerticesDirty()
    {
        // Marks made while it isn't running are dropped, and OnEnable marks everything again. The
        // event is raised in both cases.
        if (Running)
        {
            verticesMarked = true;
            UiRebuild.MarkGraphic(this);
        }
        VerticesMarked?.Invoke();
    }

    public virtual void SetMaterialDirty()
    {
        if (!Running) return;
        materialMarked = true;
        UiRebuild.MarkGraphic(this);
    }

    public virtual void Rebuild(RebuildStage stage)
    {
        if (stage != RebuildStage.PreRender || !IsSwitchedOn) return;
        if (verticesMarked)
        {
            // Cleared before the work, so that a mark made while building isn't wiped out
            // afterwards.
            verticesMarked = false;
            UpdateGeometry();
        }
        if (materialMarked)
        {
            materialMarked = false;
            Renderer.SetMaterial(DrawMaterial, MainTexture);
        }
    }

    public virtual void LayoutComplete() { }

    public virtual void GraphicComplete() { }

    /// <summary>Takes the size of what it shows.</summary>
    public virtual void SetNativeSize() { }

    /// <summary>Asks all filters on the node and above. Beyond a canvas that sorts by itself only groups count.</summary>
    public virtual bool Raycast(Vector2 screen, Camera? camera)
    {
        if (!Running) return false;
        var masksCount = true;
        for (var at = Transform; at is not null; at = at.ParentOrNull)
        {
            var components = at.Node.Components;
            var leavesMasks = false;
            for (var i = 1; i < components.Count; i++)
            {
                var component = components[i];
                if (component is Canvas { OverrideSorting: true, Enabled: true }) leavesMasks = true;
                if (component is IRaycastFilter filter && component.Enabled && (masksCount || component is UiGroup) && !filter.IsRaycastLocationValid(screen, camera)) return false;
            }
            // Takes effect only for the nodes above: filters on the canvas's own node are still
            // asked, whatever their order among its components.
            if (leavesMasks) masksCount = false;
        }
        return true;
    }

    /// <summary>The nearest point on a whole screen pixel; the same point on a canvas in the world.</summary>
    public Vector2 PixelAdjust(Vector2 local)
    {
        if (Canvas is not { IsWorld: false } nearest) return local;
        var root = nearest.Root;
        var toRoot = CanvasSpace.Of(Transform, root.Transform);
        var scale = root.ScaleFactor;
        var corner = root.UiRect.Rect.Position;
        var point = Vector3.Transform(new(local, 0), toRoot);
        // Rounds in pixels from the root's corner and goes back: with scale 2, a point 10.3 from
        // the corner is pixel 20.6, becomes 21 and ends at 10.5.
        var pixel = (new Vector2(point.X, point.Y) - corner) * scale;
        var whole = new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) / scale + corner;
        // A node squeezed to zero size has no way back, so the point stays as it was.
        if (!Matrix4x4.Invert(toRoot, out var back)) return local;
        var adjusted = Vector3.Transform(new(whole, point.Z), back);
        return new(adjusted.X, adjusted.Y);
    }

    /// <summary>A copy without a material of its own keeps following the default.</summary>
    public virtual void CopiedFrom(Component source) => material = ((Graphic)source).material;

    public override void RectSizeChanged()
    {
        SetVerticesDirty();
        // A size that the layout itself has just set must not ask for another layout.
        if (!UiLayout.IsArranging) SetLayoutDirty();
    }

    public override void ParentChanged()
    {
        isCanvasKnown = false;
        if (!IsSwitchedOn) return;
        Register();
        SetAllDirty();
    }

    public override void CanvasChanged()
    {
        var old = canvas;
        isCanvasKnown = false;
        // The Canvas property searches again here, since the cache was dropped above. With the
        // same canvas as before there is nothing to register or draw anew.
        if (!IsSwitchedOn || ReferenceEquals(old, Canvas)) return;
        Register();
        SetAllDirty();
    }

    internal static void Reset()
    {
        // Drops what graphics share; the default material is made again at its next use.
        UiRenderer.Reset();
        SpareMeshes.Clear();
        defaultMaterial = null;
    }

    /// <summary>The graphic as it is, then the effects on its node in their order.</summary>
    protected virtual void UpdateGeometry()
    {
        var mesh = SpareMeshes.TryPop(out var spare) ? spare : new();
        try
        {
            BuildMesh(mesh);
            var components = Node.Components;
            for (var i = 1; i < components.Count; i++)
            {
                if (components[i] is not MeshEffect { Running: true } effect) continue;
                // Asked again before each effect, because the one before may have enlarged the
                // mesh. Exactly 262144 corners still get the effect.
                if (mesh.VertexCount <= LargeMesh) effect.ModifyMesh(mesh);
                else large.Tell(this);
            }
            Renderer.SetMesh(mesh);
        }
        finally
        {
            // Read before Clear empties the mesh. Being in the finally block, the mesh also
            // returns to the stack when BuildMesh or an effect throws.
            var isLarge = mesh.VertexCount > LargeMesh;
            mesh.Clear();
            if (!isLarge) SpareMeshes.Push(mesh);
        }
    }

    /// <summary>By default one rectangle in the graphic's colour.</summary>
    protected virtual void BuildMesh(UiMesh mesh)
    {
        var rect = UiRect.Rect;
        mesh.AddRect(rect.Position, new(rect.Right, rect.Top), Vector2.Zero, Vector2.One, Color);
    }

    protected override void OnEnable()
    {
        isCanvasKnown = false;
        Register();
        SetAllDirty();
    }

    protected override void OnDisable()
    {
        Register();
        UiRebuild.Remove(this);
        (verticesMarked, materialMarked) = (false, false);
        // Where only the component was switched off, the node is still seen, so its mesh must go
        // and the layout must do without it. On a hidden node the mesh is kept.
        if (!Node.IsActiveNow) return;
        Renderer.ClearForOthers();
        UiLayout.Mark(UiRect);
    }

    /// <summary>On a hidden node nothing else takes the mesh away.</summary>
    private protected override void GiveBack()
    {
        if (renderer is { IsGone: false }) renderer.ClearForOthers();
    }

    /// <summary>In the list of its canvas while it is on and takes hits.</summary>
    private void Register()
    {
        // Removing first keeps the graphic from being listed twice or at two canvases. Registering
        // again also moves it to the end of the list.
        registeredAt?.Targets.Remove(this);
        registeredAt = IsSwitchedOn && raycastTarget ? Canvas : null;
        registeredAt?.Targets.Add(this);
    }
}
