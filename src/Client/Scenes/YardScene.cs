using ContentBuilder.Arenas;
using ContentBuilder.Figures;

namespace Client.Scenes;

/// <summary>The Lampyard at dusk with Tansy before the great lantern.</summary>
internal static class YardScene
{
    public static void Open()
    {
        Lampyard yard = new Lampyard().Build();
        Stage.Light();
        Stage.Camera(new Vector3(0.2f, 1.35f, -9.2f), new Vector3(0.2f, 1.5f, 2));
        Stage.Show("Set", ShapeMesh.From(yard.Set, "Set"), Stage.Material("Duskhollow/Set"));
        Stage.Show("Backdrop", ShapeMesh.From(yard.Backdrop, "Backdrop"), Stage.Material("Duskhollow/Set"));
        Node tansy = Stage.Show("Tansy", ShapeMesh.From(new Tansy().Build().Mesh, "Tansy"), Stage.Material("Duskhollow/Figure"));
        tansy.Transform.LocalEuler = new Vector3(0, 168, 0);
        tansy.Transform.LocalPosition = new Vector3(-0.95f, 0, -4.1f);
    }
}
