using static BattleDef;

public sealed class EffPassDamageTo : BaseDamageTransEffect
{
    public double PassPercent;
    public ETransDamageType PassType;
}
