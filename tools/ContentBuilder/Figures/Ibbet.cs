/*
 * Models a hare with floor-length ears, a bell on each, and a threaded needle for a weapon. Shape
 * works from the body outward, and each ear is a bone of its own that carries both the ear and its
 * bell, so clips move them together. Fur parts ask for cloth grain, because Hand and Foot would
 * otherwise use wood.
 */
using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>A hare whose ears reach the floor, with a bell on each. You hear her before you trip over her.</summary>
public sealed class Ibbet : Figure
{
    public override string Name => "Ibbet";

    protected override void Shape()
    {
        Vector3 fur = Palette.Cream.Step(-0.06f), dress = Palette.Pond.Step(-0.2f);
        Place(Body, 0, 0.28f, 0);
        Place(Head, 0, 0.50f, 0);

        // The hem is scalloped by colour alone: the cosine moves the edge between y = -0.142 and
        // -0.118 in twelve waves, and the shape stays round.
        Part(Body, Make.LatheCurve(3, 18, (0, -0.19f), (0.15f, -0.185f), (0.168f, -0.15f), (0.12f, 0.03f), (0.085f, 0.15f), (0, 0.175f))
            .Paint(dress, Grain.Cloth).Cut(p => -0.13f - p.Y + 0.012f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 12), Palette.Heather.Step(0.25f)));
        Part(Body, Make.Lathe(0.016f, 16, (0.04f, 0.115f), (0.12f, 0.105f), (0.115f, 0.145f), (0.04f, 0.165f)).Paint(Palette.Heather, Grain.Cloth));
        Heart(0, 0.325f, 0.112f, 0.038f);
        Part(Body, Make.Ball(0.062f, 12).Move(0, -0.11f, -0.165f).Paint(fur, Grain.Cloth));

        Part(Head, Make.Ball(0.2f, 22).Scale(1.06f, 0.95f, 0.96f).Move(0, 0.15f, 0).Paint(fur, Grain.Cloth));
        Part(Head, Make.Ball(0.052f, 12).Scale(1.4f, 0.8f, 0.8f).Move(0, 0.075f, 0.178f).Paint(fur.Step(0.5f), Grain.Cloth));
        Part(Head, Make.Ball(0.019f, 8).Scale(1.3f, 0.8f, 0.9f).Move(0, 0.103f, 0.215f).Paint(Palette.Berry, Grain.Clay));
        // The default mouth depth, about 0.176, would bury it in the muzzle, which reaches z =
        // 0.22. It is therefore brought out to 0.212, under the nose.
        Face(0.088f, 0.15f, 0.172f, 0.037f, Palette.Clay.Step(-0.1f), lean: -18, mouth: new Vector3(0, 0.058f, 0.212f));
        Part(Head, Make.Ball(0.05f, 10).Scale(1.2f, 0.7f, 1).Move(0.02f, 0.33f, 0.05f).Paint(fur.Step(0.4f), Grain.Cloth));

        foreach (var side in (int[])[-1, 1])
        {
            // Side flips the x values of the ear's path, while the cut uses the absolute x and so
            // serves both ears. It takes the least of three limits, so all must hold: the front
            // face, below y = -0.05, and within 0.03 of x = 0.222.
            var ear = side < 0 ? EarL : EarR;
            // This height decides the clearance: the bell's lowest point is 0.765 below the bone,
            // so it hangs at 0.82 - 0.765 = 0.055. Lowering the bone by more than that sinks it
            // into the floor.
            Place(ear, side * 0.12f, 0.82f, -0.02f);
            // up, over and all the way down
            Part(ear, Make.Sweep([new(0, -0.03f, 0), new(side * 0.05f, 0.09f, -0.01f), new(side * 0.15f, 0.08f, -0.02f), new(side * 0.215f, -0.12f, -0.01f), new(side * 0.225f, -0.42f, 0.01f), new(side * 0.245f, -0.70f, 0.04f)],
                [0.035f, 0.046f, 0.052f, 0.058f, 0.064f, 0.03f], 10, 3).Warp(p => p with { Z = p.Z * 0.62f }).Paint(fur.Step(-0.08f), Grain.Cloth)
                .Cut(p => Math.Min(Math.Min(p.Z - 0.006f, -0.05f - p.Y), 0.03f - MathF.Abs(MathF.Abs(p.X) - 0.222f)), Palette.Berry.Step(0.4f)));
            Part(ear, Make.Lathe(0.008f, 12, (0, -0.765f), (0.04f, -0.76f), (0.036f, -0.71f), (0.014f, -0.685f), (0, -0.68f)).Move(side * 0.25f, 0, 0.03f).Paint(Palette.Lamp, Grain.Clay));
        }

        Hand(HandL, -0.165f, 0.29f, 0.115f, 0.045f, fur, Grain.Cloth);
        Hand(HandR, 0.175f, 0.30f, 0.115f, 0.045f, fur, Grain.Cloth);
        Foot(FootL, -0.07f, 0.03f, 0.08f, fur, Grain.Cloth);
        Foot(FootR, 0.07f, 0.05f, 0.08f, fur, Grain.Cloth);

        // a needle as long as a spear, threaded
        Place(Weapon, 0.185f, 0.30f, 0.15f);
        // The radius grows from 0.003 at the bottom to 0.016 at the top, so the needle points
        // down.
        Part(Weapon, Make.Sweep([new(0, -0.26f, 0), new(0, 0.1f, 0), new(0, 0.40f, 0)], [0.003f, 0.012f, 0.016f], 8, 3).Turn(20, 0, -20).Paint(Palette.Cream.Step(-0.2f), Grain.Clay));
        // The thread starts at y = 0.37, near the thick end, and must share the needle's turn to
        // stay attached.
        Part(Weapon, Make.Sweep([new(0, 0.37f, 0), new(0.06f, 0.33f, 0.02f), new(0.07f, 0.2f, 0.03f), new(0.02f, 0.08f, 0.02f)], [0.006f, 0.006f, 0.006f, 0.005f], 6, 4).Turn(20, 0, -20).Paint(Palette.Berry, Grain.Cloth));
    }
}
