using System.Text;
using Game.Widgets.Input;
using static Game.Widgets.Input.LumoInputField;

namespace Game.Tests.Widgets;

public sealed class InputFieldTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly LumoInputField field;
    private readonly Label shown;
    private readonly List<string> heard = [];

    public InputFieldTests()
    {
        new Node("EventSystem").Add<EventSystem>();
        var canvas = new Node("Canvas").Add<Canvas>();
        canvas.Node.Add<GraphicRaycaster>();
        var rect = new Node("Name", canvas.Transform).Add<UiRect>();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.Zero;
        (rect.AnchoredPosition, rect.SizeDelta) = (new(100, 100), new(100, 60));
        rect.Node.Add<Image>();
        shown = new Node("Text", rect).Add<Label>();
        (shown.UiRect.AnchorMin, shown.UiRect.AnchorMax) = (Vector2.Zero, Vector2.One);
        (shown.UiRect.AnchoredPosition, shown.UiRect.SizeDelta) = (Vector2.Zero, Vector2.Zero);
        (shown.Font, shown.FontSize, shown.RichText) = (new Font("Blocks", [new byte[1]]), 20, false);
        field = rect.Node.Add<LumoInputField>();
        field.onValueChange!.Add(text => heard.Add(text));
        field.onEndEdit!.Add(text => heard.Add("end " + text.Replace("\0", "nothing")));
    }

    public void Dispose() => game.Dispose();

    /// <param name="keys">Typed text, with keys in brackets; ^ holds Control, + holds Shift.</param>
    /// <param name="before">Set by a script.</param>
    [Theory]
    [InlineData("one two", "one two")]
    [InlineData("one[Left][Left][Backspace]x", "xne")]
    [InlineData("one two[^Left][Delete]", "one wo")]
    [InlineData("one[+Home]x", "x")]
    [InlineData("one[^A][^C][End][^V][^V]", "oneoneone")]
    [InlineData("one two[+^Left][^X][Home][^V]", "twoone ")]
    [InlineData("one[Left][+Left][Right]x", "onxe")]
    [InlineData("abcdefghi你", "abcdefghi你")]
    [InlineData("abcdefghij你k", "abcdefghij")]
    [InlineData("a❤ b", "a b")]
    [InlineData("one[^A][^C][End][^C][^X][^V]", "oneone")]
    [InlineData("[End]xy", "abxy", "a😀b")]
    [InlineData("[End]x[Backspace]", "ab", "a😀b")]
    [InlineData("[End][Left]xy", "axyb", "a😀b")]
    [InlineData("❤", "", "a😀b")]
    [InlineData("a😀b[Left][Left]x[Right][Backspace]", "axb", "", false)]
    [InlineData("abcdef😀", "abcdef😀", "", false)]
    [InlineData("abcdefghi😀j", "abcdefghij", "", false)]
    [InlineData("a😀[+Left][^X]b[^V][^V]", "ab😀😀", "", false)]
    public void Keys_change_the_text(string keys, string expected, string before = "", bool shieldsEmoji = true)
    {
        (field.characterLimit, field.ShieldEmoji, field.text) = (10, shieldsEmoji, before);
        Focus();
        heard.Clear();
        Play(keys);
        Assert.Equal(expected, field.text);
        Assert.Equal(expected, heard.Last());
        Assert.Equal(heard.Where((text, i) => i == 0 || text != heard[i - 1]), heard);
        Assert.DoesNotContain(heard, HasHalfCharacter);
    }

    [Fact]
    public void The_text_never_holds_half_a_character()
    {
        string[] keys =
        [
            "a", "😀", "b ", "🎈c", "\n", "[Up]", "[Down]", "[+Up]", "[+Down]", "[Left]", "[+Right]", "[^Left]", "[Home]", "[End]",
            "[Backspace]", "[Delete]", "[^C]", "[^V]", "[^X]", "[^A]",
        ];
        (field.lineType, field.ShieldEmoji, field.characterLimit) = (LineType.MultiLineNewline, false, 60);
        Focus();
        var random = new Random(3);
        for (var i = 0; i < 2000; i++)
        {
            for (var many = random.Next(1, 5); many > 0; many--) Play(keys[random.Next(keys.Length)].Replace("\n", "[Return]"), atOnce: true);
            if (i % 50 == 0) field.caretPosition = random.Next(field.text.Length);
            game.World.RunFrames();
            Assert.False(HasHalfCharacter(field.text) || HasHalfCharacter(shown.Text), field.text);
        }
        Assert.Empty(game.World.TakeErrors());
        Assert.DoesNotContain(heard, HasHalfCharacter);
    }

    /// <param name="selected">From the caret on, in "12 34".</param>
    [Theory]
    [InlineData(ContentType.Standard, "one\ttwo\r\nthree 你好❤ four", 0, 0, 0)]
    [InlineData(ContentType.Standard, "one two three", 3, -2, 9)]
    [InlineData(ContentType.Standard, "a😀😀b", 2, 1, 9, false)]
    [InlineData(ContentType.Standard, "a😀你b", 5, 0, 8, false)]
    [InlineData(ContentType.Standard, "one", 5, -1, 4)]
    [InlineData(ContentType.DecimalNumber, "x-5.5.1", 0, 5, 0)]
    [InlineData(ContentType.Name, "o'nEIL  o'NEIL ", 3, 0, 0)]
    [InlineData(ContentType.EmailAddress, "..a@b..c@d.", 2, 1, 0)]
    [InlineData(ContentType.Standard, "one two", 2, 1, 0, true, true)]
    public void A_pasted_text_goes_in_as_if_it_had_been_typed(
        ContentType kind, string pasted, int caret, int selected, int limit, bool shieldsEmoji = true, bool hasScript = false)
    {
        (field.contentType, field.characterLimit, field.ShieldEmoji) = (kind, limit, shieldsEmoji);
        // sees the field as it stands
        if (hasScript) field.onValidateInput = (text, place, unit) => text == field.text && place == field.caretPosition && text[^1] != unit ? char.ToUpperInvariant(unit) : '\0';
        Focus();
        var results = new List<(string, int)>();
        var isTold = false;
        foreach (var isPasted in (bool[])[false, true])
        {
            field.text = "12 34";
            (field.selectionAnchorPosition, field.selectionFocusPosition) = (caret, caret + selected);
            heard.Clear();
            Clipboard.Text = pasted;
            if (isPasted) field.ProcessEvent(new(KeyCode.V, KeyModifiers.Control, '\0'));
            else foreach (var unit in pasted.Where(unit => unit >= ' ')) field.ProcessEvent(new(KeyCode.None, KeyModifiers.None, unit));
            results.Add((field.text, field.caretPosition));
            if (isPasted) Assert.Equal(isTold ? [field.text] : [], heard);
            isTold = heard.Count > 0;
        }
        Assert.Equal(results[0], results[1]);
    }

    /// <summary>Letter by letter each of them would take a minute.</summary>
    [Theory]
    [InlineData(ContentType.Standard)]
    [InlineData(ContentType.DecimalNumber)]
    public void A_long_text_goes_in_at_once(ContentType kind)
    {
        var text = string.Concat(Enumerable.Repeat("1234567890", 10_000));
        (field.contentType, field.lineType) = (kind, LineType.MultiLineNewline);
        Focus();
        Clipboard.Text = text;
        game.Input.Key(KeyCode.V, KeyModifiers.Control);
        game.World.RunFrames();
        Assert.Equal([text], heard);
        Assert.Equal(text.Length, field.caretPosition);
    }

    [Theory]
    [InlineData(ContentType.IntegerNumber, "-1-2.3a", "-123")]
    [InlineData(ContentType.DecimalNumber, "1.5.2", "1.52")]
    [InlineData(ContentType.DecimalNumber, "-5[Home]3", "-5")]
    [InlineData(ContentType.Alphanumeric, "a_1é", "a1")]
    [InlineData(ContentType.Name, "john  o'NEI'", "John O'Nei")]
    [InlineData(ContentType.EmailAddress, "a@b@c..d e", "a@bc.de")]
    [InlineData(ContentType.Pin, "12x3", "123")]
    public void Each_kind_of_field_takes_its_characters(ContentType kind, string keys, string expected)
    {
        field.contentType = kind;
        Focus();
        Play(keys);
        Assert.Equal(expected, field.text);
        Assert.Equal(kind == ContentType.Pin ? "***" : expected, shown.Text);
        field.lineType = LineType.MultiLineNewline;
        Assert.Equal(ContentType.Custom, field.contentType);
    }

    [Fact]
    public void Escape_brings_back_what_was_there()
    {
        field.text = "old";
        Focus();
        Play("new[Escape]");
        Assert.Equal(["old", "n", "ne", "new", "old", "end old"], heard);
        heard.Clear();
        Play("ignored");
        Focus();
        Play("[Backspace][Return]");
        Assert.Equal(["", "end nothing"], heard);
    }

    /// <summary>Ten letters fit.</summary>
    [Fact]
    public void The_shown_part_follows_the_caret()
    {
        field.text = "abcdefghijklmno";
        Assert.Equal("abcdefghij", shown.Text);
        Focus();
        Play("[End]");
        Assert.Equal("fghijklmno", shown.Text);
        Play("[Left][Left][Left][Left][Left][Left][Left][Left][Left][Left][Left]");
        Assert.Equal("efghijklmn", shown.Text);
        Play("[Home][Delete]");
        Assert.Equal("bcdefghijk", shown.Text);
        Play("[Return]");
        Assert.Equal("bcdefghijk", shown.Text);
    }

    [Theory]
    [InlineData("ab\ncdef\ng[Up]x", "ab\ncxdef\ng")]
    [InlineData("ab\ncdef\ng[Up][Right][Right][Right][Up]x", "abx\ncdef\ng")]
    [InlineData("ab\ncdef\ng[Up][Right][Right][Down]x", "ab\ncdef\ngx")]
    public void Arrows_go_from_line_to_line(string keys, string expected)
    {
        field.lineType = LineType.MultiLineNewline;
        Focus();
        Play(keys.Replace("\n", "[Return]"));
        Assert.Equal(expected, field.text);
        Assert.Equal(expected, shown.Text);
    }

    [Fact]
    public void A_drag_selects_letters_and_a_click_places_the_caret()
    {
        field.text = "abcdef";
        Focus();
        Drag(121, 141);
        Play("x");
        Drag(109, 109);
        Play("y");
        Assert.Equal("aybxef", field.text);
    }

    /// <summary>Ten letters fit into a line.</summary>
    [Theory]
    [InlineData(198, 150, "abcdefghijXklmno")]
    [InlineData(192, 150, "abcdefghiXjklmno")]
    [InlineData(101, 130, "abcdefghijXklmno")]
    [InlineData(121, 105, "abcdefghijklmnoX")]
    public void A_click_in_a_field_of_several_lines_places_the_caret(float x, float y, string expected)
    {
        (field.lineType, field.text) = (LineType.MultiLineNewline, "abcdefghijklmno");
        Focus();
        Drag(x, x, y);
        Play("X");
        Assert.Equal(expected, field.text);
        Press("^A");
        game.World.RunFrames();
        game.Input.Type("x"); // in the frame of the next click
        game.Input.Press();
        game.World.RunFrames();
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void The_keyboard_on_the_screen_gives_the_text()
    {
        var keyboard = new ScreenKeyboard();
        Keyboard.TouchKeyboard = keyboard;
        field.characterLimit = 4;
        field.text = "a";
        heard.Clear();
        Focus();
        Assert.Equal("a", keyboard.Text);
        keyboard.Text = "ab你好";
        game.World.RunFrames();
        Assert.Equal(("ab你", "ab你"), (keyboard.Text, field.text));
        keyboard.Done = true;
        game.World.RunFrames();
        Assert.Equal(["ab你", "end ab你"], heard);
        Assert.False(keyboard.Active);

        (field.ShieldEmoji, field.MobileEmojiCompatibility, keyboard.Done) = (false, false, false);
        Focus();
        keyboard.Text = "a😀😀";
        game.World.RunFrames();
        Assert.Equal(("a", "a"), (keyboard.Text, field.text));
    }

    [Theory]
    [InlineData(CheckNameLength.SplitType.ASCII, "abcdefghijkl", "abcdefghij")]
    [InlineData(CheckNameLength.SplitType.ASCII, "守灯人守灯人", "守灯人守灯")]
    [InlineData(CheckNameLength.SplitType.ASCII, "who? me? yes", "who? me?")]
    [InlineData(CheckNameLength.SplitType.Unicode, "éééééééééééé", "éééééééééé")]
    [InlineData(CheckNameLength.SplitType.UTF8, "éééééé", "ééééé")]
    [InlineData(CheckNameLength.SplitType.Unicode, "abcdefgh😀", "abcdefgh")]
    [InlineData((CheckNameLength.SplitType)5, "abc", "")]
    public void Names_are_cut_by_one_of_four_rules(CheckNameLength.SplitType rule, string name, string expected)
    {
        var check = field.Node.Add<CheckNameLength>();
        (check.input, check.m_SplitType) = (new Node("plain").Add<TextField>(), rule);
        check.input.Text = name;
        check.Check();
        Assert.Equal(expected, check.input.Text);
    }

    private void Focus()
    {
        game.World.RunFrames();
        field.ActivateInputField();
        game.World.RunFrames(2);
        Assert.True(field.isFocused);
    }

    private static bool HasHalfCharacter(string text) => text.EnumerateRunes().Contains(Rune.ReplacementChar);

    private void Play(string keys, bool atOnce = false)
    {
        for (var i = 0; i < keys.Length; i++)
        {
            var end = keys[i] == '[' ? keys.IndexOf(']', i) : i;
            if (end == i) game.Input.Type(keys[i].ToString());
            else Press(keys[(i + 1)..end]);
            i = end;
            if (!atOnce) game.World.RunFrames();
        }
    }

    private void Press(string key)
    {
        var modifiers = (key.Contains('^') ? KeyModifiers.Control : 0) | (key.Contains('+') ? KeyModifiers.Shift : 0);
        game.Input.Key(Enum.Parse<KeyCode>(key.TrimStart('^', '+')), modifiers);
    }

    private void Drag(float from, float to, float y = 150)
    {
        game.Input.Move(from, y);
        game.Input.Press();
        game.World.RunFrames(2);
        game.Input.Move(to, y);
        game.World.RunFrames(2);
        game.Input.Release();
        game.World.RunFrames(2);
    }

    private sealed class ScreenKeyboard : ITouchKeyboardHost, ITouchKeyboard
    {
        public bool IsSupported => true;
        public bool HideInput { get; set; }
        public string Text { get; set; } = "";
        public bool Active { get; set; }
        public bool Done { get; set; }
        public bool Cancelled { get; set; }

        public ITouchKeyboard? Open(string text, TouchKeyboardKind kind, bool autocorrect, bool multiline, bool secure, bool alert)
        {
            (Text, Active) = (text, true);
            return this;
        }
    }
}
