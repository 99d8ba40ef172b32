/*
 * Drives pointer input through a ScriptWorld and checks what listeners, carried items, hit areas
 * and raycasters answer. Most tests place nodes, give moves, presses and releases to world.Input,
 * and run frames so that these take effect; the hit area and raycaster tests call their subject
 * directly. Lua handlers append words to the global heard, which Take returns and empties, so an
 * expected string fixes the order of the events as well as their number. Listen builds a single
 * listener, FillBag a scrollable row of three items.
 */
using Engine.Physics;
using Game.Script.Input;

namespace Game.Tests.Script;

public sealed class PointerTests : IDisposable
{
    /// <summary>
    /// xunit creates the class anew for each test case, so a case gets a world of its own, which
    /// Dispose ends.
    /// </summary>
    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The way is measured from 110, so the pointer ends at 159.9 or at 160, both still on the
    /// sign, which reaches from 100 to 200. Losing the click is therefore due to the distance
    /// alone: 50 is already too far, 49.9 is not, and both count as a drag.
    /// </summary>
    [Theory]
    [InlineData(49.9f, "down drag click up ")]
    [InlineData(50f, "down drag up ")]
    public void APointerThatMovesFarDoesNotClick(float way, string expected)
    {
        Listen("Sign", 100, 100);
        world.Input.Move(110, 110);
        world.RunFrames(30);
        world.Input.Press();
        world.RunFrames();
        world.Input.Move(110 + way, 110);
        world.RunFrames();
        world.Input.Release();
        world.RunFrames();
        Assert.Equal(expected, world.Take("heard"));
    }

    [Fact]
    public void QuickPressesAreDoubleClicks()
    {
        Listen("Sign", 100, 100);
        world.Input.Move(110, 110);
        world.RunFrames(30);
        for (var press = 0; press < 4; press++)
        {
            world.Input.Press();
            world.RunFrames(1, 0.05);
            world.Input.Release();
            // The gap after the third press is 0.5 instead of 0.2, so the fourth press starts
            // afresh. The second and the third come 0.25 after the press before them and are both
            // double, so a double click can itself be followed by another. The word double is
            // heard before down, which means it is told at the press and not at the release.
            world.RunFrames(1, press == 2 ? 0.5 : 0.2);
        }
        Assert.Equal("down click up double down click up double down click up down click up ", world.Take("heard"));
    }

    [Fact]
    public void AHeldPressRepeatsAndIsNoClick()
    {
        var sign = Listen("Sign", 100, 100);
        var frames = new List<int>();
        var frame = 0;
        // The lambda captures the variable, not its value, and the loop below counts in that same
        // variable, so a report stores the frame it came in. After the loop it stands at 19; a
        // repeat after the release would add 19 to the list and fail the test.
        sign.onLongPress = _ => frames.Add(frame);
        world.Input.Move(110, 110);
        world.RunFrames(30);
        world.Input.Press();
        for (frame = 1; frame <= 18; frame++) world.RunFrames(1, 0.04);
        world.Input.Release();
        world.RunFrames(5);
        // With frames of 0.04 the reports come at 0.52, 0.60 and 0.72. That fits marks at 0.5, 0.6
        // and 0.7, each met by the first frame that reaches it; frame 17, at 0.68, is still too
        // early. Counting 0.1 from the last report would give frame 16 instead of 15.
        Assert.Equal([13, 15, 18], frames);
        Assert.Equal("down up ", world.Take("heard"));
    }

    /// <param name="goes">The handler of the first click destroys its node.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClicksAndPressesCanGoThroughToWhatLiesBeneath(bool goes)
    {
        // What is placed last lies on top, so the signs are made from the bottom up and First is
        // the one the pointer meets. Listen also binds Lua handlers, which the assignments below
        // replace for click, down and drag.
        var third = Listen("Third", 100, 100);
        var second = Listen("Second", 100, 100);
        var first = Listen("First", 100, 100);
        var heard = new List<string>();
        foreach (var sign in (EventTriggerListener[])[first, second, third])
        {
            sign.onClick = (node, _) => heard.Add("click " + node.Name);
            sign.onDown = (node, _) => heard.Add("down " + node.Name);
            sign.onDrag = (node, _) => heard.Add("drag " + node.Name);
        }
        // Added with +=, this runs after the handler that writes the name down, so "click First"
        // is recorded before the node goes. The click must then still reach Second, although its
        // first receiver no longer exists.
        if (goes) first.onClick += (node, _) => node.DestroyNow();
        first.clickPenetrate = first.penetrate = true;
        world.Input.Move(110, 110);
        world.RunFrames();
        world.Input.Press();
        world.RunFrames();
        world.Input.Release();
        world.RunFrames();
        // The click goes on to Second, whose clickPenetrate is not set here, and not further to
        // Third. The drag reaches both nodes beneath, though the pointer stays at 110 and neither
        // of them hears a down.
        Assert.Equal(["down First", "drag Second", "drag Third", "click First", "click Second"], heard);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void AListenerThatGoesLetsGoOfItsScreen()
    {
        var sign = Listen("Sign", 100, 100);
        // The handler throws on purpose: the listener must drop its own handlers all the same, and
        // the exception must land among the world's errors instead of reaching the caller of
        // DestroyNow. The field is static, so it is set back to null for whatever runs next.
        EventTriggerListener.destroyingEvent = _ => throw new InvalidOperationException("no");
        sign.Node.DestroyNow();
        EventTriggerListener.destroyingEvent = null;
        Assert.Null(sign.onClick);
        Assert.Single(world.TakeErrors());
    }

    [Fact]
    public void ScriptsHearManyNodesThroughOneFunction()
    {
        var sign = world.Place<Image>("Sign", 100, 100, 100, 100).Node;
        world.Globals.Set("sign", sign);
        // Id 6 is registered after id 5 for the same kind 0, and the click below is heard as 6:0
        // only, so the later id replaces the earlier one. A node and its Transform lead to the
        // same listener. Kind 14 is heard through onLongPress, and kind 15 with true sets
        // penetrate.
        world.Run("""
            heard = ""
            local bridge = app.EventTriggerCsListener
            bridge._baseEventDataEvent = function(id, kind, data) heard = heard .. id .. ":" .. kind .. (data and "" or " empty") .. " " end
            bridge._pointerEventDataEvent = function(id, kind, data) heard = heard .. "engine " .. kind .. " " end
            bridge._objectDestroyEvent = function(id) heard = heard .. (id == sign.InstanceId and "gone " or "?") end
            bridge.SetEventTriggerListenerEvent(5, sign, 0, false)
            bridge.SetEventTriggerListenerEvent(6, sign.Transform, 0, false)
            bridge.SetEventTriggerListenerEvent(6, sign, 14, false)
            bridge.SetEventTriggerListenerEvent(6, sign, 15, true)
            bridge.AddEngineEvent(6, sign, bridge.GetEventTriggerId(app.EventKind.Down))
            bridge.AddEngineEvent(6, sign, 1)
            """);
        var listener = EventTriggerListener.GetOnly(sign)!;
        Assert.True(listener.penetrate);
        // A long press brings no event data, so the Lua function gets nil and writes "empty"; the
        // click after it brings a PointerEvent and does not.
        listener.onLongPress!(sign);
        listener.OnPointerClick(new PointerEvent());
        // AddEngineEvent was called twice for kind 1, once with the id looked up by name. The two
        // are not merged, so a single Down is heard twice.
        EventSystem.Send(sign, EventKind.Down, new PointerEvent());
        sign.DestroyNow();
        Assert.Equal("6:14 empty 6:0 engine 1 engine 1 gone ", world.Take("heard"));
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>Held still the item is carried, moved at once the list scrolls.</summary>
    [Theory]
    [InlineData(16, 40, "drag 2 List, drag 2 List, end 2 3 List List, ")]
    [InlineData(9, 0, "")]
    public void AnItemIsPickedUpByHoldingIt(int firstPress, int secondPress, string expected)
    {
        FillBag();
        // 150 lies in the second slot, which spans 100 to 200, and 260 in the third. The reports
        // count slots from one, hence 2 and 3.
        world.Input.Move(150, 50);
        world.RunFrames(2);
        world.Input.Press();
        world.RunFrames(firstPress);
        // Zero splits the hold into two presses of 9 frames. Together they exceed the 16 that pick
        // an item up, yet nothing is heard, so a release starts the count again. Any other value
        // moves the held item to the third slot.
        if (secondPress == 0)
        {
            world.Input.Release();
            world.RunFrames();
            world.Input.Press();
            world.RunFrames(firstPress);
        }
        else
        {
            world.Input.Move(260, 50);
            world.RunFrames();
        }
        world.Input.Release();
        world.RunFrames();
        Assert.Equal(expected, world.Take("heard"));
        Assert.Empty(world.TakeErrors());
    }

    /// <param name="frames">16 are enough to pick the item up.</param>
    /// <param name="happens">While the item is held over the next one.</param>
    [Theory]
    [InlineData(16, "nothing", "end 2 3 List List, ")]
    [InlineData(16, "hidden", "end, ")]
    [InlineData(16, "destroyed", "end, ")]
    [InlineData(16, "focus lost", "end, ")]
    [InlineData(16, "right click", "end 2 3 List List, ")]
    [InlineData(16, "second finger", "end 2 3 List List, ")]
    [InlineData(9, "hidden", "")]
    [InlineData(9, "focus lost", "")]
    public void AnItemIsCarriedOnlyWhileSomebodyHoldsIt(int frames, string happens, string expected)
    {
        var item = FillBag()[1].Node;
        Pointer.MultiTouch = true;
        world.Input.Move(150, 50);
        world.RunFrames(2);
        world.Input.Press();
        world.RunFrames(frames);
        if (frames == 16) world.Input.Move(260, 50);
        world.RunFrames();
        // Drops what was heard during the pick-up and the move, so the expected string holds only
        // what follows. Drag reports that still come are cut out by the Replace at the end, so
        // their number does not matter.
        world.Take("heard");
        switch (happens)
        {
            case "hidden": item.Active = false; break;
            case "destroyed": item.DestroyNow(); break;
            case "focus lost": world.Input.Add(f => f.FocusChanged(false)); break;
            case "right click":
                // The right button goes down and up over the second slot while the left one stays
                // down. This must not end the carry, and since the pointer then returns to 260,
                // the left release still reports slot 3.
                world.Input.Move(160, 50);
                world.Input.Press(PointerButton.Right);
                world.RunFrames();
                world.Input.Release(PointerButton.Right);
                world.RunFrames();
                world.Input.Move(260, 50);
                break;
            case "second finger":
                // Pointer 3 is held for 20 frames, longer than a pick-up takes, and let go over
                // the first slot. The carry belongs to the pointer that began it, so the end still
                // names slot 3 and is heard once.
                world.Input.Add(f => f.PointerButton(3, PointerButton.Left, true, new(150, 50)));
                world.RunFrames(20);
                world.Input.Add(f => f.PointerMoved(3, new(50, 50)));
                world.RunFrames();
                world.Input.Add(f => f.PointerButton(3, PointerButton.Left, false, new(50, 50)));
                break;
        }
        world.RunFrames();
        // The press is still down when the item is shown again, and the 20 frames that follow
        // would be enough for a new pick-up. None may begin: the rows with 9 frames expect no word
        // at all, the others a single end.
        if (happens == "hidden") item.Active = true;
        world.RunFrames(20);
        world.Input.Release();
        world.RunFrames();
        Assert.Equal(expected, world.Take("heard").Replace("drag 2 List, ", ""));
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void ASwipeEndsWithTheItemThatItBeganOn()
    {
        var item = FillBag()[1];
        var list = item.mScrollRect!;
        // The content is 400 wide like the list itself, so it has no room to scroll, and a shift
        // can only be a pull beyond its edge that springs back.
        list.Content = world.Place<Image>("content", 0, 0, 400, 100, list.Transform).UiRect;
        // As the first child it lies beneath the slots, so the pointer still meets the item and
        // not the content.
        list.Content.SiblingIndex = 0;
        world.Input.Move(150, 50);
        world.RunFrames(2);
        world.Input.Press();
        world.RunFrames();
        world.Input.Move(290, 50);
        world.RunFrames(2);
        // The pointer went from 150 to 290, so 140 is the most the content can have followed.
        Assert.InRange(list.Content.AnchoredPosition.X, 20, 140);
        // The button is never released here: hiding the item must by itself end the swipe, or the
        // content would stay pulled out instead of returning to 0.
        item.Node.Active = false;
        world.RunFrames(60);
        Assert.Equal(0, list.Content.AnchoredPosition.X, 1f);
    }

    [Fact]
    public void AHitAreaIsMadeOfPieces()
    {
        var camera = new Node("Camera").Add<Camera>();
        camera.Orthographic = true;
        // Half the screen height as orthographic size makes one world unit one pixel.
        camera.OrthographicSize = Screen.Height / 2f;
        var image = new Node("Area") { Active = false };
        var area = image.Add<UICustomRaycastAreaImage>();
        // The boxes are centred on their nodes: the first two cover -50 to 50 and 50 to 150, the
        // one to subtract 100 to 200. So 0 and 90 hit, 120 lies in the second box but is taken
        // away again, and -60 is outside. The literal 0 converts to the enum's zero value, the
        // kind that adds.
        foreach (var (type, x) in ((UICustomRaycastSubAreaType, float)[])[(0, 0), (0, 100), (UICustomRaycastSubAreaType.subtract, 150)])
        {
            var piece = new Node("piece", image.Transform);
            piece.Transform.LocalPosition = new(x, 0, 0);
            var box = piece.Add<FlatBox>();
            box.Size = new(100, 100);
            var part = piece.Add<UICustomRaycastSubArea>();
            (part.Type, part.Collider2D) = (type, box);
            area.SubArea2DList.Add(part);
        }
        image.Active = true;
        Assert.Equal([true, true, false, false], ((float[])[0, 90, 120, -60]).Select(x => area.IsRaycastLocationValid(At(x), camera)));
        // This point was a hit above, so the false comes from the missing camera alone.
        Assert.False(area.IsRaycastLocationValid(At(0), null));

        Vector2 At(float x)
        {
            var seen = camera.WorldToScreen(new(x, 0, 10));
            return new(seen.X, seen.Y);
        }
    }

    [Fact]
    public void TheQuickRaycasterReportsOnlyTheTopMost()
    {
        world.Canvas.Node.Get<GraphicRaycaster>()!.DestroyNow();
        var raycaster = world.Canvas.Node.Add<LumoGraphicRaycaster>();
        Image below = world.Place<Image>("below", 100, 100, 100, 100), above = world.Place<Image>("above", 100, 100, 50, 50);
        world.RunFrames();
        // The four casts append to one list, so the final comparison also proves that two of them
        // add nothing: 20 lies outside both images, and display 1 gets no hit at a place that hits
        // without it. At 120 both images lie under the pointer and the upper one is reported; 180
        // is past its end at 150.
        var hits = new List<RaycastResult>();
        raycaster.Raycast(new PointerEvent { Position = new(120, 120) }, hits);
        raycaster.Raycast(new PointerEvent { Position = new(180, 180) }, hits);
        raycaster.Raycast(new PointerEvent { Position = new(20, 20) }, hits);
        raycaster.Raycast(new PointerEvent { Position = new(120, 120), Display = 1 }, hits);
        Assert.Equal([above.Node, below.Node], hits.Select(hit => hit.Node));
    }

    /// <summary>The raycaster remembers the first camera, which no longer shows anything.</summary>
    [Theory]
    [InlineData(CanvasMode.Camera, 0)]
    [InlineData(CanvasMode.World, 1)]
    public void AWindowThatGetsAnotherCameraKeepsItsButtons(CanvasMode mode, int hitsThroughTheSecond)
    {
        world.Canvas.Node.Get<GraphicRaycaster>()!.DestroyNow();
        Camera first = new Node("first").Add<Camera>(), second = new Node("second").Add<Camera>();
        second.Transform.Position = new(5000, 0, 0);
        var raycaster = world.Canvas.Node.Add<LumoGraphicRaycaster>();
        world.Canvas.Mode = mode;
        var button = world.Place<Image>("button", 100, 100, 100, 100);
        var hits = new List<RaycastResult>();
        void Press(Camera camera)
        {
            // Raycast appends to the list, so it is emptied first and a check counts one press
            // only.
            hits.Clear();
            var place = camera.WorldToScreen(button.UiRect.PointToWorld(new(50, 50, 0)));
            raycaster.Raycast(new PointerEvent { Position = new(place.X, place.Y) }, hits);
        }
        foreach (var camera in (Camera[])[first, second])
        {
            world.Canvas.Camera = camera;
            // A canvas in the world does not follow its camera, so the test carries it to 800 in
            // front of the current one.
            if (mode == CanvasMode.World) world.Canvas.Transform.Position = camera.Transform.Position + new Vector3(0, 0, 800);
            world.RunFrames();
            Press(camera);
            Assert.Same(button.Node, Assert.Single(hits).Node);
            Assert.Same(camera, raycaster.EventCamera);
            // The second round thus runs with the first camera off. EventCamera has to follow the
            // canvas to the second camera, while TargetCamera keeps the first.
            first.Enabled = false;
        }
        Assert.Same(first, raycaster.TargetCamera);

        // what the canvas names is off; the one that is set sees the world, but no canvas of another camera
        (world.Canvas.Camera, raycaster.TargetCamera) = (first, second);
        Press(second);
        Assert.Equal(hitsThroughTheSecond, hits.Count);
        second.Enabled = false;
        Press(second);
        Assert.Empty(hits);
    }

    /// <summary>Three items in a row, whose view writes down what it hears.</summary>
    private ItemOnDrag[] FillBag()
    {
        // Drop writes the two indexes only if the report has a ToIndex. A carry that is broken off
        // has none and leaves the bare word "end".
        world.Run("""
            heard = ""
            local view = {}
            function view.Drag(self, report) heard = heard .. "drag " .. report.Index .. " " .. report.From .. ", " end
            function view.Drop(self, report)
              heard = heard .. (report.ToIndex and "end " .. report.FromIndex .. " " .. report.ToIndex .. " " .. report.From .. " " .. report.To or "end") .. ", "
            end
            app.luaComponent.GetViewTable = function(name) return name == "Bag" and view or nil end
            """);
        var bag = world.Place<Image>("Bag", 0, 0, 400, 100);
        Game.Script.LuaBehaviour.AddLuaBehaviour(bag, "Bag");
        var list = bag.Node.Add<ScrollArea>();
        return [.. Enumerable.Range(0, 3).Select(i =>
        {
            var slot = world.Place<Image>(i.ToString(), i * 100, 0, 100, 100, bag.Transform);
            var node = world.Place<Image>("item", 0, 0, 90, 90, slot.Transform).Node;
            // The node is off while the component gets its fields, so that nothing it does on
            // waking finds them unset.
            node.Active = false;
            var item = node.Add<ItemOnDrag>();
            (item.UIRoot, item.CtrlRoot, item.mScrollRect) = (bag.Transform, bag.Transform, list);
            (item.DragFuncName, item.EndDragFuncName) = ("Drag", "Drop");
            node.Active = true;
            return item;
        })];
    }

    /// <summary>
    /// A call points the global sign at the new listener and empties heard, so earlier words are
    /// lost. The handlers stay bound to their listener, since sign is needed only while the chunk
    /// runs.
    /// </summary>
    private EventTriggerListener Listen(string name, float x, float y)
    {
        var listener = EventTriggerListener.Get(world.Place<Image>(name, x, y, 100, 100).Node);
        world.Globals.Set("sign", listener);
        world.Run("""
            heard = ""
            local function note(word) return function(node, data) heard = heard .. word .. " " end end
            sign.onClick, sign.onDown, sign.onUp, sign.onDrag, sign.onDoubleClick = note "click", note "down", note "up", note "drag", note "double"
            """);
        return listener;
    }
}
