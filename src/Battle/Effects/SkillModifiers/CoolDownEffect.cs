using static BattleDef;

/// <summary>Puts skills of the bearer back or forward once: those of certain places, or certain ones.</summary>
public abstract class CoolDownEffect : BaseEffect
{
    private const int ByPlace = 0;
    private const int ById = 1;

    public int SelectType;
    public HashSet<ESkillType>? setSkillPos;
    public HashSet<long>? setSkillId;

    public override void OnBegin()
    {
        foreach (var skill in Bearer?.Data.Skills1 ?? [])
        {
            if (skill?.Cfg is not { } cfg || !IsSelected(skill) || cfg.CDControl.Contains(CDControlType.IgnoreEffect)) continue;
            var shift = Shift(skill);
            if (BattleUtils.Greater(shift, 0)) skill.RunningTime = Math.Max(0, Math.Min(skill.RunningTime, skill.SkillCD) - shift);
            else skill.RunningTime += Math.Abs(shift);
        }
    }

    /// <summary>Seconds; below 0 the skill is ready earlier.</summary>
    protected abstract double Shift(SkillData skill);

    private bool IsSelected(SkillData skill) => SelectType switch
    {
        ByPlace => setSkillPos is not { Count: > 0 } || setSkillPos.Contains(skill.SkillPos),
        ById => setSkillId is not { Count: > 0 } || setSkillId.Contains(skill.Sid),
        _ => false,
    };
}
