using static BattleDef;

/// <summary>Flies along a curve: lobs and bends. The row draws it from (0, 0, 0) to (0, 0, 1), the length of the way.</summary>
public sealed class EffMissleParaCurve : FlyingMissle
{
    private const double LeastSpeed = 0.001;
    /// <summary>The part of the way of a curve without any length.</summary>
    private const double Over = 1.01;

    private readonly List<QVVector3d> points = [];
    private BezierEntityScale BezierScale = new(1);
    private QVQuaternion yaw;
    private QVQuaternion pitch;
    private double dTimeMove;
    private double dSpeed = 1;

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        if (data == null || Attack == null || Cfg == null) return;
        var use = new EffectRef(this);
        dSpeed = Math.Abs(Cfg.Speed) < LeastSpeed ? 1 : Cfg.Speed;
        PlaceCurve(QVQuaternion.FromToRotation(QVVector3d.UnitZ, Attack.Trans.Direction) * RelativePosition);
        BeginMoveFrom = MoveFrom;
        React(ELockEvent.Begin);
        React(ELockEvent.BeginMove);
        if (BattleUtils.Greater(RandomEndR, 0))
        {
            MoveTo = BattleUtils.GetRandomPointByR(Scene, MoveTo, RandomEndR);
            Trans.Direction = (MoveTo - MoveFrom).Normalized;
        }
        if (BattleUtils.LessEqual(Trans.Direction.SqrMagnitude, 0)) Trans.Direction = QVVector3d.UnitZ;
        BendToward(Trans.Direction);
        Prepare(AttackRange == EAttackRangeType.Missle);
        if (BattleUtils.Greater(dTimeMove, 0)) Trans.Direction = QVVector3d.Zero;
        BornFollow();
        if (use.IsLive) PosPrev = Trans.Pos;
    }

    protected override void ResetFields()
    {
        base.ResetFields();
        BezierScale.Init(1);
        BezierScale.Clear();
    }

    protected override bool Fly(double now)
    {
        var part = Over;
        if (BattleUtils.Greater(dTimeMove, 0))
        {
            part = BattleScene.Fixed((now - BeginTime) / dTimeMove);
            var point = LerpPos(BattleScene.Clamp01(part), out var direction);
            Trans.SetPos(MoveFrom + (pitch * (yaw * point)));
            Trans.Direction = pitch * (yaw * direction);
        }
        var use = new EffectRef(this);
        var isOn = OnCollider();
        if (use.IsLive && BattleUtils.Greater(part, 1)) React(ELockEvent.ArriveDestruct);
        return isOn;
    }

    /// <summary>The curve keeps its shape; only its start has moved.</summary>
    protected override void OnEventCalc(double tLeft)
    {
        if (TargetObj != null) CollidePos = TargetObj.Trans.Pos;
        MoveTo = CollidePos + EndOffset();
        Trans.Direction = (MoveTo - MoveFrom).Normalized;
    }

    private void PlaceCurve(QVVector3d offset)
    {
        var owner = BindSceneObject.Trans.Pos;
        switch (ReferencePoint)
        {
            case EEffectPos.Target:
                StartAt(owner + offset);
                MoveTo = CollidePos;
                Trans.Direction = (MoveTo - MoveFrom).Normalized;
                followTar = Scene.GetSceneObject(TargetUid);
                break;
            case EEffectPos.Center:
                StartAt(FieldCenter + offset);
                AimAtTarget();
                break;
            case EEffectPos.Random:
                StartAt(owner + offset);
                MoveTo = Trans.Pos;
                Trans.Direction = QVVector3d.UnitZ;
                break;
            case EEffectPos.MainMissle:
                if (parent is EffMissle main) StartAtMissile(main, offset);
                break;
            case EEffectPos.SceneFaceByTarget:
                PlaceAt(new QVVector3d(CollidePos.x, 0, CollidePos.z));
                MoveFrom = owner;
                MoveTo = Trans.Pos;
                Trans.Direction = SideDirection;
                followTar = Scene.GetSceneObject(TargetUid);
                break;
            default:
                StartAt(owner + offset);
                AimAtTarget();
                followTar = BindSceneObject;
                break;
        }
    }

    private void StartAt(QVVector3d place)
    {
        PlaceAt(place);
        MoveFrom = Trans.Pos;
    }

    private void StartAtMissile(EffMissle main, QVVector3d offset)
    {
        Trans.SetPos(main.Trans.Pos + offset);
        MoveFrom = Trans.Pos;
        TargetObj = Scene.GetSceneObject(TargetUid);
        if (TargetObj != null) AimAtTarget();
        else MoveTo = CollidePos = main.Trans.Pos + (main.Trans.Forward * (dSpeed * FlyDuration));
        Trans.Direction = (MoveTo - MoveFrom).Normalized;
        InheritHits(main);
    }

    private void AimAtTarget()
    {
        TargetObj = Scene.GetSceneObject(TargetUid);
        if (TargetObj != null) CollidePos = TargetObj.Trans.Pos;
        MoveTo = CollidePos + EndOffset();
        Trans.Direction = (MoveTo - MoveFrom).Normalized;
    }

    private QVVector3d EndOffset()
    {
        if (Cfg.BezierEndPosition is [var x, var y, var z, ..]) return new QVVector3d(x, y, z);
        return TargetObj != null && Cfg.TraceEndPoint == EBulletEndPoint.Chest ? TargetObj.PointChest : QVVector3d.Zero;
    }

    private void BendToward(QVVector3d direction)
    {
        var level = new QVVector3d(direction.x, 0, direction.z);
        yaw = QVQuaternion.FromToRotation(QVVector3d.UnitZ, level);
        pitch = QVQuaternion.FromToRotation(level, direction);
        CollidePos = MoveTo;
        CollideForward = direction;
        var length = MoveFrom.Distance(MoveTo);
        BezierScale.Init(length);
        BezierScale.Clear();
        if (BezierPosition != null) BezierScale.LstCurve.AddRange(BezierPosition);
        dTimeMove = length / dSpeed;
    }

    /// <summary>The point at a part of the curve, in the curve's own frame.</summary>
    private QVVector3d LerpPos(double t, out QVVector3d direction)
    {
        direction = QVVector3d.Zero;
        var curve = BezierScale;
        switch (curve.Count)
        {
            case 0 or 1: return QVVector3d.Zero;
            case 2: return Bezier.Do(curve[0], curve[1], t, out direction);
            case 3: return Bezier.Do(curve[0], curve[1], curve[2], t, out direction);
            case 4: return Bezier.Do(curve[0], curve[1], curve[2], curve[3], t, out direction);
        }
        points.Clear();
        for (var i = 0; i < curve.Count; i++) points.Add(curve[i]);
        return Bezier.Do(t, points, ref direction);
    }
}
