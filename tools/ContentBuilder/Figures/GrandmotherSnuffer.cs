/*
 * Models a bell-shaped old woman who carries a snuffer on a pole and wears a ring of nine small
 * ones as a skirt. Shape places no feet, so those bones stay at the origin, and the lowest
 * snuffers end 0.08 above the floor. The shared Face, Hand and Heart helpers fill in the rest, and
 * Build then simplifies and shades the mesh before it adds the flame.
 */
using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>The old bell of the tower, with a skirt of candle snuffers and no patience left.</summary>
public sealed class GrandmotherSnuffer : Figure
{
    public override string Name => "Snuffer";

    protected override void Shape()
    {
        Vector3 bronze = Palette.Moor.Step(-0.2f), bright = Palette.Lamp.Step(-0.3f), shawl = Palette.Heather.Step(-0.25f);
        Place(Body, 0, 0.62f, 0);
        Place(Head, 0, 1.16f, 0.05f);

        // The first cut is positive in a band from y = -0.142 to -0.098, the second along the rim
        // below -0.245.
        Part(Body, Make.LatheCurve(3, 26, (0, -0.28f), (0.40f, -0.30f), (0.455f, -0.26f), (0.36f, -0.02f), (0.30f, 0.24f), (0.2f, 0.42f), (0, 0.46f))
            .Paint(bronze, Grain.Clay).Cut(p => 0.022f - MathF.Abs(p.Y + 0.12f), bright).Cut(p => -0.245f - p.Y, bright));
        // The warp pulls the front of the shawl down, by 0.084 at z = 0.3. The cut has the same
        // slope, so the border keeps its width in front; at the back, where nothing is pulled, it
        // climbs to y = 0.299 at z = -0.3.
        Part(Body, Make.LatheCurve(3, 24, (0.08f, 0.50f), (0.24f, 0.44f), (0.375f, 0.20f), (0.40f, 0.14f), (0.36f, 0.16f), (0.2f, 0.36f))
            .Warp(p => p with { Y = p.Y - Math.Max(p.Z, 0) * 0.28f }).Paint(shawl, Grain.Cloth).Cut(p => 0.215f - p.Y - p.Z * 0.28f, Palette.Berry.Step(-0.1f)));
        for (var i = 0; i < 9; i++)
        {
            // Odd ones hang 0.03 lower. As nine is odd, the last and the first are neighbours at
            // the same height.
            float angle = i * MathF.Tau / 9 + 0.2f, lean = i % 2 * 0.03f;
            Part(Body, Make.Lathe(0.01f, 10, (0, -0.11f), (0.068f, -0.11f), (0.062f, -0.08f), (0.018f, 0.045f), (0, 0.055f))
                .Move(MathF.Cos(angle) * 0.36f, -0.40f - lean, MathF.Sin(angle) * 0.36f).Paint(i % 3 == 0 ? bright : Palette.Dusk.Step(0.1f), Grain.Clay));
        }
        // Heart halves the depth for the Wick bone, so the flame stands at z = 0.1925, well inside
        // the bell.
        Heart(0, 0.60f, 0.385f, 0.075f);

        // a small head, a big nose, hair pinned up with a key
        Part(Head, Make.Ball(0.185f, 20).Scale(1.05f, 1, 0.95f).Move(0, 0.12f, 0).Paint(Palette.Cream.Step(-0.22f), Grain.Clay));
        // Larger than the head but set back by 0.05, so the hair covers the skull and leaves the
        // face free.
        Part(Head, Make.Ball(0.2f, 18).Scale(1.08f, 0.9f, 0.95f).Move(0, 0.18f, -0.05f).Paint(Palette.Cream.Step(0.4f), Grain.Cloth));
        Part(Head, Make.Ball(0.105f, 14).Move(0.015f, 0.38f, -0.04f).Paint(Palette.Cream.Step(0.4f), Grain.Cloth));
        Part(Head, Make.Sweep([new(-0.17f, 0.30f, -0.02f), new(0.16f, 0.43f, -0.04f)], [0.011f, 0.011f], 7, 2).Paint(bright, Grain.Clay));
        // The ring's centre continues the line of the pin, whose end at x = 0.16 lies within its
        // outer radius of 0.046.
        Part(Head, Make.Lathe(0.006f, 12, (0.022f, 0), (0.046f, 0), (0.046f, 0.014f), (0.022f, 0.014f)).Turn(90, 0, 0).Move(0.2f, 0.445f, -0.045f).Paint(bright, Grain.Clay));
        Part(Head, Make.Sweep([new(0, 0.14f, 0.16f), new(0, 0.09f, 0.24f), new(0, 0.055f, 0.25f)], [0.026f, 0.044f, 0.026f], 9, 4).Paint(Palette.Clay.Step(0.2f), Grain.Clay));
        Face(0.082f, 0.145f, 0.155f, 0.029f, Palette.Dusk, lean: 22, mouth: new Vector3(0, 0.012f, 0.172f));

        Hand(HandL, -0.52f, 0.66f, 0.14f, 0.085f, Palette.Cream.Step(-0.2f), Grain.Clay);
        Hand(HandR, 0.53f, 0.70f, 0.16f, 0.085f, Palette.Cream.Step(-0.2f), Grain.Clay);

        // the great snuffer
        Place(Weapon, 0.54f, 0.70f, 0.22f);
        Part(Weapon, Make.Sweep([new(0, -0.5f, 0), new(0, 0.1f, 0), new(0.0f, 0.62f, 0), new(-0.08f, 0.74f, 0.03f)], [0.018f, 0.024f, 0.02f, 0.016f], 8, 4).Turn(6, 0, -8).Paint(bright, Grain.Clay));
        // The cone does not share the pole's turn; its place is set to suit the tilted pole, so
        // changing that tilt means moving the cone too.
        Part(Weapon, Make.LatheCurve(3, 14, (0, -0.16f), (0.135f, -0.165f), (0.12f, -0.1f), (0.045f, 0.06f), (0, 0.11f)).Turn(0, 0, -22).Move(-0.03f, 0.60f, 0.06f).Paint(Palette.Dusk, Grain.Clay).Cut(p => 0.50f - p.Y, bright));
    }
}
