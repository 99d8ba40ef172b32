/*
 * Deals a share of the author's attack as bleeding, with the share going from the row through Fill
 * into the effect.
 */
using static BattleDef;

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

/// <summary>Bleeds: a share of the author's attack at each interval. It sets off no skills.</summary>
public sealed class EffBleed : BaseDamageEffect
{
    public double DmgPercent;

    public override void InitBegin()
    {
        base.InitBegin();
        isDispatchPassiveSkillEvent = false;
        damageEffectType = DamageEffectType.Bleed;
    }

    /// <summary>
    /// A negative attack counts as 0, so the damage can't turn negative through it. Attack 1000 at
    /// 0.2 with a diff of 3 gives 600.
    /// </summary>
    public override double CaculateDmg1_2(int diff) => Math.Max(0, attackAtk) * DmgPercent * diff;

    /// <summary>
    /// Calls the overload with two arguments, which compares the type asked for with Bleed.
    /// </summary>
    public override bool DoIgnite(IgniteDotType igniteDoteType) => DoIgnite(igniteDoteType, IgniteDotType.Bleed);
}
