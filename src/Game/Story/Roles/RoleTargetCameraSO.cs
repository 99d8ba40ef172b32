namespace Game.Story.Roles;

/// <summary>Where a role stands before the camera.</summary>
public sealed class RoleTargetCameraSO : DataAsset
{
    /// <summary>How much lower than its place it stands.</summary>
    public float RolePivotOffsetY;

    /// <summary>y: above the camera; z: how far away, for a field of view of 90 degrees.</summary>
    public Vector3 ToCameraVec = new(0, 0, 1);

    /// <summary>The role is smaller by this.</summary>
    public float Scale = 1;
    public float ScaleFov = 1;
}
