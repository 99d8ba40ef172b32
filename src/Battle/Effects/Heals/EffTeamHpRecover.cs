using static BattleDef;

/// <summary>Heals by the average attack of the author's side.</summary>
public sealed class EffTeamHpRecover : DirectHealEffect
{
    public double Percent;

    protected override double HealPercent => Percent;

    protected override long HealBase => AverageOfSide(ETeamAvgProp.Atk);
}
