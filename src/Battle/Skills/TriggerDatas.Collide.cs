/*
 * Decides which fighters or wall blocks an area touches, taking each of them as a disk on the
 * ground plane. CollideTest fills its result list anew for fighters; the first CollideRectWall
 * does the same for wall blocks, with a rotation that its caller has already made. Rectangles are
 * tested by turning the disk into the rectangle's own axes, for which AngleOf supplies the angle
 * in CollideTest. The second CollideRectWall tests a line instead and stops at the first edge that
 * is crossed.
 */
using static BattleDef;

// Who stands in an area, on the ground plane. Missiles ask too.
public sealed partial class TriggerDatas
{
    private const double FullTurn = 6.283185307179586;

    /// <summary>Any shape without an area takes everybody who can be hit.</summary>
    public static void CollideTest(EAttackRangeType AttackRange, double AttackR, double AttackAngel, double AttackWidth, double AttackHeight,
        List<Fighter> lstFillterFighter, List<Fighter> lstCollideFighter, QVVector3d TargetPos, QVVector3d TargetForward)
    {
        // Emptied before the loop, so the two lists must be different ones; a shared list would
        // leave nobody to test.
        lstCollideFighter.Clear();
        var centre = QVMath.ToVector2(TargetPos);
        var axis = AttackRange == EAttackRangeType.Fan ? QVMath.ToVector2(TargetForward).Normalized : QVVector2d.Zero;
        // Undoes the turn of the area, so the rectangle itself can stay unrotated around zero
        // while the fighters are turned.
        var turn = AttackRange == EAttackRangeType.Rect ? RotationMatrix.RotateAngle(-AngleOf(TargetForward)) : default;
        for (var i = 0; i < lstFillterFighter.Count; i++)
        {
            var fighter = lstFillterFighter[i];
            if (fighter == null || fighter.IsDie || fighter.HasState(EFightState.Disappear, EFightState.CannotBeSelected)) continue;

            var pos = QVMath.ToVector2(fighter.Trans.Pos);
            var isHit = AttackRange switch
            {
                EAttackRangeType.Circle => CollectionFrame.IsCircleIntersect(centre, AttackR, pos, fighter.Size),
                EAttackRangeType.Fan => CollectionFrame.IsSectorDiskIntersect(centre, axis, AttackAngel, AttackR, pos, fighter.Size),
                EAttackRangeType.Rect => CollectionFrame.IsAabbDiskIntersect(QVVector2d.Zero, new QVVector2d(AttackWidth, AttackHeight), turn.Dot(pos - centre), fighter.Size),
                _ => true,
            };
            // A fighter in the God state is left out even where the shape takes everybody.
            if (isHit && !fighter.HasState(EFightState.God)) lstCollideFighter.Add(fighter);
        }
    }

    /// <summary>Lists the blocks of a wall that a missile's area touches.</summary>
    public static bool CollideRectWall(CollideWall wall, EAttackRangeType MissleAttackRange, double MissleAttackR, double MissleAttackAngel,
        double MissleAttackWidth, double MissleAttackHeight, QVVector2d MissletPos, QVVector2d MissleForward,
        QVMatrix2X2 MissleRotasionMatrix, List<CollideCircle> blocks)
    {
        blocks.Clear();
        for (var i = 0; i < wall.Blocks.Count; i++)
        {
            var block = wall.Blocks[i];
            // Unlike with fighters, a shape without an area touches no block.
            var isHit = MissleAttackRange switch
            {
                EAttackRangeType.Circle => CollectionFrame.IsCircleIntersect(MissletPos, MissleAttackR, block.pos, block.r),
                EAttackRangeType.Fan => CollectionFrame.IsSectorDiskIntersect(MissletPos, MissleForward, MissleAttackAngel, MissleAttackR, block.pos, block.r),
                EAttackRangeType.Rect => CollectionFrame.IsAabbDiskIntersect(QVVector2d.Zero, new QVVector2d(MissleAttackWidth, MissleAttackHeight),
                    MissleRotasionMatrix.Dot(block.pos - MissletPos), block.r),
                _ => false,
            };
            if (isHit) blocks.Add(block);
        }
        return blocks.Count > 0;
    }

    /// <summary>Where a way first crosses an edge of a wall, edge by edge. The direction has no effect.</summary>
    public static bool CollideRectWall(QVVector2d wall1, QVVector2d wall2, QVVector2d wall3, QVVector2d wall4, QVVector2d posFrom, QVVector2d posTo,
        QVVector2d forward, out QVVector2d collide) =>
        CollectionFrame.IsLineIntersection(wall1, wall2, posFrom, posTo, out collide)
        || CollectionFrame.IsLineIntersection(wall4, wall1, posFrom, posTo, out collide)
        || CollectionFrame.IsLineIntersection(wall3, wall4, posFrom, posTo, out collide)
        || CollectionFrame.IsLineIntersection(wall2, wall3, posFrom, posTo, out collide);

    private static double AngleOf(QVVector3d forward)
    {
        if (forward == QVVector3d.Zero) return 0; // aimed at the caster's own place: along the field, as it is marked
        // The dot product is the cosine only for a direction of length 1. The clamp keeps rounding
        // from pushing it outside -1 to 1, where no arc cosine exists.
        var angle = PortableMath.Acos(QVMath.Clamp(QVVector3d.Dot(forward, QVVector3d.UnitX), -1, 1));
        // The arc cosine covers half a turn and can't tell the two sides apart, so a negative z
        // takes the other half: (0, 0, -1) has the dot product 0, the angle π/2 and the result
        // 3π/2.
        return BattleUtils.Less(forward.z, 0) ? FullTurn - angle : angle;
    }
}
