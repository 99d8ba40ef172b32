using static BattleDef;

/// <summary>
/// Walks up to an enemy until the skill to be cast reaches it. Who then stands inside another body looks for a free place
/// within reach. When it ends, the skill is cast.
/// </summary>
public sealed partial class RushToNearestFrontBehavior : BaseBehavior
{
    /// <summary>The cast distance to reach, set by whoever asks for the approach.</summary>
    public double Distances;

    public Fighter? TargetFighter;

    private const double HoldingTime = 0.01;
    private const double movePosSpeed = 0.2;
    private const double ReachMargin = -0.001;

    private Fighter? mFighter;
    private QVVector3d mTarget;

    // Between the centres: the bodies touch, and the skill reaches.
    private double dMinDistQie;
    private double dMaxDistQie;
    private double dMinEularDistQ;
    private double dMaxEularDistQ;
    private bool isVirtualFighter;
    private RushState state = RushState.Rush;

    public enum RushState
    {
        None = 0,
        MoveAround = 1,
        Rush = 2,
        RushToPoint = 3,
        ReachTarget = 4,
        ReachPoint = 5,
        RunToImpactPoint = 6,
        ReachImpactPoint = 7,
        Impact = 8,
        RunEdgePos = 9,
        LockedEnemy = 10,
    }

    /// <summary>The skill that the approach is for.</summary>
    public SkillData? Data { get; private set; }

    public QVVector3d TargetPos
    {
        get => mTarget;
        set
        {
            mTarget = value;
            BattleScene.FixVector3D(ref mTarget);
        }
    }

    /// <summary>Whether the views show it running.</summary>
    public bool IsRush => state == RushState.Rush;

    /// <summary>After something has moved a fighter: steps aside now or, if busy, as soon as it stands idle.</summary>
    public static void OnStopRushBehavior(Fighter? defense)
    {
        if (defense == null || defense.IsDie) return;

        defense.impactFighter = Collide(defense);
        defense.EnableCollide = true;
        defense.bImpactPos = defense.impactFighter != null;
        if (!defense.bImpactPos) return;
        if (defense.ObjBehavior.CheckNoOtherBehavoir() && !defense.HasState(EFightState.Hold, EFightState.HoldEX))
            defense.ObjBehavior.DoBehavior<RushToNearestFrontBehavior>()?.HoldNowSpace();
        else defense.bNeedCheckPos = true;
    }

    public void SetSkillData(SkillData? data) => Data = data;

    public override void ResetData()
    {
        state = RushState.Rush;
        SetSkillData(null);
        TargetFighter = null;
    }

    public override bool OnReady()
    {
        if (!BindSceneObject.HasState(EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)) return true;
        parent.ClearReayBehavior(false);
        return false;
    }

    /// <summary>A change of the enemy starts a run over.</summary>
    public override bool OnEvent(EBehaviorEvent ev, object[] args)
    {
        if (ev != EBehaviorEvent.ChangeEnemy || mFighter == null) return false;
        OnBegin();
        return true;
    }

    /// <summary>Whether it stands free; if not, it will look for a place.</summary>
    public bool OnEventHoldSpace()
    {
        var fighter = (Fighter)BindSceneObject;
        fighter.impactFighter = Collide(fighter);
        if (fighter.impactFighter == null) return true;
        state = RushState.Impact;
        return false;
    }

    /// <summary>Steps out of another body. Who stands free drops the approach that was queued for it.</summary>
    public void HoldNowSpace()
    {
        var fighter = mFighter = (Fighter)BindSceneObject;
        if (OnEventHoldSpace())
        {
            parent.ClearReayBehavior(false);
            return;
        }
        fighter.LockEnemy(ESkillType3.None, 0);
        TargetFighter = fighter.Enemy;
        Distances = fighter.minAttackDis;
    }

    public override void OnBegin()
    {
        var fighter = mFighter = (Fighter)BindSceneObject;
        isVirtualFighter = TargetFighter is { TeamType: ETeamType.Point };
        if (!CanMove(fighter))
        {
            Stop();
            return;
        }
        if (!CheckTarget()) return;

        var target = TargetFighter!; // just checked
        fighter.LastDistances = Distances;
        if (MainBehavior) Scene.Battle.DispatchEvent(EBattleStateView.ChangeFight, fighter);
        SetRanges(fighter, target);
        fighter.EnableCollide = false;
        if (fighter.NextState is RushState.MoveAround or RushState.RushToPoint or RushState.ReachTarget or RushState.ReachPoint or RushState.Impact)
        {
            state = fighter.NextState;
            return;
        }
        fighter.Trans.LookAt(target.Trans.Pos);
        state = RushState.Rush;
    }

    public override void OnEnd()
    {
        if (mFighter is { Scene: not null } fighter)
        {
            fighter.impactFighter = Collide(fighter);
            fighter.bImpactPos = fighter.impactFighter != null;
            fighter.isFindPos = false;
            fighter.bNeedCheckPos = true;
        }
        BindSceneObject.EnableCollide = true;
        parent.DispatchEvent(ESceneObjectEvent.ReachTargetDoSkill);
        mFighter = null;
        TargetFighter = null;
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("step", (long)state);
        writer.Write("skill", Data?.Sid ?? 0);
        writer.Write("target", TargetFighter);
        writer.Write("point", mTarget);
        writer.Write("reach", Distances);
    }

    private static Fighter? Collide(Fighter fighter) => fighter.Scene.Collide(fighter, null, BattleScene.CollideSize.Normal);

    private static bool CanMove(Fighter fighter)
    {
        var isChased = fighter.HasState(EFightState.Chase) && !fighter.HasState(EFightState.Control, EFightState.Fear);
        return !fighter.HasState(EFightState.Charge) && !isChased && fighter.Data.BaseCfg?.moveable != false;
    }

    private bool CheckTarget()
    {
        if (BindSceneObject.CheckCanBeDoSkill(TargetFighter)) return true;
        Stop();
        return false;
    }

    private void SetRanges(Fighter fighter, Fighter target)
    {
        var size = fighter.Size;
        var targetSize = isVirtualFighter ? target.VirtualSize : target.Size;
        var hasBody = !isVirtualFighter || targetSize > 0;
        dMinDistQie = hasBody ? targetSize + size : 0;
        dMaxDistQie = (hasBody ? targetSize : 0) + Math.Max(Distances, size);
        dMaxEularDistQ = BattleScene.Fixed(dMaxDistQie * dMaxDistQie);
        dMinEularDistQ = BattleScene.Fixed(dMinDistQie * dMinDistQie);
    }

    private void Stop()
    {
        BindSceneObject.OnStopMove();
        parent.StopBehavior(false);
    }

    private void Finish(Fighter fighter)
    {
        fighter.NextState = RushState.LockedEnemy;
        Stop();
    }
}
