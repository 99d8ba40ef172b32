using ContentBuilder.Arenas;
using ContentBuilder.Figures;

namespace Client.Scenes;

/// <summary>The Lampyard at dusk, with Tansy before the great lantern.</summary>
internal static class YardScene
{
    public static void Open()
    {
        Build();
        Stage.Camera(new Vector3(0.2f, 1.35f, -9.2f), new Vector3(0.2f, 1.5f, 2));
        Node tansy = Stage.Figure(new Tansy(), new Vector3(-0.95f, 0, -4.1f), 168).Node;
        var errand = tansy.Add<Errand>();
        errand.Audience = Camera.Main!.Transform.Position;
        errand.Steps =
        [
            (null, "idle_1", 3.4f), (null, "skill2_1", 1.2f), (null, "idle_1", 1.4f), (new Vector3(0.55f, 0, -3.3f), "victory_1", 2), (new Vector3(-0.95f, 0, -4.1f), "attack_1", 0.8f),
        ];
        PortraitSign.Put(new Vector3(1.95f, 0, -2.5f), 14, tansy, new Vector3(0.3f, 0.98f, 1.6f), new Vector3(0, 0.82f, 0));

        Flames.Fire(new Vector3(0, 2.08f, 5.05f), 0.78f);
        Flames.Sparks(new Vector3(0, 2.75f, 5.6f), 0.35f, 9);
        ParticleSystem light = Flames.Sparks(Vector3.Zero, 0.02f, 22);
        Flames.Comet(light.Node, 0.2f, 1.3f);
        Flames.Light(light.Transform, 0.2f);
        Wisp wisp = light.Node.Add<Wisp>();
        (wisp.Middle, wisp.Reach) = (new Vector3(0, 1.75f, 0.4f), new Vector3(3.4f, 0.9f, 3.6f));
    }

    /// <summary>The court by itself, lamps lit.</summary>
    public static void Build()
    {
        Lampyard yard = new Lampyard().Build();
        Stage.Light();
        Stage.Lamps((new Vector3(0, 2.3f, 5.0f), 8, 0.5f), (new Vector3(-3.1f, 1.7f, 5.0f), 4.5f, 0.5f), (new Vector3(3.3f, 1.7f, 5.0f), 4.5f, 0.5f), (new Vector3(-7.4f, 1.7f, 2.9f), 4.5f, 0.5f));
        Stage.Show("Set", ShapeMesh.From(yard.Set, "Set"), Stage.Material("Duskhollow/Set"));
        Stage.Show("Backdrop", ShapeMesh.From(yard.Backdrop, "Backdrop"), Stage.Material("Duskhollow/Set")).Get<MeshRenderer>()!.CastsShadows = false;
    }
}
