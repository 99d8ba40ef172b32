namespace Game.Cameras.Stages;

/// <summary>A node that stands for several targets, each with a weight and a size.</summary>
public class VCETargetGroup : Component, IFieldCheck
{
    private const float Epsilon = 0.0001f;

    public PositionMode m_PositionMode;
    public RotationMode m_RotationMode;
    public UpdateMethod m_UpdateMethod = UpdateMethod.LateUpdate;
    public Target[] m_Targets = [];

    /// <summary>
    /// Largest extent of the last box, used again when no member has enough weight to build a new
    /// one.
    /// </summary>
    private float m_lastRadius;

    public enum PositionMode
    {
        GroupCenter = 0,
        GroupAverage = 1,
    }

    public enum RotationMode
    {
        Manual = 0,
        GroupAverage = 1,
    }

    public enum UpdateMethod
    {
        Update = 0,
        FixedUpdate = 1,
        LateUpdate = 2,
    }

    public bool IsEmpty
    {
        get
        {
            foreach (var member in m_Targets)
                if (member.Counts) return false;
            return true;
        }
    }

    /// <summary>Around all members. The lighter one is, the nearer to the middle it counts.</summary>
    public Bounds BoundingBox => Enclose(Matrix4x4.Identity, isWorld: true);

    /// <summary>The same as an observer of the given pose sees it.</summary>
    public Bounds GetViewSpaceBoundingBox(in Matrix4x4 mView) =>
        Enclose(Matrix4x4.Invert(mView, out var toObserver) ? toObserver : Matrix4x4.Identity, isWorld: false);

    void IFieldCheck.CheckFields()
    {
        // Target is a struct, so the entries are changed through the array; a loop variable would
        // hold only a copy.
        for (var i = 0; i < m_Targets.Length; i++)
            (m_Targets[i].weight, m_Targets[i].radius) = (Math.Max(0, m_Targets[i].weight), Math.Max(0, m_Targets[i].radius));
    }

    protected override void OnUpdate() => UpdateTransform(UpdateMethod.Update);
    protected override void OnFixedStep() => UpdateTransform(UpdateMethod.FixedUpdate);
    protected override void OnLateUpdate() => UpdateTransform(UpdateMethod.LateUpdate);

    private void UpdateTransform(UpdateMethod now)
    {
        // With nobody to follow, the node keeps its last pose.
        if (now != m_UpdateMethod || IsEmpty) return;
        Transform.Position = m_PositionMode == PositionMode.GroupAverage ? CalculateAveragePosition(out _) : BoundingBox.Center;
        if (m_RotationMode == RotationMode.GroupAverage) Transform.Rotation = CalculateAverageOrientation();
    }

    private Vector3 CalculateAveragePosition(out float averageWeight)
    {
        var (sum, weight, count) = (Vector3.Zero, 0f, 0);
        foreach (var member in m_Targets)
        {
            if (!member.Counts) continue;
            sum += member.target!.Position * member.weight;
            weight += member.weight;
            count++;
        }
        // The mean over counting members only. Weights 1 and 3 at x = 0 and x = 4 give a mean
        // weight of 2 and a position of 12 / 4 = 3.
        averageWeight = count > 0 ? weight / count : 0;
        // Each counting weight is above Epsilon, so the sum is not zero here. Without any, the
        // node's own position stands in.
        return count > 0 ? sum / weight : Transform.Position;
    }

    private Quaternion CalculateAverageOrientation()
    {
        // All zeros and not the identity, which would pull the average towards no turn at all.
        var sum = default(Quaternion);
        foreach (var member in m_Targets)
        {
            if (member.target == null) continue;
            // two quaternions stand for each rotation: the nearer one counts
            var turn = member.target.Rotation;
            sum += (Quaternion.Dot(sum, turn) < 0 ? -turn : turn) * member.weight;
        }
        // Bringing the sum to unit length makes a division by the total weight needless.
        var unit = sum.Normalized();
        return new(unit.X, unit.Y, unit.Z, unit.W);
    }

    private Bounds Enclose(in Matrix4x4 space, bool isWorld)
    {
        var center = Vector3.Transform(CalculateAveragePosition(out var averageWeight), space);
        var box = new Bounds(center, new(m_lastRadius));
        if (averageWeight > Epsilon)
        {
            var isFirst = true;
            foreach (var member in m_Targets)
            {
                if (member.target == null) continue;
                // Weights 1 and 3 have a mean of 2, so the lighter member gets a share of 0.5 and
                // counts halfway between the centre and its place. One at or above the mean counts
                // where it stands.
                var share = member.weight < averageWeight - Epsilon ? member.weight / averageWeight : 1;
                var place = Vector3.Lerp(center, Vector3.Transform(member.target.Position, space), share);
                // The share shrinks the radius in world space only; an observer's box keeps it
                // whole.
                var own = new Bounds(place, new(member.radius * (isWorld ? share : 1)));
                // The first member replaces the starting box. Were that one included, the old size
                // would stay in and the box could not shrink.
                box = isFirst ? own : box.Include(own);
                isFirst = false;
            }
        }
        m_lastRadius = Math.Max(box.Extents.X, Math.Max(box.Extents.Y, box.Extents.Z));
        return box;
    }

    [Stored]
    public record struct Target
    {
        public Transform? target;
        public float weight;
        public float radius;

        /// <summary>
        /// The lower limit on the weight is what keeps the average from dividing by zero.
        /// </summary>
        internal readonly bool Counts => target != null && weight > Epsilon;
    }
}
