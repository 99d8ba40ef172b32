using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>Four wings of damp newspaper and a worried face.</summary>
public sealed class WetMoth : Figure
{
    public override string Name => "WetMoth";

    protected override void Shape()
    {
        Vector3 paper = Palette.Cream.Step(-0.14f), fur = Palette.Heather.Step(0.15f);
        Place(Body, 0, 0.55f, 0);
        Place(Head, 0, 0.66f, 0.03f);
        Part(Body, Make.LatheCurve(3, 16, (0, -0.24f), (0.045f, -0.19f), (0.085f, -0.04f), (0.08f, 0.07f), (0, 0.11f)).Turn(14, 0, 0)
            .Paint(Palette.Dusk.Step(0.2f), Grain.Cloth).Cut(p => MathF.Sin(p.Y * 62), fur.Step(-0.15f)));
        Part(Body, Make.Ball(0.105f, 16).Scale(1.1f, 0.6f, 1).Move(0, 0.075f, 0).Warp(p => p * (1 + 0.05f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 9))).Paint(Palette.Cream, Grain.Cloth));
        Heart(0, 0.53f, 0.083f, 0.03f);
        Part(Head, Make.Ball(0.125f, 20).Scale(1.1f, 0.92f, 0.95f).Move(0, 0.075f, 0).Paint(fur, Grain.Cloth));
        Face(0.062f, 0.078f, 0.098f, 0.042f, Palette.Night, lean: -24);
        foreach (var side in (int[])[-1, 1])
        {
            Part(Head, Make.Sweep([new(side * 0.04f, 0.17f, 0.02f), new(side * 0.08f, 0.26f, 0.04f), new(side * 0.16f, 0.29f, 0.07f)], [0.01f, 0.014f, 0.022f], 7, 4).Paint(paper, Grain.Paper));
            Vector2[] upper = [new(0, -0.03f), new(0.13f, -0.10f), new(0.36f, -0.04f), new(0.44f, 0.13f), new(0.34f, 0.25f), new(0.14f, 0.17f), new(0, 0.05f)];
            Vector2[] lower = [new(0, 0.04f), new(0.15f, 0.03f), new(0.27f, -0.09f), new(0.24f, -0.23f), new(0.12f, -0.20f), new(0, -0.06f)];
            Wing(side < 0 ? EarL : EarR, side, 0.60f, upper, paper, 24);
            Wing(side < 0 ? Back1 : Back2, side, 0.53f, lower, paper.Step(-0.12f), 34);
        }
    }

    private void Wing(FigureBone bone, int side, float height, Vector2[] outline, Vector3 color, float back)
    {
        Place(bone, side * 0.05f, height, -0.055f);
        var wing = Make.Extrude(Outline.Round(outline, 0.05f, 4, true), 0.014f, 0.005f).Paint(color, Grain.Paper)
            .Cut(p => 0.062f - new Vector2(p.X - 0.27f, p.Y - (height > 0.55f ? 0.09f : -0.1f)).Length(), Palette.Berry.Step(0.1f))
            .Cut(p => 0.034f - new Vector2(p.X - 0.27f, p.Y - (height > 0.55f ? 0.09f : -0.1f)).Length(), Palette.Night.Step(0.1f));
        if (side < 0) wing.Scale(-1, 1, 1);
        Part(bone, wing.Turn(0, side * back, 0));
    }
}
