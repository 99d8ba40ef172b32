/*
 * Checks scrolling rows, columns and grids of cells: where cells stand, which of them have nodes,
 * and what drags, moves, resizes and script hooks do to them. A test builds a list with New, gives
 * it cells with Fill, and shows them with Display(false) or by letting frames run. It then
 * compares positions or calls AssertShown, which works out from geometry alone which cells must
 * have nodes. The script hooks are static fields of BaseCell and BaseContainer, so all lists of a
 * test share them, and Dispose clears them before the next test.
 */
using Game.Widgets.Containers;

namespace Game.Tests.Widgets;

public sealed class ContainerTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the world exists before the canvas makes its
    /// node. xUnit builds a new instance for each case, so neither is carried over to the next one.
    /// </summary>
    private readonly GameWorld game = new();
    private readonly Canvas canvas = new Node("Canvas").Add<Canvas>();

    /// <summary>
    /// New reads these words: the beginning picks the axis, the end picks a grid or the reversed
    /// direction. A kind added here must be understood there too.
    /// </summary>
    public static TheoryData<string> Kinds => ["row", "row back", "row grid", "column", "column back", "column grid"];

    public void Dispose()
    {
        // The hooks outlive the instance because they are static. They go first, so that nothing
        // set off by disposing the world reaches the script of a finished test.
        SetHooks(null);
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
        // Lengths follow from a margin of 10 at both ends and a gap of 10: 10+100+10+150+10+100+10
        // = 390. One cell would need 120, but a list is never shorter than its view, hence 300.
        // Grids hold three cells of 100 x 50 to a row, so seven cells make three rows:
        // 10+3*50+2*10+10 = 190.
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
        // With this switch on, a released list glides to the start of a cell. Starts lie 110
        // apart, a cell of 100 and the gap of 10, so index 2.2 is an offset of -242.
        list.CorrectCellPostionSwitch = true;
        Fill(list, 12, _ => new(100, 50));
        game.World.RunFrames();
        var drag = new PointerEvent { Delta = new(way, 0) };
        list.OnBeginDrag(drag);
        list.OnDrag(drag);
        list.RectContentTrasform.AnchoredPosition = new(-110 * index, 0);
        // A way of -1 pulls the strip left and ends at the next cell, 1 ends at the one before.
        // Without a direction the list is stopped instead and takes the nearest cell, where a half
        // goes to the even one: 2.5 to 2, 3.5 to 4.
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
        // Cells of 50 start at 10, 70 and 130 in a view of 120, so the third lies outside and gets
        // no node. No frame has run yet: Display does this by itself.
        Assert.Equal(["made 0", "made 1"], heard);
        heard.Clear();
        game.World.RunFrames(2);
        list.MoveToIndex(10, 0);
        game.World.RunFrames(3);
        // The order in which the hooks fire is left open, so the texts are sorted: hidden before
        // made, then by number. Cell 10 starts at 610 and the list stops at 600, the margin before
        // it, which leaves 10 and 11 in view.
        Assert.Equal(["hidden 0", "hidden 1", "made 10", "made 11"], heard.Order(StringComparer.Ordinal).OrderBy(text => text[0] == 'm').ThenBy(text => int.Parse(text.Split(' ')[1])));
        heard.Clear();
        Assert.True(list.RemoveCellWithIndex(10));
        Assert.Contains("gone 10", heard);
        // Nineteen cells are left, so 19 is one past the last index. The call returns false and
        // logs an error instead of throwing. TakeErrors has to collect it here.
        Assert.False(list.RemoveCellWithIndex(19));
        Assert.Equal("无效的索引位置:19,有效范围0-18,删除单元格失败!", Assert.Single(game.World.TakeErrors()));
    }

    [Fact]
    public void Cells_of_a_grid_hear_in_rows_how_far_it_stands()
    {
        // A set, because Display and RefreshDisplay tell several cells the same value. Cell 6
        // opens the third row of three, so a single 2 proves that the distance is counted in rows
        // and not in cells.
        var (list, heard) = (New("column grid", out _), new HashSet<float>());
        Fill(list, 30);
        list.MoveToIndex(6, 0);
        game.World.RunFrames(3);
        BaseCell.LuaOnVisibleScroll = (_, at) => heard.Add(at);
        list.Display(false);
        list.RefreshDisplay();
        Assert.Equal([2], heard);
    }

    [Theory]
    [InlineData("column", 0, "0 1")]
    [InlineData("column", 1, "18 19")]
    [InlineData("row back", 1, "0 1 2")]
    public void New_cells_know_at_once_who_is_seen(string kind, float at, string seen)
    {
        var list = New(kind, out _);
        Fill(list, 30, _ => new(100, 50));
        // The list is scrolled away first, so that visibility left over from the old cells would
        // show up in the result.
        list.MoveToIndex(15, 0);
        game.World.RunFrames(3);
        var made = new List<int>();
        BaseCell.LuaInit = made.Add;
        // The place is a share of the way, with x from the left and y from the bottom. For a
        // column, at = 0 gives y = 1, the top. For "row back", at = 1 gives the right edge, where
        // its first cell stands.
        Fill(list, 20, _ => new(100, 50), new(at, 1 - at));
        // IsVisible is asked before any node is made. The refresh below must then make nodes for
        // exactly these cells, in the same order.
        Assert.Equal(seen, string.Join(' ', Enumerable.Range(0, 20).Where(i => list.GetCellWithIndex(i)!.IsVisible())));
        list.RefreshDisplay();
        Assert.Equal(seen, string.Join(' ', made));
    }

    /// <summary>A list that is scrolled keeps its place as far as there are cells behind it.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_view_that_changes_its_size_is_filled(string kind)
    {
        foreach (var share in (float[])[0, 0.5f, 1])
        {
            foreach (var sizes in (int[][])[[120, 300, 60, 200], [200, 3000, 120], [0, 300], [300, 0, 120]])
            {
                var list = New(kind, out var axis);
                Resize(sizes[0]);
                var isBack = kind.EndsWith("back");
                // The share counts from the first cell, while the place counts from the left and
                // the bottom. A plain row and a reversed column therefore take it as it is, the
                // other two directions take 1 - share.
                Fill(list, 15, place: new(isBack ? 1 - share : share, isBack ? share : 1 - share));
                list.Display(false);
                var scrolled = share * (list.GetSize()[axis] - sizes[0]);
                for (var i = 0; i < sizes.Length; i++)
                {
                    Resize(sizes[i]);
                    // one that sleeps fills it when it wakes up
                    list.Node.Active = i % 2 == 0;
                    game.World.RunFrames();
                    list.Node.Active = true;
                    game.World.RunFrames();
                    // A shorter way caps the offset, and a longer one later does not give it back.
                    // A column of 15 cells is 1710 long: at share 1 in a view of 200 it is
                    // scrolled by 1510, a view of 3000 brings that to 0, and at 120 it stays 0.
                    scrolled = Math.Min(scrolled, list.GetSize()[axis] - sizes[i]);
                    AssertStands();
                    // Checked again after 30 frames, since a list could stand right at first and
                    // still drift or spring away.
                    game.World.RunFrames(30);
                    AssertStands();
                }

                void AssertStands()
                {
                    AssertShown(list);
                    Assert.Equal(scrolled, Math.Abs(list.RectContentTrasform.AnchoredPosition[axis]), 1f);
                }

                void Resize(int size) => list.UiRect.SizeDelta = axis == 0 ? new(size, 400) : new(400, size);
            }
        }
    }

    /// <summary>Thirty cells in a view of 120, which changes its size while the list is pulled beyond an end, springs back or moves there.</summary>
    [Theory]
    [InlineData("held", 0, 180)]
    [InlineData("held", 1, 180)]
    [InlineData("held", 1, 3000)]
    [InlineData("let go", 0, 180)]
    [InlineData("let go", 1, 180)]
    [InlineData("moving", 1, 180)]
    [InlineData("moving", 1, -60)]
    [InlineData("filled", 0, 0)]
    public void An_end_stays_in_view_whatever_moves_the_list(string state, int end, float growth)
    {
        foreach (var kind in (string[])["column", "column grid"])
        {
            var list = New(kind, out _);
            // With one cell to a row the grid has the same geometry as the column, so both share
            // the expected numbers.
            if (list is VerticalGridContainer grid) grid.mNumCellPerRow = 1;
            Fill(list, 30, _ => new(100, 50), new(0, state == "filled" ? 0 : 1 - end));
            game.World.RunFrames(2);
            // A negative y pulls the content down beyond its start, a positive one pulls it up
            // beyond its end.
            var drag = new PointerEvent { Delta = new(0, end == 0 ? -25 : 25), Position = new(300) };
            if (state == "moving") list.MoveToIndex(29, 0.5f);
            else list.ScrollRect.OnBeginDrag(drag);
            Pull(4);
            if (state == "let go") list.ScrollRect.OnEndDrag(drag);
            // Filled anew without a place, the list must go back to its start, although it stood
            // at the end and is still being dragged.
            if (state == "filled") Fill(list, 30, _ => new(100, 50));
            list.UiRect.SizeDelta += new Vector2(0, growth);
            game.World.RunFrames(2);
            Pull(1);
            list.ScrollRect.OnEndDrag(drag);
            game.World.RunFrames(60);
            // The content is 30*60+10 = 1810 long. At end 1 a view grown to 300 gives 1510, and
            // one shrunk to 60 gives 1750. A view of 3120 is longer than the cells, so the list is
            // as long as the view and the offset is 0.
            Assert.Equal(end * (list.GetSize().Y - list.UiRect.Rect.Height), list.RectContentTrasform.AnchoredPosition.Y, 10f);

            void Pull(int times)
            {
                for (; times > 0; times--)
                {
                    drag.Position += drag.Delta;
                    list.ScrollRect.OnDrag(drag);
                    game.World.RunFrames();
                }
            }
        }
    }

    [Fact]
    public void Cells_that_come_behind_leave_the_others_under_the_finger()
    {
        var list = New("column", out _);
        Fill(list, 20, _ => new(100, 50));
        game.World.RunFrames(2);
        var drag = new PointerEvent { Delta = new(0, 300), Position = new(300) };
        list.OnBeginDrag(drag);
        list.ScrollRect.OnBeginDrag(drag);
        list.ScrollRect.OnDrag(drag);
        for (var i = 0; i < 10; i++) list.AddCellDataToEnd(NewCell(list, new(100, 50)));
        drag.Position += new Vector2(0, 5);
        list.ScrollRect.OnDrag(drag);
        // A drag counts from Position minus Delta, which is 0 here, so the finger at 305 means an
        // offset of 305. The ten cells added in between must not shift that starting point.
        Assert.Equal(305, list.RectContentTrasform.AnchoredPosition.Y, 0.1f);
    }

    [Theory]
    [InlineData("row")]
    [InlineData("column back")]
    public void A_list_that_shrinks_amid_a_move_ends_within_its_cells(string kind)
    {
        var list = New(kind, out _);
        list.UiRect.SizeDelta = new(120);
        Fill(list, 2, i => new(i == 0 ? 200 : 50));
        list.Display(false);
        game.World.RunFrames();
        list.MoveToIndex(1, 1);
        game.World.RunFrames(5);
        // The cells shrink from 10+200+10+50+10 = 280 to 100, less than the view of 120. The
        // target of the running move no longer exists, and the only valid offset is zero.
        list.GetCellWithIndex(0)!.ChangeSize(new(20));
        game.World.RunFrames(30);
        Assert.Equal(Vector2.Zero, list.RectContentTrasform.AnchoredPosition);
        AssertShown(list);
    }

    [Fact]
    public void A_move_goes_on_while_the_view_changes_its_size()
    {
        var list = New("column", out _);
        Fill(list, 40, _ => new(100, 50));
        list.Display(false);
        game.World.RunFrames();
        list.MoveToIndex(10, 1);
        for (var i = 0; i < 5; i++)
        {
            list.UiRect.SizeDelta += new Vector2(0, 0.5f);
            game.World.RunFrames();
        }
        // After five frames the move must be neither back at its start nor already at its target
        // of 600, so a resize may not restart it, cancel it or finish it early.
        Assert.InRange(list.RectContentTrasform.AnchoredPosition.Y, 1, 599);
        game.World.RunFrames(40);
        Assert.Equal(600, list.RectContentTrasform.AnchoredPosition.Y, 1f);
        AssertShown(list);
    }

    [Fact]
    public void A_script_that_hears_of_a_removed_cell_finds_all_in_their_places()
    {
        var list = New("column", out _);
        Fill(list, 5);
        SetHooks((hook, uid) =>
        {
            // Index 3 has to mean UID 3 here, so the hook must run while cell 1 still holds its
            // place. Were cell 1 already out, index 3 would be UID 4, and 0, 2, 3 would remain.
            if (hook == "LuaOnDestroy" && uid == 1) list.RemoveCellWithIndex(3);
        });
        list.RemoveCellWithIndex(1);
        Assert.Equal([0, 2, 4], Enumerable.Range(0, 3).Select(i => list.GetCellWithIndex(i)!.LuaCell!.UID));
        Assert.Null(list.GetCellWithIndex(3));
    }

    [Theory]
    [InlineData("LuaOnShow")]
    [InlineData("LuaOnVisibleScroll")]
    public void A_script_that_has_all_cells_shown_anew_for_each_one_comes_back(string hook)
    {
        var (list, told) = (New("column", out _), 0);
        SetHooks((name, uid) =>
        {
            // RefreshDisplay calls the same hook again from within it. The cap makes the script
            // fall silent after 5000 calls, so endless nesting ends in a failed assertion rather
            // than a hanging run.
            if (name != hook || ++told > 5000) return;
            list.RefreshDisplay();
            list.GetCellWithIndex(uid)!.ChangeSize(new(100, 40));
        });
        Fill(list, 20, _ => new(100, 50));
        list.Display(false);
        game.World.RunFrames(5);
        Assert.InRange(told, 1, 5000);
        AssertShown(list);
    }

    [Fact]
    public void Cells_that_find_their_size_when_they_are_shown_have_their_places_at_once()
    {
        var list = New("column", out _);
        SetHooks((hook, uid) =>
        {
            // The test for 50 lets each cell shrink only once. The UID serves as index, which
            // holds because Fill numbers cells by place and none is removed.
            if (hook == "LuaOnShow" && list.GetCellWithIndex(uid) is { } cell && cell.GetSize().Y == 50) cell.ChangeSize(new(100, 10));
        });
        Fill(list, 20, _ => new(100, 50));
        list.Display(false);
        // Cells of 10 start 20 apart, so the sixth covers 110 to 120 and just fits. Two cells of
        // 50 filled the view before, so a single Display has to go on showing cells as the earlier
        // ones shrink.
        Assert.Equal([10f, 10, 10, 10, 10, 10], Enumerable.Range(0, 6).Select(i => list.GetCellWithIndex(i)!.GetSize().Y));
        AssertShown(list);
    }

    /// <summary>Cells of 50 in a view of 120. A script fails once, while the list is scrolled, filled anew and scrolled again.</summary>
    [Theory]
    [InlineData("LuaInit")]
    [InlineData("LuaOnShow")]
    [InlineData("LuaOnVisibleScroll")]
    [InlineData("LuaOnHide")]
    [InlineData("LuaOnDestroy")]
    [InlineData("LuaBindLuaCellCall")]
    [InlineData("LuaUnbindLuaCellCall")]
    public void A_cell_whose_script_fails_costs_itself_only(string hook)
    {
        var left = 1;
        SetHooks((name, _) =>
        {
            // left falls only when the chosen hook is called, and it equals 1 just once, so
            // exactly one call throws, in whichever list comes first.
            if (name == hook && left-- == 1) throw new InvalidOperationException("slip");
        });
        var (list, other) = (New("column", out _), New("column", out _));
        for (var round = 0; round < 2; round++)
        {
            Fill(list, 20, _ => new(100, 50));
            list.Display(false);
            Fill(other, 20, _ => new(100, 50));
            other.Display(false);
            for (var i = 0; i < 20; i++)
            {
                // Steps of 45 are shorter than the 60 from cell to cell, so cells enter and leave
                // one by one, ten steps forward and ten back.
                list.RectContentTrasform.AnchoredPosition += new Vector2(0, i < 10 ? 45 : -45);
                game.World.RunFrames();
                AssertShown(list);
                AssertShown(other);
            }
        }
        Assert.Contains(hook, Assert.Single(game.World.TakeErrors()));
    }

    /// <summary>Whatever happens in them, and whatever size the view has, each cell in view has a node of its own at its place.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void Scripts_that_fail_and_meddle_leave_no_gaps(string kind)
    {
        // The fixed seed repeats the same sequence of changes on each run, so a failure can be
        // reproduced.
        var random = new Random(7);
        var list = New(kind, out var axis);
        var depth = 0;
        SetHooks((_, _) =>
        {
            // One call in 40 does something, and changes made by hooks nest at most three deep.
            // Depth is lowered before the throw, because otherwise a failing script would leave it
            // too high and silence the later ones.
            if (depth > 2 || random.Next(40) > 0) return;
            depth++;
            if (random.Next(2) == 0) Change();
            depth--;
            if (random.Next(2) == 0) throw new InvalidOperationException("slip");
        });
        for (var step = 0; step < 2000; step++)
        {
            Change();
            game.World.RunFrames(2);
            (var told, depth) = (depth, 3);
            game.World.RunFrames(2);
            depth = told;
            AssertShown(list);
        }
        Assert.All(game.World.TakeErrors(), error => Assert.Contains("slip", error));

        void Change()
        {
            // An empty list gets index 0. Otherwise the index may lie beyond the last cell, which
            // MoveToIndex has to bear without logging an error, as the check above accepts only
            // those with "slip".
            var index = random.Next(list.GetCellWithIndex(0) is null ? 1 : 20);
            switch (random.Next(9))
            {
                case 0:
                    Fill(list, random.Next(30), kind.EndsWith("grid") ? _ => new(100, 50) : _ => new(random.Next(20, 200)), random.Next(2) == 0 ? null : new(random.NextSingle()));
                    list.Display(false);
                    break;
                case 1:
                    list.ClearCellDatas();
                    break;
                case 2:
                    list.AddCellDataToStart(NewCell(list, new(100, 50)));
                    break;
                // The guard is needed because removing a missing index logs an error of its own,
                // without "slip". When it fails, no other case matches and the step changes
                // nothing.
                case 3 when list.GetCellWithIndex(index) is not null:
                    list.RemoveCellWithIndex(index);
                    break;
                case 4:
                    list.UiRect.SizeDelta = new(random.Next(400), random.Next(400));
                    break;
                case 5:
                    list.MoveToIndex(index, random.NextSingle());
                    break;
                case 6:
                    list.RefreshDisplay();
                    break;
                // Two of nine draws, 7 and 8, scroll the list, and only while the scroll area
                // allows movement along its axis.
                case > 6 when axis == 0 ? list.ScrollRect.Horizontal : list.ScrollRect.Vertical:
                    var place = list.RectContentTrasform.AnchoredPosition;
                    place[axis] += random.Next(-200, 200);
                    list.RectContentTrasform.AnchoredPosition = place;
                    break;
            }
        }
    }

    /// <summary>Two pools of one name share the node that hides what they keep.</summary>
    [Theory]
    [InlineData(NodePool.EPoolStrategy.CanvasGroup)]
    [InlineData(NodePool.EPoolStrategy.Active)]
    public void Kept_nodes_are_hidden(NodePool.EPoolStrategy strategy)
    {
        var pool = new NodePool("kept", null, strategy);
        // This pool is never used itself. Creating it puts a group on the shared node, which is
        // why the alpha is 0 below even for the strategy that switches nodes off.
        _ = new NodePool("kept", null, NodePool.EPoolStrategy.CanvasGroup);
        var template = new Node("cell", canvas.Transform).Add<UiRect>().Node;
        var node = pool.Pop(template)!;
        Assert.Equal("NodePoolRoot/kept/cell(Clone)", node.Path);
        node.Transform.SetParent(canvas.Transform, keepWorld: false);
        pool.Push(template.InstanceId, node);
        Assert.Equal((0f, strategy == NodePool.EPoolStrategy.CanvasGroup), (node.Transform.Parent!.Node.Get<UiGroup>()!.Alpha, node.Active));
        // The kept node is destroyed behind the pool's back. Pop must then pass over it and still
        // deliver a node.
        node.DestroyNow();
        Assert.NotNull(pool.Pop(template));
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
        // The finger is now at 400, which would mean an offset of 100 if the drag still counted.
        // It stays at 40, because the drag passed on to the column ended with the row.
        column.ScrollRect.OnDrag(new() { Position = new(300, 400) });
        Assert.Equal(40, column.RectContentTrasform.AnchoredPosition.Y, 1f);
        row.Node.Active = true;
        // A sideways pull must now move the row itself, so the choice of the column made in the
        // first drag may not survive the sleep.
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
        // The node sleeps until the content, the scroll area and the layout settings are in place,
        // so the container first wakes up with all of them.
        node.Active = false;
        node.Add<UiRect>().SizeDelta = new(300, 120);
        new Node("content", node.Transform).Add<UiRect>();
        node.Add<ScrollArea>();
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

    private static void SetHooks(Action<string, int>? told)
    {
        // All seven hooks are replaced together, and null clears them all. A test that sets single
        // hooks by hand must do so after calling this, or it loses them.
        BaseCell.LuaInit = For(nameof(BaseCell.LuaInit));
        BaseCell.LuaOnShow = For(nameof(BaseCell.LuaOnShow));
        BaseCell.LuaOnHide = For(nameof(BaseCell.LuaOnHide));
        BaseCell.LuaOnDestroy = For(nameof(BaseCell.LuaOnDestroy));
        BaseCell.LuaOnVisibleScroll = told is null ? null : (uid, _) => told(nameof(BaseCell.LuaOnVisibleScroll), uid);
        BaseContainer.LuaBindLuaCellCall = told is null ? null : cell => told(nameof(BaseContainer.LuaBindLuaCellCall), cell.UID);
        BaseContainer.LuaUnbindLuaCellCall = told is null ? null : cell => told(nameof(BaseContainer.LuaUnbindLuaCellCall), cell.UID);

        Action<int>? For(string hook) => told is null ? null : uid => told(hook, uid);
    }

    private static void AssertShown(BaseContainer list)
    {
        var (content, view, seen) = (list.RectContentTrasform, list.UiRect.Rect, new List<Transform>());
        for (var i = 0; list.GetCellWithIndex(i) is { } cell; i++)
        {
            var size = cell.GetSize();
            // The lower left corner of the cell, counted from that of the view. The position
            // refers to the content's pivot, hence size * Pivot. With an unscrolled column in a
            // view of 120, a cell of 50 at y = -10 has its corner at 120-10-50 = 60.
            var corner = new Vector2(content.LocalPosition.X, content.LocalPosition.Y) + cell.GetPos() - size * content.Pivot - view.Position;
            // The overlap of cell and view on each axis, negative when they lie apart. A cell of
            // 50 at y = -130 reaches from -60 to -10, which gives -10: not in view, so it may have
            // no node.
            var inside = Vector2.Min(corner + size, view.Size) - Vector2.Max(corner, Vector2.Zero);
            Assert.Equal(i, cell.CellIndex);
            // rounding decides about those that touch the edge
            var part = Math.Min(inside.X, inside.Y);
            if (Math.Abs(part) > 0.01f) Assert.True(part > 0 == (cell.CellNode != null), $"{i} {corner} {size} in {view.Size} {content.AnchoredPosition}");
            if (cell.CellNode is not { } node) continue;
            Assert.Equal((cell.GetPos(), cell.GetSize()), (new(node.Transform.LocalPosition.X, node.Transform.LocalPosition.Y), ((UiRect)node.Transform).Rect.Size));
            seen.Add(node.Transform);
        }
        // Active children of the content that belong to no cell would be leftovers on the screen.
        // Sleeping ones may stay. The sets hide a node used by two cells, so the count below looks
        // for that.
        Assert.Equal(seen.ToHashSet(), [.. Enumerable.Range(0, content.ChildCount).Select(content.Child).Where(child => child.Node.Active)]);
        Assert.Equal(seen.Count, seen.Distinct().Count());
    }

    /// <summary>
    /// The UID stays 0, so cells added this way cannot be told apart in the hooks.
    /// </summary>
    private BaseCell NewCell(BaseContainer list, Vector2 size) =>
        CellUtilities.CreateNormalCell(new Node("cell", canvas.Transform).Add<UiRect>().Node, list, new Cell(), size.X, size.Y);

    private void Fill(BaseContainer list, int count, Func<int, Vector2>? sizeOf = null, Vector2? place = null)
    {
        // The second cell is larger by default, so a place reckoned from a uniform size comes out
        // wrong from the third cell on. Grids get equal cells.
        sizeOf ??= i => list is HorizontalGridContainer or VerticalGridContainer ? new(100, 50) : new(i == 1 ? 150 : 100, i == 1 ? 150 : 100);
        var template = new Node("cell", canvas.Transform).Add<UiRect>().Node;
        // All cells share one template node, and the UID is the index at filling time. It stays
        // with the cell when removals shift the indices.
        list.SetCellDatas([.. Enumerable.Range(0, count).Select(i => CellUtilities.CreateNormalCell(template, list, new Cell { UID = i }, sizeOf(i).X, sizeOf(i).Y))], place);
    }

    private sealed class Cell : BaseCell.LuaBaseCell
    {
        public int UID { get; set; }
        public BaseCell? HostBaseCell { get; set; }
    }
}
