/*
 * Builds the fair as two shapes: Set holds what stands on the meadow, Backdrop the hills behind
 * it. Build lays the ground, then makes prop after prop at the origin and hands it to Put, which
 * turns and places it. Tent, Stall and Wheel are static and touch neither shape, so they work
 * without a fair. Order matters in Build: Set is tidied and reduced once the props are in, and the
 * foreground and buntings join it only afterwards. Both shapes only grow, so Build is meant to run
 * once per instance.
 */
using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>The autumn fair on the meadow: striped tents, stalls, and the wheel of lanterns above them.</summary>
public sealed class GrandFair
{
    private static readonly Vector3 Wood = Palette.Clay.Step(-0.18f), Iron = Palette.Night.Step(0.12f);

    public Shape Set { get; } = new();
    public Shape Backdrop { get; } = new();

    public GrandFair Build()
    {
        Ground();
        Put(Wheel(), 0, 11.6f, 0);
        Put(Tent(Palette.Berry, 1.3f), -4.9f, 8.2f, 10);
        Put(Tent(Palette.Pond, 1.0f), -8.4f, 6.4f, 40);
        Put(Tent(Palette.Heather, 1.25f), 5.1f, 8.4f, 70);
        Put(Tent(Palette.Ember, 1.05f), 8.6f, 6.5f, 20);
        Put(Stall(Palette.Ember), -2.1f, 6.5f, 6);
        Put(Stall(Palette.Moor), 2.2f, 6.6f, -8);
        Put(Props.LampPost(true, 6), -6.3f, 4.6f, 0);
        Put(Props.LampPost(true, 7), 6.4f, 4.7f, 200);
        Put(Props.LampPost(true, 8), -10.0f, 3.0f, 90);
        Put(Props.LampPost(true, 9), 10.1f, 3.1f, 30);
        Put(Props.Barrel(6), -3.6f, 5.7f, 0);
        Put(Props.Barrel(7), -3.9f, 6.2f, 0);
        Put(Props.Crate(8), 3.9f, 5.7f, 0);
        Put(Props.Crate(9).Scale(0.8f), 4.3f, 6.1f, 0);
        Put(Props.Signpost(5), 0, 5.2f, 0);
        Put(Props.Fence(2.6f, 6), -11.6f, 5.0f, 55);
        Put(Props.Fence(2.6f, 7), 11.6f, 5.0f, -55);
        // A row from x -13 to 13 behind the wheel. The sine shifts z by up to 1 around 12.5, and
        // the heights cycle through 2.7, 3.0 and 3.3, so that the row does not look planted with a
        // ruler.
        for (var i = 0; i < 9; i++) Put(Props.Tree(i + 20, 2.7f + i % 3 * 0.3f), -13 + i * 3.25f, 12.5f + MathF.Sin(i * 2.1f), i * 40);

        // The farther a hill stands, the taller it is (4 at 17.5, 9 at 24, 14 at 34), so that each
        // can show above the one before it.
        Backdrop.Add(Props.Hill(80, 4f, 7, Palette.Moor.Step(-0.45f)).Move(0, -0.9f, 17.5f));
        Backdrop.Add(Props.Hill(100, 9f, 8, Palette.Dusk.Step(0.02f)).Move(-5, -2.5f, 24));
        Backdrop.Add(Props.Hill(120, 14f, 9, Palette.Heather.Step(-0.3f)).Move(7, -3, 34));
        Set.Tidy();
        // Reduce works on what Set holds at this moment. Whatever is added below keeps its full
        // detail, so a new prop belongs above this line unless it must stay untouched.
        Simplifier.Reduce(Set, 20000);
        Set.Add(Foreground.Meadow());
        // The ends are points of the whole scene, not of a prop. The berry tent's ball is at 2.64
        // * 1.3 = 3.43, hence the 3.4 here; if a tent is moved or resized, these have to follow by
        // hand.
        Set.Add(Props.Bunting(new(-9.8f, 2.6f, 3.4f), new(-4.9f, 3.4f, 8.0f), 0.5f, 12));
        Set.Add(Props.Bunting(new(-4.8f, 3.4f, 8.0f), new(5.0f, 3.4f, 8.2f), 0.9f, 20));
        Set.Add(Props.Bunting(new(5.2f, 3.4f, 8.2f), new(9.9f, 2.6f, 3.5f), 0.5f, 12));
        return this;
    }

    /// <summary>As high as a cottage; round, with a scalloped rim and a ball on top.</summary>
    public static Shape Tent(Vector3 color, float size)
    {
        // Above zero in seven sectors and below in the seven between, which gives fourteen
        // stripes. The factor has to be a whole number, or the pattern would break where Atan2
        // jumps from pi to -pi.
        static float Stripe(Vector3 p) => MathF.Sin(MathF.Atan2(p.Z, p.X) * 7);
        var tent = Make.Lathe(0.02f, 28, (0, 0), (1.16f, 0), (1.04f, 1.1f), (0, 1.12f)).Paint(Palette.Cream, Grain.Cloth).Cut(Stripe, color.Step(-0.1f));
        // The warp lowers only what lies under 1.12, by 0.07 in the middle of a stripe and by
        // nothing at its borders, so every stripe ends in its own scallop. It uses the same 7 as
        // Stripe; change both together.
        tent.Add(Make.LatheCurve(3, 28, (0, 1.02f), (1.36f, 0.98f), (1.3f, 1.14f), (0.62f, 1.55f), (0.16f, 2.2f), (0, 2.3f))
            .Warp(p => p with { Y = p.Y < 1.12f ? p.Y - 0.07f * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * 7)) : p.Y }).Paint(Palette.Cream.Step(0.1f), Grain.Cloth).Cut(Stripe, color));
        tent.Add(Make.Box(0.5f, 0.86f, 0.1f, 0.04f).Move(0, 0.42f, -1.08f).Paint(Palette.Night.Step(0.1f), Grain.Cloth));
        tent.Add(Make.Sweep([new(0, 2.2f, 0), new(0, 2.62f, 0)], [0.025f, 0.02f], 6, 2).Paint(Iron));
        tent.Add(Make.Ball(0.07f, 8).Move(0, 2.64f, 0).Paint(Palette.Lamp, Grain.Clay));
        // Scaled last and from the ground up, so the foot stays at y 0 at any size.
        return tent.Scale(size);
    }

    public static Shape Stall(Vector3 color)
    {
        var stall = Make.Box(1.7f, 0.72f, 0.5f, 0.03f).Move(0, 0.36f, 0).Paint(Wood);
        stall.Add(Make.Box(1.84f, 0.07f, 0.62f, 0.02f).Move(0, 0.75f, 0).Paint(Wood.Step(0.3f)));
        foreach (var x in (float[])[-0.84f, 0.84f]) stall.Add(Make.Sweep([new(x, 0, 0.2f), new(x, 1.72f, 0.2f)], [0.04f, 0.035f], 7, 2).Paint(Wood.Step(-0.15f)));
        // Eight slats of 0.245 set edge to edge, from -0.857 to 0.858, so the awning is centred
        // over the counter. A change of width changes the step and the start too.
        for (var i = 0; i < 8; i++)
            stall.Add(Make.Box(0.245f, 0.035f, 0.95f, 0.012f).Turn(-24, 0, 0).Move(-0.857f + i * 0.245f, 1.62f, -0.1f).Paint(i % 2 == 0 ? color : Palette.Cream, Grain.Cloth));
        // apples, mostly
        for (var i = 0; i < 7; i++) stall.Add(Make.Ball(0.08f, 8).Move(-0.6f + i * 0.2f, 0.85f, -0.08f + i % 2 * 0.12f).Paint(i % 3 == 0 ? Palette.Lamp : Palette.Berry, Grain.Clay));
        stall.Add(Props.Lantern(true).Scale(0.7f).Move(0.62f, 1.2f, -0.1f));
        return stall;
    }

    /// <summary>Twelve lanterns that go round in the evening.</summary>
    public static Shape Wheel()
    {
        // The rim's lowest point is 0.8 above the ground, which leaves room for the lantern that
        // hangs half a metre below it.
        const float radius = 2.2f, hub = 3.0f;
        const int lanterns = 12;
        var wheel = new Shape();
        // Takes whole turns, clockwise from the top as seen with x to the right: 0 is the top of
        // the rim, 0.25 gives (2.2, 3, z).
        Vector3 At(float turn, float r, float z) => new(MathF.Sin(turn * MathF.Tau) * r, hub + MathF.Cos(turn * MathF.Tau) * r, z);
        foreach (var z in (float[])[-0.2f, 0.2f])
        {
            for (var i = 0; i < lanterns; i++)
            {
                float from = i / (float)lanterns, to = (i + 1) / (float)lanterns;
                wheel.Add(Make.Sweep([At(from, radius, z), At((from + to) / 2, radius, z), At(to, radius, z)], [0.05f, 0.05f, 0.05f], 6, 2).Paint(Palette.Berry.Step(-0.1f)));
                // Every second joint gets a spoke, six to a ring. It starts 0.1 from the axis,
                // where it is still inside the hub's ball of 0.24.
                if (i % 2 == 0) wheel.Add(Make.Sweep([At(from, 0.1f, z), At(from, radius, z)], [0.04f, 0.03f], 6, 1).Paint(Palette.Cream.Step(-0.1f)));
            }
        }
        // The feet stand at z 0.72 and the tops at 0.45, outside the rings at 0.2, so the legs
        // clear the rim and the lanterns between.
        foreach (var x in (float[])[-1.5f, 1.5f])
            foreach (var z in (float[])[-0.45f, 0.45f])
                wheel.Add(Make.Sweep([new(x, 0, z * 1.6f), new(0, hub, z)], [0.1f, 0.07f], 7, 1).Paint(Wood.Step(-0.1f)));
        wheel.Add(Make.Ball(0.24f, 12).Move(0, hub, 0).Paint(Palette.Lamp, Grain.Clay));
        // A lantern's origin is its foot. At 1.5 times its size it is 0.51 high, so lowering it by
        // 0.5 brings its top to the rim.
        for (var i = 0; i < lanterns; i++) wheel.Add(Props.Lantern(true).Scale(1.5f).Move(At(i / (float)lanterns, radius, 0) - new Vector3(0, 0.5f, 0)));
        return wheel;
    }

    /// <summary>
    /// Turns before moving, because the turn goes around the origin: the other way round the prop
    /// would swing away from its place.
    /// </summary>
    private void Put(Shape prop, float x, float z, float turn) => Set.Add(prop.Turn(0, turn, 0).Move(x, 0, z));

    /// <summary>Grass, trodden down to straw where the people stand.</summary>
    private void Ground()
    {
        // Cut comes after Move, so its numbers are places in the scene: an ellipse around z 1.4,
        // 9.4 by 5.2, with thirteen small waves in its edge. Inside it the function is above zero
        // and the straw colour applies.
        Set.Add(Make.Lathe(0.05f, 40, (0, -0.4f), (16f, -0.4f), (15.5f, -0.06f), (8f, -0.03f), (0, -0.03f)).Scale(1.1f, 1, 0.9f).Move(0, 0, 2.5f).Paint(Palette.Moor.Step(-0.26f), Grain.Cloth)
            .Cut(p => 1 - new Vector2(p.X / 9.4f, (p.Z - 1.4f) / 5.2f).Length() + 0.03f * MathF.Sin(MathF.Atan2(p.Z - 1.4f, p.X) * 13), Vector3.Lerp(Palette.Clay, Palette.Moor, 0.5f).Step(-0.22f), Grain.Cloth));
        var random = new Random(29);
        for (var i = 0; i < 260; i++)
        {
            // The root spreads the straws evenly over the area. Without it they would crowd in the
            // middle; with it a draw of 0.25 lands at half the radius, and the inner half holds a
            // quarter of them.
            float turn = random.NextSingle() * MathF.Tau, away = MathF.Sqrt(random.NextSingle());
            Set.Add(Make.Box(0.34f + random.NextSingle() * 0.3f, 0.012f, 0.035f, 0.004f).Turn(0, random.Next(180), 0).Move(MathF.Cos(turn) * away * 8.8f, -0.02f, 1.4f + MathF.Sin(turn) * away * 4.8f)
                .Paint(Palette.Lamp.Step(-0.42f + random.NextSingle() * 0.24f)));
        }
    }
}
