namespace Game.Widgets.Carousels;

/// <summary>Lets the owner of a <see cref="MyDepthScrollList"/> fill the node.</summary>
public class NormalDepthCellView : DepthBaseCellView
{
    private const string ItemParentName = "@_obj_ItemParent";

    private NormalDepthCellData? mCellData;

    /// <summary>For the screens: holds what can be dragged out of the cell.</summary>
    [NotStored] public Transform? itemParent;

    /// <summary>0 without data.</summary>
    public int GetIndex() => mCellData?.GetIndex() ?? 0;

    public override void OnEnterCenter() => mCellData?.EffectActive(DepthCell!.CellIndex, true);

    public override void OnEnterEdge() => mCellData?.EffectActive(DepthCell!.CellIndex, false);

    public override void OnShow()
    {
        mCellData = DepthCell!.Data is [NormalDepthCellData data, ..] ? data : null;
        mCellData?.Execute(Transform);
        if (this != null) itemParent = Transform.Find(ItemParentName);
    }

    public override void OnHide() => mCellData = null;
}
