namespace Game.Widgets.Windows;

/// <summary>Gives windows canvases of their own, by their place in the tree and above those that are open.</summary>
public static class CanvasUtils
{
    private const string MainLayer = "MainLayer";
    private const int Step = 100, FirstTopOrder = 10000;

    private static readonly PerWorld<List<int>> normal = new(static () => []), top = new(static () => []);

    /// <summary>In use by normal windows.</summary>
    public static List<int> OrderLayerList => normal.Value;
    /// <summary>In use by windows over all others.</summary>
    public static List<int> TopOrderLayerList => top.Value;

    /// <param name="isUpdate">Also changes the order of a window that has one.</param>
    public static void SetWindowCanvas(Node view, bool isTop, bool isUpdate = false)
    {
        if (view.Get<UICanvas>() != null && !isUpdate) return;
        var window = view.GetOrAdd<UICanvas>();
        if (isUpdate) RemoveCanvasLayer(window.OrderLayer);
        window.OrderLayer = OrderOf(view, isTop);
        (isTop ? TopOrderLayerList : OrderLayerList).Add(window.OrderLayer);

        var canvas = view.GetOrAdd<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = window.OrderLayer;
        view.GetOrAdd<GraphicRaycaster>().IgnoreReversed = true;
    }

    /// <summary>How many nodes lie between this one and the main layer; without one, how many lie above.</summary>
    public static int GetNodePathIndex(Node node)
    {
        var count = 0;
        for (var above = node.Transform.Parent; above is not null && above.Name != MainLayer; above = above.Parent) count++;
        return count;
    }

    public static void RemoveCanvasLayer(int order) => (order < FirstTopOrder ? OrderLayerList : TopOrderLayerList).Remove(order);

    private static int OrderOf(Node view, bool isTop)
    {
        var place = view.Transform.SiblingIndex;
        if (place == 1 && !isTop) place = GetNodePathIndex(view) + 1;
        var order = place * Step + (isTop ? FirstTopOrder : 1);
        var used = isTop ? TopOrderLayerList : OrderLayerList;
        if (place <= 1 || used.Count == 0) return order;
        var highest = used.Max();
        return highest > 0 && (highest >= order || OrderLayerList.Contains(order)) ? highest + Step : order;
    }
}
