/*
 * Builds interface pieces as small trees of nodes. Place and Fill make the rectangles, Surface and
 * Write put a picture or words on them, and the larger controls are put together from these four.
 * New nodes take their parent's layer, so a camera that draws only that layer sees them too.
 * Decoration is closed to raycasts, so the pointer reaches the control it lies on.
 */
using Engine.UI.Graphics;
using Outline = Engine.UI.Graphics.Outline;

namespace Client.Scenes.Interface;

/// <summary>Makes the pieces of a screen in the look of the game. Places count from the parent's upper left corner.</summary>
internal sealed class Paper(PaperSprites sprites, Font text, Font hand)
{
    public const int Small = 20, Middle = 26, Large = 36;

    public static Color Night => Of(0x1D2340);
    public static Color Cream => Of(0xFFF1D6);
    public static Color Lamp => Of(0xFFC45A);
    public static Color Pond => Of(0x59B7C9);
    public static Color Ember => Of(0xF2733D);

    public PaperSprites Sprites => sprites;

    /// <summary>
    /// Splits 0xRRGGBB into shares of 255: 0xFFC45A gives 255, 196 and 90, or 1, 0.77 and 0.35. Red
    /// is not masked, so nothing may stand above the lower 24 bits.
    /// </summary>
    private static Color Of(int rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>
    /// Anchors and pivot all sit in the upper left corner. The interface's y grows upwards, so y is
    /// negated: 52 down becomes -52.
    /// </summary>
    public static UiRect Place(Transform parent, string name, float x, float y, float width, float height)
    {
        var rect = new Node(name, parent) { Layer = parent.Node.Layer }.Add<UiRect>();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0, 1);
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, -y), new(width, height));
        return rect;
    }

    /// <summary>
    /// Stretches with the parent. The four numbers are margins, so right and top are negated, and a
    /// negative margin reaches out over the parent's edge.
    /// </summary>
    public static UiRect Fill(Transform parent, string name, float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        var rect = new Node(name, parent) { Layer = parent.Node.Layer }.Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rect.OffsetMin, rect.OffsetMax) = (new(left, bottom), new(-right, -top));
        return rect;
    }

    public Image Surface(UiRect rect, string sprite, Color? color = null)
    {
        var image = rect.Node.Add<Image>();
        image.Sprite = sprites[sprite];
        // A sprite with a border is sliced, so its corners keep their shape at any size; one
        // without is stretched whole.
        image.Type = image.Sprite!.Border == default ? ImageType.Simple : ImageType.Sliced;
        image.Color = color ?? Color.White;
        return image;
    }

    public Label Write(UiRect rect, string words, int size = Small, Color? color = null, TextAnchor anchor = TextAnchor.MiddleLeft, bool byHand = false)
    {
        var label = rect.Node.Add<Label>();
        (label.Font, label.FontSize, label.Anchor, label.Text) = (byHand ? hand : text, size, anchor, words);
        (label.Color, label.RaycastTarget) = (color ?? Night, false);
        return label;
    }

    /// <summary>A paper window with a wooden sign that tells its title.</summary>
    public UiRect Window(Transform parent, string title, float x, float y, float width, float height)
    {
        var window = Place(parent, title, x, y, width, height);
        Surface(window, "panel");
        // Centred on the upper edge: in a window 640 wide the sign starts at 150 and leaves 150 on
        // the right. The -22 lets it stand out above the window.
        var sign = Place(window, "Sign", width / 2 - 170, -22, 340, 64);
        Surface(sign, "sign").RaycastTarget = false;
        var words = Write(Fill(sign, "Title", 0, 4), title, Middle, Cream, TextAnchor.MiddleCenter, byHand: true);
        words.Node.Add<Outline>().Color = Night;
        return window;
    }

    public PaperButton Button(UiRect rect, string words, Action onClick, string style = "button")
    {
        var surface = Surface(rect, style);
        var button = rect.Node.Add<PaperButton>();
        button.TargetGraphic = surface;
        button.Transition = Transition.Sprite;
        // The style is the beginning of four sprite names, so a new one needs its _over, _down and
        // _off pictures as well.
        button.Look = new()
        {
            Normal = new() { Sprite = sprites[style] },
            Highlighted = new() { Sprite = sprites[style + "_over"] },
            Pressed = new() { Sprite = sprites[style + "_down"] },
            Disabled = new() { Sprite = sprites[style + "_off"] },
        };
        button.Caption = Write(Fill(rect, "Caption"), words, Small, Cream, TextAnchor.MiddleCenter, byHand: true);
        button.Caption.Node.Add<Outline>().Color = Night with { A = 0.7f };
        button.Caption.UiRect.AnchoredPosition = new(0, 2);
        button.Clicked.Add(onClick);
        return button;
    }

    public Toggle Toggle(Transform parent, string words, float x, float y, float width, bool isOn)
    {
        var line = Place(parent, words, x, y, width, 44);
        // Invisible, but it gives the pointer something to hit, so the caption works as well as
        // the box.
        line.Node.Add<Image>().Color = Color.Clear;
        var box = Surface(Place(line, "Box", 0, 2, 40, 40), "slot");
        // Undoes the slicing that Surface may have chosen, so the whole picture shrinks to the
        // small box.
        box.Type = ImageType.Simple;
        var check = Surface(Place(box.Transform, "Check", 7, 7, 26, 26), "check", Lamp);
        Write(Place(line, "Caption", 50, 0, width - 50, 44), words);
        var toggle = line.Node.Add<Toggle>();
        (toggle.TargetGraphic, toggle.Check, toggle.IsOn) = (box, check, isOn);
        // Above 1, so the tint brightens the box under the pointer.
        toggle.Look.Highlighted.Color = new(1.2f, 1.2f, 1.2f);
        return toggle;
    }

    public Slider Slider(Transform parent, float x, float y, float width, float value)
    {
        var track = Place(parent, "Slider", x, y, width, 40);
        // Invisible, so that the whole height of 40 takes the pointer and not just the thin bar.
        track.Node.Add<Image>().Color = Color.Clear;
        Surface(Fill(track, "Back", 0, 10, 0, 10), "bar_back").RaycastTarget = false;
        // The handle's middle travels in this room, 14 in from both ends. Its half width of 17
        // reaches 3 past the track, while the full bar, 10 wider than the room on each side, stops
        // 4 short of it.
        var room = Fill(track, "Room", 14, 0, 14, 0);
        var fill = Fill(room, "Fill", -10, 13, -10, 13);
        Surface(fill, "bar_fill", Ember).RaycastTarget = false;
        // Place anchors it to the upper left, so the next line hangs it by its middle on the
        // room's left edge.
        var handle = Place(room, "Handle", 0, 0, 34, 34);
        (handle.AnchorMin, handle.AnchorMax, handle.Pivot, handle.AnchoredPosition) = (new(0, 0.5f), new(0, 0.5f), new(0.5f), Vector2.Zero);
        var knob = Surface(handle, "dot", Color.White);
        var slider = track.Node.Add<Slider>();
        (slider.TargetGraphic, slider.Fill, slider.Handle, slider.Value) = (knob, fill, handle, value);
        return slider;
    }

    public TextField Field(Transform parent, string hint, float x, float y, float width)
    {
        var rect = Place(parent, "Field", x, y, width, 48);
        var back = Surface(rect, "slot");
        var view = Fill(rect, "View", 16, 6, 16, 6);
        // Cuts off words that are longer than the field.
        view.Node.Add<RectMask>();
        var field = rect.Node.Add<TextField>();
        field.TargetGraphic = back;
        field.Placeholder = Write(Fill(view, "Hint"), hint, Small, Cream with { A = 0.45f });
        field.Label = Write(Fill(view, "Text"), "", Small, Cream);
        return field;
    }
}
