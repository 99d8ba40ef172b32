/// <summary>
/// Reads a percentage from parameter 0 at construction, and Fill hands it on.
/// </summary>
public sealed class EffTeamGuardCfg : EffectCfg<EffTeamGuard>
{
    public readonly double Percent;

    public EffTeamGuardCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamGuard effect) => effect.Percent = Percent;
}
