namespace Game.Widgets.Images;

/// <summary>Tells shaders how far across the picture a point lies, wherever the sprite has its place in the atlas.</summary>
public class AlphaMask : MeshEffect
{
    private static readonly Vector2[] uvList = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];

    public override void ModifyMesh(UiMesh mesh)
    {
        if (mesh.VertexCount != uvList.Length) return;
        for (var i = 0; i < uvList.Length; i++) mesh[i] = mesh[i] with { Uv1 = uvList[i] };
    }
}
