public sealed class EffDmgTurnDmg : BaseDamageEffect
{
    public double Percent;
}
