public sealed class EffSkillCostHp : BaseEffect
{
    public int CostType;
    public double Percent;
}
