using static BattleDef;

/// <summary>Damage over time by the victim's maximum, up to a part of the author's attack. It sets off no skills.</summary>
public sealed class EffPoisoning : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double DmgPercentDef;

    public override void InitBegin()
    {
        base.InitBegin();
        isDispatchPassiveSkillEvent = false;
        damageEffectType = DamageEffectType.Poisoning;
    }

    public override double CaculateDmg1_2(int diff) => DmgPercentDef * Defense!.Data[EFightProp.MaxHp] * diff; // a hit has one

    public override double LimitDmg5(double dmg5, int diff) => Math.Min(dmg5, Math.Max(0, attackAtk) * DmgPercentAtk * diff);

    public override bool DoIgnite(IgniteDotType igniteDoteType) => DoIgnite(igniteDoteType, IgniteDotType.Poisoning);
}
