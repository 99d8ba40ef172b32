/*
 * Deals damage from the author's Def property instead of the attack, scaled by the share that Fill
 * copies from the row.
 */
using static BattleDef;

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

/// <summary>A hit by the author's defence.</summary>
public sealed class EffDefDam : BaseDamageEffect
{
    public double DmgPercent;

    /// <summary>
    /// Def 300 at 0.5 with a diff of 2 gives 300.
    /// </summary>
    public override double CaculateDmg1_2(int diff) => (double)AttackProps![(int)EFightProp.Def] * DmgPercent * diff; // a hit has them
}
