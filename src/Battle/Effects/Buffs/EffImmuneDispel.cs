/*
 * Protects matching effects of the bearer by setting their IsDispel, which the dispelling code
 * reads as a bar. OnBegin marks those already there and then listens for new ones through
 * EffectBegin. lstEffect remembers what this effect marked itself, so that OnEffectEnd and OnEnd
 * take back only those marks.
 */
using static BattleDef;

public sealed class EffImmuneDispelCfg : EffectCfg<EffImmuneDispel>
{
    public readonly EImmuneDispelType dispelType;
    public readonly ESkillEffectType[]? effectTypes;
    public readonly EEffectTransType[]? transTypes;

    public EffImmuneDispelCfg(battle_effect_cfg row) : base(row, 2)
    {
        dispelType = (EImmuneDispelType)Whole(0);
        // Only the list that fits dispelType is read; the other stays null.
        effectTypes = dispelType == EImmuneDispelType.EffectType ? ListFrom(1, value => (ESkillEffectType)value) : null;
        transTypes = dispelType == EImmuneDispelType.SubtractAddControl ? ListFrom(1, value => (EEffectTransType)value) : null;
    }

    protected override void Fill(EffImmuneDispel effect)
    {
        effect.dispelType = dispelType;
        effect.effectTypes = effectTypes;
        effect.transTypes = transTypes;
    }
}

/// <summary>Other effects of the bearer cannot be dispelled while this one lasts.</summary>
public sealed class EffImmuneDispel : BaseEffect
{
    public EImmuneDispelType dispelType;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;
    public Fighter? Defense;
    private readonly List<EffectRef> lstEffect = [];

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter) return;
        var effects = fighter.Effect.AllEffects.Values;
        for (var i = 0; i < effects.Count; i++) DoImmune(effects[i]);
        // DoImmune may meet an effect a second time here without harm, because it leaves alone
        // whatever is marked already.
        fighter.Hear<BaseEffect>(ESceneObjectEvent.EffectBegin, DoImmune);
        fighter.Hear<BaseEffect>(ESceneObjectEvent.EffectEnd, OnEffectEnd);
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        // The listeners go first, so that nothing new is marked while the marks are being removed.
        fighter.Unhear<BaseEffect>(ESceneObjectEvent.EffectBegin, DoImmune);
        fighter.Unhear<BaseEffect>(ESceneObjectEvent.EffectEnd, OnEffectEnd);
        foreach (var entry in lstEffect)
        {
            if (entry.IsLive)
                entry.Effect!.IsDispel = false; // a live entry has one
        }
        lstEffect.Clear();
        Defense = null;
    }

    private void OnEffectEnd(BaseEffect effect)
    {
        // Remove tells whether this effect set the mark; a mark set by another protector stays.
        if (lstEffect.Remove(new EffectRef(effect))) effect.IsDispel = false;
    }

    /// <summary>What somebody else protects is not touched.</summary>
    private void DoImmune(BaseEffect effect)
    {
        if (effect.IsDispel || !TransMatch.Of(effect, dispelType, effectTypes, transTypes)) return;
        effect.IsDispel = true;
        lstEffect.Add(new EffectRef(effect));
    }
}
