namespace Game.Widgets.Carousels;

/// <summary>
/// A strip of cells that can be dragged. In the middle they stand at full distance; towards both ends they crowd together, sink
/// and lie behind the others. The first child of the node holds the cells, and only those near the middle have nodes.
/// </summary>
public abstract partial class DepthScroll : UiComponent, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Cells beyond the last end that keep their nodes.</summary>
    public int ExtraDisplayCellNumber;
    /// <summary>Comes to rest with a whole cell in the first place.</summary>
    public bool CorrectCellPostionSwitch = true;
    public float CellSpace = 10;
    /// <summary>Places at each end.</summary>
    public int EdgeCellNumber = 2;
    /// <summary>What the places at an end cover together.</summary>
    public float EdgeWidth = 50;
    public EEdgeAlphaStrategy EdgeAlphaStrategy = EEdgeAlphaStrategy.NoAlpha;
    public float EdgeAlphaValue = 0.5f;
    /// <summary>In units a frame, like all speeds here.</summary>
    public float MaxScrollSpeed = 30;
    /// <summary>Seconds until a fling is over.</summary>
    public float ScrollSpeedRecoverTime = 1;
    /// <summary>A pointer that was slower than this leaves no fling.</summary>
    public float ScrollThreshold = 10;
    /// <summary>How far the strip can be pulled beyond its ends.</summary>
    public Vector2 EdgeExtraScrollDistance = new(400);
    /// <summary>How deep the outermost cell sinks.</summary>
    public float FadeOutOffset = 16;
    public Vector2 EdgeOffset = new(10, 20);
    /// <summary>Units for each pixel of the pointer.</summary>
    public float ScrollSpeed = 1;
    public float AutoScrollSpeed = 32;
    public float CellCorrectScrollSpeed = 8;
    public float ShrinkAnimationTime = 1;

    /// <summary>Hears the new number of places after each change.</summary>
    public Action<int>? GlobalVisibleSizeChangeCompleteCB;

    private List<DepthBaseCell> mCellDatas = [];
    private EScrollState mCurrentScrollState = EScrollState.NormalState;
    private bool mIsAvalibleScroll, mIsInitCompelte;
    private Vector2 viewSize;

    public enum EScrollState { NormalState = 1, AnimationState = 2, OnBeginDragState = 3, OnDragState = 4, OnEndDragState = 5 }

    public enum EEdgeAlphaStrategy { NoAlpha = 1, StableAlphaValue = 2 }

    public NodePool? CellNodePool { get; private set; }

    /// <summary>Places of full size.</summary>
    public int VisibleCellNumber { get; private set; }

    /// <summary>0 is x, 1 is y.</summary>
    protected abstract int Axis { get; }

    /// <summary>Anchor and pivot of the content and of all cells.</summary>
    protected abstract Vector2 Corner { get; }

    /// <summary>How many cells a strip can be moved on that shows all of them.</summary>
    protected abstract int RangeOfShort(int count);

    protected UiRect Content => (UiRect)Transform.Child(0);

    /// <summary>
    /// Takes the cells that <see cref="DepthBaseCell.CreateCell{V}"/> has made, and rests at the first one. <see cref="Display"/>
    /// shows them.
    /// </summary>
    public virtual bool SetDatas(List<DepthBaseCell> cells)
    {
        if (!mIsInitCompelte)
        {
            GameConsole.Error("深度滚动单元格容器未初始化完成(未进入Start),不允许使用!建议延迟到Start里使用此组件!", this);
            return false;
        }
        Halt();
        if (UiRect.Rect.Size != viewSize) FillView();
        foreach (var cell in mCellDatas) cell.Clear();
        mCellDatas = cells;
        lastPass++;
        mCurrentScrollPos = 0;
        VisibleCellNumber = CaculateVisibleNumberWithSize(Content.Rect.Size);
        InitDatas();
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].CellIndex = i;
            cells[i].SetCellPos(i * unit);
            cells[i].SetPreCellPos(i * unit);
        }
        if (mIsUnderVisibleSizeChangeAnimation) OnVisibleCellSizeChangeComplete();
        return true;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!mIsAvalibleScroll || mCurrentScrollState == EScrollState.AnimationState) return;
        mCurrentScrollState = EScrollState.OnBeginDragState;
        mCurrentScrollSpeed = 0;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!mIsAvalibleScroll || mCurrentScrollState is not (EScrollState.OnBeginDragState or EScrollState.OnDragState)) return;
        mCurrentScrollState = EScrollState.OnDragState;
        var way = e.Delta[Axis] * ScrollSpeed;
        isTowardsLater = way < 0;
        RealOnScroll(way);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!mIsAvalibleScroll || mCurrentScrollState == EScrollState.AnimationState)
        {
            Log.Info("不满足滚动条件或移动状态下不允许结束拖拽!");
            return;
        }
        if (mCurrentScrollState != EScrollState.OnDragState) return;
        mCurrentScrollState = EScrollState.OnEndDragState;
        mCurrentScrollSpeed = e.Delta[Axis] * ScrollSpeed;
        mCurrentScrollAcceleratedSpeed = -mCurrentScrollSpeed / ScrollSpeedRecoverTime;
        if (Math.Abs(e.Delta[Axis]) <= ScrollThreshold) OnCorrectDragCB();
    }

    protected override void OnCreate()
    {
        CellNodePool = new();
        var content = Content;
        content.Pivot = content.AnchorMin = content.AnchorMax = Corner;
        content.AnchoredPosition = Vector2.Zero;
    }

    protected override void OnStart()
    {
        FillView();
        mIsInitCompelte = true;
    }

    protected override void OnDestroy()
    {
        foreach (var cell in mCellDatas) cell.Clear();
        mCellDatas = [];
        CellNodePool?.ClearAll();
        (GlobalVisibleSizeChangeCompleteCB, mTempVisibleSizeChangeCompleteCB, waiting) = (null, null, null);
        lastPass++;
    }

    /// <summary>The places that a script has chosen count until the strip has another size.</summary>
    private void FillView() => Content.SizeDelta = viewSize = UiRect.Rect.Size;
}
