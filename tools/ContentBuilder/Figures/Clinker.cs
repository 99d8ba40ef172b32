/*
 * Models a figure of coal bricks around a glowing core, with blocky fists, feet and face made here
 * instead of by the shared Hand, Foot and Face helpers. Build calls Shape, which places a bone
 * first and then hangs parts on it, because Part shifts the mesh by the bone's rest place at that
 * moment. Bones left out here, such as the ears and the weapon, take their parent's place in
 * Build.
 */
using ContentBuilder.Shapes;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Figures;

/// <summary>Coal bricks in the shape of a grudge.</summary>
public sealed class Clinker : Figure
{
    public override string Name => "Clinker";

    protected override void Shape()
    {
        Vector3 coal = Palette.Dusk.Step(-0.35f), hot = Palette.Ember;
        // The fixed seed repeats the same brick layout on each build. The order of draws counts:
        // one more call shifts the tilt and shade of the bricks after it.
        var random = new Random(5);
        Place(Body, 0, 0.42f, 0);
        Place(Head, 0, 0.84f, 0.03f);
        (float Width, float Height, float At)[] layers = [(0.56f, 0.2f, -0.18f), (0.66f, 0.22f, 0.04f), (0.52f, 0.19f, 0.25f)];
        foreach ((var width, var height, var at) in layers)
        {
            // Moves the seam between the two bricks while their gap stays 0.012. With width 0.56
            // and split 0.04 the left brick ends at 0.024 and the right one starts at 0.036,
            // before tilting.
            var split = 0.12f * (random.NextSingle() - 0.5f);
            foreach (var side in (int[])[-1, 1])
                Part(Body, Make.Box(width / 2 - 0.012f - side * split / 2, height, width * 0.72f, 0.032f).Turn(random.NextSingle() * 5 - 2.5f, random.NextSingle() * 9 - 4.5f, random.NextSingle() * 6 - 3)
                    .Move(side * width / 4 + split / 2, at, 0).Paint(coal.Step(random.NextSingle() * 0.14f), Grain.Clay));
        }
        // At 0.36 deep the core is thinner than the shallowest layer, 0.52 * 0.72 = 0.374, so it
        // glows through the gaps.
        Part(Body, Make.Box(0.5f, 0.5f, 0.36f, 0.08f).Move(0, 0.03f, 0).Paint(hot, Grain.Clay));
        Heart(0, 0.47f, 0.245f, 0.062f);
        Part(Head, Make.Box(0.36f, 0.24f, 0.3f, 0.045f).Turn(3, 0, -4).Move(0, 0.10f, 0).Paint(coal.Step(0.1f), Grain.Clay));
        Part(Head, Make.Box(0.2f, 0.1f, 0.19f, 0.03f).Turn(0, 14, 8).Move(-0.04f, 0.25f, -0.01f).Paint(coal.Step(0.02f), Grain.Clay));
        foreach (var side in (int[])[-1, 1])
        {
            // Place takes figure coordinates: 0.95 is 0.11 above the head bone at 0.84.
            Place(side < 0 ? EyeL : EyeR, side * 0.085f, 0.95f, 0.185f);
            Part(side < 0 ? EyeL : EyeR, Make.Box(0.075f, 0.036f, 0.03f, 0.012f).Turn(0, 0, side * 14).Paint(Palette.Lamp, Grain.Clay));
            Place(side < 0 ? BrowL : BrowR, side * 0.09f, 0.99f, 0.185f);
            Part(side < 0 ? BrowL : BrowR, Make.Box(0.12f, 0.04f, 0.05f, 0.012f).Turn(0, 0, side * 18).Paint(coal.Step(-0.2f), Grain.Clay));
            Fist(side < 0 ? HandL : HandR, side, coal.Step(0.08f));
            Place(side < 0 ? FootL : FootR, side * 0.16f, 0, 0.02f);
            Part(side < 0 ? FootL : FootR, Make.Box(0.2f, 0.13f, 0.26f, 0.032f).Turn(0, side * 6, 0).Move(0, 0.07f, 0).Paint(coal, Grain.Clay));
        }
        Place(Mouth, 0, 0.875f, 0.19f);
        Part(Mouth, Make.Box(0.13f, 0.018f, 0.02f, 0.006f).Turn(0, 0, -4).Paint(hot, Grain.Clay));
    }

    private void Fist(FigureBone bone, int side, Vector3 color)
    {
        Place(bone, side * 0.46f, 0.40f, 0.08f);
        Part(bone, Make.Box(0.18f, 0.2f, 0.2f, 0.035f).Turn(4, side * 12, side * 8).Paint(color, Grain.Clay));
        // The slab reaches down to 0.085 and the fist up to 0.1, so they overlap and no gap shows.
        Part(bone, Make.Box(0.14f, 0.06f, 0.16f, 0.02f).Turn(0, 0, side * 8).Move(0, 0.115f, 0).Paint(Palette.Ember.Step(-0.1f), Grain.Clay));
    }
}
