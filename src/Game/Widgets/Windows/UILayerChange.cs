namespace Game.Widgets.Windows;

/// <summary>Puts everything below into the layer of the canvas above, so that its camera draws it.</summary>
public class UILayerChange : Component
{
    private Canvas? mCanvas;
    private bool isInitOver;

    protected override void OnCreate() => Apply();

    /// <summary>Once more in the first frame, when the children are there; later only to find a lost canvas again.</summary>
    protected override void OnUpdate()
    {
        if (isInitOver && mCanvas != null) return;
        Apply();
        isInitOver = true;
    }

    private void Apply()
    {
        if (mCanvas == null) mCanvas = Node.Get<Canvas>(Reach.AllAbove);
        if (mCanvas != null) Transform.SetLayer(mCanvas.Node.Layer);
    }
}
