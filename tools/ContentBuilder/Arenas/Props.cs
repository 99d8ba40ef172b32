/*
 * Makes the props that the arenas share, each call returning a new shape for the caller to place.
 * Methods with a seed open their own Random on it, so equal arguments give equal props; the order
 * of draws is part of the result, and a new draw in the middle changes all that follow. Things
 * that stand have their foot at y 0, while others, such as Cask and Moon, are centred. Larger
 * props are put together from smaller ones: LampPost holds a Lantern, Cask is a Barrel on its
 * side, and Cottage gets its windows from Round.
 */
using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>Things that stand around. Each takes a seed, so that no two crates are alike.</summary>
public static class Props
{
    private static readonly Vector3 Wood = Palette.Clay.Step(-0.18f), Stone = Palette.Dusk.Step(0.22f), Iron = Palette.Night.Step(0.12f);

    public static Shape LampPost(bool lit, int seed = 0)
    {
        // The seed decides only how the finished post leans, up to 1.5 degrees, and which way its
        // arm points.
        var random = new Random(seed);
        var post = new Shape();
        post.Add(Make.Lathe(0.015f, 10, (0, 0), (0.16f, 0), (0.13f, 0.09f), (0.07f, 0.12f), (0, 0.12f)).Paint(Stone));
        post.Add(Make.Sweep([new(0, 0.08f, 0), new(0.02f, 0.9f, 0), new(-0.01f, 1.8f, 0), new(0.05f, 2.25f, 0), new(0.26f, 2.3f, 0)], [0.05f, 0.042f, 0.036f, 0.03f, 0.02f], 8, 4).Paint(Iron));
        post.Add(Make.Sweep([new(0.01f, 1.95f, 0), new(0.13f, 1.98f, 0), new(0.16f, 2.2f, 0)], [0.016f, 0.013f, 0.01f], 6, 3).Paint(Iron));
        post.Add(Lantern(lit).Scale(0.9f).Move(0.27f, 1.92f, 0));
        // The arm's direction is drawn here, so a turn that the caller gives comes on top of it
        // and is not the final direction.
        return post.Turn(random.NextSingle() * 3 - 1.5f, random.Next(360), random.NextSingle() * 3 - 1.5f);
    }

    /// <summary>Hangs from its ring; 0.4 high.</summary>
    public static Shape Lantern(bool lit)
    {
        var lantern = new Shape();
        lantern.Add(Make.Lathe(0.012f, 10, (0, 0), (0.11f, 0), (0.105f, 0.035f), (0, 0.04f)).Paint(Iron));
        // Lit or not is a matter of this colour alone; the shape is the same, so the two can be
        // exchanged.
        lantern.Add(Make.LatheCurve(2, 12, (0, 0.035f), (0.075f, 0.04f), (0.098f, 0.12f), (0.07f, 0.22f), (0, 0.225f))
            .Paint(lit ? Palette.Lamp.Step(0.25f) : Palette.Dusk.Step(0.25f), Grain.Clay));
        lantern.Add(Make.LatheCurve(2, 10, (0, 0.22f), (0.13f, 0.21f), (0.07f, 0.28f), (0.025f, 0.33f), (0, 0.34f)).Paint(Iron));
        // The ribs bulge with the glass and stay 0.01 outside its widest ring, 0.108 against
        // 0.098. A fatter glass would swallow them.
        for (var i = 0; i < 4; i++)
            lantern.Add(Make.Sweep([new(0.088f, 0.02f, 0), new(0.108f, 0.12f, 0), new(0.085f, 0.225f, 0)], [0.008f, 0.008f, 0.008f], 5, 2).Turn(0, i * 90 + 45, 0).Paint(Iron));
        return lantern;
    }

    /// <summary>The heart of the Lampyard: three steps of stone and a light as tall as two people.</summary>
    public static Shape GreatLantern()
    {
        var lantern = new Shape();
        // The profile is a stair: treads at 0.16, 0.33 and 0.5, with radii of 1.0, 0.78 and 0.55.
        // The warp scales x and z alike, by 2 percent in five waves, so the stones are not
        // perfectly round.
        lantern.Add(Make.Lathe(0.03f, 16, (0, 0), (1.0f, 0), (1.0f, 0.16f), (0.78f, 0.17f), (0.78f, 0.33f), (0.55f, 0.34f), (0.52f, 0.5f), (0, 0.5f))
            .Warp(p => p * new Vector3(1 + 0.02f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 5), 1, 1 + 0.02f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 5))).PaintUp(Stone.Step(-0.1f), Stone.Step(0.25f), Grain.Clay));
        // Starts at 0.48, a little inside the top step, so that no gap shows. The cut is a band of
        // lamp colour from 0.97 to 1.07.
        lantern.Add(Make.LatheCurve(3, 12, (0, 0.48f), (0.3f, 0.5f), (0.16f, 0.75f), (0.13f, 1.3f), (0.26f, 1.5f), (0, 1.55f)).Paint(Iron, Grain.Clay)
            .Cut(p => 0.05f - MathF.Abs(p.Y - 1.02f), Palette.Lamp.Step(-0.2f)));
        lantern.Add(Make.Lathe(0.03f, 8, (0, 1.5f), (0.5f, 1.52f), (0.47f, 1.62f), (0, 1.64f)).Paint(Iron, Grain.Clay));
        // DarkGlass repeats this profile up to 0.015 wider, so that it covers the glass without
        // lying in the same surface; change the two together. The cut paints a bright core around
        // 1.9 that narrows with distance from the axis: at radius 0.4 it ends 0.24 above and
        // below.
        lantern.Add(Make.LatheCurve(3, 16, (0, 1.62f), (0.33f, 1.64f), (0.44f, 1.95f), (0.33f, 2.34f), (0, 2.36f)).Paint(Palette.Lamp.Step(0.3f), Grain.Clay)
            .Cut(p => 0.19f - 0.45f * MathF.Abs(p.Y - 1.9f) - new Vector2(p.X, p.Z).Length() * 0.2f, Palette.Cream.Step(0.7f)));
        for (var i = 0; i < 8; i++)
            lantern.Add(Make.Sweep([new(0.42f, 1.58f, 0), new(0.47f, 1.95f, 0), new(0.38f, 2.36f, 0)], [0.022f, 0.018f, 0.022f], 6, 3).Turn(0, i * 45 + 22, 0).Paint(Iron));
        // The cut colours what lies under 2.37, the hem of the roof, which hangs just below the
        // glass's top.
        lantern.Add(Make.LatheCurve(3, 8, (0, 2.32f), (0.62f, 2.3f), (0.4f, 2.5f), (0.14f, 2.78f), (0.03f, 3.0f), (0, 3.02f)).Paint(Palette.Berry.Step(-0.25f), Grain.Wood).Cut(p => 2.37f - p.Y, Palette.Lamp.Step(-0.2f)));
        lantern.Add(Make.Ball(0.07f, 10).Move(0, 3.05f, 0).Paint(Palette.Lamp, Grain.Clay));
        return lantern;
    }

    /// <summary>Lies over the glass of the great lantern when its flame has gone out.</summary>
    public static Shape DarkGlass() =>
        Make.LatheCurve(3, 16, (0, 1.61f), (0.345f, 1.635f), (0.455f, 1.95f), (0.345f, 2.345f), (0, 2.365f)).PaintUp(Palette.Night.Step(0.06f), Palette.Dusk.Step(0.12f), Grain.Clay);

    /// <summary>A barrel that rolls along z, with a cross on its lids by which one sees it turn.</summary>
    public static Shape Cask()
    {
        // Lowering the barrel by half its height of 0.54 puts its middle in the origin before it
        // is laid along x. So it spins in place, and its caller has to lift it by its radius,
        // 0.255 * 2.6 = 0.66.
        var cask = Barrel(1).Move(0, -0.27f, 0).Turn(0, 0, 90);
        // Two crossed bars on each lid, at 0.272, where the lid is at 0.27: far enough out to be
        // seen.
        foreach (var side in (int[])[-1, 1])
            foreach (var turn in (int[])[0, 90])
                cask.Add(Make.Box(0.02f, 0.34f, 0.06f, 0.005f).Turn(turn, 0, 0).Move(side * 0.272f, 0, 0).Paint(Palette.Cream.Step(-0.25f), Grain.Wood));
        return cask.Scale(2.6f);
    }

    /// <summary>Of a hand that is too large to be seen, with the cuff it comes out of; it points down.</summary>
    public static Shape Finger()
    {
        // The tip is the origin, so a finger placed at a point touches it. The ball below has the
        // radius of this first ring and rounds it off.
        var finger = Make.Sweep([new(0, 0, 0), new(0.05f, 0.42f, 0), new(0.02f, 0.9f, 0)], [0.13f, 0.16f, 0.17f], 12, 5).Paint(Palette.Cream.Step(-0.12f), Grain.Clay);
        finger.Add(Make.Ball(0.13f, 12).Paint(Palette.Cream.Step(-0.05f), Grain.Clay));
        finger.Add(Make.Lathe(0.02f, 14, (0, 0.86f), (0.25f, 0.86f), (0.29f, 1.15f), (0, 1.15f)).Paint(Palette.Heather, Grain.Cloth));
        return finger;
    }

    public static Shape Barrel(int seed = 0)
    {
        var random = new Random(seed);
        var oak = Wood.Step(random.NextSingle() * 0.16f - 0.05f);
        var barrel = Make.LatheCurve(2, 14, (0, 0), (0.2f, 0.005f), (0.255f, 0.27f), (0.2f, 0.535f), (0, 0.54f)).PaintUp(oak.Step(-0.1f), oak.Step(0.12f));
        // The hoops' radii are fitted by hand to the staves' curve above and must stay a little
        // larger than it at 0.1 and 0.4. Their inner side at 0.1 is hidden in the wood.
        foreach ((var at, var radius) in (ReadOnlySpan<(float, float)>)[(0.1f, 0.236f), (0.40f, 0.238f)])
            barrel.Add(Make.Lathe(0.008f, 14, (0.1f, at), (radius, at), (radius, at + 0.045f), (0.1f, at + 0.045f)).Paint(Iron));
        return barrel.Turn(random.NextSingle() * 4 - 2, random.Next(360), random.NextSingle() * 4 - 2);
    }

    public static Shape Crate(int seed = 0)
    {
        var random = new Random(seed);
        var size = 0.42f + random.NextSingle() * 0.08f;
        // The core is smaller than the crate, so that the beams along the edges stand out from it.
        var crate = Make.Box(size * 0.92f, size * 0.92f, size * 0.92f, 0.01f).Paint(Wood.Step(-0.2f));
        // Twelve beams: for each of the three axes the four edges that run along it.
        for (var axis = 0; axis < 3; axis++)
            for (var i = 0; i < 4; i++)
            {
                // The two low bits of i choose the corner: 0 is (-, -), 1 is (+, -), 2 is (-, +)
                // and 3 is (+, +).
                float a = (i & 1) == 0 ? -1 : 1, b = (i & 2) == 0 ? -1 : 1, half = size / 2 - 0.03f;
                Vector3 length = new(0.065f), at = Vector3.Zero;
                // The beam is long on its own axis, and the two others, found by wrapping round at
                // 3, take the corner. For axis 1 that is length in y, a in z and b in x.
                length[axis] = size;
                at[(axis + 1) % 3] = a * half;
                at[(axis + 2) % 3] = b * half;
                crate.Add(Make.Box(length.X, length.Y, length.Z, 0.012f).Move(at).Paint(Wood.Step(random.NextSingle() * 0.2f)));
            }
        crate.Add(Make.Box(0.06f, size * 1.1f, 0.03f, 0.01f).Turn(0, 0, 42).Move(0, 0, -size / 2 + 0.012f).Paint(Wood.Step(0.12f)));
        // Raised by half its size to stand on the ground; turning around y afterwards leaves it
        // there.
        return crate.Move(0, size / 2, 0).Turn(0, random.Next(360), 0);
    }

    public static Shape Fence(float length, int seed = 0)
    {
        var random = new Random(seed);
        var fence = new Shape();
        // A plank at 0 and then one for each 0.3 that still fits: a length of 2.6 gives nine, the
        // last at 2.4.
        for (float x = 0; x <= length; x += 0.3f)
        {
            var height = 0.62f + random.NextSingle() * 0.12f;
            Vector2[] plank = [new(-0.055f, 0), new(0.055f, 0), new(0.05f, height - 0.08f), new(0, height), new(-0.05f, height - 0.08f)];
            // Leaned while its foot is still in the origin, so that the foot stays on the line and
            // only the top strays.
            fence.Add(Make.Extrude(Outline.Round(plank, 0.015f, 1, true), 0.04f, 0.01f).Turn(random.NextSingle() * 6 - 3, 0, random.NextSingle() * 8 - 4).Move(x, 0, 0)
                .Paint(Wood.Step(0.1f + random.NextSingle() * 0.2f)));
        }
        foreach (var y in (float[])[0.2f, 0.45f])
            fence.Add(Make.Box(length + 0.15f, 0.055f, 0.035f, 0.01f).Move(length / 2, y, 0.035f).Paint(Wood));
        // Built from 0 to length, then centred, so that a caller's turn goes around the middle of
        // the fence.
        return fence.Move(-length / 2, 0, 0);
    }

    public static Shape Signpost(int seed = 0)
    {
        var random = new Random(seed);
        var post = Make.Sweep([new(0, -0.02f, 0), new(0.02f, 0.8f, 0), new(-0.01f, 1.5f, 0)], [0.06f, 0.05f, 0.042f], 8, 2).Paint(Wood.Step(-0.1f));
        for (var i = 0; i < 2; i++)
        {
            // The point lies toward x, and the corners run counter-clockwise, as in the other
            // outlines here.
            Vector2[] board = [new(-0.32f, -0.085f), new(0.24f, -0.085f), new(0.36f, 0), new(0.24f, 0.085f), new(-0.32f, 0.085f)];
            var arrow = Make.Extrude(Outline.Round(board, 0.025f, 2, true), 0.05f, 0.012f).Paint(i == 0 ? Palette.Lamp.Step(-0.15f) : Wood.Step(0.3f));
            // The half turn makes the second board point the other way, 0.26 lower; the drawn
            // angles come on top. Next leaves out its upper bound, so the swing is -18 to 17
            // degrees.
            post.Add(arrow.Turn(0, i * 180 + random.Next(-18, 18), random.Next(-5, 5)).Move(0, 1.3f - i * 0.26f, -0.04f));
        }
        return post;
    }

    /// <summary>Cones of felt, stacked by somebody patient.</summary>
    public static Shape Tree(int seed = 0, float height = 2.4f)
    {
        var random = new Random(seed);
        var tree = Make.Lathe(0.02f, 9, (0, 0), (0.15f, 0), (0.09f, 0.2f), (0.075f, height * 0.4f), (0, height * 0.4f)).Paint(Wood.Step(-0.25f));
        var layers = 3 + random.Next(2);
        for (var i = 0; i < layers; i++)
        {
            // t goes from 0 toward 1 without reaching it, and the cones get narrower and shorter
            // with it. For height 3 and three layers they start at 0.51, 1.23 and 1.95; the first
            // ends at 1.59 and so overlaps the second. The tip is at 2.81, or 2.97 with four
            // layers, a little under the height asked for.
            float t = i / (float)layers, radius = height * 0.30f * (1 - t * 0.72f), from = height * (0.17f + t * 0.72f), tall = height * 0.36f * (1 - t * 0.3f);
            // A whole number, so that the folds close where the angle jumps. Waves and phase are
            // drawn before the warp: a draw inside it would differ from point to point and tear
            // the cone.
            var waves = 7 + random.Next(3);
            var phase = random.NextSingle() * 6;
            var cone = Make.LatheCurve(2, 16, (0, from + tall * 0.1f), (radius * 0.9f, from), (radius, from + tall * 0.06f), (radius * 0.42f, from + tall * 0.55f), (0, from + tall))
                .Warp(p => { var f = 1 + 0.06f * MathF.Cos(MathF.Atan2(p.Z, p.X) * waves + phase); return new Vector3(p.X * f, p.Y, p.Z * f); });
            tree.Add(cone.Turn(random.NextSingle() * 8 - 4, 0, random.NextSingle() * 8 - 4).PaintUp(Palette.Moor.Step(-0.38f + t * 0.1f), Palette.Moor.Step(-0.05f + t * 0.12f), Grain.Cloth));
        }
        return tree;
    }

    public static Shape Rock(int seed = 0, float size = 0.4f)
    {
        var random = new Random(seed);
        Vector3 a = new(random.NextSingle() * 6, random.NextSingle() * 6, random.NextSingle() * 6);
        // The three waves can move a point by up to a third of its distance from the middle.
        // Dividing by size gives the same bumps to small and large rocks, so size must not be 0.
        // The lift of 0.3 is less than the half height of 0.68, which leaves the rock sunk in the
        // ground.
        return Make.Ball(size, 12).Warp(p => p * (1 + 0.14f * MathF.Sin(p.X / size * 2.6f + a.X) + 0.12f * MathF.Sin(p.Z / size * 2.9f + a.Y) + 0.07f * MathF.Sin(p.Y / size * 4 + a.Z)))
            .Scale(1, 0.68f, 0.9f).Move(0, size * 0.3f, 0).PaintUp(Stone.Step(-0.2f), Stone.Step(0.22f), Grain.Clay).Turn(0, random.Next(360), 0);
    }

    /// <summary>A house front with round windows; somebody is home when lit.</summary>
    public static Shape Cottage(int seed = 0, bool lit = true)
    {
        // The draws run from the wall's colour to the chimney's tilt, and lit uses none of them:
        // the same seed gives the same house, dark or bright.
        var random = new Random(seed);
        var wall = random.Next(3) switch { 0 => Palette.Cream.Step(-0.25f), 1 => Palette.Heather.Step(-0.12f), _ => Palette.Clay.Step(0.05f) };
        Vector3 roof = random.Next(2) == 0 ? Palette.Berry.Step(-0.42f) : Palette.Pond.Step(-0.5f), glow = lit ? Palette.Lamp.Step(0.1f) : Palette.Dusk;
        float width = 2.2f + random.NextSingle() * 0.5f, height = 1.7f + random.NextSingle() * 0.4f;
        // Warped while still centred, so y runs from minus to plus half the height: the walls are
        // 3 percent narrower at the foot and 3 percent wider under the roof.
        var house = Make.Box(width, height, 1.6f, 0.09f).Warp(p => new Vector3(p.X * (1 + 0.06f * p.Y / height), p.Y, p.Z)).Move(0, height / 2, 0).PaintUp(wall.Step(-0.25f), wall, Grain.Clay);
        house.Add(Make.Box(width * 1.04f, 0.3f, 1.66f, 0.05f).Move(0, 0.13f, 0).Paint(Stone.Step(-0.1f), Grain.Clay));
        // i / 3 - 0.5 goes from -0.5 to 0.5, which puts the outer beams at the corners. They stand
        // just in front of the wall at z -0.8.
        for (var i = 0; i < 4; i++)
            house.Add(Make.Box(0.1f, height, 0.06f, 0.02f).Turn(0, 0, random.Next(-2, 3)).Move((i / 3f - 0.5f) * width * 0.97f, height / 2, -0.81f).Paint(Wood.Step(-0.2f)));
        // the roof sags in the middle
        var tiles = Make.Extrude(Outline.Round([new(-width * 0.64f, 0), new(width * 0.64f, 0), new(width * 0.12f, 1.25f), new(-width * 0.12f, 1.25f)], 0.12f, 3, true), 2.0f, 0.09f);
        // The ridge drops by 0.05 at x 0, while the eaves, where the cosine is below zero, rise a
        // little. The roof is 2.0 deep over a wall of 1.6, so it juts out by 0.2 in front and
        // behind.
        house.Add(tiles.Warp(p => p with { X = p.X + 0.05f * MathF.Sin(p.Y * 9), Y = p.Y - 0.05f * MathF.Cos(p.X * 2) }).Turn(0, 0, random.Next(-2, 3)).Move(0, height - 0.06f, 0).PaintUp(roof.Step(-0.25f), roof.Step(0.1f), Grain.Wood));
        // The first window sits in the wall, the second in the gable. The roof juts out, so the
        // upper one needs z -1.01 where the lower has -0.83.
        Round(house, new Vector3(-width * 0.24f, height * 0.6f, -0.83f), 0.24f, glow);
        Round(house, new Vector3(0, height + 0.52f, -1.01f), 0.2f, glow);
        Vector2[] door = [new(-0.24f, 0), new(0.24f, 0), new(0.24f, 0.62f), new(0, 0.84f), new(-0.24f, 0.62f)];
        // The frame is the door's own outline, 1.18 times as large and set farther back, so a new
        // door shape brings its frame along.
        house.Add(Make.Extrude(Outline.Round(door.Select(p => p * 1.18f).ToArray(), 0.16f, 4, true), 0.1f, 0.02f).Move(width * 0.22f, 0.1f, -0.82f).Paint(Wood.Step(-0.3f)));
        house.Add(Make.Extrude(Outline.Round(door, 0.14f, 4, true), 0.12f, 0.02f).Move(width * 0.22f, 0.14f, -0.84f).Paint(Palette.Pond.Step(-0.3f)));
        house.Add(Make.Ball(0.028f, 8).Move(width * 0.22f + 0.15f, 0.46f, -0.92f).Paint(Palette.Lamp, Grain.Clay));
        house.Add(Make.Box(0.3f, 0.75f, 0.3f, 0.05f).Turn(0, 0, random.Next(-5, 5)).Move(width * 0.3f, height + 0.85f, 0.2f).Paint(Stone, Grain.Clay));
        return house;
    }

    /// <summary>A string of paper flags between two points.</summary>
    public static Shape Bunting(Vector3 from, Vector3 to, float sag, int flags)
    {
        var string_ = new List<Vector3>();
        // A parabola that is 0 at both ends and drops by the whole sag in the middle; at t 0.25 it
        // has dropped by 0.75 of it.
        Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);
        for (var i = 0; i <= 8; i++) string_.Add(At(i / 8f));
        // One radius for each of the nine points that the loop above makes; the two counts belong
        // together.
        var bunting = Make.Sweep(string_, Enumerable.Repeat(0.012f, 9).ToArray(), 5, 1).Paint(Iron);
        Vector3[] colors = [Palette.Ember, Palette.Lamp, Palette.Pond, Palette.Cream, Palette.Berry];
        // The angle around y that lays a flag's width along the string as seen from above. Z is
        // negated because a positive turn leads from x toward -z: a string along z gives -90.
        var turn = MathF.Atan2(-(to.Z - from.Z), to.X - from.X) * 180 / MathF.PI;
        for (var i = 0; i < flags; i++)
        {
            Vector2[] flag = [new(-0.085f, 0), new(0, -0.21f), new(0.085f, 0)];
            // Half a step in from the ends, so no flag sits on a knot: with 12 flags the first is
            // at 1/24. No flags at all leaves the bare string.
            bunting.Add(Make.Extrude(Outline.Round(flag, 0.012f, 1, true), 0.012f, 0.004f).Turn(i % 3 * 7 - 7, turn, i % 2 * 6 - 3).Move(At((i + 0.5f) / flags)).Paint(colors[i % colors.Length], Grain.Paper));
        }
        return bunting;
    }

    /// <summary>A flat hill, cut from card and stood up behind the scene.</summary>
    public static Shape Hill(float width, float height, int seed, Vector3 color)
    {
        var random = new Random(seed);
        float a = random.NextSingle() * 6, b = random.NextSingle() * 6;
        // the foot lies deep: from above one looks over the rim of the ground
        var outline = new List<Vector2> { new(width / 2, -5), new(-width / 2, -5) };
        for (var i = 0; i <= 40; i++)
        {
            float t = i / 40f, x = (t - 0.5f) * width;
            // The waves add up to at most 0.45 around 0.55, so the ridge stays between a tenth of
            // height and height itself. The last line of the loop keeps low hills at 0.1 or more.
            var y = height * (0.55f + 0.3f * MathF.Sin(t * 7 + a) + 0.12f * MathF.Sin(t * 17 + b) + 0.03f * MathF.Sin(t * 61));
            outline.Add(new Vector2(x, Math.Max(y, 0.1f)));
        }
        // The points were gathered clockwise, along the foot to the left and back over the ridge.
        // Reversed, they run counter-clockwise like the other outlines given to Extrude.
        outline.Reverse();
        return Make.Extrude(outline, 0.3f, 0.05f).PaintUp(color.Step(-0.2f), color, Grain.Paper);
    }

    /// <summary>
    /// The disc is stood up to face z before the cuts, so they can measure in x and y. Both spots
    /// are circles given in parts of the radius, and so they keep their place on a moon of any
    /// size.
    /// </summary>
    public static Shape Moon(float radius) =>
        Make.Lathe(0.05f, 28, (0, -0.06f), (radius, -0.06f), (radius, 0.06f), (0, 0.06f)).Turn(90, 0, 0).Paint(Palette.Cream.Step(0.2f), Grain.Paper)
            .Cut(p => 0.16f * radius - new Vector2(p.X - 0.3f * radius, p.Y - 0.25f * radius).Length(), Palette.Cream.Step(-0.12f))
            .Cut(p => 0.24f * radius - new Vector2(p.X + 0.28f * radius, p.Y + 0.15f * radius).Length(), Palette.Cream.Step(-0.12f));

    /// <summary>Five logs that lean on each other; the fire is an effect.</summary>
    public static Shape Campfire()
    {
        var logs = new Shape();
        // Five times 72 degrees closes the circle. The logs are not moved apart, so they meet
        // around the origin.
        for (var i = 0; i < 5; i++) logs.Add(Make.Capsule(0.055f, 0.5f, 8).Turn(68, i * 72, 0).Paint(Palette.Clay.Step(-0.3f + i % 2 * 0.08f), Grain.Wood));
        return logs;
    }

    /// <summary>White, to be tinted.</summary>
    public static Shape Leaf() => Make.Ball(0.05f, 8).Scale(0.8f, 1.5f, 0.08f).Paint(Vector3.One, Grain.Cloth);

    /// <summary>Two posts, a sheet of paper and a small roof that keeps the rain off.</summary>
    public static Shape NoticeBoard()
    {
        var wood = Palette.Clay.Step(-0.25f);
        var board = new Shape();
        // Side mirrors place and lean, so the posts tilt against each other by 1.5 degrees.
        foreach (var side in (int[])[-1, 1])
            board.Add(Make.Box(0.075f, 1.55f, 0.075f).Turn(0, side * 4, side * 1.5f).Move(side * 0.44f, 0.77f, 0.02f).Paint(wood, Grain.Wood));
        board.Add(Make.Box(0.8f, 0.9f, 0.05f, 0.012f).Turn(0, 0, 0.6f).Move(0, 0.99f, 0).Paint(Palette.Cream.Step(-0.06f), Grain.Paper));
        // The bars lie over the sheet's lower and upper edge, at 0.54 and 1.44, and hide them.
        foreach ((var y, var tilt) in ((float, float)[])[(0.5f, -1), (1.47f, 1.2f)])
            board.Add(Make.Box(1.02f, 0.09f, 0.1f).Turn(0, 0, tilt).Move(0, y, 0).Paint(wood.Step(0.08f), Grain.Wood));
        foreach (var side in (int[])[-1, 1])
            board.Add(Make.Box(0.66f, 0.05f, 0.34f).Turn(0, 0, side * -24).Move(side * 0.28f, 1.66f, 0).Paint(Palette.Berry.Step(-0.25f), Grain.Wood));
        foreach (var side in (int[])[-1, 1])
            board.Add(Make.Ball(0.022f, 8).Move(side * 0.33f, 1.38f, -0.035f).Paint(Palette.Lamp, Grain.Clay));
        return board;
    }

    /// <summary>
    /// Adds a round window to the house at a point on its front. The quarter turn points the lathes
    /// toward -z, and frame, glass and bars reach 0.05, 0.07 and 0.09 out of the wall, so each
    /// shows in front of the last. A point that is not on the front surface would bury them or
    /// leave them hanging.
    /// </summary>
    private static void Round(Shape house, Vector3 at, float radius, Vector3 glow)
    {
        house.Add(Make.Lathe(0.02f, 16, (0, -0.04f), (radius * 1.25f, -0.04f), (radius * 1.2f, 0.04f), (0, 0.05f)).Turn(-90, 0, 0).Move(at).Paint(Wood.Step(-0.2f)));
        house.Add(Make.Lathe(0.02f, 16, (0, 0), (radius, 0), (radius, 0.06f), (0, 0.07f)).Turn(-90, 0, 0).Move(at).Paint(glow, Grain.Clay));
        foreach (var turn in (float[])[0, 90])
            house.Add(Make.Box(radius * 2, 0.035f, 0.03f, 0.008f).Turn(0, 0, turn + 2).Move(at + new Vector3(0, 0, -0.075f)).Paint(Wood.Step(-0.2f)));
    }
}
