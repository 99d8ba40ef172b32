/*
 * Answers a hit with damage that is capped by a property of one fighter. Raise in OnBegin is
 * paired with Lower in OnEnd, and DoThorns works out the amount, deals it from its first fighter
 * to its second and returns what the caller may spare.
 */
using static BattleDef;

public sealed class EffThornsCfg : DamageCfg<EffThorns>
{
    public readonly double PassPercent;
    public readonly ETransDamageType PassType;
    public readonly int LimitAttrType;
    public readonly double LimitAttrPercent;

    public EffThornsCfg(battle_effect_cfg row) : base(row, 4)
    {
        PassPercent = Plain(0);
        PassType = (ETransDamageType)Whole(1);
        LimitAttrType = Whole(2);
        LimitAttrPercent = Plain(3);
    }

    protected override void Fill(EffThorns effect)
    {
        base.Fill(effect);
        effect.PassPercent = PassPercent;
        effect.PassType = PassType;
        // Only 1 caps by MaxHp; every other value caps by Atk.
        effect.LimitPropType = LimitAttrType == 1 ? EFightProp.MaxHp : EFightProp.Atk;
        effect.LimitPropPercent = LimitAttrPercent;
    }
}

/// <summary>Hurts whoever hits the bearer.</summary>
public sealed class EffThorns : BaseDamageTransEffect
{
    public double PassPercent;
    public ETransDamageType PassType;
    public EFightProp LimitPropType;
    public double LimitPropPercent;

    public override void OnBegin() => Raise(MinusTriggerEffectState.EffThorns);

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    /// <summary>Returns what the bearer is spared: the amount before its cap.</summary>
    public long DoThorns(Fighter fighterAttack, Fighter fighterDenfense, long dmgFinal)
    {
        // With Atk 1000, a limit of 0.1, a pass of 0.5, one stack and a hit of 400, the cap is 100
        // and the part 200. So 100 is dealt, yet 200 is returned, or 0 for Ignore.
        var limit = BattleScene.Round(LimitPropPercent * fighterAttack.Data[LimitPropType] * OverlayCount);
        var back = BattleScene.Round(PassPercent * dmgFinal * OverlayCount);
        var isKept = PassType == ETransDamageType.Ignore;
        CaculateTransDmgFinal(fighterAttack, fighterDenfense, Math.Min(limit, back));
        return isKept ? 0 : back;
    }
}
