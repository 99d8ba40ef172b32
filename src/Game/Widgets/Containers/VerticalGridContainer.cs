namespace Game.Widgets.Containers;

/// <summary>Rows of a fixed number of cells, one below the other. All cells are as large as the first.</summary>
public class VerticalGridContainer : VerticalContainer
{
    public int mNumCellPerRow = 1;

    protected override bool mSupportAutoSize => false;
    protected override int StepCount => (CellCount + mNumCellPerRow - 1) / mNumCellPerRow;
    protected override int CellsPerStep => mNumCellPerRow;
    protected override float Length => GridLength;

    protected override void PlaceCells() => PlaceGrid(mNumCellPerRow);
}
