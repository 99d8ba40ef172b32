public sealed class EffAverageHeal : BaseHpRecoverEffect
{
    public int AverageType;
}
