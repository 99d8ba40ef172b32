/// <summary>
/// Gives each EffTeamHpRecover the row's first parameter as Percent, kept as a plain number.
/// </summary>
public sealed class EffTeamHpRecoverCfg : EffectCfg<EffTeamHpRecover>
{
    public readonly double Percent;

    public EffTeamHpRecoverCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamHpRecover effect) => effect.Percent = Percent;
}
