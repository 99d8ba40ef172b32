/// <summary>Whether one of these skills has set the check off.</summary>
public sealed class ConWhichSkillTriggerMeCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long[] SkillIdArr = ParamsFrom(row, 0);

    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData) =>
        srcSk?.Cfg is { } cfg && Array.IndexOf(SkillIdArr, cfg.id) >= 0;
}
