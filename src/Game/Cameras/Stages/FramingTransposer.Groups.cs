namespace Game.Cameras.Stages;

// A group is brought into the picture by distance, by lens, or by distance first.
public partial class FramingTransposer
{
    private const float WidestView = 179;

    public FramingMode m_GroupFramingMode = FramingMode.HorizontalAndVertical;
    public AdjustmentMode m_AdjustmentMode = AdjustmentMode.DollyThenZoom;

    /// <summary>The share of the screen that the group fills.</summary>
    public float m_GroupFramingSize = 0.8f;
    public float m_MaxDollyIn = 5000;
    public float m_MaxDollyOut = 5000;
    public float m_MinimumDistance = 1;
    public float m_MaximumDistance = 5000;
    public float m_MinimumFOV = 3;
    public float m_MaximumFOV = 60;
    public float m_MinimumOrthoSize = 1;
    public float m_MaximumOrthoSize = 100;

    private float m_prevTargetHeight;

    public enum FramingMode
    {
        Horizontal = 0,
        Vertical = 1,
        HorizontalAndVertical = 2,
        None = 3,
    }

    public enum AdjustmentMode
    {
        ZoomOnly = 0,
        DollyOnly = 1,
        DollyThenZoom = 2,
    }

    /// <summary>On the target's node.</summary>
    public VCETargetGroup? TargetGroup => FollowTarget?.Node.Get<VCETargetGroup>();

    // The group as the last step saw it.
    public Bounds m_LastBounds { get; set; }
    public Matrix4x4 m_lastBoundsMatrix { get; set; }

    /// <summary>Sets the lens and tells how much farther in depth the camera goes.</summary>
    public float AdjustCameraDepthAndLensForGroupFraming(VCETargetGroup group, float targetZ, float deltaTime)
    {
        if (extension is not { } state || Main is not { } lens) return 0;
        var box = group.BoundingBox;
        var before = box.Center - Vector3.Transform(Vector3.UnitZ, state.RawOrientation) * box.Extents.Length();
        m_lastBoundsMatrix = Matrix4x4.CreateFromQuaternion(state.RawOrientation) * Matrix4x4.CreateTranslation(before);
        m_LastBounds = group.GetViewSpaceBoundingBox(m_lastBoundsMatrix);
        var height = GetTargetHeight(m_LastBounds);
        if (deltaTime >= 0) height = m_prevTargetHeight + Damper.Damp(height - m_prevTargetHeight, m_ZDamping, deltaTime);
        m_prevTargetHeight = height;

        var (offset, depth) = (0f, m_LastBounds.Extents.Z);
        if (!lens.Orthographic && m_AdjustmentMode != AdjustmentMode.ZoomOnly)
        {
            var distance = height / (2 * MathF.Tan(float.DegreesToRadians(lens.FieldOfView) / 2)) + depth;
            distance = MathEx.Clamp(distance, targetZ - m_MaxDollyIn, targetZ + m_MaxDollyOut);
            offset = MathEx.Clamp(distance, m_MinimumDistance, m_MaximumDistance) - targetZ;
            if (m_AdjustmentMode == AdjustmentMode.DollyOnly) return -offset;
        }
        var near = targetZ + offset - depth;
        var view = near > Epsilon ? float.RadiansToDegrees(2 * MathF.Atan(height / (2 * near))) : WidestView;
        lens.FieldOfView = MathEx.Clamp(view, m_MinimumFOV, m_MaximumFOV);
        lens.OrthographicSize = MathEx.Clamp(height / 2, m_MinimumOrthoSize, m_MaximumOrthoSize);
        return -offset;
    }

    /// <summary>Of the picture that has the group in it.</summary>
    public float GetTargetHeight(Bounds b)
    {
        var share = Math.Max(Epsilon, m_GroupFramingSize);
        var (byWidth, byHeight) = (2 * b.Extents.X / (share * (Main?.Aspect ?? 1)), 2 * b.Extents.Y / share);
        return m_GroupFramingMode switch
        {
            FramingMode.Horizontal => byWidth,
            FramingMode.Vertical => byHeight,
            _ => Math.Max(byWidth, byHeight),
        };
    }

    private void CheckGroupFields()
    {
        m_GroupFramingSize = Math.Max(m_GroupFramingSize, Epsilon);
        (m_MaxDollyIn, m_MaxDollyOut) = (Math.Max(m_MaxDollyIn, 0), Math.Max(m_MaxDollyOut, 0));
        m_MinimumDistance = Math.Max(m_MinimumDistance, 0);
        m_MaximumDistance = Math.Max(m_MaximumDistance, m_MinimumDistance);
        m_MinimumFOV = Math.Max(m_MinimumFOV, 1);
        m_MaximumFOV = MathEx.Clamp(m_MaximumFOV, m_MinimumFOV, WidestView);
        m_MinimumOrthoSize = Math.Max(m_MinimumOrthoSize, kMinimumCameraDistance);
        m_MaximumOrthoSize = Math.Max(m_MaximumOrthoSize, m_MinimumOrthoSize);
    }
}
