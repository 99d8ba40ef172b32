/*
 * Starts active casts and holds what they need while the caster approaches. Do checks the caster,
 * settles the conflict with a cast effect already there and adds a pooled effect through Start;
 * OnBegin then sets the distance, checks the price and calls StartSkillHandler. That leads to
 * DoSkill either directly or after a run, during which OnUpdate keeps the effect alive. DoSkill
 * hands the skill to a SkillBehavior, which carries on without this effect.
 */
using static BattleDef;

/// <summary>
/// Runs an active cast: at once, or after the caster has run up to its target. It lasts while the caster runs.
/// </summary>
public sealed partial class DoSkillEffect : CastEffect
{
    private double mDistance;
    private double mMaxDisQ;

    /// <summary>Whom the caster runs to.</summary>
    public Fighter? TargetFighter;

    /// <summary>
    /// Made once per object, so Hear and Unhear get the same delegate however often the pool hands
    /// the effect out.
    /// </summary>
    private readonly Action onReachTarget;

    public DoSkillEffect() => onReachTarget = OnReachTargetDoSkill;

    /// <summary>Null when the caster can't cast now. A running cast gives way to one that is at least as important.</summary>
    public static DoSkillEffect? Do(SceneObject? target, long skillSid)
    {
        LogCast("DoSkillEffect.Do", target, skillSid);
        if (target is not Fighter { Data: not null } caster || caster.Data.FindSkill(skillSid) is not { Cfg: { } cfg } skill) return null;
        // The dead need CastInDie, and a caster who has disappeared can use only ghost skills.
        if ((caster.IsDie && !cfg.CastInDie) || (caster.HasState(EFightState.Disappear) && skill.SkillPos != ESkillType.GhostSkill))
            return null;
        // Comes before the new effect is created, so the old cast effect is cleared before the new
        // one is added.
        if (!TryReplaceRunning(caster, skill, cfg, skillSid)) return null;

        var effect = caster.Scene.Pool.Create<DoSkillEffect>();
        if (cfg.ReleaseMode is ESkillType3.Queue1 or ESkillType3.Queue4 or ESkillType3.Queue5 && caster.ReadyOrRunningDoBehavior is SkillBehavior)
            caster.DispatchEvent(ESceneObjectViewEvent.SkillInterrupt);
        return Start(effect, caster, skill, skillSid, true);
    }

    /// <summary>
    /// Being down forbids active casts on top of what the base forbids. It is asked again when a
    /// run arrives.
    /// </summary>
    public override bool Check() => base.Check() && (data?.Cfg is { CastInControl: true } || !BindSceneObject.HasState(EFightState.Down));

    public override void OnBegin()
    {
        if (data == null)
        {
            BindSceneObject.Effect.ClearEffect(Sid);
            Log.Warning($"[BattleSystem] 无效的技能ID, 终止技能[{SkillSid}]释放.");
            return;
        }

        // Never less than the caster's own size: a skill distance of 1 and a size of 2 give 2.
        mDistance = Math.Max(data.Distances, BindSceneObject.Size);
        if (CanPay(data)) StartSkillHandler();
    }

    /// <summary>
    /// True only while the caster runs up or is about to. A cast from the spot needs the effect no
    /// longer.
    /// </summary>
    public override bool OnUpdate() => mFighter?.ReadyOrRunningDoBehavior is RushToNearestFrontBehavior;

    public override void OnEnd()
    {
        TargetFighter = null;
        // Without this, an arrival after the end would still call this object, which may serve
        // another cast by then.
        mFighter?.ObjBehavior.Unhear(ESceneObjectEvent.ReachTargetDoSkill, onReachTarget);
    }

    public override void Dispose()
    {
        base.Dispose();
        TargetFighter = null;
    }

    /// <summary>Starts the cast itself.</summary>
    public void DoSkill()
    {
        if (mFighter is not { } caster || data is not { Cfg: { } cfg } skill) return;

        // Turns to a place before a fighter, whatever isVirtualOne says, unlike FindTarget. A
        // missing BaseCfg counts as turnable.
        if (cfg.SkillPos != ESkillType.GhostSkill && caster.Data.BaseCfg?.turnable != false && FirstOf(skill.lstVirtualFighter, skill.lstPositionFighter) is { } target)
            caster.Trans.LookAt(target.Trans.Pos);
        // A Parallel2 skill goes through the AI as a passive cast and leaves the running behavior
        // alone. Without an AI nothing is cast.
        if (cfg.ReleaseMode == ESkillType3.Parallel2)
        {
            caster.AI?.DoPassiveSkill(caster, skill.Sid);
            return;
        }

        // Control is lifted before the behavior starts, and a skill still running is stopped so
        // that a new one can take its place.
        if (cfg.CastInControl) caster.Effect.CheckAndClearAllControllEffect();
        if (caster.RunningBehavior is SkillBehavior) caster.ObjBehavior.StopBehavior<SkillBehavior>(true);
        if (caster.ObjBehavior.DoBehavior<SkillBehavior>() is not { } cast) return;
        if (skill.EventFrame is [{ StaticTime: > 0 }, ..]) HoldStill(caster, skill);
        // OnPassiveFirst starts the cast from Data, so Data is set first.
        cast.Data = skill;
        cast.OnPassiveFirst();
    }

    /// <summary>False: the running cast stays.</summary>
    private static bool TryReplaceRunning(Fighter caster, SkillData skill, battle_skill_cfg cfg, long skillSid)
    {
        if (caster.Effect.GetSkillEffectType(ESkillEffectType.EffDoSkillEffect) is not DoSkillEffect running) return true;

        var isSame = running.SkillSid == skillSid;
        // A lower number is more important: against a running 2, a new 3 is refused, while a 2 or
        // a 1 takes over. The same skill never replaces itself.
        if (isSame || running.data?.Cfg?.Priority < cfg.Priority)
        {
            if (DebugLog)
                Log.Warning($"[DoSkillEffect] {skillSid} Do {skill.lstVirtualFighter.Count}, the {(isSame ? "same" : "high priority")} skill is in action.");
            return false;
        }
        caster.Effect.ClearEffect(running.Sid);
        return true;
    }

    /// <summary>The price itself is paid when the cast begins.</summary>
    private bool CanPay(SkillData skill)
    {
        var team = Scene.Battle.GetTeamData(BindSceneObject.TeamType);
        string? problem = null;
        // Having exactly the price is enough: 30 Mp pays for an MPCost of 30.
        if (team == null || mFighter == null || (mFighter.Mp < 0 && skill.MPCost > 0)) problem = "MP异常";
        else if (team.Sp < 0 && skill.SPCost > 0) problem = "SP异常";
        else if (mFighter.Mp < skill.MPCost || !mFighter.HaveSp(team, skill)) problem = "MP或者SP不足";
        if (problem != null) Log.Warning($"[BattleSystem] {problem}, 终止技能[{SkillSid}]释放.");
        return problem == null;
    }

    /// <summary>The caster acts while its side's master skill holds all others.</summary>
    private static void HoldStill(Fighter caster, SkillData skill)
    {
        if (caster.Scene.Battle.IsInStillFrame(caster.TeamType) && !caster.IsInStillFrame)
        {
            caster.StillFrameTime = FrameDelta;
            caster.StillResume(true);
        }
        // Set whether or not the caster had to be released above.
        skill.MasterSkillStillFlag = true;
    }

    private static Fighter? FirstOf(List<Fighter> first, List<Fighter> second) => first is [var a, ..] ? a : second is [var b, ..] ? b : null;
}
