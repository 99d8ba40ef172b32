namespace Engine.UI.Graphics;

/// <summary>Four shifted copies behind the graphic.</summary>
public sealed class Outline : MeshEffect
{
    private Color color = new(0, 0, 0, 0.5f);
    private Vector2 distance = new(1, -1);

    [Stored]
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            MarkGraphic();
        }
    }

    [Stored]
    public Vector2 Distance
    {
        get => distance;
        set
        {
            distance = value;
            MarkGraphic();
        }
    }

    public override void ModifyMesh(UiMesh mesh)
    {
        int vertices = mesh.VertexCount, indices = mesh.Indices.Length;
        if (vertices == 0) return;
        mesh.PutCopyBehind(vertices, indices, distance, color);
        mesh.PutCopyBehind(vertices, indices, distance with { Y = -distance.Y }, color);
        mesh.PutCopyBehind(vertices, indices, distance with { X = -distance.X }, color);
        mesh.PutCopyBehind(vertices, indices, -distance, color);
    }
}
