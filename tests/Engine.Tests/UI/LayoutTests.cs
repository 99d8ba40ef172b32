/*
 * Checks where layouts put their children and how large they make them, on a root of 300 x 500.
 * Tests either call UiLayout.Rebuild, which must finish within the call, or change something and
 * run a frame, which must notice the change by itself. Labels use a face whose wide characters are
 * as wide as the font size, so line breaks can be worked out by hand.
 */
namespace Engine.Tests.UI;

public sealed class LayoutTests : IDisposable
{
    private readonly UiWorld world = new();
    private readonly UiRect root;

    public LayoutTests() => root = UiWorld.NewRect(world.NewCanvas().Transform, "Root", 0, 0, 300, 500);

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Gives each child's distance from the parent's top edge down to its own. Y points up and
    /// LocalPosition is the pivot, so the child's Rect.Top is taken off as well.
    /// </summary>
    private static float[] Tops(UiRect parent) =>
        [.. Enumerable.Range(0, parent.ChildCount).Select(i => (UiRect)parent.Child(i)).Select(r => parent.Rect.Top - r.LocalPosition.Y - r.Rect.Top)];

    [Fact]
    public void A_column_fits_its_children_within_the_call()
    {
        var column = root.Node.Add<VerticalLayout>();
        (column.Spacing, column.Padding) = (5, new(10, 10, 10, 10));
        root.Node.Add<SizeFitter>().Vertical = FitMode.Preferred;
        foreach (var height in (int[])[20, 30, 40]) UiWorld.NewRect(root, "Child", 0, 0, 50, height);
        UiLayout.Rebuild(root);
        // Padding, heights and spacing add up to 10 + 20 + 5 + 30 + 5 + 40 + 10 = 120, and the
        // second child starts at 10 + 20 + 5 = 35.
        Assert.Equal(120, root.Rect.Height);
        Assert.Equal([10, 35, 70], Tops(root));

        // The child of 30 no longer counts, which leaves 10 + 40 + 5 + 20 + 10 = 85. The child of
        // 20 moves to the end, so Child(1) is now the one of 40; without it 40 remains.
        root.Child(1).Node.Add<LayoutElement>().IgnoreLayout = true;
        root.Child(0).SiblingIndex = 2;
        world.Run();
        Assert.Equal(85, root.Rect.Height);
        root.Child(1).Node.Active = false;
        world.Run();
        Assert.Equal(40, root.Rect.Height);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Rows_that_fit_themselves_count_with_their_fitted_size(bool controls)
    {
        var column = root.Node.Add<VerticalLayout>();
        (column.ControlHeight, column.ControlWidth) = (controls, controls);
        root.Node.Add<SizeFitter>().Vertical = FitMode.Preferred;
        Label[] rows = [.. Enumerable.Range(0, 3).Select(_ => world.NewLabel(root, "战", 20, width: 60))];
        // The rows and the column each fit themselves, so the rows must have their size before the
        // column adds them up. A second line in the first row makes it 40 high and must move the
        // others in the same frame.
        foreach (var row in rows) row.Node.Add<SizeFitter>().Vertical = FitMode.Preferred;
        UiLayout.Rebuild(root);
        Assert.Equal([0, 20, 40], Tops(root));
        Assert.Equal(60, root.Rect.Height);
        rows[0].Text = "战\n战";
        world.Run();
        Assert.Equal([0, 40, 60], Tops(root));
        Assert.Equal(80, root.Rect.Height);
    }

    [Fact]
    public void A_plain_container_moves_its_neighbours()
    {
        root.Node.Add<VerticalLayout>();
        var first = UiWorld.NewRect(root, "First", 0, 0, 50, 50);
        UiWorld.NewRect(root, "Second", 0, 0, 50, 50);
        world.Run();
        // The child has no graphic or layout of its own, so the change of its size alone has to
        // mark the parent's layout.
        first.SizeDelta = new(50, 80);
        world.Run();
        Assert.Equal([0, 80], Tops(root));
    }

    [Fact]
    public void A_wrapped_text_pushes_what_follows()
    {
        var column = root.Node.Add<VerticalLayout>();
        (column.ControlWidth, column.ControlHeight) = (true, true);
        // Eight characters of 20 need 160, one line in 300. At a width of 80 four fit on a line,
        // so the text takes two lines, and what is below moves from 20 to 40.
        var label = world.NewLabel(root, "战斗开始战斗开始", 20);
        var below = UiWorld.New<Image>(root, "Below", 0, 0, 10, 10);
        below.Node.Add<LayoutElement>().MinHeight = 10;
        world.Run();
        Assert.Equal([0, 20], Tops(root));
        root.SetSize(0, 80);
        world.Run();
        Assert.Equal([0, 40], Tops(root));
        label.Text = "战";
        world.Run();
        Assert.Equal([0, 20], Tops(root));
    }

    [Fact]
    public void A_row_shares_room_by_flexible_size()
    {
        var row = root.Node.Add<HorizontalLayout>();
        row.ControlWidth = true;
        float[] flexible = [1, 2, -1];
        foreach (var share in flexible)
        {
            var element = UiWorld.New<LayoutElement>(root, "Child", 0, 0, 5, 5);
            (element.MinWidth, element.PreferredWidth, element.FlexibleWidth) = (10, 30, share);
        }
        UiLayout.Rebuild(root);
        // The preferred widths take 90 of 300. The other 210 are shared 1 to 2, giving 30 + 70 and
        // 30 + 140, while the negative share gets nothing.
        Assert.Equal([100, 170, 30], Widths());
        root.SetSize(0, 60);
        UiLayout.Rebuild(root);
        // 60 lies halfway between the minimum total of 30 and the preferred total of 90, so each
        // child stands halfway between 10 and 30.
        Assert.Equal([20, 20, 20], Widths());

        float[] Widths() => [.. Enumerable.Range(0, 3).Select(i => MathF.Round(((UiRect)root.Child(i)).Rect.Width, 2))];
    }

    /// <summary>
    /// Two cells and a gap take 210 of the 300, while three would take 320, so the flexible grid
    /// has two columns. A fixed count of three is kept although it overflows. With fixed rows the
    /// cells run down before they run across.
    /// </summary>
    [Theory]
    [InlineData(GridConstraint.Flexible, 0, "0,0 110,0 0,60 110,60 0,120")]
    [InlineData(GridConstraint.Columns, 3, "0,0 110,0 220,0 0,60 110,60")]
    [InlineData(GridConstraint.Rows, 2, "0,0 0,60 110,0 110,60 220,0")]
    public void A_grid_fills_rows_or_columns(GridConstraint constraint, int count, string places)
    {
        var grid = root.Node.Add<GridLayout>();
        (grid.CellSize, grid.Spacing, grid.Constraint, grid.ConstraintCount) = (new(100, 50), new(10), constraint, count);
        var children = Enumerable.Range(0, 5).Select(_ => UiWorld.NewRect(root, "Cell", 7, 7, 1, 1)).ToArray();
        // A disabled grid must leave the children where they were, at 7,7.
        grid.Enabled = false;
        world.Run();
        Assert.Equal(new Vector2(7, 7), children[0].AnchoredPosition);
        Assert.Equal(new Vector2(100, 50), grid.CellSize);

        grid.Enabled = true;
        world.Run();
        Assert.Equal(places, string.Join(' ', children.Select(c => $"{c.LocalPosition.X - root.Rect.X},{root.Rect.Top - c.LocalPosition.Y - 50}")));
    }
}
