public sealed class EffChangeState : BaseEffect
{
    public int IsChangeHp;
    public int IsChangeMp;
    public double SelfHpLowerLimitPercent;
    public int SelfMpLowerLimit;
    public double TargetHpLowerLimitPercent;
    public int TargetMpLowerLimit;
}
