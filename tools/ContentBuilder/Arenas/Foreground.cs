using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>The near edge of each arena, below the fighters: what the hero cards stand in.</summary>
public static class Foreground
{
    private const float Near = -8.5f, Half = 9;
    private static readonly Vector3 Stone = Palette.Dusk.Step(0.24f), Wood = Palette.Clay.Step(-0.18f), Grass = Vector3.Lerp(Palette.Moor, Vector3.Lerp(Palette.Pond, Palette.Lamp, 0.55f), 0.45f);

    /// <summary>A round kerb, and the lawn that it holds back from the cobbles.</summary>
    public static Shape Court()
    {
        static float Kerb(float x) => 1.2f - 4.75f * MathF.Sqrt(1 - x * x / 108);
        var random = new Random(5);
        var court = Lawn(Kerb, 0.07f, random);
        for (var x = -Half; x < Half;)
        {
            var wide = 0.4f + random.NextSingle() * 0.2f;
            float middle = x + wide / 2, slope = (Kerb(middle + 0.1f) - Kerb(middle - 0.1f)) / 0.2f;
            court.Add(Make.Box(wide * MathF.Sqrt(1 + slope * slope) - 0.03f, 0.2f, 0.26f, 0.05f).Turn(random.Next(-3, 4), -MathF.Atan(slope) * 180 / MathF.PI, random.Next(-2, 3))
                .Move(middle, 0.04f + random.NextSingle() * 0.02f, Kerb(middle)).PaintUp(Stone.Step(-0.25f), Stone.Step(0.2f + random.NextSingle() * 0.16f), Grain.Clay));
            x += wide;
        }
        return Thin(court.Add(Props.Lantern(true).Scale(1.1f).Turn(0, 20, 0).Move(-2.66f, 0.14f, Kerb(-2.66f)))).Add(Growth(Kerb, 0.07f, random));
    }

    /// <summary>The bank that the landing ends at: wet stones, reeds, and a post to tie a boat to.</summary>
    public static Shape Bank()
    {
        static float Edge(float x) => -2.95f - 0.12f * MathF.Sin(x * 1.7f);
        var random = new Random(8);
        var bank = Lawn(Edge, -0.08f, random);
        for (var x = -Half; x < Half; x += 0.34f + random.NextSingle() * 0.5f) bank.Add(Props.Rock((int)(x * 20), 0.1f + random.NextSingle() * 0.09f).Move(x, -0.08f, Edge(x) - 0.1f));
        foreach (var x in (float[])[-5.6f, -3.1f, 2.9f, 3.7f, 6.1f]) bank.Add(PondProps.Reeds((int)(x * 10)).Scale(0.7f).Move(x, -0.08f, Edge(x) - 0.5f));
        bank.Add(Make.Lathe(0.02f, 10, (0, 0), (0.1f, 0), (0.12f, 0.42f), (0, 0.45f)).Move(-2.5f, -0.1f, Edge(-2.5f) - 0.1f).Paint(Wood));
        return Thin(bank.Add(Props.Lantern(true).Move(-2.5f, 0.35f, Edge(-2.5f) - 0.1f))).Add(Growth(x => Edge(x) - 0.3f, -0.08f, random));
    }

    /// <summary>A rope between pegs keeps the spectators off the grass.</summary>
    public static Shape Meadow()
    {
        const float apart = 1.15f;
        static float Edge(float x) => 1.4f - 4.7f * MathF.Sqrt(1 - x * x / 108);
        static Vector3 Peg(float x) => new(x, 0.36f, Edge(x));
        var random = new Random(13);
        var meadow = Lawn(Edge, 0.02f, random);
        for (var x = -8 * apart; x < Half; x += apart)
        {
            meadow.Add(Make.Lathe(0.01f, 8, (0, 0), (0.05f, 0), (0.045f, 0.4f), (0, 0.44f)).Turn(random.Next(-5, 6), 0, random.Next(-6, 7)).Move(x, 0, Edge(x)).Paint(Wood.Step(0.1f)));
            Vector3 from = Peg(x), to = Peg(x + apart);
            meadow.Add(Make.Sweep([from, Vector3.Lerp(from, to, 0.5f) - new Vector3(0, 0.13f, 0), to], [0.022f, 0.022f, 0.022f], 5, 3).Paint(Palette.Berry.Step(0.1f), Grain.Cloth));
        }
        return Thin(meadow.Add(Props.Lantern(true).Move(Peg(-2 * apart) + new Vector3(0, 0.06f, 0)))).Add(Growth(Edge, 0.02f, random));
    }

    /// <summary>A worn sill, and candles that somebody has forgotten to count; not all are out.</summary>
    public static Shape Sill()
    {
        const float at = -3.35f;
        var random = new Random(21);
        var sill = new Shape();
        for (var x = -Half; x < Half;)
        {
            var wide = 0.7f + random.NextSingle() * 0.7f;
            sill.Add(Make.Box(wide - 0.03f, 0.3f, 0.4f, 0.05f).Turn(random.Next(-2, 3), random.Next(-2, 3), random.Next(-1, 2)).Move(x + wide / 2, 0, at + random.NextSingle() * 0.05f)
                .PaintUp(Palette.Dusk.Step(-0.3f), Palette.Dusk.Step(0.12f + random.NextSingle() * 0.12f), Grain.Clay));
            x += wide;
        }
        for (var i = 0; i < 12; i++) sill.Add(Props.Rock(i, 0.05f + random.NextSingle() * 0.08f).Move(random.NextSingle() * 12 - 6, 0, at - 0.35f - random.NextSingle() * 1.6f));
        Thin(sill);
        (float X, int Candles)[] groups = [(-5.4f, 3), (-4.0f, 1), (-2.7f, 4), (-0.9f, 2), (0.8f, 2), (2.8f, 4), (4.4f, 1), (5.6f, 3)];
        foreach ((var x, var candles) in groups)
            for (var i = 0; i < candles; i++)
                sill.Add(TowerProps.Candle(random, i == 1 && candles > 3).Scale(0.9f + random.NextSingle() * 0.4f).Move(x + i * 0.15f, 0.14f, at + random.NextSingle() * 0.2f - 0.1f));
        return sill;
    }

    /// <summary>Stones and pegs may lose corners; blades and flames have none to spare.</summary>
    private static Shape Thin(Shape shape)
    {
        shape.Tidy();
        Simplifier.Reduce(shape, 2600);
        return shape;
    }

    /// <summary>Grass from the given edge to below the camera, darker toward the player.</summary>
    private static Shape Lawn(Func<float, float> edge, float height, Random random)
    {
        const int columns = 36, rows = 6;
        var lawn = new Shape();
        var colors = new List<Vector3>();
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                float x = (column * 2f / columns - 1) * Half, t = row / (float)rows, z = float.Lerp(edge(x), Near, t * t);
                lawn.Vertex(new Vector3(x, height + (row == 0 ? -0.1f : 0.025f * MathF.Sin(x * 2.3f + z * 3.1f)), z));
                colors.Add(Grass.Step(-0.36f - 0.4f * t + 0.05f * MathF.Sin(x * 1.3f + z * 2.2f) + random.NextSingle() * 0.04f));
            }
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var at = row * (columns + 1) + column;
                lawn.Quad(at, at + 1, at + columns + 2, at + columns + 1);
            }
        lawn.Smooth().Paint(Grass, Grain.Cloth);
        for (var i = 0; i < colors.Count; i++) lawn.Colors[i] = colors[i];
        return lawn;
    }

    /// <summary>Clumps of grass in threes, and flowers between them.</summary>
    private static Shape Growth(Func<float, float> edge, float height, Random random)
    {
        var growth = new Shape();
        Vector2 place = default;
        const int count = 81;
        for (var i = 0; i < count; i++)
        {
            if (i % 3 == 0) place = new Vector2((2f * i / count - 1) * 6.4f + random.NextSingle() * 0.5f, 0.25f + random.NextSingle() * 1.9f);
            float x = place.X + random.NextSingle() * 0.7f - 0.35f, away = place.Y + random.NextSingle() * 0.3f;
            growth.Add((i % 9 is 4 or 8 ? Flower(random) : Clump(random)).Move(x, height, edge(x) - away));
        }
        return growth;
    }

    private static Shape Clump(Random random)
    {
        var clump = new Shape();
        for (var i = 0; i < 6; i++)
        {
            float tall = 0.2f + random.NextSingle() * 0.24f, far = 0.06f + random.NextSingle() * 0.18f;
            clump.Add(Blade(tall, far, 0.032f).Turn(0, i * 60 + random.Next(50), 0).PaintUp(Grass.Step(-0.35f), Grass.Step(random.NextSingle() * 0.12f), Grain.Cloth));
        }
        return clump;
    }

    /// <summary>Hangs over toward x; there are hundreds of them, each of nine triangles.</summary>
    private static Shape Blade(float tall, float far, float wide)
    {
        var blade = new Shape();
        (float X, float Y, float Wide)[] rings = [(0, -0.02f, wide), (far * 0.35f, tall * 0.62f, wide * 0.8f)];
        foreach ((var x, var y, var half) in rings)
            for (var i = 0; i < 3; i++)
            {
                (var sin, var cos) = MathF.SinCos(i * MathF.Tau / 3);
                blade.Vertex(new Vector3(x + cos * half * 0.5f, y, sin * half));
            }
        var tip = blade.Vertex(new Vector3(far, tall, 0));
        for (var i = 0; i < 3; i++)
        {
            var next = (i + 1) % 3;
            blade.Quad(i, 3 + i, 3 + next, next);
            blade.Triangle(3 + i, tip, 3 + next);
        }
        return blade.Smooth();
    }

    private static Shape Flower(Random random)
    {
        var color = random.Next(3) switch { 0 => Palette.Cream.Step(-0.06f), 1 => Palette.Lamp.Step(-0.06f), _ => Palette.Berry.Step(0.12f) };
        float tall = 0.24f + random.NextSingle() * 0.14f, lean = random.NextSingle() * 0.1f - 0.05f;
        return Blade(tall, lean, 0.014f).Paint(Grass.Step(-0.1f), Grain.Cloth)
            .Add(Make.LatheCurve(1, 6, (0, 0), (0.06f, 0.02f), (0.075f, 0.1f), (0, 0.07f)).Move(lean, tall - 0.03f, 0).PaintUp(color.Step(-0.2f), color, Grain.Paper));
    }
}
