using static BattleDef;

public sealed class EffSaveDamage : BaseEffect
{
    public int AfterMaxDoType;
    public ESaveType SaveDamageType;
    public ESaveEndType SaveEndType;
    public ESaveParamType ParamType;
    public double Percent;
    public ESaveTriggerType SaveTriggerType;
    public double SaveTriggerPercent;
    public bool IsShowVirtualBar;
}
