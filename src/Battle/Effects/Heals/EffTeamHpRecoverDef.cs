public sealed class EffTeamHpRecoverDef : BaseHpRecoverEffect
{
    public double Percent;
}
