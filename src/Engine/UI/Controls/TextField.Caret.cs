/*
 * Shows the field's text in its label, draws the blinking caret and slides the label so that the
 * caret stays in view. Show writes the text with any composed letters, and ShowCaret listens to
 * the label's VerticesMarked. Both that event and MoveCaret mark the field for a rebuild, and
 * Rebuild then calls DrawCaret. OnLateUpdate only changes the tint. ShowCaret and HideCaret must
 * come in pairs, because HideCaret ends the subscription and takes back the shift.
 */
namespace Engine.UI.Controls;

public partial class TextField
{
    private const double BlinkSeconds = 0.5;
    private const float CaretWidth = 2;

    private readonly List<Vertex> quads = [];
    private string composition = "";
    private UiRenderer? caretRenderer;
    /// <summary>
    /// The label subscribed to, kept apart from Label so that HideCaret unsubscribes from the same
    /// one even if the property has changed.
    /// </summary>
    private Label? watched;
    private double shownSince;
    /// <summary>
    /// How far the label has been moved sideways; zero or negative, never to the right of its own
    /// place.
    /// </summary>
    private float shift;

    /// <summary>Draws the caret when the label has its characters in place.</summary>
    public void Rebuild(RebuildStage stage)
    {
        if (stage == RebuildStage.LatePreRender && IsFocused && Label is { } shown) DrawCaret(shown);
    }

    public void LayoutComplete() { }

    public void GraphicComplete() { }

    protected override void OnLateUpdate()
    {
        if (!IsFocused || caretRenderer is not { IsGone: false }) return;
        // One period is a second: 0.3 s after shownSince the caret is seen, at 0.7 s it is hidden,
        // at 1.2 s seen again. Setting shownSince anew therefore makes it visible at once.
        var isVisible = (Clock.RealNow - shownSince) % (2 * BlinkSeconds) < BlinkSeconds;
        caretRenderer.Tint = isVisible ? Color.White : Color.White with { A = 0 };
    }

    private void MoveCaret(int index)
    {
        // the label may show another text than ours
        caret = Math.Min(index, text.Length);
        shownSince = Clock.RealNow;
        // The composed letters stand at the caret, so the label's text has to be put together
        // again when it moves.
        if (composition.Length > 0) Show();
        UiRebuild.MarkGraphic(this);
    }

    private void FollowComposition()
    {
        // Without this test every update would write the label again and restart the blinking.
        if (composition == Keyboard.Composition) return;
        composition = Keyboard.Composition;
        Show();
    }

    private void Show()
    {
        if (!Running) return;
        if (Placeholder is { } hint) hint.Enabled = text.Length == 0 && composition.Length == 0;
        if (Label is not { } shown) return;
        // Text indexes are used directly as indexes into the label's characters, so the label must
        // show the text as it is.
        shown.RichText = false;
        shown.Horizontal = HorizontalOverflow.Overflow;
        // Text "abc" with the caret at 1 and "xy" being composed is shown as "axybc".
        shown.Text = composition.Length == 0 ? text : text.Insert(Math.Min(caret, text.Length), composition);
        shownSince = Clock.RealNow;
        if (IsFocused) UiRebuild.MarkGraphic(this);
    }

    private void ShowCaret()
    {
        shownSince = Clock.RealNow;
        if (Label is not { } shown) return;
        if (caretRenderer is not { IsGone: false })
        {
            // As a child that fills the label and has the same pivot, the caret's node shares the
            // label's local space, and DrawCaret needs no conversion.
            var node = new Node("Caret", shown.Transform) { Layer = shown.Node.Layer };
            var rect = node.Add<UiRect>();
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.One, shown.UiRect.Pivot);
            (rect.SizeDelta, rect.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
            caretRenderer = node.Add<UiRenderer>();
            caretRenderer.SetMaterial(Graphic.DefaultMaterial, Texture.White);
        }
        caretRenderer.Node.Active = true;
        watched = shown;
        watched.VerticesMarked += MarkCaret;
    }

    private void HideCaret()
    {
        if (watched is not null) watched.VerticesMarked -= MarkCaret;
        watched = null;
        if (caretRenderer is { IsGone: false, IsEnding: false } && !Node.IsEnding) caretRenderer.Node.Active = false;
        if (Label is { } shown && shift != 0) shown.UiRect.AnchoredPosition -= new Vector2(shift, 0);
        shift = 0;
    }

    private void MarkCaret() => UiRebuild.MarkGraphic(this);

    private void DrawCaret(Label shown)
    {
        if (caretRenderer is not { IsGone: false }) return;
        // The caret stands behind the composed letters: caret 1 and two letters give index 3.
        var place = CursorOf(shown, caret + composition.Length, out var height);
        // Must come before PointToWorld below, which has to see the label where it ends up. The
        // place itself is in the label's space and stays valid.
        KeepInSight(shown, place.X);
        Span<Vertex> corners = stackalloc Vertex[4];
        corners.Fill(UiMesh.Plain with { Color = shown.Color });
        corners[0].Position = new(place.X, place.Y - height, 0);
        corners[1].Position = new(place.X, place.Y, 0);
        corners[2].Position = new(place.X + CaretWidth, place.Y, 0);
        corners[3].Position = new(place.X + CaretWidth, place.Y - height, 0);
        quads.Clear();
        foreach (var corner in corners) quads.Add(corner);
        caretRenderer.SetQuads(quads);

        var world = shown.UiRect.PointToWorld(corners[0].Position);
        var screen = shown.Canvas?.EventCamera is { } camera ? camera.WorldToScreen(world) : world;
        Keyboard.TextCursor = new(screen.X, screen.Y);
    }

    /// <summary>In the label's space, at the top of the line.</summary>
    private static Vector2 CursorOf(Label shown, int index, out float height)
    {
        var characters = shown.Generator.Characters;
        var unit = shown.PixelsPerUnit;
        height = shown.Generator.Lines.Count > 0 ? shown.Generator.Lines[0].Height / unit : shown.FontSize;
        // Cursors are in pixels, hence the division. The last entry stands for the place after the
        // text, and larger indexes end there.
        return characters.Count == 0 ? default : characters[Math.Clamp(index, 0, characters.Count - 1)].Cursor / unit;
    }

    /// <summary>A text wider than the field moves under it.</summary>
    private void KeepInSight(Label shown, float x)
    {
        var rect = shown.UiRect.Rect;
        var low = rect.X - shift;
        var high = rect.Right - CaretWidth - shift;
        // For a label from 0 to 100, x 130 lies beyond 98, so the change is -32. Going back to x
        // 10 then lies below 32 and moves it by 22. The limit of -shift stops the label at its own
        // place.
        var change = x > high ? high - x : x < low ? Math.Min(low - x, -shift) : 0;
        if (change == 0) return;
        shift += change;
        shown.UiRect.AnchoredPosition += new Vector2(change, 0);
    }

    /// <summary>The label shows the composed letters at the caret; the text doesn't have them yet.</summary>
    private int WithoutComposition(int index) => index <= caret ? index : Math.Max(caret, index - composition.Length);

    private static int IndexAt(Label shown, float x)
    {
        var characters = shown.Generator.Characters;
        var pixel = x * shown.PixelsPerUnit;
        for (var i = 0; i < characters.Count - 1; i++)
        {
            // The left half of a character gives the place before it, the right half the place
            // after: with cursor 20 and width 10, pixel 24 stays and 26 goes on.
            if (characters[i].Width > 0 && pixel < characters[i].Cursor.X + characters[i].Width / 2) return i;
        }
        return Math.Max(0, characters.Count - 1);
    }
}
