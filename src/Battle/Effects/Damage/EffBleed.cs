using static BattleDef;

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

    public override double CaculateDmg1_2(int diff) => Math.Max(0, attackAtk) * DmgPercent * diff;

    public override bool DoIgnite(IgniteDotType igniteDoteType) => DoIgnite(igniteDoteType, IgniteDotType.Bleed);
}
