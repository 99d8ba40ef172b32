/*
 * Turns a target kind that names a place into pooled fighters that mark it. ChoosePoint first asks
 * IsReused whether points already holds one of the type; otherwise it works out a place and calls
 * Make, which takes the fighter from the pool and records it in points. The dense kinds search the
 * candidates of the rule's side, by circle or by column, and offer the result to output at once.
 * The random draws and their order belong to the replay.
 */
using static BattleDef;

// Places on the field. A skill that already has a point of the kind aims at that one again.
internal ref partial struct TargetChoice
{
    /// <summary>
    /// Up to 10 candidates go to Cover; from 11 on ScanGrid takes over.
    /// </summary>
    private const int FewCandidates = 10;

    /// <summary>False ends the whole choice.</summary>
    private bool ChoosePoint(ETargetType kind)
    {
        // Without a list of points the step adds nothing and lets the choice go on.
        if (points == null) return true;

        var type = TypeOf(kind);
        if (IsReused(type)) return false;

        switch (type)
        {
            case EVirtualUnitType.RandomPos:
                MakeRandomPoints();
                break;
            case EVirtualUnitType.EnemyDense or EVirtualUnitType.WeDense:
                if (TryFindDensest(out var densest)) Offer(Make(type, Scene.LimitArea(densest), true));
                break;
            case EVirtualUnitType.EnemyColumnDense or EVirtualUnitType.WeColumnDense:
                if (TryFindColumn(out var column)) Offer(Make(type, column, true));
                break;
            default:
                // The new point goes into points only, not into output; a later step over the same
                // list picks it up through IsReused.
                var point = Make(type, PlaceOf(type), false);
                point.Trans.Direction = data.TargetForward;
                point.OrginPos = data.OrginPos;
                break;
        }
        return true;
    }

    private static EVirtualUnitType TypeOf(ETargetType kind) => kind switch
    {
        ETargetType.ManulPos => EVirtualUnitType.ManulPos,
        ETargetType.RandomPos => EVirtualUnitType.RandomPos,
        ETargetType.CenterOfScene => EVirtualUnitType.CenterOfScene,
        ETargetType.EnemyDense => EVirtualUnitType.EnemyDense,
        ETargetType.WeDense => EVirtualUnitType.WeDense,
        ETargetType.EnemyColumnDense => EVirtualUnitType.EnemyColumnDense,
        ETargetType.WeColumnDense => EVirtualUnitType.WeColumnDense,
        ETargetType.TeamDirPos => EVirtualUnitType.TeamDirPos,
        _ => EVirtualUnitType.FighterDirPos,
    };

    /// <summary>
    /// Without a scene configuration the direction is zero, so TeamDirPos falls on the caster's own
    /// spot, kept inside the field.
    /// </summary>
    private readonly QVVector3d PlaceOf(EVirtualUnitType type) => type switch
    {
        EVirtualUnitType.ManulPos => data.TargetPos,
        EVirtualUnitType.CenterOfScene => Scene.Cfg?.GetCenterPos() ?? QVVector3d.Zero,
        EVirtualUnitType.TeamDirPos => Ahead(Scene.Cfg?.GetTeamDir(selfType, 0) ?? QVVector3d.Zero),
        _ => Ahead(self.Trans.Forward),
    };

    private readonly QVVector3d Ahead(QVVector3d direction)
    {
        // The distance is condition as a scaled integer, and it grows with the caster's
        // GlobalScale. Height is dropped before the limits apply.
        var pos = self.Trans.Pos + (direction * condition * LongToFloat * self.GlobalScale);
        return Scene.LimitArea(new QVVector3d(pos.x, 0, pos.z));
    }

    /// <summary>Single points end the choice once there is one, taken or not; the others when one was taken.</summary>
    private readonly bool IsReused(EVirtualUnitType type)
    {
        var points = this.points!; // asked before
        var isSingle = type is EVirtualUnitType.ManulPos or EVirtualUnitType.CenterOfScene or EVirtualUnitType.TeamDirPos or EVirtualUnitType.FighterDirPos;
        // Random points are tried from a drawn start and wrap round: with 5 points and start 3 the
        // order is 3, 4, 0, 1, 2. The draw comes before any type check, so it happens even if no
        // random point exists yet.
        var start = type == EVirtualUnitType.RandomPos ? Scene.Random.randomValue(0, points.Count) : 0;
        var taken = 0;
        for (var i = 0; i < points.Count && taken < count; i++)
        {
            var point = points[(start + i) % points.Count];
            if (point.VirtualType != type) continue;
            if (Add(point, Admission.Standard)) taken++;
            if (isSingle) return true;
        }
        return taken > 0;
    }

    private readonly Fighter Make(EVirtualUnitType type, QVVector3d pos, bool needSendEvent)
    {
        var point = data.TakePoint(Scene, type, pos, needSendEvent);
        points!.Add(point); // asked before
        return point;
    }

    private readonly void Offer(Fighter point) => Add(point, Admission.Standard);

    private readonly void MakeRandomPoints()
    {
        for (var i = 0; i < count; i++)
        {
            // x is drawn before z; swapping them would change replays. The limits are flat, so
            // their y bounds the field's z.
            var x = Scene.Random.randomValue(Scene.LimitMin.x, Scene.LimitMax.x);
            var z = Scene.Random.randomValue(Scene.LimitMin.y, Scene.LimitMax.y);
            var pos = new QVVector3d(x, 0, z);
            Make(EVirtualUnitType.RandomPos, BattleScene.FixPos(ref pos), true);
        }
    }

    /// <summary>The place around which the most fighters of the side stand. Without any fighter at all, the origin.</summary>
    private readonly bool TryFindDensest(out QVVector3d best)
    {
        best = QVVector3d.Zero;
        if (all.Count == 0) return true;

        var radius = condition * LongToFloat;
        var candidates = TakeCandidates();
        var isFound = candidates.Count > 0;
        if (isFound)
        {
            best = candidates.Count > FewCandidates ? ScanGrid(candidates, radius) : Cover(candidates, radius);
            BattleScene.FixPos(ref best);
        }
        Scene.Pool.Release(candidates);
        return isFound;
    }

    private readonly FighterList TakeCandidates()
    {
        // The list comes from the pool, and the caller has to release it.
        var candidates = Scene.Pool.Create<FighterList>();
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i] is not { IsDie: false } fighter || fighter.TeamType != Side || !IsAdmitted(fighter, Admission.Standard)) continue;
            // The caster is left out only when its own side is searched with selfOrder 2.
            if (rule.IsEnemy || selfOrder != 2 || !ReferenceEquals(fighter, self)) candidates.Add(fighter);
        }
        return candidates;
    }

    private static QVVector3d Cover(FighterList candidates, double radius)
    {
        var points = new QVVector3d[candidates.Count];
        for (var i = 0; i < points.Length; i++) points[i] = candidates[i].Trans.Pos;
        return CollectionFrame.CircleCoverPoint(points, radius);
    }

    /// <summary>For many candidates: the best of a grid of circles over the field.</summary>
    private readonly QVVector3d ScanGrid(FighterList candidates, double r)
    {
        // This place stays if no circle of the grid holds a candidate.
        var best = candidates[0].Trans.Pos;
        // A radius of zero would divide by zero below.
        if (r <= 0) return best;

        var (min, max) = (Scene.LimitMin, Scene.LimitMax);
        // The circles touch side by side. A field 9 wide with r 2 gives 9 / 4, rounded up to 3
        // columns, centred 2, 6 and 10 from the edge.
        var columns = Math.Ceiling((max.x - min.x) / (2 * r));
        var rows = Math.Ceiling((max.y - min.y) / (2 * r));
        var most = 0;
        for (var ix = 0; ix < columns; ix++)
        {
            for (var iz = 0; iz < rows; iz++)
            {
                var x = r + (r * (2 * ix)) + min.x;
                var z = r + (r * (2 * iz)) + min.y;
                var count = CountAround(candidates, x, z, r);
                // Ties keep the circle found first, scanning z within x.
                if (count <= most) continue;
                most = count;
                // A centre past the far edge moves back by r: 10 on a field 9 wide becomes 8 when
                // r is 2. The count was taken before the move.
                best = new QVVector3d(BattleUtils.LessEqual(x, max.x) ? x : x - r, 0, BattleUtils.LessEqual(z, max.y) ? z : z - r);
            }
        }
        return best;
    }

    private static int CountAround(FighterList candidates, double x, double z, double r)
    {
        var count = 0;
        for (var i = 0; i < candidates.Count; i++)
        {
            var pos = candidates[i].Trans.Pos;
            // Squares are compared, so no root is needed, and the rim counts as inside.
            if (BattleUtils.LessEqual(((x - pos.x) * (x - pos.x)) + ((z - pos.z) * (z - pos.z)), r * r)) count++;
        }
        return count;
    }

    /// <summary>Compares x with y, and places the point at (x, y, 0): recorded battles rely on it.</summary>
    private readonly bool TryFindColumn(out QVVector3d column)
    {
        column = QVVector3d.Zero;
        if (all.Count == 0) return true;

        var width = condition * LongToFloat;
        var candidates = TakeCandidates();
        var isFound = candidates.Count > 0;
        var chosen = 0;
        for (var i = 0; i < candidates.Count; i++)
        {
            for (var j = 0; j < candidates.Count; j++)
            {
                // One match with any candidate, itself included, is enough, and the last such i
                // wins. With no match, index 0 stays.
                if (BattleUtils.GreaterEqual(width, Math.Abs(candidates[i].Trans.Pos.x - candidates[j].Trans.Pos.y))) chosen = i;
            }
        }
        if (isFound) column = new QVVector3d(candidates[chosen].Trans.Pos.x, candidates[chosen].Trans.Pos.y, 0);
        Scene.Pool.Release(candidates);
        return isFound;
    }
}
