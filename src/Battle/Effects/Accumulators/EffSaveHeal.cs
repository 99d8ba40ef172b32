using static BattleDef;

public sealed class EffSaveHeal : BaseEffect
{
    public int AfterMaxDoType;
    public ESaveType SaveDamageType;
    public ESaveParamType ParamType;
    public double Percent;
    public ESaveTriggerType SaveTriggerType;
    public double SaveTriggerPercent;
}
