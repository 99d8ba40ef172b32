/*
 * Stores position, rotation and scale relative to the parent and derives the world values only
 * when they are read. Setters of world values convert into the parent's space and end in the local
 * ones, which call PlacementChanged to mark this transform and all below as stale. Readers go
 * through Fresh, which brings the parents up to date before it computes its own matrix, rotation
 * and signs. The rule to keep is that below a stale transform everything is stale too.
 */
namespace Engine.Objects;

/// <summary>Place, rotation and size of a node, and its place in the tree.</summary>
public partial class Transform : Component
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    private KeptAngles? curvedLocal, curvedWorld;

    private bool isStale = true;
    /// <summary>
    /// Kept apart from isStale, so that the inverse is computed only when someone asks for it.
    /// </summary>
    private bool isInverseStale = true;
    private int version;
    private Matrix4x4 localToWorld;
    private Matrix4x4 worldToLocal;
    private Quaternion worldRotation;
    /// <summary>
    /// For each axis 1 or -1: the product of the scale signs from the top of the tree down to here.
    /// </summary>
    private Vector3 worldSigns;

    public virtual Vector3 LocalPosition
    {
        get
        {
            ThrowIfGone();
            return localPosition;
        }
        set
        {
            ThrowIfGone();
            if (localPosition == value) return;
            localPosition = value;
            PlacementChanged();
        }
    }

    public Vector3 Position
    {
        get => Fresh().localToWorld.Translation;
        set => LocalPosition = parent is null ? value : parent.PointToLocal(value);
    }

    public Quaternion LocalRotation
    {
        get
        {
            ThrowIfGone();
            return localRotation;
        }
        set
        {
            ThrowIfGone();
            if (localRotation == value) return;
            localRotation = value;
            PlacementChanged();
        }
    }

    public Quaternion Rotation
    {
        get => parent is null ? LocalRotation : Fresh().worldRotation;
        set => LocalRotation = parent is null ? value : parent.RotationToLocal(value);
    }

    public Vector3 LocalEuler
    {
        get => Rotations.ToEuler(LocalRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    public Vector3 Euler
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    /// <summary>
    /// For curves, which drive each angle by itself: all three as they were set, where a rotation beyond 90 degrees reads back as others.
    /// </summary>
    internal Vector3 CurvedLocalEuler
    {
        get => curvedLocal?.Read(localRotation) ?? LocalEuler;
        set
        {
            // Set first, because Keep must remember the angles together with the rotation they led
            // to. 450 degrees then reads back as 450 until LocalRotation changes.
            LocalEuler = value;
            (curvedLocal ??= new()).Keep(value, localRotation);
        }
    }

    internal Vector3 CurvedEuler
    {
        get => curvedWorld?.Read(localRotation) ?? Euler;
        set
        {
            Euler = value;
            (curvedWorld ??= new()).Keep(value, localRotation);
        }
    }

    public Vector3 LocalScale
    {
        get
        {
            ThrowIfGone();
            return localScale;
        }
        set
        {
            ThrowIfGone();
            if (localScale == value) return;
            localScale = value;
            PlacementChanged();
        }
    }

    /// <summary>As near as a size along the own axes can tell it.</summary>
    public Vector3 WorldScale
    {
        get
        {
            // Each row is where a local axis of length 1 ends up, and its dot product with the
            // turned axis gives the size. Unturned, a scale of 2 under a parent's 3 gives 6; a
            // mirrored axis gives a negative size.
            var m = Fresh().localToWorld;
            var axes = Matrix4x4.CreateFromQuaternion(worldRotation);
            return new(
                m.M11 * axes.M11 + m.M12 * axes.M12 + m.M13 * axes.M13,
                m.M21 * axes.M21 + m.M22 * axes.M22 + m.M23 * axes.M23,
                m.M31 * axes.M31 + m.M32 * axes.M32 + m.M33 * axes.M33);
        }
    }

    public Vector3 Forward
    {
        get => DirectionToWorld(Vector3.UnitZ);
        set
        {
            if (value != Vector3.Zero) Rotation = Rotations.Look(value, Vector3.UnitY);
        }
    }

    public Vector3 Up
    {
        get => DirectionToWorld(Vector3.UnitY);
        set
        {
            if (value != Vector3.Zero) Rotation = Rotations.Between(Vector3.UnitY, value);
        }
    }

    public Vector3 Right => DirectionToWorld(Vector3.UnitX);

    public Matrix4x4 LocalToWorld => Fresh().localToWorld;

    public Matrix4x4 WorldToLocal
    {
        get
        {
            // Must come before the test: when it computes anew, it also marks the inverse as
            // stale.
            Fresh();
            if (!isInverseStale) return worldToLocal;
            // Undoes the steps of Fresh in reverse: with position 10 and scale 2, world 14 becomes
            // 4 and then 2. An axis with scale 0 has no inverse and is left undivided.
            worldToLocal = Matrix4x4.CreateTranslation(-LocalPosition)
                * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Unit(localRotation)))
                * Matrix4x4.CreateScale(Inverse(localScale.X), Inverse(localScale.Y), Inverse(localScale.Z));
            if (parent is not null) worldToLocal = parent.WorldToLocal * worldToLocal;
            isInverseStale = false;
            return worldToLocal;
        }
    }

    /// <summary>Differs whenever any transform has moved whose world values somebody had read.</summary>
    internal static int Moves { get; private set; }

    /// <summary>Differs whenever the placement in the world has changed.</summary>
    public int Version => Fresh().version;

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 PointToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    /// <summary>Turns only: the length stays.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Fresh().worldRotation);
    public Vector3 DirectionToLocal(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Fresh().worldRotation));

    public void LookAt(Vector3 point, Vector3? up = null)
    {
        var direction = point - Position;
        if (direction != Vector3.Zero) Rotation = Rotations.Look(direction, up ?? Vector3.UnitY);
    }

    /// <summary>
    /// The new turn stands on the right and so acts first, about the transform's own axis;
    /// TurnAround puts it on the left, for an axis of the world.
    /// </summary>
    public void Turn(Vector3 localAxis, float degrees) => LocalRotation = Unit(LocalRotation) * AxisTurn(localAxis, degrees);

    public void TurnAround(Vector3 worldPoint, Vector3 worldAxis, float degrees)
    {
        var turn = AxisTurn(worldAxis, degrees);
        var rotation = turn * Fresh().worldRotation;
        // Turns the offset from the point: (2, 0, 0) around (1, 0, 0) by 90 degrees about y has
        // the offset (1, 0, 0), which becomes (0, 0, -1), and ends at (1, 0, -1).
        Position = worldPoint + Vector3.Transform(Position - worldPoint, turn);
        Rotation = rotation;
    }

    /// <summary>The world values of this transform and all below are computed anew when next read.</summary>
    protected void PlacementChanged()
    {
        // The walk can stop here, as all below is stale already. Several changes without a read
        // between them are counted once.
        if (isStale) return;
        isStale = true;
        Moves++;
        if (children is null) return;
        foreach (var child in children) child.PlacementChanged();
    }

    /// <summary>Whatever is up to date has parents that are.</summary>
    private Transform Fresh()
    {
        ThrowIfGone();
        if (!isStale) return this;
        // The parent's matrix, rotation and signs are used below and must be current.
        parent?.Fresh();

        var turn = Unit(localRotation);
        localToWorld = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(turn);
        // Read through the virtual property, so that an override takes effect.
        localToWorld.Translation = LocalPosition;
        worldRotation = turn;
        worldSigns = new(Sign(localScale.X), Sign(localScale.Y), Sign(localScale.Z));
        if (parent is not null)
        {
            localToWorld *= parent.localToWorld;
            worldRotation = Quaternion.Normalize(parent.worldRotation * Mirrored(turn, parent.worldSigns));
            worldSigns *= parent.worldSigns;
        }
        isStale = false;
        isInverseStale = true;
        version++;
        return this;
    }

    /// <summary>
    /// Called on the parent, as the reverse of the product in Fresh. Mirrored undoes itself when
    /// applied twice, since each sign times itself is 1.
    /// </summary>
    private Quaternion RotationToLocal(Quaternion world) =>
        Mirrored(Quaternion.Conjugate(Fresh().worldRotation) * Unit(world), worldSigns);

    /// <summary>How a rotation looks in a space whose axes are partly turned round.</summary>
    private static Quaternion Mirrored(Quaternion rotation, Vector3 signs)
    {
        if (signs == Vector3.One) return rotation;
        // For signs (-1, 1, 1) the product is -1 and the factors are (1, -1, -1): a turn about x
        // stays, and turns about y and z run the other way.
        var axis = new Vector3(rotation.X, rotation.Y, rotation.Z) * signs * (signs.X * signs.Y * signs.Z);
        return new(axis, rotation.W);
    }

    private static Quaternion AxisTurn(Vector3 axis, float degrees) => axis == Vector3.Zero
        ? Quaternion.Identity
        : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * MathF.PI / 180);

    private static Quaternion Unit(Quaternion rotation)
    {
        var length = rotation.LengthSquared();
        // A default quaternion is all zeros and cannot be normalized.
        if (length == 0) return Quaternion.Identity;
        return Math.Abs(length - 1) < 1e-7f ? rotation : Quaternion.Normalize(rotation);
    }

    /// <summary>Angles, and the rotation for which they stand.</summary>
    private sealed class KeptAngles
    {
        private Vector3 angles;
        private Quaternion rotation;

        /// <summary>
        /// Null once the rotation has become another, so that the caller falls back to computed
        /// angles.
        /// </summary>
        public Vector3? Read(Quaternion now) => now == rotation ? angles : null;

        public void Keep(Vector3 given, Quaternion now) => (angles, rotation) = (given, now);
    }

    /// <summary>
    /// 0 counts as positive, since a sign of 0 would wipe out the axis in Mirrored.
    /// </summary>
    private static float Sign(float scale) => scale < 0 ? -1 : 1;

    private static float Inverse(float scale) => scale == 0 ? 1 : 1 / scale;
}
