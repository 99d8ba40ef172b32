using static BattleDef;

public sealed class EffBreakCfg(battle_effect_cfg row) : EffectCfg<EffBreak>(row);

/// <summary>Interrupts a cast.</summary>
public sealed class EffBreak : BaseEffect
{
    /// <summary>Interrupts what the fighter casts or is about to cast.</summary>
    /// <param name="skillData">The running skill, if it had been released already.</param>
    public static bool TryDoBreak(Fighter? Defense, out SkillData? skillData)
    {
        skillData = null;
        if (Defense == null || Defense.IsDie) return false;
        var isReleased = Defense.RunningBehavior is SkillBehavior { ReleaseSuccess: true };
        if (isReleased)
            skillData = ((SkillBehavior)Defense.RunningBehavior!).Data; // just looked at
        if (Defense.ReadyOrRunningDoBehavior is not SkillBehavior) return isReleased;
        Defense.DispatchEvent(ESceneObjectEvent.EffBreak);
        Defense.DispatchEvent(ESceneObjectViewEvent.EffBreak);
        Defense.ObjBehavior.DoBehavior<IdleBehavior>(true);
        return isReleased;
    }

    /// <summary>Sets off what waits for a broken skill.</summary>
    public static void DispatchBreakEvent(Fighter? Defense, SkillData? skillData)
    {
        if (Defense == null || Defense.IsDie || skillData == null) return;
        Defense.Scene.Battle.StartPassiveSkill(ESkillTriggerTime.BreakOfAnySkill, Defense, skillData, null);
        if (skillData.SkillPos.TryGetSkillTriggerTimeOfBreak(out var time))
            Defense.Scene.Battle.StartPassiveSkill(time, Defense, skillData, null);
    }

    public static void DoBreak(Fighter? Defense) => TryDoBreak(Defense, out _);

    public static void DoBreakThenDispatchEvent(Fighter? Defense)
    {
        TryDoBreak(Defense, out var skillData);
        DispatchBreakEvent(Defense, skillData);
    }

    public override void OnBegin() => DoBreakThenDispatchEvent(Bearer);
}
