using static BattleDef;

/// <summary>The skills of one place reach farther. Each cast asks for it.</summary>
public sealed class EffRangeChange : BaseEffect
{
    public double RangeValue;
    public ESkillType SkillPos;

    public override bool OnUpdate() => IsLastTime || ContainsLastType(EffectLastType.CountOver);

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.TriggerBegin)
            MinusTriggerCount();
    }
}
