/*
 * Models a small figure in a folded gown and a wide leaning hat, with a braid and a lantern on a
 * pole. Shape sets bones and then adds meshes: most through Part, in coordinates around a bone,
 * and the braid through Loose, in figure coordinates. StoryClips poses this figure in dialogues by
 * moving the head, hands, eyes, brows and mouth placed here, so shifting those bones shifts the
 * poses as well.
 */
using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>A brim wider than she is, and below it a lantern on a pole and the calmest person in Duskhollow.</summary>
public sealed class Merrin : Figure
{
    public override string Name => "Merrin";

    protected override void Shape()
    {
        Vector3 gown = Palette.Heather, skin = Palette.Clay.Step(0.45f);
        Place(Body, 0, 0.30f, 0);
        Place(Head, 0, 0.53f, 0);

        // a bell of a gown, folded like paper
        Part(Body, Make.LatheCurve(3, 24, (0, -0.255f), (0.205f, -0.25f), (0.215f, -0.21f), (0.135f, -0.02f), (0.09f, 0.16f), (0, 0.19f))
            .Warp(p => { var f = 1 + 0.05f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 8) * Math.Clamp(0.1f - p.Y, 0, 0.3f) * 4; return new Vector3(p.X * f, p.Y, p.Z * f); })
            .Paint(gown, Grain.Cloth).Cut(p => -0.185f - p.Y, Palette.Cream));
        // The gown's folds fade upward: 6 percent of the radius at y = -0.2 and below, under 1
        // percent at the collar's lower edge, and none from y = 0.1. The round collar can
        // therefore lie over them.
        Part(Body, Make.Lathe(0.02f, 18, (0.04f, 0.10f), (0.15f, 0.055f), (0.155f, 0.09f), (0.06f, 0.195f)).Paint(Palette.Cream, Grain.Cloth));
        Heart(0, 0.345f, 0.138f, 0.042f);

        // The hair shell is larger than this ball, so its lower front is pressed back to let the
        // face out: a hair point at z = 0.16 ends at 0.08, while the skin reaches 0.196.
        Part(Head, Make.Ball(0.2f, 22).Scale(1.04f, 0.95f, 0.98f).Move(0, 0.15f, 0).Paint(skin, Grain.Wood));
        // hair: two smooth shells and a braid
        Part(Head, Make.Ball(0.212f, 20).Scale(1.05f, 0.98f, 1).Move(0, 0.16f, -0.022f).Paint(Palette.Dusk.Step(0.1f), Grain.Cloth)
            .Warp(p => p.Z > 0.06f && p.Y < 0.25f ? new Vector3(p.X, p.Y, 0.06f + (p.Z - 0.06f) * 0.2f) : p));
        Place(Back1, 0.10f, 0.62f, -0.17f);
        Place(Back2, 0.12f, 0.46f, -0.20f);
        // The first two beads follow Back1 and the other three Back2, which hangs on Back1, so the
        // braid can bend between them. Steps of 0.062 are shorter than two neighbouring radii
        // together, which keeps the beads overlapping.
        for (var i = 0; i < 5; i++)
            Loose(Make.Ball(0.046f - i * 0.004f, 10).Scale(1, 1.1f, 0.9f).Move(0.10f + 0.012f * i, 0.60f - i * 0.062f, -0.19f - 0.008f * i)
                .Paint(Palette.Dusk.Step(0.1f + (i % 2) * 0.06f), Grain.Cloth).Bone((int)(i < 2 ? Back1 : Back2)));
        Loose(Make.Ball(0.026f, 8).Move(0.16f, 0.315f, -0.225f).Paint(Palette.Lamp, Grain.Clay).Bone((int)Back2));
        Face(0.078f, 0.13f, 0.176f, 0.033f, Palette.Dusk, lean: -6);
        // Turned outward by 32 degrees so the flat cheeks follow the curve of the head.
        foreach (var side in (int[])[-1, 1])
            Part(Head, Make.Ball(0.03f, 10).Scale(1.2f, 0.7f, 0.3f).Turn(0, side * 32, 0).Move(side * 0.125f, 0.075f, 0.152f).Paint(Palette.Berry.Step(0.35f), Grain.Cloth));

        // the hat: a soft disc, a leaning cone, a ribbon
        Part(Head, Make.LatheCurve(3, 26, (0, 0.235f), (0.2f, 0.24f), (0.385f, 0.20f), (0.39f, 0.215f), (0.22f, 0.275f), (0, 0.285f))
            .Warp(p => p + new Vector3(0, 0.022f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 3 + 1) * new Vector2(p.X, p.Z).Length() / 0.39f, 0))
            .Turn(-7, 0, 4).Paint(gown.Step(-0.28f), Grain.Cloth));
        // The lean begins only above y = 0.30, so the base still fits the brim. The tip at 0.58
        // moves about 0.11 sideways and 0.10 back. Both hat parts need the same turn; the brim's
        // waves shrink to nothing at its centre.
        Part(Head, Make.LatheCurve(3, 20, (0, 0.25f), (0.165f, 0.255f), (0.13f, 0.34f), (0.075f, 0.45f), (0.03f, 0.56f), (0, 0.58f))
            .Warp(p => p + new Vector3(0.5f * MathF.Pow(Math.Max(p.Y - 0.36f, 0), 1.5f) * 2.2f, 0, -Math.Max(p.Y - 0.3f, 0) * 0.35f)).Turn(-7, 0, 4)
            .Paint(gown.Step(-0.2f), Grain.Cloth).Cut(p => 0.315f - p.Y - p.Z * 0.1f, Palette.Lamp));

        Hand(HandL, -0.23f, 0.33f, 0.07f, 0.052f, skin);
        Hand(HandR, 0.25f, 0.38f, 0.08f, 0.052f, skin);
        Foot(FootL, -0.07f, 0.02f, 0.065f, Palette.Night.Step(0.15f));
        Foot(FootR, 0.07f, 0.04f, 0.065f, Palette.Night.Step(0.15f));

        // the lantern swings from a crooked pole
        Place(Weapon, 0.26f, 0.38f, 0.12f);
        // The path ends at x = 0.13, y = 0.60, which is where the lantern has to meet it.
        Part(Weapon, Make.Sweep([new(0, -0.34f, 0), new(0.005f, 0.1f, 0), new(0, 0.5f, 0), new(0.05f, 0.62f, 0.02f), new(0.13f, 0.60f, 0.04f)], [0.015f, 0.017f, 0.015f, 0.013f, 0.01f], 8, 4)
            .Paint(Palette.Clay.Step(-0.2f), Grain.Wood));
        // Base, glass and lid carry their heights in their profiles, so one shared move lines them
        // up. They overlap slightly, at 0.455 to 0.46 and 0.535 to 0.545, and the lid tops out at
        // 0.59, just under the hook.
        Part(Weapon, Make.Lathe(0.01f, 8, (0, 0.435f), (0.058f, 0.435f), (0.058f, 0.455f), (0.02f, 0.46f), (0, 0.46f)).Move(0.135f, 0, 0.04f).Paint(Palette.Dusk, Grain.Clay));
        Part(Weapon, Make.LatheCurve(2, 10, (0, 0.455f), (0.04f, 0.46f), (0.05f, 0.50f), (0.036f, 0.54f), (0, 0.545f)).Move(0.135f, 0, 0.04f).Paint(Palette.Lamp.Step(0.25f), Grain.Clay));
        Part(Weapon, Make.Lathe(0.008f, 8, (0, 0.535f), (0.062f, 0.54f), (0.02f, 0.585f), (0, 0.59f)).Move(0.135f, 0, 0.04f).Paint(Palette.Dusk, Grain.Clay));
    }
}
