/// <summary>Only counts the fighters, also when there are none. Rows of an unknown kind become this.</summary>
public sealed class ConNoneCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData) => IsInRange(sk.lstConditionFighter.Count);
}
