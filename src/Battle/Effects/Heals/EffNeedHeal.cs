using static BattleDef;

public sealed class EffNeedHeal : BaseEffect
{
    public ENeedHealCalculateType CalculateType;
    public double Percent;
    public ENeedHealResultType ResultType;
}
