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

    private void Fill(BaseContainer list, int count, Func<int, Vector2>? sizeOf = null)
    {
        sizeOf ??= i => list is HorizontalGridContainer or VerticalGridContainer ? new(100, 50) : new(i == 1 ? 150 : 100, i == 1 ? 150 : 100);
        var template = new Node("cell", canvas.Transform).Add<UiRect>().Node;
        list.SetCellDatas([.. Enumerable.Range(0, count).Select(i => CellUtilities.CreateNormalCell(template, list, new Cell { UID = i }, sizeOf(i).X, sizeOf(i).Y))]);
    }

    private sealed class Cell : BaseCell.LuaBaseCell
    {
        public int UID { get; set; }
        public BaseCell? HostBaseCell { get; set; }
    }
}
