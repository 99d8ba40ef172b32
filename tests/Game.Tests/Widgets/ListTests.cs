using Game.Widgets.Buttons;
using Game.Widgets.Containers;
using Game.Widgets.Lists;

namespace Game.Tests.Widgets;

public sealed class ListTests : IDisposable
{
    private const int Many = 5000;

    private readonly GameWorld game = new();
    private readonly Canvas canvas = new Node("Canvas").Add<Canvas>();

    public void Dispose()
    {
        BaseCell.LuaOnShow = null;
        game.Dispose();
    }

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

    [Fact]
    public void An_entry_that_was_destroyed_comes_back()
    {
        var list = NewGrid(out var content);
        list.StartUpdataDragInfo(7, (_, _) => { });
        content.Child(2).Node.DestroyNow();
        list.SetItemActive(2, false);
        list.RefreshAllShowItem(7);
        game.World.RunFrames(2);
        AssertShown(content, 0, 7);
    }

    /// <summary>As a script may ask for the end or the beginning.</summary>
    [Theory]
    [InlineData(int.MaxValue, 28, 40)]
    [InlineData(int.MinValue, 0, 12)]
    public void Places_far_beyond_the_list_are_found_at_once(int place, int first, int end)
    {
        var before = Environment.CpuUsage.TotalTime;
        var grid = NewGrid(out var content);
        grid.StartUpdataDragInfo(40, (_, _) => { }, _jumpIndex: place);
        grid.ResetItemListShow(place, 0, 0);
        AssertShown(content, first, end);

        var node = NewView(out content);
        content.Node.Add<VerticalLayout>().Enabled = false;
        (node.Add<ScrollArea>().Content, node.Get<ScrollArea>()!.Horizontal) = (content, false);
        var rows = node.Add<ScrollLoopOnlyVertical>();
        rows.itemObj = NewCell(node);
        rows.InitItemData(40, (index, row) => row.Name = index.ToString(), place);
        rows.ScrollToIndex(20, 1000f * place);
        game.World.RunFrames(90);
        AssertShown(content, place > 0 ? 38 : 0, place > 0 ? 40 : 2);
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 3);
    }

    /// <summary>Cells of 100 x 50, three in a row. The list is scrolled, gets another count, and is pulled up by more than a row and let go.</summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(2, 0, 2)]
    [InlineData(4, 0, 4)]
    [InlineData(30, 380, 1)]
    [InlineData(30, 380, 5)]
    [InlineData(30, 380, 31)]
    public void A_grid_that_is_pulled_keeps_its_entries(int count, float scrolled, int newCount)
    {
        var list = NewGrid(out var content);
        list.StartUpdataDragInfo(count, (_, _) => { });
        content.AnchoredPosition = new(0, scrolled);
        game.World.RunFrames(2);
        list.RefreshAllShowItem(newCount);
        game.World.RunFrames(60);
        content.AnchoredPosition += new Vector2(0, 130);
        game.World.RunFrames(60);
        AssertShown(content, Math.Max(0, newCount - 7), newCount);
    }

    [Theory]
    [InlineData("grid")]
    [InlineData("loop")]
    public void An_entry_that_fails_costs_itself_only(string kind)
    {
        var content = New(kind, 60, out var count, fails: 4);
        Assert.Single(game.World.TakeErrors());
        count(59);
        for (var i = 0; i < 10; i++)
        {
            content.AnchoredPosition += new Vector2(0, 60);
            game.World.RunFrames();
        }
        Assert.InRange(game.World.TakeErrors().Length, 1, 2);
        AssertShown(content, kind == "grid" ? 36 : 12, kind == "grid" ? 45 : 15);
    }

    /// <summary>The window closes at once while the list is filled, scrolled or gets another count.</summary>
    [Theory]
    [InlineData("grid", 2)]
    [InlineData("grid", 13)]
    [InlineData("grid", 50)]
    [InlineData("loop", 2)]
    [InlineData("loop", 6)]
    [InlineData("loop", 50)]
    [InlineData("container", 1)]
    [InlineData("container", 3)]
    [InlineData("container", 50)]
    public void A_list_may_go_while_its_script_shows_an_entry(string kind, int last)
    {
        var content = New(kind, 60, out var recount, shows: index =>
        {
            if (index == last) canvas.Transform.Child(0).Node.DestroyNow();
        });
        for (var i = 0; i < 10 && content != null; i++)
        {
            content.AnchoredPosition += new Vector2(0, 60);
            game.World.RunFrames();
        }
        if (content != null) recount(55);
        if (content != null) recount(40);
        game.World.RunFrames();
        Assert.Empty(game.World.TakeErrors());
    }

    /// <summary>Up to forty entries, three in a row. The list is pulled to its end.</summary>
    [Theory]
    [InlineData("all")]
    [InlineData("ten more behind the last")]
    [InlineData("ten more behind each")]
    public void A_script_may_tell_the_number_of_entries_while_it_shows_one(string number)
    {
        var (list, told) = (NewGrid(out var content), 0);
        list.StartUpdataDragInfo(10, (_, index) =>
        {
            if (++told > Many || number == "ten more behind the last" && index < list.DataCount - 1) return;
            list.SetDataCount(number == "all" ? 40 : Math.Min(40, index + 11));
        });
        for (var i = 0; i < 60; i++)
        {
            content.AnchoredPosition += new Vector2(0, 20);
            game.World.RunFrames();
        }
        game.World.RunFrames(60);
        AssertShown(content, 33, 40);
        Assert.InRange(told, 1, Many - 1);
        told = 0;
        game.World.RunFrames(10);
        Assert.Equal(0, told);
    }

    [Theory]
    [InlineData("grid")]
    [InlineData("loop")]
    [InlineData("across")]
    public void A_script_that_fills_the_list_anew_for_each_entry_comes_back(string kind)
    {
        var (told, recount) = (0, (Action<int>?)null);
        var content = New(kind, 40, out recount, shows: _ =>
        {
            if (++told < Many) recount?.Invoke(40);
        });
        recount(40);
        game.World.RunFrames(5);
        Assert.InRange(told, 1, Many - 1);
        AssertShown(content, 0, 2);
    }

    [Theory]
    [InlineData(120, 5, 50)]
    [InlineData(2000, 40, Many)]
    public void Each_entry_may_have_the_one_before_shown_anew(float height, int least, int most)
    {
        var (list, told) = (NewLoop(isAcross: false, count: null).Node.Get<ScrollLoop>()!, 0);
        ((UiRect)list.Transform).SizeDelta = new(300, height);
        list.InitItemData(40, (index, _) =>
        {
            told++;
            list.UpdateItemSingle(index - 1);
        });
        game.World.RunFrames();
        Assert.InRange(told, least, most);
        told = 0;
        game.World.RunFrames(10);
        Assert.Equal(0, told);
    }

    /// <summary>The list gets another number of entries, or is scrolled, at random and also while a script shows an entry.</summary>
    [Theory]
    [InlineData("grid", 3)]
    [InlineData("loop", 1)]
    public void A_script_may_change_the_list_while_it_shows_an_entry(string kind, int perLine)
    {
        var random = new Random(7);
        var (count, depth) = (60, 2);
        (UiRect? content, Action<int>? recount) = (null, null);
        content = New(kind, count, out recount, shows: _ =>
        {
            if (depth > 1 || random.Next(60) > 0) return;
            depth++;
            Change();
            depth--;
        });
        for (var step = 0; step < 3000; step++)
        {
            depth = 0;
            Change();
            game.World.RunFrames(2);
            depth = 2;
            game.World.RunFrames(2);
            var (start, end) = (content.AnchoredPosition.Y, content.AnchoredPosition.Y + 120);
            var shown = Enumerable.Range(0, content.ChildCount).Select(content.Child).Where(item => item.Node.Active).ToLookup(item => item.Name);
            for (var i = 0; i < count; i++)
            {
                var top = i / perLine * 50;
                if (top < end && top + 50 > start) Assert.Equal(-top - 25, Assert.Single(shown[i.ToString()]).LocalPosition.Y);
            }
        }
        Assert.Empty(game.World.TakeErrors());

        void Change()
        {
            if (random.Next(2) == 0) recount!(count = random.Next(60));
            else content!.AnchoredPosition += new Vector2(0, random.Next(-200, 200));
        }
    }

    [Theory]
    [InlineData("grid", 0)]
    [InlineData("grid", 500)]
    [InlineData("loop", 0)]
    [InlineData("loop", 500)]
    [InlineData("across", 0)]
    [InlineData("across", 900)]
    public void A_view_that_grows_is_filled(string kind, float scrolled)
    {
        var content = New(kind, 90, out _);
        var isAcross = kind == "across";
        content.AnchoredPosition = isAcross ? new(-scrolled, 0) : new(0, scrolled);
        game.World.RunFrames();
        var view = (UiRect)content.Parent!;
        view.SizeDelta *= 3;
        game.World.RunFrames();
        var (first, count) = isAcross ? ((int)scrolled / 100, 9) : kind == "grid" ? ((int)scrolled / 50 * 3, 24) : ((int)scrolled / 50, 8);
        AssertShown(content, first, first + count);
    }

    /// <summary>Whatever happens, each entry in view stands on one node, at its place.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 3)]
    [InlineData(true, 1)]
    [InlineData(true, 2)]
    public void What_lies_in_view_has_its_node(bool isAcross, int perLine)
    {
        var scroll = NewLoop(isAcross, null, perLine);
        var (list, content, axis) = (scroll.Node.Get<ScrollLoop>()!, scroll.Content!, isAcross ? 0 : 1);
        var cell = isAcross ? 100f : 50f;
        var random = new Random(7);
        var next = 0;
        List<(int Name, float Size)> entries = [];
        void Add(int count) => entries.AddRange(Enumerable.Range(0, count).Select(_ => (next++, cell)));
        Add(40);
        list.InitItemData(40, (index, node) => node.Name = entries[index].Name.ToString());
        for (var step = 0; step < 3000; step++)
        {
            var (index, amount) = (random.Next(entries.Count + 1), random.Next(1, 6));
            var kind = random.Next(8);
            if (kind == 0 && entries.Count < 80)
            {
                Add(amount);
                list.AddItem(amount);
            }
            else if (kind == 1 && index < entries.Count)
            {
                entries.RemoveAt(index);
                list.RecycleItem(index);
                // The list may be filled anew, and forgets the sizes.
                if (Math.Abs(content.Rect.Size[axis] - LengthOf()) > 0.1f) entries = [.. entries.Select(entry => (entry.Name, cell))];
            }
            else if (kind == 2 && index < entries.Count)
            {
                var size = (perLine == 1 ? 20 : cell) + 130 * random.NextSingle();
                entries[index] = (entries[index].Name, size);
                list.ChangeItemSize(index, size);
            }
            else if (kind == 3 && list is ScrollLoopVertical vertical)
            {
                if (random.Next(2) == 0)
                {
                    if (index < entries.Count) entries.RemoveRange(index, entries.Count - index);
                    vertical.SetCount(index);
                }
                else
                {
                    Add(amount);
                    vertical.SetCount(entries.Count, 1);
                }
            }
            else if (kind == 4) list.ScrollToIndex(index);
            else if (kind > 4)
            {
                var place = content.AnchoredPosition;
                place[axis] += random.Next(-200, 200);
                content.AnchoredPosition = place;
            }
            game.World.RunFrames();
            AssertFilled($"step {step}, kind {kind}");
        }

        float LengthOf() => entries.Chunk(perLine).Sum(line => line.Max(entry => entry.Size));

        void AssertFilled(string step)
        {
            var start = isAcross ? -content.AnchoredPosition.X : content.AnchoredPosition.Y;
            var end = start + ((UiRect)content.Parent!).Rect.Size[axis];
            var shown = Enumerable.Range(0, content.ChildCount).Select(content.Child).Where(item => item.Node.Active).ToLookup(item => item.Name);
            var at = 0f;
            foreach (var line in entries.Chunk(perLine))
            {
                var size = line.Max(entry => entry.Size);
                if (at < end && at + size > start)
                {
                    for (var i = 0; i < line.Length; i++)
                    {
                        var nodes = shown[line[i].Name.ToString()].ToArray();
                        Assert.True(nodes.Length == 1, $"{step}: {nodes.Length} nodes for {line[i].Name}");
                        var expected = isAcross ? new Vector2(at + 50, -25 - 50 * i) : new Vector2(50 + 100 * i, -at - 25);
                        Assert.True(Vector2.Distance(expected, new(nodes[0].LocalPosition.X, nodes[0].LocalPosition.Y)) < 0.1f, step);
                    }
                }
                at += size;
            }
        }
    }

    /// <summary>The same for a grid, whose view changes its height as well.</summary>
    [Fact]
    public void What_lies_in_view_of_a_grid_has_its_node()
    {
        var list = NewGrid(out var content);
        var bound = new Dictionary<Transform, int>();
        list.StartUpdataDragInfo(40, (item, index) => bound[item] = index);
        var random = new Random(7);
        for (var step = 0; step < 3000; step++)
        {
            var (kind, count) = (random.Next(8), random.Next(60));
            if (kind == 0) list.SetDataCount(count);
            else if (kind == 1) list.SetDataCount(list.DataCount + 1);
            else if (kind == 2) list.RefreshAllShowItem(count);
            else if (kind == 3) list.ResetItemListShow(count, 0, 0);
            else if (kind == 4) list.UiRect.SizeDelta = new(300, random.Next(1, 400));
            else content.AnchoredPosition += new Vector2(0, random.Next(-200, 200));
            game.World.RunFrames(2);
            var shown = Enumerable.Range(0, content.ChildCount).Select(content.Child).Where(item => item.Node.Active).ToLookup(item => item.Name);
            var (start, end) = (content.AnchoredPosition.Y, content.AnchoredPosition.Y + list.UiRect.Rect.Height);
            for (var i = 0; i < list.DataCount; i++)
            {
                if (i / 3 * 50 >= end || (i / 3 + 1) * 50 <= start) continue;
                var item = Assert.Single(shown[i.ToString()]);
                Assert.Equal((i, i % 3 * 100 + 50, -i / 3 * 50 - 25), (bound[item], item.LocalPosition.X, item.LocalPosition.Y));
            }
        }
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
    [InlineData("fill 20, fill 3", "0:0 1:50 2:100 @0")]
    [InlineData("fill 20, fill 20 10", "10:500 11:550 12:600 13:650 14:700 @500")]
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

    [Theory]
    [InlineData(150, -150, "head")]
    [InlineData(-150, 150, "foot")]
    [InlineData(-150, 50, "head")]
    public void A_list_that_is_pulled_beyond_both_ends_is_brought_up_to_date_at_the_later_one(float first, float second, string expected)
    {
        var scroll = NewView(out var content).Add<LumoScrollRect>();
        (scroll.Horizontal, scroll.Content) = (false, content);
        content.SizeDelta = new(300, 120);
        var told = new List<string>();
        scroll.onUpdateHeadEngineEvent.Add(() => told.Add("head"));
        scroll.onUpdateFootEngineEvent.Add(() => told.Add("foot"));
        var drag = new PointerEvent();
        scroll.OnBeginDrag(drag);
        foreach (var place in (float[])[first, second])
        {
            content.AnchoredPosition = new(0, place);
            game.World.RunFrames();
        }
        scroll.OnEndDrag(drag);
        game.World.RunFrames(90);
        Assert.Equal([expected], told);
    }

    /// <summary>Beyond the head, beyond the foot, and back again before it is let go.</summary>
    [Fact]
    public void A_pull_far_enough_is_told_once_in_a_drag()
    {
        var scroll = NewView(out var content).Add<LumoScrollRect>();
        (scroll.Horizontal, scroll.Content) = (false, content);
        content.SizeDelta = new(300, 120);
        scroll.setUpdateTip(new(100), new Node("tip").Add<UiRect>(), new Node("tip").Add<UiRect>());
        var told = new List<string>();
        scroll.onEnableHeadUpdateEngineEvent.Add(_ => told.Add("head"));
        scroll.onEnableFootUpdateEngineEvent.Add(_ => told.Add("foot"));
        scroll.OnBeginDrag(new());
        foreach (var place in (float[])[-150, 150, -150])
        {
            content.AnchoredPosition = new(0, place);
            game.World.RunFrames();
        }
        Assert.Equal(["head", "foot"], told);
    }

    [Fact]
    public void Later_entries_lie_behind_earlier_ones_wherever_the_list_stands()
    {
        var list = NewGrid(out var content);
        list.ItemSortIsInverse = true;
        list.StartUpdataDragInfo(60, (_, _) => { });
        for (var step = 0; step < 20; step++)
        {
            var shown = Enumerable.Range(0, content.ChildCount).Select(content.Child).Where(item => item.Node.Active).Select(item => int.Parse(item.Name)).ToArray();
            Assert.Equal(shown.OrderDescending(), shown);
            content.AnchoredPosition += new Vector2(0, step < 10 ? 70 : -60);
            game.World.RunFrames();
        }
    }

    [Fact]
    public void A_list_that_is_filled_again_stays_where_it_stands()
    {
        var list = NewGrid(out var content);
        list.RefreshKeepFirstItemShowRatio = true;
        list.StartUpdataDragInfo(60, (_, _) => { });
        foreach (var place in (float[])[110, 130])
        {
            content.AnchoredPosition = new(0, place);
            game.World.RunFrames();
            list.ResetItemListShow(list.NowIndex, 0, 0);
            Assert.Equal(place, content.AnchoredPosition.Y, 0.01f);
        }
    }

    [Fact]
    public void A_handle_returns_and_a_map_zooms_again_after_their_scripts_have_failed()
    {
        var handle = new Node("handle", canvas.Transform).Add<UiRect>();
        var (drag, moves) = (handle.Node.Add<LumoDrag>(), 0);
        Assert.Same(handle, drag.MoveTarget);
        drag.DragEndResetPos = true;
        (drag.OnDragMoveEx, drag.OnDragMove, drag.OnDragEnd) = ((_, _, _, _) => Fail(), () => moves++, Fail);
        drag.OnBeginDrag(null);
        drag.OnDrag(new() { Delta = new(30, 0) });
        drag.OnEndDrag(null);
        Assert.Equal((1, Vector2.Zero), (moves, handle.AnchoredPosition));

        var map = NewView(out var content).Add<ScrollView>();
        (map.Content, map.enableScale, map.OnScale) = (content, true, _ => Fail());
        map.setScale(0.5f);
        game.World.RunFrames(90);
        map.setScale(1);
        game.World.RunFrames(90);
        Assert.Equal(1, content.LocalScale.X, 0.01f);
        Assert.All(game.World.TakeErrors(), error => Assert.Contains("slip", error));

        static void Fail() => throw new InvalidOperationException("slip");
    }

    /// <summary>Three levels of one row each, 40 high.</summary>
    [Fact]
    public void A_search_unfolds_the_way_and_all_containers_fit_their_rows()
    {
        var manager = new Node("makers").Add<ScrollLoopUIManger>();
        manager.ParentPartFirstLevel = NewContainer("content", canvas.Transform);
        ScrollLoopBaseLevelPartObj? row = null;
        for (var level = PartsLevel.First; level <= PartsLevel.Third; level++)
        {
            var rect = new Node("row", canvas.Transform).Add<UiRect>();
            rect.Node.Add<VerticalLayout>().ControlHeight = true;
            new Node("head", rect).Add<LayoutElement>().PreferredHeight = 40;
            var below = NewContainer("below", rect);
            var next = rect.Node.Add<ScrollLoopBaseLevelPartObj>();
            next.Obj_Count = below.Transform;
            below.Node.Active = false;
            next.SetUIManager(manager);
            next.Init(row, level);
            row = next;
        }
        game.World.RunFrames(2);
        Assert.Equal(40, manager.ParentPartFirstLevel.UiRect.Rect.Height);
        row!.SearcherSelectedUnFlod();
        game.World.RunFrames(3);
        SizeFitter[] containers = [manager.ParentPartFirstLevel, row.M_MyParetnObj!.M_MyParetnObj!.M_SubObjParentObj!, row.M_MyParetnObj.M_SubObjParentObj!];
        Assert.Equal([120, 80, 40], containers.Select(container => container.UiRect.Rect.Height));
        Assert.All(containers, container => Assert.True(container.Enabled));
        Assert.Empty(game.World.TakeErrors());

        static SizeFitter NewContainer(string name, Transform parent)
        {
            var node = new Node(name, parent);
            node.Add<VerticalLayout>().ControlHeight = true;
            var fitter = node.Add<SizeFitter>();
            fitter.Vertical = FitMode.Preferred;
            return fitter;
        }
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
        Assert.Equal(0, Allocations.Least(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                scroll.Content!.AnchoredPosition += (i < 30 ? 1 : -1) * (kind == "across" ? new Vector2(-35, 0) : new Vector2(0, 35));
                game.World.RunFrames();
            }
        }));
    }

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

    /// <summary>A list whose entries are named after their index.</summary>
    private UiRect New(string kind, int count, out Action<int> recount, int fails = -1, Action<int>? shows = null)
    {
        if (kind == "container")
        {
            var node = NewView(out var content);
            var container = node.Add<VerticalContainer>();
            var template = NewCell(node);
            BaseCell.LuaOnShow = uid => Show(uid, container.GetCellWithIndex(uid)!.CellNode!);
            recount = count =>
            {
                container.SetCellDatas([.. Enumerable.Range(0, count).Select(i => CellUtilities.CreateNormalCell(template, container, new Cell { UID = i }))]);
                if (container != null) container.Display(false);
            };
            recount(count);
            return content;
        }
        if (kind == "grid")
        {
            var grid = NewGrid(out var content);
            grid.StartUpdataDragInfo(count, (item, index) => Show(index, item.Node));
            recount = grid.RefreshAllShowItem;
            return content;
        }
        var scroll = NewLoop(kind == "across", null);
        var list = scroll.Node.Get<ScrollLoop>()!;
        list.InitItemData(count, Show);
        recount = count => list.UpdateCount(count);
        return scroll.Content!;

        void Show(int index, Node node)
        {
            node.Name = index.ToString();
            shows?.Invoke(index);
            if (index == fails) throw new InvalidOperationException("no such entry");
        }
    }

    private static void AssertShown(UiRect content, int first, int end) => Assert.Empty(Enumerable.Range(first, end - first).Except(
        Enumerable.Range(0, content.ChildCount).Select(content.Child).Where(item => item.Node.Active).Select(item => int.Parse(item.Name))));

    private ScrollArea NewLoop(bool isAcross, int? count, int perLine = 1)
    {
        var node = NewView(out var content);
        var grid = content.Node.Add<GridLayout>();
        (grid.CellSize, grid.Constraint, grid.ConstraintCount) = (new(100, 50), GridConstraint.Columns, perLine);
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
