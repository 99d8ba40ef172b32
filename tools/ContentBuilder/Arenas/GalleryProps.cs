using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>What the gallery shows its lights and materials on.</summary>
public static class GalleryProps
{
    private static readonly Vector3 Wood = Palette.Clay.Step(-0.1f), Iron = Palette.Night.Step(0.12f), Brass = Palette.Lamp.Step(-0.12f);

    /// <summary>Turns with whoever stands on it; one sees it by its wedges.</summary>
    public static Shape Plate()
    {
        var plate = Make.Lathe(0.015f, 32, (0, 0), (0.66f, 0), (0.66f, 0.09f), (0, 0.1f)).Paint(Wood);
        plate.Cut(p => p.Y < 0.05f ? -1 : MathF.Sin(MathF.Atan2(p.Z, p.X) * 4), Wood.Step(0.14f));
        return plate.Add(Make.Lathe(0.01f, 32, (0.6f, 0.02f), (0.69f, 0.02f), (0.69f, 0.065f), (0.6f, 0.065f)).Paint(Brass, Grain.Clay));
    }

    /// <summary>Half a metre high, on a brass dish. Its flame is an effect.</summary>
    public static Shape Candle()
    {
        var candle = Make.Lathe(0.008f, 14, (0, 0), (0.13f, 0), (0.15f, 0.035f), (0, 0.03f)).Paint(Brass, Grain.Clay);
        candle.Add(Make.LatheCurve(2, 12, (0, 0.02f), (0.062f, 0.025f), (0.055f, 0.3f), (0.06f, 0.42f), (0.03f, 0.435f), (0, 0.42f)).PaintUp(Palette.Cream.Step(-0.15f), Palette.Cream, Grain.Clay));
        return candle.Add(Make.Capsule(0.007f, 0.06f, 6).Move(0, 0.42f, 0).Paint(Iron));
    }

    /// <summary>A board with a dark slot, 0.9 high from 0.5 on: there the oil is seen.</summary>
    public static Shape Gauge()
    {
        var gauge = Make.Box(0.09f, 0.6f, 0.09f).Move(0, 0.3f, 0.03f).Paint(Wood.Step(-0.12f));
        gauge.Add(Make.Box(0.34f, 1.1f, 0.07f, 0.025f).Turn(0, 0, 0.8f).Move(0, 0.95f, 0).Paint(Wood));
        gauge.Add(Make.Box(0.2f, 0.96f, 0.02f, 0.008f).Move(0, 0.95f, -0.036f).Paint(Iron, Grain.Clay));
        foreach (var y in (float[])[0.44f, 1.46f]) gauge.Add(Make.Box(0.25f, 0.07f, 0.1f, 0.015f).Move(0, y, -0.01f).Paint(Brass, Grain.Clay));
        for (var i = 1; i < 4; i++) gauge.Add(Make.Box(0.05f, 0.018f, 0.02f, 0.004f).Move(0.125f, 0.5f + i * 0.225f, -0.036f).Paint(Palette.Cream, Grain.Paper));
        return gauge;
    }

    /// <summary>As high as Tansy. Corner by corner the open one is the closed one, moved.</summary>
    public static Shape Tulip(bool isOpen)
    {
        var tulip = Make.Sweep([new(0, 0, 0), new(0.03f, 0.35f, 0), new(0, 0.72f, 0)], [0.035f, 0.03f, 0.035f], 8, 4).Paint(Palette.Moor);
        foreach (var side in (int[])[-1, 1])
            tulip.Add(Make.Ball(0.2f, 12).Scale(0.3f, 1.5f, 0.09f).Move(0, 0.28f, 0).Turn(0, 0, side * 28).Paint(Palette.Moor.Step(-0.1f), Grain.Cloth));
        for (var i = 0; i < 6; i++)
        {
            var isInner = i % 2 == 1;
            tulip.Add(Make.Ball(0.18f, 14).Scale(0.78f, 1.3f, 0.16f).Warp(p => p with { Z = p.Z - 1.6f * p.X * p.X }).Move(0, 0.22f, isInner ? 0.085f : 0.11f)
                .Turn(isOpen ? isInner ? 26 : 52 : -9, 0, 0).Turn(0, i * 60, 0).Move(0, 0.7f, 0)
                .Paint(Palette.Berry.Step(isInner ? 0.12f : 0), Grain.Cloth));
        }
        return tulip.Add(Make.Ball(0.07f, 10).Move(0, 0.8f, 0).Paint(Palette.Lamp, Grain.Clay));
    }

    /// <summary>Around a glass or a canvas that hangs so far above the ground and looks toward z.</summary>
    public static Shape Frame(float width, float height, float above)
    {
        var (side, top) = (width / 2 + 0.03f, above + height);
        var frame = Make.Box(width + 0.08f, height + 0.08f, 0.04f).Move(0, above + height / 2, -0.05f).Paint(Wood.Step(-0.15f));
        foreach (var at in (float[])[-side, side])
        {
            frame.Add(Make.Box(0.11f, top + 0.1f, 0.11f, 0.025f).Turn(0, 0, at).Move(at, top / 2 + 0.05f, 0).Paint(Wood));
            frame.Add(Make.Box(0.12f, 0.08f, 0.5f, 0.02f).Move(at, 0.04f, 0).Paint(Wood.Step(-0.1f)));
            frame.Add(Make.Ball(0.07f, 12).Move(at, top + 0.16f, 0).Paint(Brass, Grain.Clay));
        }
        foreach (var y in (float[])[above - 0.02f, top + 0.02f]) frame.Add(Make.Box(width + 0.12f, 0.11f, 0.1f, 0.025f).Move(0, y, 0).Paint(Wood.Step(0.08f)));
        return frame;
    }

    /// <summary>Folded from paper, white, to be tinted; it flies toward z.</summary>
    public static Shape Moth()
    {
        var moth = Make.Ball(0.02f, 8).Scale(0.8f, 0.8f, 2.4f).Paint(new(0.6f), Grain.Cloth);
        foreach (var side in (int[])[-1, 1])
            foreach (var (size, back, sweep) in ((float, float, float)[])[(0.075f, 0.015f, 18), (0.05f, -0.05f, -24)])
                moth.Add(Make.Ball(size, 8).Scale(1.1f, 0.06f, 0.7f).Move(side * size, 0, 0).Turn(0, -side * sweep, side * 28).Move(0, 0, back).Paint(Vector3.One, Grain.Paper));
        return moth;
    }

    public static Shape Pillar() =>
        Make.LatheCurve(2, 18, (0, 0), (0.24f, 0.005f), (0.2f, 0.07f), (0.11f, 0.16f), (0.1f, 0.44f), (0.17f, 0.53f), (0.16f, 0.57f), (0, 0.57f)).PaintUp(Palette.Dusk.Step(0.08f), Palette.Dusk.Step(0.3f), Grain.Clay);

    /// <summary>Of glass; what it shows is its material's.</summary>
    public static Shape Globe() => Make.Ball(0.27f, 28).Move(0, 0.82f, 0).Paint(Vector3.One, Grain.Clay);
}
