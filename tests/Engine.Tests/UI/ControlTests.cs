/*
 * Drives buttons, sliders, toggles, scroll areas and text fields as a user would: input is queued
 * on world.Input, and the next world.Run hands it to the event system. The constructor gives each
 * test one EventSystem and one canvas. The Press helper covers the usual case of laying out first
 * and pressing afterwards. Tests that need no pointer call the control directly.
 */
namespace Engine.Tests.UI;

public sealed class ControlTests : IDisposable
{
    private readonly UiWorld world = new();
    private readonly Canvas canvas;

    public ControlTests()
    {
        new Node("EventSystem").Add<EventSystem>();
        canvas = world.NewCanvas();
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Each step queues or sets one thing, runs a frame and compares the state. A press that is
    /// dragged off and back stays the button's own, so it shows Pressed again and its release is
    /// the one click. The later press and release fall on a disabled group and must not count.
    /// </summary>
    [Fact]
    public void A_button_shows_and_obeys_its_state()
    {
        var group = UiWorld.New<UiGroup>(canvas.Transform, "Group", 0, 0, 200, 200);
        var button = UiWorld.New<Image>(group.Transform, "Button", 0, 0, 100, 100).Node.Add<Button>();
        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        world.Run(2);
        (Action Do, ControlState State)[] steps =
        [
            (() => world.Input.Move(50, 50), ControlState.Highlighted),
            (() => world.Input.Press(), ControlState.Pressed),
            (() => world.Input.Move(150, 50), ControlState.Normal),
            (() => world.Input.Move(50, 50), ControlState.Pressed),
            (() => world.Input.Release(), ControlState.Highlighted),
            (() => group.Interactable = false, ControlState.Disabled),
            (() => world.Input.Press(), ControlState.Disabled),
            (() => world.Input.Release(), ControlState.Disabled),
            (() => group.Interactable = true, ControlState.Highlighted),
            (() => button.Interactable = false, ControlState.Disabled),
        ];
        foreach (var (act, state) in steps)
        {
            act();
            world.Run();
            Assert.Equal(state, button.State);
        }
        Assert.Equal(1, clicks);
        // The state is compared after one frame but the tint only after ten more, which leaves
        // time for a colour that changes gradually.
        world.Run(10);
        Assert.Equal(button.Look.Disabled.Color, button.TargetGraphic!.Renderer.Tint);
    }

    /// <summary>
    /// The share is (value - min) / (max - min), as 5 of 0 to 10 gives 0.5. Values beyond the
    /// limits, infinity included, stop at the nearest limit, and NaN becomes the minimum. Equal
    /// limits must give 0 and not a division by zero.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 5, 5, 0.5f)]
    [InlineData(0, 10, 50, 10, 1)]
    [InlineData(2, 10, float.NaN, 2, 0)]
    [InlineData(3, 3, 3, 3, 0)]
    [InlineData(0, 10, float.PositiveInfinity, 10, 1)]
    public void A_slider_keeps_to_its_limits(float min, float max, float value, float expected, float share)
    {
        var slider = UiWorld.New<Slider>(canvas.Transform, "Slider", 0, 0, 100, 10);
        slider.Fill = new Node("Fill", slider.Transform).Add<UiRect>();
        (slider.Max, slider.Min, slider.Value) = (max, min, value);
        Assert.Equal((expected, share), (slider.Value, slider.Fill.AnchorMax.X));
    }

    [Fact]
    public void A_group_keeps_one_toggle_on()
    {
        var group = canvas.Node.Add<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i => UiWorld.New<Image>(canvas.Transform, "Toggle", i * 100, 0, 100, 100).Node.Add<Toggle>()).ToArray();
        foreach (var toggle in toggles) toggle.Group = group;
        var raised = new List<bool>();
        toggles[0].Changed.Add(raised.Add);
        toggles[0].IsOn = true;
        toggles[1].IsOn = true;
        // Switching on the second toggle makes the group switch off the first, which raises
        // Changed on it with false.
        Assert.Equal([true, false], raised);
        // A click on the toggle that is on would switch it off; the group refuses this until
        // AllowNone is set.
        toggles[1].OnPointerClick(new());
        Assert.True(toggles[1].IsOn);
        group.AllowNone = true;
        toggles[1].OnPointerClick(new());
        Assert.DoesNotContain(toggles, t => t.IsOn);
    }

    [Fact]
    public void A_button_that_switches_itself_off_is_left_with_its_plain_look()
    {
        var button = UiWorld.New<Image>(canvas.Transform, "Button", 0, 0, 100, 100).Node.Add<Button>();
        // The button is disabled from inside its own click, in the middle of handling the release.
        // Its tint must still end at the normal colour and not stay at that of a pressed or
        // highlighted button.
        button.Clicked.Add(() => button.Enabled = false);
        Press(50, 50);
        world.Input.Release();
        world.Run(10);
        Assert.Equal(button.Look.Normal.Color, button.TargetGraphic!.Renderer.Tint);
    }

    [Fact]
    public void What_is_not_shown_takes_no_touch()
    {
        var camera = new Node("Camera").Add<Camera>();
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera);
        var button = UiWorld.New<Image>(canvas.Transform, "Button", 0, 0, 100, 100).Node.Add<Button>();
        // A canvas in camera mode is shown through its camera, so with the camera off the button
        // is not on screen and must not take the press.
        camera.Enabled = false;
        Press(50, 50);
        Assert.False(button.IsPressed);
        world.Input.Release();
        camera.Enabled = true;
        world.Run();
        Press(50, 50);
        Assert.True(button.IsPressed);
    }

    [Fact]
    public void What_a_removed_canvas_held_belongs_to_the_one_above()
    {
        var inner = UiWorld.New<Canvas>(canvas.Transform, "Inner", 0, 0, 200, 200);
        var button = UiWorld.New<Image>(inner.Transform, "Button", 0, 0, 100, 100).Node.Add<Button>();
        world.Run();
        // The canvas is off for a whole frame before it is destroyed, so the button has to find
        // the outer canvas even though the inner one held nothing on screen by then.
        inner.Enabled = false;
        world.Run();
        inner.DestroyNow();
        Press(50, 50);
        Assert.True(button.IsPressed);
    }

    [Fact]
    public void An_event_system_that_was_off_holds_nothing()
    {
        var area = UiWorld.New<Image>(canvas.Transform, "Area", 0, 0, 300, 300).Node.Add<ScrollArea>();
        area.Content = UiWorld.NewRect(area.Transform, "Content", 0, 0, 300, 3000);
        var events = EventSystem.Current!;
        Press(50, 50);
        world.Input.Move(50, 100);
        world.Run();
        // The button is released while the event system is off, in the middle of a drag. If the
        // drag survived, the later pointer move would still pull the content.
        events.Enabled = false;
        world.Input.Release();
        world.Run();
        events.Enabled = true;
        // Stopping the movement and waiting 60 frames takes out what the first drag left behind,
        // so any difference after the next move can only come from a drag still held.
        area.StopMovement();
        world.Run(60);
        var place = area.Content.AnchoredPosition;
        world.Input.Move(50, 250);
        world.Run(2);
        Assert.Equal(place, area.Content.AnchoredPosition);
    }

    [Fact]
    public void A_hint_stays_away_when_its_field_was_filled_behind_a_closed_window()
    {
        var window = UiWorld.NewRect(canvas.Transform, "Window", 0, 0, 300, 300);
        var field = UiWorld.New<Image>(window, "Field", 0, 0, 200, 40).Node.Add<TextField>();
        field.Label = world.NewLabel(field.Transform, "");
        var hint = world.NewLabel(field.Transform, "your name");
        field.Placeholder = hint;
        world.Run();
        var texts = Texts();
        window.Node.Active = false;
        field.Text = "Ada";
        window.Node.Active = true;
        world.Run(2);
        // The first count, 9, is the hint with its space; the second, 3, is "Ada" alone. A hint
        // that came back with the window would make it 12.
        Assert.Equal(("Ada", 9, 3), (field.Text, texts, Texts()));

        // Counts characters as quads of six indices, among the draws of the font shader only, so
        // the field's picture is left out.
        int Texts() => world.Device.Passes.SelectMany(pass => pass.Draws).Where(draw => draw.Shader == "UI/Default Font").Sum(draw => draw.Indices) / 6;
    }

    /// <summary>
    /// The first frame lays out and registers what the test has just built; without it the press
    /// could meet controls that are not in place yet.
    /// </summary>
    private void Press(float x, float y)
    {
        world.Run();
        world.Input.Move(x, y);
        world.Input.Press();
        world.Run();
    }

    /// <summary>
    /// A listener that throws must not keep the later ones from being called. Once is added twice
    /// but heard once, and Always, added during the first raise, is first called in the second.
    /// </summary>
    [Fact]
    public void Listeners_may_come_and_go_while_they_are_called()
    {
        var signal = new Signal<int>();
        var heard = new List<string>();
        void Once(int n)
        {
            heard.Add($"once {n}");
            signal.Remove(Once);
            signal.Add(Always);
        }
        void Always(int n) => heard.Add($"always {n}");
        signal.Add(_ => throw new InvalidOperationException("broken"));
        signal.Add(Once);
        signal.Add(Once);
        signal.Raise(1);
        signal.Raise(2);
        Assert.Equal(["once 1", "always 2"], heard);
        Assert.All(world.TakeErrors(), e => Assert.Contains("broken", e));
    }
}
