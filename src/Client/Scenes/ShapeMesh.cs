using ContentBuilder.Shapes;

namespace Client.Scenes;

/// <summary>Turns the builder's parts into meshes.</summary>
internal static class ShapeMesh
{
    public static Mesh From(Shape shape, string name)
    {
        var mesh = new Mesh(name)
        {
            Positions = [.. shape.Positions],
            Normals = [.. shape.Normals],
            Colors = [.. shape.Colors.Select(c => new Color(c.X, c.Y, c.Z))],
        };
        mesh.SetIndices([.. shape.Triangles]);
        return mesh;
    }
}
