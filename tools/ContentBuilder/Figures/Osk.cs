/*
 * Models a cask-shaped fighter with two riveted hoops, a moustache and a pot lid for a shield. The
 * lid rests where Back1 is placed but is bound to HandL, so it follows the arm and not the back.
 * Shape has to place Back1 before it builds the lid and knob, because both read Rest(Back1). The
 * Weapon bone gets a place but no mesh.
 */
using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>A cask with two hoops and a moustache, behind the lid of the biggest pot in the valley.</summary>
public sealed class Osk : Figure
{
    public override string Name => "Osk";

    protected override void Shape()
    {
        Vector3 oak = Palette.Clay.Step(-0.08f), iron = Palette.Dusk.Step(0.12f);
        Place(Body, 0, 0.36f, 0);
        Place(Head, 0, 0.66f, 0);

        // Ten shallow waves of 1.8 percent suggest staves; at the widest radius, 0.28, that is
        // about 0.005 either way.
        Part(Body, Make.LatheCurve(3, 20, (0, -0.25f), (0.21f, -0.245f), (0.28f, -0.05f), (0.265f, 0.12f), (0.19f, 0.245f), (0, 0.25f))
            .Warp(p => p * new Vector3(1 + 0.018f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 10), 1, 1 + 0.018f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 10)))
            .PaintUp(oak.Step(-0.15f), oak.Step(0.12f)));
        foreach ((var at, var radius) in (ReadOnlySpan<(float, float)>)[(-0.175f, 0.268f), (0.10f, 0.281f)])
        {
            // The cask widens up to y = -0.05 and narrows above it, so the lower hoop flares by
            // 0.014 and the upper one tapers by 0.008.
            Part(Body, Make.Lathe(0.01f, 20, (0.1f, at), (radius, at), (radius + (at < 0 ? 0.014f : -0.008f), at + 0.05f), (0.1f, at + 0.05f)).Turn(1, 0, 1).Paint(iron, Grain.Clay));
            // Each rivet is moved out to the hoop and then turned about the axis, which spreads
            // them at 20, 92, 164, 236 and 308 degrees. Turning first would leave all five in one
            // spot.
            for (var i = 0; i < 5; i++)
                Part(Body, Make.Ball(0.014f, 8).Move(0, at + 0.025f, radius).Turn(0, i * 72 + 20, 0).Paint(Palette.Lamp.Step(-0.15f), Grain.Clay));
        }
        // Heart takes figure coordinates, so 0.345 is 0.015 below the body bone.
        Heart(0, 0.345f, 0.268f, 0.058f);

        // a small round head with ears of rope, a cork nose and a great moustache
        Part(Head, Make.Ball(0.19f, 20).Scale(1.12f, 0.95f, 1).Move(0, 0.12f, 0).Paint(Palette.Clay.Step(0.32f), Grain.Wood));
        Part(Head, Make.Lathe(0.02f, 18, (0.05f, 0.2f), (0.205f, 0.19f), (0.19f, 0.245f), (0.05f, 0.30f)).Turn(-6, 0, 4).Paint(iron, Grain.Clay));
        Part(Head, Make.Ball(0.03f, 10).Move(0.01f, 0.31f, -0.02f).Paint(Palette.Lamp, Grain.Clay));
        Part(Head, Make.Ball(0.043f, 12).Scale(1.15f, 0.9f, 1).Move(0, 0.085f, 0.20f).Paint(Palette.Clay, Grain.Wood));
        Face(0.082f, 0.135f, 0.172f, 0.027f, Palette.Cream.Step(-0.12f), lean: -8, mouth: new Vector3(0, 0.005f, 0.165f));
        foreach (var side in (int[])[-1, 1])
        {
            Place(side < 0 ? EarL : EarR, side * 0.2f, 0.77f, 0);
            Part(side < 0 ? EarL : EarR, Make.Ball(0.045f, 10).Scale(0.6f, 1, 0.9f).Paint(Palette.Clay.Step(0.2f), Grain.Wood));
            // The moustache hangs on Head, not Mouth, so it keeps its shape when a clip scales the
            // mouth.
            Part(Head, Make.Sweep([new(side * 0.01f, 0.05f, 0.205f), new(side * 0.09f, 0.035f, 0.205f), new(side * 0.16f, 0.055f, 0.17f), new(side * 0.2f, 0.10f, 0.15f)],
                [0.03f, 0.038f, 0.024f, 0.006f], 8, 3).Paint(Palette.Cream, Grain.Cloth));
        }

        Hand(HandL, -0.35f, 0.35f, 0.15f, 0.075f, Palette.Clay.Step(0.25f));
        Hand(HandR, 0.38f, 0.36f, 0.06f, 0.078f, Palette.Clay.Step(0.25f));
        Foot(FootL, -0.12f, 0.01f, 0.105f, iron);
        Foot(FootR, 0.12f, 0.03f, 0.105f, iron);

        // the pot lid on the left arm; the weapon hand only punches
        Place(Back1, -0.33f, 0.36f, 0.24f);
        Place(Back2, -0.33f, 0.36f, 0.24f);
        // The cut runs after the move, so 0.33 and 0.36 repeat Back1's place and must change with
        // it. It is positive beyond 0.2 from that centre, which leaves a rim out to 0.25.
        Loose(Make.Lathe(0.014f, 24, (0, 0), (0.23f, 0), (0.25f, 0.022f), (0.225f, 0.045f), (0.10f, 0.085f), (0, 0.095f)).Turn(90, 0, 0).Turn(-4, -22, 0)
            .Move(Rest(Back1)).Paint(Palette.Moor.Step(0.1f), Grain.Clay).Cut(p => new Vector2(p.X + 0.33f, p.Y - 0.36f).Length() - 0.2f, Palette.Lamp.Step(-0.15f)).Bone((int)HandL));
        // Raised by 0.09 along the lid's axis before the shared turns, so the knob sits on the
        // dome, whose top is at 0.095.
        Loose(Make.Lathe(0.012f, 12, (0, 0), (0.03f, 0), (0.022f, 0.03f), (0.048f, 0.05f), (0.045f, 0.08f), (0, 0.085f)).Move(0, 0.09f, 0).Turn(90, 0, 0).Turn(-4, -22, 0)
            .Move(Rest(Back1)).Paint(Palette.Lamp, Grain.Clay).Bone((int)HandL));
        // Matches HandR, so whatever is attached to the weapon bone sits at the fist.
        Place(Weapon, 0.38f, 0.36f, 0.06f);
    }
}
