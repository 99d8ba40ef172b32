using static BattleDef;

public sealed class EffReflex : BaseEffect
{
    public double ReflexPercent;
    public EFightProp LimitPropType;
    public double LimitPropPercent;
}
