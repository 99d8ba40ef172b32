namespace Game.Story.Dialogue;

/// <summary>What a role does for a while.</summary>
public sealed class Dialogue3DRoleState
{
    public EStoryRolePose Pose;
    public EStoryRoleMood Mood;
    public EStoryRoleAction Action;

    /// <summary>Without one the clip decides.</summary>
    public float Time = -1;
    public float Angle = -1;
    public string EffectPath = "";
}
