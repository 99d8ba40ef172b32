namespace Game.Widgets.Adaption;

/// <summary>Reaches under the notch, from a layer that keeps clear of it.</summary>
public class BackMaskSizeSet : ScreenBackground
{
    private (Vector2 Min, Vector2 Max)? old;

    public void OnUpdateOffset()
    {
        var rect = (UiRect)Transform;
        var (oldMin, oldMax) = old ??= (rect.OffsetMin, rect.OffsetMax);
        var notch = new Vector2(Launcher.Inst.Woff, 0);
        (rect.OffsetMin, rect.OffsetMax) = (oldMin - notch, oldMax + notch);
        TakeTouches();
    }

    protected override void OnCreate() => OnUpdateOffset();
}
