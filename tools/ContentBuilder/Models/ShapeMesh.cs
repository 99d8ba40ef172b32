/*
 * Makes engine meshes from painted shapes; for a figure it also adds the weights and bind poses
 * that tie the vertices to its bones.
 */
using ContentBuilder.Figures;
using ContentBuilder.Shapes;
using Engine.Graphics;

namespace ContentBuilder.Models;

/// <summary>Turns finished parts into meshes.</summary>
public static class ShapeMesh
{
    /// <summary>
    /// Compared exactly, so a colour counts as lit only if it comes from the same palette steps.
    /// </summary>
    private static readonly HashSet<Vector3> Lit = [Palette.Lamp.Step(0.1f), Palette.Lamp.Step(0.25f), Palette.Lamp.Step(0.3f), Palette.Cream.Step(0.2f)];

    public static Mesh From(Shape shape, string name)
    {
        var mesh = new Mesh(name) { Positions = [.. shape.Positions], Normals = [.. shape.Normals], Colors = [.. shape.Colors.Select(ToColor)] };
        mesh.SetIndices([.. shape.Triangles]);
        mesh.RecalculateBounds();
        return mesh;
    }

    public static Mesh From(Figure figure)
    {
        var mesh = From(figure.Mesh, figure.Name);
        // Overwrites the alpha from ToColor: on a figure only the first bone decides.
        mesh.Colors = [.. mesh.Colors.Zip(figure.Mesh.Bones, static (color, bone) => color with { A = bone.First == (int)FigureBone.Wick ? 0 : 1 })];
        // The two weights add up to 1: a SecondWeight of 0.3 leaves 0.7 for the first bone.
        mesh.Weights = [.. figure.Mesh.Bones.Select(b => new BoneWeight((byte)b.First, (byte)b.Second, 0, 0, new Vector4(1 - b.SecondWeight, b.SecondWeight, 0, 0)))];
        mesh.BindPoses = [.. Enum.GetValues<FigureBone>().Select(bone => Matrix4x4.CreateTranslation(-figure.Rest(bone)))];
        return mesh;
    }

    /// <summary>Lit glass has no alpha: it shines by itself. So does the wick of a figure when it glows.</summary>
    private static Color ToColor(Vector3 color) => new(color.X, color.Y, color.Z, Lit.Contains(color) ? 0 : 1);
}
