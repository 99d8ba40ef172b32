namespace Game.Widgets.Lists;

/// <summary>
/// A list of any length on a few nodes. Those that leave the view show the entries that come into it. Entries fill one line after
/// the other, and a line is as long as its longest entry. The content hangs at the beginning of its parent.
/// </summary>
public abstract class ScrollLoop : Component
{
    private const int overFlowCount = 2;
    private const float PassEvery = 0.25f;
    private const float ReleaseAfter = 1.5f;

    private readonly List<Node> activeItemList = [], deactiveItemList = [];
    private readonly List<float> itemSizeList = [], lineStarts = [];
    private Action<int, Node>? onItemCall;
    private float curContentPos, maxSize;
    private bool isUpdateCount, initScrollRect;
    private int dataCount, firstShown, endShown;
    private Passes passes;

    /// <summary>The template of all entries.</summary>
    public Node? itemObj;

    /// <summary>0 is x, 1 is y.</summary>
    protected abstract int Axis { get; }

    /// <summary>How far outside the view an entry gets its node, in longest lines.</summary>
    protected abstract float PlaceWithin { get; }

    protected int PerLine { get; set; } = 1;
    protected Vector2 CellSize { get; set; }
    protected Vector2 Spacing { get; set; }
    protected Padding Padding { get; set; }

    protected ScrollArea scrollRect => Node.Get<ScrollArea>()!;
    protected UiRect Content => scrollRect.Content!;
    protected int DataCount => dataCount;
    protected int ShownCount => activeItemList.Count;
    protected int FirstShown => firstShown;
    protected int EndShown => endShown;

    /// <summary>How far the content has moved towards later entries.</summary>
    protected float Scrolled => Axis == 0 ? -Content.AnchoredPosition.X : Content.AnchoredPosition.Y;

    protected float Pitch => CellSize[Axis] + Spacing[Axis];

    private float ViewLength => ((UiRect)Content.Parent!).Rect.Size[Axis];
    private float Before => Axis == 0 ? Padding.Left : Padding.Top;
    private float After => Axis == 0 ? Padding.Right : Padding.Bottom;

    /// <summary>Behind it are nodes whose entries are gone. They stay until the list is scrolled.</summary>
    private int BoundEnd => Math.Min(endShown, dataCount);

    protected int maxItemCount => initScrollRect ? PerLine * ((int)(ViewLength / Pitch) + 1 + overFlowCount) : 0;

    /// <summary>Fills the list from the beginning. The callback shows an entry on a node.</summary>
    public void InitItemData(int count, Action<int, Node>? callback, int jumpIndex = 0, float offset = 0)
    {
        if (!initScrollRect) HookUp();
        onItemCall = callback;
        if (ShownCount > 0)
        {
            UpdateCount(count, jumpIndex, offset);
            return;
        }
        firstShown = endShown = StartFor(Math.Max(0, jumpIndex), count);
        dataCount = count;
        HandleContentSize();
        ScrollToIndex(jumpIndex, offset);
        for (var n = maxItemCount; n > 0 && endShown < dataCount; n--) PopItem();
    }

    /// <param name="isResetPos">1 fills the list anew; else it keeps its place as far as it can.</param>
    public void UpdateCount(int count, int jumpIndex = 0, float offsetJump = 0, int isResetPos = 1)
    {
        scrollRect.StopMovement();
        isUpdateCount = true;
        if (isResetPos == 1)
        {
            curContentPos = 0;
            itemSizeList.Clear();
            Refill(() => InitItemData(count, onItemCall, jumpIndex, offsetJump));
        }
        else if (count >= dataCount) AddItem(count - dataCount);
        else if (endShown < count)
        {
            dataCount = count;
            UpdateAllItem();
            HandleContentSize();
            ResetPosition();
        }
        else
        {
            itemSizeList.Clear();
            Refill(() => InitItemData(count, onItemCall, count - 1));
        }
        isUpdateCount = false;
    }

    public virtual void AddItem(int count)
    {
        dataCount += count;
        UpdateAllItem();
        HandleContentSize();
        while (ShownCount < Math.Min(maxItemCount, dataCount) && endShown < dataCount) PopItem();
        ResetPosition();
    }

    /// <summary>Removes one entry; the later ones move up.</summary>
    public void RecycleItem(int index)
    {
        if (index < 0 || index >= dataCount) return;
        if (dataCount == 1 || RefillsWithout(index))
        {
            UpdateCount(dataCount - 1, dataCount - 2);
            return;
        }
        itemSizeList.RemoveAt(index);
        dataCount--;
        HandleContentSize();
        if (index < firstShown) (firstShown, endShown) = (firstShown - 1, endShown - 1);
        else if (index < endShown) TakeOut(index - firstShown);
        ResetPosition();
    }

    /// <summary>Along the way of scrolling.</summary>
    public void ChangeItemSize(int index, float size)
    {
        if (index < 0 || index >= itemSizeList.Count || itemSizeList[index] == size) return;
        itemSizeList[index] = size;
        HandleContentSize();
        ResetPosition();
    }

    public void ScrollToIndex(int index, float offset = 0)
    {
        if (index < 0 || index >= dataCount) return;
        ScrollTo(Limit(Pitch * (index / PerLine) + offset));
        UpdateItemPos();
    }

    public void ScrollToTop() => ScrollTo(0);

    public void UpdateItemSingle(int index)
    {
        if (index >= firstShown && index < BoundEnd) Bind(activeItemList[index - firstShown], index);
    }

    public void UpdateAllItem()
    {
        for (var i = endShown - 1; i >= firstShown; i--) UpdateItemSingle(i);
    }

    public void ResetPosition()
    {
        for (var i = firstShown; i < BoundEnd; i++) Place(activeItemList[i - firstShown], i);
    }

    protected abstract void ReadLayout();

    protected abstract void OnScrollRectEvent(Vector2 place);

    /// <summary>The window ends with the list, or begins with the line that is wanted.</summary>
    protected virtual int StartFor(int jumpIndex, int count) =>
        count - jumpIndex < maxItemCount ? Math.Max(0, count - maxItemCount) : PerLine * (jumpIndex / PerLine);

    /// <summary>Without that entry the list would have nothing to move up.</summary>
    protected virtual bool RefillsWithout(int index) => endShown == index + 1;

    protected virtual float Limit(float distance) => Math.Min(distance, Math.Max(0, Content.Rect.Size[Axis] - ViewLength));

    protected override void OnCreate() => ReadLayout();

    protected void SetDataCount(int count)
    {
        dataCount = count;
        HandleContentSize();
    }

    /// <summary>Shows as many entries as there is room for, from the given one on.</summary>
    protected void ShowFrom(int first) => Refill(() =>
    {
        firstShown = endShown = first;
        for (var n = maxItemCount; n > 0 && endShown < dataCount; n--) PopItem();
    });

    protected void TakeOut(int position)
    {
        Release(position);
        endShown--;
        if (endShown < dataCount) PopItem();
    }

    protected bool IsSeen(int index) => index >= firstShown && index < endShown && Ahead(index) is > 0 and var ahead && ahead < ViewLength;

    /// <summary>One entry on.</summary>
    protected void Slide()
    {
        ShiftItem();
        PopItem();
    }

    protected void SetViewLength(float length) => ((UiRect)Transform).SetSize(Axis, length);

    /// <summary>Brings nodes to the entries that have come near. Small ways add up until they are worth it.</summary>
    protected void UpdateItemPos()
    {
        if (isUpdateCount) return;
        var way = Scrolled - curContentPos;
        if (Math.Abs(way) < Pitch * PassEvery) return;
        DropBeyondCount();
        var (view, within, outside) = (ViewLength, PlaceWithin * maxSize, ReleaseAfter * maxSize);
        for (var steps = (int)MathF.Ceiling(Math.Abs(way) / Pitch) * PerLine; steps > 0; steps--)
        {
            var before = (firstShown, endShown);
            if (way > 0 && endShown < dataCount)
            {
                if (ShownCount > 0 && Ahead(firstShown) < -outside) ShiftItem();
                if (ShownCount > 0 && Ahead(endShown - 1) < view + within) PopItem();
            }
            else if (way < 0 && firstShown > 0)
            {
                if (ShownCount > 0 && Ahead(endShown - 1) > view + outside) PushItem();
                if (ShownCount > 0 && Ahead(firstShown) > -within) UnshiftItem();
            }
            if (before == (firstShown, endShown)) break;
        }
        if (this != null) curContentPos = Scrolled;
    }

    /// <summary>Entries were added, removed or resized, or the view has grown: what lies in it gets its node.</summary>
    protected override void OnLateUpdate()
    {
        if (passes.TakeStale()) UpdateAllItem();
        if (!initScrollRect || dataCount == 0) return;
        var start = Scrolled - Before;
        var viewEnd = start + ViewLength;
        if (viewEnd <= 0 || start >= Content.Rect.Size[Axis] - Before - After) return;
        var first = LineAt(start + Spacing[Axis]) * PerLine;
        var end = Math.Min(dataCount, (LineAt(viewEnd) + 1) * PerLine);
        if (first >= firstShown && end <= endShown) return;
        DropBeyondCount();
        if (end <= firstShown || first >= endShown) ShowFrom(first);
        // no further than it is now: the script that shows them may fill the list anew each time
        for (var n = firstShown - first; n > 0 && first < firstShown; n--) UnshiftItem();
        for (var n = end - endShown; n > 0 && endShown < Math.Min(end, dataCount); n--) PopItem();
    }

    protected override void OnDestroy()
    {
        onItemCall = null;
        // the script that shows an entry may have closed the window
        activeItemList.Clear();
        deactiveItemList.Clear();
        (dataCount, firstShown, endShown, initScrollRect) = (0, 0, 0, false);
    }

    /// <summary>Nodes that are taken again never blink.</summary>
    private void Refill(Action fill)
    {
        deactiveItemList.AddRange(activeItemList);
        activeItemList.Clear();
        fill();
        foreach (var node in deactiveItemList) node.Active = false;
    }

    private void HookUp()
    {
        scrollRect.PositionChanged = new();
        scrollRect.PositionChanged.Add(OnScrollRectEvent);
        ScrollTo(0);
        initScrollRect = true;
    }

    private void ScrollTo(float distance) => scrollRect.Place(Axis == 0 ? new(-distance, 0) : new(0, distance));

    /// <summary>Entries whose size nobody has set are as long as a cell.</summary>
    private void HandleContentSize()
    {
        if (itemSizeList.Count > dataCount) itemSizeList.RemoveRange(dataCount, itemSizeList.Count - dataCount);
        while (itemSizeList.Count < dataCount) itemSizeList.Add(CellSize[Axis]);
        lineStarts.Clear();
        maxSize = 0;
        var length = 0f;
        for (var i = 0; i < dataCount; i += PerLine)
        {
            var longest = 0f;
            for (var k = i; k < i + PerLine && k < dataCount; k++) longest = Math.Max(longest, itemSizeList[k]);
            lineStarts.Add(length);
            length += longest + Spacing[Axis];
            maxSize = Math.Max(maxSize, longest);
        }
        Content.SetSize(Axis, Before + After + length - Spacing[Axis]);
    }

    private void Place(Node node, int index)
    {
        var pivot = ((UiRect)node.Transform).Pivot;
        var corner = new Vector2(Padding.Left + CellSize.X * pivot.X, Padding.Top + CellSize.Y * (1 - pivot.Y));
        corner[Axis] += lineStarts[index / PerLine];
        corner[1 - Axis] += (CellSize[1 - Axis] + Spacing[1 - Axis]) * (index % PerLine);
        ((UiRect)node.Transform).AnchoredPosition = new(corner.X, -corner.Y);
    }

    /// <summary>How far an entry lies behind the beginning of the view.</summary>
    private float Ahead(int index)
    {
        var pivot = ((UiRect)activeItemList[index - firstShown].Transform).Pivot;
        return Before + CellSize[Axis] * (Axis == 0 ? pivot.X : 1 - pivot.Y) + lineStarts[index / PerLine] - Scrolled;
    }

    /// <summary>The last line that begins there or before.</summary>
    private int LineAt(float distance)
    {
        var line = lineStarts.BinarySearch(distance);
        return Math.Max(0, line < 0 ? ~line - 1 : line);
    }

    private void DropBeyondCount()
    {
        while (endShown > dataCount && ShownCount > 0) PushItem();
        if (firstShown > dataCount) firstShown = endShown = dataCount;
    }

    private Node GetItem()
    {
        Node node;
        if (deactiveItemList.Count > 0)
        {
            node = deactiveItemList[0];
            deactiveItemList.RemoveAt(0);
        }
        else
        {
            node = itemObj!.Clone(Content);
            var rect = (UiRect)node.Transform;
            rect.AnchorMin = rect.AnchorMax = Vector2.UnitY;
        }
        node.Active = true;
        return node;
    }

    private void PopItem()
    {
        var node = GetItem();
        activeItemList.Add(node);
        Show(node, endShown++);
    }

    private void UnshiftItem()
    {
        var node = GetItem();
        activeItemList.Insert(0, node);
        Show(node, --firstShown);
    }

    private void Show(Node node, int index)
    {
        Place(node, index);
        Bind(node, index, isRefill: true);
    }

    private void Bind(Node node, int index, bool isRefill = false)
    {
        if (!passes.Begin(isRefill)) return;
        this.Tell(onItemCall, index, node);
        passes.End();
    }

    private void PushItem()
    {
        Release(ShownCount - 1);
        endShown--;
    }

    private void ShiftItem()
    {
        Release(0);
        firstShown++;
    }

    private void Release(int position)
    {
        var node = activeItemList[position];
        node.Active = false;
        activeItemList.RemoveAt(position);
        deactiveItemList.Add(node);
    }
}
