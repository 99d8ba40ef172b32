/*
 * Turns an effect row into the typed settings of an EffSaveDamage. The constructor reads
 * parameters 0 to 7 by position and Fill copies the results onto the effect. A new setting
 * therefore needs a place in the row, a field and a line in Fill.
 */
using static BattleDef;

public sealed class EffSaveDamageCfg : EffectCfg<EffSaveDamage>
{
    public readonly int AfterMaxDoType;
    public readonly ESaveType SaveDamageType;
    public readonly ESaveEndType SaveEndType;
    public readonly ESaveParamType ParamType;
    public readonly double Percent;
    public readonly ESaveTriggerType SaveTriggerType;
    public readonly double SaveTriggerPercent;
    public readonly bool IsShowVirtualBar;

    public EffSaveDamageCfg(battle_effect_cfg row) : base(row, 8)
    {
        AfterMaxDoType = Whole(0);
        // A cast to an enum keeps a number that the enum does not name.
        SaveDamageType = (ESaveType)Whole(1);
        SaveEndType = (ESaveEndType)Whole(2);
        ParamType = (ESaveParamType)Whole(3);
        Percent = Plain(4);
        SaveTriggerType = (ESaveTriggerType)Whole(5);
        SaveTriggerPercent = Plain(6);
        // Just 1 gives true; 0 or 2 gives false.
        IsShowVirtualBar = Whole(7) == 1;
    }

    protected override void Fill(EffSaveDamage effect)
    {
        effect.AfterMaxDoType = AfterMaxDoType;
        effect.SaveDamageType = SaveDamageType;
        effect.SaveEndType = SaveEndType;
        effect.ParamType = ParamType;
        effect.Percent = Percent;
        effect.SaveTriggerType = SaveTriggerType;
        effect.SaveTriggerPercent = SaveTriggerPercent;
        effect.IsShowVirtualBar = IsShowVirtualBar;
    }
}
