using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>What lives beside the road: the old tree with its lanterns, and the bird over the pond.</summary>
public static class ValleyProps
{
    private static readonly Vector3 Bark = Palette.Clay.Step(-0.42f), Iron = Palette.Night.Step(0.12f);

    /// <summary>Twice as high as a house; people hang a light into it for each winter.</summary>
    public static Shape LampTree()
    {
        var random = new Random(9);
        var tree = Make.Sweep([new(0, -0.1f, 0), new(0.12f, 0.9f, 0), new(-0.1f, 1.9f, 0.05f), new(0.1f, 3.0f, 0)], [0.52f, 0.34f, 0.28f, 0.2f], 12, 4).PaintUp(Bark.Step(-0.2f), Bark);
        (Vector3 At, float Size)[] crown = [(new(0, 4.1f, 0), 1.35f), (new(-1.35f, 3.4f, -0.1f), 1.0f), (new(1.4f, 3.5f, 0.1f), 1.05f), (new(0.5f, 3.2f, -0.95f), 0.85f), (new(-0.5f, 3.3f, 0.9f), 0.9f), (new(-0.6f, 4.7f, 0.1f), 0.85f)];
        foreach (var (at, size) in crown)
        {
            tree.Add(Make.Sweep([new(0, 2.1f, 0), Vector3.Lerp(new(0, 2.4f, 0), at, 0.5f), at], [0.16f, 0.12f, 0.07f], 7, 2).Paint(Bark));
            var phase = random.NextSingle() * 6;
            tree.Add(Make.Ball(size, 16).Scale(1, 0.74f, 1).Warp(p => p * (1 + 0.09f * MathF.Sin(p.X * 4 / size + phase) * MathF.Cos(p.Z * 4 / size + p.Y * 3)))
                .PaintUp(Palette.Moor.Step(-0.42f), Palette.Moor.Step(0.06f + random.NextSingle() * 0.08f), Grain.Cloth).Move(at));
        }
        foreach (var at in (Vector3[])[new(-1.55f, 2.0f, -0.5f), new(0.75f, 1.75f, -1.2f), new(1.75f, 2.2f, -0.35f)])
        {
            tree.Add(Make.Sweep([at with { Y = at.Y + 0.35f }, at with { Y = 3.2f }], [0.012f, 0.012f], 4, 1).Paint(Iron));
            tree.Add(Props.Lantern(lit: true).Scale(0.9f).Move(at));
        }
        return tree;
    }

    /// <summary>Folded paper that has learned to fly; it faces along z, without its wings.</summary>
    public static Shape Bird()
    {
        var bird = Make.Ball(0.12f, 10).Scale(0.62f, 0.62f, 1.7f).PaintUp(Palette.Heather.Step(0.1f), Palette.Cream, Grain.Paper);
        bird.Add(Make.Ball(0.075f, 10).Move(0, 0.07f, 0.2f).Paint(Palette.Cream, Grain.Paper));
        bird.Add(Make.Lathe(0.004f, 6, (0, 0), (0.026f, 0), (0, 0.1f)).Turn(90, 0, 0).Move(0, 0.065f, 0.26f).Paint(Palette.Ember));
        foreach (var side in (float[])[-1, 1]) bird.Add(Make.Ball(0.014f, 6).Move(side * 0.055f, 0.095f, 0.245f).Paint(Palette.Night));
        bird.Add(Make.Extrude(Outline.Round([new(-0.03f, 0), new(0.03f, 0), new(0.1f, 0.26f), new(0, 0.2f), new(-0.1f, 0.26f)], 0.01f, 2, true), 0.014f, 0.004f).Turn(-82, 0, 0).Move(0, 0.01f, -0.14f).Paint(Palette.Heather.Step(0.2f), Grain.Paper));
        return bird;
    }

    /// <summary>The right one, from its joint.</summary>
    public static Shape Wing() => Make.Extrude(Outline.Round([new(0, -0.1f), new(0.26f, -0.09f), new(0.56f, -0.16f), new(0.34f, 0.08f), new(0, 0.12f)], 0.02f, 2, true), 0.014f, 0.004f)
        .Turn(90, 0, 0).Paint(Palette.Cream.Step(-0.08f), Grain.Paper).Cut(p => p.X - 0.36f, Palette.Heather);
}
