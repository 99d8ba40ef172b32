namespace Engine.UI;

/// <summary>
/// Places within a canvas, without the way through the world: a canvas that moves with a camera gives the same numbers every time.
/// </summary>
internal static class CanvasSpace
{
    public static Matrix4x4 Of(Transform place, Transform root)
    {
        var matrix = Matrix4x4.Identity;
        for (var at = place; at is not null && !ReferenceEquals(at, root); at = at.ParentOrNull) matrix *= LocalOf(at);
        return matrix;
    }

    private static Matrix4x4 LocalOf(Transform at)
    {
        var scale = at.LocalScale;
        var rotation = at.LocalRotation;
        Matrix4x4 matrix;
        if (rotation.IsIdentity || rotation == default) matrix = Matrix4x4.CreateScale(scale);
        else matrix = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(rotation));
        matrix.Translation = at.LocalPosition;
        return matrix;
    }
}
