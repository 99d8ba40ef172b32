using ContentBuilder.Figures;
using ContentBuilder.Shapes;

namespace Client.Scenes;

/// <summary>What particles can do: a campfire with smoke, a fountain of sparks with tails, rain that rings on the ground, falling leaves.</summary>
internal static class EffectScene
{
    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0, 1.5f, -9.8f), new Vector3(0, 1.15f, 0), 28);
        Stage.Figure(new Fenn(), new Vector3(-0.95f, 0, -1.9f), 200);
        Stage.Figure(new Ibbet(), new Vector3(0.9f, 0, -1.9f), 160, clip: "victory_1");
        Campfire(new Vector3(-2.1f, 0.05f, -2.6f));
        Fountain(new Vector3(0, 0.05f, -2.4f));
        Rain(new Vector3(2.1f, 0, -2.4f));
        Leaves(new Vector3(0, 3.2f, -1.5f));
    }

    private static void Campfire(Vector3 at)
    {
        for (int i = 0; i < 5; i++)
        {
            Shape log = Make.Capsule(0.055f, 0.5f, 8).Turn(68, i * 72, 0).Paint(Palette.Clay.Step(-0.3f), Grain.Wood);
            Stage.Show("Log", ShapeMesh.From(log, "Log"), Stage.Material("Duskhollow/Set")).Transform.LocalPosition = at;
        }
        Flames.Fire(at + new Vector3(0, 0.35f, 0), 1.1f);
        Flames.Sparks(at + new Vector3(0, 0.5f, 0), 0.12f, 14);
        ParticleSystem smoke = Flames.System("Smoke", "Duskhollow/Effect", "smoke", at + new Vector3(0, 0.95f, 0.05f));
        (smoke.EmissionRate, smoke.StartLifetime, smoke.StartSpeed, smoke.ShapeAngle, smoke.ShapeSize) = (5, new ValueRange(2, 3), new ValueRange(0.3f, 0.45f), 9, new Vector3(0.06f));
        (smoke.StartSize, smoke.StartRotation) = (new ValueRange(0.3f, 0.45f), new ValueRange(-180, 180));
        (smoke.SizeOverLife, smoke.SpinOverLife) = (Curve.Linear(0, 0.5f, 1, 2.2f), Curve.Linear(0, 25, 1, 10));
        Color grey = Flames.Paint(Palette.Heather.Step(0.15f), 0.5f);
        smoke.ColorOverLife = new ColorKeys(new ColorKey(0, grey with { A = 0 }), new ColorKey(0.2f, grey), new ColorKey(1, grey with { A = 0 }));
    }

    private static void Fountain(Vector3 at)
    {
        ParticleSystem sparks = Flames.System("Fountain", "Duskhollow/EffectAdd", "star", at);
        (sparks.EmissionRate, sparks.StartLifetime, sparks.StartSpeed, sparks.Gravity) = (16, new ValueRange(0.9f, 1.25f), new ValueRange(3.6f, 4.6f), 0.65f);
        (sparks.ShapeSize, sparks.ShapeAngle, sparks.StartSize, sparks.StartRotation) = (new Vector3(0.05f), 16, new ValueRange(0.14f, 0.24f), new ValueRange(0, 90));
        sparks.StartColor = new ColorRange(Flames.Paint(Palette.Lamp, 1), Flames.Paint(Palette.Pond, 1));
        sparks.ColorOverLife = new ColorKeys(new ColorKey(0.7f, Color.White), new ColorKey(1, Color.White with { A = 0 }));
        (sparks.Trails, sparks.TrailLifetime, sparks.TrailWidth) = (true, 0.3f, 0.4f);
        sparks.Node.Get<ParticleRenderer>()!.TrailMaterial = Flames.Ribbon();
    }

    private static void Rain(Vector3 at)
    {
        ParticleSystem drops = Flames.System("Rain", "Duskhollow/Effect", "streak", at + new Vector3(0, 3.2f, 0));
        drops.Transform.LocalEuler = new Vector3(90, 0, 0);
        (drops.EmissionRate, drops.StartLifetime, drops.StartSpeed, drops.Shape, drops.ShapeSize) = (70, 0.45f, 7, ParticleShape.Box, new Vector3(1.3f, 1.1f, 0.1f));
        (drops.StartSize, drops.StartColor) = (0.07f, Flames.Paint(Palette.Pond.Step(0.3f), 0.8f));
        (drops.Node.Get<ParticleRenderer>()!.Mode, drops.Node.Get<ParticleRenderer>()!.Stretch) = (ParticleMode.Stretched, 6);
        ParticleSystem rings = Flames.System("Rings", "Duskhollow/Effect", "ring", at + new Vector3(0, 0.1f, 0));
        (rings.EmissionRate, rings.StartLifetime, rings.StartSpeed, rings.Shape, rings.ShapeSize) = (22, 0.6f, 0, ParticleShape.Box, new Vector3(1.3f, 1.1f, 0));
        (rings.StartSize, rings.SizeOverLife) = (new ValueRange(0.18f, 0.3f), Curve.Linear(0, 0.2f, 1, 1));
        rings.ColorOverLife = new ColorKeys(Flames.Paint(Palette.Pond.Step(0.4f), 0.9f), Flames.Paint(Palette.Pond, 0));
        rings.Node.Get<ParticleRenderer>()!.Mode = ParticleMode.Horizontal;
    }

    private static void Leaves(Vector3 at)
    {
        ParticleSystem leaves = Flames.System("Leaves", "Duskhollow/Set", "dot", at);
        leaves.Transform.LocalEuler = new Vector3(80, 90, 0);
        (leaves.EmissionRate, leaves.StartLifetime, leaves.StartSpeed, leaves.Shape, leaves.ShapeSize) = (5, 5, new ValueRange(0.5f, 0.8f), ParticleShape.Box, new Vector3(2, 6, 0.2f));
        (leaves.StartSize, leaves.StartRotation, leaves.SpinOverLife) = (new ValueRange(0.7f, 1.2f), new ValueRange(0, 360), Curve.Linear(0, 150, 1, 90));
        leaves.StartColor = new ColorRange(Flames.Paint(Palette.Ember, 1), Flames.Paint(Palette.Lamp, 1));
        leaves.Simulate(4);
        leaves.Play();
        ParticleRenderer shown = leaves.Node.Get<ParticleRenderer>()!;
        (shown.Mode, shown.Mesh, shown.Material) = (ParticleMode.Mesh, ShapeMesh.From(Make.Ball(0.05f, 8).Scale(0.8f, 1.5f, 0.08f).Paint(Vector3.One, Grain.Cloth), "Leaf"), Stage.Material("Duskhollow/Set"));
    }
}
