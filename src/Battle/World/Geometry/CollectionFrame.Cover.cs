public static partial class CollectionFrame
{
    private const double StandingRadius = 3;

    /// <summary>A centre for a circle that covers as many of the points as the search finds.</summary>
    public static QVVector3d CircleCoverPoint(IReadOnlyList<QVVector3d> points, double radius)
    {
        // No points give the origin, and a single point is its own centre.
        if (points.Count <= 1) return points.Count == 0 ? QVVector3d.Zero : points[0];

        var center = Sweep(points, radius);
        return radius >= StandingRadius ? PreferPoint(points, center, radius) : center;
    }

    /// <summary>
    /// Slides a centre around the circle of the given radius about each point in turn. Every other
    /// point near enough is covered along one arc of that way, so adding up the entries and exits
    /// in angle order finds the arc where most are covered at once.
    /// </summary>
    private static QVVector3d Sweep(IReadOnlyList<QVVector3d> points, double radius)
    {
        // Each other point adds an entry and an exit, so 4 points need 6 nodes; the array is
        // reused for every i.
        var nodes = new CircleCoverPointNode[(points.Count * 2) - 2];
        var (best, bestIndex) = (-1, -1);
        var (startAngle, endAngle) = (0.0, 0.0);
        var isAllCovered = false;
        for (var i = 0; i < points.Count && !isAllCovered; i++)
        {
            var count = FillNodes(points, i, radius, nodes);
            SortNodes(nodes, count);
            // Counts covered points other than points[i], which is why points.Count - 1 means all.
            var sum = 0;
            for (var k = 0; k < count; k++)
            {
                sum += nodes[k].inFlag;
                if (sum <= best) continue;
                (best, bestIndex) = (sum, i);
                (startAngle, endAngle) = (nodes[k].angle, nodes[k + 1].angle); // a point that entered leaves later
                isAllCovered |= sum == points.Count - 1;
            }
        }
        // No point has another within twice the radius, so a circle can hold just one and the
        // first is taken.
        if (bestIndex < 0) return points[0];

        var from = points[bestIndex];
        var x1 = from.x + (PortableMath.Cos(startAngle) * radius);
        var z1 = from.z + (PortableMath.Sin(startAngle) * radius);
        var x2 = from.x + (PortableMath.Cos(endAngle) * radius);
        var z2 = from.z + (PortableMath.Sin(endAngle) * radius);
        // The midpoint between the centres at both ends of the best arc. For (0, 0) and (2, 0)
        // with radius 2 the ends are about (1, -1.73) and (1, 1.73), which gives (1, 0).
        return new QVVector3d((x1 + x2) * 0.5, 0, (z1 + z2) * 0.5);
    }

    private static int FillNodes(IReadOnlyList<QVVector3d> points, int i, double radius, CircleCoverPointNode[] nodes)
    {
        var count = 0;
        for (var j = 0; j < points.Count; j++)
        {
            var distance = BattleScene.Fixed(GroundDistanceSquared(points[i], points[j]));
            // Points further apart than the diameter never fit under one circle.
            if (j == i || BattleUtils.Greater(distance, 2 * radius * (2 * radius))) continue;

            var a = BattleScene.Fixed(PortableMath.Atan2(points[j].z - points[i].z, points[j].x - points[i].x));
            var ratio = Math.Sqrt(distance) / (2 * radius);
            // The tolerance above can let a ratio just over 1 through, where an arc cosine does
            // not exist; the arc then shrinks to a single angle.
            var b = BattleUtils.GreaterEqual(ratio, 1) ? 0 : BattleScene.Fixed(PortableMath.Acos(ratio));
            nodes[count++] = new CircleCoverPointNode { angle = a - b, inFlag = 1 };
            nodes[count++] = new CircleCoverPointNode { angle = a + b, inFlag = -1 };
        }
        return count;
    }

    /// <summary>
    /// Sorts the first count nodes by insertion; whatever lies behind them is left from an earlier
    /// point and must not be read.
    /// </summary>
    private static void SortNodes(CircleCoverPointNode[] nodes, int count)
    {
        for (var i = 1; i < count; i++)
        {
            var node = nodes[i];
            var place = i;
            for (; place > 0 && IsBefore(node, nodes[place - 1]); place--) nodes[place] = nodes[place - 1];
            nodes[place] = node;
        }
    }

    /// <summary>
    /// At equal angles entries come before exits, so arcs that only touch count as overlapping and
    /// an arc of no width is still counted.
    /// </summary>
    private static bool IsBefore(CircleCoverPointNode a, CircleCoverPointNode b) =>
        a.angle != b.angle ? a.angle < b.angle : a.inFlag > b.inFlag;

    /// <summary>A wide circle stands on one of the points when that covers as many.</summary>
    private static QVVector3d PreferPoint(IReadOnlyList<QVVector3d> points, QVVector3d center, double radius)
    {
        var covered = 0;
        foreach (var point in points)
        {
            if (BattleUtils.LessEqual(GroundDistanceSquared(point, center), radius * radius)) covered++;
        }
        for (var j = 0; j < points.Count; j++)
        {
            var around = 0;
            for (var l = 0; l < points.Count; l++)
            {
                if (l == j || GroundDistanceSquared(points[j], points[l]) - (radius * radius) < BattleDef.MinValue) around++;
            }
            // The first point in list order that covers at least as many wins, so the order of the
            // list decides ties.
            if (around >= covered) return points[j];
        }
        return center;
    }

    private static double GroundDistanceSquared(QVVector3d a, QVVector3d b) =>
        ((a.x - b.x) * (a.x - b.x)) + ((a.z - b.z) * (a.z - b.z));
}
