/// <summary>By a share of the whole cool-down.</summary>
public sealed class EffCdChange : CoolDownEffect
{
    public double ChangePercent;

    protected override double Shift(SkillData skill) => skill.SkillCD * ChangePercent;
}
