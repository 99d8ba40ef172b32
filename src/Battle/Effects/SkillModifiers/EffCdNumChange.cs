/// <summary>By seconds.</summary>
public sealed class EffCdNumChange : CoolDownEffect
{
    public double ChangeNum;

    protected override double Shift(SkillData skill) => ChangeNum;
}
