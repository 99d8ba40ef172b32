/*
 * Holds a range bonus and the skill place it is meant for; nothing here alters a skill, the effect
 * only offers both values and counts its uses.
 */
using static BattleDef;

public sealed class EffRangeChangeCfg : EffectCfg<EffRangeChange>
{
    public readonly double RangeValue;
    public readonly ESkillType SkillPos;

    public EffRangeChangeCfg(battle_effect_cfg row) : base(row, 2)
    {
        RangeValue = Plain(0);
        SkillPos = (ESkillType)Rounded(1);
    }

    protected override void Fill(EffRangeChange effect)
    {
        effect.RangeValue = RangeValue;
        effect.SkillPos = SkillPos;
    }
}

/// <summary>The skills of one place reach farther. Each cast asks for it.</summary>
public sealed class EffRangeChange : BaseEffect
{
    public double RangeValue;
    public ESkillType SkillPos;

    public override bool OnUpdate() => IsLastTime || ContainsLastType(EffectLastType.CountOver);

    public override void OnBoutUpdate(EBufTimeType type)
    {
        // A use is spent at TriggerBegin alone; other moments leave the count as it is.
        if (type == EBufTimeType.TriggerBegin) MinusTriggerCount();
    }
}
