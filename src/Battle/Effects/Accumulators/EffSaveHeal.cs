/*
 * Adds up heals that the bearer gives or receives, on top of the counting in AccumulatorEffect.
 * The configuration reads four parameters and an optional pair for the steps, then fills the
 * effect. Listen subscribes to excess heals on the bearer or to heals across the battle, and the
 * handlers pass the amounts to Count.
 */
using static BattleDef;

/// <summary>The last two parameters, the steps, go together.</summary>
public sealed class EffSaveHealCfg : EffectCfg<EffSaveHeal>
{
    public readonly int AfterMaxDoType;
    public readonly ESaveType SaveDamageType;
    public readonly ESaveParamType ParamType;
    public readonly double Percent;
    public readonly ESaveTriggerType SaveTriggerType;
    public readonly double SaveTriggerPercent;

    public EffSaveHealCfg(battle_effect_cfg row) : base(row, 4)
    {
        AfterMaxDoType = Whole(0);
        SaveDamageType = (ESaveType)Whole(1);
        ParamType = (ESaveParamType)Whole(2);
        Percent = Plain(3);
        // With five parameters the fifth is ignored and the type is None; with six, both are read.
        SaveTriggerType = ParamCount > 5 ? (ESaveTriggerType)Whole(4) : ESaveTriggerType.None;
        SaveTriggerPercent = Plain(5);
    }

    protected override void Fill(EffSaveHeal effect)
    {
        effect.AfterMaxDoType = AfterMaxDoType;
        effect.SaveDamageType = SaveDamageType;
        effect.ParamType = ParamType;
        effect.Percent = Percent;
        effect.SaveTriggerType = SaveTriggerType;
        effect.SaveTriggerPercent = SaveTriggerPercent;
    }
}

/// <summary>Saves heals that the bearer gives or receives.</summary>
public sealed class EffSaveHeal : AccumulatorEffect
{
    public ESaveType SaveDamageType;

    public long GetTotalHeal() => GetTotal();

    protected override void Listen(Fighter fighter)
    {
        switch (SaveDamageType)
        {
            case ESaveType.OverIn: heard.Add<ExcessHeal>(fighter, ESceneObjectEvent.OverHealIn, OnOverHeal); break;
            case ESaveType.OverOut: heard.Add<ExcessHeal>(fighter, ESceneObjectEvent.OverHeal, OnOverHeal); break;
            // This event comes from the battle, not the bearer, so OnHpRecover has to pick out the
            // bearer's own heals.
            default: heard.Add<Deed>(Scene.Battle, EStatisticsEvent.ShowHpRecover, OnHpRecover); break;
        }
    }

    private void OnHpRecover(Deed heal)
    {
        // Out matches the healer; other kinds that get here match the one healed.
        if (ReferenceEquals(SaveDamageType == ESaveType.Out ? heal.Author : heal.Target, Defense)) Count(heal.Amount);
    }

    private void OnOverHeal(ExcessHeal heal) => Count(heal.Excess);
}
