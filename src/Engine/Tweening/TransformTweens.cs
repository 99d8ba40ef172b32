/*
 * Offers extension methods that bind a transform's properties to Tweens, with the transform as
 * target, so killing, pausing or destroying it reaches them. Each passes a getter, which is read
 * when the tween begins and not when it is created, and a setter, which is called on every step.
 */
namespace Engine.Tweening;

/// <summary>The common tweens of a transform, bound to it.</summary>
public static class TransformTweens
{
    public static Tween Move(this Transform t, Vector3 end, float seconds) =>
        Tweens.To(t, () => t.Position, v => t.Position = v, end, seconds);

    /// <summary>
    /// The setter reads the position afresh and replaces X alone, so a MoveY on the same transform
    /// can run at the same time without either undoing the other.
    /// </summary>
    public static Tween MoveX(this Transform t, float end, float seconds) =>
        Tweens.To(t, () => t.Position.X, v => t.Position = t.Position with { X = v }, end, seconds);

    public static Tween MoveY(this Transform t, float end, float seconds) =>
        Tweens.To(t, () => t.Position.Y, v => t.Position = t.Position with { Y = v }, end, seconds);

    public static Tween LocalMove(this Transform t, Vector3 end, float seconds) =>
        Tweens.To(t, () => t.LocalPosition, v => t.LocalPosition = v, end, seconds);

    public static Tween LocalMoveX(this Transform t, float end, float seconds) =>
        Tweens.To(t, () => t.LocalPosition.X, v => t.LocalPosition = t.LocalPosition with { X = v }, end, seconds);

    public static Tween LocalMoveY(this Transform t, float end, float seconds) =>
        Tweens.To(t, () => t.LocalPosition.Y, v => t.LocalPosition = t.LocalPosition with { Y = v }, end, seconds);

    public static Tween Scale(this Transform t, Vector3 end, float seconds) =>
        Tweens.To(t, () => t.LocalScale, v => t.LocalScale = v, end, seconds);

    public static Tween Scale(this Transform t, float end, float seconds) => t.Scale(new Vector3(end), seconds);

    /// <summary>To a rotation in the world, the shorter way.</summary>
    public static Tween Rotate(this Transform t, Quaternion end, float seconds) =>
        Tweens.To(t, () => t.Rotation, v => t.Rotation = v, end, seconds);

    /// <summary>Each angle moves by its shortest difference.</summary>
    public static Tween LocalRotate(this Transform t, Vector3 euler, float seconds)
    {
        var start = Vector3.Zero;
        var way = Vector3.Zero;
        // The tween itself runs from 0 to 1 and the setter turns that into angles. From 350 with a
        // difference of 20, the halfway value is 360 and the end 370, so the angle does not run
        // back through 180.
        return Tweens.To(t, Begin, v => t.LocalEuler = start + way * v, 1f, seconds);

        // Serves as the getter, which the tween calls once before its first set, even when it is
        // killed with completion before starting. That is what fills start and way in time.
        float Begin()
        {
            start = t.LocalEuler;
            way = new(
                Maths.AngleDifference(start.X, euler.X),
                Maths.AngleDifference(start.Y, euler.Y),
                Maths.AngleDifference(start.Z, euler.Z));
            return 0;
        }
    }

    public static Tween Shake(
        this Transform t, Vector3 strength, float seconds, int vibrato, float randomness = 90, bool fadeOut = true) =>
        Tweens.Shake(t, () => t.LocalPosition, v => t.LocalPosition = v, strength, seconds, vibrato, randomness, fadeOut);

    /// <summary>
    /// The list is handed on as it is and read when the tween begins.
    /// </summary>
    public static Tween Path(this Transform t, IReadOnlyList<Vector3> points, float seconds) =>
        Tweens.Path(t, () => t.Position, v => t.Position = v, points, seconds);
}
