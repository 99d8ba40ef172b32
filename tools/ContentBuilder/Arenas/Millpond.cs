/*
 * Builds the landing in four shapes, of which Water and Wheel are kept out of Set so that they can
 * be drawn or moved on their own. Build lays banks and planks, puts the props on land or, with a
 * negative y, down at the water, and then makes the water and the hills. Set is tidied and reduced
 * after its props are in; only the foreground bank follows. Heights hang together: the water's
 * surface is at -0.44, and boat, reeds and pads are placed to match it.
 */
using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>The landing by the mill: planks to fight on, and behind them the pond with the moon in it.</summary>
public sealed class Millpond
{
    private static readonly Vector3 Wood = Palette.Clay.Step(-0.22f);

    public Shape Set { get; } = new();
    public Shape Backdrop { get; } = new();

    /// <summary>The sheet of water, and the wheel that the water turns.</summary>
    public Shape Water { get; } = new();
    /// <summary>
    /// Made with the instance, not by Build, and left around the origin, so that turning it spins
    /// it in place. Whoever shows it has to place it.
    /// </summary>
    public Shape Wheel { get; } = PondProps.Wheel();

    public Millpond Build()
    {
        Ground();
        Put(PondProps.Mill(), -6.2f, 11.2f, 14);
        Put(PondProps.Bridge().Scale(1.15f), 5.6f, 10.6f, -12);
        Put(PondProps.Boat(), 2.3f, 7.4f, 24, -0.42f);
        Put(Props.LampPost(true, 11), -8.6f, 3.4f, 30);
        Put(Props.LampPost(false, 12), 8.7f, 3.4f, 150);
        Put(Props.LampPost(true, 13), 8.9f, 10.2f, 150);
        Put(Props.Barrel(11), -8.1f, 2.9f, 0);
        Put(Props.Barrel(12), -7.6f, 3.3f, 0);
        Put(Props.Crate(13), 8.0f, 3.1f, 0);
        Put(Props.Signpost(6), -5.6f, 3.3f, 0);
        (float X, float Z)[] reeds = [(-10.4f, 5.2f), (-9.2f, 6.4f), (-3.4f, 9.6f), (10.0f, 5.6f), (9.2f, 7.2f), (3.2f, 10.8f), (-11.5f, -1.6f), (11.4f, -1.9f), (-0.8f, 11.3f)];
        // The stems start 0.05 below their origin, so -0.4 puts their feet at -0.45, just under
        // the surface. The index is the seed as well: reordering the list changes the plants.
        for (var i = 0; i < reeds.Length; i++) Put(PondProps.Reeds(i), reeds[i].X, reeds[i].Z, i * 40, -0.4f);
        (float X, float Z)[] pads = [(-2.6f, 5.4f), (-1.9f, 5.9f), (-3.3f, 6.3f), (4.6f, 5.5f), (5.3f, 6.1f), (0.4f, 9.4f), (-0.4f, 9.0f), (6.6f, 8.4f), (-4.6f, 7.6f)];
        // The pads lie exactly at the water's top, -0.45 plus its thickness of 0.01. They get no
        // turn here because LilyPad has already drawn one.
        for (var i = 0; i < pads.Length; i++) Put(PondProps.LilyPad(i), pads[i].X, pads[i].Z, 0, -0.44f);
        for (var i = 0; i < 10; i++) Put(Props.Tree(i + 40, 2.8f + i % 4 * 0.35f), -14 + i * 3.1f, 13.6f + MathF.Sin(i * 1.7f), i * 47, -0.2f);
        for (var i = 0; i < 8; i++) Put(Props.Rock(i + 9, 0.18f + i % 3 * 0.1f), -11.5f + i * 3.3f, i % 2 == 0 ? 4.5f : 11.9f, 0, -0.4f);

        // Reaches from z 1.1 to 14.1 in the middle. The near bank goes on to 3.7 and the far shore
        // begins at 11.2, both higher than the water, so they hide its edges.
        Water.Add(Make.Lathe(0.01f, 40, (0, 0), (12.5f, 0), (12.5f, 0.01f), (0, 0.01f)).Scale(1.2f, 1, 0.52f).Move(0, -0.45f, 7.6f).Paint(Palette.Pond, Grain.Clay));
        Backdrop.Add(Props.Hill(80, 5.0f, 11, Palette.Moor.Step(-0.5f)).Move(3, -0.8f, 20));
        Backdrop.Add(Props.Hill(100, 9.5f, 12, Palette.Dusk.Step(0.05f)).Move(-9, -1.5f, 28));
        Backdrop.Add(Props.Hill(120, 13f, 13, Palette.Heather.Step(-0.3f)).Move(9, -1.5f, 38));
        Set.Tidy();
        Simplifier.Reduce(Set, 23000);
        Set.Add(Foreground.Bank());
        return this;
    }

    private void Put(Shape prop, float x, float z, float turn, float y = 0) => Set.Add(prop.Turn(0, turn, 0).Move(x, y, z));

    private void Ground()
    {
        // the bank in front and the far shore
        Set.Add(Make.Lathe(0.08f, 40, (0, -1f), (15f, -1f), (14.6f, -0.12f), (0, -0.1f)).Scale(1.15f, 1, 0.42f).Move(0, 0, -2.6f).Paint(Palette.Moor.Step(-0.32f), Grain.Cloth));
        Set.Add(Make.Lathe(0.1f, 40, (0, -1f), (16f, -1f), (15.4f, -0.2f), (0, -0.18f)).Scale(1.2f, 1, 0.3f).Move(0, 0, 16).Paint(Palette.Moor.Step(-0.38f), Grain.Cloth));
        // planks, none quite like its neighbour
        var random = new Random(23);
        // The step is in the body, since each plank is 0.42 to 0.58 wide. The last one starts
        // before 8.7 and may end beyond it.
        for (var x = -8.6f; x < 8.7f;)
        {
            float wide = 0.42f + random.NextSingle() * 0.16f, longer = random.NextSingle() * 0.5f;
            // The 0.035 taken off the width is the gap to the neighbour. Extra length goes mostly
            // toward the pond: a plank longer by 0.5 gains 0.1 in front and 0.4 at the water.
            Set.Add(Make.Box(wide - 0.035f, 0.09f, 6.6f + longer, 0.02f).Turn(0, random.NextSingle() * 0.8f - 0.4f, 0).Move(x + wide / 2, -0.05f + random.NextSingle() * 0.012f, 0.35f + longer * 0.3f)
                .Paint(Wood.Step(random.NextSingle() * 0.2f - 0.06f)));
            x += wide;
        }
        foreach (var z in (float[])[-2.6f, 3.3f]) Set.Add(Make.Box(17.5f, 0.12f, 0.2f, 0.03f).Move(0, -0.13f, z).Paint(Wood.Step(-0.3f)));
        foreach (var x in (float[])[-8.5f, -5.1f, -1.7f, 1.7f, 5.1f, 8.5f])
            Set.Add(Make.Capsule(0.14f, 1.5f, 10).Turn(0, x * 9, random.Next(-2, 3)).Move(x, -0.95f, 3.85f).Paint(Wood.Step(-0.25f)));
    }
}
