/*
 * Rounds each component by itself, with halves going to the even neighbour: 0.5 becomes 0, 1.5 and
 * 2.5 become 2.
 */
namespace Engine.Tweening;

/// <summary>Whole numbers for snapped tweens.</summary>
internal static class Rounding
{
    public static float Whole(float v) => MathF.Round(v);
    public static Vector2 Whole(Vector2 v) => new(Whole(v.X), Whole(v.Y));
    public static Vector3 Whole(Vector3 v) => new(Whole(v.X), Whole(v.Y), Whole(v.Z));
    public static Vector4 Whole(Vector4 v) => new(Whole(v.X), Whole(v.Y), Whole(v.Z), Whole(v.W));
}
