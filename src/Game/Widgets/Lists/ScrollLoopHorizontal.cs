namespace Game.Widgets.Lists;

/// <summary>Columns that scroll to the side.</summary>
public class ScrollLoopHorizontal : ScrollLoopGrid
{
    private Action<float>? onContentPosChangeCall;

    /// <summary>Entries in a column; that of the grid when it has one.</summary>
    [Stored] public int colCount { get => PerLine; set => PerLine = value; }

    protected override int Axis => 0;
    protected override float PlaceWithin => 1.5f;

    /// <summary>When the last entry is seen, the first new one comes at once.</summary>
    public override void AddItem(int count)
    {
        var (shown, wasLast) = (ShownCount, EndShown == DataCount && IsSeen(EndShown - 1));
        base.AddItem(count);
        if (count <= 0 || !wasLast || shown == 0 || ShownCount != shown) return;
        Slide();
        ResetPosition();
    }

    public void SetContentPosChangeCall(Action<float>? call) => onContentPosChangeCall = call;

    public void UpdateScrollRectWeight(int weight) => SetViewLength(weight);

    protected override bool RefillsWithout(int index) => EndShown == DataCount;

    protected override void OnScrollRectEvent(Vector2 place)
    {
        this.Tell(onContentPosChangeCall, Content.AnchoredPosition.X);
        UpdateItemPos();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onContentPosChangeCall = null;
    }
}
