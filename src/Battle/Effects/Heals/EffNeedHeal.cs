using static BattleDef;

public sealed class EffNeedHeal : BaseEffect
{
    public ENeedHealCalculateType CalculateType;
    public double Percent;
    public ENeedHealResultType ResultType;

    public long Block(long addValue) => 0;

    public long Collect(long addValue) => 0;
}
