/*
 * Checks the keyboard side of the UI: which node is selected, and how typed text, compositions and
 * keys reach a TextField. Each test builds its nodes on one canvas, queues input in world.Input
 * and runs frames, since input takes effect when a frame handles it. Callbacks write into the
 * shared list heard, whose order shows what happened first. Clicks also go through the queue, and
 * give a field its focus.
 */
using Engine.Tests.UI;

namespace Engine.Tests.Events;

public sealed class KeyTests : IDisposable
{
    private readonly UiWorld world = new();
    private readonly Canvas canvas;
    private readonly List<string> heard = [];

    public KeyTests()
    {
        new Node("EventSystem").Add<EventSystem>();
        canvas = world.NewCanvas();
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The field notes each change as the bare text and each end of editing with "ended " before
    /// it, so heard shows both in order.
    /// </summary>
    private TextField NewField()
    {
        var field = UiWorld.New<Image>(canvas.Transform, "Field", 0, 0, 200, 40).Node.Add<TextField>();
        field.Label = world.NewLabel(field.Transform, "");
        field.Changed.Add(t => heard.Add(t));
        field.EditEnded.Add(t => heard.Add("ended " + t));
        return field;
    }

    /// <summary>
    /// Press and release are handled in frames of their own, so both states are seen.
    /// </summary>
    private void Click(float x, float y)
    {
        world.Input.Move(x, y);
        world.Input.Press();
        world.Run();
        world.Input.Release();
        world.Run();
    }

    [Fact]
    public void The_old_selection_hears_first_and_nothing_selects_meanwhile()
    {
        Node Add(string name, float x)
        {
            var notes = UiWorld.New<Image>(canvas.Transform, name, x, 0, 50, 50).Node.Add<SelectNotes>();
            notes.Heard = heard;
            return notes.Node;
        }
        var (a, b) = (Add("A", 0), Add("B", 100));
        world.Run(2);
        EventSystem.Current!.Select(a);
        EventSystem.Current.Select(b);
        Assert.Equal(["A on", "A off", "B on"], heard);
        // The point lies on B, which is selected already and stays so. The click at 600, 600 hits
        // nothing and clears the selection.
        Click(120, 20);
        Assert.True(EventSystem.Current.Selected == b);
        Click(600, 600);
        Assert.Null(EventSystem.Current.Selected);
        Assert.Equal("B off", heard[^1]);

        // A now tries to select B from within its own OnSelect. That is refused with one error,
        // and A stays selected.
        a.Get<SelectNotes>()!.Next = b;
        EventSystem.Current.Select(a);
        Assert.Single(world.TakeErrors());
        Assert.True(EventSystem.Current.Selected == a);
    }

    [Fact]
    public void Typing_goes_through_the_composition_into_the_field()
    {
        var field = NewField();
        world.Run(2);
        Click(100, 20);
        Assert.True(field.IsFocused && world.Input.TextInputOn);

        world.Input.Type("ab");
        // Text still being composed shows in the label but is not yet part of Text. The Backspace
        // that follows belongs to the composition and takes nothing from the field.
        world.Input.Add(f => f.CompositionChanged("ni"));
        world.Run();
        Assert.Equal(("ab", "abni", "ni"), (field.Text, field.Label!.Text, Keyboard.Composition));
        world.Input.Key(KeyCode.Backspace);
        world.Run();
        Assert.Equal("ab", field.Text);
        // The click inside the field ends the composition, and "ni" does not enter the text.
        Click(190, 20);
        world.Input.Type("你");
        world.Run();
        Assert.Equal(("ab你", "ab你", ""), (field.Text, field.Label.Text, Keyboard.Composition));

        (KeyCode Key, string Text)[] keys = [(KeyCode.Left, "ab你"), (KeyCode.Backspace, "a你"), (KeyCode.Home, "a你"), (KeyCode.Delete, "你"), (KeyCode.End, "你")];
        // Left puts the caret before the last sign, so Backspace takes "b". Home and Delete then
        // take "a".
        foreach (var (key, text) in keys)
        {
            world.Input.Key(key);
            world.Run();
            Assert.Equal(text, field.Text);
        }
        heard.Clear();
        // The line break comes in as a space, and the whole paste reports one change.
        world.Input.ClipboardText = "x\ny😀";
        world.Input.Key(KeyCode.V, KeyModifiers.Control);
        world.Run();
        Assert.Equal("你x y😀", field.Text);
        Assert.Equal([field.Text], heard);
        // Three presses within one frame must all count. They take the emoji, which is two chars
        // but goes as one, then "y" and the space.
        for (var i = 0; i < 3; i++) world.Input.Add(f => f.KeyChanged(KeyCode.Backspace, true, KeyModifiers.None));
        world.Run();
        Assert.Equal("你x", field.Text);
    }

    [Fact]
    public void Return_ends_editing_once_and_submits_nothing()
    {
        var field = NewField();
        world.Run(2);
        Click(100, 20);
        world.Input.Type("a");
        world.Input.Key(KeyCode.Return);
        world.Run(2);
        Assert.Equal(["a", "ended a"], heard);
        Assert.False(field.IsFocused || world.Input.TextInputOn);
        world.Input.Type("lost");
        world.Run();
        Assert.Equal("a", field.Text);

        // The field is still selected, so Return starts editing again. Escape then brings back the
        // text from before, "a".
        world.Input.Key(KeyCode.Return);
        world.Run();
        Assert.True(field.IsFocused);
        world.Input.Type("b");
        world.Input.Key(KeyCode.Escape);
        world.Run();
        Assert.Equal((false, "a"), (field.IsFocused, field.Text));
    }

    [Fact]
    public void Return_does_not_press_what_the_end_of_editing_selects()
    {
        var field = NewField();
        var button = UiWorld.New<Image>(canvas.Transform, "Button", 300, 0, 50, 50).Node.Add<Button>();
        button.Clicked.Add(() => heard.Add("clicked"));
        // The button is selected while the Return that ended editing is still being handled. The
        // same key press must not go on to click it.
        field.EditEnded.Add(_ => EventSystem.Current!.Select(button.Node));
        world.Run(2);
        Click(10, 10);
        heard.Clear();
        world.Input.Key(KeyCode.Return);
        world.Run(2);
        Assert.Equal(["ended "], heard);
        Assert.Same(button.Node, EventSystem.Current!.Selected);
    }

    [Fact]
    public void A_limit_and_a_check_decide_what_comes_in()
    {
        var field = NewField();
        (field.CharacterLimit, field.Validate) = (4, (_, _, c) => char.IsDigit(c) ? '\0' : char.ToUpperInvariant(c));
        world.Run(2);
        Click(100, 20);
        world.Input.Type("a1bc😀d");
        world.Run();
        Assert.Equal("ABCD", field.Text);
    }

    /// <summary>The limit came when the text was there.</summary>
    [Theory]
    [InlineData(KeyCode.V, "", "abcdefgh")]
    [InlineData(KeyCode.V, "xy", "abcdefgh")]
    [InlineData(KeyCode.Backspace, "", "abcdefg")]
    [InlineData(KeyCode.Escape, "", "abcdefgh")]
    public void Keys_take_nothing_else_from_a_text_beyond_its_limit(KeyCode key, string pasted, string expected)
    {
        var field = NewField();
        field.Text = "abcdefgh";
        world.Run(2);
        Click(100, 20);
        // The text is now five signs over the limit. Typing and pasting add nothing but must not
        // cut it either, and Backspace takes just one sign.
        field.CharacterLimit = 3;
        world.Input.Type("z你");
        // Gives Escape a change to undo, so the full text must come back.
        if (key == KeyCode.Escape) world.Input.Key(KeyCode.Backspace);
        world.Input.ClipboardText = pasted;
        world.Input.Key(key, key == KeyCode.V ? KeyModifiers.Control : KeyModifiers.None);
        world.Run();
        Assert.Equal(expected, field.Text);
    }

    /// <summary>At ten frames a second each brings three signs of the held key, and as many turns of the wheel.</summary>
    [Fact]
    public void A_key_is_let_go_in_time_while_the_wheel_turns()
    {
        for (var i = 0; i < 60; i++)
        {
            world.Input.Add(f => f.KeyChanged(KeyCode.D, true, KeyModifiers.None));
            world.Input.Add(f => f.WheelTurned(Vector2.UnitY));
            if (i % 3 == 2) world.Run(seconds: 0.1);
        }
        // The release waits behind 120 earlier signs, with 20 frames run so far. If a frame took
        // one sign of a kind, the release would still be queued after the two frames below, and
        // the key would seem held.
        world.Input.Add(f => f.KeyChanged(KeyCode.D, false, KeyModifiers.None));
        world.Run(2);
        Assert.False(Keyboard.IsDown(KeyCode.D));
    }

    private sealed class SelectNotes : UiComponent, ISelect, IDeselect
    {
        public List<string> Heard { get; set; } = [];
        public Node? Next { get; set; }

        public void OnSelect(UiEvent e)
        {
            // The note is made before the next selection is tried, so it stands even when that is
            // refused.
            Heard.Add(Name + " on");
            if (Next is not null) EventSystem.Current!.Select(Next);
        }

        public void OnDeselect(UiEvent e) => Heard.Add(Name + " off");
    }
}
