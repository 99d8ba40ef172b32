public sealed class EffTeamHpRecover : BaseHpRecoverEffect
{
    public double Percent;
}
