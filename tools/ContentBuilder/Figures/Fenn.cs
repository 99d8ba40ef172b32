/*
 * Models a hooded, beaked archer whose bow follows the left hand, though the Weapon bone hangs on
 * the right. Shape places Body and Head first, since parts and the Face helper read those rest
 * places. Most parts go through Part in coordinates around their bone. The bow and its string go
 * through Loose, so they must be moved and given a bone by hand.
 */
using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>A beaked mask, one feather, and a bow bent from a lath. Never misses, always denies it.</summary>
public sealed class Fenn : Figure
{
    public override string Name => "Fenn";

    protected override void Shape()
    {
        Vector3 cloak = Palette.Moor, straw = Palette.Lamp.Step(0.35f);
        Place(Body, 0, 0.32f, 0);
        Place(Head, 0, 0.58f, 0);

        // This straw body sits inside the cloak, whose hem is warped into eight points. The drop
        // fades in below y = 0: at a point's middle it is 0.0225 at y = -0.04 and the full 0.045
        // from y = -0.08 down.
        Part(Body, Make.LatheCurve(3, 18, (0, -0.2f), (0.13f, -0.195f), (0.15f, -0.15f), (0.125f, 0.05f), (0.085f, 0.18f), (0, 0.2f))
            .Paint(straw.Step(-0.25f), Grain.Cloth));
        // the cloak hangs in points like wet feathers
        Part(Body, Make.LatheCurve(4, 24, (0.02f, -0.08f), (0.215f, -0.105f), (0.225f, -0.08f), (0.16f, 0.08f), (0.10f, 0.19f), (0, 0.215f))
            .Warp(p => p.Y < 0 ? p with { Y = p.Y - 0.045f * (0.5f + 0.5f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 8)) * Math.Min(-p.Y / 0.08f, 1) } : p)
            .Turn(2, 0, -3).Paint(cloak, Grain.Cloth).Cut(p => 0.0f - p.Y, cloak.Step(-0.3f)));
        Heart(0, 0.41f, 0.172f, 0.036f);

        // hood, mask, beak
        Part(Head, Make.Ball(0.21f, 22).Warp(p => new Vector3(p.X, p.Y * 1.02f, p.Z) + new Vector3(0, 0, -0.35f * MathF.Pow(Math.Max(p.Y - 0.05f, 0), 1.2f)))
            .Move(0, 0.155f, -0.01f).Paint(cloak.Step(-0.12f), Grain.Cloth));
        // Flattened to 0.62, the mask still reaches z = 0.108 + 0.1085 = 0.2165, just ahead of the
        // hood's 0.20.
        Part(Head, Make.Ball(0.175f, 20).Scale(0.98f, 1, 0.62f).Move(0, 0.145f, 0.108f).Paint(Palette.Cream, Grain.Wood));
        // The beak is built upright and bent first; the turn by 98 then lays it forward, 8 degrees
        // below level.
        Part(Head, Make.LatheCurve(3, 12, (0.062f, 0), (0.05f, 0.06f), (0.028f, 0.15f), (0, 0.205f)).Bend(-26).Turn(98, 0, 0).Scale(0.85f, 1, 1).Move(0, 0.125f, 0.185f)
            .Paint(Palette.Lamp, Grain.Wood));
        // Left to its default, the mouth would sit at height 0.107, inside the beak's base, so it
        // is set lower. The rings below repeat 0.082 and 0.165 to stay centred on the eyes.
        Face(0.082f, 0.165f, 0.198f, 0.033f, cloak.Step(-0.45f), lean: 16, mouth: new Vector3(0, 0.06f, 0.185f));
        foreach (var side in (int[])[-1, 1])
            Part(Head, Make.Lathe(0.005f, 14, (0.030f, 0), (0.05f, 0), (0.05f, 0.01f), (0.030f, 0.01f)).Turn(90, 0, 0).Turn(0, side * 18, 0).Scale(1, 1.12f, 1)
                .Move(side * 0.082f, 0.165f, 0.19f).Paint(Palette.Clay, Grain.Wood));

        // one feather, worn like a crown
        Place(EarR, 0.09f, 0.88f, -0.05f);
        // No mesh hangs on EarL. Placing it at the feather's root keeps Build from giving it the
        // head's place.
        Place(EarL, 0.09f, 0.88f, -0.05f);
        // The outline starts at y = 0 so that the feather turns about its root, which is where the
        // bone rests.
        Vector2[] feather = [new(-0.012f, 0), new(0.012f, 0), new(0.062f, 0.12f), new(0.05f, 0.24f), new(0, 0.33f), new(-0.045f, 0.22f), new(-0.05f, 0.1f)];
        Part(EarR, Make.Extrude(Outline.Round(feather, 0.05f, 4, true), 0.018f, 0.007f).Turn(-22, 30, -28).Paint(Palette.Berry, Grain.Paper).Cut(p => p.Y - 0.19f, Palette.Cream));

        Hand(HandL, -0.26f, 0.38f, 0.14f, 0.052f, straw);
        Hand(HandR, 0.24f, 0.35f, 0.05f, 0.052f, straw);
        Foot(FootL, -0.07f, 0.01f, 0.072f, Palette.Clay.Step(-0.2f));
        Foot(FootR, 0.07f, 0.03f, 0.072f, Palette.Clay.Step(-0.2f));

        // the bow belongs to the left hand; the quiver rides on the back
        Place(Weapon, -0.27f, 0.38f, 0.18f);
        // Rest(Weapon) gives only the position; Bone ties the mesh to HandL. Cut comes after Move
        // and so measures figure height: the grip spans 0.33 to 0.43, and its 0.38 has to follow
        // the height of Weapon.
        Loose(Make.Sweep([new(0, -0.36f, -0.10f), new(0, -0.24f, 0.0f), new(0, 0, 0.035f), new(0, 0.24f, 0.0f), new(0, 0.36f, -0.10f)], [0.009f, 0.015f, 0.019f, 0.015f, 0.009f], 8, 5)
            .Turn(0, -12, 9).Move(Rest(Weapon)).Paint(Palette.Clay, Grain.Wood).Cut(p => 0.05f - MathF.Abs(p.Y - 0.38f), Palette.Berry).Bone((int)HandL));
        // Needs the same turn and move as the bow, or its ends leave the tips.
        Loose(Make.Sweep([new(0, -0.35f, -0.10f), new(0, 0.35f, -0.10f)], [0.004f, 0.004f], 5, 2).Turn(0, -12, 9).Move(Rest(Weapon)).Paint(Palette.Cream, Grain.Cloth).Bone((int)HandL));
        Place(Back1, 0.06f, 0.42f, -0.19f);
        Place(Back2, 0.06f, 0.42f, -0.19f);
        Part(Back1, Make.Lathe(0.01f, 12, (0, -0.17f), (0.045f, -0.17f), (0.055f, 0.12f), (0, 0.12f)).Turn(8, 0, 24).Paint(Palette.Clay.Step(-0.1f), Grain.Cloth));
        // The fletchings are moved first and then turned by the quiver's angles, so they stay in
        // its mouth. Their lower edge, 0.155 - 0.035 = 0.12, meets the rim.
        for (var i = 0; i < 3; i++)
            Part(Back1, Make.Box(0.034f, 0.07f, 0.01f, 0.004f).Move(-0.02f + i * 0.02f, 0.155f, i * 0.012f - 0.01f).Turn(8, 0, 24).Paint(i == 1 ? Palette.Cream : Palette.Ember, Grain.Paper));
    }
}
