using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>A flame with two eyes that believes it is a dog.</summary>
public sealed class Spark : Figure
{
    public override string Name => "Spark";

    protected override void Shape()
    {
        Place(Body, 0, 0.24f, 0);
        Place(Head, 0, 0.24f, 0);
        Part(Body, Make.LatheCurve(3, 18, (0, -0.16f), (0.10f, -0.14f), (0.155f, -0.02f), (0.12f, 0.10f), (0.055f, 0.22f), (0, 0.33f))
            .Warp(p => p + new Vector3(0.06f * MathF.Sin(p.Y * 13) * Math.Max(p.Y, 0) * 3, 0, 0)).Paint(Palette.Ember, Grain.Clay)
            .Cut(p => Math.Min(0.105f - new Vector2(p.X, (p.Y + 0.015f) * 0.72f).Length(), p.Z), Palette.Lamp));
        Place(Wick, 0, 0.42f, 0);
        Place(EarL, -0.10f, 0.34f, 0);
        Place(EarR, 0.10f, 0.34f, 0);
        foreach (var ear in (FigureBone[])[EarL, EarR])
        {
            var side = ear == EarL ? -1 : 1;
            Part(ear, Make.LatheCurve(3, 10, (0, -0.04f), (0.035f, -0.01f), (0.02f, 0.06f), (0, 0.10f)).Turn(0, 0, -side * 30).Paint(Palette.Ember.Step(0.1f), Grain.Clay));
        }
        Face(0.052f, 0.015f, 0.142f, 0.028f, Palette.Berry.Step(-0.2f), 0.04f, -14);
    }
}
