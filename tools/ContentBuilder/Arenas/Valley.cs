using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>The road that all lamps stand along: from the court in the west past the mill to the bell tower in the east.</summary>
public sealed class Valley
{
    private const float West = -44, East = 44, South = -9, North = 17, Cell = 0.6f, SliceWidth = 11;
    private static readonly Vector3 Stone = Palette.Dusk.Step(0.14f);
    private static readonly Vector2 Pond = new(8.4f, 7.4f), Shore = new(5.2f, 2.7f);

    private static readonly (float X, float Z, float Radius)[] Built =
        [(-23.5f, 4.4f, 1.9f), (-27.4f, 5.6f, 1.9f), (-19.2f, 6.6f, 1.9f), (-14.8f, 8.4f, 1.9f), (0.6f, 7.6f, 2.6f), (25.2f, 6.8f, 3.2f)];

    public Shape Set { get; } = new();

    /// <summary>Earth, road and flowers, which cast no shadows.</summary>
    public Shape Meadow { get; } = new();
    public Shape Backdrop { get; } = new();
    public Shape Water { get; } = new();

    /// <summary>The verge south of the road, and the land north of it as far as the houses.</summary>
    public Footing Footing { get; } = new(-25, -3.2f, 26.5f, 6);

    public Valley Build()
    {
        Put(Props.GreatLantern(), -23.5f, 4.4f, 0);
        Put(Props.Cottage(3), -27.4f, 5.6f, 20);
        Put(Props.Cottage(5), -19.2f, 6.6f, -12);
        Put(Props.Cottage(8, lit: false), -14.8f, 8.4f, 16);
        Put(Props.NoticeBoard(), -20.6f, 3.4f, -6);
        Put(Props.Barrel(2), -17.2f, 5.0f, 0);
        Put(Props.Crate(4), -16.5f, 5.2f, 0);
        foreach (var x in (float[])[-16.5f, -11, -5.5f, 13.5f]) Put(Props.LampPost(true, (int)(x * 2)), x, Road(x) + 1.75f, 30);
        foreach (var x in (float[])[-12.5f, -8.2f, -3.4f, 16.8f]) Put(Props.Fence(2.6f, (int)x), x, Road(x) + 2.9f, 4);
        Put(Props.Signpost(4), -7.2f, Road(-7.2f) + 1.7f, 0);

        Put(PondProps.Mill().Scale(1.1f), 0.6f, 7.6f, 10);
        Put(PondProps.Boat(), 8.8f, 6.9f, 18, -0.02f);
        Put(PondProps.Bridge().Scale(0.9f), 13.4f, 8.9f, 24);
        (float X, float Z)[] reeds = [(3.9f, 5.6f), (5.4f, 9.8f), (12.6f, 5.6f), (13.6f, 7.2f), (9.4f, 10.3f)], pads = [(6.2f, 6.4f), (6.9f, 7.2f), (10.6f, 8.2f), (11.2f, 7.4f), (7.8f, 8.8f)];
        for (var i = 0; i < reeds.Length; i++) Put(PondProps.Reeds(i), reeds[i].X, reeds[i].Z, i * 40);
        for (var i = 0; i < pads.Length; i++) Put(PondProps.LilyPad(i), pads[i].X, pads[i].Z, 0, 0.02f);
        for (var i = 0; i < 13; i++)
        {
            (var sin, var cos) = MathF.SinCos(i * MathF.Tau / 13);
            Put(Props.Rock(i, 0.22f + i % 3 * 0.08f), Pond.X + cos * (Shore.X + 0.15f), Pond.Y + sin * (Shore.Y + 0.15f), i * 50, -0.06f);
        }
        // what has a place in the template
        foreach (var (x, z) in ((float, float)[])[(-2, 2.32f), (5.6f, 2.39f), (19.2f, 1.13f)]) Footing.Block(Props.LampPost(false, 2).Move(x, 0, z));
        Footing.Block(ValleyProps.LampTree().Move(-8.6f, 0, 6.4f));
        Footing.Block(PondProps.Wheel().Move(3.45f, 1.1f, 6.9f));
        var random = new Random(17);
        for (var i = 0; i < 60; i++)
        {
            float x = West + 6 + random.NextSingle() * (East - West - 12), away = 1.5f + random.NextSingle() * 6;
            var z = Road(x) + (i % 3 == 0 ? -away : away);
            if (!IsTaken(x, z)) Meadow.Add(Flower(random).Move(x, 0, z));
        }
        Put(Tower(), 25.2f, 6.8f, -14);
        Put(TowerProps.Pillar(3, 1.5f), 21.6f, 4.6f, 10);
        Put(TowerProps.Pillar(5, 0.9f), 20.4f, 5.6f, 40);
        for (var i = 0; i < 40; i++)
        {
            var x = -39 + i * 2 + random.NextSingle();
            Put(Props.Tree(i + 60, 2.6f + i % 4 * 0.4f), x, 12 + random.NextSingle() * 2.6f + (x is > 2 and < 15 ? 0.8f : 0), i * 47);
        }
        Set.Tidy();
        Simplifier.Reduce(Set, 34000);
        Meadow.Add(Ground());
        Set.Add(Props.Bunting(new(-27f, 2.9f, 4.4f), new(-23.5f, 3.4f, 4.4f), 0.4f, 8)).Add(Props.Bunting(new(-23.4f, 3.4f, 4.4f), new(-19.6f, 2.9f, 5.2f), 0.4f, 8));

        Water.Add(Make.Lathe(0.01f, 40, (0, 0), (1, 0), (1, 0.01f), (0, 0.01f)).Scale(Shore.X, 1, Shore.Y).Move(Pond.X, 0, Pond.Y).Paint(Palette.Pond, Grain.Clay));
        Footing.Block(Water);
        Backdrop.Add(Props.Hill(150, 4.8f, 21, Palette.Moor.Step(-0.45f)).Move(-6, -0.8f, 21));
        Backdrop.Add(Props.Hill(170, 5.8f, 22, Palette.Dusk.Step(0.05f)).Move(9, -1, 30));
        Backdrop.Add(Props.Hill(190, 7.6f, 23, Palette.Heather.Step(-0.25f)).Move(-12, -1, 42));
        return this;
    }

    /// <summary>Tufts of tall grass, in patches: each with its place, turn, height and shade.</summary>
    public static IEnumerable<(Vector3 At, int Turn, float Height, float Shade)> Grass(int count)
    {
        var random = new Random(26);
        while (count > 0)
        {
            float x = -38 + random.NextSingle() * 76, z = -6.5f + random.NextSingle() * 15.5f, away = MathF.Abs(z - Road(x));
            var patch = 0.3f + 0.9f * MathF.Sin(x * 0.55f + 1.3f) * MathF.Cos(z * 0.8f + x * 0.2f);
            if (away < 1.25f || IsTaken(x, z) || random.NextSingle() > patch) continue;
            yield return (new(x, -0.04f, z), random.Next(360), Math.Min(0.45f + away * 0.2f, 1) * (0.75f + random.NextSingle() * 0.5f), 0.85f + random.NextSingle() * 0.3f);
            count--;
        }
    }

    private static bool IsTaken(float x, float z) => new Vector2((x - Pond.X) / Shore.X, (z - Pond.Y) / Shore.Y).Length() < 1.2f
        || Array.Exists(Built, house => Vector2.Distance(new(x, z), new(house.X, house.Z)) < house.Radius);

    /// <summary>From west to east: what lies beside the picture is not drawn.</summary>
    public static IEnumerable<Shape> Slices(Shape whole)
    {
        var slices = new Shape[(int)((East - West) / SliceWidth)];
        for (var i = 0; i < slices.Length; i++)
        {
            slices[i] = whole.Copy();
            slices[i].Triangles.Clear();
        }
        for (var i = 0; i < whole.Triangles.Count; i += 3)
        {
            var corners = whole.Triangles.GetRange(i, 3);
            var middle = corners.Average(corner => whole.Positions[corner].X);
            slices[Math.Clamp((int)((middle - West) / SliceWidth), 0, slices.Length - 1)].Triangles.AddRange(corners);
        }
        return slices.Select(static slice => slice.Tidy());
    }

    /// <summary>How far north the road runs there.</summary>
    private static float Road(float x) => 0.8f * MathF.Sin(x * 0.21f);

    public static Shape Tower()
    {
        var tower = Make.Box(4.2f, 7.4f, 4.2f, 0.18f).Warp(p => p with { X = p.X * (1 - (p.Y + 3.7f) * 0.018f), Z = p.Z * (1 - (p.Y + 3.7f) * 0.018f) }).Move(0, 3.7f, 0).PaintUp(Stone.Step(-0.3f), Stone, Grain.Clay);
        var random = new Random(31);
        for (var i = 0; i < 26; i++)
            tower.Add(Make.Box(0.5f + random.NextSingle() * 0.4f, 0.3f, 0.08f, 0.03f).Move(random.NextSingle() * 3.2f - 1.6f, 0.4f + random.NextSingle() * 6.4f, -2.08f + i % 3 * 0.01f).Paint(Stone.Step(random.NextSingle() * 0.24f - 0.1f), Grain.Clay));
        tower.Add(TowerProps.Window(0.62f).Move(0, 4.3f, -1.98f));
        tower.Add(Make.Extrude(Outline.Round([new(-0.7f, 0), new(0.7f, 0), new(0.7f, 1.5f), new(0, 2.2f), new(-0.7f, 1.5f)], 0.1f, 2, true), 0.3f, 0.04f).Move(0, 0, -2.1f).Paint(Palette.Night.Step(0.06f)));
        tower.Add(Make.LatheCurve(2, 4, (0, 0), (3.5f, 0), (2.0f, 1.6f), (0, 3.8f)).Turn(0, 45, 0).Move(0, 7.3f, 0).PaintUp(Palette.Heather.Step(-0.35f), Palette.Heather.Step(-0.1f)));
        return tower.Add(TowerProps.Bell(0.8f).Move(0, 8.1f, -2.0f));
    }

    /// <summary>A few blades that lean apart.</summary>
    private static Shape Tuft(Random random)
    {
        var tuft = new Shape();
        var blades = 3 + random.Next(3);
        for (var i = 0; i < blades; i++)
            tuft.Add(Make.Lathe(0.001f, 3, (0, 0), (0.035f, 0), (0, 0.2f + random.NextSingle() * 0.2f)).Turn(12 + random.Next(16), i * 360f / blades + random.Next(40), 0).PaintUp(Palette.Moor.Step(-0.2f), Palette.Moor.Step(0.22f), Grain.Cloth));
        return tuft;
    }

    private static Shape Flower(Random random)
    {
        var color = random.Next(3) switch { 0 => Palette.Cream, 1 => Palette.Lamp, _ => Palette.Heather.Step(0.3f) };
        return Tuft(random).Add(Make.Lathe(0.002f, 6, (0, 0.3f), (0.075f, 0.33f), (0, 0.36f)).Turn(14, 0, 0).Paint(color, Grain.Paper));
    }

    private void Put(Shape prop, float x, float z, float turn, float y = 0)
    {
        Set.Add(prop.Turn(0, turn, 0).Move(x, y, z));
        Footing.Block(prop);
    }

    /// <summary>Meadow with the road trodden into it, a little uneven where nobody walks.</summary>
    private static Shape Ground()
    {
        Vector3 grass = Palette.Moor.Step(-0.24f), straw = Vector3.Lerp(Palette.Clay, Palette.Moor, 0.42f).Step(-0.12f), dark = Palette.Moor.Step(-0.36f);
        var random = new Random(12);
        // finer where the road is
        var rows = new List<float>();
        for (var z = South; z < North; z += MathF.Abs(z) < 2.4f ? 0.3f : 1) rows.Add(z);
        int wide = (int)((East - West) / Cell), deep = rows.Count - 1;
        var ground = new Shape();
        var colors = new List<Vector3>();
        for (var row = 0; row <= deep; row++)
            for (var column = 0; column <= wide; column++)
            {
                float x = West + column * Cell, z = rows[row], away = MathF.Abs(z - Road(x));
                float rough = Math.Clamp((away - 2.6f) * 0.3f, 0, 1), edge = Math.Clamp((away - 0.85f + 0.22f * MathF.Sin(x * 1.9f)) * 2.6f, 0, 1);
                ground.Vertex(new Vector3(x + (random.NextSingle() - 0.5f) * 0.2f, -0.04f + rough * 0.05f * MathF.Sin(x * 0.9f + z * 1.3f), z + (random.NextSingle() - 0.5f) * 0.14f));
                colors.Add(Vector3.Lerp(straw, Vector3.Lerp(grass, dark, 0.5f + 0.5f * MathF.Sin(x * 0.43f + z * 0.8f)), edge).Step(random.NextSingle() * 0.05f - 0.025f));
            }
        for (var row = 0; row < deep; row++)
            for (var column = 0; column < wide; column++)
            {
                var at = row * (wide + 1) + column;
                ground.Quad(at, at + wide + 1, at + wide + 2, at + 1);
            }
        ground.Smooth();
        if (ground.Normals[0].Y < 0) ground.Flip().Smooth();
        ground.Paint(grass, Grain.Cloth);
        for (var i = 0; i < colors.Count; i++) ground.Colors[i] = colors[i];
        return ground;
    }
}
