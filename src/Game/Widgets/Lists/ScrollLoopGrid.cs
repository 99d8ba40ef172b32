namespace Game.Widgets.Lists;

/// <summary>Takes its measures from a grid on the content, which itself arranges nothing.</summary>
public abstract class ScrollLoopGrid : ScrollLoop
{
    protected GridLayout gridLayoutGroup => Content.Node.Get<GridLayout>()!;

    protected override void ReadLayout()
    {
        var grid = gridLayoutGroup;
        grid.Enabled = false;
        if (grid.Constraint != GridConstraint.Flexible) PerLine = grid.ConstraintCount;
        (CellSize, Spacing, Padding) = (grid.CellSize, grid.Spacing, grid.Padding);
    }
}
