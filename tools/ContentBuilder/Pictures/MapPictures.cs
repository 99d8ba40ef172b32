using ContentBuilder.Arenas;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>The road of lamps on old paper with the places that it passes, its light, and the lamps that stand along it.</summary>
public static class MapPictures
{
    private const int Width = 1040, Height = 510;

    /// <summary>The map may be drawn closer.</summary>
    private const int Detail = 2;

    /// <summary>So far from the edge the paint begins.</summary>
    private const float Bare = 17;

    /// <summary>The part of a picture's height from a thing's foot up to the middle of the picture.</summary>
    private const float Middle = 0.38f;

    /// <summary>From the edge to the first lamp, and on from lamp to lamp; each part with the room that its light takes.</summary>
    private static readonly (string Line, SKRect Room)[] Road =
    [
        ("M-30 458 C40 452 90 420 150 400", new(0, 356, 194, 500)), ("M150 400 C240 370 300 285 420 262", new(106, 218, 464, 444)),
        ("M420 262 C540 240 600 300 660 335 C700 358 790 364 852 341 C866 335 880 330 892 325", new(376, 214, 962, 402)),
    ];

    /// <summary>Where one lamp's dark ends and the next one's begins.</summary>
    private static readonly float[] Borders = [-200, 285, 640, Width + 200];

    /// <summary>Windows and lanterns that burn whatever happens, and how far each shines.</summary>
    private static readonly (float X, float Y, float Reach)[] AtHome =
        [(75, 254, 26), (57, 287, 30), (228, 248, 52), (330, 223, 22), (313, 255, 28), (497, 140, 22), (481, 177, 30), (765, 176, 66), (710, 232, 34), (812, 226, 34)];

    public static IEnumerable<Asset> All() =>
        Portraits.Single("Images/Map/road", Paper())
            .Concat(Road.SelectMany((part, i) => Portraits.Single($"Images/Map/road_lit{i + 1}", Light(part.Line, part.Room))))
            .Concat(Road.SelectMany((_, i) => Portraits.Single($"Images/Map/night{i + 1}", Night(Borders[i], Borders[i + 1]))))
            .Concat(Portraits.Single("Images/Map/lamp_lit", Lamp(true))).Concat(Portraits.Single("Images/Map/lamp_dark", Lamp(false)));

    private static SKBitmap Lamp(bool lit)
    {
        const int width = 176, height = 236;
        using var lamp = new ModelRenderer(width, height) { OutlinePixels = 2 }
            .Draw(Props.LampPost(lit, 2).Turn(0, 180, 0), new View(new Vector3(0, 1.5f, -6.2f), new Vector3(0, 1.18f, 0), 23)).ToBitmap();
        return Picture.Draw("lamp", width, height, canvas =>
        {
            if (lit)
                foreach ((var radius, var alpha) in ((float, float)[])[(47, 0.2f), (37, 0.3f), (27, 0.5f)]) canvas.DrawCircle(108, 48, radius, Ink.Fill(Palette.Lamp.Step(0.1f), alpha));
            canvas.DrawOval(92, 218, 44, 11, Ink.Fill(Palette.Night, 0.35f));
            using var image = SKImage.FromBitmap(lamp);
            canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
            if (lit) Landscape.Flame(canvas, 109, 56, 22);
        }).Bitmap;
    }

    private static SKBitmap Light(string line, SKRect room) => Picture.Draw("light", (int)room.Width * Detail, (int)room.Height * Detail, canvas =>
    {
        canvas.Scale(Detail);
        canvas.Translate(-room.Left, -room.Top);
        canvas.ClipPath(Edge(Bare), antialias: true);
        var path = Ink.Path(line);
        foreach ((var width, var alpha) in ((float, float)[])[(84, 0.1f), (64, 0.14f), (46, 0.2f)]) canvas.DrawPath(path, Ink.Line(Palette.Lamp, width, alpha));
        canvas.DrawPath(path, Ink.Line(Palette.Lamp.Step(0.2f), 26));
        Stones(canvas, path, Palette.Ember.Step(-0.3f));
    }).Bitmap;

    /// <summary>Lies over the land around a lamp that is out.</summary>
    private static SKBitmap Night(float from, float to) => Picture.Draw("night", Width, Height, canvas =>
    {
        // halfway both neighbours together are as dark as one of them
        const float dark = 0.68f, half = 0.434f, soft = 90;
        canvas.ClipPath(Edge(Bare), antialias: true);
        SKColor[] shades = [.. ((float[])[0, half, dark, dark, half, 0]).Select(alpha => Ink.Color(Palette.Dusk.Step(-0.35f), alpha))];
        float[] places = [.. ((float[])[from - soft, from, from + soft, to - soft, to, to + soft]).Select(x => (x - from + soft) / (to - from + 2 * soft))];
        using var shade = new SKPaint { Shader = SKShader.CreateLinearGradient(new(from - soft, 0), new(to + soft, 0), shades, places, SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, Width, Height, shade);
        foreach ((var x, var y, var reach) in AtHome)
        {
            using var shine = new SKPaint
            {
                BlendMode = SKBlendMode.DstOut,
                Shader = SKShader.CreateRadialGradient(new(x, y), reach, [SKColors.Black, SKColors.Black.WithAlpha(150), SKColors.Transparent], [0, 0.3f, 1], SKShaderTileMode.Clamp),
            };
            canvas.DrawCircle(x, y, reach, shine);
            if (x > from - soft && x < to + soft) Landscape.Glow(canvas, x, y, reach, 0.4f);
        }
    }).Bitmap;

    private static void Stones(SKCanvas canvas, SKPath path, Vector3 between)
    {
        canvas.DrawPath(path, Ink.Line(between, 1.5f, 0.3f));
        var joints = Ink.Line(between, 24, 0.3f);
        joints.StrokeCap = SKStrokeCap.Butt;
        joints.PathEffect = SKPathEffect.CreateDash([1.6f, 13], 0);
        canvas.DrawPath(path, joints);
    }

    private static SKBitmap Paper() => Picture.Draw("road", Width * Detail, Height * Detail, canvas =>
    {
        canvas.Scale(Detail);
        var random = new Random(8);
        canvas.DrawPath(Edge(3), Ink.Fill(Vector3.Lerp(Palette.Cream, Palette.Clay, 0.22f)));
        canvas.DrawPath(Edge(3), Ink.Line(Palette.Clay.Step(-0.2f), 3, 0.8f));
        canvas.Save();
        canvas.ClipPath(Edge(Bare), antialias: true);
        canvas.DrawRect(0, 0, Width, 130, Ink.Blend(Palette.Heather.Step(0.25f), Palette.Lamp.Step(0.35f), 0, 120));
        Hills(canvas, 66, 26, 3, Palette.Heather.Step(0.05f));
        Hills(canvas, 92, 22, 8, Vector3.Lerp(Palette.Heather, Palette.Moor, 0.6f).Step(-0.1f));
        Hills(canvas, 122, 16, 5, Vector3.Lerp(Palette.Moor, Palette.Lamp, 0.22f));
        for (var i = 0; i < 130; i++)
            canvas.DrawOval(random.Next(Width), 120 + random.Next(400), 30 + random.Next(70), 8 + random.Next(14), Ink.Fill(i % 2 == 0 ? Palette.Moor.Step(-0.3f) : Palette.Lamp, 0.06f));
        Pond(canvas);
        SKPath[] road = [.. Road.Select(part => Ink.Path(part.Line)), Ink.Path("M892 325 L936 318")];
        foreach (var part in road) canvas.DrawPath(part, Ink.Line(Palette.Night.Step(0.2f), 34));
        foreach (var part in road) canvas.DrawPath(part, Ink.Line(Vector3.Lerp(Palette.Dusk, Palette.Clay, 0.35f).Step(0.2f), 28));
        foreach (var part in road) Stones(canvas, part, Palette.Night);
        canvas.Restore();
        canvas.DrawPath(Edge(Bare), Ink.Line(Palette.Night.Step(0.1f), 3, 0.7f));
        Places(canvas);
    }).Bitmap;

    /// <summary>Cut by hand, so far inside the picture.</summary>
    private static SKPath Edge(float inside)
    {
        using var frame = new SKPathBuilder();
        frame.AddRoundRect(new SKRoundRect(new SKRect(inside, inside, Width - inside, Height - inside), 10 + inside));
        using var line = frame.Detach();
        using var measure = new SKPathMeasure(line);
        using var edge = new SKPathBuilder();
        for (var along = 0f; along < measure.Length; along += 5)
        {
            measure.GetPositionAndTangent(along, out var at, out var ahead);
            var wave = 1.6f * MathF.Sin(along * 0.045f) + 1.2f * MathF.Sin(along * 0.117f);
            SKPoint point = new(at.X - ahead.Y * wave, at.Y + ahead.X * wave);
            if (along == 0) edge.MoveTo(point); else edge.LineTo(point);
        }
        edge.Close();
        return edge.Detach();
    }

    private static void Hills(SKCanvas canvas, float top, float swing, int seed, Vector3 color)
    {
        using var ridge = new SKPathBuilder();
        ridge.MoveTo(0, Height);
        for (var x = 0; x <= Width; x += 4) ridge.LineTo(x, Landscape.Ridge(x * 2.4f, top, swing, seed));
        ridge.LineTo(Width, Height);
        using var path = ridge.Detach();
        canvas.DrawPath(path, Ink.Blend(color.Step(0.12f), Palette.Moor.Step(-0.12f), top - swing, top + 190));
        canvas.DrawPath(path, Ink.Line(Palette.Night, 2, 0.4f));
    }

    private static void Pond(SKCanvas canvas)
    {
        var water = Ink.Path("M505 190 C520 160 600 158 650 172 C700 186 690 226 640 236 C590 246 560 232 530 226 C505 220 498 206 505 190 Z");
        canvas.DrawPath(water, Ink.Line(Palette.Cream.Step(-0.25f), 12, 0.7f));
        canvas.DrawPath(water, Ink.Blend(Palette.Pond.Step(0.25f), Palette.Pond.Step(-0.25f), 160, 240));
        canvas.DrawPath(water, Ink.Line(Palette.Night, 2.5f, 0.6f));
        foreach ((var x, var y, var length) in ((float, float, float)[])[(580, 182, 34), (632, 196, 26), (560, 208, 22), (610, 222, 30)]) canvas.DrawLine(x, y, x + length, y, Ink.Line(Palette.Cream, 2.5f, 0.6f));
    }

    private static void Places(SKCanvas canvas)
    {
        SKBitmap[] trees = [.. Enumerable.Range(0, 4).Select(i => Render(Props.Tree(i + 3, 2.4f), 3, 20))];
        (float X, float Y)[] woods =
        [
            (40, 168), (62, 160), (84, 172), (110, 158), (330, 158), (352, 150), (374, 162), (396, 152), (470, 150), (848, 152), (870, 158), (884, 150), (1000, 170), (980, 160), (1006, 250), (986, 262), (1008, 342),
            (40, 390), (60, 402), (236, 470), (220, 482), (386, 470), (534, 480), (540, 372), (560, 380), (700, 470), (722, 458), (746, 474), (690, 410), (330, 236), (350, 244),
        ];
        (float Y, Action Put)[] all =
        [
            .. woods.Select((at, i) => (at.Y, (Action)(() => Stamp(canvas, trees[i % 4], at.X, at.Y, 3, 20)))),
            Place(Props.Cottage(3), 84, 312, 5, 32, 14), Place(Props.Cottage(21), 322, 272, 5, 28, -16), Place(Props.GreatLantern(), 228, 306, 5, 32, 0),
            Place(PondProps.Mill().Add(PondProps.Wheel().Move(2.65f, 0.95f, -0.27f)), 505, 204, 8, 25, 14), Place(PondProps.Boat(), 610, 214, 3, 20, 30),
            Place(GrandFair.Wheel(), 765, 226, 8, 18, 0), Place(GrandFair.Tent(Palette.Berry, 1.3f), 710, 262, 4, 24, 10), Place(GrandFair.Tent(Palette.Pond, 1.2f), 812, 256, 4, 24, 40),
            Place(GrandFair.Stall(Palette.Ember), 763, 274, 4, 24, 4),
            Place(Valley.Tower(), 936, 312, 15, 16.5f, -14),
        ];
        foreach ((_, var put) in all.OrderBy(place => place.Y)) put();
        foreach (var tree in trees) tree.Dispose();

        (float, Action) Place(Shape shape, float x, float y, float metres, float scale, float turn)
        {
            return (y, Put);

            void Put()
            {
                using var picture = Render(shape.Turn(0, turn, 0), metres, scale);
                Stamp(canvas, picture, x, y, metres, scale);
            }
        }
    }

    /// <summary>From above and so far away that nothing tapers.</summary>
    private static SKBitmap Render(Shape shape, float metres, float scale)
    {
        var size = (int)(metres * scale * Detail);
        return new ModelRenderer(size, size) { OutlinePixels = 1.6f }.Draw(shape, new View(new Vector3(0, metres * Middle + 34, -94), new Vector3(0, metres * Middle, 0), 2 * MathF.Atan(metres / 200) * 180 / MathF.PI)).ToBitmap();
    }

    private static void Stamp(SKCanvas canvas, SKBitmap picture, float x, float y, float metres, float scale)
    {
        var size = metres * scale;
        canvas.DrawOval(x, y, size * 0.28f, size * 0.07f, Ink.Fill(Palette.Night, 0.25f));
        using var image = SKImage.FromBitmap(picture);
        canvas.DrawImage(image, SKRect.Create(x - size / 2, y - size * (0.5f + Middle * 0.94f), size, size), new SKSamplingOptions(SKFilterMode.Linear));
    }
}
