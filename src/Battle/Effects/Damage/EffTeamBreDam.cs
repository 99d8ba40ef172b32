public sealed class EffTeamBreDam : BaseDamageEffect
{
    public double Percent;
}
