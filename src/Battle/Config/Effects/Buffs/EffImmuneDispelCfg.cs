/*
 * Loads for an EffImmuneDispel a dispel type and the list that goes with it.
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
        // At most one list is set, both from parameter 1 on; any other dispel type leaves both
        // null, so read dispelType before using either.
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
