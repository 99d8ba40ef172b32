using static BattleDef;

public sealed class EffPoisoningCfg : DamageCfg<EffPoisoning>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffPoisoningCfg(battle_effect_cfg row) : base(row, 2)
    {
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
