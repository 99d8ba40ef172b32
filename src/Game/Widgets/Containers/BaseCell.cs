using GeneralModule.Pool;

namespace Game.Widgets.Containers;

/// <summary>One item of a container. It has a node only while it can be seen.</summary>
public class BaseCell : IRecycle
{
    /// <summary>What scripts hear of a cell, by the number of their own object.</summary>
    public static Action<int>? LuaInit, LuaOnShow, LuaOnHide, LuaOnDestroy;
    public static Action<int, float>? LuaOnVisibleScroll;

    private Node? mCellTemplate;
    private int mCellTemplateInstanceID;
    private SizeFitter? mTemplateContentSizeFitter;
    private NodePool? mNodePool;
    private Vector2 anchor, mCellSize, mRectPos;
    private Rect mCellRect;

    /// <summary>The scripts' object for an item.</summary>
    public interface LuaBaseCell
    {
        int UID { get; set; }
        BaseCell? HostBaseCell { get; set; }
    }

    /// <summary>-1 while it lies in no container.</summary>
    public int CellIndex { get; internal set; } = -1;
    public LuaBaseCell? LuaCell { get; private set; }
    public BaseContainer? OwnerContainer { get; private set; }
    public Node? CellNode { get; private set; }

    private int Uid => LuaCell?.UID ?? 0;

    /// <param name="size">The template's own one when none is given.</param>
    public void SetData(Node celltemplate, LuaBaseCell? luacell, BaseContainer container, Vector2? size = null)
    {
        LuaCell = luacell;
        if (luacell is not null) luacell.HostBaseCell = this;
        (mCellTemplate, mCellTemplateInstanceID) = (celltemplate, celltemplate.InstanceId);
        mTemplateContentSizeFitter = celltemplate.Get<SizeFitter>();
        (OwnerContainer, mNodePool) = (container, container.CellNodePool);
        mCellSize = size ?? ((UiRect)celltemplate.Transform).Rect.Size;
        mCellRect = new(0, 0, mCellSize.X, mCellSize.Y);
    }

    public Vector2 GetSize() => mCellSize;

    /// <summary>In the content.</summary>
    public Vector2 GetPos() => mRectPos;

    public Vector2 GetAbsPos() => Vector2.Abs(mRectPos);

    /// <summary>The content stays where it is.</summary>
    public void ChangeSize(Vector2 newsize)
    {
        mCellSize = newsize;
        OwnerContainer?.ForceUpdateDisplay(true);
    }

    /// <summary>Lets a cell whose template fits its content show it, and takes that size.</summary>
    public void UpdateAutoSize(bool triggerupdatedipslay)
    {
        if (mTemplateContentSizeFitter == null || OwnerContainer is not { } owner) return;
        var wasShown = CellNode != null;
        if (wasShown) OnShow();
        else Init(owner.RectContentTrasform);
        mCellSize = GetPreferredSize();
        if (!wasShown && CellNode != null) OnHide();
        if (triggerupdatedipslay) owner.ForceUpdateDisplay(false);
    }

    public bool IsVisible() => OwnerContainer is { } owner && Overlap(owner.MaskRect, mCellRect);

    /// <summary>Ends the cell; the record serves the next item.</summary>
    public void Clear()
    {
        OnCellDestroy();
        Release();
    }

    internal void OnCellDestroy() => OwnerContainer.Tell(LuaOnDestroy, Uid);

    internal void Release()
    {
        if (CellNode != null) GiveBack(CellNode);
        ObjectPool.Singleton.Push(this);
    }

    public virtual void OnCreate() { }

    public virtual void OnDispose()
    {
        CellIndex = -1;
        (LuaCell, OwnerContainer, CellNode) = (null, null, null);
        (mCellTemplate, mCellTemplateInstanceID, mTemplateContentSizeFitter, mNodePool) = (null, 0, null, null);
        (anchor, mCellSize, mRectPos, mCellRect) = (default, default, default, default);
    }

    public virtual void OnShow() => OwnerContainer.Tell(LuaOnShow, Uid);

    /// <param name="corner">Anchor and pivot of the node.</param>
    /// <param name="inWindow">From the upper left corner of the content, down and to the right.</param>
    internal void Place(int index, Vector2 corner, Vector2 inContent, Vector2 inWindow)
    {
        (CellIndex, anchor, mRectPos) = (index, corner, inContent);
        mCellRect = new(inWindow.X, inWindow.Y, mCellSize.X, mCellSize.Y);
    }

    internal void OnDisplay(Rect window, UiRect content, float scrollIndex, bool isResized)
    {
        if (Overlap(window, mCellRect))
        {
            if (CellNode == null) Init(content);
            else if (isResized) PlaceNode(CellNode);
            OnVisibleScroll(scrollIndex);
        }
        else if (CellNode != null) OnHide();
    }

    internal void OnRefreshDisplay(Rect window, UiRect content, float scrollIndex)
    {
        if (!Overlap(window, mCellRect)) return;
        if (CellNode == null) Init(content);
        if (CellNode != null) OnShow();
        OnVisibleScroll(scrollIndex);
    }

    private void Init(UiRect parent)
    {
        if (mCellTemplate == null) return;
        var node = mNodePool?.Pop(mCellTemplate) ?? mCellTemplate.Clone();
        CellNode = node;
        node.Transform.SetParent(parent, keepWorld: false);
        PlaceNode(node);
        node.Active = true;
        OwnerContainer.Tell(LuaInit, Uid);
        // a script may have ended the cell
        if (CellNode != null) OnShow();
    }

    private void OnVisibleScroll(float scrollIndex)
    {
        if (CellNode != null) OwnerContainer.Tell(LuaOnVisibleScroll, Uid, scrollIndex);
    }

    private void OnHide()
    {
        var node = CellNode!;
        CellNode = null;
        GiveBack(node);
        OwnerContainer.Tell(LuaOnHide, Uid);
    }

    private void GiveBack(Node node)
    {
        if (mNodePool is not null) mNodePool.Push(mCellTemplateInstanceID, node);
        else node.Destroy();
    }

    private void PlaceNode(Node node)
    {
        var rect = (UiRect)node.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = anchor;
        rect.SizeDelta = mCellSize;
        rect.LocalPosition = new(mRectPos, 0);
    }

    private Vector2 GetPreferredSize()
    {
        if (CellNode == null || mTemplateContentSizeFitter is not { } fitter) return mCellSize;
        var rect = (UiRect)CellNode.Transform;
        UiLayout.Rebuild(rect);
        return new(Fitted(rect, 0, fitter.Horizontal), Fitted(rect, 1, fitter.Vertical));
    }

    private static float Fitted(UiRect rect, int axis, FitMode mode) => mode == FitMode.Min ? UiLayout.GetMin(rect, axis) : UiLayout.GetPreferred(rect, axis);

    /// <summary>Touching edges are not enough.</summary>
    private static bool Overlap(Rect a, Rect b) => a.X < b.Right && b.X < a.Right && a.Y < b.Top && b.Y < a.Top;
}
