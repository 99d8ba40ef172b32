using ContentBuilder.Figures;
using ContentBuilder.Shapes;

namespace ContentBuilder.Clips;

/// <summary>Puts a figure's mesh into a pose, for pictures that are made before the game runs.</summary>
public static class Skinning
{
    public static Shape Bend(Figure figure, Pose pose)
    {
        var bones = Matrices(figure, pose);
        var mesh = figure.Mesh.Copy();
        for (var i = 0; i < mesh.VertexCount; i++)
        {
            (var first, var second, var weight) = mesh.Bones[i];
            Vector3 p = mesh.Positions[i], n = mesh.Normals[i];
            mesh.Positions[i] = Vector3.Lerp(Vector3.Transform(p, bones[first]), Vector3.Transform(p, bones[second]), weight);
            mesh.Normals[i] = Vector3.Normalize(Vector3.Lerp(Vector3.TransformNormal(n, bones[first]), Vector3.TransformNormal(n, bones[second]), weight));
        }
        return mesh;
    }

    private static Matrix4x4[] Matrices(Figure figure, Pose pose)
    {
        var world = new Matrix4x4[Figure.BoneNames.Length];
        var skin = new Matrix4x4[world.Length];
        const float radians = MathF.PI / 180;
        for (var i = 0; i < world.Length; i++)
        {
            var bone = (FigureBone)i;
            var act = pose[bone];
            var parent = Figure.ParentOf(bone);
            var at = figure.Rest(bone) - (parent is { } above ? figure.Rest(above) : Vector3.Zero) + act.Move;
            var local = Matrix4x4.CreateScale(act.Scale) * Matrix4x4.CreateFromYawPitchRoll(act.Turn.Y * radians, act.Turn.X * radians, act.Turn.Z * radians)
                * Matrix4x4.CreateTranslation(at);
            world[i] = parent is { } up ? local * world[(int)up] : local;
            skin[i] = Matrix4x4.CreateTranslation(-figure.Rest(bone)) * world[i];
        }
        return skin;
    }
}
