/// <summary>
/// Copies DmgPercent, read from parameter 0, to each EffFire once the base has set the damage
/// switches.
/// </summary>
public sealed class EffFireCfg : DamageCfg<EffFire>
{
    public readonly double DmgPercent;

    public EffFireCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgPercent = Plain(0);
    }

    protected override void Fill(EffFire effect)
    {
        base.Fill(effect);
        effect.DmgPercent = DmgPercent;
    }
}
