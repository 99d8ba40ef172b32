/*
 * Deals a share of the author's attack as burning, with the share going from the row through Fill
 * into the effect.
 */
using static BattleDef;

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

/// <summary>Burns: a share of the author's attack at each interval. It sets off no skills.</summary>
public sealed class EffFire : BaseDamageEffect
{
    public double DmgPercent;

    public override void InitBegin()
    {
        base.InitBegin();
        isDispatchPassiveSkillEvent = false;
        damageEffectType = DamageEffectType.Fire;
    }

    /// <summary>
    /// A negative attack counts as 0. Attack 1000 at 0.1 with a diff of 2 gives 200.
    /// </summary>
    public override double CaculateDmg1_2(int diff) => Math.Max(0, attackAtk) * DmgPercent * diff;

    /// <summary>
    /// An effect that has begun but has no victim refuses to ignite; otherwise the overload with
    /// two arguments compares the type with Fire.
    /// </summary>
    public override bool DoIgnite(IgniteDotType igniteDoteType) => !(IsBegin && Defense == null) && DoIgnite(igniteDoteType, IgniteDotType.Fire);
}
