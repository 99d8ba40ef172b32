using static BattleDef;

// Where a missile starts. Its row names what it starts from; then comes an offset.
public abstract partial class EffMissle
{
    private const double LeastSpeed = 0.01;

    /// <summary>Whom it goes with, if its row says that it is fixed from its birth.</summary>
    protected SceneObject? followTar;

    /// <summary>The seconds of the first leg.</summary>
    protected virtual double LegTime => FlyDuration;

    /// <summary>An area at the target begins its leg at the owner.</summary>
    protected virtual bool IsLegFromOwner => false;

    protected QVVector3d SideDirection => Scene.Cfg?.GetTeamDir(BindSceneObject.TeamType == ETeamType.Defender ? ETeamType.Defender : ETeamType.Attacker, 0) ?? QVVector3d.Zero;

    protected QVVector3d FieldCenter => Scene.Cfg?.GetCenterPos() ?? QVVector3d.Zero;

    /// <summary>The rotation from z to a direction on the ground.</summary>
    public static QVQuaternion Rotate(QVVector3d TargetForwardCur) =>
        QVQuaternion.FromToRotation(QVVector3d.UnitZ, new QVVector3d(TargetForwardCur.x, 0, TargetForwardCur.z));

    protected void Place()
    {
        var owner = BindSceneObject.Trans.Pos;
        switch (ReferencePoint)
        {
            case EEffectPos.Target:
                PlaceAt(CollidePos);
                Trans.Direction = DirectionAtTarget(owner);
                SetLeg(IsLegFromOwner ? owner : Trans.Pos, Trans.Pos);
                followTar = Scene.GetSceneObject(TargetUid);
                break;
            case EEffectPos.Center:
                PlaceAt(FieldCenter);
                Trans.Direction = SideDirection;
                SetLeg(Trans.Pos, Trans.Pos);
                break;
            case EEffectPos.Random:
                PlaceAt(FieldCenter);
                Trans.Direction = DirectionAtRandom();
                SetLeg(owner, Trans.Pos);
                break;
            case EEffectPos.MainMissle:
                if (parent is EffMissle main) PlaceAtMissile(main);
                break;
            case EEffectPos.SceneFaceByTarget:
                PlaceAt(new QVVector3d(CollidePos.x, 0, CollidePos.z));
                Trans.Direction = SideDirection;
                SetLeg(owner, Trans.Pos);
                followTar = Scene.GetSceneObject(TargetUid);
                break;
            default:
                PlaceAt(owner);
                AimFromOwner();
                MoveFrom = Trans.Pos;
                MoveTo = Trans.GetForward(Cfg.Speed * LegTime);
                TargetPos = CollidePos;
                followTar = BindSceneObject;
                break;
        }
    }

    protected virtual QVVector3d DirectionAtTarget(QVVector3d owner) => (Trans.Pos - owner).Normalized;

    protected virtual QVVector3d DirectionAtRandom() => SideDirection;

    protected virtual void AimFromOwner() => Trans.Direction = (CollidePos - Trans.Pos).Normalized;

    protected virtual void PlaceAtMissile(EffMissle main)
    {
        Trans.Direction = main.Trans.Forward;
        MoveFrom = main.Trans.Pos;
        MoveTo = BattleUtils.Greater(Math.Abs(Cfg.Speed), LeastSpeed) ? MoveFrom + (Trans.Forward * (Cfg.Speed * LegTime)) : MoveFrom;
        InheritHits(main);
    }

    /// <summary>Whom the first missile has just hit is spared by this one too.</summary>
    protected void InheritHits(EffMissle main)
    {
        if (!Cfg.InheritHitInterval) return;
        var (now, then) = (GetRealTime(), main.GetRealTime());
        foreach (var (fighter, time) in main.dicHitedFighter) dicHitedFighter.TryAdd(fighter, now - (then - time));
    }

    /// <summary>Scattered around a place.</summary>
    protected void PlaceAt(QVVector3d place)
    {
        Trans.SetPos(place);
        Trans.SetPos(BattleUtils.GetRandomPointByR(Scene, Trans.Pos, RandomBornR));
    }

    /// <summary>What all flights have in common at the end of their start.</summary>
    protected void Prepare(bool hasRange)
    {
        MissleRange = hasRange ? AttackR : 0;
        MissleSplash = SplashRadius;
        PenetrationNum = 0;
        TeamType = BindSceneObject.TeamType;
    }

    protected void BornFollow()
    {
        if (!IsFollowing && followTar != null) React(ELockEvent.BornFollow, followTar);
    }

    /// <summary>The first search; whom the first missile was hitting has been hit when it is done.</summary>
    protected void ReactToBegin()
    {
        if (!Reacts(ELockEvent.Begin)) return;
        var current = NowProps[(int)EFightProp.MissleCurHit];
        var isThere = Scene.GetSceneObject(current) != null;
        OnEvent((int)ELockEvent.Begin, []);
        if (!isThere) return;
        NowProps[(int)EFightProp.MisslePrevHit] = current;
        NowProps[(int)EFightProp.MissleCurHit] = 0;
    }

    /// <summary>The angle from z to where it looks, all the way round.</summary>
    protected static QVQuaternion YawOf(QVVector3d forward)
    {
        var yaw = PortableMath.Acos(QVMath.Clamp(forward.Dot(QVVector3d.UnitZ), -1, 1));
        return QVQuaternion.FromAngleAxis(QVVector3d.UnitY, forward.x < 0 ? (2 * Math.PI) - yaw : yaw);
    }

    /// <summary>Moves an area that doesn't fly to its place, and turns it.</summary>
    protected void PlaceArea(QVVector3d direction)
    {
        CollidePos = MoveTo;
        CollideForward = Trans.Direction;
        switch (ReferencePoint)
        {
            case EEffectPos.Attacker:
                OffsetArea(Turned(Trans.Forward, 1), Trans.Pos);
                break;
            case EEffectPos.Target or EEffectPos.SceneFaceByTarget:
                OffsetArea(Turned(CollideForward, 1), CollidePos);
                break;
            case EEffectPos.Center:
                OffsetArea(Turned(direction, 1), FieldCenter);
                break;
            case EEffectPos.MainMissle:
                OffsetArea(RelativeAngle is { Length: > 0 } ? Turned(CollideForward, 1) : Trans.Forward, CollidePos);
                break;
            case EEffectPos.Random:
                CollideForward = RelativeAngle is { Length: > 0 } ? Turned(direction, Scene.Random.randomFloat()) : direction;
                CollidePos += RelativePosition * Scene.Random.randomFloat();
                BattleScene.FixVector3D(ref CollidePos);
                break;
            default:
                Log.Error("[TriggerData] unknown referencepoint.");
                break;
        }
        MoveFrom = CollidePos;
        Trans.SetPos(CollidePos);
        Trans.Direction = CollideForward;
    }

    private void SetLeg(QVVector3d from, QVVector3d to)
    {
        MoveFrom = from;
        MoveTo = TargetPos = to;
    }

    private QVVector3d Turned(QVVector3d direction, double part) =>
        RelativeAngle is [var angle, ..] ? QVQuaternion.FromAngleAxis(QVVector3d.UnitY, angle * part) * direction : direction;

    private void OffsetArea(QVVector3d direction, QVVector3d place)
    {
        CollideForward = direction;
        CollidePos = place + (Rotate(direction) * RelativePosition);
    }
}
