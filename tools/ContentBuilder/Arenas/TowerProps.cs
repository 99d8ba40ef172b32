using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>What hangs and stands in the old bell tower.</summary>
public static class TowerProps
{
    private static readonly Vector3 Stone = Palette.Dusk.Step(0.1f), Iron = Palette.Night.Step(0.14f), Brass = Palette.Lamp.Step(-0.42f), Wax = Palette.Cream.Step(-0.3f);

    /// <summary>Hangs from the origin, as high as a person.</summary>
    public static Shape Bell(float size)
    {
        var bell = Make.LatheCurve(3, 22, (0, 0), (0.2f, -0.01f), (0.34f, -0.14f), (0.42f, -0.62f), (0.62f, -0.98f), (0.68f, -1.1f), (0.58f, -1.1f), (0.36f, -0.7f), (0, -0.6f)).PaintUp(Brass.Step(-0.25f), Brass.Step(0.12f), Grain.Clay)
            .Cut(p => 0.035f - MathF.Abs(p.Y + 0.82f), Brass.Step(-0.4f));
        bell.Add(Make.Sweep([new(0, 0.06f, 0), new(0.02f, -0.7f, 0), new(-0.02f, -1.2f, 0)], [0.035f, 0.03f, 0.03f], 7, 2).Paint(Iron));
        bell.Add(Make.Ball(0.12f, 10).Move(-0.02f, -1.24f, 0).Paint(Iron, Grain.Clay));
        bell.Add(Make.Lathe(0.03f, 10, (0, -0.02f), (0.12f, -0.02f), (0.09f, 0.14f), (0, 0.15f)).Paint(Iron, Grain.Clay));
        return bell.Scale(size);
    }

    /// <summary>The cap of a snuffer that is large enough for a person, and as much of its pole as one sees; the edge lies at the origin.</summary>
    public static Shape Snuffer()
    {
        var snuffer = Make.LatheCurve(3, 18, (0, 0.02f), (0.5f, 0), (0.45f, 0.22f), (0.17f, 0.82f), (0, 1)).Paint(Palette.Dusk, Grain.Clay).Cut(p => 0.1f - p.Y, Brass.Step(0.25f));
        snuffer.Add(Make.Sweep([new(0, 0.9f, 0), new(0.35f, 1.3f, 0), new(2.6f, 4, 0)], [0.05f, 0.06f, 0.06f], 8, 4).Paint(Brass.Step(0.25f), Grain.Clay));
        return snuffer;
    }

    /// <summary>Three rows of candles. Most are out; those that burn hold the dark back a little.</summary>
    public static Shape CandleRack(int seed, int burning)
    {
        var random = new Random(seed);
        var rack = new Shape();
        foreach (var x in (float[])[-0.7f, 0.7f])
            rack.Add(Make.Sweep([new(x, 0, 0.25f), new(x, 0.75f, 0), new(x, 1.1f, 0.28f)], [0.035f, 0.03f, 0.025f], 7, 3).Paint(Iron));
        for (int row = 0, candle = 0; row < 3; row++)
        {
            float y = 0.5f + row * 0.28f, z = row * 0.14f;
            rack.Add(Make.Box(1.6f, 0.05f, 0.13f, 0.015f).Move(0, y, z).Paint(Iron.Step(0.08f), Grain.Clay));
            for (var i = 0; i < 6; i++, candle++) rack.Add(Candle(random, candle % 5 == 2 && burning-- > 0).Move((i - 2.5f) * 0.26f, y + 0.03f, z));
        }
        return rack;
    }

    public static Shape Candle(Random random, bool isLit)
    {
        var height = 0.12f + random.NextSingle() * 0.22f;
        var candle = Make.Lathe(0.012f, 9, (0, 0), (0.06f, 0), (0.05f, 0.03f), (0.045f, height), (0, height - 0.01f)).PaintUp(Wax.Step(-0.2f), Wax, Grain.Clay);
        candle.Add(Make.Capsule(0.009f, 0.05f, 5).Move(0, height, 0).Paint(Iron));
        if (isLit) candle.Add(Make.LatheCurve(2, 8, (0, 0), (0.035f, 0.03f), (0.02f, 0.1f), (0, 0.16f)).Move(0, height + 0.03f, 0).Paint(Palette.Lamp.Step(0.3f), Grain.Clay));
        return candle.Turn(random.NextSingle() * 8 - 4, 0, random.NextSingle() * 8 - 4);
    }

    /// <summary>Blocks that grow narrower; one leans out a little.</summary>
    public static Shape Pillar(int seed, float height)
    {
        var random = new Random(seed);
        var pillar = new Shape();
        for (float y = 0; y < height;)
        {
            float tall = 0.55f + random.NextSingle() * 0.25f, wide = 0.95f - y * 0.03f + random.NextSingle() * 0.06f;
            pillar.Add(Make.Box(wide, tall - 0.02f, wide, 0.06f).Turn(0, random.Next(-3, 4), random.NextSingle() * 1.6f - 0.8f).Move(random.NextSingle() * 0.05f, y + tall / 2, 0).Paint(Stone.Step(random.NextSingle() * 0.16f - 0.08f), Grain.Clay));
            y += tall;
        }
        return pillar;
    }

    /// <summary>A pointed window in a thick frame; moonlight stands in it.</summary>
    public static Shape Window(float size)
    {
        Vector2[] arch = [new(-0.6f, 0), new(0.6f, 0), new(0.6f, 1.6f), new(0.42f, 2.15f), new(0, 2.6f), new(-0.42f, 2.15f), new(-0.6f, 1.6f)];
        var window = Make.Extrude(Outline.Round([.. arch.Select(p => new Vector2(p.X * 1.34f, p.Y * 1.12f - 0.14f))], 0.08f, 2, true), 0.5f, 0.05f).Paint(Stone.Step(0.18f), Grain.Clay);
        window.Add(Make.Extrude(Outline.Round(arch, 0.06f, 2, true), 0.56f, 0.02f).Paint(Palette.Pond.Step(0.45f), Grain.Paper));
        foreach (var turn in (float[])[0, 90])
            window.Add(Make.Box(0.09f, turn == 0 ? 2.5f : 1.2f, 0.1f, 0.02f).Turn(0, 0, turn).Move(0, 1.25f, -0.3f).Paint(Iron));
        return window.Scale(size);
    }

    public static Shape Chain(float length)
    {
        var chain = new Shape();
        for (var i = 0; i * 0.17f < length; i++)
        {
            Vector3[] link = [.. Enumerable.Range(0, 9).Select(k => new Vector3(0.05f * MathF.Cos(k * MathF.Tau / 8), 0.095f * MathF.Sin(k * MathF.Tau / 8), 0))];
            chain.Add(Make.Sweep(link, [.. link.Select(_ => 0.018f)], 5, 1).Turn(0, i % 2 * 90, 0).Move(0, -i * 0.17f, 0).Paint(Iron));
        }
        return chain;
    }

    /// <summary>Wax that ran down and stayed.</summary>
    public static Shape Puddle(int seed)
    {
        var random = new Random(seed);
        float size = 0.3f + random.NextSingle() * 0.4f, phase = random.NextSingle() * 6;
        var puddle = Make.Lathe(0.02f, 22, (0, 0), (size, 0), (size * 0.94f, 0.03f), (0, 0.04f))
            .Warp(p => { var f = 1 + 0.16f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 4 + phase) + 0.08f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 7); return new Vector3(p.X * f, p.Y, p.Z * f * 0.7f); }).Paint(Wax.Step(-0.35f), Grain.Clay);
        for (var i = 0; i < 3; i++) puddle.Add(Candle(random, false).Move(random.NextSingle() * size - size / 2, 0.02f, random.NextSingle() * size * 0.5f - size / 4));
        return puddle;
    }
}
