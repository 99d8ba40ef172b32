/// <summary>The skills of an ordinary battle.</summary>
public sealed class SkillView : SkillViewBase;
