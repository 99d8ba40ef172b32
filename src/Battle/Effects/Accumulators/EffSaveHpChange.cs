using static BattleDef;

public sealed class EffSaveHpChange : BaseEffect
{
    public int AfterMaxDoType;
    public int SaveType;
    public ESaveEndType SaveEndType;
    public ESaveParamType ParamType;
    public double Percent;
    public ESaveTriggerType SaveTriggerType;
    public double SaveTriggerPercent;
}
