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
        PortraitSign.Put(new Vector3(1.95f, 0, -2.5f), 14, tansy, new Vector3(0.3f, 0.98f, 1.6f), new Vector3(0, 0.82f, 0));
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
