/*
 * Lets scripts read and write places, angles, rotations and scales as loose numbers instead of
 * vectors. TransformOf resolves the handle; for getters a null runs on through ?. into Give, which
 * writes zeros, and setters skip the write. The direction getters use NeededTransform and throw,
 * and a few methods take a Transform and use it directly. The resets and shortcuts build on the
 * plain setters and on SetTransfrom, so a change there reaches them too.
 */
namespace Game.Script.Helpers;

// Places, angles and sizes, in the world and local.
public static partial class EngineObjectExtends
{
    /// <summary>
    /// Three zeros can mean a missing handle or a node at the origin; ask IsNull first where that
    /// matters.
    /// </summary>
    public static void GetPosition(this EngineObject? target, out float x, out float y, out float z) =>
        Give(target.TransformOf()?.Position, out x, out y, out z);

    public static void SetPosition(this EngineObject? target, float x, float y, float z)
    {
        if (target.TransformOf() is { } moved) moved.Position = new(x, y, z);
    }

    public static void GetLocalPosition(this EngineObject? target, out float x, out float y, out float z) =>
        Give(target.TransformOf()?.LocalPosition, out x, out y, out z);

    public static void SetLocalPosition(this EngineObject? target, float x, float y, float z)
    {
        if (target.TransformOf() is { } moved) moved.LocalPosition = new(x, y, z);
    }

    public static void GetEulerAngles(this EngineObject? target, out float x, out float y, out float z) =>
        Give(target.TransformOf()?.Euler, out x, out y, out z);

    public static void SetEulerAngles(this EngineObject? target, float x, float y, float z)
    {
        if (target.TransformOf() is { } moved) moved.Euler = new(x, y, z);
    }

    public static void GetLocalEulerAngles(this EngineObject? target, out float x, out float y, out float z) =>
        Give(target.TransformOf()?.LocalEuler, out x, out y, out z);

    public static void SetLocalEulerAngles(this EngineObject? target, float x, float y, float z)
    {
        if (target.TransformOf() is { } moved) moved.LocalEuler = new(x, y, z);
    }

    /// <summary>
    /// A missing handle gives a scale of 0 and not 1, so don't pass the result on to another node
    /// unchecked.
    /// </summary>
    public static void GetLocalScale(this EngineObject? target, out float x, out float y, out float z) =>
        Give(target.TransformOf()?.LocalScale, out x, out y, out z);

    public static void SetLocalScale(this EngineObject? target, float x, float y, float z)
    {
        if (target.TransformOf() is { } moved) moved.LocalScale = new(x, y, z);
    }

    /// <summary>Four zeros for a missing handle.</summary>
    public static void GetRotation(this EngineObject? target, out float x, out float y, out float z, out float w) =>
        Give(target.TransformOf()?.Rotation, out x, out y, out z, out w);

    public static void SetRotation(this EngineObject? target, float x, float y, float z, float w)
    {
        if (target.TransformOf() is { } moved) moved.Rotation = new(x, y, z, w);
    }

    /// <summary>
    /// Four zeros for a missing handle are no valid rotation; the one that turns nothing is (0, 0,
    /// 0, 1).
    /// </summary>
    public static void GetLocalRotation(this EngineObject? target, out float x, out float y, out float z, out float w) =>
        Give(target.TransformOf()?.LocalRotation, out x, out y, out z, out w);

    public static void SetLocalRotation(this EngineObject? target, float x, float y, float z, float w)
    {
        if (target.TransformOf() is { } moved) moved.LocalRotation = new(x, y, z, w);
    }

    /// <summary>
    /// Adds to the local place, so the step follows the axes of the parent and not those of the
    /// world.
    /// </summary>
    public static void AddLocalPosition(this EngineObject? target, float x, float y, float z)
    {
        if (target.TransformOf() is { } moved) moved.LocalPosition += new Vector3(x, y, z);
    }

    /// <summary>
    /// Resets against the parent: the node lands on the parent's place with its angles, not at the
    /// origin of the world.
    /// </summary>
    public static void ResetPRS(this EngineObject? target) => target.SetTransfrom(0, 0, 0, 0, 0, 0, 1, 1, 1);

    public static void SetLocalPositionToZero(this EngineObject? target) => target.SetLocalPosition(0, 0, 0);

    public static void SetLocalScaleToOne(this EngineObject? target) => target.SetLocalScale(1, 1, 1);

    public static void SetLocalScaleXYZ(this EngineObject? target, float value) => target.SetLocalScale(value, value, value);

    /// <summary>
    /// Sets the rotation in the world, unlike ResetPRS. Below a turned parent the local rotation
    /// therefore does not become the identity.
    /// </summary>
    public static void SetRotationToIdentity(this EngineObject? target) => target.SetRotation(0, 0, 0, 1);

    /// <summary>Local place, angles and scale.</summary>
    public static void SetTransfrom(
        this EngineObject? target, float x, float y, float z, float Ax, float Ay, float Az, float Sx, float Sy, float Sz)
    {
        // One test covers the three writes below, so a missing handle changes nothing.
        if (target.TransformOf() is not { } moved) return;
        moved.LocalPosition = new(x, y, z);
        moved.LocalEuler = new(Ax, Ay, Az);
        moved.LocalScale = new(Sx, Sy, Sz);
    }

    /// <summary>
    /// For a missing handle the result is the origin, not the point that was passed in.
    /// </summary>
    public static void TransformPointE(this EngineObject? target, float x, float y, float z, out float outX, out float outY, out float outZ) =>
        Give(target.TransformOf()?.PointToWorld(new(x, y, z)), out outX, out outY, out outZ);

    /// <summary>Where another node stands, as seen from this one.</summary>
    public static void GetInverseTransformPoint(this EngineObject? target, Transform tran, out float x, out float y, out float z) =>
        Give(target.TransformOf()?.PointToLocal(tran.Position), out x, out y, out z);

    /// <summary>
    /// Throws for a missing handle, where GetPosition would give zeros; GetRight and GetUp do the
    /// same.
    /// </summary>
    public static void GetForward(this EngineObject target, out float x, out float y, out float z) =>
        Give(NeededTransform(target).Forward, out x, out y, out z);

    public static void GetRight(this EngineObject target, out float x, out float y, out float z) =>
        Give(NeededTransform(target).Right, out x, out y, out z);

    public static void GetUp(this EngineObject target, out float x, out float y, out float z) =>
        Give(NeededTransform(target).Up, out x, out y, out z);

    /// <summary>
    /// A missing handle gives 0, the same as standing on the point, so a test for nearness alone
    /// would take it as arrived.
    /// </summary>
    public static float Vector3DistanceE(this EngineObject? target, float x, float y, float z) =>
        target.TransformOf() is { } from ? Vector3.Distance(from.Position, new(x, y, z)) : 0;

    /// <summary>Place and rotation in the world, but the local scale.</summary>
    public static void SyncTrans(this EngineObject? target, EngineObject? by)
    {
        // Both nodes are resolved before the first write, so the target is never left half
        // synchronised because one is missing.
        if (target.TransformOf() is not { } moved || by.TransformOf() is not { } model) return;
        moved.Position = model.Position;
        moved.Rotation = model.Rotation;
        // Copies the scale relative to the parent, so the two nodes look equally large only if
        // their parents are scaled alike.
        moved.LocalScale = model.LocalScale;
    }

    public static void SetPositionByTarget(this EngineObject? target, EngineObject? by)
    {
        if (target.TransformOf() is { } moved && by.TransformOf() is { } model) moved.Position = model.Position;
    }

    /// <summary>
    /// Both are used without a null test, unlike in SetPositionByTarget. DelY is added along the
    /// world's y axis.
    /// </summary>
    public static void SetPositionAddY(this Transform target, Transform Source, float DelY) => target.Position = Source.Position + new Vector3(0, DelY, 0);

    /// <summary>All three axes take the factor that brings x to that size in the world. Below a node of scale 0 there is none.</summary>
    public static void SetworldScaleXYZ(this Transform target, float scale)
    {
        // World size for each unit of local scale, measured on x alone. With a world scale of 6
        // and a local one of 3 the unit is 2, so a wanted size of 8 sets the local scale to 4. A
        // local x of 0 can't be divided by, so the parent's world scale stands in, or 1 for a node
        // without a parent.
        var unit = target.LocalScale.X != 0 ? target.WorldScale.X / target.LocalScale.X : target.Parent is { } parent ? parent.WorldScale.X : 1;
        // At a unit of 0 no local scale could reach the size and the division would give no finite
        // number, so the old scale stays.
        if (unit != 0) target.SetLocalScaleXYZ(scale / unit);
    }

    /// <summary>Pixels from the lower left; z is the distance before the camera.</summary>
    public static void WorldToScreenPointE(this Camera? camera, float x, float y, float z, out float outX, out float outY, out float outZ) =>
        Give(camera == null ? null : camera.WorldToScreen(new(x, y, z)), out outX, out outY, out outZ);

    /// <summary>
    /// The tuple is filled in one go from the value or from zeros, so the out parameters are set on
    /// both ways.
    /// </summary>
    private static void Give(Vector3? value, out float x, out float y, out float z) => (x, y, z) = value is { } v ? (v.X, v.Y, v.Z) : (0, 0, 0);

    /// <summary>
    /// Its zeros mark a missing value and are not the identity, which has a w of 1.
    /// </summary>
    private static void Give(Quaternion? value, out float x, out float y, out float z, out float w) =>
        (x, y, z, w) = value is { } v ? (v.X, v.Y, v.Z, v.W) : (0, 0, 0, 0);
}
