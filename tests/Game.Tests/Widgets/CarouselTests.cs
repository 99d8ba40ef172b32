/*
 * Tests three kinds of picture strips: a carousel whose cells crowd together at its ends, a ring
 * that goes round without end, and a strip that snaps to its middle. Most of the tests build the
 * carousel with New, which also records the entries in the middle, then drag it, move it or give
 * it new cells, run frames until it rests and compare the text from Describe. Because that text
 * holds place and opacity for each cell, one comparison covers the whole layout. The ring and the
 * snapping strip are read through Places instead.
 */
using Game.Widgets.Buttons;
using Game.Widgets.Carousels;

namespace Game.Tests.Widgets;

public sealed class CarouselTests : IDisposable
{
    private readonly GameWorld game = new();
    /// <summary>
    /// Initialisers run in the order written, so the world already exists when this node is made.
    /// </summary>
    private readonly Canvas canvas = new Node("Canvas").Add<Canvas>();

    public void Dispose() => game.Dispose();

    /// <summary>Cells 100 wide in a view of 450: three of full size, two at each end.</summary>
    [Theory]
    [InlineData(0, "0:60,-20,1 1:170,-20,1 2:280,-20,1 3:305,-28,0.5 4:330,-36,0.5 5:330,-36,0")]
    [InlineData(2, "0:10,-36,0.5 1:35,-28,0.5 2:60,-20,1 3:170,-20,1 4:280,-20,1 5:305,-28,0.5 6:330,-36,0.5")]
    public void Cells_crowd_together_at_the_ends(int first, string expected)
    {
        var list = New(7, out var entered);
        list.UI_Scroll!.MoveToIndex(first, true);
        // Each item reads name:x,y,opacity. Full cells stand 110 apart (60, 170, 280); the two
        // places at an end go on by 25 across and 8 down. A further cell lies on the last place
        // with opacity 0, and entry 6 has no cell at all while the strip stands at 0.
        Assert.Equal(expected, Describe(list));
        // Exactly the three full cells count as being in the middle; those crowded at the ends do
        // not.
        Assert.Equal($"{first} {first + 1} {first + 2}", string.Join(' ', entered.Order()));
    }

    /// <summary>The script of the second entry fails when it fills its card, or when it hears that it stands in the middle.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_entry_whose_script_fails_costs_itself_only(bool whenFilled)
    {
        var list = New(0, out _);
        list.StartUpdateDragInfo(7, (cell, index) =>
        {
            // The name is set before the throw, so that the failed cell can still be found in the
            // description.
            cell.Name = index.ToString();
            if (whenFilled && index == 1) throw new InvalidOperationException("slip");
        }, (index, isIn) =>
        {
            if (!whenFilled && index == 1) throw new InvalidOperationException("slip");
        });
        // One error for the one failing entry, and the layout is the same as without it.
        Assert.Single(game.World.TakeErrors());
        Assert.Equal("0:60,-20,1 1:170,-20,1 2:280,-20,1 3:305,-28,0.5 4:330,-36,0.5 5:330,-36,0", Describe(list));
    }

    /// <summary>The script that fills an entry moves the strip, or gives it other entries.</summary>
    [Theory]
    [InlineData("move", "0:10,-36,0.5 1:35,-28,0.5 2:60,-20,1 3:170,-20,1 4:280,-20,1 5:305,-28,0.5 6:330,-36,0.5")]
    [InlineData("fill", "0:60,-20,1 1:170,-20,1 2:280,-20,1 3:305,-28,0.5")]
    [InlineData("empty", "")]
    public void A_script_may_change_the_strip_while_it_fills_an_entry(string change, string expected)
    {
        var list = New(0, out _);
        list.StartUpdateDragInfo(7, (cell, index) =>
        {
            cell.Name = index.ToString();
            if (index != 3) return;
            // This runs while the strip is still in the middle of filling its cells. The outer
            // round must not go on afterwards with entries or cells that the inner call has
            // replaced: after "fill" only four cells may remain, after "empty" none.
            if (change == "move") list.MoveToIndex(2, true);
            else list.StartUpdateDragInfo(change == "fill" ? 4 : 0, (cell, index) => cell.Name = index.ToString());
        });
        Assert.Equal(expected, Describe(list));
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void A_script_that_moves_the_strip_for_each_entry_in_the_middle_comes_back()
    {
        var (list, told) = (New(0, out _), 0);
        list.StartUpdateDragInfo(7, (cell, index) => cell.Name = index.ToString(), (_, isIn) =>
        {
            // Each move may bring entries to the middle and so call this again. The count of 5000
            // ends such a chain if the strip does not, and the range checked below then fails
            // instead of the test running for ever.
            if (isIn && ++told < 5000) list.MoveToIndex(2, true);
        });
        game.World.RunFrames(5);
        Assert.InRange(told, 1, 4999);
        Assert.Equal("0:10,-36,0.5 1:35,-28,0.5 2:60,-20,1 3:170,-20,1 4:280,-20,1 5:305,-28,0.5 6:330,-36,0.5", Describe(list));
    }

    /// <summary>The strip gets another width, then new cells. Places that a script has chosen stay while the width does.</summary>
    [Theory]
    [InlineData(450, 3)]
    [InlineData(670, 5)]
    [InlineData(230, 1)]
    public void New_cells_fill_the_width(float width, int places)
    {
        // The widths are 120 plus 110 for each place: 230 gives 1, 450 gives 3 and 670 gives 5.
        // The vertical strip uses the same lengths along its height.
        foreach (var strip in (DepthScroll[])[New(7, out _).UI_Scroll!, NewVertical()])
        {
            var isVertical = strip is VerticalDepthScroll;
            strip.UiRect.SizeDelta = isVertical ? new(200, width) : new(width, 200);
            // The places are counted anew when data is set, even when there is none.
            strip.SetDatas([]);
            Assert.Equal(places, strip.VisibleCellNumber);
        }

        DepthScroll NewVertical()
        {
            var node = new Node("carousel", canvas.Transform);
            node.Add<UiRect>().SizeDelta = new(200, 450);
            new Node("content", node.Transform).Add<UiRect>();
            var strip = node.Add<VerticalDepthScroll>();
            (strip.CellSize, strip.EdgeOffset) = (new(150, 100), new(20, 10));
            // The strip starts up at a length of 450, so the size set by the test is a real
            // change.
            game.World.RunFrames();
            return strip;
        }
    }

    /// <summary>
    /// The way of one step times the number of steps is the distance pulled. -10 x 15 is 150, more
    /// than one cell of 110, and rests at 2. Pulling right from the start returns to 0, and -200
    /// ends at 4, the last entry that still has two behind it.
    /// </summary>
    [Theory]
    [InlineData(-10, 15, 2)]
    [InlineData(-5, 30, 2)]
    [InlineData(5, 20, 0)]
    [InlineData(-40, 5, 4)]
    public void A_released_strip_comes_to_rest_at_a_cell(float way, int drags, int first)
    {
        var list = New(7, out _);
        var strip = list.UI_Scroll!;
        var drag = new PointerEvent { Delta = new(way, 0) };
        strip.OnBeginDrag(drag);
        for (var i = 0; i < drags; i++) strip.OnDrag(drag);
        strip.OnEndDrag(drag);
        game.World.RunFrames(90);
        // The text is cut from the expected entry onwards, so the check is that this entry rests
        // exactly on the first full place.
        Assert.StartsWith($"{first}:60,-20,1", Describe(list)[Describe(list).IndexOf($"{first}:")..]);
    }

    [Theory]
    [InlineData(-30, 0)]
    [InlineData(30, -500)]
    public void A_strip_bears_limits_the_wrong_way_round(float speed, float beyond)
    {
        // One row has a negative speed limit, the other a negative distance beyond the ends. The
        // strip only has to get through a drag and its release without an error.
        var strip = New(7, out _).UI_Scroll!;
        (strip.MaxScrollSpeed, strip.EdgeExtraScrollDistance) = (speed, new(beyond));
        var drag = new PointerEvent { Delta = new(-10, 0) };
        strip.OnBeginDrag(drag);
        for (var i = 0; i < 9; i++) strip.OnDrag(drag);
        strip.OnEndDrag(drag);
        game.World.RunFrames(60);
        Assert.Empty(game.World.TakeErrors());
    }

    /// <summary>They come while the strip moves to a cell, comes to rest or gets other places.</summary>
    [Theory]
    [InlineData("move", 6, 2)]
    [InlineData("move", 3, 0)]
    [InlineData("fling", 6, 2)]
    [InlineData("rest", 6, 2)]
    [InlineData("rest", 3, 0)]
    [InlineData("places", 6, 2)]
    [InlineData("places, back to the first", 6, 2)]
    public void New_cells_stand_still_and_follow_a_drag(string way, int count, int dragged)
    {
        // Thirty entries leave enough way for the strip to be still moving when the new cells
        // come.
        var list = New(30, out _);
        var strip = list.UI_Scroll!;
        var told = 0;
        if (way == "move") strip.MoveToIndex(19);
        else if (way.StartsWith("places")) strip.SetVisibleCellSize(2, places => told = places);
        else Drag(way == "fling" ? -20 : -7, 6);
        game.World.RunFrames(5);
        // Jumps to the start while the change to two places has been under way for five frames.
        if (way.EndsWith("first")) strip.MoveToIndex(0, true);
        game.World.RunFrames(5);
        list.StartUpdateDragInfo(count, (cell, index) => cell.Name = index.ToString());
        // Described before another frame runs: the new cells must stand in their final places
        // straight away.
        var (fresh, places) = (Describe(list), strip.VisibleCellNumber);
        Assert.Equal((way.StartsWith("places") ? (2, 2) : (0, 3)), (told, places));
        Assert.StartsWith(places == 2 ? "0:60,-20,1 1:170,-20,1 2:195,-28,0.5" : "0:60,-20,1 1:170,-20,1 2:280,-20,1", fresh);
        game.World.RunFrames(90);
        // Ninety frames later nothing has moved, so the motion begun for the old cells has been
        // dropped and does not carry the new ones along.
        Assert.Equal(fresh, Describe(list));

        Drag(-10, 15);
        game.World.RunFrames(90);
        // A pull of 150 brings the third of six entries to the front. Three entries fit into three
        // places, so there the strip returns to 0.
        Assert.Contains($"{dragged}:60,-20,1", Describe(list));

        void Drag(float step, int times)
        {
            // One event serves for the whole drag and no frame runs between its steps. Six steps
            // of -7 make 42, less than half a cell, so "rest" has to glide back.
            var drag = new PointerEvent { Delta = new(step, 0) };
            strip.OnBeginDrag(drag);
            for (var i = 0; i < times; i++) strip.OnDrag(drag);
            strip.OnEndDrag(drag);
        }
    }

    /// <param name="steps">"o" opens and "c" closes the panel, "f" flings the strip, "s" is another caller with five places, "n7" gives it seven new cells, a number waits for frames.</param>
    [Theory]
    [InlineData("o 40", "2", 2)]
    [InlineData("o 10 c 80", "2 3", 3)]
    [InlineData("o 10 c 10 o 80", "2 2", 2)]
    [InlineData("o 10 c 80 o 40", "2 3 2", 2)]
    [InlineData("f 2 o 90", "2", 2)]
    [InlineData("o 10 s 80", "2", 2)]
    [InlineData("c 40", "", 3)]
    [InlineData("o 40 n0 c 40 n7", "2 3", 3)]
    [InlineData("n0 o 40 n9", "2", 2)]
    public void The_places_beside_a_panel_follow_the_last_press(string steps, string told, int places)
    {
        var list = New(steps.StartsWith("n0") ? 0 : 7, out _);
        var panel = new Node("panel", canvas.Transform).Add<UiRect>();
        // The panel is 110 wide, exactly one place, so opening it takes the strip from three
        // places to two.
        panel.SizeDelta = new(110, 0);
        list.InitLoopList(panel);
        var strip = list.UI_Scroll!;
        var heard = new List<int>();
        foreach (var step in steps.Split(' '))
        {
            // A press is answered with the number of places once its change is done. A press that
            // is overtaken gets no answer: in "o 10 c 10 o 80" the closing never tells its 3.
            if (step is "o" or "c") list.ActiveTheChildPanel(step == "o", heard.Add);
            else if (step[0] == 'n') list.StartUpdateDragInfo(int.Parse(step[1..]), (cell, index) => cell.Name = index.ToString());
            else if (step == "s") strip.SetVisibleCellSize(5, heard.Add);
            else if (step == "f")
            {
                var drag = new PointerEvent { Delta = new(-20, 0) };
                strip.OnBeginDrag(drag);
                strip.OnDrag(drag);
                strip.OnEndDrag(drag);
            }
            else game.World.RunFrames(int.Parse(step));
        }
        // Closing a panel that was never opened tells nothing, and the other caller's wish for
        // five places changes nothing while the panel is open.
        Assert.Equal((told, places), (string.Join(' ', heard), strip.VisibleCellNumber));
        // A flung strip does not stand at its start, so those steps are left out. With two places
        // the third cell is already crowded, at 170 + 25 = 195.
        if (!steps.Contains('f')) Assert.StartsWith($"0:60,-20,1 1:170,-20,1 {(places == 2 ? "2:195,-28,0.5" : "2:280,-20,1")}", Describe(list));
    }

    [Fact]
    public void Whoever_gets_a_full_place_beside_a_closed_panel_is_told()
    {
        var list = New(7, out var entered);
        list.SetLeftAndRightCount(1, 3);
        list.ActiveTheChildPanel(true);
        game.World.RunFrames(60);
        list.MoveToIndex(5);
        game.World.RunFrames(60);
        // With two places the strip shows 5 and 6. The third place cannot go to a seventh entry
        // beyond the end, so the strip moves back and entry 4 becomes full.
        list.ActiveTheChildPanel(false);
        game.World.RunFrames(90);
        Assert.Equal("4 5 6", string.Join(' ', entered.Order()));
        var cells = list.UI_Scroll!.Transform.Child(0);
        // Being told is not enough: the cell that has just become full must also accept input.
        Assert.All(entered, i => Assert.True(cells.Find(i.ToString())!.Node.Get<UiGroup>()!.Interactable));
    }

    [Fact]
    public void A_drag_that_begins_before_the_strip_has_its_new_places_leaves_it_at_a_cell()
    {
        var list = New(9, out _);
        var strip = list.UI_Scroll!;
        // The change of places and the move are both still to be carried out when the drag begins
        // 15 frames later.
        strip.SetVisibleCellSize(2);
        strip.MoveToIndex(1);
        game.World.RunFrames(15);
        var drag = new PointerEvent { Delta = new(-3, 0) };
        strip.OnBeginDrag(drag);
        for (var i = 0; i < 30; i++)
        {
            strip.OnDrag(drag);
            // A frame after each step lets the change of places go on while the finger is down.
            game.World.RunFrames();
        }
        strip.OnEndDrag(drag);
        game.World.RunFrames(90);
        // No name is given before the colon: it does not matter which cell comes to rest on the
        // first place, only that one does.
        Assert.Contains(":60,-20,1", Describe(list));
    }

    [Fact]
    public void A_ring_of_pictures_glides_and_rests_with_one_in_the_middle()
    {
        var ring = new Node("ring", canvas.Transform).Add<UiRect>().Node;
        var content = new Node("content", ring.Transform).Add<UiRect>();
        for (var i = 0; i < 5; i++) new Node("picture", content).Add<UiRect>();
        var heard = new List<int>();
        var loop = ring.Add<SystemArtLoop>();
        loop.SetCallBack(null, heard.Add);
        game.World.RunFrames(2);
        // The first picture stands in the middle, two follow on the right, and the last two are
        // wrapped round to the left.
        Assert.Equal([-2, 178, 358, -360, -180], Places(content));
        game.Input.Move(500, 100);
        // The pointer is at 500 for a frame before the drag begins, so the move to that place is
        // not part of the pull.
        game.World.RunFrames();
        loop.OnBegin();
        for (var x = 480; x >= 0; x -= 20)
        {
            game.Input.Move(x, 100);
            game.World.RunFrames();
            loop.OnDrag();
        }
        loop.OnDragEnd();
        for (var i = 0; i < 60; i++)
        {
            game.World.RunFrames();
            // Five pictures 180 apart make a ring of 900. A picture more than 450 from the middle
            // should already have changed sides, and this must hold in each frame of the glide.
            Assert.All(Places(content), static x => Assert.InRange(x, -450, 450));
        }
        // The pull to the left brings picture 1 to the middle, told once, at the same -2 where
        // picture 0 began.
        Assert.Equal([1], heard);
        Assert.Equal(-2, Places(content)[1]);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(13)]
    public void In_a_ring_only_the_picture_in_the_middle_can_be_clicked(int count)
    {
        var ring = new Node("ring", canvas.Transform).Add<UiRect>().Node;
        var content = new Node("content", ring.Transform).Add<UiRect>();
        for (var i = 0; i < count; i++) new Node("picture", content).Add<UiRect>().Node.Add<LumoButton>();
        var clicked = new List<int>();
        ring.Add<SystemArtLoop>().SetCallBack(clicked.Add);
        // The clicks are raised on the buttons themselves, so it is the ring that has to turn away
        // those beside the middle.
        foreach (var button in content.Node.GetAll<LumoButton>(Reach.Below)) button.Clicked.Raise();
        Assert.Equal([0], clicked);
    }

    /// <summary>
    /// Neighbours of the middle are 253 away and the next ones 224 further: 253, 477, 701. Init
    /// counts from 0, and 9 is brought back to the last of the five pictures. A selection of -1
    /// changes nothing and tells nothing.
    /// </summary>
    [Theory]
    [InlineData(1, -1, "-253 0 253 477 701")]
    [InlineData(9, -1, "-925 -701 -477 -253 0")]
    [InlineData(1, 3, "-701 -477 -253 0 253")]
    public void A_strip_snaps_to_its_middle(int first, int selected, string expected)
    {
        var strip = new Node("strip", canvas.Transform).Add<SelectMidScroll>();
        strip.Content = new Node("content", strip.Transform).Add<UiRect>();
        for (var i = 0; i < 5; i++) new Node("picture", strip.Content).Add<UiRect>();
        var heard = new List<int>();
        strip.OnSelectMid!.Add(heard.Add);
        strip.Init(first);
        // Selecting comes straight after Init, before any frame has run, and must still win over
        // the first picture.
        strip.Select(selected);
        game.World.RunFrames(60);
        Assert.Equal(expected, string.Join(' ', Places(strip.Content)));
        Assert.Equal(selected < 0 ? [] : [selected], heard);
    }

    private MyDepthScrollList New(int count, out HashSet<int> entered)
    {
        var node = new Node("carousel", canvas.Transform);
        node.Add<UiRect>().SizeDelta = new(450, 200);
        // The content has to be made before the template cell, because Describe takes the first
        // child for it.
        new Node("content", node.Transform).Add<UiRect>();
        var list = node.Add<MyDepthScrollList>();
        list.UI_Scroll = node.Add<HorizontalDepthScroll>();
        // The expected texts rely on this: crowded cells have the one opacity of 0.5 instead of
        // fading step by step.
        list.UI_Scroll.EdgeAlphaStrategy = DepthScroll.EEdgeAlphaStrategy.StableAlphaValue;
        list.template = new Node("cell", node.Transform).Add<UiRect>();
        list.template.SizeDelta = new(100, 150);
        list.template.Node.Add<UiGroup>();
        game.World.RunFrames();
        // A lambda cannot capture an out parameter, so a local variable refers to the same set.
        // Entries are taken out again when they leave, so the set holds those in the middle now.
        var inside = entered = [];
        list.StartUpdateDragInfo(count, (cell, index) => cell.Name = index.ToString(), (index, isIn) => _ = isIn ? inside.Add(index) : inside.Remove(index));
        return list;
    }

    private static string Describe(MyDepthScrollList list)
    {
        var cells = list.UI_Scroll!.Transform.Child(0);
        // The order of the children need not be that of the entries, so cells are sorted by name.
        // Names sort as text, which suits single digits only: "10" would come before "2".
        return string.Join(' ', Enumerable.Range(0, cells.ChildCount).Select(cells.Child).OrderBy(cell => cell.Name).Select(cell =>
            $"{cell.Name}:{MathF.Round(cell.LocalPosition.X)},{MathF.Round(cell.LocalPosition.Y)},{cell.Node.Get<UiGroup>()!.Alpha}"));
    }

    /// <summary>
    /// Reads the pictures in the order of the children, which tells the tests which picture stands
    /// where.
    /// </summary>
    private static float[] Places(UiRect content) =>
        [.. Enumerable.Range(0, content.ChildCount).Select(i => MathF.Round(((UiRect)content.Child(i)).AnchoredPosition.X))];
}
