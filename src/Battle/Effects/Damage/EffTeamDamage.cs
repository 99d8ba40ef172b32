public sealed class EffTeamDamage : BaseDamageEffect
{
    public double Percent;
}
