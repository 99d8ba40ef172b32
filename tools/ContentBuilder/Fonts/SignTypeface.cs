using System.Buffers.Binary;
using System.Text;
using ContentBuilder.Pictures;
using SkiaSharp;

namespace ContentBuilder.Fonts;

/// <summary>A typeface of a few signs, so that a text can show them between its digits.</summary>
public static class SignTypeface
{
    private const int Em = 1000, Advance = 860, Ascent = 800, Descent = -200, StepsOfCurve = 5;
    private const float Scale = 8.2f, Lowest = 88;

    /// <param name="signs">A letter, and the icon that stands for it.</param>
    public static byte[] Make(string name, params (char Letter, string Icon)[] signs)
    {
        (char Letter, string Icon)[] sorted = [.. signs.OrderBy(sign => sign.Letter)];
        // the first glyph stands for what is missing
        byte[][] glyphs = [[], .. sorted.Select(sign => Glyph(IconPictures.Outline(sign.Icon)))];
        return Assemble(
            ("OS/2", Bytes(4, Advance, 400, 5, 0, 650, 600, 0, 75, 650, 600, 0, 350, 50, 250, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0x2020, 0x2020, 0x40, sorted[0].Letter, sorted[^1].Letter,
                Ascent, Descent, 0, Ascent, -Descent, 0, 0, 0, 0, 500, 700, 0, 32, 1)),
            ("cmap", Characters(sorted)),
            ("glyf", [.. glyphs.SelectMany(glyph => glyph)]),
            ("head", Bytes(1, 0, 1, 0, 0, 0, 0x5F0F, 0x3CF5, 3, Em, 0, 0, 0, 0, 0, 0, 0, 0, 0, Descent, Em, Em, 0, 8, 2, 1, 0)),
            ("hhea", Bytes(1, 0, Ascent, Descent, 0, Advance, 0, 0, Em, 1, 0, 0, 0, 0, 0, 0, 0, glyphs.Length)),
            ("hmtx", [.. glyphs.SelectMany(_ => Bytes(Advance, 0))]),
            ("loca", [.. Places(glyphs).SelectMany(place => Bytes(place >> 16, place))]),
            ("maxp", Bytes(1, 0, glyphs.Length, 1000, 50, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0)),
            ("name", [.. Bytes(0, 1, 18, 3, 1, 0x409, 1, name.Length * 2, 0), .. Encoding.BigEndianUnicode.GetBytes(name)]),
            ("post", Bytes(3, 0, 0, 0, -100, 50, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0)));
    }

    private static byte[] Glyph(SKPath outline)
    {
        var contours = Contours(outline);
        SKPointI[] points = [.. contours.SelectMany(contour => contour)];
        var glyph = new List<byte>(Bytes(contours.Count, points.Min(p => p.X), points.Min(p => p.Y), points.Max(p => p.X), points.Max(p => p.Y)));
        var last = -1;
        foreach (var contour in contours) glyph.AddRange(Bytes(last += contour.Count));
        glyph.AddRange(Bytes(0));
        glyph.AddRange(Enumerable.Repeat((byte)1, points.Length));
        glyph.AddRange(Bytes([.. points.Select((p, i) => p.X - (i == 0 ? 0 : points[i - 1].X))]));
        glyph.AddRange(Bytes([.. points.Select((p, i) => p.Y - (i == 0 ? 0 : points[i - 1].Y))]));
        while (glyph.Count % 4 != 0) glyph.Add(0);
        return [.. glyph];
    }

    /// <summary>Curves become short lines.</summary>
    private static List<List<SKPointI>> Contours(SKPath outline)
    {
        var contours = new List<List<SKPointI>>();
        using var parts = outline.CreateRawIterator();
        var p = new SKPoint[4];
        for (var verb = parts.Next(p); verb != SKPathVerb.Done; verb = parts.Next(p))
        {
            if (verb == SKPathVerb.Move) contours.Add([]);
            if (verb is SKPathVerb.Move) Add(p[0]);
            if (verb is SKPathVerb.Line) Add(p[1]);
            if (verb is SKPathVerb.Quad or SKPathVerb.Conic or SKPathVerb.Cubic)
                for (var i = 1; i <= StepsOfCurve; i++) Add(Along(p, verb, i / (float)StepsOfCurve, parts.ConicWeight()));
        }
        contours.RemoveAll(contour => contour.Count < 3);
        return contours;

        void Add(SKPoint at)
        {
            var place = new SKPointI((int)MathF.Round(at.X * Scale + 20), (int)MathF.Round((Lowest - at.Y) * Scale));
            if (contours[^1].Count == 0 || contours[^1][^1] != place) contours[^1].Add(place);
        }
    }

    private static SKPoint Along(SKPoint[] p, SKPathVerb verb, float t, float weight)
    {
        var s = 1 - t;
        (var a, var b, var c, var d) = verb == SKPathVerb.Cubic ? (s * s * s, 3 * s * s * t, 3 * s * t * t, t * t * t) : (s * s, 2 * s * t * (verb == SKPathVerb.Conic ? weight : 1), t * t, 0);
        var all = a + b + c + d;
        return new SKPoint((p[0].X * a + p[1].X * b + p[2].X * c + p[3].X * d) / all, (p[0].Y * a + p[1].Y * b + p[2].Y * c + p[3].Y * d) / all);
    }

    private static IEnumerable<int> Places(byte[][] glyphs)
    {
        var place = 0;
        yield return place;
        foreach (var glyph in glyphs) yield return place += glyph.Length;
    }

    /// <summary>One segment for each letter, and the one that ends the table.</summary>
    private static byte[] Characters((char Letter, string Icon)[] signs)
    {
        int[] letters = [.. signs.Select(sign => (int)sign.Letter), 0xFFFF];
        int count = letters.Length, length = 16 + count * 8, power = (int)Math.Pow(2, Math.Floor(Math.Log2(count)));
        return Bytes([0, 1, 3, 1, 0, 12, 4, length, 0, count * 2, power * 2, (int)Math.Log2(power), (count - power) * 2,
            .. letters, 0, .. letters, .. letters.Select((letter, i) => i == count - 1 ? 1 : i + 1 - letter), .. letters.Select(_ => 0)]);
    }

    /// <summary>Big-endian numbers of two bytes.</summary>
    private static byte[] Bytes(params int[] numbers)
    {
        var bytes = new byte[numbers.Length * 2];
        for (var i = 0; i < numbers.Length; i++) BinaryPrimitives.WriteUInt16BigEndian(bytes.AsSpan(i * 2), unchecked((ushort)numbers[i]));
        return bytes;
    }

    private static byte[] Assemble(params (string Tag, byte[] Content)[] tables)
    {
        int power = (int)Math.Pow(2, Math.Floor(Math.Log2(tables.Length))), place = 12 + tables.Length * 16;
        var file = new List<byte>(Bytes(1, 0, tables.Length, power * 16, (int)Math.Log2(power), (tables.Length - power) * 16));
        foreach ((var tag, var content) in tables)
        {
            var sum = Sum(content);
            file.AddRange(Encoding.ASCII.GetBytes(tag));
            file.AddRange(Bytes((int)(sum >> 16), (int)sum, place >> 16, place, content.Length >> 16, content.Length));
            place += (content.Length + 3) / 4 * 4;
        }
        foreach ((_, var content) in tables)
        {
            file.AddRange(content);
            while (file.Count % 4 != 0) file.Add(0);
        }
        return [.. file];
    }

    private static uint Sum(byte[] content)
    {
        uint sum = 0;
        for (var i = 0; i < content.Length; i++) sum = unchecked(sum + ((uint)content[i] << (24 - i % 4 * 8)));
        return sum;
    }
}
