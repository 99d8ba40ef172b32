using static BattleDef;

public sealed class EffPartDamageCfg : EffectCfg<EffPartDamage>
{
    public readonly double DamagePercent;

    public EffPartDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        DamagePercent = Plain(0);
    }

    protected override void Fill(EffPartDamage effect) => effect.DamagePercent = DamagePercent;
}

/// <summary>The author takes a part of the bearer's damage.</summary>
public sealed class EffPartDamage : BaseDamageTransEffect
{
    public double DamagePercent;

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        Defense = BindSceneObject as Fighter;
        Raise(MinusTriggerEffectState.EffPartDamage);
    }

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    /// <summary>Returns what the bearer keeps.</summary>
    /// <param name="fighterAttack">Who has hit.</param>
    /// <param name="fighterAttackProps">The attacker's numbers.</param>
    /// <param name="dmgTypes">The ways in which the hit hurts.</param>
    /// <param name="OriginDmgFinal">The whole hit, from which every part is taken.</param>
    /// <param name="dmgFinal">What other parts have left of it.</param>
    public long DoPartDamage(Fighter fighterAttack, long[] fighterAttackProps, DamageType[] dmgTypes, long OriginDmgFinal, long dmgFinal)
    {
        var part = Math.Min((long)(DamagePercent * OriginDmgFinal * OverlayCount), dmgFinal);
        if (Attack != null) CaculateTransDmg3_Final(fighterAttack, Attack, fighterAttackProps, dmgTypes, part);
        return Math.Max(0, dmgFinal - part);
    }
}
