/*
 * Builds the court as Set, the things on and around the cobbles, and Backdrop, three hills that
 * grow taller with distance. Build lays the ground first, places props through Put, then tidies
 * and reduces Set; the buntings come after that and keep their full detail. Ground draws its
 * cobbles from one Random with a fixed seed, so the pavement is the same on each run, but one draw
 * more or less changes the stones after it. Build adds to shapes that are never emptied, so it is
 * meant to run once per instance.
 */
using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>The cobbled court around the great lantern: home of the heroes and their first battlefield.</summary>
public sealed class Lampyard
{
    public Shape Set { get; } = new();
    public Shape Backdrop { get; } = new();

    public Lampyard Build()
    {
        Ground();
        Put(Props.GreatLantern().Scale(1.15f), 0, 5.6f, 0);
        Put(Props.Cottage(3), -8.1f, 7.6f, 16);
        Put(Props.Cottage(8), -4.6f, 9.4f, 6);
        Put(Props.Cottage(12, lit: false), 4.4f, 9.5f, -4);
        Put(Props.Cottage(21), 8.0f, 7.4f, -18);
        Put(Props.LampPost(true, 2), -3.3f, 5.4f, 0);
        Put(Props.LampPost(true, 3), 3.5f, 5.5f, 150);
        Put(Props.LampPost(true, 4), -7.6f, 3.2f, 40);
        Put(Props.LampPost(false, 5), 7.7f, 3.3f, 120);
        Put(Props.Barrel(1), -5.9f, 5.0f, 0);
        Put(Props.Barrel(2), -5.4f, 5.4f, 0);
        Put(Props.Crate(3), 5.6f, 5.2f, 0);
        Put(Props.Crate(4), 6.15f, 5.3f, 0);
        // Stands on the two crates before it. Crates are 0.42 to 0.5 high depending on their seed,
        // so 0.46 has to be looked at again when seeds 3 or 4 change.
        Put(Props.Crate(5).Scale(0.8f), 5.85f, 5.25f, 0, 0.46f);
        Put(Props.Signpost(2), 2.1f, 4.6f, 0);
        Put(Props.Fence(2.4f, 3), -10.4f, 4.8f, 62);
        Put(Props.Fence(2.4f, 4), 10.4f, 4.8f, -62);
        // Read in threes: x, z and height. The loop steps by three, so an incomplete group at the
        // end would run past the array.
        float[] trees = [-11.6f, 6.3f, 2.9f, -10.2f, 9.8f, 3.6f, -6.6f, 12.2f, 3.3f, -2.2f, 12.6f, 3.0f, 1.9f, 12.5f, 3.4f, 6.5f, 12.1f, 3.1f, 10.1f, 9.9f, 3.5f, 11.8f, 6.5f, 2.8f];
        for (var i = 0; i < trees.Length; i += 3) Put(Props.Tree(i, trees[i + 2]), trees[i], trees[i + 1], i * 50);
        for (var i = 0; i < 9; i++) Put(Props.Rock(i, 0.16f + i % 3 * 0.08f), -11 + i * 2.7f, i is 0 or 8 ? -1.4f : 4.1f, 0);

        Backdrop.Add(Props.Hill(70, 5.5f, 1, Palette.Dusk.Step(0.06f)).Move(0, -0.5f, 24));
        Backdrop.Add(Props.Hill(90, 9f, 2, Palette.Heather.Step(-0.42f)).Move(4, -0.5f, 32));
        Backdrop.Add(Props.Hill(110, 13f, 5, Palette.Heather.Step(-0.15f)).Move(-6, -0.5f, 42));
        Set.Tidy();
        Simplifier.Reduce(Set, 23000);
        Set.Add(Props.Bunting(new(-7.0f, 2.9f, 6.6f), new(-0.1f, 3.5f, 5.6f), 0.55f, 13));
        Set.Add(Props.Bunting(new(0.1f, 3.5f, 5.6f), new(6.9f, 2.9f, 6.6f), 0.6f, 13));
        return this;
    }

    private void Put(Shape prop, float x, float z, float turn, float y = 0) => Set.Add(prop.Turn(0, turn, 0).Move(x, y, z));

    private void Ground()
    {
        Set.Add(Make.Lathe(0.05f, 40, (0, -0.4f), (16f, -0.4f), (15.5f, -0.06f), (8f, -0.03f), (0, -0.03f)).Scale(1.1f, 1, 0.9f).Move(0, 0, 2.5f).Paint(Palette.Moor.Step(-0.3f), Grain.Cloth)
            .Cut(p => 1 - new Vector2(p.X / 9.6f, (p.Z - 1.2f) / 5.6f).Length() + 0.02f * MathF.Sin(MathF.Atan2(p.Z - 1.2f, p.X) * 17), Palette.Dusk.Step(0.12f), Grain.Clay));
        // rings of cobbles, thinner toward the rim, none where a neighbour is missing
        var random = new Random(17);
        for (var ring = 1; ring <= 15; ring++)
        {
            var radius = ring * 0.6f;
            // One stone for each 0.74 of the circle, rounded down: 5 in the first ring, 76 in the
            // fifteenth.
            var count = (int)(radius * MathF.Tau / 0.74f);
            for (var i = 0; i < count; i++)
            {
                // Odd rings are shifted by half a stone, so that joints do not line up. The 0.62
                // flattens the circles; the last ring reaches 9 by 5.58, just inside the painted
                // ellipse of 9.6 by 5.6.
                float angle = (i + ring % 2 * 0.5f) / count * MathF.Tau, x = MathF.Cos(angle) * radius, z = MathF.Sin(angle) * radius * 0.62f + 1.2f;
                // The chance of a gap depends on the ring alone: 0.136 in the first, 0.36 in the
                // last. A skipped stone uses up just this one draw.
                if (random.NextSingle() < 0.12f + ring * 0.016f) continue;
                var size = 0.9f + random.NextSingle() * 0.16f;
                var color = random.Next(9) == 0 ? Palette.Heather.Step(-0.32f) : Palette.Dusk.Step(0.19f + random.NextSingle() * 0.12f);
                // The quarter turn lays the stone's long side along the ring instead of across it;
                // up to 7 degrees either way make it look set by hand.
                Set.Add(Cobble(size * 0.3f, size * 0.2f).Turn(0, -angle * 180 / MathF.PI + 90 + random.Next(-7, 8), 0).Move(x, -0.02f + random.NextSingle() * 0.012f, z).Paint(color, Grain.Clay));
            }
        }
    }

    // a low dome of two rings: hundreds of them have to stay cheap
    private static Shape Cobble(float halfX, float halfZ)
    {
        var stone = new Shape();
        (float Size, float Height)[] rings = [(1, 0), (0.88f, 0.035f)];
        // The faces below count on this order in a new shape: 0 to 7 are the foot, 8 to 15 the
        // upper ring, 16 the top.
        foreach ((var size, var height) in rings)
            for (var i = 0; i < 8; i++)
            {
                var angle = i * MathF.Tau / 8 + 0.39f;
                // Pushes the corners out so that the outline is a rounded rectangle, not an
                // ellipse: the factor is 1 on the axes and would be 1.19 at 45 degrees.
                var corner = 1 / MathF.Pow(MathF.Pow(MathF.Abs(MathF.Cos(angle)), 4) + MathF.Pow(MathF.Abs(MathF.Sin(angle)), 4), 0.25f);
                stone.Vertex(new Vector3(MathF.Cos(angle) * corner * halfX * size, height, MathF.Sin(angle) * corner * halfZ * size));
            }
        var top = stone.Vertex(new Vector3(0, 0.045f, 0));
        for (var i = 0; i < 8; i++)
        {
            var next = (i + 1) % 8;
            // Side and cap go round in the same sense, so that they face the same way. No face
            // closes the underside, which lies on the ground.
            stone.Quad(i, 8 + i, 8 + next, next);
            stone.Triangle(8 + i, top, 8 + next);
        }
        return stone.Smooth();
    }
}
