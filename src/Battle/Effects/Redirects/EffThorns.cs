using static BattleDef;

public sealed class EffThorns : BaseDamageTransEffect
{
    public double PassPercent;
    public ETransDamageType PassType;
    public EFightProp LimitPropType;
    public double LimitPropPercent;
}
