using static BattleDef;

/// <summary>Brings a fighter into the battle that fights for another one, and lives as long as this effect.</summary>
public sealed partial class EffSummon : BaseEffect
{
    private const uint FramesToRemoval = 150;

    public summon_cfg Cfg = null!; // set by the row that makes the summon
    public EEffectPos ReferencePoint;
    public QVVector3d RelativePosition;
    public double RelativeAngle;
    public long TargetUid;
    public QVVector3d TargetPos;

    /// <summary>Whose summon it is: that of the bearer, or of the bearer's own summoner.</summary>
    public Fighter? Defense;

    public Fighter? Slave;
    public ETeamType SlaveCamp;

    private bool isDel;
    private bool hasBegun;
    private Fighter? summoner;

    public override void OnBegin()
    {
        Attack = Attack?.Summoner ?? Attack;
        Defense = Bearer?.Summoner ?? Bearer;
        var use = new EffectRef(this);
        OnSummon();
        if (!use.IsLive) return;
        isDel = Slave == null;
        if (Slave == null) return;
        Slave.PauseAIShow = BattleUtils.Greater(DelayTime, 0);
        if (Slave.PauseAIShow) Slave.AddState(EFightState.CannotBeSelected);
    }

    /// <summary>After its delay the summoned one begins to fight, and its time to run.</summary>
    public override bool OnUpdate()
    {
        if (isDel || hasBegun) return !isDel && IsLastTime;
        var now = GetRealTime();
        if (Slave is not { } slave || BattleUtils.LessEqual(now - BeginTime, 0)) return true;

        hasBegun = true;
        BeginTime = now;
        slave.PauseAIShow = false;
        if (BattleUtils.Greater(DelayTime, 0)) slave.RemoveState(EFightState.CannotBeSelected);
        RushToNearestFrontBehavior.OnStopRushBehavior(slave);
        Fire(ESkillTriggerTime.SummonBornAndBegin, slave);
        slave.DispatchEvent(ESceneObjectViewEvent.SummonBegin, new SummonMoment(slave, this));
        return true;
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnDamage) MinusTriggerCount();
    }

    public override void OnEnd()
    {
        if (Detach() is { Data: not null } slave)
        {
            slave.isBeforeDie = true; // no heal brings it back before it falls
            slave.Data[EFightProp.Hp] = 0;
            slave.DispatchEvent(ESceneObjectViewEvent.SummonDie, new SummonMoment(slave, this));
            // The next bout gives its uid away again, so the message names the dead one itself.
            var removal = new UseEventCmd { ExecutorUid = slave.Uid, MsgId = (int)ESceneObjectEvent.Die, args = [slave] };
            Scene.Cmd.PushCmd(removal, FramesToRemoval, false);
            if (Scene.Battle.GetTeamData(SlaveCamp) is { ArrayAll: { } all } team)
                team.ArrayAll = Array.FindAll(all, other => !ReferenceEquals(other, slave));
            Scene.Battle.ResetAllFighters();
        }
        Attack = Defense = Slave = null;
    }

    /// <summary>The summoned one stays as it is when the battle is left.</summary>
    public override void OnExEnd()
    {
        if (Detach() is { } slave) slave.DispatchEvent(ESceneObjectViewEvent.SummonDie, new SummonMoment(slave, this));
        Attack = Defense = Slave = null;
    }

    private Fighter? Detach()
    {
        summoner?.Unhear(ESceneObjectEvent.Die, EndSelf);
        summoner = null;
        Slave?.Unhear(ESceneObjectEvent.Die, EndSelf);
        Defense?.RemoveSlave(Slave);
        return Slave;
    }
}
