/*
 * Passes a part of a hit on the bearer to the other holders of the effect. Raise in OnBegin is
 * paired with Lower in OnEnd, and DoPassDamage hurts each holder in turn and then uses up one
 * trigger.
 */
using static BattleDef;

public sealed class EffPassDamageCfg : EffectCfg<EffPassDamage>
{
    public readonly double PassPercent;

    public EffPassDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        PassPercent = Plain(0);
    }

    protected override void Fill(EffPassDamage effect) => effect.PassPercent = PassPercent;
}

/// <summary>A hit on the bearer also hurts all others who carry the same effect from the same author.</summary>
public sealed class EffPassDamage : BaseDamageTransEffect
{
    public double PassPercent;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        Raise(MinusTriggerEffectState.EffPassDamage);
    }

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    public void DoPassDamage(Fighter fighterAttack, long dmgFinal)
    {
        // Taken before any damage is dealt, since that can end this effect before its trigger is
        // counted.
        var use = new EffectRef(this);
        // Each holder takes this whole amount, not a split of it. The cast drops the fraction:
        // 0.25 of 10 with one stack passes 2.
        var passed = (long)(PassPercent * dmgFinal * OverlayCount);
        var holders = TakeHolders();
        for (var i = 0; i < holders.Count; i++) CaculateTransDmgFinal(fighterAttack, holders[i], passed);
        Scene.Pool.Release(holders);
        use.MinusTriggerCount();
    }
}
