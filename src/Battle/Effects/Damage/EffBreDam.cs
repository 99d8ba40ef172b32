/*
 * Deals damage from the author's Bre property instead of the attack, scaled by the share that Fill
 * copies from the row.
 */
using static BattleDef;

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

/// <summary>A hit by the author's break.</summary>
public sealed class EffBreDam : BaseDamageEffect
{
    public double DmgPercent;

    /// <summary>
    /// Bre 200 at 1.5 with a diff of 2 gives 600.
    /// </summary>
    public override double CaculateDmg1_2(int diff) => (double)AttackProps![(int)EFightProp.Bre] * DmgPercent * diff; // a hit has them
}
