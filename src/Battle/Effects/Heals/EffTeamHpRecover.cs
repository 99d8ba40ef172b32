/*
 * Heals by a percentage of the average attack of the author's side.
 */
using static BattleDef;

public sealed class EffTeamHpRecoverCfg : EffectCfg<EffTeamHpRecover>
{
    public readonly double Percent;

    public EffTeamHpRecoverCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamHpRecover effect) => effect.Percent = Percent;
}

/// <summary>Heals by the average attack of the author's side.</summary>
public sealed class EffTeamHpRecover : DirectHealEffect
{
    public double Percent;

    protected override double HealPercent => Percent;

    /// <summary>
    /// Nothing is stored here, so each read asks for the average again and can differ from the
    /// last.
    /// </summary>
    protected override long HealBase => AverageOfSide(ETeamAvgProp.Atk);
}
