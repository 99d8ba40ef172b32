/*
 * Checks the plane geometry behind areas and missiles, and the curves missiles follow. Each test
 * calls static functions with numbers that can be worked out by hand, except the last, which reads
 * a curve through its indexer. The cases sit close to the limits, because the functions differ in
 * whether touching counts as a hit.
 */
namespace Battle.Tests.World;

public sealed class GeometryTests
{
    [Theory]
    [InlineData(0, 0, 2, 0, 1, -1, 1, 1, true, 1, 0)]
    [InlineData(0, 0, 2, 0, 2, 0, 2, 1, true, 2, 0)] // they touch at an end
    [InlineData(0, 0, 2, 0, 3, -1, 3, 1, false, 0, 0)]
    [InlineData(0, 0, 2, 0, 0, 1, 2, 1, false, 0, 0)] // parallel
    public void Segments_cross(double ax, double ay, double bx, double by, double cx, double cy, double dx, double dy, bool crosses, double x, double y)
    {
        var isCrossing = CollectionFrame.IsLineIntersection(new(ax, ay), new(bx, by), new(cx, cy), new(dx, dy), out var point);
        Assert.Equal((crosses, x, y), (isCrossing, point.x, point.y));
    }

    /// <summary>
    /// The corner (1, 1) is 1.13 away from (1.8, 1.8), so a true disk of radius 1 would miss; its
    /// square reaches back to 0.8 and hits. Touching counts, as the last case shows.
    /// </summary>
    [Theory]
    [InlineData(1.8, 1.8, 1, true)] // a disk counts as its bounding square
    [InlineData(2.1, 0, 1, false)]
    [InlineData(0, 2, 1, true)]
    public void A_box_hits_a_disk(double x, double y, double r, bool hits) =>
        Assert.Equal(hits, CollectionFrame.IsAabbDiskIntersect(QVVector2d.Zero, QVVector2d.One, new(x, y), r));

    /// <summary>
    /// The sector has radius 2. A disk of radius 1 at distance 3 only touches the arc and misses.
    /// At (1, 1) the centre lies outside the angle, but 0.4 from the edge, less than its radius of
    /// 0.5. A half angle above pi leaves no edges.
    /// </summary>
    [Theory]
    [InlineData(0.5, 3, 0, 1, false)] // exactly out of reach
    [InlineData(0.5, 2.9, 0, 1, true)]
    [InlineData(0.5, 0, 1.5, 0.5, false)]
    [InlineData(0.5, 1, 1, 0.5, true)] // touches the edge
    [InlineData(3.15, -2.9, 0, 1, true)] // a full circle
    public void A_sector_hits_a_disk(double halfAngle, double x, double y, double r, bool hits) =>
        Assert.Equal(hits, CollectionFrame.IsSectorDiskIntersect(QVVector2d.Zero, QVVector2d.UnitX, halfAngle, 2, new(x, y), r));

    [Fact]
    public void A_line_test_takes_a_direction()
    {
        // The second value is added to the first, so the line ends at x = 3 and not at 2. A disk
        // at 3.6 is 0.6 from that end and misses with its radius of 0.5.
        var (from, along) = (new QVVector2d(1, 0), new QVVector2d(2, 0));
        Assert.True(CollectionFrame.IsLineIntersect(from, along, new(3, 0.5), 0.5));
        Assert.False(CollectionFrame.IsLineIntersect(from, along, new(3.6, 0), 0.5));
    }

    [Fact]
    public void A_circle_covers_points()
    {
        QVVector3d[] points = [QVVector3d.Zero, new(2, 0, 0)];
        // The 2 acts as a diameter: the centre (1, 0) is 1 away from both points.
        var center = CollectionFrame.CircleCoverPoint(points, 2);
        Assert.Equal((1.0, 0.0), (Math.Round(center.x, 3), Math.Round(center.z, 3)));
        Assert.NotEqual(1.0, center.x); // its angles are rounded

        // No circle of this size holds both points, so the first one serves as centre.
        Assert.Equal(points[0], CollectionFrame.CircleCoverPoint([points[0], new(5, 0, 0)], 2));
        Assert.Equal(points[0], CollectionFrame.CircleCoverPoint(points, 3)); // a wide circle stands on a point
        Assert.Equal(points[1], CollectionFrame.CircleCoverPoint([points[1]], 2));
    }

    [Fact]
    public void A_missile_steers_around_a_circle()
    {
        // Passed in as zero and filled by the call, which returns the axis of the turn through it.
        var up = QVVector3d.Zero;
        var center = CollectionFrame.LineToCenter(QVVector3d.Zero, new(-1, 0, 0), QVVector3d.UnitX, 2, ref up, 0);
        Assert.Equal((-1.0, 2.0), (up.y, Math.Round(center.z, 9)));

        var from = new QVVector3d(2, 0, 0);
        // The tangent from distance 2 touches the unit circle at x = 1 / 2.
        var cut = CollectionFrame.PointCutCircleCutPoint(from, QVVector3d.Zero, 1, QVVector3d.UnitY, 1);
        Assert.Equal((1.0, 0.5), (Math.Round(cut.Magnitude, 9), Math.Round(cut.x, 9)));

        // The last argument selects the way round: 1 gives the quarter circle, 0 the remaining
        // three quarters.
        Assert.Equal(Math.PI / 2, CollectionFrame.LenOfArc(QVVector3d.UnitX, QVVector3d.UnitZ, QVVector3d.Zero, 1, out _, 1), 9);
        Assert.Equal(Math.PI * 1.5, CollectionFrame.LenOfArc(QVVector3d.UnitX, QVVector3d.UnitZ, QVVector3d.Zero, 1, out _, 0), 9);
    }

    [Fact]
    public void The_list_form_of_a_curve_agrees_with_the_fixed_forms()
    {
        QVVector3d[] p = [QVVector3d.Zero, new(1, 2, 0), new(3, 1, 1), new(4, 0, 2)];
        var forward = QVVector3d.Zero;
        // The number of points selects the form: three are quadratic, four cubic. Both sides must
        // agree to the last bit.
        Assert.Equal(Bezier.Do(p[0], p[1], p[2], 0.3, out var quadratic), Bezier.Do(0.3, [p[0], p[1], p[2]], ref forward));
        Assert.Equal(quadratic, forward);
        Assert.Equal(Bezier.Do(p[0], p[1], p[2], p[3], 0.3, out var cubic), Bezier.Do(0.3, [.. p], ref forward));
        Assert.Equal(cubic, forward);
        // A single point is returned as it is and has no direction, so forward keeps the value of
        // the cubic.
        Assert.Equal(p[1], Bezier.Do(0.3, [p[1]], ref forward));
        Assert.Equal(cubic, forward);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(0.005, 4)] // too small a scale is not divided by
    public void Curve_points_are_read_at_another_scale(double stored, double read)
    {
        var curve = new BezierEntityScale(stored);
        // The indexer writes to an existing entry, so one has to be added first.
        curve.LstCurve.Add(default);
        curve[0] = new QVVector3d(1, 0, 0);
        curve.ScaleBase = 4;
        // A point is read as value * ScaleBase / stored scale: 1 * 4 / 2 = 2. At 0.005 the
        // division is left out and 4 remains.
        Assert.Equal(read, curve[0].x);
    }
}
