namespace Game.Widgets.Lists;

/// <summary>Lets a list scroll only when its content is taller than its view.</summary>
public class ScrollViewTool : UiComponent
{
    private const float LaidOutAfter = 0.1f;
    private const float DesignWidth = 720;

    protected override void OnStart() => GameUtility.DelayRun(this, LaidOutAfter, () =>
    {
        var view = UiRect.SizeDelta.Y;
        if (view <= 0) view += Screen.Height / (Screen.Width / DesignWidth);
        if (Node.Get<ScrollArea>() is { } list) list.Enabled = view < ((UiRect)Transform.Child(0)).SizeDelta.Y;
    });
}
