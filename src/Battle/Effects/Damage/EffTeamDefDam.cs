public sealed class EffTeamDefDam : BaseDamageEffect
{
    public double Percent;
}
