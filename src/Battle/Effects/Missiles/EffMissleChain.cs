using static BattleDef;

/// <summary>Stays with its owner and strikes one target after another, nobody twice.</summary>
public sealed class EffMissleChain : EffMissle
{
    /// <summary>Whom it has struck, in order; the views draw its links from this.</summary>
    public readonly List<Fighter> ChainHitList = [];
    private readonly List<Fighter> CheckList = [];
    private Fighter? firstHitFighter;

    protected override bool IsLegFromOwner => true;

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        if (data == null) return;
        Place();
        if (IsFlying) Offset();
        else
        {
            PlaceArea(Trans.Direction);
            MoveTo = CollidePos;
        }
        firstHitFighter = Scene.GetSceneObject(TargetUid) as Fighter;
        React(ELockEvent.Begin);
        PosPrev = Trans.Pos;
        Prepare(true);
    }

    public override bool OnUpdate()
    {
        if (eventLockOwner != null)
        {
            if (!Jump()) return false;
        }
        else if (firstHitFighter != null)
        {
            ChainHitList.Add(firstHitFighter);
            firstHitFighter = null;
        }
        Trans.SetPos(BindSceneObject.Trans.Pos);
        return OnCollider();
    }

    private void Offset()
    {
        Trans.SetPos(MoveFrom + (YawOf(Trans.Forward) * RelativePosition));
        MoveFrom = Trans.Pos;
        var turn = RelativeAngle is [var x, var y, var z, ..]
            ? QVQuaternion.FromAngleAxis(QVVector3d.UnitX, x) * QVQuaternion.FromAngleAxis(QVVector3d.UnitY, y) * QVQuaternion.FromAngleAxis(QVVector3d.UnitZ, z)
            : QVQuaternion.Zero;
        Trans.Direction = (turn * Trans.Forward).Normalized;
        CollideForward = Trans.Forward;
        MoveTo = MoveFrom + (Trans.Forward * (Cfg.Speed * FlyDuration));
    }

    private bool Jump()
    {
        CheckList.Clear();
        foreach (var fighter in Scene.Battle.AllFighters)
        {
            if (!ChainHitList.Contains(fighter)) CheckList.Add(fighter);
        }
        if (!TakeRule(true) || FindTarget(CheckList) is not { } target) return false;
        TargetUid = target.Uid;
        TargetObj = target;
        AttackedTargetObj = false;
        MoveFrom = Trans.Pos;
        MoveTo = CollidePos = target.Trans.Pos;
        LookAlongLeg();
        MoveTo = Trans.GetForward(RestartTime() * Cfg.Speed);
        ChainHitList.Add(target);
        StopSearch();
        return true;
    }
}
