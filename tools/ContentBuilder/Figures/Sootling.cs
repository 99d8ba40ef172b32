using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>A ball of soot with a wick stub. Has no hands, so it throws itself.</summary>
public sealed class Sootling : Figure
{
    public override string Name => "Sootling";

    protected override void Shape()
    {
        var soot = Palette.Night.Step(0.10f);
        Place(Body, 0, 0.24f, 0);
        Place(Head, 0, 0.24f, 0);
        Part(Body, Make.Ball(0.225f, 24).Warp(p => p * (1 + 0.055f * MathF.Sin(p.X * 31 + 1) * MathF.Sin(p.Y * 27) * MathF.Sin(p.Z * 29 + 2)))
            .Paint(soot, Grain.Cloth).Cut(p => 0.42f * MathF.Sin(p.X * 17 + 2) * MathF.Sin(p.Z * 15) - p.Y * 3 - 0.34f, Palette.Ember.Step(-0.2f)));
        Place(Wick, 0.01f, 0.45f, 0);
        Part(Wick, Make.Sweep([new(0, -0.03f, 0), new(0.01f, 0.05f, 0), new(0.045f, 0.11f, 0.01f)], [0.026f, 0.02f, 0.014f], 8, 3).Paint(Palette.Cream.Step(-0.5f), Grain.Cloth));
        Part(Wick, Make.Ball(0.024f, 8).Move(0.05f, 0.12f, 0.01f).Paint(Palette.Ember, Grain.Clay));
        foreach (var side in (int[])[-1, 1])
        {
            var eye = side < 0 ? EyeL : EyeR;
            Place(eye, side * 0.078f, 0.28f, 0.195f);
            Part(eye, Make.Ball(0.048f, 14).Scale(0.95f, 1.1f, 0.42f).Paint(Palette.Lamp, Grain.Clay));
            Part(eye, Make.Ball(0.024f, 8).Scale(0.8f, 1.2f, 0.5f).Move(-side * 0.008f, -0.004f, 0.016f).Paint(Palette.Night, Grain.Clay));
            Place(side < 0 ? BrowL : BrowR, side * 0.08f, 0.345f, 0.19f);
            Part(side < 0 ? BrowL : BrowR, Make.Capsule(0.013f, 0.085f, 8).Turn(0, 0, 90 + side * 20).Centered().Paint(soot.Step(-0.5f), Grain.Cloth));
        }
        Place(Mouth, 0, 0.185f, 0.215f);
        Part(Mouth, Make.Sweep([new(-0.045f, 0.015f, -0.012f), new(-0.015f, -0.012f, 0), new(0.015f, 0.008f, 0), new(0.045f, 0.015f, -0.012f)], [0.008f, 0.01f, 0.01f, 0.008f], 6, 3).Paint(Palette.Lamp, Grain.Clay));
        Foot(FootL, -0.085f, 0.02f, 0.058f, soot.Step(-0.3f), Grain.Cloth);
        Foot(FootR, 0.085f, 0.04f, 0.058f, soot.Step(-0.3f), Grain.Cloth);
    }
}
