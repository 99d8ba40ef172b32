/*
 * Casts the parameters from 0 on to effect types and hands the array to an EffDispelType, with no
 * leading setting.
 */
using static BattleDef;

public sealed class EffDispelTypeCfg : EffectCfg<EffDispelType>
{
    public readonly ESkillEffectType[] BuffEffectTypeArr;

    public EffDispelTypeCfg(battle_effect_cfg row) : base(row, 1)
    {
        BuffEffectTypeArr = ListFrom(0, value => (ESkillEffectType)value);
    }

    protected override void Fill(EffDispelType effect) => effect.BuffEffectTypeArr = BuffEffectTypeArr;
}
