namespace Game.Widgets.Windows;

/// <summary>Draws its node a fixed number of orders above the canvas that holds it.</summary>
public class UIOrderOffset : Component
{
    /// <summary>0 leaves the node as it is.</summary>
    public int offset;

    private Canvas? mParentCavans;
    private bool mChange;

    /// <summary>After the order of the canvas above has changed.</summary>
    public void ModifyPos()
    {
        if (mParentCavans == null) return;
        var canvas = Node.GetOrAdd<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = mParentCavans.SortingOrder + offset;
    }

    protected override void OnCreate() => Node.GetOrAdd<GraphicRaycaster>().IgnoreReversed = true;

    protected override void OnUpdate()
    {
        if (mChange || offset < 1) return;
        if (mParentCavans == null) mParentCavans = Transform.Parent?.Node.Get<Canvas>(Reach.AllAbove);
        mChange = mParentCavans != null;
        ModifyPos();
    }
}
