using static BattleDef;

public sealed class EffExtraDamage : BaseDamageTransEffect
{
    public double Percent;
    public EExtraDamageSourceType SourceType;
}
