using System.Collections;
using System.Numerics;
using Engine.Animation;
using Engine.Loop;
using Engine.Objects;

namespace TamselCore;

/// <summary>Scene helpers. The battle calls none of these names, so it compiles without the engine.</summary>
public static partial class QVUtils
{
    private const float FadeTolerance = 0.01f;

    /// <summary>"/Root/Child/Node".</summary>
    public static string getFullPath(Node node) =>
        (node.Transform.Parent is { } parent ? getFullPath(parent.Node) : "") + "/" + node.Name;

    /// <summary>The first state that plays, in the player's own order.</summary>
    public static ClipState? GetCurrentState(ClipPlayer? animation)
    {
        if (animation == null) return null;
        foreach (var state in animation.States)
            if (animation.IsPlaying(state.Name)) return state;
        return null;
    }

    /// <summary>Moves, turns and scales a transform towards another, a step in each frame, in local space.</summary>
    public static IEnumerator TransformFadeTo(Transform src, Transform dst, float speed, CallBack? callBack = null)
    {
        while (!EquelEpsilon(src.LocalPosition, dst.LocalPosition, FadeTolerance)
            || !AnglesEqual(src.LocalEuler, dst.LocalEuler))
        {
            var step = Math.Clamp(Clock.Delta * speed, 0f, 1f);
            src.LocalPosition = Vector3.Lerp(src.LocalPosition, dst.LocalPosition, step);
            src.LocalRotation = Quaternion.Slerp(src.LocalRotation, dst.LocalRotation, step);
            src.LocalScale = Vector3.Lerp(src.LocalScale, dst.LocalScale, step);
            yield return null;
        }
        src.LocalPosition = dst.LocalPosition;
        src.LocalEuler = dst.LocalEuler;
        callBack?.Invoke();
    }

    /// <summary>The same in world space. It ends when the place is reached and takes the rotation over then.</summary>
    public static IEnumerator WorldTransformFadeTo(Transform src, Transform dst, float speed, CallBack? callBack = null)
    {
        while (!EquelEpsilon(src.Position, dst.Position, FadeTolerance))
        {
            var step = Math.Clamp(Clock.Delta * speed, 0f, 1f);
            src.Position = Vector3.Lerp(src.Position, dst.Position, step);
            src.Rotation = Quaternion.Slerp(src.Rotation, dst.Rotation, step);
            src.LocalScale = Vector3.Lerp(src.LocalScale, dst.LocalScale, step);
            yield return null;
        }
        src.Position = dst.Position;
        src.Rotation = dst.Rotation;
        callBack?.Invoke();
    }

    // 359.999 degrees and 0 are the same heading.
    private static bool AnglesEqual(Vector3 a, Vector3 b) =>
        AngleEqual(a.X, b.X) && AngleEqual(a.Y, b.Y) && AngleEqual(a.Z, b.Z);

    private static bool AngleEqual(float a, float b) => Math.Abs(MathF.IEEERemainder(a - b, 360f)) < FadeTolerance;
}
