using Game.Widgets.Containers;

namespace Game.Tests.Widgets;

public sealed class ContainerTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly Canvas canvas = new Node("Canvas").Add<Canvas>();

    public void Dispose()
    {
        (BaseCell.LuaInit, BaseCell.LuaOnShow, BaseCell.LuaOnHide, BaseCell.LuaOnDestroy) = (null, null, null, null);
        game.Dispose();
    }

    /// <summary>Cells of 100, 150 and 100 in a view of 300 x 120, the next ones as long.</summary>
    [Theory]
    [InlineData("row", 3, 390, "10,-10 120,-10 280,-10")]
    [InlineData("row back", 3, 390, "-10,-10 -120,-10 -280,-10")]
    [InlineData("column", 3, 390, "10,-10 10,-120 10,-280")]
    [InlineData("column back", 3, 390, "10,10 10,120 10,280")]
    [InlineData("row", 1, 300, "10,-10")]
    [InlineData("row grid", 5, 340, "10,-10 120,-10 230,-10 10,-70 120,-70")]
    [InlineData("column grid", 7, 190, "10,-10 120,-10 230,-10 10,-70 120,-70 230,-70 10,-130")]
    public void Cells_stand_one_behind_the_other(string kind, int count, float length, string places)
    {
        var list = New(kind, out var axis);
        Fill(list, count);
        Assert.Equal(length, list.GetSize()[axis]);
        Assert.Equal(places, string.Join(' ', Enumerable.Range(0, count).Select(i => list.GetCellWithIndex(i)!.GetPos()).Select(at => $"{at.X},{at.Y}")));
    }

    /// <param name="index">The place from which the strip is let go, counted in cells.</param>
    [Theory]
    [InlineData(2.2f, -1, 3)]
    [InlineData(2.2f, 1, 2)]
    [InlineData(2.5f, 0, 2)]
    [InlineData(3.5f, 0, 4)]
    public void A_list_rests_with_a_whole_cell_at_its_beginning(float index, int way, int expected)
    {
        var list = New("row", out _);
        list.CorrectCellPostionSwitch = true;
        Fill(list, 12, _ => new(100, 50));
        game.World.RunFrames();
        var drag = new PointerEvent { Delta = new(way, 0) };
        list.OnBeginDrag(drag);
        list.OnDrag(drag);
        list.RectContentTrasform.AnchoredPosition = new(-110 * index, 0);
        if (way == 0) list.ForceScrollStop();
        list.OnEndDrag(drag);
        if (way == 0) list.ForceScrollStop();
        game.World.RunFrames(30);
        Assert.Equal(-110f * expected, list.RectContentTrasform.AnchoredPosition.X, 0.01f);
        Assert.Equal(expected, list.CurrentScrollIndexValue, 0.01f);
    }

    [Fact]
    public void Only_cells_in_view_have_nodes()
    {
        var heard = new List<string>();
        BaseCell.LuaInit = uid => heard.Add("made " + uid);
        BaseCell.LuaOnHide = uid => heard.Add("hidden " + uid);
        BaseCell.LuaOnDestroy = uid => heard.Add("gone " + uid);
        var list = New("column", out _);
        Fill(list, 20, _ => new(100, 50));
        list.Display(false);
        Assert.Equal(["made 0", "made 1"], heard);
        heard.Clear();
        game.World.RunFrames(2);
        list.MoveToIndex(10, 0);
        game.World.RunFrames(3);
        Assert.Equal(["hidden 0", "hidden 1", "made 10", "made 11"], heard.Order(StringComparer.Ordinal).OrderBy(text => text[0] == 'm').ThenBy(text => int.Parse(text.Split(' ')[1])));
        heard.Clear();
        Assert.True(list.RemoveCellWithIndex(10));
        Assert.Contains("gone 10", heard);
        Assert.False(list.RemoveCellWithIndex(19));
        Assert.Equal("无效的索引位置:19,有效范围0-18,删除单元格失败!", Assert.Single(game.World.TakeErrors()));
    }

    [Theory]
    [InlineData("column", 0, "0 1")]
    [InlineData("column", 1, "18 19")]
    [InlineData("row back", 1, "0 1 2")]
    public void New_cells_know_at_once_who_is_seen(string kind, float at, string seen)
    {
        var list = New(kind, out _);
        Fill(list, 30, _ => new(100, 50));
        list.MoveToIndex(15, 0);
        game.World.RunFrames(3);
        var made = new List<int>();
        BaseCell.LuaInit = made.Add;
        Fill(list, 20, _ => new(100, 50), new(at, 1 - at));
        Assert.Equal(seen, string.Join(' ', Enumerable.Range(0, 20).Where(i => list.GetCellWithIndex(i)!.IsVisible())));
        list.RefreshDisplay();
        Assert.Equal(seen, string.Join(' ', made));
    }

    /// <summary>A row in a column is pulled up, so the column scrolls. Then the row goes.</summary>
    [Fact]
    public void A_list_that_goes_amid_a_drag_scrolls_again_when_it_comes_back()
    {
        var column = New("column", out _);
        Fill(column, 20, _ => new(100, 50));
        var row = New("row", out _);
        Fill(row, 20, _ => new(100, 50));
        row.EventBubbleContainerParent = column;
        game.World.RunFrames();
        Pull(0, 40);
        Assert.Equal(40, column.RectContentTrasform.AnchoredPosition.Y, 1f);
        row.Node.Active = false;
        column.ScrollRect.OnDrag(new() { Position = new(300, 400) });
        Assert.Equal(40, column.RectContentTrasform.AnchoredPosition.Y, 1f);
        row.Node.Active = true;
        Pull(-60, 0);
        Assert.Equal(-60, row.RectContentTrasform.AnchoredPosition.X, 1f);

        void Pull(float x, float y)
        {
            var drag = new PointerEvent { Delta = new(x, y), Position = new(300 + x, 300 + y) };
            row.OnBeginDrag(drag);
            row.ScrollRect.OnBeginDrag(drag);
            row.OnDrag(drag);
            row.ScrollRect.OnDrag(drag);
        }
    }

    private BaseContainer New(string kind, out int axis)
    {
        var node = new Node("list", canvas.Transform);
        node.Active = false;
        node.Add<UiRect>().SizeDelta = new(300, 120);
        new Node("content", node.Transform).Add<UiRect>();
        var isRow = kind.StartsWith("row");
        axis = isRow ? 0 : 1;
        BaseContainer list = kind.EndsWith("grid")
            ? isRow ? node.Add<HorizontalGridContainer>() : node.Add<VerticalGridContainer>()
            : isRow ? node.Add<HorizontalContainer>() : node.Add<VerticalContainer>();
        if (list is HorizontalGridContainer rowGrid) rowGrid.mNumCellPerRow = 3;
        if (list is VerticalGridContainer columnGrid) columnGrid.mNumCellPerRow = 3;
        if (kind == "row back") ((HorizontalContainer)list).LayoutDirection = EHorizontalLayoutDirection.RightToLeft;
        if (kind == "column back") ((VerticalContainer)list).LayoutDirection = EVerticalLayoutDirection.BottomToTop;
        node.Active = true;
        return list;
    }

    private void Fill(BaseContainer list, int count, Func<int, Vector2>? sizeOf = null, Vector2? place = null)
    {
        sizeOf ??= i => list is HorizontalGridContainer or VerticalGridContainer ? new(100, 50) : new(i == 1 ? 150 : 100, i == 1 ? 150 : 100);
        var template = new Node("cell", canvas.Transform).Add<UiRect>().Node;
        list.SetCellDatas([.. Enumerable.Range(0, count).Select(i => CellUtilities.CreateNormalCell(template, list, new Cell { UID = i }, sizeOf(i).X, sizeOf(i).Y))], place);
    }

    private sealed class Cell : BaseCell.LuaBaseCell
    {
        public int UID { get; set; }
        public BaseCell? HostBaseCell { get; set; }
    }
}
