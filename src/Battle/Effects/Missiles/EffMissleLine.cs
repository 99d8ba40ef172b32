using static BattleDef;

/// <summary>Flies straight on, or lies where it is as an area.</summary>
public sealed class EffMissleLine : FlyingMissle
{
    private double FlyBeginTime;
    private double FlyDurationTime;

    protected override double LegTime => FlyDurationTime;

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        if (data == null) return;
        var use = new EffectRef(this);
        FlyDurationTime = FlyDuration;
        Place();
        BeginMoveFrom = MoveFrom;
        DoRelative();
        ReactToBegin();
        React(ELockEvent.BeginMove);
        if (BattleUtils.Greater(RandomEndR, 0))
        {
            Trans.Direction = (BattleUtils.GetRandomPointByR(Scene, TargetPos, RandomEndR) - MoveFrom).Normalized;
            MoveTo = Trans.GetForward(Cfg.Speed * FlyDurationTime);
        }
        Prepare(true);
        BornFollow();
        if (use.IsLive) PosPrev = Trans.Pos;
    }

    protected override void AimFromOwner()
    {
        var direction = (CollidePos - Trans.Pos).Normalized;
        Trans.Direction = direction == QVVector3d.Zero ? BindSceneObject.Trans.Direction : direction;
    }

    protected override void OnTakeOff(double now) => FlyBeginTime = now;

    protected override bool Fly(double now)
    {
        if (AttackRange is EAttackRangeType.None or EAttackRangeType.Circle or EAttackRangeType.Rect or EAttackRangeType.Missle
            && BattleUtils.Greater(FlyDurationTime, 0))
            Trans.SetPos(QVVector3d.Lerp(MoveFrom, MoveTo, (now - FlyBeginTime) / FlyDurationTime));
        return OnCollider();
    }

    protected override void OnEventCalc(double tLeft)
    {
        MoveTo = Trans.GetForward(Cfg.Speed * tLeft);
        FlyBeginTime = BeginTime;
        FlyDurationTime = tLeft;
    }

    protected override void OnBeginMoveDerection()
    {
        Trans.Direction = (MoveTo - (ReferencePoint == EEffectPos.Target ? BindSceneObject.Trans.Pos : MoveFrom)).Normalized;
        DoRelative();
    }

    private void DoRelative()
    {
        if (IsFlying)
        {
            Trans.SetPos(MoveFrom + (YawOf(Trans.Forward) * RelativePosition));
            MoveFrom = Trans.Pos;
            Trans.Direction = (Turn() * Trans.Forward).Normalized;
            CollideForward = Trans.Forward;
            MoveTo = MoveFrom + (Trans.Forward * (Cfg.Speed * FlyDurationTime));
            return;
        }
        PlaceArea(Trans.Direction);
        MoveTo = AttackRange is EAttackRangeType.Circle or EAttackRangeType.Rect ? MoveFrom + (Trans.Forward * (Cfg.Speed * FlyDurationTime)) : CollidePos;
    }

    /// <summary>About x, then y, then z; only turns to one side count.</summary>
    private QVQuaternion Turn()
    {
        if (RelativeAngle is not [var x, var y, var z, ..]) return QVQuaternion.Zero;
        var turn = Combine(QVQuaternion.Zero, About(QVVector3d.UnitX, x));
        turn = Combine(turn, About(QVVector3d.UnitY, y));
        return Combine(turn, About(QVVector3d.UnitZ, z));
    }

    private static QVQuaternion About(QVVector3d axis, double angle) => angle > 0 ? QVQuaternion.FromAngleAxis(axis, angle) : QVQuaternion.Identity;

    private static QVQuaternion Combine(QVQuaternion first, QVQuaternion second) =>
        second == QVQuaternion.Identity ? first : first == QVQuaternion.Zero ? second : first * second;
}
