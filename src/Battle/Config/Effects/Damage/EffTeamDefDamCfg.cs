/// <summary>
/// Reads Percent from the one required parameter and adds it to the damage switches of each
/// EffTeamDefDam.
/// </summary>
public sealed class EffTeamDefDamCfg : DamageCfg<EffTeamDefDam>
{
    public readonly double Percent;

    public EffTeamDefDamCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamDefDam effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}
