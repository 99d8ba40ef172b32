/*
 * Steers a missile frame by frame along an arc, straight at its aim point, or straight on once the
 * target is lost. OnBegin places and aims it and lets CalcRot lay the first arc. After that Fly
 * calls Trace, which moves it as stateTraceCur says and now and then lets LookAnew shift the aim
 * and lay a new arc. The rot fields together describe one arc, which CalcRot writes and FlyArc
 * reads. If its row reacts to the target's death, Watch and OnTargetFighterDie pass it on to the
 * next fighter.
 */
using static BattleDef;

/// <summary>Turns after its target on an arc, then flies straight at it, and looks anew every few frames.</summary>
public sealed class EffMissleTrace : FlyingMissle
{
    private const double LeastSpeed = 0.01;
    /// <summary>From so near, squared, it needs no arc.</summary>
    private const double NearOwner = 1;
    private const int FramesBetweenLooks = 10;

    private QVVector3d pointChest;
    /// <summary>
    /// Where the target stood when CalcRot last got it, not a frame ago, so a slow drift adds up
    /// until LookAnew notices it.
    /// </summary>
    private QVVector3d targetPosPrev;
    private QVVector3d targetForwardPrev;
    private double dSpeedFrame;
    private QVVector3d rotCenter;
    private QVVector3d rotUp = QVVector3d.UnitY;
    private QVVector3d rotCur = QVVector3d.UnitY;
    /// <summary>
    /// How long the whole arc takes. 0 means that there is no arc, and Trace then changes to Lock.
    /// </summary>
    private double rotTime;
    private double rotBeginTime;
    /// <summary>
    /// In radians, since multiplied by the radius it gives the length of the arc.
    /// </summary>
    private double rotAngle;
    private StateTrace stateTraceCur;
    private int iUpdatePos;
    private Fighter? watched;

    private enum StateTrace
    {
        None = 0,
        Trace = 1,
        Lock = 2,
        LossTrace = 3,
    }

    /// <summary>
    /// Measured from the object that the missile is bound to, not from the missile itself.
    /// </summary>
    private StateTrace StateByDistance =>
        BattleUtils.LessEqual(BindSceneObject.GetDistanceQ(TargetObj), NearOwner) ? StateTrace.Lock : StateTrace.Trace;

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        if (data == null) return;
        var use = new EffectRef(this);
        dSpeedFrame = BattleScene.Fixed(Cfg.Speed * FrameDelta);
        Place();
        BeginMoveFrom = MoveFrom;
        DoRelative();
        ReactToBegin();
        React(ELockEvent.BeginMove);
        // With a target, MoveTo is overwritten below, but the scattered direction stays, and
        // CalcRot bends the arc out of it.
        if (BattleUtils.Greater(RandomEndR, 0))
        {
            MoveTo = BattleUtils.GetRandomPointByR(Scene, MoveTo, RandomEndR);
            Trans.Direction = (MoveTo - MoveFrom).Normalized;
        }
        if (TargetObj is { } target)
        {
            pointChest = ChestOf(target);
            CalcRot(target);
            MoveTo = CollidePos = target.Trans.Pos + pointChest;
            // Trace treats such a target as lost and only flies on along Trans.Direction, so that
            // has to point at the target from the start.
            if (target.HasState(EFightState.CannotBeSelected)) Trans.Direction = (MoveTo - Trans.Pos).Normalized;
        }
        Prepare(AttackRange == EAttackRangeType.Missle);
        BornFollow();
        // The reactions and the follow step above can end this effect, and an ended one must not
        // start to listen for a death.
        if (!use.IsLive) return;
        Watch(TargetObj as Fighter);
        PosPrev = Trans.Pos;
    }

    public override void OnEnd()
    {
        // Unhooks the handler first, or the fighter would go on calling an effect that has ended.
        Watch(null);
        base.OnEnd();
    }

    public override void OnExEnd()
    {
        Watch(null);
        base.OnExEnd();
    }

    protected override QVVector3d DirectionAtTarget(QVVector3d owner) => CollideForward;

    protected override QVVector3d DirectionAtRandom() => QVVector3d.UnitZ;

    protected override void AimFromOwner()
    {
        TargetObj = Scene.GetSceneObject(TargetUid);
        if (TargetObj != null) CollidePos = TargetObj.Trans.Pos;
        base.AimFromOwner();
    }

    /// <summary>The arc begins when the missile shows.</summary>
    protected override void OnTakeOff(double now) => rotBeginTime = now;

    protected override bool Fly(double now)
    {
        Trace(now);
        // Without a living target it flies on and skips the collision test.
        return TargetObj is not { IsDie: false } || OnCollider();
    }

    protected override void OnBeginDirection()
    {
        if (!Cfg.KeepDirection) LookAlongLeg();
    }

    private void DoRelative()
    {
        if (!IsFlying)
        {
            PlaceArea(ReferencePoint is EEffectPos.Center or EEffectPos.Random ? QVVector3d.UnitX : Trans.Direction);
            return;
        }
        var yaw = YawOf(Trans.Forward);
        // Needs at least three angles; with fewer the missile starts straight ahead.
        var direction = RelativeAngle is [var x, var y, var z, ..] ? (Turn(x, y, z) * QVVector3d.UnitZ).Normalized : QVVector3d.UnitZ;
        Trans.SetPos(MoveFrom + (yaw * RelativePosition));
        Trans.Direction = (yaw * direction).Normalized;
        MoveFrom = Trans.Pos;
        CollideForward = Trans.Forward;
        MoveTo = MoveFrom + (Trans.Forward * (Cfg.Speed * FlyDuration));
        stateTraceCur = StateByDistance;
        TargetObj = Scene.GetSceneObject(TargetUid);
        if (TargetObj != null) MoveTo = CollidePos = TargetObj.Trans.Pos;
    }

    private static QVQuaternion Turn(double x, double y, double z)
    {
        // Half angles in radians, as quaternions need them. The product turns about Z first, then
        // X, then Y. With y = π/2 alone it is about (0, 0.707, 0, 0.707), which takes UnitZ to
        // UnitX.
        var (s0, c0) = (PortableMath.Sin(x / 2), PortableMath.Cos(x / 2));
        var (s1, c1) = (PortableMath.Sin(y / 2), PortableMath.Cos(y / 2));
        var (s2, c2) = (PortableMath.Sin(z / 2), PortableMath.Cos(z / 2));
        return new QVQuaternion(
            (c0 * s1 * s2) + (s0 * c1 * c2),
            (c0 * s1 * c2) - (s0 * c1 * s2),
            (c0 * c1 * s2) - (s0 * s1 * c2),
            (s0 * s1 * s2) + (c0 * c1 * c2));
    }

    private QVVector3d ChestOf(SceneObject target) => Cfg.TraceEndPoint == EBulletEndPoint.Foot ? QVVector3d.Zero : target.PointChest;

    /// <summary>The arc from where it is and looks to the line that touches the target.</summary>
    private void CalcRot(SceneObject target)
    {
        // Turns the offset in place, so it must come fresh from ChestOf before each call, or the
        // turns would add up.
        pointChest = YawOf(target.Trans.Forward.Normalized) * pointChest;
        targetForwardPrev = target.Trans.Forward;
        targetPosPrev = target.Trans.Pos;
        // Also keeps the division by the speed below away from zero.
        if (!BattleUtils.Greater(Cfg.Speed, LeastSpeed)) return;
        MoveFrom = Trans.Pos;
        MoveTo = target.Trans.Pos + pointChest;
        // The circle grows with the distance: 9 away gives a radius of 3.
        var radius = MoveFrom.Distance(MoveTo) / 3;
        rotCenter = CollectionFrame.LineToCenter(MoveFrom, MoveTo, Trans.Direction, radius, ref rotUp, 0);
        rotAngle = rotTime = 0;
        // No axis means no circle to fly. The times were zeroed just above, so the next Trace goes
        // straight at the target.
        if (BattleUtils.LessEqual(Math.Abs(rotUp.x) + Math.Abs(rotUp.y) + Math.Abs(rotUp.z), 0)) return;
        var end = CollectionFrame.PointCutCircleCutPoint(MoveTo, rotCenter, radius, rotUp, 1);
        CollectionFrame.LenOfArc(MoveFrom, end, rotCenter, radius, out rotAngle, 1);
        // Arc length over speed: 1.5 radians on a radius of 3 are 4.5, which at speed 9 take 0.5.
        rotTime = rotAngle * radius / Cfg.Speed;
        rotBeginTime = GetRealTime();
        rotCur = MoveFrom - rotCenter;
    }

    private void Trace(double now)
    {
        // A hit on the target counts as a loss too. LossTrace returns before the look below, so
        // only OnTargetFighterDie can bring the missile back to tracing.
        if (TargetObj is { } target && (target.IsDie || target.HasState(EFightState.Disappear, EFightState.CannotBeSelected)) || AttackedTargetObj)
            stateTraceCur = StateTrace.LossTrace;
        switch (stateTraceCur)
        {
            case StateTrace.LossTrace:
                Trans.SetPos(Trans.Pos + (Trans.Direction * dSpeedFrame));
                return;
            case StateTrace.Lock:
                FlyAtTarget();
                break;
            case StateTrace.Trace when BattleUtils.Greater(rotTime, 0):
                var part = (now - rotBeginTime) / rotTime;
                if (BattleUtils.Greater(part, 0)) FlyArc(part);
                break;
            case StateTrace.Trace:
                stateTraceCur = StateTrace.Lock;
                FlyAtTarget();
                break;
        }
        // Compares before it adds: the counts 0 to 9 return, and the eleventh call looks and
        // starts again at 0.
        if (iUpdatePos++ < FramesBetweenLooks) return;
        iUpdatePos = 0;
        if (TargetObj is { IsDie: false } living) LookAnew(living);
    }

    private void FlyAtTarget()
    {
        // Taken anew each frame, because LookAnew shifts MoveTo while the missile is under way.
        Trans.Direction = (MoveTo - Trans.Pos).Normalized;
        Trans.SetPos(Trans.Pos + (Trans.Direction * dSpeedFrame));
    }

    private void FlyArc(double part)
    {
        // The arc's time is over. This frame is already flown straight, from the last point on the
        // arc.
        if (BattleUtils.Greater(part, 1))
        {
            stateTraceCur = StateTrace.Lock;
            FlyAtTarget();
            return;
        }
        if (!BattleUtils.Greater(rotAngle, 0)) return;
        // Worked out from the arc's start and not from the last position, so rounding doesn't pile
        // up and the frame length doesn't matter.
        var point = rotCenter + (QVQuaternion.FromAngleAxis(rotUp, rotAngle * part) * rotCur);
        // On a circle the way ahead is the radius given a quarter turn about the axis.
        Trans.Direction = QVQuaternion.FromAngleAxis(rotUp, Math.PI / 2) * (point - rotCenter).Normalized;
        Trans.SetPos(point);
    }

    private void LookAnew(SceneObject target)
    {
        pointChest = ChestOf(target);
        if (HasChanged(target.Trans.Pos, targetPosPrev) || HasChanged(target.Trans.Forward, targetForwardPrev))
        {
            stateTraceCur = StateByDistance;
            if (stateTraceCur == StateTrace.Trace) CalcRot(target);
        }
        MoveTo = CollidePos = target.Trans.Pos + pointChest;
    }

    /// <summary>
    /// Adds up the differences per axis instead of taking a root: 0.1 in x and 0.2 in z count as
    /// 0.3.
    /// </summary>
    private static bool HasChanged(QVVector3d a, QVVector3d b) => Math.Abs(a.x - b.x) + Math.Abs(a.y - b.y) + Math.Abs(a.z - b.z) > MinValue;

    /// <summary>Hears of one death at a time.</summary>
    private void Watch(Fighter? target)
    {
        watched?.Unhear(ESceneObjectEvent.Die, OnTargetFighterDie);
        watched = target != null && Reacts(ELockEvent.SearchWhenDie) ? target : null;
        watched?.Hear(ESceneObjectEvent.Die, OnTargetFighterDie);
    }

    private void OnTargetFighterDie()
    {
        var use = new EffectRef(this);
        // Lets go of the dead fighter before the reaction, which can choose a new target or end
        // this effect.
        Watch(null);
        React(ELockEvent.SearchWhenDie);
        if (!use.IsLive || TargetObj is not Fighter next) return;
        stateTraceCur = StateTrace.Trace;
        // Fills the counter, so the next Trace looks at the new target in that same frame and
        // doesn't wait out the interval.
        iUpdatePos = FramesBetweenLooks;
        Watch(next);
    }
}
