/*
 * Deals a part of a hit to a fighter that the caller names, and tells the caller how much that
 * was. PassType is only stored here; DoPassDamageTo returns the same amount whatever it holds.
 */
using static BattleDef;

public sealed class EffPassDamageToCfg : EffectCfg<EffPassDamageTo>
{
    public readonly double PassPercent;
    public readonly ETransDamageType PassType;

    public EffPassDamageToCfg(battle_effect_cfg row) : base(row, 2)
    {
        PassPercent = Plain(0);
        PassType = (ETransDamageType)Whole(1);
    }

    protected override void Fill(EffPassDamageTo effect)
    {
        effect.PassPercent = PassPercent;
        effect.PassType = PassType;
    }
}

/// <summary>The bearer is hurt whenever the author is.</summary>
public sealed class EffPassDamageTo : BaseDamageTransEffect
{
    public double PassPercent;

    /// <summary>Whether the author is spared what it passes on.</summary>
    public ETransDamageType PassType;

    public override void OnBegin() => Raise(MinusTriggerEffectState.EffPassDamageTo);

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    public long DoPassDamageTo(Fighter fighterAttack, Fighter fighterDefense, long dmgFinal)
    {
        // Stacks multiply the part: 0.3 of a hit of 100 with two stacks passes 60. The result is
        // rounded, not cut off.
        var passed = BattleScene.Round(PassPercent * dmgFinal * OverlayCount);
        CaculateTransDmgFinal(fighterAttack, fighterDefense, passed);
        return passed;
    }
}
