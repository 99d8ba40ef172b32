namespace Game.Widgets.Lists;

/// <summary>Which node shows which entry: entry n always lies on node n modulo their number.</summary>
public partial class MyScrollList
{
    private static string[] names = [];

    private float FirstItemShowRatio, moveDis, moveTime, viewLength;
    private bool isBinding, isStale, hasChanged;

    /// <summary>Puts a node where an entry belongs.</summary>
    public void SetItemPosition(Transform tran, int value)
    {
        var place = new Vector2(value % wcount, value / wcount);
        if (Axis == 0) place = new(place.Y, place.X);
        var pitch = new Vector2(Pitch(0), Pitch(1));
        place = (place + new Vector2(0.5f)) * pitch - Grid.Spacing / 2 + new Vector2(Grid.Padding.Left, Grid.Padding.Top);
        tran.LocalPosition = new(place.X, -place.Y, 0);
    }

    public void SortItemSiblingIndex(int nowItemIdex)
    {
        if (!ItemSortIsInverse || Items[nowItemIdex % loopcount] is not { } item || item == null) return;
        var later = 0;
        for (var slot = 0; slot < Items.Count; slot++)
            if (shown[slot].Entry > nowItemIdex && Items[slot] is { } other && other != null) later++;
        item.Transform.SiblingIndex = later;
    }

    /// <summary>After the scroll area has moved the content.</summary>
    protected override void OnLateUpdate()
    {
        if (Items.Count == 0 || loopcount == 0) return;
        if (UiRect.Rect.Size[Axis] != viewLength) SetDataCount(dataCount);
        MoveAnim();
        if (!isStale) MoveRows();
        if (isStale) index = NowShowIndex() * wcount;
        if (isStale || hasChanged) SetDataCount(dataCount);
    }

    private void MoveRows()
    {
        float scrolled = Scrolled, pitch = Pitch(Axis);
        var wanted = Math.Max(0, (int)(scrolled / pitch)) * wcount;
        FirstItemShowRatio = Math.Max(0, scrolled) % pitch / pitch;
        if (index == wanted) return;
        while (index < wanted && index + loopcount <= dataCount && MoveRow(index + loopcount)) index += wcount;
        while (index > wanted && MoveRow(index - wcount)) index -= wcount;
    }

    private float Pitch(int axis) => (int)(Grid.CellSize[axis] + Grid.Spacing[axis]) + (isJust ? 0 : 1);

    private void setPanelSize(Action? _AfterSetContentSize)
    {
        var (along, across) = (Axis, 1 - Axis);
        viewLength = UiRect.Rect.Size[along];
        var rows = View.Horizontal || View.Vertical ? (int)MathF.Ceiling(viewLength / Pitch(along)) : 0;
        if (!isBinding) loopcount = Math.Max(1, Math.Min(wcount * (rows + ShowOffect), dataCount));
        var size = new Vector2(Grid.Padding.Left + Grid.Padding.Right, Grid.Padding.Top + Grid.Padding.Bottom);
        size[along] += Pitch(along) * ((dataCount + wcount - 1) / wcount);
        size[across] += Pitch(across) * wcount;
        Grid.UiRect.SizeDelta = size;
        this.Tell(_AfterSetContentSize);
    }

    /// <summary>The beginning of its row, or of an earlier one when the list ends before the view does.</summary>
    private int GetJumpTrueIndex(int ind)
    {
        var last = Math.Max(0, dataCount + wcount * ShowOffect - loopcount);
        return Math.Clamp(ind, 0, last) / wcount * wcount;
    }

    private void Fill()
    {
        View.StopMovement();
        var first = GetJumpTrueIndex(jumpIndex);
        var end = dataCount + wcount * ShowOffect - loopcount;
        if (end < 1 || jumpIndex < end)
        {
            var keeps = RefreshKeepFirstItemShowRatio;
            if (keeps && RefreshKeepFirstItemShowRatioChecker is { } checker) this.Tell(() => keeps = checker());
            View.Place(PlaceAt(Pitch(Axis) * (first / wcount + (keeps ? FirstItemShowRatio : 0))));
        }
        else View.NormalizedPosition = Axis == 0 ? Vector2.One : Vector2.Zero;
        BindAll(first);
        this.Tell(InitItemFinish);
    }

    private void BindAll(int first)
    {
        index = first;
        isStale |= isBinding;
        if (isBinding) return;
        // the scripts have given another number meanwhile
        if (isStale || hasChanged) setPanelSize(null);
        isStale = hasChanged = false;
        while (Items.Count < loopcount)
        {
            Items.Add(null);
            shown.Add(default);
        }
        var start = Math.Max(0, Math.Min(first, dataCount - loopcount));
        SetItems(start, start + loopcount);
        for (var i = loopcount; i < Items.Count; i++) SetItemActive(i, false);
    }

    /// <summary>The list has another number of entries on the same nodes: only those are set that come into view or go.</summary>
    private void BindChanged()
    {
        hasChanged = isBinding;
        if (!isBinding) SetItems(index, index + loopcount, isChangeOnly: true);
    }

    /// <summary>False while a node is still being loaded: the row is tried again in the next frame.</summary>
    private bool MoveRow(int first)
    {
        var end = first + Math.Min(wcount, loopcount);
        for (var i = first; i < end; i++)
        {
            if (Items[i % loopcount] is null) return false;
        }
        return SetItems(first, end);
    }

    /// <summary>
    /// False when the script that shows an entry wants all of them anew. That waits for the end of the frame: a script may ask for
    /// it with each entry.
    /// </summary>
    private bool SetItems(int first, int end, bool isChangeOnly = false)
    {
        isBinding = true;
        try
        {
            for (var i = first; i < end && Items.Count > 0; i++)
            {
                if (!isChangeOnly || shown[i % loopcount] != (i, i < dataCount)) SetItem(i);
            }
        }
        finally
        {
            isBinding = false;
        }
        return !isStale && Items.Count > 0;
    }

    private void SetItem(int entry)
    {
        var slot = entry % loopcount;
        shown[slot] = (entry, entry < dataCount);
        if (Items[slot] is { } item && item != null) Bind(item, entry);
        else if (prefPath.Length > 0) Load(slot);
        else if (ItemPref is { } template) Take(slot, template.Clone(Grid.Transform));
    }

    private void Load(int slot)
    {
        var path = prefPath;
        awaited++;
        ResourceManager.Instance.LoadTemplateInstance(path, instance =>
        {
            if (instance == null)
            {
                Log.Error($"{path} could not be loaded");
                return;
            }
            if (this == null)
            {
                instance.Destroy();
                return;
            }
            if (Items[slot] != null) instance.Destroy();
            else
            {
                instance.Transform.SetParent(Grid.Transform, keepWorld: false);
                instance.Transform.LocalScale = Vector3.One;
                Take(slot, instance);
            }
            if (--awaited == 0) this.Tell(FirstInitItemFinish);
        });
    }

    private void Take(int slot, Node item)
    {
        var rect = (UiRect)item.Transform;
        rect.AnchorMin = rect.AnchorMax = Vector2.UnitY;
        rect.SizeDelta = Grid.CellSize;
        Items[slot] = item;
        Bind(item, shown[slot].Entry);
    }

    private void Bind(Node item, int entry)
    {
        item.Name = NameOf(entry);
        item.Active = entry < dataCount;
        SetItemPosition(item.Transform, entry);
        SortItemSiblingIndex(entry);
        if (entry >= dataCount) return;
        try
        {
            InitItemEvent?.Invoke(item.Transform, entry);
        }
        catch (Exception e)
        {
            Log.Error(e, $"{(this == null ? Name : Node.Path)} could not show entry {entry}");
        }
    }

    /// <summary>Made once: lists scroll over the same numbers again and again.</summary>
    private static string NameOf(int entry)
    {
        if (entry >= names.Length) Array.Resize(ref names, (int)BitOperations.RoundUpToPowerOf2((uint)entry + 1));
        return names[entry] ??= entry.ToString();
    }

    /// <summary>Moves the content on, evenly over the time.</summary>
    private void MoveAnim()
    {
        if (moveDis == 0) return;
        var step = moveDis * (moveTime > 0 ? Math.Min(1, Clock.RealDelta / moveTime) : 1);
        (moveDis, moveTime) = (moveDis - step, moveTime - Clock.RealDelta);
        if (Scrolled + step > 0) Grid.UiRect.AnchoredPosition = PlaceAt(Scrolled + step);
        else moveDis = 0;
    }

    private Vector2 PlaceAt(float scrolled) => Axis == 0 ? new(-scrolled, 0) : new(0, scrolled);
}
