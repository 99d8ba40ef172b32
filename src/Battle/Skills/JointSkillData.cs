/// <summary>One slot of a side's joint skills.</summary>
public sealed class JointSkillData
{
    public int index;
    public long skillSid;
}
