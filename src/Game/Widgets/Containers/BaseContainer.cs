using System.Diagnostics.CodeAnalysis;

namespace Game.Widgets.Containers;

/// <summary>
/// Shows a list of cells that scrolls along one axis. The first child of the node is the content. Only cells in view have nodes.
/// Distances run from the end at which the first cell lies.
/// </summary>
public abstract partial class BaseContainer : UiComponent, IBeginDrag, IDrag, IEndDrag
{
    private const float Softness = 0.15f;

    /// <summary>The scripts tie their objects to the program, and loosen them.</summary>
    public static Action<BaseCell.LuaBaseCell>? LuaBindLuaCellCall, LuaUnbindLuaCellCall;

    public bool IsAllowedScroll = true;
    /// <summary>Also scrolls when everything fits.</summary>
    public bool IsAllowedInsideScroll;
    /// <summary>A drag stops a running move.</summary>
    public bool IsAutoScrollInteruptable = true;
    /// <summary>Rests with a whole cell at the beginning of the view.</summary>
    public bool CorrectCellPostionSwitch;
    /// <summary>Waits until the content is slower than this.</summary>
    public float CorrectVelocityThredHold = 50;
    public float CorrectCellTime = 0.5f;
    /// <summary>Gets the drags that run across this one.</summary>
    public BaseContainer? EventBubbleContainerParent;
    /// <summary>Before the first cell, and from the edge across.</summary>
    public Vector2 BeginOffset = new(10);
    public float CellSpace = 10;

    private List<BaseCell>? mCellDatas;
    private Rect mMaskRect;
    private float mAvalibleScrollDistance;
    private bool mIsAwake;
    private Passes passes;

    public enum EScrollDir { None = 1, ScrollLeft = 2, ScrollRight = 3, ScrollUp = 4, ScrollDown = 5 }

    public enum EDragDirection { None = 1, Horizontal = 2, Vertical = 3, All = 4 }

    public NodePool? CellNodePool { get; private set; }
    public ScrollArea ScrollRect { get; private set; } = null!; // from OnCreate on, before which nobody can use a container
    public UiRect RectContentTrasform { get; private set; } = null!;

    /// <summary>What is seen of the content, from its upper left corner.</summary>
    public Rect MaskRect => mMaskRect;

    /// <summary>The cell at the beginning of the view, and how much of it has gone by.</summary>
    public float CurrentScrollIndexValue { get; private set; }

    protected int CellCount => mCellDatas?.Count ?? 0;

    /// <summary>0 is x, 1 is y.</summary>
    protected abstract int Axis { get; }

    /// <summary>Begins at the right or at the bottom.</summary>
    protected abstract bool mIsReverse { get; }

    /// <summary>Cells that fit their template's content are measured.</summary>
    protected virtual bool mSupportAutoSize => true;

    /// <summary>Cells that stand behind one another along the axis.</summary>
    protected virtual int StepCount => CellCount;

    /// <summary>Which of the cells begins a step.</summary>
    protected virtual int CellsPerStep => 1;

    private Vector2 Corner => Axis == 0 ? new(mIsReverse ? 1 : 0, 1) : new(0, mIsReverse ? 0 : 1);

    /// <summary>Which way the content moves to show later cells.</summary>
    private int Direction => (Axis == 0) == mIsReverse ? 1 : -1;

    public void SetCellDatas(List<BaseCell>? celldatas, Vector2? scrollnormalizedposition = null)
    {
        if (!mIsAwake)
        {
            GameConsole.Error($"组件:{Node.Name}未被激活，不允许设置数据!", this);
            return;
        }
        ClearCellDatas();
        // a script that heard of the end of a cell may have given new ones
        var given = mCellDatas;
        mCellDatas = celldatas;
        End(given);
        for (var i = 0; IsAmid(celldatas, i); i++) Measure(celldatas[i], i);
        for (var i = 0; IsAmid(celldatas, i); i++) BindLuaCell(celldatas[i].LuaCell);
        if (mCellDatas != celldatas) return;
        UpdateContainerData(scrollnormalizedposition, false);
        // a script has shown them before they had their places
        if (celldatas?.Exists(static cell => cell.CellNode != null) == true) Display(true);
        CheckCellPostionCorrect(mCurrentScrollDir, true, false);
    }

    /// <summary>Gives the place at which the list stood.</summary>
    public Vector2 ClearCellDatas()
    {
        if (mCellDatas is null) return ScrollRect.NormalizedPosition;
        ForceScrollStop();
        var place = ScrollRect.NormalizedPosition;
        var cells = mCellDatas;
        mCellDatas = null;
        End(cells);
        if (mCellDatas is null) UpdateContainerData(null, false);
        return place;
    }

    public bool AddCellDataToStart(BaseCell celldata) => AddCellDataWithIndex(celldata, 0);

    public bool AddCellDataToEnd(BaseCell celldata) => AddCellDataWithIndex(celldata, CellCount);

    public bool AddCellDataWithIndex(BaseCell celldata, int index)
    {
        if (index < 0 || index > CellCount)
        {
            GameConsole.Error($"无效的索引位置:{index},有效范围0-{CellCount},添加单元格失败!", this);
            return false;
        }
        ForceScrollStop();
        (mCellDatas ??= []).Insert(index, celldata);
        Measure(celldata, index);
        BindLuaCell(celldata.LuaCell);
        ForceUpdateDisplay(false);
        return true;
    }

    public bool RemoveCellWithIndex(int index)
    {
        if (mCellDatas is null || index < 0 || index >= CellCount)
        {
            GameConsole.Error(mCellDatas is null
                ? $"当前没有有效的单元格数据,删除单元格索引:{index}失败!"
                : $"无效的索引位置:{index},有效范围0-{CellCount - 1},删除单元格失败!", this);
            return false;
        }
        ForceScrollStop();
        var cell = mCellDatas[index];
        var luacell = cell.LuaCell;
        cell.OnCellDestroy();
        // a script that heard of it may have removed it already
        if (cell.LuaCell == luacell && mCellDatas?.Remove(cell) == true) Release(cell);
        ForceUpdateDisplay(false);
        return true;
    }

    public BaseCell? GetCellWithIndex(int index) => index >= 0 && index < CellCount ? mCellDatas![index] : null;

    public Vector2 GetSize() => RectContentTrasform.SizeDelta;

    public Vector2 GetScrollNormalizedPosition() => ScrollRect.NormalizedPosition;

    /// <summary>After cells have changed their sizes.</summary>
    public void ForceUpdateDisplay(bool keeprectcontentpos)
    {
        // a finger that holds the content keeps it where it is
        UpdateContainerData(ScrollRect.NormalizedPosition, keeprectcontentpos || !mIsEndDrag);
        Display(true);
        ForceScrollStop();
    }

    protected override void OnCreate()
    {
        CellNodePool = new(GetType().Name);
        ScrollRect = Node.GetOrAdd<ScrollArea>();
        RectContentTrasform = (UiRect)Transform.Child(0);
        RectContentTrasform.Pivot = RectContentTrasform.AnchorMin = RectContentTrasform.AnchorMax = Corner;
        RectContentTrasform.AnchoredPosition = Vector2.Zero;
        ScrollRect.Content = RectContentTrasform;
        ScrollRect.Elasticity = Softness;
        mMaskRect = new(0, 0, UiRect.Rect.Width, UiRect.Rect.Height);
        mIsAwake = true;
        UpdateScrollable();
    }

    protected override void OnStart() => ScrollRect.PositionChanged.Add(OnScrollChanged);

    protected override void OnEnable() => mIsEndDrag = true;

    protected override void OnLateUpdate()
    {
        if (mCellDatas is null) return;
        if (UiRect.Rect.Size != mMaskRect.Size) FillView();
        if (!passes.TakeStale()) return;
        Display(true);
        RefreshDisplay();
    }

    /// <summary>It has another size than before.</summary>
    private void FillView()
    {
        var end = mAvalibleScrollDistance;
        UpdateContainerData(null, true);
        // a running move goes on, unless there is nowhere to go
        if (mAvalibleScrollDistance == 0) mCellMoveToTweener?.Kill(complete: true);
        if (mCellMoveToTweener is not { IsDone: false }) FollowEnd(end);
        OnScrollChanged(default);
    }

    /// <summary>Nobody who is switched off hears that a drag ends.</summary>
    protected override void OnDisable()
    {
        if (mIsDistaching) EndDistaching(mDistached!);
    }

    protected override void OnDestroy()
    {
        var cells = mCellDatas;
        mCellDatas = null;
        End(cells);
        CellNodePool?.ClearAll();
    }

    private void Measure(BaseCell cell, int index)
    {
        if (!mSupportAutoSize) return;
        cell.CellIndex = index;
        cell.UpdateAutoSize(false);
    }

    /// <summary>False at the end, and when a script that was called on the way has given the list other cells.</summary>
    private bool IsAmid([NotNullWhen(true)] List<BaseCell>? cells, int index) => cells is not null && cells == mCellDatas && index < cells.Count;

    /// <summary>The list has let go of them: scripts that hear of it may change it.</summary>
    private void End(List<BaseCell>? cells)
    {
        for (var i = 0; i < cells?.Count; i++)
        {
            cells[i].OnCellDestroy();
            Release(cells[i]);
        }
    }

    private void Release(BaseCell cell)
    {
        var luacell = cell.LuaCell;
        cell.Release();
        if (luacell is not null) this.Tell(LuaUnbindLuaCellCall, luacell);
        else GameConsole.Error("不允许空Lua单元格解除Lua单元格绑定!", this);
    }

    private void BindLuaCell(BaseCell.LuaBaseCell? luacell)
    {
        if (luacell is not null) this.Tell(LuaBindLuaCellCall, luacell);
        else GameConsole.Error("不允许空Lua单元格绑定Lua单元格!", this);
    }
}
