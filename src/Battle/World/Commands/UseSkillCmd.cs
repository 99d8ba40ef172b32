/*
 * Turns a player's or script's order into a cast by one fighter. Do finds the fighter and its AI,
 * hands a master skill straight to that AI, and otherwise looks the skill up and lets it pass the
 * state, silence and IsBusy tests. Cast then writes the order into the fighter's SkillData, has
 * the targets filtered, and starts the effect only if some target is left.
 */
using static BattleDef;

/// <summary>A fighter casts a skill at a target or a point, or its master skill.</summary>
public sealed class UseSkillCmd : BattleCommandHandler
{
    private QVVector3d targetPos;
    private QVVector3d orginPos;

    public long ExecutorUid { get; set; }

    /// <summary>Not read for a master skill.</summary>
    public long SkillSid { get; set; }

    /// <summary>0 for none.</summary>
    public long TargetUid { get; set; }

    public QVVector3d TargetPos
    {
        get => targetPos;
        set => targetPos = BattleScene.FixPos(ref value);
    }

    /// <summary>Where the caster stood when the order was given.</summary>
    public QVVector3d OrginPos
    {
        get => orginPos;
        set => orginPos = BattleScene.FixPos(ref value);
    }

    /// <summary>Whether targets are chosen by the skill's automatic settings.</summary>
    public bool IsAuto { get; set; }

    public bool IsMasterSkill { get; set; }

    public override void Do(BattleScene scene)
    {
        if (DebugLog)
        {
            scene.AddFrameLogNew(scene.Frame, $"执行UseSkillCmd指令:ExecutorUid:{ExecutorUid}SkillSid:{SkillSid}TargetUid:{TargetUid}"
                + $"TargetPos:{TargetPos}OrginPos:{OrginPos}IsAuto:{IsAuto}IsMasterSkill:{IsMasterSkill}");
        }
        if (scene.GetSceneObject(ExecutorUid) is not Fighter fighter)
        {
            Log.Info($"[UseSkillCmd] have no fighter {ExecutorUid}");
            return;
        }
        if (fighter.AI is not { } ai)
        {
            Log.Warning($"[UseSkillCmd] fighter {ExecutorUid} has no AI to cast {SkillSid}");
            return;
        }
        // The order of the branches matters: a master skill needs no SkillSid, and the tests in
        // the last branch rely on the skill and the row found before them.
        if (IsMasterSkill) ai.DoMasterSkill();
        else if (fighter.Data.FindSkill(SkillSid) is not { } skill) Log.Warning($"[UseSkillCmd] Do {SkillSid}, the skill is not found.");
        else if (skill.Cfg is not { } cfg) Log.Warning($"[UseSkillCmd] the skill {SkillSid} of fighter {ExecutorUid} has no row");
        else if (ai.JudgeSkillState(skill) && !fighter.Data.IsSkillSilent(skill.Sid) && !IsBusy(fighter, cfg))
            Cast(fighter, ai, skill, cfg);
    }

    /// <summary>Who casts the same skill already, or a more important one, goes on.</summary>
    private bool IsBusy(Fighter fighter, battle_skill_cfg cfg)
    {
        if (fighter.ReadyOrRunningDoBehavior is not SkillBehavior { Data: { Cfg: { } running } current } || running.id != SkillSid)
            return false;

        var isSame = running.id == cfg.id;
        // A lower Priority number ranks higher: a running 1 holds back an ordered 2, while a
        // running 2 lets an ordered 2 through.
        if (!isSame && running.Priority >= cfg.Priority) return false;
        if (DebugLog)
        {
            Log.Warning($"[UseSkillCmd] {current.Sid} Do {current.lstVirtualFighter.Count}, "
                + (isSame ? "the same skill is in action." : "the high priority skill is in action."));
        }
        return true;
    }

    private void Cast(Fighter fighter, FighterAI ai, SkillData skill, battle_skill_cfg cfg)
    {
        // The order is stored in the skill first, because the filter below is given that same
        // object.
        skill.TargetUid = TargetUid;
        skill.EnableTargetPos = Array.IndexOf(cfg.TargetType, ETargetType.ManulPos) >= 0;
        if (skill.EnableTargetPos) skill.TargetPos = TargetPos;
        // A skill aimed by hand points from where the caster stands now, other skills from where
        // it stood at the order.
        skill.TargetForward = (TargetPos - (skill.EnableTargetPos ? fighter.Trans.Pos : OrginPos)).Normalized;
        skill.OrginPos = OrginPos;

        ai.CopySkillFilterData(skill, fighter);
        SkillData.AIFilter(fighter, skill, IsAuto, cfg.IgnoreChangeTarget ? 2 : 1, false);
        // These lists are read only after the filter has run; with both empty nothing is cast,
        // though the skill keeps the values set above.
        if (skill.lstPositionFighter.Count > 0 || skill.lstVirtualFighter.Count > 0) DoSkillEffect.Do(fighter, SkillSid);
    }
}
