/// <summary>
/// Makes EffBleed effects that carry the damage switches and parameter 0, which is 0 for an empty
/// row.
/// </summary>
public sealed class EffBleedCfg : DamageCfg<EffBleed>
{
    public readonly double DmgPercent;

    public EffBleedCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgPercent = Plain(0);
    }

    protected override void Fill(EffBleed effect)
    {
        base.Fill(effect);
        effect.DmgPercent = DmgPercent;
    }
}
