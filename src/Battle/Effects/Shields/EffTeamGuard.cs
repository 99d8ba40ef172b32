public sealed class EffTeamGuard : BaseGuardEffect
{
    public double Percent;
}
