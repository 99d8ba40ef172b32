namespace Game.Widgets.Adaption;

/// <summary>Hears of every change of the screen. What it does then is up to derived classes.</summary>
public class BackgroundScaler : UiComponent
{
    public bool IsAdapterX = true;
    public bool IsAdapterY = true;

    /// <summary>The size with which it started.</summary>
    protected float initX { get; private set; }
    protected float initY { get; private set; }

    public virtual void ChangeSize() { }

    protected override void OnStart()
    {
        (initX, initY) = (UiRect.SizeDelta.X, UiRect.SizeDelta.Y);
        ChangeSize();
    }
}
