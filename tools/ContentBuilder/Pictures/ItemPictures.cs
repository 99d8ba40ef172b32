/*
 * Models small things from lathed, swept, extruded and boxed parts and renders each to a square
 * picture. The table pairs each name with the method that makes its shape; All runs these in
 * parallel, and Draw brings each shape to one size for a fixed camera. Shapes are modelled with y
 * upward, and the camera stands on the negative z side, so details on the front carry a negative
 * z. Calls on a shape are chained and their order counts, because a turn after a move swings the
 * part round the origin.
 */
using ContentBuilder.Arenas;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>What lies in the bag and on the counters of the fair: small things, modelled like everything else.</summary>
public static class ItemPictures
{
    private const int Size = 112;
    private static readonly Vector3 Brass = Palette.Lamp.Step(-0.12f), Wood = Palette.Clay.Step(-0.1f), Iron = Palette.Night.Step(0.2f);

    /// <summary>
    /// Holds functions instead of finished shapes, so each run of All gets fresh ones that Draw may
    /// rescale. Names and All both follow this order.
    /// </summary>
    private static readonly (string Name, Func<Shape> Make)[] Things =
    [
        ("match", Match), ("candle", Candle), ("oil", Oil), ("wick", Wick), ("cake", Cake), ("tea", Tea), ("acorn", Acorn), ("bell", () => TowerProps.Bell(1)),
        ("feather", Feather), ("button", Button), ("key", Key), ("ladle", Ladle), ("firefly", Firefly), ("mushroom", Mushroom), ("yarn", Yarn), ("biscuit", Biscuit),
        ("chest", Chest),
    ];

    public static IReadOnlyList<string> Names => [.. Things.Select(thing => thing.Name)];

    public static IEnumerable<Picture> All()
    {
        var pictures = new Picture[Things.Length];
        // Each iteration writes its own index, so no lock is needed and the order of the table
        // holds whichever finishes first. The makers run at the same time and therefore must not
        // write to shared state.
        Parallel.For(0, pictures.Length, i => pictures[i] = new Picture(Things[i].Name, Draw(Things[i].Make())));
        return pictures;
    }

    private static SKBitmap Draw(Shape thing)
    {
        // The larger of width and height becomes 1, and depth has no say: a thing 0.5 wide and 2
        // high ends up 0.25 by 1.
        var room = thing.Max - thing.Min;
        thing.Centered().Scale(1 / Math.Max(room.X, room.Y));
        // The eye is about 3.69 away, where a view of 20 degrees shows about 1.3 units. That
        // leaves a margin around a thing of size 1.
        return new ModelRenderer(Size, Size) { OutlinePixels = 2.2f }.Draw(thing, new View(new Vector3(-0.9f, 1.1f, -3.4f), Vector3.Zero, 20)).ToBitmap();
    }

    /// <summary>
    /// The head starts at 0.94, a little below the end of the stick at 1, so no gap shows. The turn
    /// comes last and tilts both together.
    /// </summary>
    private static Shape Match() => Make.Sweep([new(0, 0, 0), new(0.03f, 0.5f, 0), new(0, 1, 0)], [0.07f, 0.065f, 0.06f], 8, 2).PaintUp(Palette.Cream.Step(-0.22f), Palette.Cream.Step(-0.05f))
        .Add(Make.LatheCurve(2, 12, (0, 0), (0.1f, 0.03f), (0.13f, 0.16f), (0.08f, 0.28f), (0, 0.32f)).Move(0, 0.94f, 0).Paint(Palette.Berry, Grain.Clay)).Turn(0, 0, -38);

    private static Shape Candle()
    {
        // Lathe points are radius and height, and they start and end on the axis to close the
        // body. Here the rim at 0.1 stands above the inner floor at 0.05, which makes a dish.
        var candle = Make.Lathe(0.03f, 16, (0, 0), (0.42f, 0), (0.5f, 0.1f), (0.44f, 0.1f), (0.4f, 0.05f), (0, 0.05f)).Paint(Brass, Grain.Clay);
        candle.Add(Make.Lathe(0.04f, 16, (0, 0.05f), (0.22f, 0.05f), (0.2f, 0.72f), (0.12f, 0.68f), (0, 0.68f)).PaintUp(Palette.Lamp.Step(0.1f), Palette.Cream, Grain.Clay));
        // Drips of wax: taking the length from 0.72 ties each one to the candle's rim. The move
        // outward has to precede the turn, which carries the drip round the axis; the other way
        // round, all three would hang at the same place. At 180 degrees a drip would face the
        // camera.
        foreach ((var turn, var length) in ((float, float)[])[(200, 0.3f), (150, 0.18f), (255, 0.22f)])
            candle.Add(Make.Capsule(0.05f, length, 8).Move(0, 0.72f - length, 0.19f).Turn(0, turn, 0).Paint(Palette.Cream, Grain.Clay));
        candle.Add(Make.Sweep([new(0.42f, 0.06f, 0), new(0.68f, 0.12f, 0), new(0.66f, 0.3f, 0), new(0.46f, 0.2f, 0)], [0.04f, 0.04f, 0.04f, 0.03f], 7, 3).Paint(Brass, Grain.Clay));
        return candle.Add(Flame(0.13f).Move(0, 0.76f, 0));
    }

    /// <summary>
    /// Everything follows from size: the tip is at 3.2 times it, so 0.13 gives a flame about 0.42
    /// high. It stands on the origin, and callers move it into place.
    /// </summary>
    private static Shape Flame(float size) => Make.LatheCurve(3, 12, (0, 0), (size, size * 0.9f), (size * 0.5f, size * 2.2f), (0, size * 3.2f)).PaintUp(Palette.Lamp.Step(0.4f), Palette.Ember, Grain.Clay);

    private static Shape Oil()
    {
        // Cut gives its paint to the part where the function is positive. Here that is below y
        // 0.5, the level of the oil.
        var bottle = Make.LatheCurve(3, 20, (0, 0), (0.36f, 0.02f), (0.42f, 0.24f), (0.34f, 0.52f), (0.13f, 0.7f), (0.12f, 0.9f), (0.17f, 0.94f), (0, 0.94f)).PaintUp(Palette.Lamp.Step(-0.1f), Palette.Pond.Step(0.35f), Grain.Clay)
            .Cut(p => 0.5f - p.Y, Palette.Lamp, Grain.Clay);
        bottle.Add(Make.Lathe(0.02f, 12, (0, 0.9f), (0.11f, 0.9f), (0.13f, 1.08f), (0, 1.09f)).Paint(Wood));
        // The label lies just outside the widest radius of 0.42, and the flattened flame a little
        // further out, so both show on the front.
        return bottle.Add(Make.Extrude(Outline.Round([new(-0.2f, -0.14f), new(0.2f, -0.14f), new(0.2f, 0.14f), new(-0.2f, 0.14f)], 0.04f, 2, true), 0.02f, 0.006f).Move(0, 0.26f, -0.425f).Paint(Palette.Cream, Grain.Paper))
            .Add(Flame(0.045f).Scale(1, 1, 0.3f).Move(0, 0.19f, -0.44f)).Turn(0, 0, -7);
    }

    private static Shape Wick()
    {
        var coil = new Shape();
        // Each of the four rings lies 0.13 higher and is 0.035 narrower than the last, from 0.36
        // to 0.255, in alternating shades.
        for (var i = 0; i < 4; i++) coil.Add(Ring(0.36f - i * 0.035f, 0.085f).Move(0, i * 0.13f, 0).Paint(Palette.Cream.Step(i % 2 * -0.12f), Grain.Cloth));
        return coil.Add(Make.Sweep([new(0.3f, 0.42f, -0.1f), new(0.48f, 0.6f, -0.16f), new(0.44f, 0.84f, -0.1f)], [0.07f, 0.065f, 0.05f], 8, 3).Paint(Palette.Cream, Grain.Cloth))
            .Add(Make.Ball(0.07f, 10).Move(0.44f, 0.88f, -0.1f).Paint(Palette.Ember, Grain.Clay));
    }

    /// <summary>Lies flat.</summary>
    private static Shape Ring(float radius, float thickness)
    {
        // Seventeen points over sixteen steps: the last falls on the first and closes the ring.
        Vector3[] path = [.. Enumerable.Range(0, 17).Select(i => new Vector3(MathF.Cos(i * MathF.Tau / 16), 0, MathF.Sin(i * MathF.Tau / 16)) * radius)];
        // A sweep takes one thickness for each point of its path.
        return Make.Sweep(path, [.. path.Select(_ => thickness)], 8, 1);
    }

    private static Shape Cake()
    {
        // The lower edge of the icing waves between 0.21 and 0.31, seven times round the cake. The
        // factor has to be a whole number, or the wave would break where Atan2 jumps from pi to
        // -pi.
        var cake = Make.Lathe(0.05f, 22, (0, 0), (0.5f, 0), (0.5f, 0.4f), (0, 0.42f)).Paint(Palette.Clay.Step(0.15f), Grain.Clay)
            .Cut(p => p.Y - 0.26f - 0.05f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 7), Palette.Lamp, Grain.Clay);
        // A band of cream from 0.105 to 0.155, which stays below the lowest point of the icing.
        cake.Cut(p => 0.025f - MathF.Abs(p.Y - 0.13f), Palette.Cream, Grain.Clay);
        return cake.Add(Make.Ball(0.11f, 14).Move(0, 0.48f, 0).Paint(Palette.Berry, Grain.Clay)).Add(Make.Lathe(0.02f, 22, (0, -0.05f), (0.64f, -0.05f), (0.68f, 0), (0, 0)).Paint(Palette.Cream, Grain.Paper));
    }

    private static Shape Tea()
    {
        // The profile turns inward at the rim and ends in a flat disc at 0.42, the surface of the
        // tea. The second cut finds that disc by height and by a radius under 0.385, so the outer
        // wall, wider at that height, keeps its colour.
        var cup = Make.LatheCurve(2, 22, (0, 0), (0.24f, 0), (0.4f, 0.18f), (0.46f, 0.5f), (0.41f, 0.5f), (0.38f, 0.42f), (0, 0.42f)).Paint(Palette.Pond, Grain.Clay).Cut(p => 0.035f - MathF.Abs(p.Y - 0.34f), Palette.Cream, Grain.Clay)
            .Cut(p => p.Y > 0.405f && p.Y < 0.44f && new Vector2(p.X, p.Z).Length() < 0.385f ? 1 : -1, Palette.Ember.Step(-0.2f), Grain.Clay);
        cup.Add(Make.Sweep([new(0.4f, 0.4f, 0), new(0.64f, 0.38f, 0), new(0.6f, 0.16f, 0), new(0.36f, 0.12f, 0)], [0.05f, 0.05f, 0.05f, 0.045f], 8, 3).Paint(Palette.Pond, Grain.Clay));
        cup.Add(Make.Lathe(0.02f, 22, (0, -0.06f), (0.4f, -0.06f), (0.66f, 0), (0.64f, 0.03f), (0.3f, 0), (0, 0)).Paint(Palette.Cream, Grain.Clay));
        return cup.Add(Make.Sweep([new(-0.05f, 0.54f, 0), new(0.05f, 0.66f, 0), new(-0.03f, 0.78f, 0), new(0.04f, 0.9f, 0)], [0.03f, 0.045f, 0.035f, 0.01f], 7, 3).Paint(Palette.Cream, Grain.Paper));
    }

    private static Shape Acorn()
    {
        var acorn = Make.LatheCurve(3, 18, (0, 0), (0.08f, 0.06f), (0.32f, 0.34f), (0.34f, 0.6f), (0, 0.66f)).PaintUp(Palette.Clay.Step(0.05f), Palette.Clay.Step(0.3f));
        acorn.Add(Make.LatheCurve(2, 18, (0, 0.56f), (0.4f, 0.56f), (0.38f, 0.72f), (0.2f, 0.88f), (0, 0.92f)).Paint(Palette.Moor.Step(-0.12f), Grain.Cloth));
        acorn.Add(Make.Sweep([new(0, 0.88f, 0), new(0.04f, 1.06f, 0)], [0.05f, 0.04f], 7, 2).Paint(Wood));
        // Eyes are scaled before they are moved; afterwards, the scaling would also change their
        // distance from the origin.
        foreach (var side in (int[])[-1, 1]) acorn.Add(Make.Ball(0.045f, 10).Scale(1, 1.3f, 0.5f).Move(side * 0.12f, 0.42f, -0.33f).Paint(Palette.Night, Grain.Clay));
        return acorn.Turn(0, 0, -12);
    }

    private static Shape Feather() => Make.Extrude(Outline.Curve([new(0, 0.1f), new(0.17f, 0.34f), new(0.2f, 0.66f), new(0.09f, 0.94f), new(0, 1.06f), new(-0.12f, 0.9f), new(-0.2f, 0.6f), new(-0.13f, 0.3f)], 4, true), 0.06f, 0.02f).PaintUp(Palette.Moor.Step(0.1f), Palette.Berry, Grain.Cloth)
        .Add(Make.Sweep([new(0.02f, -0.16f, 0), new(0, 0.4f, 0), new(0, 0.98f, 0)], [0.022f, 0.03f, 0.014f], 7, 2).Paint(Palette.Cream, Grain.Paper)).Turn(0, 0, -32);

    private static Shape Button()
    {
        var button = Make.Lathe(0.03f, 24, (0, 0), (0.5f, 0), (0.5f, 0.16f), (0.4f, 0.16f), (0.36f, 0.1f), (0, 0.1f)).Paint(Palette.Ember, Grain.Clay);
        // The holes are dark discs that rise from 0.09 to 0.115 through the button's floor at 0.1;
        // nothing is cut away.
        foreach ((var x, var z) in ((int, int)[])[(-1, -1), (-1, 1), (1, -1), (1, 1)]) button.Add(Make.Lathe(0.01f, 10, (0, 0.09f), (0.07f, 0.09f), (0.07f, 0.115f), (0, 0.115f)).Move(x * 0.12f, 0, z * 0.12f).Paint(Palette.Night, Grain.Clay));
        button.Add(Make.Sweep([new(-0.12f, 0.12f, -0.12f), new(0, 0.16f, 0), new(0.12f, 0.12f, 0.12f)], [0.03f, 0.03f, 0.03f], 6, 2).Paint(Palette.Cream, Grain.Cloth));
        // Tips the face, modelled upward, towards the camera first, and then rolls the button
        // within the picture.
        return button.Turn(-58, 0, 0).Turn(0, 0, 10);
    }

    private static Shape Key()
    {
        // The ring lies flat, so it is stood upright before it moves. Its centre line then reaches
        // down to 0.86 - 0.2 = 0.66, where the shank begins.
        var key = Ring(0.2f, 0.06f).Turn(90, 0, 0).Move(0, 0.86f, 0);
        key.Add(Make.Sweep([new(0, 0.66f, 0), new(0, 0, 0)], [0.06f, 0.05f], 9, 2));
        // A box is centred on its origin, so moving it by half its width starts the tooth at the
        // middle of the shank.
        foreach ((var y, var wide) in ((float, float)[])[(0.06f, 0.24f), (0.2f, 0.17f)]) key.Add(Make.Box(wide, 0.08f, 0.07f, 0.02f).Move(wide / 2, y, 0));
        key.Add(Make.Lathe(0.01f, 10, (0, 0.6f), (0.1f, 0.6f), (0.1f, 0.66f), (0, 0.66f)));
        return key.Paint(Brass, Grain.Clay).Turn(0, 0, -36);
    }

    private static Shape Ladle() => Make.LatheCurve(2, 18, (0, 0), (0.2f, 0.05f), (0.28f, 0.22f), (0.25f, 0.22f), (0.16f, 0.1f), (0, 0.08f)).Paint(Palette.Pond.Step(0.1f), Grain.Clay)
        .Add(Make.Sweep([new(0.24f, 0.2f, 0), new(0.36f, 0.5f, 0), new(0.42f, 1.0f, 0), new(0.34f, 1.1f, 0)], [0.05f, 0.045f, 0.045f, 0.04f], 8, 3).Paint(Wood)).Turn(0, 0, -14);

    private static Shape Firefly()
    {
        var jar = Make.LatheCurve(2, 20, (0, 0), (0.32f, 0.01f), (0.38f, 0.2f), (0.37f, 0.58f), (0.26f, 0.7f), (0, 0.7f)).PaintUp(Palette.Night.Step(0.2f), Palette.Dusk.Step(0.28f), Grain.Clay);
        jar.Add(Make.Lathe(0.03f, 20, (0, 0.68f), (0.3f, 0.68f), (0.3f, 0.82f), (0, 0.84f)).Paint(Palette.Berry, Grain.Cloth));
        // The lights sit in the front wall of the jar, at z -0.37 against a radius of up to 0.38.
        foreach ((var x, var y, var size) in ((float, float, float)[])[(-0.12f, 0.38f, 0.1f), (0.14f, 0.24f, 0.065f), (0.11f, 0.5f, 0.05f)])
            jar.Add(Make.Ball(size, 12).Scale(1, 1, 0.5f).Move(x, y, -0.37f).Paint(Palette.Lamp.Step(0.35f), Grain.Clay));
        return jar;
    }

    private static Shape Mushroom()
    {
        var mushroom = Make.LatheCurve(2, 16, (0, 0), (0.17f, 0.02f), (0.13f, 0.3f), (0.15f, 0.5f), (0, 0.5f)).Paint(Palette.Cream, Grain.Cloth);
        mushroom.Add(Make.LatheCurve(3, 22, (0, 0.4f), (0.44f, 0.38f), (0.46f, 0.5f), (0.3f, 0.78f), (0, 0.88f)).PaintUp(Palette.Berry.Step(-0.12f), Palette.Berry.Step(0.08f), Grain.Clay));
        // A spot starts at the front of a ball of radius 0.44, is lifted about x, then turned
        // about y and raised to the cap. A lift of 0 is the rim and 90 the top. Turning first
        // would make the lift roll side spots instead of raising them.
        foreach ((var turn, var lift, var size) in ((float, float, float)[])[(0, 28, 0.1f), (62, 40, 0.07f), (-55, 18, 0.075f), (20, 66, 0.06f), (180, 40, 0.08f)])
            mushroom.Add(Make.Ball(size, 12).Scale(1, 1, 0.35f).Move(0, 0, -0.44f).Turn(lift, 0, 0).Turn(0, turn, 0).Move(0, 0.44f, 0).Paint(Palette.Cream, Grain.Clay));
        return mushroom.Turn(0, 0, 8);
    }

    private static Shape Yarn()
    {
        var yarn = Make.Ball(0.43f, 20).Paint(Palette.Heather.Step(-0.2f), Grain.Cloth);
        // Three bundles of three rings: i % 3 places a ring within its bundle, the outer two 0.04
        // narrower to stay on the ball, and i / 3 tilts the bundle by 12, 74 or 136 degrees about
        // x.
        for (var i = 0; i < 9; i++) yarn.Add(Ring(0.405f - MathF.Abs(i % 3 - 1) * 0.04f, 0.05f).Move(0, (i % 3 - 1) * 0.16f, 0).Turn(i / 3 * 62 + 12, i / 3 * 47, 20).Paint(Palette.Heather.Step(i % 3 * 0.1f), Grain.Cloth));
        return yarn.Add(Make.Sweep([new(0.3f, -0.36f, -0.1f), new(0.55f, -0.42f, -0.14f), new(0.72f, -0.34f, -0.1f), new(0.86f, -0.42f, -0.12f)], [0.05f, 0.05f, 0.05f, 0.04f], 7, 3).Paint(Palette.Heather.Step(0.12f), Grain.Cloth));
    }

    private static Shape Biscuit()
    {
        // The outer edge runs from 60 to 300 degrees. The inner one, smaller and shifted right,
        // runs back from 268 to 93, so that both join into a single crescent loop.
        Vector2[] moon = [.. Enumerable.Range(0, 13).Select(i => Arc(60 + i * 20)), .. Enumerable.Range(0, 8).Select(i => Arc(268 - i * 25) * 0.78f + new Vector2(0.25f, 0))];
        var biscuit = Make.Extrude(Outline.Round(moon, 0.03f, 2, true), 0.2f, 0.05f).Paint(Palette.Clay.Step(0.22f), Grain.Clay);
        foreach (var angle in (int[])[105, 142, 180, 218, 255]) biscuit.Add(Make.Ball(0.04f, 8).Scale(1.6f, 0.8f, 0.5f).Turn(0, 0, angle * 1.7f).Move(new Vector3(Arc(angle) * 0.74f, -0.1f)).Paint(Palette.Cream, Grain.Paper));
        return biscuit.Turn(0, 0, -24);
    }

    private static Shape Chest()
    {
        var chest = Make.Box(1, 0.46f, 0.62f, 0.05f).Move(0, 0.23f, 0).PaintUp(Wood.Step(-0.12f), Wood.Step(0.06f));
        // A cylinder laid on its side along x and flattened to 0.72 of its height; its lower part
        // sinks into the box and the upper part forms the lid.
        chest.Add(Make.Lathe(0.05f, 20, (0, -0.5f), (0.33f, -0.5f), (0.33f, 0.5f), (0, 0.5f)).Turn(0, 0, 90).Scale(1, 0.72f, 0.98f).Move(0, 0.5f, 0).Paint(Wood.Step(0.1f)));
        // The bands are slightly larger than the wood, 0.65 against 0.62 in depth and 0.35 against
        // 0.33 in radius, so they stand out from it.
        foreach (var x in (float[])[-0.36f, 0.36f])
            chest.Add(Make.Box(0.1f, 0.48f, 0.65f, 0.02f).Move(x, 0.24f, 0).Paint(Brass, Grain.Clay)).Add(Make.Lathe(0.02f, 20, (0, -0.05f), (0.35f, -0.05f), (0.35f, 0.05f), (0, 0.05f)).Turn(0, 0, 90).Scale(1, 0.72f, 0.98f).Move(x, 0.5f, 0).Paint(Brass, Grain.Clay));
        chest.Add(Make.Box(0.2f, 0.22f, 0.08f, 0.03f).Move(0, 0.44f, -0.32f).Paint(Brass, Grain.Clay));
        // The front of the lock plate is at z -0.36, so the emblem at -0.37 shows on it.
        return chest.Add(Flame(0.035f).Scale(1, 1, 0.4f).Move(0, 0.39f, -0.37f));
    }

    /// <summary>
    /// A point on a circle of radius 0.5, with 0 degrees to the right and 90 up: 180 gives (-0.5,
    /// 0).
    /// </summary>
    private static Vector2 Arc(float degrees) => new Vector2(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180)) * 0.5f;
}
