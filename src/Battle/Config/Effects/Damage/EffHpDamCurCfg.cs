/// <summary>
/// Makes EffHpDamCur effects from two percentages and the damage switches.
/// </summary>
public sealed class EffHpDamCurCfg : DamageCfg<EffHpDamCur>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffHpDamCurCfg(battle_effect_cfg row) : base(row, 2)
    {
        // The row lists the Def percentage first, so { 0.1, 2 } gives Def 0.1 and Atk 2.
        DmgPercentAtk = Plain(1);
        DmgPercentDef = Plain(0);
    }

    protected override void Fill(EffHpDamCur effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.DmgPercentDef = DmgPercentDef;
    }
}
