namespace Engine.Fonts;

/// <summary>
/// Turns a string into quads, cursors and lines, in pixels, y up, measured from the rectangle's pivot. Every UTF-16 unit has four
/// vertices: unit k owns 4k to 4k + 3, top left, top right, bottom right, bottom left. Four more close the text.
/// </summary>
public sealed class TextGenerator
{
    /// <summary>Stands for a reserved square where characters have their code point.</summary>
    internal const int QuadCode = 0x110000;

    private const int MostRestarts = 4;

    private string? lastText;
    private TextSettings lastSettings;
    private int lastTexture;
    private Measurement widthMemory, heightMemory;

    public List<Vertex> Vertices { get; } = [];
    public List<TextCharacter> Characters { get; } = [];
    public List<TextLine> Lines { get; } = [];

    /// <summary>Units that were laid out.</summary>
    public int VisibleCount { get; private set; }

    /// <summary>In pixels.</summary>
    public int FittedSize { get; private set; }

    /// <summary>What the lines cover.</summary>
    public Rect Extents { get; private set; }

    /// <summary>False when nothing had to be done.</summary>
    public bool Generate(string text, in TextSettings settings)
    {
        text ??= "";
        var texture = settings.Font == null ? 0 : settings.Font.TextureVersion;
        if (lastText == text && lastTexture == texture && lastSettings == settings) return false;
        (lastText, lastSettings) = (text, settings);

        if (settings.Font == null || !(settings.ScaleFactor > 0))
        {
            Clear();
            lastTexture = texture;
            return true;
        }
        // a texture that is filled anew on the way has other texts generated, perhaps this one too
        var layout = TextLayout.Take();
        FittedSize = Math.Max(1, (int)MathF.Round(LayFitting(layout, text, settings) * settings.ScaleFactor));
        var restarts = 0;
        do
        {
            texture = settings.Font.TextureVersion;
            Emit(layout, settings);
        }
        while (texture != settings.Font.TextureVersion && restarts++ < MostRestarts);
        (lastText, lastSettings, lastTexture) = (text, settings, texture);
        layout.GiveBack();
        return true;
    }

    public void Invalidate() => lastText = null;

    /// <summary>In pixels, on one line for each paragraph.</summary>
    public float GetPreferredWidth(string text, in TextSettings settings)
    {
        if (!CanMeasure(text, settings)) return 0;
        var measured = settings with { Extents = default, Color = default, Pivot = default };
        if (widthMemory.Knows(text, measured)) return widthMemory.Value;
        TextLayout.Shared.Lay(text, measured, settings.FontSize, 0);
        return widthMemory.Keep(text, measured, TextLayout.Shared.Width);
    }

    /// <summary>In pixels, wrapped at the width of the extents.</summary>
    public float GetPreferredHeight(string text, in TextSettings settings)
    {
        if (!CanMeasure(text, settings)) return 0;
        var measured = settings with { Extents = new(settings.Extents.X, 0), Color = default, Pivot = default };
        if (heightMemory.Knows(text, measured)) return heightMemory.Value;
        TextLayout.Shared.Lay(text, measured, settings.FontSize, settings.Extents.X * settings.ScaleFactor);
        return heightMemory.Keep(text, measured, TextLayout.Shared.Height);
    }

    /// <summary>All quads but the closing one, in local units and on whole screen pixels.</summary>
    public void AddTo(UiMesh mesh, Graphic graphic, float pixelsPerUnit)
    {
        var count = Vertices.Count - 4;
        if (count <= 0 || !(pixelsPerUnit > 0)) return;
        var unitsPerPixel = 1 / pixelsPerUnit;
        var first = new Vector2(Vertices[0].Position.X, Vertices[0].Position.Y) * unitsPerPixel;
        var shift = new Vector3(graphic.PixelAdjust(first) - first, 0);
        Span<Vertex> quad = stackalloc Vertex[4];
        for (var i = 0; i < count; i += 4)
        {
            for (var j = 0; j < 4; j++)
            {
                quad[j] = Vertices[i + j];
                quad[j].Position = quad[j].Position * unitsPerPixel + shift;
            }
            mesh.AddQuad(quad);
        }
    }

    private static bool CanMeasure(string text, in TextSettings settings) => text is not null && settings.Font != null && settings.ScaleFactor > 0;

    private void Clear()
    {
        Vertices.Clear();
        Characters.Clear();
        Lines.Clear();
        (VisibleCount, FittedSize, Extents) = (0, 0, default);
    }

    /// <summary>Gives the font size in local units: with best fit the largest at which the text fits.</summary>
    private static int LayFitting(TextLayout layout, string text, in TextSettings settings)
    {
        var size = settings.Extents * settings.ScaleFactor;
        if (!settings.BestFit)
        {
            layout.Lay(text, settings, settings.FontSize, size.X);
            return settings.FontSize;
        }
        int low = Math.Max(1, settings.BestFitMin), high = Math.Max(low, settings.BestFitMax);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            layout.Lay(text, settings, middle, size.X);
            var fits = layout.Width <= size.X + TextLayout.Tolerance && layout.Height <= size.Y + TextLayout.Tolerance;
            (low, high) = fits ? (middle, high) : (low, middle - 1);
        }
        layout.Lay(text, settings, low, size.X);
        return low;
    }

    private void Emit(TextLayout layout, in TextSettings settings)
    {
        Vertices.Clear();
        Characters.Clear();
        Lines.Clear();
        var size = settings.Extents * settings.ScaleFactor;
        var lineCount = CountLines(layout, settings, size.Y, out var height);
        VisibleCount = lineCount == layout.Lines.Count ? layout.Count : layout.Lines[lineCount].Start;

        var ink = settings.AlignByGeometry ? InkOf(layout, lineCount) : (Top: 0, Bottom: height);
        var left = -settings.Pivot.X * size.X;
        var top = (1 - settings.Pivot.Y) * size.Y;
        top -= MathF.Round((size.Y - (ink.Bottom - ink.Top)) * ((int)settings.Anchor / 3) / 2f) - ink.Top;
        var across = (int)settings.Anchor % 3 / 2f;

        var blank = settings.Font!.Blank;
        var (lowest, highest) = (float.MaxValue, float.MinValue);
        var lineTop = top;
        var end = new Vector2(left, top);
        for (var i = 0; i < lineCount; i++)
        {
            var line = layout.Lines[i];
            var (inkLeft, inkRight) = settings.AlignByGeometry ? InkOf(layout, line) : (0, line.Width);
            var x = left + MathF.Round((size.X - (inkRight - inkLeft)) * across) - inkLeft;
            (lowest, highest) = (Math.Min(lowest, x), Math.Max(highest, x + line.Width));
            Lines.Add(new(line.Start, line.Distance));
            end = EmitLine(layout, line, new(x, lineTop), settings.Font, blank);
            if (i < lineCount - 1) lineTop -= line.Distance;
            if (layout.Units[line.Start..line.End] is [.., { Kind: UnitKind.Break }]) MoveBreak(layout, settings, i, lineCount, left, size.X, across, lineTop);
        }
        Characters.Add(new(end, 0));
        AddEmpty(end - new Vector2(0, layout.Lines[lineCount - 1].Ascent), blank, Color.White);
        Extents = new(lowest, top - height, highest - lowest, height);
    }

    /// <summary>Lines below the rectangle are left out; the first one always stays.</summary>
    private static int CountLines(TextLayout layout, in TextSettings settings, float room, out int height)
    {
        var isCut = settings.Vertical == VerticalOverflow.Truncate && !settings.OutOfBounds;
        var above = height = 0;
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var line = layout.Lines[i];
            if (isCut && i > 0 && above + line.Natural > room + TextLayout.Tolerance) return i;
            height = above + line.Natural;
            above += line.Distance;
        }
        return layout.Lines.Count;
    }

    private Vector2 EmitLine(TextLayout layout, in LaidLine line, Vector2 corner, Font font, Vector2 blank)
    {
        var baseline = corner.Y - line.Ascent;
        var pen = 0;
        for (var i = line.Start; i < line.End; i++)
        {
            ref readonly var unit = ref layout.Units[i];
            var x = corner.X + unit.X;
            pen = unit.X + unit.Advance;
            Characters.Add(new(new(x, corner.Y), unit.Advance));
            if (unit.Kind == UnitKind.Glyph)
            {
                var glyph = unit.Glyph!;
                font.Place(glyph);
                var low = new Vector2(x + glyph.Bitmap.Left, baseline + glyph.Bitmap.Bottom);
                if (glyph.HasInk) AddQuad(low, low + new Vector2(glyph.Bitmap.Width, glyph.Bitmap.Height), glyph.UvMin, glyph.UvMax, unit.Color);
                else AddEmpty(new(x, baseline), blank, unit.Color);
            }
            else if (unit.Kind == UnitKind.Quad)
            {
                var low = new Vector2(x, corner.Y - BottomOf(unit, line));
                AddQuad(low, low + new Vector2(unit.Size), blank, blank, unit.Color);
            }
            else AddEmpty(new(x, baseline), blank, unit.Color);
        }
        return corner + new Vector2(pen, 0);
    }

    /// <summary>The quad of a line break lies at the start of the next line.</summary>
    private void MoveBreak(TextLayout layout, in TextSettings settings, int index, int lineCount, float left, float width, float across, float nextTop)
    {
        if (index + 1 >= lineCount) return;
        var next = layout.Lines[index + 1];
        var (inkLeft, inkRight) = settings.AlignByGeometry ? InkOf(layout, next) : (0, next.Width);
        var start = new Vector3(left + MathF.Round((width - (inkRight - inkLeft)) * across) - inkLeft, nextTop - next.Ascent, 0);
        for (var i = Vertices.Count - 4; i < Vertices.Count; i++) Vertices[i] = Vertices[i] with { Position = start };
    }

    private void AddEmpty(Vector2 at, Vector2 blank, Color32 color) => AddQuad(at, at, blank, blank, color);

    private void AddQuad(Vector2 low, Vector2 high, Vector2 uvLow, Vector2 uvHigh, Color32 color)
    {
        var vertex = UiMesh.Plain;
        vertex.Color = color;
        (vertex.Position, vertex.Uv0) = (new(low.X, high.Y, 0), new(uvLow.X, uvHigh.Y));
        Vertices.Add(vertex);
        (vertex.Position, vertex.Uv0) = (new(high.X, high.Y, 0), new(uvHigh.X, uvHigh.Y));
        Vertices.Add(vertex);
        (vertex.Position, vertex.Uv0) = (new(high.X, low.Y, 0), new(uvHigh.X, uvLow.Y));
        Vertices.Add(vertex);
        (vertex.Position, vertex.Uv0) = (new(low.X, low.Y, 0), new(uvLow.X, uvLow.Y));
        Vertices.Add(vertex);
    }

    /// <summary>A picture stands in the middle of its line; in pixels below the line's top.</summary>
    private static int BottomOf(in TextUnit quad, in LaidLine line) => line.Natural - (line.Natural - quad.Size) / 2;

    /// <summary>First and last row of ink, in pixels below the top of the first line.</summary>
    private static (int Top, int Bottom) InkOf(TextLayout layout, int lineCount)
    {
        int top = int.MaxValue, bottom = int.MinValue, lineTop = 0;
        for (var i = 0; i < lineCount; i++)
        {
            var line = layout.Lines[i];
            foreach (ref readonly var unit in layout.Units[line.Start..line.End])
            {
                int low, height;
                if (unit.Kind == UnitKind.Quad) (low, height) = (lineTop + BottomOf(unit, line), unit.Size);
                else if (unit.Glyph is { HasInk: true } glyph) (low, height) = (lineTop + line.Ascent - glyph.Bitmap.Bottom, glyph.Bitmap.Height);
                else continue;
                (top, bottom) = (Math.Min(top, low - height), Math.Max(bottom, low));
            }
            lineTop += line.Distance;
        }
        return top > bottom ? (0, lineTop) : (top, bottom);
    }

    private static (int Left, int Right) InkOf(TextLayout layout, in LaidLine line)
    {
        int left = int.MaxValue, right = int.MinValue;
        foreach (ref readonly var unit in layout.Units[line.Start..line.End])
        {
            int start, width;
            if (unit.Kind == UnitKind.Quad) (start, width) = (unit.X, unit.Size);
            else if (unit.Glyph is { HasInk: true } glyph) (start, width) = (unit.X + glyph.Bitmap.Left, glyph.Bitmap.Width);
            else continue;
            (left, right) = (Math.Min(left, start), Math.Max(right, start + width));
        }
        return left > right ? (0, line.Width) : (left, right);
    }

    private struct Measurement
    {
        private string? text;
        private TextSettings settings;

        public float Value { get; private set; }

        public readonly bool Knows(string otherText, in TextSettings otherSettings) => text == otherText && settings == otherSettings;

        public float Keep(string newText, in TextSettings newSettings, float value)
        {
            (text, settings, Value) = (newText, newSettings, value);
            return value;
        }
    }
}
