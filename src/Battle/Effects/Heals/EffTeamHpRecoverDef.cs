/*
 * Heals by a percentage of the average defence of the author's side.
 */
using static BattleDef;

public sealed class EffTeamHpRecoverDefCfg : EffectCfg<EffTeamHpRecoverDef>
{
    public readonly double Percent;

    public EffTeamHpRecoverDefCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamHpRecoverDef effect) => effect.Percent = Percent;
}

/// <summary>Heals by the average defence of the author's side.</summary>
public sealed class EffTeamHpRecoverDef : DirectHealEffect
{
    public double Percent;

    protected override double HealPercent => Percent;

    /// <summary>
    /// The average is asked for at each read rather than kept from the begin, so it can change
    /// between heals.
    /// </summary>
    protected override long HealBase => AverageOfSide(ETeamAvgProp.Def);
}
