using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>Straw, sacking and a painted smile. Has never lost a fight, nor won one.</summary>
public sealed class StrawWarden : Figure
{
    public override string Name => "StrawWarden";

    protected override void Shape()
    {
        Vector3 straw = Palette.Lamp.Step(0.15f), sack = Palette.Clay.Step(0.35f);
        Place(Body, 0, 0.5f, 0);
        Place(Head, 0, 0.82f, 0);
        Part(Root, Make.Lathe(0.012f, 12, (0, 0), (0.19f, 0), (0.17f, 0.05f), (0.05f, 0.06f), (0.042f, 0.35f), (0, 0.35f)).Paint(Palette.Clay.Step(-0.3f), Grain.Wood));
        Part(Body, Make.LatheCurve(3, 18, (0, -0.2f), (0.14f, -0.19f), (0.175f, 0), (0.15f, 0.17f), (0.08f, 0.26f), (0, 0.27f)).Turn(0, 0, 2).Paint(sack, Grain.Cloth));
        Part(Body, Make.LatheCurve(2, 20, (0.05f, -0.17f), (0.17f, -0.30f), (0.15f, -0.19f), (0.06f, -0.14f)).Warp(p => p with { Y = p.Y + 0.03f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 10) }).Paint(straw, Grain.Paper));
        Part(Body, Make.Box(0.10f, 0.10f, 0.012f, 0.004f).Turn(0, 14, 9).Move(0.07f, -0.05f, 0.162f).Paint(Palette.Moor, Grain.Cloth));
        Part(Body, Make.Sweep([new(-0.36f, 0.15f, 0), new(0, 0.165f, 0), new(0.36f, 0.14f, 0)], [0.026f, 0.03f, 0.026f], 8, 3).Paint(Palette.Clay.Step(-0.3f), Grain.Wood));
        Heart(0, 0.56f, 0.17f, 0.04f);
        foreach (var side in (int[])[-1, 1])
        {
            Place(side < 0 ? HandL : HandR, side * 0.36f, 0.645f, 0);
            Part(side < 0 ? HandL : HandR, Make.LatheCurve(2, 12, (0, -0.12f), (0.062f, -0.11f), (0.035f, 0.0f), (0.045f, 0.05f), (0, 0.06f)).Turn(0, 0, side * 86).Paint(straw, Grain.Paper));
        }
        Part(Head, Make.Ball(0.18f, 20).Scale(1.04f, 1, 0.96f).Move(0, 0.15f, 0).Paint(sack.Step(0.2f), Grain.Cloth));
        Part(Head, Make.LatheCurve(3, 20, (0, 0.235f), (0.29f, 0.215f), (0.29f, 0.23f), (0.16f, 0.27f), (0.10f, 0.40f), (0, 0.43f)).Turn(-5, 0, -9).Paint(straw.Step(-0.15f), Grain.Paper).Cut(p => 0.017f - MathF.Abs(p.Y - 0.285f + p.X * 0.15f), Palette.Berry));
        Face(0.07f, 0.14f, 0.158f, 0.026f, Palette.Clay.Step(-0.4f), 0.10f);
    }
}
