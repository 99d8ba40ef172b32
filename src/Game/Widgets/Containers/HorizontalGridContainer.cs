namespace Game.Widgets.Containers;

/// <summary>Rows of a fixed number of cells that scroll to the side. All cells are as large as the first.</summary>
public class HorizontalGridContainer : HorizontalContainer
{
    public int mNumCellPerRow = 1;

    protected override bool mSupportAutoSize => false;
    protected override int StepCount => Math.Min(CellCount, mNumCellPerRow);
    protected override float Length => GridLength;

    protected override void PlaceCells() => PlaceGrid(mNumCellPerRow);
}
