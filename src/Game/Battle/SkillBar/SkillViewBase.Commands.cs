using System.Collections;
using static BattleDef;

// Taps become commands, unless something speaks against it. The player is not told; the reason stands in the log.
public abstract partial class SkillViewBase
{
    private const double ShortestTap = 0.1;

    /// <summary>When a tap was last taken, whatever became of it.</summary>
    private float LastTime;

    private long FUid;
    private QVVector3d FTargetPos, FOrginPos;
    private bool IsAuto;

    /// <summary>Rows of the battle's texts.</summary>
    private enum Refusal { Fallen = 3, NotNow = 5, Over = 6, TooFast = 7, SameSkill = 8, LessUrgent = 9 }

    public long LastSid { get; private set; }

    /// <summary>All skills of the bar share the time between two taps. A tap that comes too early does not count.</summary>
    internal bool IsTooEarly => (float)Clock.Now - LastTime < ShortestTap;

    public virtual void SetFUid(long uid) => FUid = uid;

    public virtual void SetFTargetPos(QVVector3d pos) => FTargetPos = pos;

    public virtual void SetFOrginPos(QVVector3d pos) => FOrginPos = pos;

    public virtual void SetAuto(bool isAuto) => IsAuto = isAuto;

    /// <summary>A hero's card has been tapped.</summary>
    public virtual void OnClickMasterSkill(Fighter fighter)
    {
        if (fighter is not null && IsBattleOn) UseSkillCmd(fighter);
    }

    /// <summary>A joint skill's button asks for the cast.</summary>
    public virtual void OnClickSkill(Fighter fighter, SkillData sk, int index)
    {
        if (fighter is not null && sk?.Cfg?.SkillPos == ESkillType.GhostSkill && IsBattleOn) UseSuperSkill(fighter, sk, index);
    }

    protected virtual void UseSkillCmd(Fighter fighter)
    {
        if (fighter.Data is { } data && data[EFightProp.Hp] >= 1)
        {
            PushMasterCmd(fighter);
            return;
        }
        Refuse(Refusal.Fallen, fighter.Data?.Cfg?.describe ?? "");
        FTargetPos = QVVector3d.Zero;
    }

    protected virtual void PushMasterCmd(Fighter f)
    {
        if (!TakeTap() || IsCasting(f)) return;
        if (f.UnitType is not (EUnitType.Master or EUnitType.Ghost))
        {
            Log.Error("错误的技能");
            return;
        }
        Push(new UseSkillCmd { ExecutorUid = f.Uid, TargetPos = FTargetPos, OrginPos = FOrginPos, IsMasterSkill = true });
    }

    protected virtual void UseSuperSkill(Fighter fighter, SkillData super, int index)
    {
        var isAffordable = isGM || super.Cfg?.SPCost <= mTeam?.Sp;
        var mayFollow = fighter.RunningBehavior is not SkillBehavior
            || super.Cfg?.ReleaseMode is ESkillType3.Queue1 or ESkillType3.Queue4 or ESkillType3.Queue5 or ESkillType3.Parallel2;
        if (isAffordable && mayFollow)
        {
            PushCmd(fighter, super, index);
            return;
        }
        Refuse(Refusal.NotNow);
        FUid = 0;
        FTargetPos = QVVector3d.Zero;
    }

    /// <param name="IsUse">Waits until the battle has passed the frame.</param>
    protected virtual IEnumerator UseGhostSkill(
        Fighter f, SkillData skillData, long targetUid, QVVector3d targetPos, QVVector3d orginPos, bool IsUse, long frame, bool isAuto, int index)
    {
        while (IsUse && Manager.Scene is { } scene && scene.Frame < frame + 1) yield return Wait.FixedStep;
        Push(new UseSkillCmd
        {
            ExecutorUid = f.Uid, SkillSid = skillData.Sid, TargetUid = targetUid, TargetPos = targetPos, OrginPos = orginPos, IsAuto = isAuto,
        });
    }

    /// <summary>A wave on its way would take the order for itself.</summary>
    private static bool IsBattleOn => BattleManager.IsBattleRun && Manager.Scene is { Battle: { BattleOver: false, WaitNextBattle: false } };

    private static void Push(BattleCommandHandler command) => Manager.Scene?.Cmd.PushCmd(command, 1, true);

    private static void Refuse(Refusal reason, string detail = "") => Log.Error(GameUtility.GetLanguageString((int)reason) + detail);

    private void PushCmd(Fighter f, SkillData skillData, int index)
    {
        if (!TakeTap() || IsCasting(f) || IsBehind(f, skillData)) return;
        if (f.UnitType != EUnitType.TeamVirtualFighter)
        {
            Log.Error("错误的技能");
            return;
        }
        if (skillData.SkillPos != ESkillType.GhostSkill) return;
        StartRoutine(UseGhostSkill(f, skillData, FUid, FTargetPos, FOrginPos, false, Manager.Scene?.Frame ?? 0, IsAuto, index));
        FUid = 0;
        FTargetPos = FOrginPos = QVVector3d.Zero;
        LastSid = skillData.Sid;
    }

    private bool TakeTap()
    {
        if (Manager.Scene?.Battle.BattleOver != false)
        {
            Refuse(Refusal.Over);
            return false;
        }
        if (IsTooEarly)
        {
            Refuse(Refusal.TooFast);
            return false;
        }
        LastTime = (float)Clock.Now;
        return true;
    }

    private static bool IsCasting(Fighter f)
    {
        if (!f.Effect.ContainsEffect(SidDoSkillEffect)) return false;
        GameConsole.Error("not SidDoSkillEffect");
        return true;
    }

    /// <summary>The caster runs or has queued the same skill, or a more urgent one.</summary>
    private static bool IsBehind(Fighter f, SkillData skill) =>
        f.ReadyOrRunningDoBehavior is SkillBehavior { Data: { } cast } && IsBehind(skill, cast.Cfg?.id, cast)
        || f.Effect.GetSkillEffectType(ESkillEffectType.EffDoSkillEffect) is DoSkillEffect queued && IsBehind(skill, queued.SkillSid, queued.data);

    private static bool IsBehind(SkillData skill, long? other, SkillData? cast)
    {
        if (skill.Cfg is not { } cfg) return false;
        if (other == cfg.id)
        {
            Refuse(Refusal.SameSkill);
            return true;
        }
        if (cast?.Cfg is not { } running || running.Priority >= cfg.Priority) return false;
        Refuse(Refusal.LessUrgent);
        return true;
    }
}
