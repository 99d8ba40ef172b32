/// <summary>
/// Makes EffPoisoning effects from two percentages and the damage switches.
/// </summary>
public sealed class EffPoisoningCfg : DamageCfg<EffPoisoning>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffPoisoningCfg(battle_effect_cfg row) : base(row, 2)
    {
        // The row stores Def at 0 and Atk at 1; swapping the indexes would exchange the two
        // shares.
        DmgPercentAtk = Plain(1);
        DmgPercentDef = Plain(0);
    }

    protected override void Fill(EffPoisoning effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.DmgPercentDef = DmgPercentDef;
    }
}
