using static BattleDef;

/// <summary>A number of a fighter has changed.</summary>
/// <param name="Loss">What is gone; negative for a gain.</param>
/// <param name="Other">Handed through by whoever changes the number. For hit points it begins with whether the hit was critical.</param>
/// <param name="From">Who has caused it, if anybody.</param>
public readonly record struct PropChange(EFightProp Prop, long Loss, Fighter Fighter, object[]? Other, Fighter? From, ShownChange Shown, SkillData? Skill)
    : IEventMessage
{
    public bool IsCritical => Other is [true, ..];

    public object[] ToArray() => [Prop, Loss, Fighter, Other!, From!, Shown.Amount, Shown.IsFloating, Skill!];
}
