/// <summary>One slot of a side's pet skills.</summary>
public sealed class PetSkillData
{
    public int index;
    public long skillSid;
}
