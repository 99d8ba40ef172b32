public sealed class EffDmgToHeal : BaseHpRecoverEffect
{
    public double EffHpPercent;
    public double LimitPercent;
    public int HandleType;

    public long DoHpRecover(long damage) => damage;
}
