namespace Game.Widgets.Adaption;

/// <summary>Grows until it covers the width of the screen.</summary>
public class BackScaleSizeSet : ScreenBackground
{
    /// <summary>Which side of the picture is measured.</summary>
    public BjType bj;

    public enum BjType { Width = 0, Height = 1 }

    public void OnUpdateScale()
    {
        var size = ((UiRect)Transform).SizeDelta[(int)bj];
        if (size < PaintedWidth)
        {
            GameConsole.Error("小于1560的大背景适应全屏缩放容易出现显示异常，不与处理", this);
            return;
        }
        var growth = Math.Max(1, Launcher.Inst.ScreenSize.X / size);
        Transform.LocalScale = new(growth, growth, 1);
        TakeTouches();
    }

    protected override void OnStart() => OnUpdateScale();
}
