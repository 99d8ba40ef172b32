public sealed class EffOverHealTurnGuard : BaseGuardEffect
{
    public double TransPercent;
    public double TransTime;
    public long[]? BuffIds;
}
