/// <summary>
/// Deals the same damage as EffDamage, whose formula it inherits, but with the passive skill events
/// switched off.
/// </summary>
public sealed class EffDamageNotHitCfg : DamageCfg<EffDamageNotHit>
{
    public readonly double SkillDmgR;

    public EffDamageNotHitCfg(battle_effect_cfg row) : base(row, 1)
    {
        SkillDmgR = Plain(0);
    }

    protected override void Fill(EffDamageNotHit effect)
    {
        base.Fill(effect);
        effect.SkillDmgR = SkillDmgR;
    }
}

/// <summary>A hit that sets off no skills.</summary>
public sealed class EffDamageNotHit : EffDamage
{
    public override void InitBegin()
    {
        base.InitBegin();
        // Set after the base call, so that this value is the one that stays.
        isDispatchPassiveSkillEvent = false;
    }
}
