/*
 * Puts children into cells of one size, whatever sizes they ask for themselves. Measure reports
 * the room the grid needs, and Arrange puts each child into its cell once the group's own size is
 * set. The height and the cell places both derive from ColumnsNow and RowsFor. A flexible grid
 * takes its column count from the current width, so its height can only be measured after the
 * widths are arranged.
 */
namespace Engine.UI.Layout;

/// <summary>Cells of one size, row by row; with a fixed number of rows column by column.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 cellSize = new(100), spacing;
    private GridConstraint constraint;
    private int constraintCount = 2;

    [Stored] public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }
    [Stored] public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }
    [Stored] public GridConstraint Constraint { get => constraint; set => Change(ref constraint, value); }
    [Stored] public int ConstraintCount { get => constraintCount; set => Change(ref constraintCount, Math.Max(1, value)); }

    private protected override Sizes Measure(int axis)
    {
        var count = Children.Count;
        if (axis == 1)
        {
            var height = Extent(1, RowsFor(ColumnsNow()));
            return new(height, height, -1);
        }
        // A flexible grid can shrink to one column but prefers a near square: 10 children give
        // ceil(3.16) = 4 columns.
        var (least, best) = constraint switch
        {
            GridConstraint.Columns => (constraintCount, constraintCount),
            GridConstraint.Rows => (Share(count, constraintCount), Share(count, constraintCount)),
            _ => (1, (int)MathF.Ceiling(MathF.Sqrt(count))),
        };
        return new(Extent(0, least), Extent(0, best), -1);
    }

    internal override void Arrange(int axis)
    {
        var columns = ColumnsNow();
        var rows = RowsFor(columns);
        // Empty columns don't count for the anchor: 2 children in 4 columns are centred as a pair.
        var lines = axis == 0 ? Math.Min(columns, Math.Max(1, Children.Count)) : rows;
        var free = (axis == 0 ? UiRect.Rect.Width : UiRect.Rect.Height) - Extent(axis, lines);
        var start = Padding.Before(axis) + free * AnchorOn(axis);
        var (size, gap) = axis == 0 ? (cellSize.X, spacing.X) : (cellSize.Y, spacing.Y);
        for (var i = 0; i < Children.Count; i++)
        {
            // With 2 fixed rows and 5 children, child 3 lands in column 1, row 1.
            var (column, row) = constraint == GridConstraint.Rows ? (i / rows, i % rows) : (i % columns, i / columns);
            Put(Children[i], axis, start + (axis == 0 ? column : row) * (size + gap), size);
        }
    }

    private static int Share(int count, int lines) => (count + lines - 1) / lines;

    private float Extent(int axis, int lines)
    {
        var (size, gap) = axis == 0 ? (cellSize.X, spacing.X) : (cellSize.Y, spacing.Y);
        return Padding.Both(axis) + (lines > 0 ? lines * (size + gap) - gap : 0);
    }

    /// <summary>
    /// One spacing is added because n cells have n - 1 gaps: without padding, width 320, cells of
    /// 100 and spacing 10 give 330 / 110 = 3. The 1e-3 keeps rounding from losing a column that
    /// fits exactly.
    /// </summary>
    private int ColumnsNow() => constraint switch
    {
        GridConstraint.Columns => constraintCount,
        GridConstraint.Rows => Math.Max(1, Share(Children.Count, constraintCount)),
        _ when cellSize.X + spacing.X <= 0 => int.MaxValue,
        _ => Math.Max(1, (int)((UiRect.Rect.Width - Padding.Both(0) + spacing.X + 1e-3f) / (cellSize.X + spacing.X))),
    };

    /// <summary>
    /// Columns can be int.MaxValue, so they are capped at the child count before Share adds to them
    /// and overflows.
    /// </summary>
    private int RowsFor(int columns) => constraint == GridConstraint.Rows ? Math.Min(constraintCount, Math.Max(1, Children.Count)) : Share(Children.Count, Math.Min(columns, Math.Max(1, Children.Count)));
}
