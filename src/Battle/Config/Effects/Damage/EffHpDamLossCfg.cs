/// <summary>
/// Makes EffHpDamLoss effects from two percentages and the damage switches.
/// </summary>
public sealed class EffHpDamLossCfg : DamageCfg<EffHpDamLoss>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffHpDamLossCfg(battle_effect_cfg row) : base(row, 2)
    {
        // Index 1 comes before index 0 here because the row holds Def first and Atk second.
        DmgPercentAtk = Plain(1);
        DmgPercentDef = Plain(0);
    }

    protected override void Fill(EffHpDamLoss effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.DmgPercentDef = DmgPercentDef;
    }
}
