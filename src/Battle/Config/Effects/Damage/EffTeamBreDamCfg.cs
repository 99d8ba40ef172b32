/// <summary>
/// Gives each EffTeamBreDam the damage switches and then Percent, read once from parameter 0.
/// </summary>
public sealed class EffTeamBreDamCfg : DamageCfg<EffTeamBreDam>
{
    public readonly double Percent;

    public EffTeamBreDamCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamBreDam effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}
