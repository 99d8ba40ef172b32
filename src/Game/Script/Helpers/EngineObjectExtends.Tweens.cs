/*
 * Starts timed movements, turns and scalings on a node's transform. The Tween methods resolve the
 * handle with NeededTransform, so a missing one throws at the start instead of being skipped. They
 * then chain the optional snapping and the end callback and return the tween. PlayStep works on a
 * Transform directly and returns nothing.
 */
namespace Game.Script.Helpers;

// Movements that take their time. Each is given back, to be changed or stopped.
public static partial class EngineObjectExtends
{
    /// <summary>
    /// Here endcall comes before duration and must be given; in the other Tween methods it follows
    /// and may be left out. Snapping is on only for 1.
    /// </summary>
    public static Tween TweenMove(this EngineObject target, float targetx, float targety, float targetz, Action? endcall, float duration, int snapping = No) =>
        NeededTransform(target).Move(new(targetx, targety, targetz), duration).Snapped(snapping == Yes).OnComplete(endcall);

    public static Tween TweenMoveX(this EngineObject target, float targetx, float duration, Action? endcall = null, int snapping = No) =>
        NeededTransform(target).MoveX(targetx, duration).Snapped(snapping == Yes).OnComplete(endcall);

    /// <summary>
    /// Despite its name, targetx is the goal on the y axis, as it goes to MoveY.
    /// </summary>
    public static Tween TweenMoveY(this EngineObject target, float targetx, float duration, Action? endcall = null, int snapping = No) =>
        NeededTransform(target).MoveY(targetx, duration).Snapped(snapping == Yes).OnComplete(endcall);

    public static Tween TweenScale(this EngineObject target, float targetx, float targety, float targetz, float duration, Action? endcall = null) =>
        NeededTransform(target).Scale(new Vector3(targetx, targety, targetz), duration).OnComplete(endcall);

    /// <summary>
    /// The goal is relative to the parent, whereas TweenMove passes its goal to Move.
    /// </summary>
    public static Tween TweenLocalMove(
        this EngineObject target, float targetx, float targety, float targetz, float duration, Action? endcall = null, int snapping = No) =>
        NeededTransform(target).LocalMove(new(targetx, targety, targetz), duration).Snapped(snapping == Yes).OnComplete(endcall);

    public static Tween TweenLocalMoveX(this EngineObject target, float endvalue, float duration, Action? endcall = null, int snapping = No) =>
        NeededTransform(target).LocalMoveX(endvalue, duration).Snapped(snapping == Yes).OnComplete(endcall);

    public static Tween TweenLocalMoveY(this EngineObject target, float endvalue, float duration, Action? endcall = null, int snapping = No) =>
        NeededTransform(target).LocalMoveY(endvalue, duration).Snapped(snapping == Yes).OnComplete(endcall);

    /// <summary>
    /// The four numbers go on as they are, x, y, z and then w; for angles use TweenLocalRotate.
    /// </summary>
    public static Tween TweenRotateQuaternion(
        this EngineObject target, float quaternionx, float quaterniony, float quaternionz, float quaternionw, float duration, Action? endcall = null) =>
        NeededTransform(target).Rotate(new(quaternionx, quaterniony, quaternionz, quaternionw), duration).OnComplete(endcall);

    /// <summary>To local angles in degrees.</summary>
    public static Tween TweenLocalRotate(
        this EngineObject target, float quaternionx, float quaterniony, float quaternionz, float duration, Action? endcall = null) =>
        NeededTransform(target).LocalRotate(new(quaternionx, quaterniony, quaternionz), duration).OnComplete(endcall);

    /// <summary>Along an authored path that is moved by (x, y, z).</summary>
    public static void PlayStep(this Transform target, WaypointPath path, float time, float x, float y, float z, Action? endCall)
    {
        // Jumps to the path's own place before the tween is made, so the movement sets out from
        // there. The shift by (x, y, z) applies only to the points.
        target.Position = path.Transform.Position;
        // ConvertAll builds a new list, so the authored points stay unchanged for the next call.
        // With a shift of (10, 0, 0) the point (1, 0, 2) becomes (11, 0, 2). The tween is not
        // returned, so callers learn of the end only through endCall.
        target.Path(path.Points.ConvertAll(point => point + new Vector3(x, y, z)), time).OnComplete(endCall);
    }
}
