/*
 * Turns a string into positioned units and measured lines, with one unit for each UTF-16 unit of
 * the string, so that an index means the same in both. Lay works in a fixed order: it takes the
 * settings, Read gives the units their kind, glyph and advance while tags change the current
 * style, BreakLines sets X and fills Lines, and MeasureLines adds the heights. Each step reads
 * what the one before it left in the fields, so an instance holds one layout at a time, which
 * lasts until the next Lay or GiveBack.
 */
namespace Engine.Fonts;

/// <summary>
/// Reads tags, measures characters and breaks lines. Everything is in pixels. A few instances serve all texts.
/// </summary>
internal sealed class TextLayout
{
    /// <summary>For measuring, which nothing interrupts.</summary>
    public static readonly TextLayout Shared = new();

    private static readonly Stack<TextLayout> Spare = new();

    /// <summary>Sizes that went through a division and back are not quite what they were.</summary>
    public const float Tolerance = 0.05f;

    private const int TabSpaces = 4, MostOpenTags = 128;

    private static readonly LimitNote full = new($"More than {MostOpenTags} tags are open in one text, and the first ones are left out");

    private readonly List<TextTag> open = [];
    private TextUnit[] units = new TextUnit[256];
    private Font font = null!;
    private float scale;
    private Color baseColor;
    private FontStyle baseStyle;
    private int baseSize;

    // What the next character looks like.
    private FontStyle style;
    private int size;
    private Color32 color;

    /// <summary>
    /// A view into the array, which Read replaces when a longer text needs more room, so it must
    /// not be kept across a call of Lay.
    /// </summary>
    public Span<TextUnit> Units => units.AsSpan(0, Count);
    public int Count { get; private set; }
    public List<LaidLine> Lines { get; } = [];

    public int Width
    {
        get
        {
            var width = 0;
            foreach (var line in Lines) width = Math.Max(width, line.Width);
            return width;
        }
    }

    public int Height
    {
        get
        {
            var height = 0;
            // The last line has no next one to lead to, so line spacing does not count for it:
            // three lines of 20 at spacing 1.5 give 30 + 30 + 20 = 80.
            for (var i = 0; i < Lines.Count; i++) height += i == Lines.Count - 1 ? Lines[i].Natural : Lines[i].Distance;
            return height;
        }
    }

    /// <param name="fontSize">In local units.</param>
    /// <param name="width">In pixels; 0 or less never breaks a line.</param>
    public void Lay(string text, in TextSettings settings, float fontSize, float width)
    {
        font = settings.Font!;
        scale = settings.ScaleFactor;
        baseColor = settings.Color;
        baseStyle = settings.Style;
        // Needs scale, and TakeStyle below needs the three base values and an empty tag list, so
        // these assignments cannot trade places freely.
        baseSize = ToPixels(fontSize);
        open.Clear();
        TakeStyle();
        Read(text, settings.RichText);
        BreakLines(settings.Horizontal == HorizontalOverflow.Wrap ? width : 0);
        MeasureLines(settings.LineSpacing);
    }

    /// <summary>One that nobody else uses until it is given back.</summary>
    public static TextLayout Take() => Spare.Count > 0 ? Spare.Pop() : new();

    /// <summary>Without its references to glyphs, which may leave their font.</summary>
    public void GiveBack()
    {
        // Has to come before Count is set to 0, because Units reaches only as far as Count and
        // would then clear nothing.
        Units.Clear();
        Count = 0;
        Spare.Push(this);
    }

    /// <summary>
    /// Never below one pixel. Halves round to the even number: 10 at scale 1.25 is 12.5 and becomes
    /// 12, while 14 gives 17.5 and becomes 18.
    /// </summary>
    private int ToPixels(float localSize) => Math.Max(1, (int)MathF.Round(localSize * scale));

    private void Read(string text, bool isRich)
    {
        Count = text.Length;
        // The old content need not be copied, since the loop writes each unit up to Count. 300
        // characters get an array of 512.
        if (units.Length < Count) units = new TextUnit[(int)BitOperations.RoundUpToPowerOf2((uint)Count)];
        for (var i = 0; i < Count; i++)
        {
            // Take stands last because it changes the open tags. When it refuses, the '<' and what
            // follows are read as ordinary characters.
            if (isRich && text[i] == '<' && RichText.TryReadTag(text.AsSpan(i), out var tag) && Take(tag))
            {
                // A tag keeps all its units, empty ones, so that later indices still match the
                // string. A quad sits on the last of them: with length 20 at index 5, units 5 to
                // 23 are empty and 24 is the quad.
                var last = i + tag.Length - 1;
                for (; i < last; i++) SetEmpty(i);
                if (tag.Kind == TagKind.Quad) SetQuad(i, ToPixels(tag.Size));
                else SetEmpty(i);
                continue;
            }
            var code = (int)text[i];
            // A surrogate pair is one character: the first unit carries the glyph and the second
            // stays empty.
            if (char.IsHighSurrogate(text[i]) && i + 1 < Count && char.IsLowSurrogate(text[i + 1]))
            {
                SetGlyph(i, char.ConvertToUtf32(text[i], text[i + 1]));
                SetEmpty(++i);
            }
            else if (code == '\n') SetEmpty(i, UnitKind.Break);
            else if (LineBreaking.IsSpace(code)) SetSpace(i, code);
            else if (IsInvisible(code)) SetEmpty(i);
            else SetGlyph(i, code);
        }
    }

    /// <summary>Control characters, zero-width characters and variant selectors.</summary>
    private static bool IsInvisible(int code) =>
        code is < 0x20 or >= 0x7f and < 0xa0 or >= 0x200b and <= 0x200f or 0x2060 or >= 0xfe00 and <= 0xfe0f or 0xfeff;

    /// <summary>False for a closing tag that closes nothing: it is plain text.</summary>
    private bool Take(in TextTag tag)
    {
        if (tag.Kind == TagKind.Quad) return true;
        if (!tag.IsClosing)
        {
            // each new one looks at all of them, and the last ones count
            if (open.Count == MostOpenTags)
            {
                full.Tell();
                open.RemoveAt(0);
            }
            open.Add(tag);
        }
        else
        {
            // Closes the innermost open tag of the same kind, even when tags of other kinds were
            // opened after it. With bold, italic, bold open, a closing bold removes the third.
            var last = open.Count - 1;
            while (last >= 0 && open[last].Kind != tag.Kind) last--;
            if (last < 0) return false;
            open.RemoveAt(last);
        }
        TakeStyle();
        return true;
    }

    /// <summary>
    /// Builds the style anew from the base and all open tags, so closing a tag brings back whatever
    /// the remaining ones ask for. Bold and italic add up; of sizes and colours the last one
    /// counts. A tag's alpha is multiplied by the base alpha: 0.5 and 0.5 give 0.25.
    /// </summary>
    private void TakeStyle()
    {
        style = baseStyle;
        size = baseSize;
        var plain = baseColor;
        foreach (var tag in open)
        {
            switch (tag.Kind)
            {
                case TagKind.Bold: style |= FontStyle.Bold; break;
                case TagKind.Italic: style |= FontStyle.Italic; break;
                case TagKind.Size: size = ToPixels(tag.Size); break;
                default: plain = tag.Color with { A = tag.Color.A * baseColor.A }; break;
            }
        }
        color = plain;
    }

    private void SetEmpty(int i, UnitKind kind = UnitKind.Empty) => units[i] = new() { Kind = kind, Size = size, Color = color };

    private void SetQuad(int i, int side) =>
        units[i] = new() { Kind = UnitKind.Quad, Code = TextGenerator.QuadCode, Size = side, Advance = side, Color = color };

    private void SetSpace(int i, int code)
    {
        var advance = code == '\t' ? font.Get(' ', size, style).Bitmap.Advance * TabSpaces : font.Get(code, size, style).Bitmap.Advance;
        units[i] = new() { Kind = UnitKind.Space, Code = code, Size = size, Advance = advance, Color = color };
    }

    private void SetGlyph(int i, int code)
    {
        // Sets all fields but X, which BreakLines fills, so nothing of an earlier text survives in
        // the reused unit.
        ref var unit = ref units[i];
        unit.Glyph = font.Get(code, size, style);
        (unit.Kind, unit.Code, unit.Size, unit.Style, unit.Color, unit.Advance) = (UnitKind.Glyph, code, size, style, color, unit.Glyph.Bitmap.Advance);
    }

    private void BreakLines(float limit)
    {
        Lines.Clear();
        int start = 0, pen = 0, width = 0;
        // The latest place where this line may end: the unit that would start the next line, the
        // pen there, and the width without the spaces before it.
        int breakAt = -1, breakPen = 0, breakWidth = 0;
        var before = 0;
        var afterSpace = false;
        for (var i = 0; i < Count; i++)
        {
            ref var unit = ref units[i];
            unit.X = pen;
            if (unit.Kind == UnitKind.Break)
            {
                Lines.Add(new() { Start = start, End = i + 1, Width = width });
                (start, pen, width, breakAt, before, afterSpace) = (i + 1, 0, 0, -1, 0, false);
                continue;
            }
            if (unit.Kind == UnitKind.Empty) continue;
            if (unit.Kind == UnitKind.Space)
            {
                // Spaces move the pen but not the width and never start a new line, so they hang
                // over at the end of a line.
                pen += unit.Advance;
                afterSpace = true;
                continue;
            }
            if (before != 0 && LineBreaking.MayBreak(before, afterSpace, unit.Code)) (breakAt, breakPen, breakWidth) = (i, pen, width);
            // With limit 50 and advances of 10, take "aaa bbb" with a break allowed before the
            // first b, at pen 40 and width 30. The second b would reach 60, so the line ends with
            // width 30, both b move back by 40 to 0 and 10, and the pen stands at 10. It loops
            // because the part carried over can still be too wide.
            while (limit > 0 && before != 0 && pen + unit.Advance > limit + Tolerance)
            {
                // No allowed place in this line, so it is cut right before the unit that does not
                // fit.
                if (breakAt < 0) (breakAt, breakPen, breakWidth) = (i, pen, width);
                Lines.Add(new() { Start = start, End = breakAt, Width = breakWidth });
                for (var j = breakAt; j <= i; j++) units[j].X -= breakPen;
                pen -= breakPen;
                start = breakAt;
                // The unit is now the first of its line. Clearing before ends the loop, so a unit
                // wider than the limit still gets a line instead of looping forever.
                if (breakAt == i) before = 0;
                breakAt = -1;
            }
            pen += unit.Advance;
            width = pen;
            before = unit.Code;
            afterSpace = false;
        }
        // Added even when nothing is left: an empty text has one line, and "a\n" has two.
        Lines.Add(new() { Start = start, End = Count, Width = width });
    }

    private void MeasureLines(float spacing)
    {
        for (var i = 0; i < Lines.Count; i++)
        {
            var line = Lines[i];
            int ascent = 0, descent = 0, tallest = 0, known = 0;
            for (var j = line.Start; j < line.End; j++)
            {
                ref readonly var unit = ref units[j];
                if (unit.Kind == UnitKind.Quad) tallest = Math.Max(tallest, unit.Size);
                // Neighbours mostly share a size, so the metrics are fetched only when it changes.
                if (unit.Kind is not (UnitKind.Glyph or UnitKind.Space) || unit.Size == known) continue;
                known = unit.Size;
                Raise(ref ascent, ref descent, known);
            }
            // A line without glyphs and spaces still needs a height. It takes the size its last
            // unit carries, or the base size if that is a quad, whose Size is its side. A line
            // without units takes the size in force at the end of the text.
            if (known == 0) Raise(ref ascent, ref descent, line.Start < line.End ? units[line.End - 1].Kind == UnitKind.Quad ? baseSize : units[line.End - 1].Size : size);
            // A quad taller than the text is centred on it: with 50 against 16 + 4, the missing 30
            // are split, giving 31 and 19. An odd pixel goes to the descent.
            if (tallest > ascent + descent) (ascent, descent) = (ascent + (tallest - ascent - descent) / 2, tallest - ascent - (tallest - ascent - descent) / 2);
            line.Ascent = ascent;
            line.Natural = ascent + descent;
            line.Distance = Math.Max(0, (int)MathF.Round(line.Natural * spacing));
            Lines[i] = line;
        }
    }

    private void Raise(ref int ascent, ref int descent, int pixelSize)
    {
        var metrics = font.GetMetrics(pixelSize);
        (ascent, descent) = (Math.Max(ascent, metrics.Ascent), Math.Max(descent, metrics.Descent));
    }
}
