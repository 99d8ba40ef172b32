/// <summary>
/// Keeps parameter 0 as DmgPercent, unscaled, and copies it to each EffBreDam along with the damage
/// switches.
/// </summary>
public sealed class EffBreDamCfg : DamageCfg<EffBreDam>
{
    public readonly double DmgPercent;

    public EffBreDamCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgPercent = Plain(0);
    }

    protected override void Fill(EffBreDam effect)
    {
        base.Fill(effect);
        effect.DmgPercent = DmgPercent;
    }
}
