namespace Game.Widgets.Lists;

/// <summary>One column of entries that are all 100 high. Its margins and gaps are those of the vertical layout on the content, which has to be off.</summary>
public class ScrollLoopOnlyVertical : ScrollLoop
{
    private const float theSize = 100;

    protected override int Axis => 1;
    protected override float PlaceWithin => 2;

    private VerticalLayout verticalLayoutGroup => Content.Node.Get<VerticalLayout>()!;

    /// <summary>Entries keep their size, whatever is given.</summary>
    public void InitBaseData(int left, int top, float sizex = 0, float sizey = 0, float spacingx = 0, float spacingy = 0)
    {
        verticalLayoutGroup.Padding = verticalLayoutGroup.Padding with { Left = left, Top = top };
        ReadLayout();
    }

    /// <summary>The nodes stay as they are.</summary>
    public void UpdateCountNoRefresh(int count) => SetDataCount(count);

    /// <summary>Takes away one of the entries that have nodes.</summary>
    /// <param name="isChangeCount">Above 0: the list becomes shorter.</param>
    public void PushItemWithIndex(int index, int isChangeCount)
    {
        if (index < 0 || index >= ShownCount) return;
        if (isChangeCount > 0) SetDataCount(DataCount - 1);
        TakeOut(index);
        ResetPosition();
    }

    public void UpdateScrollRectHeight(int height)
    {
        SetViewLength(height);
        UpdateCount(DataCount);
    }

    protected override void ReadLayout() =>
        (CellSize, Spacing, Padding) = (new(theSize), new(0, verticalLayoutGroup.Spacing), verticalLayoutGroup.Padding);

    protected override void OnScrollRectEvent(Vector2 place) => UpdateItemPos();

    protected override int StartFor(int jumpIndex, int count) => Math.Min(jumpIndex, Math.Max(0, count));

    /// <summary>The scroll area itself brings the content back.</summary>
    protected override float Limit(float distance) => distance;
}
