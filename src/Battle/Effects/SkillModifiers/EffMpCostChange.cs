public sealed class EffMpCostChange : BaseEffect
{
    public int ChangeMp;
    public HashSet<long>? ChangeSkillId;
}
