using ContentBuilder.Shapes;

namespace Client.Scenes;

/// <summary>Turns the builder's parts into meshes.</summary>
internal static class ShapeMesh
{
    private static readonly HashSet<Vector3> Lit = [Palette.Lamp.Step(0.1f), Palette.Lamp.Step(0.25f), Palette.Lamp.Step(0.3f)];

    public static Mesh From(Shape shape, string name)
    {
        var mesh = new Mesh(name)
        {
            Positions = [.. shape.Positions],
            Normals = [.. shape.Normals],
            Colors = [.. shape.Colors.Select(ToColor)],
        };
        mesh.SetIndices([.. shape.Triangles]);
        return mesh;
    }

    /// <summary>Lit glass has no alpha: it shines by itself.</summary>
    private static Color ToColor(Vector3 color) => new(color.X, color.Y, color.Z, Lit.Contains(color) ? 0 : 1);
}
