/*
 * Sizes each stack of a shield as Percent times the average Atk of a side; Enlarge then applies
 * the bearer's shield bonus, spends a use of it and rounds.
 */
using static BattleDef;

public sealed class EffTeamGuardCfg : EffectCfg<EffTeamGuard>
{
    public readonly double Percent;

    public EffTeamGuardCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamGuard effect) => effect.Percent = Percent;
}

/// <summary>A shield by the average attack of the author's side.</summary>
public sealed class EffTeamGuard : BaseGuardEffect
{
    public double Percent;

    public override long CaculateDmgDR() => Enlarge(Percent * AverageOfSide(ETeamAvgProp.Atk));
}
