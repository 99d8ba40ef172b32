public sealed class EffAtk : BaseDamageEffect
{
    public double EffAtkPercent;
}
