using static BattleDef;

// On certain events a missile looks for another target, follows a fighter or ends, as its row says.
public abstract partial class EffMissle
{
    protected Fighter? eventLockOwner;
    protected ETeamType eventSelfTeamType = ETeamType.None;
    private readonly ETargetType[] curEventTargetTypes = new ETargetType[1];
    private readonly long[] curEventTargetParams = new long[1];
    private readonly long[] curEventTargetCondition = new long[1];
    private readonly long[] curEventSelfSort = new long[1];
    private readonly List<Fighter> lockTargetCheckList = [];
    private int curEventIndex;

    /// <summary>False only when a search that must succeed has found nobody.</summary>
    public override bool OnEvent(int msgId, object[] args)
    {
        StopSearch();
        var lockEvent = (ELockEvent)msgId;
        switch (lockEvent)
        {
            case ELockEvent.ArriveDestruct:
                EndWith(EOverState.AchieveOver);
                return true;
            case ELockEvent.ColliderFirstTargetFollow:
                Follow(args[0], false);
                return true;
            case ELockEvent.BornFollow or ELockEvent.DelayBornFollow:
                Follow(args[0], true);
                return true;
            case ELockEvent.HitPriority:
                BeginSearch(true);
                return OnEventHitPriority(((Fighter)args[0]).Uid);
            case >= ELockEvent.Begin and <= ELockEvent.DelayMove:
                BeginSearch(lockEvent is ELockEvent.Hit or ELockEvent.HitOnce);
                return Search(lockEvent);
            default:
                Log.Warning($"[EffMissle] Unknown event {msgId}");
                return true;
        }
    }

    /// <summary>Tries its rules from the first on, until one names somebody else than the fighter just hit.</summary>
    protected virtual bool OnEventHitPriority(long curHitUid)
    {
        if (eventLockOwner == null) return true;
        curEventIndex = 0;
        for (var i = 0; i < Cfg.LockTarget.Length; i++)
        {
            TakeRule(false);
            if (FindTarget(Candidates(false)) is not { } target || target.Uid == curHitUid) continue;
            AimAt(target, ELockEvent.HitPriority);
            return true;
        }
        StopSearch();
        return false;
    }

    /// <summary>A new leg of so many seconds begins. Without more to do it flies on as it looks.</summary>
    protected virtual void OnEventCalc(double tLeft) => MoveTo = Trans.GetForward(Cfg.Speed * tLeft);

    protected virtual void OnBeginDirection() => LookAlongLeg();

    protected virtual void OnBeginMoveDerection()
    {
    }

    /// <summary>The next target by its rules; the search stays open when there is nobody.</summary>
    protected Fighter? FindTarget(List<Fighter> from)
    {
        var skill = data;
        if (skill == null || eventLockOwner == null) return null;
        skill.lstFillterFighter.Clear();
        SkillData.AIFilterFighters(from, eventLockOwner, skill, curEventTargetTypes, curEventTargetParams, curEventTargetCondition, null,
            skill.lstFillterFighter, eventSelfTeamType, null, NowProps, mEffectTeamType, curEventSelfSort);
        return skill.lstFillterFighter.Count > 0 ? skill.lstFillterFighter[0] : null;
    }

    /// <summary>False without any rule.</summary>
    protected bool TakeRule(bool isCycle)
    {
        var rules = Cfg.LockTarget;
        if (rules.Length == 0) return false;
        curEventTargetTypes[0] = rules[curEventIndex];
        curEventTargetParams[0] = 1;
        curEventTargetCondition[0] = curEventIndex < Cfg.LockTargetCondition.Length ? Cfg.LockTargetCondition[curEventIndex] : 0;
        curEventSelfSort[0] = curEventIndex < Cfg.LockTargetSelfSort.Length ? Cfg.LockTargetSelfSort[curEventIndex] : 0;
        if (curEventIndex + 1 < rules.Length) curEventIndex++;
        else if (isCycle) curEventIndex = 0;
        return true;
    }

    protected void StopSearch()
    {
        eventLockOwner = null;
        eventSelfTeamType = ETeamType.None;
    }

    /// <summary>The missile ends when it would have ended; with no time left it has one more frame.</summary>
    protected double RestartTime()
    {
        var now = GetRealTime();
        var left = BattleUtils.Max(GetLastParameter(EffectLastType.TimeOver) - (now - BeginTime) + FrameDelta, FrameDelta);
        BeginTime = now - FrameDelta;
        SetLastParameter(left, EffectLastType.TimeOver);
        return left;
    }

    protected void LookAlongLeg() => Trans.Direction = new QVVector3d(MoveTo.x - MoveFrom.x, 0, MoveTo.z - MoveFrom.z).Normalized;

    private void BeginSearch(bool isOfOwner)
    {
        eventLockOwner = Attack;
        eventSelfTeamType = (isOfOwner ? BindSceneObject ?? Attack : Attack)?.TeamType ?? ETeamType.None;
    }

    private bool Search(ELockEvent lockEvent)
    {
        if (eventLockOwner == null || this is EffMissleChain || !TakeRule(true)) return true;
        var isOnce = lockEvent == ELockEvent.HitOnce;
        if (FindTarget(Candidates(isOnce)) is { } target)
        {
            AimAt(target, lockEvent);
            return true;
        }
        if (isOnce) StopSearch();
        return !isOnce;
    }

    /// <summary>A copy of the battle's list, since the choice sorts it.</summary>
    private List<Fighter> Candidates(bool isOnce)
    {
        lockTargetCheckList.Clear();
        foreach (var fighter in Scene.Battle.AllFighters)
        {
            if (!isOnce || !HitUids.Contains(fighter.Uid)) lockTargetCheckList.Add(fighter);
        }
        return lockTargetCheckList;
    }

    private void AimAt(Fighter target, ELockEvent lockEvent)
    {
        var isMove = lockEvent is ELockEvent.BeginMove or ELockEvent.DelayMove;
        TargetUid = target.Uid;
        TargetObj = target;
        AttackedTargetObj = false;
        MoveFrom = isMove ? BeginMoveFrom : Trans.Pos;
        if (isMove) Trans.SetPos(target.Trans.Pos);
        MoveTo = target.Trans.Pos;
        if (lockEvent is ELockEvent.Delay or ELockEvent.DelayMove) MoveTo = BattleUtils.GetRandomPointByR(Scene, MoveTo, RandomEndR);
        TargetPos = CollidePos = MoveTo;
        if (isMove) OnBeginMoveDerection();
        else if (lockEvent == ELockEvent.Begin) OnBeginDirection();
        else if (Cfg.Trajectory != EBulletMove.Trace || !Cfg.KeepDirection) LookAlongLeg();
        OnEventCalc(RestartTime());
        StopSearch();
    }
}
