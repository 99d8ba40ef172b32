/*
 * Reads a range value and the skill position it goes with, and Fill hands both to the effect.
 */
using static BattleDef;

public sealed class EffRangeChangeCfg : EffectCfg<EffRangeChange>
{
    public readonly double RangeValue;
    public readonly ESkillType SkillPos;

    public EffRangeChangeCfg(battle_effect_cfg row) : base(row, 2)
    {
        RangeValue = Plain(0);
        // Goes through Rounded before the cast to the enum.
        SkillPos = (ESkillType)Rounded(1);
    }

    protected override void Fill(EffRangeChange effect)
    {
        effect.RangeValue = RangeValue;
        effect.SkillPos = SkillPos;
    }
}
