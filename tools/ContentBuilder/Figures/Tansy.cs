using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>Fox ears, a sword shaped like a match, a short cape. Turned from pear wood and always in a hurry.</summary>
public sealed class Tansy : Figure
{
    public override string Name => "Tansy";

    protected override void Shape()
    {
        Vector3 wood = Palette.Clay.Step(0.28f), fur = Palette.Ember, coat = Palette.Berry.Step(-0.12f);
        Place(Body, 0, 0.32f, 0);
        Place(Head, 0, 0.58f, 0);

        // a coat like a skittle, with a hem and a belt
        Part(Body, Make.LatheCurve(3, 18, (0, -0.21f), (0.17f, -0.205f), (0.19f, -0.16f), (0.15f, 0.02f), (0.10f, 0.17f), (0, 0.205f))
            .Turn(-2, 0, 1).Paint(coat, Grain.Cloth).Cut(p => -0.15f - p.Y, Palette.Lamp.Step(-0.1f)));
        Part(Body, Make.Lathe(0.012f, 18, (0.10f, -0.055f), (0.180f, -0.055f), (0.172f, -0.012f), (0.10f, -0.012f)).Paint(Palette.Dusk, Grain.Cloth));
        Part(Body, Make.Box(0.055f, 0.05f, 0.02f).Move(0, -0.033f, 0.178f).Paint(Palette.Lamp, Grain.Clay));
        Heart(0, 0.385f, 0.122f, 0.046f);

        // scarf and cape
        Part(Body, Make.Lathe(0.025f, 16, (0.05f, 0.14f), (0.132f, 0.135f), (0.138f, 0.185f), (0.05f, 0.2f)).Turn(4, 0, 3).Paint(Palette.Lamp, Grain.Cloth));
        Place(Back1, 0, 0.48f, -0.10f);
        Place(Back2, 0, 0.32f, -0.19f);
        Loose(Make.Cloth(0.022f, 8, (0.11f, 0), (0.15f, 0.12f), (0.20f, 0.24f), (0.225f, 0.33f))
            .Warp(p => new Vector3(p.X, p.Y + 0.018f * MathF.Sin(p.X * 28) * -p.Y * 3, p.Z + p.X * p.X * 2.4f + p.Y * 0.42f + 0.012f * MathF.Sin(p.X * 40) * -p.Y * 3))
            .Move(Rest(Back1)).Paint(Palette.Ember.Step(-0.15f), Grain.Cloth).Cut(p => 0.2f - p.Y, Palette.Lamp)
            .BoneBlend((int)Back2, (int)Back1, 0.25f, 0.46f));

        // head: a pear lying on its side, pale muzzle, nose
        Part(Head, Make.Ball(0.225f, 22).Warp(p => new Vector3(p.X * (1.13f - 0.25f * Math.Max(p.Y, 0) / 0.225f), p.Y * 0.93f, p.Z * 0.96f))
            .Move(0, 0.17f, 0).Paint(fur, Grain.Wood)
            .Cut(p => Math.Min(p.Z - 0.01f, 0.105f + MathF.Abs(p.X) * 0.42f - p.Y), Palette.Cream));
        Part(Head, Make.Ball(0.07f, 14).Scale(1.25f, 0.78f, 0.9f).Move(0, 0.088f, 0.205f).Paint(Palette.Cream, Grain.Wood));
        Part(Head, Make.Ball(0.024f, 10).Scale(1.25f, 0.85f, 1).Move(0, 0.122f, 0.262f).Paint(Palette.Night, Grain.Clay));
        Face(0.088f, 0.175f, 0.198f, 0.036f, Palette.Clay.Step(-0.45f), lean: 10, mouth: new Vector3(0, 0.062f, 0.262f));

        // a tuft and the ears
        Part(Head, Make.Sweep([new(0, 0.34f, 0.06f), new(0.02f, 0.43f, 0.08f), new(0.09f, 0.455f, 0.12f)], [0.055f, 0.038f, 0.008f], 8, 4).Paint(fur.Step(0.12f), Grain.Wood));
        foreach (var side in (int[])[-1, 1])
        {
            var ear = side < 0 ? EarL : EarR;
            Place(ear, side * 0.135f, 0.89f, -0.01f);
            Vector2[] outer = [new(-0.085f, -0.05f), new(0.085f, -0.05f), new(0.035f, 0.14f), new(0.0f, 0.235f), new(-0.045f, 0.13f)];
            Part(ear, Make.Extrude(Outline.Round(outer, 0.035f, 3, true), 0.075f, 0.026f).Turn(-6, side * 14, -side * 17)
                .Paint(fur, Grain.Wood).Cut(p => p.Y - 0.14f, Palette.Night.Step(0.1f)));
            Part(ear, Make.Extrude(Outline.Round(outer.Select(p => p * 0.58f).ToArray(), 0.02f, 3, true), 0.03f, 0.01f)
                .Turn(-6, side * 14, -side * 17).Move(side * 0.012f, 0.012f, 0.036f).Paint(Palette.Cream, Grain.Cloth));
        }

        Hand(HandL, -0.25f, 0.35f, 0.05f, 0.062f, wood);
        Hand(HandR, 0.26f, 0.36f, 0.08f, 0.062f, wood);
        Foot(FootL, -0.085f, 0.01f, 0.085f, Palette.Dusk);
        Foot(FootR, 0.085f, 0.03f, 0.085f, Palette.Dusk);

        // the match: a square stick with a burnt edge and a fat red head
        Place(Weapon, 0.27f, 0.37f, 0.12f);
        Part(Weapon, Make.Box(0.034f, 0.56f, 0.034f, 0.007f).Move(0, 0.2f, 0).Turn(24, 0, -16).Paint(Palette.Lamp.Step(0.45f), Grain.Wood));
        Part(Weapon, Make.LatheCurve(3, 12, (0, 0.42f), (0.042f, 0.44f), (0.056f, 0.50f), (0.036f, 0.575f), (0, 0.60f)).Turn(24, 0, -16).Paint(Palette.Berry, Grain.Clay));
        Part(Weapon, Make.Lathe(0.008f, 12, (0.01f, 0.045f), (0.04f, 0.045f), (0.04f, 0.075f), (0.01f, 0.075f)).Turn(24, 0, -16).Paint(Palette.Lamp.Step(-0.25f), Grain.Clay));
    }
}
