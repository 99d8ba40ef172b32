using static BattleDef;

/// <summary>A shield by the average attack of the author's side.</summary>
public sealed class EffTeamGuard : BaseGuardEffect
{
    public double Percent;

    public override long CaculateDmgDR() => Enlarge(Percent * AverageOfSide(ETeamAvgProp.Atk));
}
