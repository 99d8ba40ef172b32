using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>Folded from a letter that nobody answered.</summary>
public sealed class PaperWisp : Figure
{
    public override string Name => "PaperWisp";

    protected override void Shape()
    {
        Vector3 paper = Palette.Cream, ink = Palette.Pond.Step(-0.35f);
        Place(Body, 0, 0.36f, 0);
        Place(Head, 0, 0.36f, 0);
        Part(Body, Make.LatheCurve(2, 8, (0, -0.22f), (0.235f, -0.2f), (0.2f, -0.06f), (0.13f, 0.14f), (0.055f, 0.34f), (0, 0.42f))
            .Warp(p => p + new Vector3(0.35f * MathF.Pow(Math.Max(p.Y - 0.12f, 0), 1.3f), p.Y < -0.15f ? 0.035f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 4) : 0, 0))
            .Turn(0, 22, 0).Paint(paper, Grain.Paper).Cut(p => MathF.Abs(p.Y + 0.12f) < 0.011f || MathF.Abs(p.Y + 0.075f) < 0.008f ? 1 : -1, ink));
        Part(Body, Make.Extrude(Outline.Round([new(0, 0), new(0.2f, 0.05f), new(0.12f, -0.09f)], 0.01f, 2, true), 0.014f, 0.005f).Turn(0, 28, 10).Move(0.12f, 0.02f, 0.03f).Paint(paper.Step(-0.1f), Grain.Paper));
        Part(Body, Make.Extrude(Outline.Round([new(0, 0), new(-0.2f, 0.05f), new(-0.12f, -0.09f)], 0.01f, 2, true), 0.014f, 0.005f).Turn(0, -28, -10).Move(-0.12f, 0.02f, 0.03f).Paint(paper.Step(-0.1f), Grain.Paper));
        Heart(0, 0.26f, 0.185f, 0.035f);
        foreach (var side in (int[])[-1, 1])
        {
            Place(side < 0 ? EyeL : EyeR, side * 0.058f, 0.455f, 0.135f);
            Part(side < 0 ? EyeL : EyeR, Make.Ball(0.03f, 10).Scale(0.8f, 1.5f, 0.4f).Turn(-20, 0, side * 10).Paint(ink, Grain.Paper));
        }
        Place(Mouth, 0, 0.385f, 0.16f);
        Part(Mouth, Make.Ball(0.02f, 8).Scale(0.9f, 1.3f, 0.4f).Turn(-20, 0, 0).Paint(ink, Grain.Paper));
    }
}
