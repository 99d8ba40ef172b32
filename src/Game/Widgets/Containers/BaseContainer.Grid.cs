namespace Game.Widgets.Containers;

public abstract partial class BaseContainer
{
    protected float GridLength => CellCount == 0 ? 0 : StepCount * (SizeAt(0)[Axis] + CellSpace) - CellSpace;

    protected void PlaceGrid(int cellsPerRow)
    {
        if (CellCount == 0) return;
        var size = SizeAt(0);
        var pitch = size + new Vector2(CellSpace);
        for (var i = 0; i < CellCount; i++) PlaceCell(i, BeginOffset + pitch * new Vector2(i % cellsPerRow, i / cellsPerRow), size);
    }
}
