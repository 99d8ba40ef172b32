using static BattleDef;

/// <summary>
/// Moves a fighter along a straight line inside the field, at the end of which it steps out of others' way. Its body does not
/// collide until the effect ends.
/// </summary>
public abstract class ForcedMoveEffect(EMoveType moveType) : BaseEffect
{
    /// <summary>So near to the end, squared, that the mover is there.</summary>
    private const double Near = 0.01;

    public Fighter? Defense;
    protected QVVector3d From;
    protected QVVector3d Target;
    protected bool IsMoving;
    private double time;

    /// <summary>Measured from here, so that a late begin is caught up.</summary>
    protected virtual double StartTime => BeginTime;

    public override bool OnUpdate()
    {
        if (Defense == null || !IsLastTime) return false;
        if (IsMoving && Step(Defense)) Arrived();
        return true;
    }

    public override void OnEnd() => Release(true);

    public override void OnExEnd() => Release(false);

    /// <summary>After a move: refreshes the distances and, while the battle goes on, looks for room.</summary>
    public static void Settle(Fighter fighter, bool isInBattle)
    {
        if (fighter.IsDie || fighter.Scene == null) return;
        fighter.Scene.UpdateOneInAllDis(fighter);
        if (isInBattle) RushToNearestFrontBehavior.OnStopRushBehavior(fighter);
    }

    /// <summary>Where the path crosses the border, if it leaves the field; on the ground.</summary>
    protected QVVector3d Bounded(QVVector3d from, QVVector3d to, QVVector3d direction)
    {
        BattleScene.FixVector3D(ref to);
        var end = Scene.LimitAreaForward(from, to, direction);
        return new QVVector3d(end.x, 0, end.z);
    }

    /// <summary>The mover belongs to this effect from now on. False when somebody has ended it meanwhile.</summary>
    protected bool Seize(Fighter fighter)
    {
        Defense = null; // an end before it is held lets go of nobody
        if (!fighter.TryMove(moveType, this)) return false;
        Defense = fighter;
        fighter.EnableCollide = false;
        return true;
    }

    protected void Go(double seconds)
    {
        time = Math.Max(seconds, 0);
        IsMoving = true;
    }

    /// <summary>How long the way takes, at a speed if there is one.</summary>
    protected double TimeFor(Fighter fighter, double speed, double time) =>
        BattleUtils.Greater(speed, 0) ? BattleScene.Fixed((Target - fighter.Trans.Pos).Magnitude / speed) : time;

    protected virtual void Arrived()
    {
    }

    /// <summary>The mover moves by itself again, but hasn't looked for room yet.</summary>
    protected virtual void LetGo(Fighter fighter)
    {
    }

    private bool Step(Fighter fighter)
    {
        var point = BattleUtils.LessEqual(time, 0) ? Target : QVVector3d.Lerp(From, Target, (GetRealTime() - StartTime) / time);
        var isThere = BattleUtils.Less(point.DistanceSquared(Target), Near);
        if (isThere)
        {
            point = Target;
            IsMoving = false;
        }
        var self = new EffectRef(this);
        fighter.SetPos(new QVVector3d(point.x, fighter.Trans.Pos.y, point.z), true);
        return isThere && self.IsLive && Defense != null;
    }

    private void Release(bool isInBattle)
    {
        var fighter = Defense;
        Attack = Defense = null;
        IsMoving = false;
        if (fighter == null) return;
        fighter.SetMoveType(EMoveType.None, false);
        LetGo(fighter);
        Settle(fighter, isInBattle);
    }
}
