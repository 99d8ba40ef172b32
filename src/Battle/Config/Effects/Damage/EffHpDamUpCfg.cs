/// <summary>
/// Makes EffHpDamUp effects from two percentages and the damage switches.
/// </summary>
public sealed class EffHpDamUpCfg : DamageCfg<EffHpDamUp>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffHpDamUpCfg(battle_effect_cfg row) : base(row, 2)
    {
        // Atk is the second parameter and Def the first, the reverse of the field order.
        DmgPercentAtk = Plain(1);
        DmgPercentDef = Plain(0);
    }

    protected override void Fill(EffHpDamUp effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.DmgPercentDef = DmgPercentDef;
    }
}
