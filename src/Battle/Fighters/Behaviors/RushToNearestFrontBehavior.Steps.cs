/*
 * Advances the approach by one state per update. Rush runs to the edge of the reach and
 * ReachTarget confirms it; if another body overlaps there, OnEventHoldSpace switches to Impact,
 * where FindPlace picks a spot that WalkToPoint then steps to. Finish ends the run from several
 * states, and OnEnd then sends the event for the skill. The ranges come from SetRanges in OnBegin:
 * the Qie fields are distances, while the Eular ones are their squares and may only be compared
 * with squared distances.
 */
using static BattleDef;

public sealed partial class RushToNearestFrontBehavior
{
    private const double RingsPerUnit = 5;

    public override void OnUpdate()
    {
        // CheckTarget stops the behaviour when it fails, and OnEnd then clears both fighters, so
        // nothing may follow it in this update.
        if (BattleUtils.Less(RunningTime, HoldingTime) || !CheckTarget() || mFighter is not { } fighter || TargetFighter is not { } target)
            return;

        switch (state)
        {
            case RushState.Rush:
                Rush(fighter, target);
                break;
            case RushState.RushToPoint:
                WalkToPoint(fighter, target, RushState.ReachPoint);
                break;
            case RushState.RunToImpactPoint:
                WalkToPoint(fighter, target, RushState.ReachImpactPoint);
                break;
            case RushState.ReachTarget:
                ReachTarget(fighter, target);
                break;
            case RushState.ReachPoint:
                // Somebody may have taken the place during the walk; the state then returns to
                // Impact and the search starts again.
                if (OnEventHoldSpace()) Finish(fighter);
                break;
            case RushState.Impact:
                FindPlace(fighter, target);
                break;
            case RushState.ReachImpactPoint:
            // Ends without another collision test, so the fighter may still overlap somebody. A
            // run blocked at the edge ends here too, in reach or not.
            case RushState.RunEdgePos:
                Finish(fighter);
                break;
            default:
                Log.Error("[RushToNearestFrontBehavior] have no state.");
                break;
        }
    }

    private void Rush(Fighter fighter, Fighter target)
    {
        var trans = fighter.Trans;
        if (IsInReach(fighter, target))
        {
            trans.LookAt(target.Trans.Pos);
            state = RushState.ReachTarget;
            return;
        }

        var from = QVMath.ToVector2(target.Trans.Pos);
        // The nearest point of the outer ring: with the target at x 10, the fighter at x 0 and
        // dMaxDistQie 3, it is x 7.
        var ground = from + (GroundDirection(target.Trans.Pos, trans.Pos) * dMaxDistQie);
        var destination = QVMath.ToVector3(ground, 0);
        BattleScene.FixPos(ref destination);
        destination = fighter.Scene.LimitArea(destination);
        destination.y = 0;

        // Has to be read before LookAt, which changes Forward.
        var isBehind = BattleUtils.Less(QVMath.ToVector2(trans.Forward).Dot(GroundDirection(trans.Pos, destination)), 0);
        trans.LookAt(destination);
        if (isBehind)
        {
            // ReachTarget sends the fighter back to Rush at the next update if it is still out of
            // reach.
            state = RushState.ReachTarget; // the turn costs a frame
            return;
        }

        var step = fighter.Scene.LimitArea(trans.GetForward(fighter.FrameSpeed));
        // Nearly no progress after the limit was applied means that the area's edge is in the way.
        if (IsBlocked(trans.Pos, step))
        {
            trans.LookAt(target.Trans.Pos);
            state = RushState.RunEdgePos;
        }
        fighter.Move2Pos = BattleScene.FixPos(ref step);
    }

    /// <summary>Steps sideways to a point, facing the enemy.</summary>
    private void WalkToPoint(Fighter fighter, Fighter target, RushState arrived)
    {
        var trans = fighter.Trans;
        // Tested per axis, so the last move may be slightly longer than a step: offsets of 0.15
        // and 0.15 still count as arrived. It also keeps a step from overshooting the point.
        if (BattleUtils.LessEqual(Math.Abs(trans.Pos.x - TargetPos.x), movePosSpeed) && BattleUtils.LessEqual(Math.Abs(trans.Pos.z - TargetPos.z), movePosSpeed))
        {
            fighter.Move2Pos = TargetPos;
            state = arrived;
            return;
        }

        trans.LookAt(target.Trans.Pos);
        var step = fighter.Scene.LimitArea(trans.Pos + QVMath.ToVector3(GroundDirection(trans.Pos, TargetPos) * movePosSpeed, 0));
        if (IsBlocked(trans.Pos, step)) state = RushState.RunEdgePos;
        fighter.Move2Pos = BattleScene.FixPos(ref step);
    }

    private void ReachTarget(Fighter fighter, Fighter target)
    {
        if (!IsInReach(fighter, target)) state = RushState.Rush;
        else if (!target.EnableCollide || OnEventHoldSpace()) Finish(fighter);
    }

    private void FindPlace(Fighter fighter, Fighter target)
    {
        // The other body may have moved off since the last update.
        fighter.impactFighter = Collide(fighter);
        if (fighter.impactFighter == null)
        {
            state = RushState.ReachPoint;
            return;
        }

        var (pos, to) = (fighter.Trans.Pos, target.Trans.Pos);
        var isOverlapping = !isVirtualFighter && fighter.IsImpact(target);
        if (isOverlapping)
        {
            // On the very same spot there is no direction to the target, so the fighter's own
            // facing serves.
            var direction = pos.x == to.x && pos.z == to.z ? QVMath.ToVector2(fighter.Trans.Forward).Normalized : GroundDirection(pos, to);
            // Where the two bodies just touch, on the fighter's side: with the target at x 10, the
            // fighter at x 9 and dMinDistQie 2, it is x 8.
            var contact = to - QVMath.ToVector3(direction * dMinDistQie, 0);
            if (fighter.BackCheckPoint(fighter, contact))
            {
                WalkTo(fighter, contact);
                return;
            }
        }

        var far = QVMath.ToVector2(to) + (GroundDirection(pos, to) * dMaxDistQie);
        // The span runs from the fighter through the target to the far side of the outer ring. At
        // distance 1 with dMaxDistQie 3 it is 4 units, hence 20 rings.
        var rings = BattleScene.Fixed((far - QVMath.ToVector2(pos)).Magnitude * RingsPerUnit);
        // The cell is an offset from the fighter, not from the target, and offY runs along z. If
        // no fallback finds a place either, the fighter finishes where it stands.
        if (fighter.TurnRoundTarget(target, (int)Math.Ceiling(rings), dMinEularDistQ, dMaxEularDistQ) is { } cell)
            WalkTo(fighter, new QVVector3d(pos.x + cell.offX, 0, pos.z + cell.offY));
        else if (isOverlapping ? !TryAnyCell(fighter, target) : !TryBesideSamePlace(fighter, target)) Finish(fighter);
    }

    private void WalkTo(Fighter fighter, QVVector3d place)
    {
        TargetPos = new QVVector3d(place.x, 0, place.z);
        state = RushState.RushToPoint;
        fighter.isFindPos = true;
        // Reads back the value that the setter has passed through FixVector3D, so both hold the
        // same point.
        fighter.TargetPos = TargetPos;
    }

    private bool TryAnyCell(Fighter fighter, Fighter target)
    {
        if (fighter.TurnRoundFighter(target, dMinEularDistQ, dMaxEularDistQ) is not { } cell) return false;

        TargetPos = new QVVector3d(fighter.Trans.Pos.x + cell.offX, 0, fighter.Trans.Pos.z + cell.offY);
        // Unlike RushToPoint, this walk ends without looking for a free place again.
        state = RushState.RunToImpactPoint;
        return true;
    }

    /// <summary>
    /// Leaves somebody who stands on exactly the same spot. Cosine and sine take the degrees as they are, and pi is 3.14:
    /// recorded battles rely on where this leads.
    /// </summary>
    private bool TryBesideSamePlace(Fighter fighter, Fighter target)
    {
        const double Pi = 3.14;
        if (fighter.Scene.HasSamePos(fighter) is not { } other) return false;

        var (pos, to) = (fighter.Trans.Pos, target.Trans.Pos);
        var distance = fighter.GetDistanceQ(target);
        // GetDistanceQ is a squared distance. With sizes 1 and 1 and a squared distance of 4, half
        // is about 14.33.
        var half = BattleScene.Fixed((fighter.Size + other.Size) * 0.5 * 180 / Pi / distance);
        var angle = BattleScene.Fixed(PortableMath.Atan2(to.z - pos.z, to.x - pos.x) * 180 / Pi) - half;
        var radius = BattleScene.Fixed(Math.Sqrt(distance));
        TargetPos = new QVVector3d(to.x + (PortableMath.Cos(angle) * radius), 0, to.z + (PortableMath.Sin(angle) * radius));

        var reached = GroundDistanceSquared(to, TargetPos);
        // TargetPos is already overwritten here, but the state is not, so a refused point is never
        // walked to.
        if (!BattleUtils.GreaterEqual(reached, dMinEularDistQ) || !BattleUtils.LessEqual(reached, dMaxEularDistQ)
            || !fighter.Scene.isInLimitXY(TargetPos.x, TargetPos.z))
            return false;
        state = RushState.RunToImpactPoint;
        return true;
    }

    /// <summary>It stops a little inside the ring.</summary>
    private bool IsInReach(Fighter fighter, Fighter target)
    {
        var distance = isVirtualFighter ? GroundDistanceSquared(fighter.Trans.Pos, target.Trans.Pos) : fighter.GetDistanceQ(target);
        // The negative margin asks for slightly less than the full reach: with dMaxDistQie 3 the
        // squared distance must fall to about 8.999.
        return BattleUtils.LessEqual(distance - dMaxEularDistQ, ReachMargin);
    }

    /// <summary>
    /// Both axes must be stuck; sliding along an edge still counts as progress.
    /// </summary>
    private static bool IsBlocked(QVVector3d pos, QVVector3d step) =>
        BattleUtils.LessEqual(Math.Abs(step.x - pos.x), PosMin) && BattleUtils.LessEqual(Math.Abs(step.z - pos.z), PosMin);

    private static QVVector2d GroundDirection(QVVector3d from, QVVector3d to) => (QVMath.ToVector2(to) - QVMath.ToVector2(from)).Normalized;

    private static double GroundDistanceSquared(QVVector3d a, QVVector3d b) =>
        BattleScene.Fixed(QVMath.ToVector2(a).DistanceSquared(QVMath.ToVector2(b)));
}
