namespace Engine.UI;

internal enum CanvasItemKind : byte { Draw, RaiseMask, LowerMask }

/// <summary>One step in a canvas's order: a renderer that draws or masks, or a canvas within.</summary>
internal struct CanvasItem(CanvasItemKind kind, UiRenderer? renderer, byte level, RectMask? clip, UiGroup? group)
{
    public readonly CanvasItemKind Kind = kind;
    public readonly UiRenderer? Renderer = renderer;
    public readonly byte Level = level;
    public readonly RectMask? Clip = clip;
    public readonly UiGroup? Group = group;
    public Canvas? Inner;

    // Where its vertices stand.
    public CanvasBatch? Batch;
    public int First;
}
