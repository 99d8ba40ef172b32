/// <summary>The button of a skill that the whole side casts.</summary>
public sealed partial class JointSkillItem : Component
{
    [NotStored] public LumoImage? BG;

    public void GuideSetDragPos(int guideId, Vector3 dragPos) { }

    public void GuideDisableCancelOnce() { }
}
