namespace Game.Script.Input;

/// <summary>
/// Lets the player hold an item still, pick it up and carry it onto another one, while a swipe scrolls the list as ever. It only
/// reports to the script of the view, which moves the picture and decides what a drop means.
/// </summary>
public sealed partial class ItemOnDrag : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    public ScrollArea? mScrollRect;
    public DepthScroll? mDepthScroll;
    /// <summary>A held pointer may move so many pixels.</summary>
    public float mBorderDis = 0.5f;
    /// <summary>Seconds to hold.</summary>
    public float mTotalTime = 0.5f;
    /// <summary>The node of the view; its script table has the same name.</summary>
    public Transform? UIRoot;
    public string DragFuncName = "";
    public string ScrollBeginDragFuncName = "";
    public string EndDragFuncName = "";
    public DargFromType FromFlag;
    /// <summary>Places in the world, and drops on the slots' rectangles; else screen pixels and whatever lies under the pointer.</summary>
    public bool IsPrecision = true;
    /// <summary>Else the one that sees the first press.</summary>
    public Camera? UIEventCamera;
    /// <summary>The slots' parent.</summary>
    public Transform? CtrlRoot;

    [NotStored] public UiRect?[] Ctrls = [];
    [NotStored] public UiRect? RectTransformSelf;
    [NotStored] public bool isDragItem;

    private LuaTable? ViewLuaTable;
    private Action<LuaTable, LuaTable>? OnDragLuaFunc, OnEndDragLuaFunc;
    private Action<LuaTable>? OnScrollBeginDrag;
    /// <summary>The finger or mouse button that has pressed the item. All others change nothing until it lets go.</summary>
    private PointerEvent? holder;
    private bool mIsDown;
    private float mCurTime;
    private Vector2 mCurPos, mPrevPos;
    private Vector3 Offset;

    public void OnPointerDown(PointerEvent e)
    {
        if (IsStranger(e)) return;
        LetGo(null);
        holder = e;
        mPrevPos = mCurPos = e.Position;
        mIsDown = true;
        mCurTime = 0;
        if (UIEventCamera == null) UIEventCamera = e.PressCamera;
        if (IsPrecision && RectTransformSelf != null && RectTransformSelf.ScreenToWorld(e.PressPosition, e.PressCamera, out var pressed))
            Offset = RectTransformSelf.Position - pressed;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (IsStranger(e)) return;
        if (mScrollRect != null) mScrollRect.OnBeginDrag(e);
        if (mDepthScroll != null) mDepthScroll.OnBeginDrag(e);
        if (ViewLuaTable is not null) OnScrollBeginDrag?.Invoke(ViewLuaTable);
    }

    public void OnDrag(PointerEvent e)
    {
        if (IsStranger(e)) return;
        mCurPos = e.Position;
        if (isDragItem)
        {
            ReportDrag();
            return;
        }
        if (mScrollRect != null) mScrollRect.OnDrag(e);
        if (mDepthScroll != null) mDepthScroll.OnDrag(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (IsStranger(e)) return;
        isDragItem = false;
        EndSwipe(e);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (!IsStranger(e)) LetGo(e.Cancelled ? null : e);
    }

    protected override void OnStart()
    {
        RectTransformSelf = Transform as UiRect;
        if (CtrlRoot != null) Ctrls = [.. FindSlots(CtrlRoot)];
        FindFunctions();
    }

    protected override void OnDisable()
    {
        if (holder is { Dragging: true } swipe) EndSwipe(swipe);
        LetGo(null);
    }

    protected override void OnDestroy()
    {
        ViewLuaTable = null;
        OnDragLuaFunc = OnEndDragLuaFunc = null;
        OnScrollBeginDrag = null;
    }

    protected override void OnUpdate()
    {
        if (!mIsDown) return;
        mCurTime += Clock.Delta;
        if (mCurTime < mTotalTime) return;
        mCurTime = 0;
        if (Vector2.Distance(mPrevPos, mCurPos) > mBorderDis) return;
        mIsDown = false;
        isDragItem = true;
        ReportDrag();
    }

    private bool IsStranger(PointerEvent e) => holder is not null && holder != e;

    private void EndSwipe(PointerEvent e)
    {
        if (mScrollRect != null) mScrollRect.OnEndDrag(e);
        if (mDepthScroll != null) mDepthScroll.OnEndDrag(e);
    }

    /// <param name="release">Null when nobody has dropped the item: it went away, or its pointer did.</param>
    private void LetGo(PointerEvent? release)
    {
        var wasCarried = isDragItem;
        holder = null;
        mPrevPos = mCurPos = Vector2.Zero;
        mIsDown = isDragItem = false;
        if (wasCarried) ReportEnd(release);
    }

    /// <summary>A slot is none of its own targets.</summary>
    private IEnumerable<UiRect?> FindSlots(Transform root)
    {
        for (var i = 0; i < root.ChildCount; i++)
        {
            if (FromFlag != DargFromType.Point || root.Child(i) != Transform.Parent) yield return root.Child(i) as UiRect;
        }
    }

    private void FindFunctions()
    {
        if (UIRoot == null)
        {
            GameConsole.Error("UIRoot == null", this);
            return;
        }
        var name = UIRoot.Name;
        ViewLuaTable = UIRoot.Node.Get<LuaBehaviour>()?.GetLuaComponent(name)?.GetViewTableByName(name);
        if (ViewLuaTable is null)
        {
            GameConsole.Error("ViewLuaTable == null", this);
            return;
        }
        if (!Find(DragFuncName, ref OnDragLuaFunc, "OnDragLuaFunc == null")) return;
        if (!Find(EndDragFuncName, ref OnEndDragLuaFunc, "OnEndDragLuaFunc == null")) return;
        Find(ScrollBeginDragFuncName, ref OnScrollBeginDrag, "OnScrollDragLuaFunc == null");
    }

    private bool Find<T>(string name, ref T? function, string problem) where T : Delegate
    {
        if (string.IsNullOrEmpty(name)) return true;
        function = ViewLuaTable!.Get<T>(name);
        if (function is null) GameConsole.Error(problem, this);
        return function is not null;
    }
}
