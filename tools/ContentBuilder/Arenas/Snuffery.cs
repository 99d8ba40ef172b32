using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>The hall below the bells, where lights are brought to be put out: dark, with one hard moonbeam.</summary>
public sealed class Snuffery
{
    private static readonly Vector3 Stone = Palette.Dusk.Step(0.02f);

    public Shape Set { get; } = new();
    public Shape Backdrop { get; } = new();

    public Snuffery Build()
    {
        Floor();
        Wall();
        foreach ((var x, var seed) in ((float, int)[])[(-8.6f, 1), (-4.4f, 2), (4.4f, 3), (8.6f, 4)]) Put(TowerProps.Pillar(seed, 7.6f), x, 7.0f, 0);
        Put(TowerProps.CandleRack(1, 2), -6.5f, 5.9f, 8);
        Put(TowerProps.CandleRack(2, 1), -2.4f, 6.4f, -5);
        Put(TowerProps.CandleRack(3, 3), 2.5f, 6.4f, 5);
        Put(TowerProps.CandleRack(4, 1), 6.5f, 5.9f, -9);
        Put(TowerProps.Bell(1.9f), 0, 8.6f, 0, 7.5f);
        Put(TowerProps.Bell(1.0f), -6.5f, 7.8f, 0, 5.9f);
        Put(TowerProps.Bell(1.2f), 6.4f, 8.0f, 0, 6.3f);
        foreach ((var x, var z, var length) in ((float, float, float)[])[(-3.2f, 6.2f, 3.4f), (3.4f, 6.0f, 2.7f), (-9.8f, 4.6f, 4.2f), (9.9f, 4.4f, 3.6f)]) Put(TowerProps.Chain(length), x, z, 20, 7.4f);
        for (var i = 0; i < 12; i++) Put(TowerProps.Puddle(i), -11 + i * 2.0f, i % 3 == 0 ? 4.9f : 4.2f + i % 2 * 0.4f, i * 30);
        Put(Props.Barrel(21), 10.2f, 4.6f, 0);
        Put(Props.Crate(22), -10.4f, 5.0f, 0);
        Set.Tidy();
        Simplifier.Reduce(Set, 24000);
        Set.Add(Foreground.Sill());
        return this;
    }

    private void Put(Shape prop, float x, float z, float turn, float y = 0) => Set.Add(prop.Turn(0, turn, 0).Move(x, y, z));

    /// <summary>Slabs in a ring around a star of brass, worn where people stood.</summary>
    private void Floor()
    {
        Set.Add(Make.Lathe(0.05f, 40, (0, -0.4f), (17f, -0.4f), (16.6f, -0.05f), (0, -0.05f)).Scale(1.1f, 1, 0.85f).Move(0, 0, 1.5f).Paint(Palette.Night.Step(0.02f), Grain.Clay));
        var random = new Random(31);
        for (var row = -6; row <= 7; row++)
            for (var x = -12.5f + (row & 1) * 0.5f; x < 12.5f;)
            {
                var wide = 1.0f + random.NextSingle() * 0.5f;
                if (row < 3 || random.Next(9) != 0)
                    Set.Add(Make.Box(wide - 0.05f, 0.07f, 0.92f, 0.025f).Turn(random.NextSingle() * 0.8f - 0.4f, random.NextSingle() * 1.6f - 0.8f, 0).Move(x + wide / 2, -0.045f + random.NextSingle() * 0.015f, row)
                        .Paint((random.Next(7) == 0 ? Palette.Heather.Step(-0.55f) : Stone.Step(random.NextSingle() * 0.1f)), Grain.Clay));
                x += wide;
            }
    }

    /// <summary>Big blocks and three windows behind everything.</summary>
    private void Wall()
    {
        var random = new Random(37);
        for (var row = 0; row < 9; row++)
            for (var x = -16 + (row & 1) * 0.7f; x < 16;)
            {
                var wide = 1.5f + random.NextSingle() * 0.8f;
                Backdrop.Add(Make.Box(wide - 0.06f, 1.04f, 0.8f, 0.07f).Move(x + wide / 2, row * 1.1f + 0.5f, 11 + random.NextSingle() * 0.12f).Paint(Palette.Night.Step(0.1f + random.NextSingle() * 0.07f), Grain.Clay));
                x += wide;
            }
        foreach ((var x, var size) in ((float, float)[])[(-6.5f, 1.0f), (0, 1.35f), (6.5f, 1.0f)]) Backdrop.Add(TowerProps.Window(size).Move(x, 1.9f, 10.6f));
        Simplifier.Reduce(Backdrop, 9000);
    }
}
