/*
 * Makes the props of the pond, each as a new shape around its own origin, for the caller to place.
 * Nothing is shared but two fixed colours, and where chance plays a part it comes from the seed,
 * so the same seed gives the same plant. Parts are turned and moved in a chosen order: a turn
 * after a move swings a part around the origin, which is how wheel and flower are laid out. Mill
 * and Boat borrow the cottage and the lantern from Props, so changes there show here too.
 */
using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>What stands by the water: the mill and its wheel, reeds, lily pads, a boat, a bridge.</summary>
public static class PondProps
{
    private static readonly Vector3 Wood = Palette.Clay.Step(-0.18f), Iron = Palette.Night.Step(0.12f);

    /// <summary>A tall house with a hood for the wheel's axle at its right side.</summary>
    public static Shape Mill()
    {
        // The seed is fixed, so the mill has one look. Only the house is scaled; what is added
        // below keeps the measures written there.
        var mill = Props.Cottage(8).Scale(1.25f, 1.35f, 1.2f);
        mill.Add(Make.Box(0.5f, 0.5f, 0.5f, 0.06f).Move(1.5f, 1.0f, -0.2f).Paint(Wood.Step(-0.1f)));
        mill.Add(Make.Sweep([new(1.3f, 1.0f, -0.2f), new(2.3f, 1.0f, -0.2f)], [0.09f, 0.09f], 8, 1).Paint(Iron));
        mill.Add(Make.Box(0.5f, 1.2f, 0.4f, 0.05f).Move(2.35f, 0.35f, 0.25f).Paint(Palette.Dusk.Step(0.22f), Grain.Clay));
        return mill;
    }

    /// <summary>Turns around z, its middle in the origin; as tall as two people.</summary>
    public static Shape Wheel()
    {
        const int paddles = 12;
        var wheel = new Shape();
        foreach (var z in (float[])[-0.22f, 0.22f])
            for (var i = 0; i < paddles; i++)
            {
                // Moved out to 1.1 first and then swung around the origin. A twelfth of the circle
                // needs 0.59 at that distance, so pieces of 0.6 just meet.
                wheel.Add(Make.Box(0.6f, 0.1f, 0.07f, 0.02f).Move(0, 1.1f, z).Turn(0, 0, i * 360f / paddles).Paint(Wood.Step(i % 3 * 0.07f)));
                if (i % 2 == 0) wheel.Add(Make.Box(0.08f, 1.05f, 0.06f, 0.015f).Move(0, 0.55f, z).Turn(0, 0, i * 360f / paddles).Paint(Wood.Step(-0.12f)));
            }
        // The first turn tilts the paddle around its own middle, the second carries it to its
        // place. The added half sets it between two spokes' angles, and 0.5 of depth spans both
        // rings.
        for (var i = 0; i < paddles; i++) wheel.Add(Make.Box(0.06f, 0.34f, 0.5f, 0.015f).Turn(0, 0, 8).Move(0, 1.2f, 0).Turn(0, 0, (i + 0.5f) * 360f / paddles).Paint(Wood.Step(0.16f)));
        // A lathe turns around y; the quarter turn lays the hub along z, the axis of the wheel.
        wheel.Add(Make.Lathe(0.03f, 12, (0, -0.32f), (0.2f, -0.32f), (0.2f, 0.32f), (0, 0.32f)).Turn(90, 0, 0).Paint(Iron, Grain.Clay));
        return wheel;
    }

    public static Shape Reeds(int seed)
    {
        var random = new Random(seed);
        var reeds = new Shape();
        for (var i = 0; i < 9; i++)
        {
            float height = 0.7f + random.NextSingle() * 0.6f, lean = random.NextSingle() * 0.24f - 0.12f, x = random.NextSingle() * 0.5f - 0.25f, z = random.NextSingle() * 0.3f - 0.15f;
            Vector3 top = new(x + lean, height, z);
            // At half height the stem has made only 0.3 of its lean, so it bends more toward the
            // tip instead of standing like a slanted stick.
            reeds.Add(Make.Sweep([new(x, -0.05f, z), new(x + lean * 0.3f, height * 0.5f, z), top], [0.022f, 0.016f, 0.008f], 5, 2).Paint(Palette.Moor.Step(random.NextSingle() * 0.25f - 0.15f), Grain.Cloth));
            if (i % 3 == 0) reeds.Add(Make.Capsule(0.045f, 0.24f, 8).Turn(0, 0, -lean * 40).Move(top.X, top.Y - 0.2f, z).Paint(Palette.Clay.Step(-0.35f), Grain.Cloth));
        }
        return reeds;
    }

    /// <summary>A round leaf with a notch; every third one carries a flower.</summary>
    public static Shape LilyPad(int seed)
    {
        var random = new Random(seed);
        var size = 0.24f + random.NextSingle() * 0.16f;
        // The notch is a matter of colour: a wedge on the x side, where z is less than 0.05 + 0.28
        // * x from the middle, so 0.106 each way at x 0.2. The -1 keeps the other half out of it.
        var pad = Make.Lathe(0.01f, 18, (0, 0), (size, 0), (size * 0.97f, 0.03f), (0, 0.02f)).Paint(Palette.Moor.Step(0.02f + random.NextSingle() * 0.12f), Grain.Cloth)
            .Cut(p => p.X > 0 ? 0.05f + p.X * 0.28f - MathF.Abs(p.Z) : -1, Palette.Moor.Step(-0.45f));
        // Seed 0 counts as a third one too. Seven petals, 51 degrees apart, come to 357 and so
        // close the ring.
        if (seed % 3 == 0)
            for (var i = 0; i < 7; i++)
                pad.Add(Make.Ball(0.05f, 8).Scale(0.55f, 1.9f, 0.35f).Turn(34, 0, 0).Move(0, 0.09f, 0.05f).Turn(0, i * 51, 0).Paint(i % 2 == 0 ? Palette.Cream : Palette.Berry.Step(0.5f), Grain.Paper));
        return pad.Turn(0, random.Next(360), 0);
    }

    /// <summary>A tub with a bench, and a lantern on its stem.</summary>
    public static Shape Boat()
    {
        // Stretches the round tub into a boat and lifts its ends. The lift uses x before
        // stretching: the rim at 0.46 goes to 1.06 and rises by 0.03.
        static Vector3 Hull(Vector3 p) => new(p.X * 2.3f, p.Y + 0.16f * p.X * p.X, p.Z);
        // The profile climbs the outside to 0.34 and comes down again inside to 0.1, which makes
        // the tub hollow.
        var boat = Make.LatheCurve(3, 20, (0, 0), (0.34f, 0.02f), (0.44f, 0.2f), (0.46f, 0.34f), (0.4f, 0.34f), (0.36f, 0.16f), (0, 0.1f)).Warp(Hull).PaintUp(Palette.Berry.Step(-0.35f), Palette.Berry.Step(-0.1f));
        boat.Add(Make.Box(0.16f, 0.05f, 0.78f, 0.015f).Move(-0.1f, 0.27f, 0).Paint(Wood.Step(0.25f)));
        boat.Add(Make.Sweep([new(0.95f, 0.45f, 0), new(1.02f, 0.9f, 0), new(0.84f, 1.05f, 0)], [0.03f, 0.025f, 0.02f], 6, 3).Paint(Iron));
        // Its top comes to 0.78 + 0.34 * 0.7 = 1.02, just under the stem's tip at 1.05.
        boat.Add(Props.Lantern(lit: true).Scale(0.7f).Move(0.84f, 0.78f, 0));
        return boat;
    }

    /// <summary>Humps over the water; four steps long.</summary>
    public static Shape Bridge()
    {
        // The one curve that planks, rails and posts follow: 0.55 high in the middle, about 0.09
        // at the outermost planks.
        static float Hump(float x) => 0.55f * MathF.Cos(x * 0.75f);
        var bridge = new Shape();
        // The tilt follows the slope of Hump, so a new curve needs a new tilt. The index runs
        // below zero, where i & 3 still gives 0 to 3 for the shade, while i % 3 turns negative and
        // lets the planks twist from -3 to 1 degrees.
        for (var i = -8; i <= 8; i++)
            bridge.Add(Make.Box(0.22f, 0.07f, 1.0f, 0.018f).Turn(0, i % 3 - 1, -24 * MathF.Sin(i * 0.18f)).Move(i * 0.235f, Hump(i * 0.235f) + 0.12f, 0).Paint(Wood.Step((i & 3) * 0.06f)));
        foreach (var z in (float[])[-0.48f, 0.48f])
        {
            // Range takes a start and a count: nine points, from -4 to 4.
            Vector3[] rail = [.. Enumerable.Range(-4, 9).Select(i => new Vector3(i * 0.48f, Hump(i * 0.48f) + 0.62f, z))];
            bridge.Add(Make.Sweep(rail, [.. rail.Select(_ => 0.035f)], 6, 2).Paint(Wood.Step(-0.1f)));
            // Here i is the place in the array, 0 to 8, which gives five posts with one at each
            // end. They start 0.07 above the curve, inside the planks.
            foreach (var post in rail.Where((_, i) => i % 2 == 0)) bridge.Add(Make.Sweep([post with { Y = post.Y - 0.55f }, post with { Y = post.Y + 0.04f }], [0.045f, 0.04f], 6, 1).Paint(Wood.Step(-0.2f)));
        }
        return bridge;
    }
}
