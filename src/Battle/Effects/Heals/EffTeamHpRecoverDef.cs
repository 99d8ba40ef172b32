using static BattleDef;

/// <summary>Heals by the average defence of the author's side.</summary>
public sealed class EffTeamHpRecoverDef : DirectHealEffect
{
    public double Percent;

    protected override double HealPercent => Percent;

    protected override long HealBase => AverageOfSide(ETeamAvgProp.Def);
}
