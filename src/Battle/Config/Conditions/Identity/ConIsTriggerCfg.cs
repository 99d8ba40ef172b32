/*
 * Looks up the object that the skill's NowProps name as LastTrigger and counts it if it is among
 * the selected fighters.
 */
using static BattleDef;

/// <summary>Who has last set off one of the fighter's skills.</summary>
public sealed class ConIsTriggerCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    /// <summary>
    /// Without a trigger the check fails, even where the row would accept a count of 0.
    /// </summary>
    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData) =>
        LastTrigger(self, sk) != null && base.Check(self, sk, srcSk, triggerArgData);

    protected override bool IsMet(Fighter f, in CheckContext context) => ReferenceEquals(f, LastTrigger(context.Self, context.Skill));

    private static Fighter? LastTrigger(SceneObject self, SkillData sk) =>
        sk.NowProps == null ? null : self.Scene.GetSceneObject(sk.NowProps[(int)EFightProp.LastTrigger]) as Fighter;
}
