namespace Game.Widgets.Carousels;

/// <summary>Drives a carousel as scripts drive a <see cref="MyScrollList"/>, and makes it narrower beside an open panel.</summary>
public class MyDepthScrollList : UiComponent
{
    public UiRect? template;
    public HorizontalDepthScroll? UI_Scroll;

    [NotStored] public MyScrollList.InitItem? InitItemEvent;
    [NotStored] public int dataCount;
    /// <summary>Places beside the open panel, and without it.</summary>
    [NotStored] public int leftCount, rightCount;

    /// <param name="active">Hears when an entry comes into the middle and when it leaves it.</param>
    public void StartUpdateDragInfo(int datacount, MyScrollList.InitItem? up, MyScrollList.EffectActive? active = null, int _jumpIndex = 0, string _prefPath = "")
    {
        if (template == null || UI_Scroll == null) return;
        (InitItemEvent, dataCount) = (up, datacount);
        var cells = new List<DepthBaseCell>();
        for (var i = 0; i < datacount; i++)
            cells.Add(DepthBaseCell.CreateCell<NormalDepthCellView>(template.Node, UI_Scroll, new NormalDepthCellData(up, i, active)));
        UI_Scroll.CellSize = template.Rect.Size;
        if (UI_Scroll.SetDatas(cells)) UI_Scroll.Display();
        template.Node.Active = false;
    }

    /// <summary>Finds out how many places are left beside a panel.</summary>
    public void InitLoopList(UiRect? child)
    {
        if (UI_Scroll == null) return;
        if (template != null) UI_Scroll.CellSize = template.Rect.Size;
        rightCount = UI_Scroll.VisibleCellNumber;
        leftCount = UI_Scroll.CaculateVisibleNumberWithSize(UiRect.Rect.Size - (child != null ? child.Rect.Size : Vector2.Zero));
    }

    public void SetLeftAndRightCount(int left, int right) => (leftCount, rightCount) = (left, right);

    public void MoveLeft(Action<int>? visiblesizechangecompletecb = null) => ChangePlaces(leftCount, visiblesizechangecompletecb);

    public void MoveRight(Action<int>? visiblesizechangecompletecb = null) => ChangePlaces(rightCount, visiblesizechangecompletecb);

    public void ActiveTheChildPanel(bool active, Action<int>? visiblesizechangecompletecb = null)
    {
        if (active) MoveLeft(visiblesizechangecompletecb);
        else MoveRight(visiblesizechangecompletecb);
    }

    public void MoveToIndex(int index, bool completeimmediately = false)
    {
        if (UI_Scroll != null) UI_Scroll.MoveToIndex(index, completeimmediately);
    }

    private void ChangePlaces(int places, Action<int>? told)
    {
        if (UI_Scroll != null) UI_Scroll.ChangePlaces(places, told);
    }
}
