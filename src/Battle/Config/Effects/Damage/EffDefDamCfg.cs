/// <summary>
/// Makes EffDefDam effects with the damage switches and DmgPercent, the row's one required
/// parameter.
/// </summary>
public sealed class EffDefDamCfg : DamageCfg<EffDefDam>
{
    public readonly double DmgPercent;

    public EffDefDamCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgPercent = Plain(0);
    }

    protected override void Fill(EffDefDam effect)
    {
        base.Fill(effect);
        effect.DmgPercent = DmgPercent;
    }
}
