public sealed class EffHealToDmg : BaseDamageEffect
{
    public double EffTurnPercent;
    public double LimitPercent;
    public int HandleType;

    public long DoHealToDmg(long heal) => heal;
}
