/// <summary>
/// Makes EffTeamHpRecoverDef effects with Percent from parameter 0, or 0 without one.
/// </summary>
public sealed class EffTeamHpRecoverDefCfg : EffectCfg<EffTeamHpRecoverDef>
{
    public readonly double Percent;

    public EffTeamHpRecoverDefCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamHpRecoverDef effect) => effect.Percent = Percent;
}
