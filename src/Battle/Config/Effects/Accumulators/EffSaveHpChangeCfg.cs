/*
 * Loads the settings of an EffSaveHpChange by position in the constructor and copies them onto the
 * effect in Fill. Parameters 0 to 4 are the basic ones, and the trigger's type and percent may
 * follow.
 */
using static BattleDef;

/// <summary>The last two parameters, the steps, go together.</summary>
public sealed class EffSaveHpChangeCfg : EffectCfg<EffSaveHpChange>
{
    public readonly int AfterMaxDoType;
    public readonly int SaveType;
    public readonly ESaveEndType SaveEndType;
    public readonly ESaveParamType ParamType;
    public readonly double Percent;
    public readonly ESaveTriggerType SaveTriggerType;
    public readonly double SaveTriggerPercent;

    public EffSaveHpChangeCfg(battle_effect_cfg row) : base(row, 5)
    {
        AfterMaxDoType = Whole(0);
        SaveType = Whole(1);
        SaveEndType = (ESaveEndType)Whole(2);
        ParamType = (ESaveParamType)Whole(3);
        Percent = Plain(4);
        // Parameter 5 counts just when parameter 6 is there too: seven parameters give a trigger
        // type, five or six leave it None.
        SaveTriggerType = ParamCount > 6 ? (ESaveTriggerType)Whole(5) : ESaveTriggerType.None;
        SaveTriggerPercent = Plain(6);
    }

    protected override void Fill(EffSaveHpChange effect)
    {
        effect.AfterMaxDoType = AfterMaxDoType;
        effect.SaveType = SaveType;
        effect.SaveEndType = SaveEndType;
        effect.ParamType = ParamType;
        effect.Percent = Percent;
        effect.SaveTriggerType = SaveTriggerType;
        effect.SaveTriggerPercent = SaveTriggerPercent;
    }
}
