namespace Engine.UI.Graphics;

/// <summary>What pointers can hit on each canvas.</summary>
public static class GraphicRegistry
{
    /// <summary>In the order of registration.</summary>
    public static IReadOnlyList<Graphic> Get(Canvas canvas) => canvas == null ? [] : canvas.Targets;

    /// <summary>Until the graphic registers again.</summary>
    public static void Remove(Canvas canvas, Graphic graphic)
    {
        if (canvas != null) canvas.Targets.Remove(graphic);
    }
}
