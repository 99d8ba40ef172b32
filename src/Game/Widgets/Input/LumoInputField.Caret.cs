namespace Game.Widgets.Input;

/// <summary>The caret and the selected part, drawn on a node of their own behind the text.</summary>
public partial class LumoInputField
{
    private const float CaretWidth = 1;

    private readonly List<Vertex> m_Vbo = [];
    private UiRect? caretRectTrans;
    private UiRenderer? m_CachedInputRenderer;
    private double m_BlinkStartTime;
    private bool m_CaretVisible;

    /// <summary>Each second; 0 keeps the caret steady.</summary>
    public float caretBlinkRate = 1.7f;

    public void Rebuild(RebuildStage stage)
    {
        if (stage == RebuildStage.LatePreRender) UpdateGeometry();
    }

    public void LayoutComplete() { }

    public void GraphicComplete() { }

    private void MakeCaret()
    {
        if (textComponent is not { } label || caretRectTrans != null) return;
        var node = new Node(Node.Name + " Input Caret", label.Transform.Parent) { Layer = Node.Layer };
        node.Transform.SiblingIndex = label.Transform.SiblingIndex;
        caretRectTrans = node.Add<UiRect>();
        node.Add<LayoutElement>().IgnoreLayout = true;
        m_CachedInputRenderer = node.Add<UiRenderer>();
        m_CachedInputRenderer.SetMaterial(Graphic.DefaultMaterial, Texture.White);
    }

    private void ShowCaret()
    {
        m_CaretVisible = true;
        m_BlinkStartTime = Clock.RealNow;
        UiRebuild.MarkGraphic(this);
    }

    private void Blink()
    {
        var isVisible = caretBlinkRate <= 0 || (Clock.RealNow - m_BlinkStartTime) * caretBlinkRate % 1 < 0.5;
        if (isVisible == m_CaretVisible) return;
        m_CaretVisible = isVisible;
        UpdateGeometry();
    }

    /// <summary>When the label has its letters in place.</summary>
    private void UpdateGeometry()
    {
        if (m_CachedInputRenderer == null || textComponent is not { } label) return;
        m_Vbo.Clear();
        if (isFocused && shouldHideMobileInput)
        {
            AssignPositioningIfNeeded(label.UiRect);
            if (hasSelection) GenerateHightlight(label);
            else GenerateCursor(label);
        }
        m_CachedInputRenderer.SetQuads(m_Vbo);
    }

    /// <summary>The same rectangle as the text's.</summary>
    private void AssignPositioningIfNeeded(UiRect text)
    {
        var own = caretRectTrans!;
        (own.AnchorMin, own.AnchorMax, own.Pivot) = (text.AnchorMin, text.AnchorMax, text.Pivot);
        (own.AnchoredPosition3D, own.SizeDelta) = (text.AnchoredPosition3D, text.SizeDelta);
        (own.LocalRotation, own.LocalScale) = (text.LocalRotation, text.LocalScale);
    }

    private void GenerateCursor(Label label)
    {
        var place = PlaceOf(label, m_CaretPosition + shownComposition.Length - m_DrawStart);
        place.X = Math.Min(place.X, label.UiRect.Rect.Right - CaretWidth);
        place = label.PixelAdjust(place);
        var low = place - new Vector2(0, HeightOf(label));
        if (m_CaretVisible) AddQuad(low, place + new Vector2(CaretWidth, 0), label.Color);

        var world = label.UiRect.PointToWorld(new(low, 0));
        var screen = label.Canvas is { } canvas && CameraOf(canvas) is { } camera ? camera.WorldToScreen(world) : world;
        Keyboard.TextCursor = new(screen.X, screen.Y);
    }

    /// <summary>One piece for each line.</summary>
    private void GenerateHightlight(Label label)
    {
        var gen = label.Generator;
        var start = Math.Max(0, First - m_DrawStart);
        var end = Math.Min(Last - m_DrawStart, gen.VisibleCount);
        for (var line = DetermineCharacterLine(start, gen); start < end; line++)
        {
            var next = line + 1 < gen.Lines.Count ? Math.Min(end, gen.Lines[line + 1].Start) : end;
            var (from, last) = (PlaceOf(label, start), PlaceOf(label, next - 1));
            last.X += gen.Characters[next - 1].Width / label.PixelsPerUnit;
            AddQuad(new(from.X, from.Y - HeightOf(label)), new(Math.Min(last.X, label.UiRect.Rect.Right), from.Y), selectionColor);
            start = next;
        }
    }

    /// <summary>The upper left corner of a letter that is seen, in the label's space.</summary>
    private static Vector2 PlaceOf(Label label, int index)
    {
        var letters = label.Generator.Characters;
        return letters.Count == 0 ? default : letters[Math.Clamp(index, 0, letters.Count - 1)].Cursor / label.PixelsPerUnit;
    }

    private static float HeightOf(Label label) =>
        label.Generator.Lines.Count > 0 ? label.Generator.Lines[0].Height / label.PixelsPerUnit : label.FontSize;

    private void AddQuad(Vector2 low, Vector2 high, Color color)
    {
        var corner = UiMesh.Plain with { Color = color };
        m_Vbo.Add(corner with { Position = new(low, 0) });
        m_Vbo.Add(corner with { Position = new(low.X, high.Y, 0) });
        m_Vbo.Add(corner with { Position = new(high, 0) });
        m_Vbo.Add(corner with { Position = new(high.X, low.Y, 0) });
    }
}
