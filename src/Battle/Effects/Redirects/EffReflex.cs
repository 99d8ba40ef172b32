/*
 * Holds back a hit on the bearer and lets it go when the effect ends. Fill makes the bearer's last
 * attacker the author. OnBegin empties the catch and listens for a break, and OnEnd fires the
 * EffReflex event to whatever was registered on it. A break removes those handlers first, so the
 * later end gives nothing back.
 */
using static BattleDef;

/// <summary>The hit goes back to whoever has hurt the bearer last.</summary>
public sealed class EffReflexCfg : EffectCfg<EffReflex>
{
    public readonly double ReflexPercent;
    public readonly int LimitAttrType;
    public readonly double LimitAttrPercent;

    public EffReflexCfg(battle_effect_cfg row) : base(row, 3)
    {
        ReflexPercent = Plain(0);
        LimitAttrType = Whole(1);
        LimitAttrPercent = Plain(2);
    }

    protected override void Fill(EffReflex effect)
    {
        if (effect.BindSceneObject is Fighter { Data: { } data }) effect.AuthorUid = data[EFightProp.LastAttacker];
        effect.ReflexPercent = ReflexPercent;
        // Only 1 selects MaxHp; every other value falls to Atk.
        effect.LimitPropType = LimitAttrType == 1 ? EFightProp.MaxHp : EFightProp.Atk;
        effect.LimitPropPercent = LimitAttrPercent;
    }
}

/// <summary>Catches one hit on the bearer and gives it back when it ends, unless it is broken before.</summary>
public sealed class EffReflex : BaseEffect
{
    public Fighter? Defense;
    public double ReflexPercent;
    public EFightProp LimitPropType;
    public double LimitPropPercent;

    /// <summary>What it has caught.</summary>
    public long Damage;

    /// <summary>
    /// Created once per effect and used for both Hear and Unhear, so a new begin allocates no
    /// delegate.
    /// </summary>
    private readonly Action onBreak;

    public EffReflex() => onBreak = OnBreak;

    public override void OnBegin()
    {
        Damage = 0;
        // Handlers left from an earlier run must not fire for this one.
        RemoveEvent(ESceneObjectEvent.EffReflex);
        Defense = BindSceneObject as Fighter;
        Defense?.Hear(ESceneObjectEvent.EffBreak, onBreak);
    }

    public override void OnEnd()
    {
        // Has to come before the removal below, which would leave nobody to hear it.
        DispatchEvent(ESceneObjectEvent.EffReflex);
        RemoveEvent(ESceneObjectEvent.EffReflex);
        Defense?.Unhear(ESceneObjectEvent.EffBreak, onBreak);
        Defense = null;
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        // The damage counts only while a handler still waits for it; after a break 0 is written.
        writer.Write("caught", ContainedEvent(ESceneObjectEvent.EffReflex) ? Damage : 0);
    }

    private void OnBreak()
    {
        RemoveEvent(ESceneObjectEvent.EffReflex);
        Defense?.Unhear(ESceneObjectEvent.EffBreak, onBreak);
    }
}
