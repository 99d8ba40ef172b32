using Game.Widgets.Containers;
using Game.Widgets.Lists;

namespace Game.Tests.Widgets;

public sealed class ListTests : IDisposable
{
    private const int Many = 5000;

    private readonly GameWorld game = new();
    private readonly Canvas canvas = new Node("Canvas").Add<Canvas>();

    public void Dispose() => game.Dispose();

    /// <summary>Cells of 100 x 50 in a view of 300 x 120.</summary>
    [Theory]
    [InlineData(7, 0, "0:50,-25 1:150,-25 2:250,-25 3:50,-75 4:150,-75 5:250,-75 6:50,-125")]
    [InlineData(Many, 60, "3:50,-75 4:150,-75 5:250,-75 6:50,-125 7:150,-125 8:250,-125 9:50,-175 10:150,-175 11:250,-175 12:50,-225 13:150,-225 14:250,-225")]
    public void Entries_move_on_to_free_nodes(int count, float scrolled, string expected)
    {
        var list = NewGrid(out var content);
        list.StartUpdataDragInfo(count, (_, _) => { });
        content.AnchoredPosition = new(0, scrolled);
        game.World.RunFrames(2);
        Assert.Equal(expected, Describe(content));
    }

    [Fact]
    public void A_list_jumps_and_grows_and_shrinks()
    {
        var list = NewGrid(out var content);
        var bound = new Dictionary<string, int>();
        list.StartUpdataDragInfo(30, (item, index) => bound[item.Name] = index, _jumpIndex: 10);
        Assert.Equal((9, 9, 20), (list.NowIndex, list.GetScrollViewMinIndex(), list.GetScrollViewMaxIndex()));
        list.Jump2SpercialIndex(30, 29);
        game.World.RunFrames(2);
        Assert.Equal((18, 29), (list.GetScrollViewMinIndex(), list.GetScrollViewMaxIndex()));
        list.RefreshAllShowItem(4);
        game.World.RunFrames(60);
        Assert.Equal("0 1 2 3", string.Join(' ', Describe(content).Split(' ').Select(item => item[..1])));
        Assert.All(bound, entry => Assert.Equal(entry.Key, entry.Value.ToString()));
    }

    /// <summary>Rows of 50 in a view of 120. Told are the entries that have nodes, with their distance from the top, and how far the list is scrolled.</summary>
    [Theory]
    [InlineData("fill 20", "0:0 1:50 2:100 3:150 4:200 @0")]
    [InlineData("fill 20 10", "10:500 11:550 12:600 13:650 14:700 @500")]
    [InlineData("fill 20 18", "15:750 16:800 17:850 18:900 19:950 @880")]
    [InlineData("fill 2, add 1", "0:0 1:50 2:100 @0")]
    [InlineData("fill 20, size 1 80", "0:0 1:50 2:130 3:180 4:230 @0")]
    [InlineData("fill 20, size 1 80, remove 0", "1:0 2:80 3:130 4:180 4:230 @0")]
    [InlineData("fill 20, remove 4", "14:700 15:750 16:800 17:850 18:900 @830")]
    [InlineData("fill 20, jump 10", "8:400 9:450 10:500 11:550 12:600 13:650 14:700 @500")]
    [InlineData("fill 20 10, count 12", "7:350 8:400 9:450 10:500 11:550 @480")]
    public void Rows_keep_their_places(string steps, string expected)
    {
        var scroll = NewLoop(isAcross: false, count: null);
        var list = scroll.Node.Get<ScrollLoopVertical>()!;
        foreach (var step in steps.Split(", "))
        {
            var (kind, numbers) = (step.Split(' ')[0], step.Split(' ')[1..].Select(int.Parse).ToArray());
            if (kind == "fill") list.InitItemData(numbers[0], (index, node) => node.Name = index.ToString(), numbers.ElementAtOrDefault(1));
            else if (kind == "add") list.AddItem(numbers[0]);
            else if (kind == "size") list.ChangeItemSize(numbers[0], numbers[1]);
            else if (kind == "remove") list.RecycleItem(numbers[0]);
            else if (kind == "jump") list.ScrollToIndex(numbers[0]);
            else list.UpdateCount(numbers[0], isResetPos: 0);
            game.World.RunFrames();
        }
        var content = scroll.Content!;
        var rows = Enumerable.Range(0, content.ChildCount).Select(content.Child).Where(row => row.Node.Active).OrderBy(row => -row.LocalPosition.Y);
        Assert.Equal(expected, string.Join(' ', rows.Select(row => $"{row.Name}:{-25 - row.LocalPosition.Y:0}")) + $" @{content.AnchoredPosition.Y:0}");
    }

    /// <summary>After the first time round.</summary>
    [Theory]
    [InlineData("loop")]
    [InlineData("across")]
    [InlineData("grid")]
    [InlineData("container")]
    public void Scrolling_allocates_nothing(string kind)
    {
        var scroll = kind switch
        {
            "container" => NewContainer(),
            "grid" => NewFilledGrid(),
            _ => NewLoop(kind == "across", Many),
        };
        game.World.RunFrames(2);
        Assert.Equal(0, Allocated(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                scroll.Content!.AnchoredPosition += (i < 30 ? 1 : -1) * (kind == "across" ? new Vector2(-35, 0) : new Vector2(0, 35));
                game.World.RunFrames();
            }
        }));
    }

    private static long Allocated(Action action) => Enumerable.Range(0, 5).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });

    private Node NewView(out UiRect content)
    {
        var node = new Node("list", canvas.Transform);
        node.Add<UiRect>().SizeDelta = new(300, 120);
        node.Add<RectMask>();
        content = new Node("content", node.Transform).Add<UiRect>();
        content.AnchorMin = content.AnchorMax = content.Pivot = Vector2.UnitY;
        content.AnchoredPosition = Vector2.Zero;
        return node;
    }

    private Node NewCell(Node parent)
    {
        var cell = new Node("cell", parent.Transform).Add<UiRect>();
        cell.SizeDelta = new(100, 50);
        cell.Node.Add<Image>();
        cell.Node.Active = false;
        return cell.Node;
    }

    private MyScrollList NewGrid(out UiRect content)
    {
        var node = NewView(out content);
        var grid = content.Node.Add<GridLayout>();
        (grid.CellSize, grid.Constraint, grid.ConstraintCount) = (new(100, 50), GridConstraint.Columns, 3);
        node.Add<ScrollArea>().Horizontal = false;
        var list = node.Add<MyScrollList>();
        list.isJust = true;
        list.itemPref = NewCell(node);
        return list;
    }

    private ScrollArea NewFilledGrid()
    {
        var list = NewGrid(out _);
        list.StartUpdataDragInfo(Many, (_, _) => { });
        return list.View;
    }

    private ScrollArea NewLoop(bool isAcross, int? count)
    {
        var node = NewView(out var content);
        var grid = content.Node.Add<GridLayout>();
        grid.CellSize = new(100, 50);
        var scroll = node.Add<ScrollArea>();
        (scroll.Content, scroll.Horizontal, scroll.Vertical) = (content, isAcross, !isAcross);
        ScrollLoop list = isAcross ? node.Add<ScrollLoopHorizontal>() : node.Add<ScrollLoopVertical>();
        list.itemObj = NewCell(node);
        if (count is { } many) list.InitItemData(many, (_, _) => { });
        return scroll;
    }

    private ScrollArea NewContainer()
    {
        var node = NewView(out _);
        var list = node.Add<VerticalContainer>();
        var template = NewCell(node);
        list.SetCellDatas([.. Enumerable.Range(0, 500).Select(i => CellUtilities.CreateNormalCell(template, list, new Cell { UID = i }))]);
        list.Display(false);
        return list.ScrollRect;
    }

    private static string Describe(UiRect content) => string.Join(' ', Enumerable.Range(0, content.ChildCount).Select(content.Child)
        .Where(item => item.Node.Active).OrderBy(item => int.Parse(item.Name)).Select(item => $"{item.Name}:{item.LocalPosition.X:0},{item.LocalPosition.Y:0}"));

    private sealed class Cell : BaseCell.LuaBaseCell
    {
        public int UID { get; set; }
        public BaseCell? HostBaseCell { get; set; }
    }
}
