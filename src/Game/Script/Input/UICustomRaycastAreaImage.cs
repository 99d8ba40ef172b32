/*
 * Decides hits by shapes: a point counts when it lies in at least one combine shape and in no
 * subtract shape. OnCreate sorts the shapes into the two lists once, so an area added to
 * SubArea2DList later is told sizes but does not change the hits. TellSize passes the rectangle on
 * at the start and after each pre-render rebuild.
 */
namespace Game.Script.Input;

/// <summary>Takes hits inside the shapes of its sub-areas instead of its rectangle, seen or unseen.</summary>
public sealed class UICustomRaycastAreaImage : Image
{
    public bool ShowImageGraphic = true;
    public List<UICustomRaycastSubArea> SubArea2DList = [];

    private readonly List<FlatShape> _conbineList = [];
    private readonly List<FlatShape> _subtractList = [];

    /// <summary>After every rebuild.</summary>
    public event Action<Rect>? OnRectTransformChangedRectSize;

    public override bool IsRaycastLocationValid(Vector2 screen, Camera? camera)
    {
        // Without a camera or a combine shape nothing is hit, even if subtract shapes exist.
        if (!RaycastTarget || _conbineList.Count == 0 || camera == null) return false;
        var world = camera.ScreenToWorld(new(screen, 0));
        // Shapes are flat, so depth is ignored.
        Vector2 point = new(world.X, world.Y);
        return IsIn(_conbineList, point) && !IsIn(_subtractList, point);
    }

    public override void Rebuild(RebuildStage stage)
    {
        base.Rebuild(stage);
        if (stage == RebuildStage.PreRender) TellSize();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var area in SubArea2DList)
        {
            // An area without a shape takes no part in hits, but TellSize still tells it.
            if (area == null || area.Collider2D == null) continue;
            (area.Type == UICustomRaycastSubAreaType.combine ? _conbineList : _subtractList).Add(area.Collider2D);
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        TellSize();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _conbineList.Clear();
        _subtractList.Clear();
        SubArea2DList.Clear();
        OnRectTransformChangedRectSize = null;
    }

    protected override void BuildMesh(UiMesh mesh)
    {
        // Left undrawn, the image still takes hits, because the hit test never looks at the mesh.
        if (ShowImageGraphic) base.BuildMesh(mesh);
    }

    private static bool IsIn(List<FlatShape> shapes, Vector2 point)
    {
        foreach (var shape in shapes)
        {
            // A shape can be destroyed after OnCreate has listed it.
            if (shape != null && shape.Contains(point)) return true;
        }
        return false;
    }

    private void TellSize()
    {
        var rect = UiRect.Rect;
        OnRectTransformChangedRectSize?.Invoke(rect);
        foreach (var area in SubArea2DList)
        {
            if (area != null) area.OnImageRectSizeChanged?.Invoke(rect);
        }
    }
}
