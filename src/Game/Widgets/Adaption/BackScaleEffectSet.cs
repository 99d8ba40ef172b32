namespace Game.Widgets.Adaption;

/// <summary>Grows with screens that are wider than backgrounds are painted.</summary>
public class BackScaleEffectSet : ScreenBackground
{
    private Vector3? scale;

    public void OnUpdateScale()
    {
        var own = scale ??= Transform.LocalScale;
        var growth = Launcher.Inst.ScreenSize.X / PaintedWidth;
        if (growth < 1) return;
        Transform.LocalScale = new(own.X * growth, own.Y * growth, 1);
        TakeTouches();
    }

    protected override void OnStart() => OnUpdateScale();
}
