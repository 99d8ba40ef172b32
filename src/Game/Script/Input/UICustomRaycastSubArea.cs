namespace Game.Script.Input;

/// <summary>A piece that a <see cref="UICustomRaycastAreaImage"/> adds to its hit area or cuts out of it.</summary>
public sealed class UICustomRaycastSubArea : Component
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    public UICustomRaycastSubAreaType Type;
    public FlatShape? Collider2D;
    /// <summary>The box is always as large as the rectangle.</summary>
    public bool BoxCollider2DSizeBindByRectTransform;

    /// <summary>Told the size of the image.</summary>
    public Action<Rect>? OnImageRectSizeChanged;

    protected override void OnUpdate()
    {
        if (Transform is not UiRect rect) return;
        rect.Pivot = Middle;
        if (BoxCollider2DSizeBindByRectTransform && Collider2D is FlatBox box && box != null) box.Size = rect.Rect.Size;
    }
}
