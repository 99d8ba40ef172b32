/// <summary>
/// Reads a percentage from parameter 0, and Fill adds it after the damage base class has filled its
/// part.
/// </summary>
public sealed class EffSplitDamageCfg : DamageCfg<EffSplitDamage>
{
    public readonly double Percent;

    public EffSplitDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffSplitDamage effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}
