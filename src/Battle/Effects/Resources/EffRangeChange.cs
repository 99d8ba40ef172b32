using static BattleDef;

public sealed class EffRangeChange : BaseEffect
{
    public double RangeValue;
    public ESkillType SkillPos;
}
