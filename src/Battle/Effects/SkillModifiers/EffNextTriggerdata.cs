public sealed class EffNextTriggerdataCfg(battle_effect_cfg row) : EffectCfg<EffNextTriggerdata>(row);

/// <summary>The bearer's cast goes straight on to its next event frame.</summary>
public sealed class EffNextTriggerdata : BaseEffect
{
    public override void OnBegin()
    {
        if (Bearer?.ReadyOrRunningDoBehavior is SkillBehavior { Trigger: { CurrentTriggerData: not null } timeline }) timeline.Next();
    }
}
