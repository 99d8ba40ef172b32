using Engine.Tests.UI;

namespace Engine.Tests.Fonts;

public sealed class TextGeneratorTests : IDisposable
{
    private readonly UiWorld world = new();
    private readonly TextGenerator text = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The pivot puts the origin into the upper left corner, so y is 0 at the top and falls with
    /// each line. A width of 0 does not wrap, and a height of 0 keeps lines from being cut off.
    /// </summary>
    private TextSettings Settings(float width = 0, float height = 0) => new(new TextStyle { Font = world.Font, FontSize = 20 })
    {
        Extents = new(width, height),
        Pivot = new(0, 1),
        OutOfBounds = height == 0,
    };

    /// <summary>
    /// Vertex 0 is the upper left corner of a quad and vertex 2 the lower right one. The result is
    /// zero for a unit that draws nothing.
    /// </summary>
    private Vector2 SizeOf(int unit)
    {
        var (first, third) = (text.Vertices[unit * 4].Position, text.Vertices[unit * 4 + 2].Position);
        return new(third.X - first.X, first.Y - third.Y);
    }

    [Fact]
    public void Every_unit_has_four_vertices_in_string_order()
    {
        text.Generate("ab\nc", Settings());
        // Four characters and one more unit for the end make 5 * 4 = 20 vertices. The line break
        // has an empty quad too, which already lies on the second line, while its cursor still
        // stands behind the b.
        Assert.Equal(20, text.Vertices.Count);
        Assert.Equal([new(0, 20), new(3, 20)], text.Lines);
        Assert.Equal(new(0, -36, 0), text.Vertices[2 * 4].Position);
        Assert.Equal(new Vector2(20, 0), text.Characters[2].Cursor);
        Assert.Equal(new Vector2(0, -20), text.Characters[3].Cursor);
        Assert.Equal(5, text.Characters.Count);

        // A trailing line break opens an empty line, which starts at 3, the length of the string.
        text.Generate("ab\n", Settings());
        Assert.Equal([0, 3], text.Lines.Select(l => l.Start));
    }

    [Fact]
    public void Tags_leave_empty_quads_and_one_coloured_character()
    {
        text.Generate("<color=#ff0000>战</color>", Settings());
        // The tags have 15 and 8 characters, so with the one between them and the end there are 25
        // units. Index 15 is the coloured one, and its vertices start at 60.
        Assert.Equal(100, text.Vertices.Count);
        var visible = Enumerable.Range(0, 25).Where(k => SizeOf(k) != Vector2.Zero).ToArray();
        Assert.Equal([15], visible);
        Assert.Equal(new Color32(255, 0, 0), text.Vertices[60].Color);

        text.Generate("a<quad name=x size=16 />b", Settings());
        // The tag fills the units 1 to 23 and its last one carries the picture. The b behind it
        // starts at 10 + 16 = 26.
        Assert.Equal(new Vector2(16, 16), SizeOf(23));
        Assert.Equal(26, text.Vertices[24 * 4].Position.X);

        text.Generate("😀!", Settings());
        // The emoji takes two chars: the first has the whole quad, the second an empty one, so
        // that indices still match the string.
        Assert.Equal([new(20, 20), Vector2.Zero, new(10, 20)], Enumerable.Range(0, 3).Select(SizeOf));
    }

    /// <summary>
    /// With AlignByGeometry the ink is lined up with the edge of the rectangle. If a leading
    /// picture were not counted, the ink would begin at the a, 16 units in, and the text would
    /// shift to the left.
    /// </summary>
    [Theory]
    [InlineData("<quad name=x size=16 />a", 0)]
    [InlineData("a<quad name=x size=16 />", 1)]
    [InlineData("<quad name=x size=16 />", 0)]
    public void Pictures_count_as_ink(string written, int quad)
    {
        text.Generate(written, Settings(200, 40) with { AlignByGeometry = true });
        Assert.Equal(quad == 0 ? 0 : 10, text.Vertices[quad * 4].Position.X, 1f);
    }

    /// <summary>
    /// A tag that is recognised leaves empty quads, so the count is what remains visible. Names and
    /// colours ignore case, and an open tag needs no end. A lone end tag, an unknown name or an
    /// unknown colour is drawn as written. A quad without a size is also plain text: 14 characters
    /// less the space make 13. With a size it counts as one picture beside the x.
    /// </summary>
    [Theory]
    [InlineData("<b>x</b>", 1)]
    [InlineData("<B><i>x</I></b>", 1)]
    [InlineData("<size=10>x", 1)]
    [InlineData("a</b>", 5)]
    [InlineData("1<2>1", 5)]
    [InlineData("<colour=red>x", 13)]
    [InlineData("<color=reddish>x", 16)]
    [InlineData("<color=Orange>x", 1)]
    [InlineData("<quad name=1>x", 13)]
    [InlineData("<quad size=9>x", 2)]
    public void Only_known_tags_are_taken_out(string tagged, int visible)
    {
        text.Generate(tagged, Settings());
        Assert.Equal(visible, Enumerable.Range(0, tagged.Length).Count(k => SizeOf(k) != Vector2.Zero));
    }

    [Theory]
    [InlineData("<b>", "")]
    [InlineData("<b>", "<i></i>")]
    public void Any_number_of_open_tags_is_read_at_once(string first, string last)
    {
        // Measures processor time, so waiting for other programs does not count. Going through all
        // 100,000 open tags again for each later one would take billions of steps.
        var before = Environment.CpuUsage.TotalTime;
        text.Generate(string.Concat(Enumerable.Repeat(first, 100_000).Concat(Enumerable.Repeat(last, 100_000))) + "<size=10>x", Settings());
        // The last visible unit is the x. Its height of 10 shows that the size tag behind all the
        // others still took effect.
        Assert.Equal(10, SizeOf(text.VisibleCount - 1).Y);
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 8);
    }

    [Fact]
    public void A_text_of_half_a_million_letters_is_not_drawn()
    {
        // 1 << 20 is over a million letters. Nothing is drawn and one error is logged, and the
        // label must recover as soon as its text is short: two letters of 6 indices make 12.
        var label = world.NewLabel(world.NewCanvas().Transform, new('x', 1 << 20));
        label.Vertical = VerticalOverflow.Overflow;
        int Indices() => world.Device.Passes.SelectMany(pass => pass.Draws).Sum(draw => draw.Indices);
        world.Run();
        Assert.Equal((0, 1), (Indices(), world.TakeErrors().Length));
        label.Text = "xy";
        world.Run();
        Assert.Equal(12, Indices());
    }

    [Fact]
    public void A_huge_text_with_an_outline_leaves_room_for_others()
    {
        var canvas = world.NewCanvas().Transform;
        var label = world.NewLabel(canvas, new('x', 53_000));
        label.Vertical = VerticalOverflow.Overflow;
        label.Node.Add<Outline>();
        world.Run();
        world.NewLabel(canvas, "xy");
        world.Run();
        // The outline draws each letter four more times, hence the 5. The 2 are the letters of the
        // second label, and each quad takes 6 indices.
        Assert.Equal((53_000 * 5 + 2) * 6, world.Device.Passes.SelectMany(pass => pass.Draws).Sum(draw => draw.Indices));
    }

    /// <summary>
    /// At width 40 two Chinese characters just fit. The full stop may not begin a line and the
    /// opening bracket may not end one, so each takes a neighbour along. Spaces stay at the end of
    /// their line, even two of them. A word that is too long first moves to a line of its own and
    /// is then cut after four letters. Starts count characters of the string with its tags, hence
    /// 21.
    /// </summary>
    [Theory]
    [InlineData("战斗开始", 50, new[] { 0, 2 })]
    [InlineData("战斗开始", 40, new[] { 0, 2 })]
    [InlineData("战斗。开始", 40, new[] { 0, 1, 3 })]
    [InlineData("战（斗开", 40, new[] { 0, 1, 3 })]
    [InlineData("one two", 40, new[] { 0, 4 })]
    [InlineData("one  two", 40, new[] { 0, 5 })]
    [InlineData("abcdefgh", 40, new[] { 0, 4 })]
    [InlineData("a abcdefgh", 40, new[] { 0, 2, 6 })]
    [InlineData("战<color=red>斗</color>开始", 40, new[] { 0, 21 })]
    [InlineData("战斗开始", 0, new[] { 0 })]
    public void Lines_break_where_readers_expect_it(string wrapped, float width, int[] starts)
    {
        text.Generate(wrapped, Settings(width));
        Assert.Equal(starts, text.Lines.Select(l => l.Start));
    }

    [Fact]
    public void Lines_below_the_rectangle_are_left_out()
    {
        text.Generate("a\nb\nc", Settings(100, 45));
        // Two lines of 20 fit into 45, a third would need 60. The four characters up to the second
        // line break stay, and the end adds one more unit.
        Assert.Equal((4, 20, 5, 2), (text.VisibleCount, text.Vertices.Count, text.Characters.Count, text.Lines.Count));
        // The first line is kept even where it does not fit.
        text.Generate("a\nb\nc", Settings(100, 5));
        Assert.Single(text.Lines);
        text.Generate("a\nb\nc", Settings(100, 5) with { Vertical = VerticalOverflow.Overflow });
        Assert.Equal(3, text.Lines.Count);
    }

    [Fact]
    public void Anchors_put_the_text_into_its_corner()
    {
        for (var anchor = TextAnchor.UpperLeft; anchor <= TextAnchor.LowerRight; anchor++)
        {
            text.Generate("ab", Settings(100, 60) with { Anchor = anchor });
            // The anchors are numbered row by row. The text is 20 by 20 in 100 by 60, which leaves
            // 80 and 40 to spare, so a step to the next anchor is half of that: 40 across and 20
            // down.
            var (column, row) = ((int)anchor % 3, (int)anchor / 3);
            Assert.Equal(new Vector2(column * 40, -row * 20), text.Characters[0].Cursor);
        }
    }

    [Fact]
    public void Measuring_fits_what_is_laid_out()
    {
        Assert.Equal(40, text.GetPreferredHeight("战斗开始", Settings(50)));
        foreach (var scale in (float[])[1, 1.25f, 1.5f, 1.77f])
        {
            var settings = Settings() with { ScaleFactor = scale };
            // The measured width includes the scale and is divided by it to get back to layout
            // units. Laid out in exactly this width, the text must not wrap through rounding at
            // odd scales.
            var width = text.GetPreferredWidth("战斗 ab 开始", settings) / scale;
            text.Generate("战斗 ab 开始", settings with { Extents = new(width, 0) });
            Assert.Single(text.Lines);
        }
        text.Generate("<size=99999>x</size>", Settings());
        // The size is capped at 300, at which a letter is 150 wide. The x stands behind the 12
        // characters of the tag.
        Assert.Equal(new Vector2(150, 300), SizeOf(12));
    }

    /// <summary>
    /// Without wrapping, four characters of size s need 4 * s by s. In turn the limit is the height
    /// of 20, the width with 60 / 4 = 15, the minimum of 10 although it does not fit, and the
    /// maximum of 40.
    /// </summary>
    [Theory]
    [InlineData(100, 20, 20)]
    [InlineData(60, 100, 15)]
    [InlineData(5, 5, 10)]
    [InlineData(1000, 1000, 40)]
    public void Best_fit_takes_the_largest_size(float width, float height, int size)
    {
        text.Generate("战斗开始", Settings(width, height) with { BestFit = true, BestFitMin = 10, BestFitMax = 40, Horizontal = HorizontalOverflow.Overflow });
        Assert.Equal(size, text.FittedSize);
    }

    [Fact]
    public void The_same_text_is_not_laid_out_again()
    {
        Assert.True(text.Generate("ab", Settings()));
        // Emptied by hand, so that a second layout would show. The measuring in between must not
        // make the generator forget what it last laid out.
        text.Vertices.Clear();
        text.GetPreferredWidth("other", Settings());
        Assert.False(text.Generate("ab", Settings()));
        Assert.Empty(text.Vertices);
        text.Invalidate();
        Assert.True(text.Generate("ab", Settings()));
    }

    [Fact]
    public void A_glyph_texture_that_fills_up_in_the_middle_of_a_rebuild_leaves_no_label_behind()
    {
        var canvas = world.NewCanvas();
        var labels = Enumerable.Range(0, 5).Select(i => world.NewLabel(canvas.Transform, $"战斗{i}", 20)).ToArray();
        world.Run(3);
        var before = world.Font.Material.MainTexture;
        // The third label alone needs more room than is left.
        labels[0].Text = "开";
        // 300 new glyphs at size 70 force a new texture while labels are being rebuilt. Labels 0
        // and 4 change on either side of this one, and 1 and 3 do not change at all but need new
        // coordinates just the same.
        labels[2].Text = string.Concat(Enumerable.Range(0x4e00, 300).Select(c => (char)c));
        (labels[2].FontSize, labels[2].Vertical) = (70, VerticalOverflow.Overflow);
        labels[4].Text = "始";
        world.Run();
        Assert.NotSame(before, world.Font.Material.MainTexture);

        foreach (var label in labels)
        {
            var atlas = world.Font.Material.MainTexture!;
            var vertices = label.Generator.Vertices;
            for (var k = 0; k < label.Generator.VisibleCount; k++)
            {
                var middle = (vertices[k * 4].Uv0 + vertices[k * 4 + 2].Uv0) / 2;
                // The font draws solid blocks, so the middle of each quad must hit full ink.
                // Coordinates from the old texture could miss it.
                Assert.Equal(1, atlas.Sample(middle.X, middle.Y).A, 0.01f);
                // Turns the width in the texture back into pixels. It equals the width on the
                // canvas when the coordinates were worked out for the present texture size.
                var pixels = (vertices[k * 4 + 2].Uv0.X - vertices[k * 4].Uv0.X) * atlas.Width;
                Assert.Equal(vertices[k * 4 + 2].Position.X - vertices[k * 4].Position.X, pixels, 0.01f);
            }
            Assert.Equal(0, atlas.Sample(0, 0).A);
        }
    }
}
