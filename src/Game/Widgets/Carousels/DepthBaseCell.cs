namespace Game.Widgets.Carousels;

/// <summary>One cell of a carousel. It has a node only while it can be seen.</summary>
public class DepthBaseCell
{
    public static readonly Game.App.Helpers.ObjectPool<DepthBaseCell> mPools = new(null, null);

    private Node? mCellTemplate;
    private int mCellTemplateInstanceID;
    private Type mCellViewType = typeof(DepthBaseCellView);
    private NodePool? mNodePool;
    private UiGroup? mCellCanvasGroup;

    /// <summary>Its place in the list.</summary>
    public int CellIndex;
    /// <summary>The caller's.</summary>
    public object?[] Data = [];

    public Node? CellNode { get; private set; }
    public DepthBaseCellView? CellView { get => field == null ? null : field; private set; }

    /// <summary>Along the carousel; 0 is the first place of full size.</summary>
    public float CellPos { get; private set; }
    public float PreCellPos { get; private set; }
    public bool IsVisible { get; private set; }

    /// <summary>As its node was last told; null before.</summary>
    internal bool? IsInCenter { get; set; }

    /// <typeparam name="V">The view on the cell's node.</typeparam>
    public static DepthBaseCell CreateCell<V>(Node template, DepthScroll carousel, params object?[] data) where V : DepthBaseCellView
    {
        var cell = mPools.Get();
        cell.SetData(template, typeof(V), carousel.CellNodePool, data);
        return cell;
    }

    public void SetData(Node template, Type viewType, NodePool? pool, object?[] data)
    {
        (mCellTemplate, mCellTemplateInstanceID, mCellViewType, mNodePool, Data) = (template, template.InstanceId, viewType, pool, data);
        (CellNode, CellView, mCellCanvasGroup) = (null, null, null);
        CellPos = 0;
    }

    public void SetCellPos(float place) => (PreCellPos, CellPos) = (CellPos, place);

    /// <summary>As if the cell had been here before.</summary>
    public void SetPreCellPos(float place) => PreCellPos = place;

    public Vector2 GetSize() => mCellTemplate != null && mCellTemplate.Transform is UiRect template ? template.Rect.Size : Vector2.Zero;

    /// <summary>Null while the cell is not seen.</summary>
    public V? GetCellView<V>() where V : DepthBaseCellView => CellView as V;

    public void SetAlpha(float alpha)
    {
        if (mCellCanvasGroup != null) mCellCanvasGroup.Alpha = alpha;
    }

    public void OnEnterEdge()
    {
        if (mCellCanvasGroup != null) mCellCanvasGroup.Interactable = false;
        CellView?.OnEnterEdge();
    }

    public void OnEnterCenter()
    {
        if (mCellCanvasGroup != null) mCellCanvasGroup.Interactable = true;
        CellView?.OnEnterCenter();
    }

    /// <summary>Ends the cell; the record serves the next one.</summary>
    public void Clear()
    {
        Hide();
        (mCellTemplate, mNodePool, Data) = (null, null, []);
        mPools.Release(this);
    }

    /// <param name="corner">Anchor and pivot of the node.</param>
    internal void OnDisplay(bool isVisible, UiRect parent, Vector2 corner)
    {
        IsVisible = isVisible;
        if (!isVisible) Hide();
        else if (CellNode == null) Show(parent, corner);
    }

    private void Show(UiRect parent, Vector2 corner)
    {
        var node = mNodePool?.Pop(mCellTemplate) ?? mCellTemplate!.Clone();
        (CellNode, IsInCenter) = (node, null);
        var rect = (UiRect)node.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = corner;
        rect.SetParent(parent, keepWorld: false);
        node.Active = true;

        mCellCanvasGroup = node.Get<UiGroup>();
        CellView = (DepthBaseCellView)node.GetOrAdd(mCellViewType);
        CellView.SetCell(this);
        CellView.CacheComponent();
        CellView.AddListeners();
        CellView.OnShow();
    }

    private void Hide()
    {
        if (CellNode is not { } node) return;
        if (CellView is { } view)
        {
            view.RemoveListeners();
            view.ClearComponent();
            view.OnHide();
            view.SetCell(null);
        }
        if (node != null && mNodePool is not null) mNodePool.Push(mCellTemplateInstanceID, node);
        else if (node != null) node.Destroy();
        (CellNode, CellView, mCellCanvasGroup) = (null, null, null);
    }
}
