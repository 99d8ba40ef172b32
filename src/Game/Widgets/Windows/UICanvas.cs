namespace Game.Widgets.Windows;

/// <summary>Keeps a window's order while the window lives.</summary>
public class UICanvas : Component
{
    public int OrderLayer;

    protected override void OnDestroy() => CanvasUtils.RemoveCanvasLayer(OrderLayer);
}
