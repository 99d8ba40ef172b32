namespace Game.Widgets.Lists;

/// <summary>
/// A grid of any number of entries on a few nodes, which move on to the entries that come into view. Cell size, gaps, margins and the
/// entries in a row are those of the first grid below, which is the content of the scroll area; a row runs across the way of scrolling.
/// </summary>
public partial class MyScrollList : UiComponent
{
    private readonly List<Node?> Items = [];
    private readonly List<(int Entry, bool IsFilled)> shown = [];
    private ScrollArea? view;
    private GridLayout? grid;
    private int index, dataCount, jumpIndex, awaited;
    private string prefPath = "";

    /// <summary>Later entries lie behind earlier ones.</summary>
    public bool ItemSortIsInverse;
    /// <summary>Rows beyond the view that keep their nodes.</summary>
    public int ShowOffect = 1;
    /// <summary>The template; the first child when none is set.</summary>
    public Node? itemPref;
    /// <summary>Without it the distance from cell to cell is a unit larger than the grid's.</summary>
    public bool isJust;
    /// <summary>A list that is filled anew does not begin with a whole row.</summary>
    public bool RefreshKeepFirstItemShowRatio;

    /// <summary>For the screens.</summary>
    public bool alwaysEnableScroll, IsInitNotDrag;
    public string _poolName = "Static";
    public Vector3 _poolShowSize = Vector3.One;

    public Action<Transform, int>? luaOnRefresh;
    public Action<int, Node>? CustomDrawListItem;

    public InitItem? InitItemEvent;
    /// <summary>After each fill.</summary>
    public Action? InitItemFinish;
    /// <summary>When all nodes have come that are loaded by a path.</summary>
    public Action? FirstInitItemFinish;
    /// <summary>May refuse <see cref="RefreshKeepFirstItemShowRatio"/>.</summary>
    public RefreshKeepFirstItemShowRatioCheckerHandle? RefreshKeepFirstItemShowRatioChecker;

    /// <summary>Fills a node with an entry.</summary>
    public delegate void InitItem(Transform item, int index);

    /// <summary>Tells whether an entry has come into the middle of a carousel or left it.</summary>
    public delegate void EffectActive(int index, bool active);

    public delegate bool RefreshKeepFirstItemShowRatioCheckerHandle();

    public ScrollItemLoadType ItemLoadType { get => ScrollItemLoadType.All; set { } }

    /// <summary>The first entry that is shown.</summary>
    public int NowIndex => index;
    public int DataCount => dataCount;

    /// <summary>How many nodes there are.</summary>
    public int loopcount { get; set; }

    /// <summary>Entries in a row.</summary>
    public int wcount => Math.Max(1, Grid.ConstraintCount);

    public Node? ItemPref => itemPref != null ? itemPref : itemPref = Transform.ChildCount > 0 ? Transform.Child(0).Node : null;

    public ScrollArea View
    {
        get
        {
            if (view != null) return view;
            view = Node.Get<ScrollArea>()!;
            view.Enabled = true;
            view.Content = Grid.UiRect;
            return view;
        }
    }

    private GridLayout Grid
    {
        get
        {
            if (grid != null) return grid;
            var grids = Node.GetAll<GridLayout>(Reach.AllBelow);
            if (grids.Length > 1) Log.Warning($"{Node.Path}有多个子节点带有网格布局组件,只使用第一个!");
            grid = grids[0];
            grid.Enabled = false;
            return grid;
        }
    }

    /// <summary>0 is x, 1 is y.</summary>
    private int Axis => View.Horizontal ? 0 : 1;

    /// <summary>How far a fling or a drag has moved the content on.</summary>
    private float Scrolled => Axis == 0 ? -Grid.UiRect.AnchoredPosition.X : Grid.UiRect.AnchoredPosition.Y;

    /// <summary>Shows so many entries from the given one on.</summary>
    /// <param name="_prefPath">Asset path of the template; empty for <see cref="ItemPref"/>.</param>
    public void StartUpdataDragInfo(int datacount, InitItem? up, string _prefPath = "", int _jumpIndex = 0, Action? _AfterSetContentSize = null)
    {
        if (!Running) return;
        (dataCount, InitItemEvent, prefPath, jumpIndex, awaited) = (datacount, up, _prefPath, _jumpIndex, 0);
        setPanelSize(_AfterSetContentSize);
        Fill();
    }

    public void DelayStartUpdataDragInfo(int datacount, InitItem? up, string _prefPath = "", int _jumpIndex = 0, Action? _AfterSetContentSize = null) =>
        GameUtility.DelayFrameExcute(1, () =>
        {
            if (this != null) StartUpdataDragInfo(datacount, up, _prefPath, _jumpIndex, _AfterSetContentSize);
        });

    /// <summary>The entries stay as they are, unless the list needs another number of nodes.</summary>
    public void SetDataCount(int count)
    {
        var nodes = loopcount;
        dataCount = count;
        setPanelSize(null);
        if (Items.Count == 0) return;
        if (nodes != loopcount || isStale) BindAll(GetJumpTrueIndex(index));
        else BindChanged();
    }

    /// <summary>Shows the entries again, where the list stands.</summary>
    public void RefreshAllShowItem(int _dataCount)
    {
        SetDataCount(_dataCount);
        if (this != null && dataCount < loopcount) View.NormalizedPosition = Vector2.One;
        RefreshAllShowItem();
    }

    public void RefreshAllShowItem()
    {
        if (Running) BindAll(GetJumpTrueIndex(index));
    }

    /// <param name="amendment">Moves on by so much within the time, if one is given.</param>
    public void ResetItemListShow(int ind, float amendment, float offectTime)
    {
        jumpIndex = ind;
        if (dataCount > 0) Fill();
        if (offectTime != 0) (moveDis, moveTime) = (amendment, offectTime);
    }

    /// <summary>Jumps only if the entry is not shown.</summary>
    public void Jump2SpercialIndex(int datacount, int selectIndex)
    {
        var first = GetScrollViewMinIndex();
        ResetItemListShow(IsInShowItem(selectIndex) != 0 ? selectIndex : first < datacount ? first : 0, 0, 0);
    }

    /// <summary>1 before what is shown, -1 behind it.</summary>
    public int IsInShowItem(int i) => i < index ? 1 : i > index + loopcount - wcount * ShowOffect ? -1 : 0;

    /// <summary>A row, not an entry.</summary>
    public int NowShowIndex() => (int)(Scrolled / Pitch(Axis));

    public int GetScrollViewMinIndex() => shown.Count > 0 ? shown.Take(loopcount).Min(static slot => slot.Entry) : 0;

    public int GetScrollViewMaxIndex() => shown.Count > 0 ? shown.Take(loopcount).Max(static slot => slot.Entry) : 0;

    public void SetItemActive(int index, bool value)
    {
        if (index >= 0 && index < Items.Count && Items[index] is { } item && item != null) item.Active = value;
    }

    public void SetJust(bool isJust) => this.isJust = isJust;

    protected override void OnDestroy()
    {
        (luaOnRefresh, CustomDrawListItem, InitItemEvent) = (null, null, null);
        (InitItemFinish, FirstInitItemFinish, RefreshKeepFirstItemShowRatioChecker) = (null, null, null);
        // the script that shows an entry may have closed the window
        Items.Clear();
        (isStale, hasChanged) = (false, false);
    }
}
