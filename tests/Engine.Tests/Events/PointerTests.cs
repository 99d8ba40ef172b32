/*
 * Plays scripted mouse, finger, wheel, key and focus input into a small UI world and checks which
 * handlers hear it and in what order. Listen puts an image with a recording component on the
 * canvas, and the handlers of these components append the node's name and the event to the shared
 * list heard. Input is queued first and takes effect when world.Run advances frames, so how calls
 * to Run are placed between input decides what falls into one frame. Most tests then compare the
 * joined list with one expected string, which checks order and completeness at once.
 */
using Engine.Tests.UI;

namespace Engine.Tests.Events;

public sealed class PointerTests : IDisposable
{
    private readonly UiWorld world = new();
    private readonly Canvas canvas;
    /// <summary>
    /// Shared by all recorders of a test, so that the order across nodes shows. A component starts
    /// with a list of its own, so one that is added without Listen must be given this one or its
    /// notes are lost.
    /// </summary>
    private readonly List<string> heard = [];

    /// <summary>
    /// xUnit builds a new instance for each test. The world comes from the field initializer and
    /// therefore exists before the event system and the canvas are created here.
    /// </summary>
    public PointerTests()
    {
        new Node("EventSystem").Add<EventSystem>();
        canvas = world.NewCanvas();
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The position is the lower corner of a square: an item at 50, 50 with size 100 covers 50 to
    /// 150, so a press at 100, 100 hits its middle. The image gives the raycast something to hit,
    /// and T sits on the same node to hear the result.
    /// </summary>
    private T Listen<T>(Transform parent, string name, float x, float y, float size) where T : Component, INotes
    {
        var image = UiWorld.New<Image>(parent, name, x, y, size, size);
        var notes = image.Node.Add<T>();
        notes.Heard = heard;
        return notes;
    }

    /// <summary>
    /// Presses at x, y, moves by each step in a frame of its own and releases. Without steps it is
    /// a plain click. The first two frames let newly added nodes settle before the pointer arrives.
    /// </summary>
    private void Drag(float x, float y, params Vector2[] way)
    {
        world.Run(2);
        world.Input.Move(x, y);
        world.Input.Press();
        world.Run();
        foreach (var step in way)
        {
            // The steps are relative: the parameters are advanced in place, so the second step
            // starts where the first one ended.
            world.Input.Move(x += step.X, y += step.Y);
            world.Run();
        }
        world.Input.Release();
        world.Run(2);
    }

    /// <summary>
    /// The button has no drag handlers, so a drag that starts on it goes up to its parent, the
    /// list. A way of 5 still counts as a click, while 30 is far enough to begin a drag, and then
    /// the button hears Up without Click.
    /// </summary>
    [Theory]
    [InlineData(5, "Button Down, Button Click, Button Up")]
    [InlineData(30, "Button Down, Button Up, List BeginDrag, List Drag, List EndDrag")]
    public void A_swipe_over_a_button_belongs_to_the_list(float way, string expected)
    {
        var list = Listen<DragNotes>(canvas.Transform, "List", 0, 0, 300);
        Listen<ClickNotes>(list.Transform, "Button", 50, 50, 100);
        Drag(100, 100, new Vector2(0, way));
        Assert.Equal(expected, string.Join(", ", heard));
    }

    /// <summary>
    /// From 100 to 130 the pointer stays on the item, which covers 50 to 150, so the release is
    /// still a click although a drag went on.
    /// </summary>
    [Fact]
    public void One_node_may_click_and_drag_and_drops_before_the_drag_ends()
    {
        var item = Listen<ClickNotes>(canvas.Transform, "Item", 50, 50, 100);
        item.Node.Add<DragNotes>().Heard = heard;
        Drag(100, 100, new Vector2(30, 0));
        Assert.Equal("Item Down, Item BeginDrag, Item Drag, Item Click, Item Up, Item EndDrag", string.Join(", ", heard));

        heard.Clear();
        Listen<DropNotes>(canvas.Transform, "Slot", 300, 50, 100);
        // This time the pointer ends at 350, the middle of the slot that covers 300 to 400. The
        // release is off the item, so there is no click, and the slot hears Drop before the item
        // hears EndDrag.
        Drag(100, 100, new Vector2(250, 0));
        Assert.Equal("Item Down, Item BeginDrag, Item Drag, Item Up, Slot Drop, Item EndDrag", string.Join(", ", heard));
    }

    [Fact]
    public void A_lost_focus_ends_everything_without_a_click()
    {
        var item = Listen<ClickNotes>(canvas.Transform, "Item", 50, 50, 100);
        item.Node.Add<DragNotes>().Heard = heard;
        world.Run(2);
        world.Input.Move(100, 100);
        world.Input.Press();
        world.Run();
        world.Input.Move(130, 100);
        world.Run();
        // Down, BeginDrag and Drag are dropped here, so that what follows holds just what the lost
        // focus causes.
        heard.Clear();
        world.Input.Add(f => f.FocusChanged(false));
        world.Run();
        // The button is let go after the focus has ended the press. It must add no second Up and
        // no click.
        world.Input.Release();
        world.Run(2);
        Assert.Equal("Item Up cancelled, Item EndDrag cancelled", string.Join(", ", heard));
    }

    /// <summary>
    /// Both taps are queued before any frame runs, yet neither may be swallowed. Press and release
    /// are spread over frames: the first shows the button down and a touch that began, the second
    /// its release and a touch that ended. Three more frames are enough for the second tap, which
    /// makes two clicks.
    /// </summary>
    [Fact]
    public void A_tap_within_one_collection_is_one_click()
    {
        Listen<ClickNotes>(canvas.Transform, "Item", 50, 50, 100);
        world.Run(2);
        world.Input.Move(100, 100);
        for (var i = 0; i < 2; i++)
        {
            world.Input.Press();
            world.Input.Release();
        }
        world.Run();
        Assert.True(Pointer.WasPressed(PointerButton.Left) && Pointer.IsDown(PointerButton.Left));
        Assert.Equal(TouchPhase.Began, Assert.Single(Pointer.Touches).Phase);
        world.Run();
        Assert.True(Pointer.WasReleased(PointerButton.Left));
        Assert.Equal(TouchPhase.Ended, Assert.Single(Pointer.Touches).Phase);
        world.Run(3);
        Assert.Equal(2, heard.Count(h => h == "Item Click"));
        Assert.Empty(Pointer.Touches);
    }

    /// <summary>The mouse goes from one node to another, presses, turns its wheel, types and leaves the window, all in one frame or each in its own.</summary>
    [Fact]
    public void What_comes_within_a_frame_is_heard_in_order()
    {
        // The items stand side by side at 0, 100 and 200, so 50 + n * 100 is the middle of item n.
        // Each one records clicks, wheel turns and the text typed into it.
        for (var i = 0; i < 3; i++)
        {
            var item = Listen<ClickNotes>(canvas.Transform, $"Item {i}", i * 100, 0, 100);
            item.Node.Add<WheelNotes>().Heard = heard;
            var field = item.Node.Add<TextField>();
            field.Changed.Add(text => heard.Add($"{item.Name} {text}"));
        }
        // The fixed seed makes a failing round come back on the next run.
        var random = new Random(7);
        for (var round = 0; round < 500; round++)
        {
            var steps = new Action[random.Next(2, 7)];
            // Tracks which buttons are down at this point of the plan. After planning it holds
            // those that are still pressed at the end, which Play has to release.
            var (held, place) = (new HashSet<PointerButton>(), random.Next(3));
            for (var i = 0; i < steps.Length; i++)
            {
                var button = random.Next(3) == 0 ? PointerButton.Right : PointerButton.Left;
                var to = random.Next(3);
                if (random.Next(10) == 0)
                {
                    // Losing the focus ends all presses, so the next step for a button has to be a
                    // press again.
                    held.Clear();
                    steps[i] = () => world.Input.Add(f => f.FocusChanged(false));
                    continue;
                }
                // Three of five draws move, turn the wheel or type, the other two use a button.
                // Add succeeds if the button is up and plans a press, otherwise Remove succeeds
                // and plans a release. The guards run now, while planning, so both plays get the
                // very same steps.
                steps[i] = random.Next(5) switch
                {
                    0 => () => world.Input.Move(50 + to * 100, 50),
                    1 => () => world.Input.Add(f => f.WheelTurned(Vector2.UnitY)),
                    2 => () => world.Input.Type("a"),
                    _ when held.Add(button) => () => world.Input.Press(button),
                    _ when held.Remove(button) => () => world.Input.Release(button),
                    _ => () => { }
                    ,
                };
            }
            // The play with a frame after each step is the measure for the one in which all steps
            // arrive together.
            Assert.Equal(Play(1), Play(0));

            // Plays the planned steps once and returns what was heard. It must leave the world as
            // it found it, because the second play and the next round start from there.
            string Play(int framesBetween)
            {
                world.Input.Move(50 + place * 100, 50);
                world.Run(2);
                // Going to the starting place is not part of the comparison.
                heard.Clear();
                foreach (var step in steps)
                {
                    step();
                    if (framesBetween > 0) world.Run(framesBetween);
                }
                world.Run(10);
                // Taken before the tidying up below, whose releases would add notes of their own.
                var told = string.Join(", ", heard);
                foreach (var button in held) world.Input.Release(button);
                EventSystem.Current!.Select(null);
                world.Run(5);
                // Changed reports the whole text, so letters left over from one play would show up
                // in the next.
                foreach (var field in canvas.Node.GetAll<TextField>(Reach.AllBelow)) field.Text = "";
                return told;
            }
        }
    }

    /// <summary>Sixteen moves a frame, a turn of the wheel with each.</summary>
    [Fact]
    public void A_quick_mouse_is_followed_at_once()
    {
        for (var i = 0; i < 1600; i++)
        {
            world.Input.Move(i, 50);
            world.Input.Add(f => f.WheelTurned(Vector2.UnitY));
            // A frame runs after every sixteenth move, at i = 15, 31 and so on.
            if (i % 16 != 15) continue;
            world.Run();
            // The position is that of the last move, with none left waiting. The wheel holds the
            // sum of this frame alone: 16 turns of 10 each make 160, and it starts anew in the
            // next frame.
            Assert.Equal((i, 160), (Pointer.Position.X, Pointer.Wheel.Y));
        }
    }

    /// <summary>
    /// Two pointers with the ids 1 and 2 press different nodes in the same frame. Lifting the
    /// second must click and leave the right node without touching the left one, whose finger stays
    /// down.
    /// </summary>
    [Fact]
    public void Fingers_press_on_their_own_and_leave_when_they_lift()
    {
        Listen<ClickNotes>(canvas.Transform, "Left", 0, 0, 100);
        Listen<ClickNotes>(canvas.Transform, "Right", 200, 0, 100).Node.Add<HoverNotes>().Heard = heard;
        world.Run(2);
        world.Input.Add(f => f.PointerButton(1, PointerButton.Left, true, new(50, 50)));
        world.Input.Add(f => f.PointerButton(2, PointerButton.Left, true, new(250, 50)));
        world.Run();
        world.Input.Add(f => f.PointerButton(2, PointerButton.Left, false, new(250, 50)));
        world.Run();
        Assert.Equal("Left Down, Right Enter, Right Down, Right Click, Right Up, Right Exit", string.Join(", ", heard));
    }

    [Fact]
    public void The_front_most_open_target_is_hit()
    {
        Camera NewCamera(int order)
        {
            var camera = new Node($"Camera {order}").Add<Camera>();
            camera.DrawOrder = order;
            return camera;
        }
        var (low, high) = (NewCamera(1), NewCamera(2));
        // Gives each image a canvas of its own, so that canvas order and camera order can be set
        // against each other.
        Image Add(string name, int order, Camera? by)
        {
            var own = world.NewCanvas(name, order);
            if (by is not null) (own.Mode, own.Camera) = (CanvasMode.Camera, by);
            return UiWorld.New<Image>(own.Transform, name, 0, 0, 200, 200);
        }
        // The camera's draw order outweighs the canvas order: A has by far the highest canvas
        // order but hangs on the lower camera and comes last. C and B share the upper camera, so
        // there 301 beats 1.
        Add("A", 10100, low);
        var b = Add("B", 1, high);
        var c = Add("C", 301, high);
        // The image is moved back by 500 and covers the tested point, but the mask shows just the
        // window from 500 to 550. The images that follow also lie in front of C, and each must be
        // passed over for a different reason.
        var masked = UiWorld.NewRect(c.Canvas!.Transform, "Window", 500, 500, 50, 50);
        masked.Node.Add<RectMask>();
        UiWorld.New<Image>(masked, "Masked away", -500, -500, 200, 200);
        UiWorld.New<Image>(c.Canvas.Transform, "Turned away", 0, 0, 200, 200).Transform.LocalEuler = new(0, 180, 0);
        UiWorld.New<Image>(c.Canvas.Transform, "Disabled", 0, 0, 200, 200).Enabled = false;
        var open = UiWorld.New<UiGroup>(c.Canvas.Transform, "Open", 0, 0, 200, 200);
        open.BlocksRaycasts = false;
        UiWorld.New<Image>(open.Transform, "Let through", 0, 0, 200, 200);
        // No pixel of the texture has been given a colour, so the image does not reach the alpha
        // threshold of 0.5.
        var cornered = UiWorld.New<Image>(c.Canvas.Transform, "Transparent", 0, 0, 200, 200);
        (cornered.Sprite, cornered.AlphaHitThreshold) = (new(new Texture(4, 4), new(0, 0, 4, 4), new(0.5f)), 0.5f);
        world.Run(2);

        var hits = new List<RaycastResult>();
        EventSystem.Current!.Raycast(new() { Position = new(60, 60) }, hits);
        Assert.Equal(["C", "B", "A"], hits.Select(h => h.Node!.Name));

        // The targets stay switched off, so the front moves back step by step: without C it is B,
        // without B as well it is A. Reading hits[0] relies on Raycast emptying the list it is
        // given.
        foreach (var (turned, expected) in new[] { (c, "B"), (b, "A") })
        {
            turned.RaycastTarget = false;
            EventSystem.Current.Raycast(new() { Position = new(60, 60) }, hits);
            Assert.Equal(expected, hits[0].Node!.Name);
        }
    }

    /// <summary>
    /// The recorder in front of the throwing component and the one behind it both hear the click,
    /// the disabled one does not, which makes two. The exception ends up as one logged error that
    /// names the component.
    /// </summary>
    [Fact]
    public void All_enabled_handlers_of_a_node_hear_also_behind_one_that_throws()
    {
        var first = Listen<ClickNotes>(canvas.Transform, "Item", 50, 50, 100);
        first.Node.Add<Broken>();
        first.Node.Add<ClickNotes>().Heard = heard;
        var off = first.Node.Add<ClickNotes>();
        (off.Heard, off.Enabled) = (heard, false);
        Drag(100, 100);
        Assert.Equal(2, heard.Count(h => h == "Item Click"));
        Assert.Contains("Broken", Assert.Single(world.TakeErrors()));
    }

    [Fact]
    public void A_canvas_that_was_taken_off_silences_only_itself()
    {
        Listen<ClickNotes>(canvas.Transform, "Item", 50, 50, 100);
        var bare = UiWorld.New<Canvas>(canvas.Transform, "Bare", 200, 200, 100, 100);
        bare.Node.Add<GraphicRaycaster>();
        world.Run();
        // Removes the canvas component alone. Its node and the raycaster on it stay behind without
        // a canvas, and must neither raise errors nor stop the outer canvas from being hit.
        bare.DestroyNow();
        Drag(100, 100);
        Assert.Contains("Item Click", heard);
        Assert.Empty(world.TakeErrors());
    }

    private interface INotes
    {
        List<string> Heard { get; set; }
    }

    private abstract class Notes : UiComponent, INotes
    {
        public List<string> Heard { get; set; } = [];
        /// <summary>
        /// Yields "Item Up" or, for an event that was broken off, "Item Up cancelled".
        /// </summary>
        protected void Note(string what, PointerEvent e) => Heard.Add($"{Name} {what}{(e.Cancelled ? " cancelled" : "")}");
    }

    private sealed class ClickNotes : Notes, IPointerDown, IPointerClick, IPointerUp
    {
        public void OnPointerDown(PointerEvent e) => Note("Down", e);
        public void OnPointerClick(PointerEvent e) => Note("Click", e);
        public void OnPointerUp(PointerEvent e) => Note("Up", e);
    }

    private sealed class DragNotes : Notes, IBeginDrag, IDrag, IEndDrag
    {
        /// <summary>
        /// The assertions in these handlers stand before Note, so a failing one also leaves a gap
        /// in the list that the test compares.
        /// </summary>
        public void OnBeginDrag(PointerEvent e)
        {
            Assert.NotEqual(Vector2.Zero, e.Delta);
            Note("BeginDrag", e);
        }

        public void OnDrag(PointerEvent e) => Note("Drag", e);

        public void OnEndDrag(PointerEvent e)
        {
            Assert.True(e.Dragging);
            Note("EndDrag", e);
        }
    }

    private sealed class DropNotes : Notes, IDrop
    {
        public void OnDrop(PointerEvent e) => Note("Drop", e);
    }

    private sealed class HoverNotes : Notes, IPointerEnter, IPointerExit
    {
        public void OnPointerEnter(PointerEvent e) => Note("Enter", e);
        public void OnPointerExit(PointerEvent e) => Note("Exit", e);
    }

    private sealed class WheelNotes : Notes, IScroll
    {
        /// <summary>Several turns in a row may come as one.</summary>
        public void OnScroll(PointerEvent e)
        {
            // Looks at the last entry of the shared list: two turns on the same item give one
            // note, but a note of anything else in between starts a new one. This keeps the count
            // independent of how turns are spread over frames.
            if (Heard.LastOrDefault() != $"{Name} Wheel") Heard.Add($"{Name} Wheel");
        }
    }

    private sealed class Broken : UiComponent, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => throw new InvalidOperationException();
    }
}
