/*
 * Counts a fighter's effects whose kind is listed from the fifth parameter on; the base checks the
 * number.
 */
using static BattleDef;

public sealed class ConHadEffectTypeCfg(battle_trigger_condition_cfg row) : HeldEffectsCondition(row, 4)
{
    public readonly ESkillEffectType[] EffectType = Array.ConvertAll(ParamsFrom(row, 4), kind => (ESkillEffectType)kind);

    protected override bool Matches(in EffectFacts effect) => Array.IndexOf(EffectType, effect.Kind) >= 0;
}
