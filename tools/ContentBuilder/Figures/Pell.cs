using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>A tall bottle with a cork hat. Half full of pond, and he would like you to notice.</summary>
public sealed class Pell : Figure
{
    public override string Name => "Pell";

    protected override void Shape()
    {
        Vector3 glass = Palette.Pond, deep = Palette.Pond.Step(-0.42f);
        Place(Body, 0, 0.32f, 0);
        Place(Head, 0, 0.62f, 0);

        Part(Body, Make.LatheCurve(3, 20, (0, -0.22f), (0.14f, -0.215f), (0.168f, -0.17f), (0.165f, 0.05f), (0.13f, 0.19f), (0.06f, 0.25f), (0, 0.255f))
            .Paint(glass.Step(0.35f), Grain.Clay).Cut(p => 0.055f + 0.018f * MathF.Sin(p.X * 22) - p.Y, deep, Grain.Clay));
        Part(Body, Make.Lathe(0.012f, 18, (0.05f, 0.19f), (0.122f, 0.185f), (0.125f, 0.225f), (0.05f, 0.235f)).Turn(3, 0, -4).Paint(Palette.Cream, Grain.Cloth));
        Part(Body, Make.Box(0.11f, 0.08f, 0.012f, 0.004f).Move(0, -0.10f, 0.166f).Turn(0, 24, 4).Paint(Palette.Cream.Step(0), Grain.Paper));
        Heart(0, 0.405f, 0.145f, 0.042f);

        // the head is the shoulder of a second, rounder bottle, with its long neck up
        Part(Head, Make.LatheCurve(3, 20, (0, 0), (0.13f, 0.01f), (0.178f, 0.11f), (0.155f, 0.23f), (0.082f, 0.31f), (0.066f, 0.40f), (0, 0.40f))
            .Paint(glass.Step(0.42f), Grain.Clay).Cut(p => 0.075f - 0.012f * MathF.Sin(p.X * 26 + 1) - p.Y, glass.Step(-0.12f)));
        Part(Head, Make.Lathe(0.01f, 14, (0.02f, 0.385f), (0.088f, 0.385f), (0.088f, 0.425f), (0.02f, 0.425f)).Paint(glass.Step(0.15f), Grain.Clay));
        Part(Head, Make.Lathe(0.014f, 14, (0, 0.41f), (0.062f, 0.41f), (0.085f, 0.53f), (0, 0.545f)).Turn(0, 0, -7).Paint(Palette.Clay.Step(0.32f), Grain.Wood));
        Part(Head, Make.Extrude(Outline.Round([new(-0.03f, 0), new(0.03f, 0.0f), new(0.045f, 0.15f), new(0, 0.2f), new(-0.045f, 0.13f)], 0.03f, 3, true), 0.016f, 0.006f)
            .Turn(-12, 20, -38).Move(0.08f, 0.49f, 0).Paint(Palette.Moor, Grain.Paper));
        Face(0.07f, 0.15f, 0.152f, 0.032f, deep, lean: -14);
        Part(Head, Make.Ball(0.022f, 10).Scale(0.9f, 1.3f, 0.9f).Move(0, 0.112f, 0.182f).Paint(glass, Grain.Clay));

        Hand(HandL, -0.25f, 0.36f, 0.05f, 0.055f, glass.Step(0.3f), Grain.Clay);
        Hand(HandR, 0.26f, 0.40f, 0.08f, 0.055f, glass.Step(0.3f), Grain.Clay);
        Foot(FootL, -0.075f, 0.01f, 0.075f, Palette.Clay.Step(0.25f));
        Foot(FootR, 0.075f, 0.03f, 0.075f, Palette.Clay.Step(0.25f));

        // a ladle as a staff: handle, hook and bowl with a sip left in it
        Place(Weapon, 0.27f, 0.40f, 0.11f);
        Part(Weapon, Make.Sweep([new(0, -0.34f, 0), new(0, 0, 0), new(0.005f, 0.42f, 0), new(0.03f, 0.52f, 0), new(0.09f, 0.52f, 0)], [0.013f, 0.016f, 0.015f, 0.014f, 0.012f], 8, 4)
            .Turn(6, 0, -5).Paint(Palette.Lamp.Step(-0.2f), Grain.Clay));
        Part(Weapon, Make.Lathe(0.012f, 16, (0, -0.045f), (0.05f, -0.03f), (0.08f, 0.03f), (0.066f, 0.034f), (0, 0.02f)).Move(0.135f, 0.49f, 0.04f)
            .Paint(Palette.Lamp.Step(-0.1f), Grain.Clay).Cut(p => p.Y - 0.515f, Palette.Pond));
    }
}
