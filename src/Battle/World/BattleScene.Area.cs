// The field is a rectangle on the ground: a 2D point is (world x, world z).
public sealed partial class BattleScene
{
    /// <summary>
    /// Grid cells per world unit: a limit at x = 2.5 lies at 12.5 on the grid.
    /// </summary>
    private const double fGridSize = 5.0;

    public QVVector2d LimitMin;
    public QVVector2d LimitMax;

    /// <summary>The corners, from the least x and z along the edge of the least x.</summary>
    public QVVector2d[] LimitPoints = new QVVector2d[4];

    public QVVector3d CenterPos;
    public QVVector2d LimitGridMin;
    public QVVector2d LimitGridMax;
    /// <summary>
    /// Taken from the lower of the two least coordinates, rounded up, made positive and multiplied
    /// by 10: -7.5 gives -7, then 70.
    /// </summary>
    public int iOffsetSceneGridPos;

    private static readonly object StartLock = new();
    /// <summary>
    /// Set only after the table is complete, and volatile so that a thread that reads true without
    /// the lock also sees the table. If the build throws, it stays false and the next call tries
    /// again.
    /// </summary>
    private static volatile bool IsInitSceneObjectPos;

    /// <summary>Builds the table of places around a point, shared by all battles of the process.</summary>
    public void initBlock()
    {
        if (IsInitSceneObjectPos) return;

        lock (StartLock)
        {
            // Another battle may have built the table while this one waited for the lock.
            if (IsInitSceneObjectPos) return;
            SceneObject.InitBlock();
            IsInitSceneObjectPos = true;
        }
    }

    public QVVector2d LimitArea(QVVector2d pos) => new(
        BattleUtils.Min(LimitMax.x, BattleUtils.Max(LimitMin.x, pos.x)),
        BattleUtils.Min(LimitMax.y, BattleUtils.Max(LimitMin.y, pos.y)));

    /// <summary>
    /// Only x and z are held to the field; the height passes through.
    /// </summary>
    public QVVector3d LimitArea(QVVector3d pos)
    {
        var ground = LimitArea(new QVVector2d(pos.x, pos.z));
        return new QVVector3d(ground.x, pos.y, ground.y);
    }

    /// <summary>Where a move ends inside the field: on the edge it heads for, else at the nearest point.</summary>
    public QVVector2d LimitAreaForward(QVVector2d posFrom, QVVector2d posTo, QVVector2d forward)
    {
        // In a field from -10 to 10, a move from (8, 0) to (12, 4) ends at (10, 2), where its path
        // meets the edge, while clamping alone would give (10, 4) and bend the path.
        var clamped = LimitArea(posTo);
        if (BattleUtils.Greater(Math.Abs(posTo.x - clamped.x), BattleDef.MoveMin))
        {
            // The pairs are indexes into LimitPoints: 2 to 3 is the edge of the greatest x, 0 to 1
            // that of the least. A forward.x of zero takes the greatest.
            var edge = BattleUtils.GreaterEqual(forward.x, 0) ? (2, 3) : (0, 1);
            if (Crosses(edge, posFrom, posTo, out var point)) return point;
        }
        // Reached when x didn't overshoot by more than MoveMin or no crossing was found on its
        // edge, so at a corner x is tried first.
        if (BattleUtils.Greater(Math.Abs(posTo.y - clamped.y), BattleDef.MoveMin))
        {
            var edge = BattleUtils.GreaterEqual(forward.y, 0) ? (1, 2) : (3, 0);
            if (Crosses(edge, posFrom, posTo, out var point)) return point;
        }
        return clamped;
    }

    public QVVector3d LimitAreaForward(QVVector3d posFrom, QVVector3d posTo, QVVector3d forward)
    {
        var end = LimitAreaForward(QVMath.ToVector2(posFrom), QVMath.ToVector2(posTo), QVMath.ToVector2(forward));
        return new QVVector3d(end.x, posTo.y, end.y);
    }

    /// <summary>
    /// A cell is inside if clamping moves it by no more than PosMin. With a limit of 12.5, cell 12
    /// stays, but 13 moves by 0.5 and is outside.
    /// </summary>
    public bool IsInLimitGrid(int x, int y)
    {
        var nearestX = BattleUtils.Min(LimitGridMax.x, BattleUtils.Max(LimitGridMin.x, x));
        var nearestY = BattleUtils.Min(LimitGridMax.y, BattleUtils.Max(LimitGridMin.y, y));
        return BattleUtils.LessEqual(Math.Abs(nearestX - x), BattleDef.PosMin) && BattleUtils.LessEqual(Math.Abs(nearestY - y), BattleDef.PosMin);
    }

    /// <summary>
    /// The edges count as inside; my is the world z.
    /// </summary>
    public bool isInLimitXY(double mx, double my) =>
        BattleUtils.GreaterEqual(mx, LimitMin.x) && BattleUtils.LessEqual(mx, LimitMax.x)
        && BattleUtils.GreaterEqual(my, LimitMin.y) && BattleUtils.LessEqual(my, LimitMax.y);

    /// <summary>
    /// NaN fails both comparisons and comes back unchanged.
    /// </summary>
    public static float Clamp01(float value) => value < 0 ? 0 : value > 1 ? 1 : value;

    public static double Clamp01(double value) => value < 0 ? 0 : value > 1 ? 1 : value;

    private void InitArea()
    {
        // Without a Cfg the limits keep the values they had.
        if (Cfg == null) return;

        CenterPos = Cfg.GetCenterPos();
        var (x, z) = (CenterPos.x, CenterPos.z);
        // The configured sizes are half extents: a width of 10 around x = 0 gives -10 to 10.
        // Math.Abs keeps LimitMin from passing LimitMax, and without a Pos_Cfg the field shrinks
        // to its centre point.
        var width = Math.Abs(Cfg.Pos_Cfg?.FightAreaWidth ?? 0);
        var height = Math.Abs(Cfg.Pos_Cfg?.FightAreaHeight ?? 0);
        LimitMin = new QVVector2d(x - width, z - height);
        LimitMax = new QVVector2d(x + width, z + height);
        // LimitAreaForward picks its edges by index, so this order must stay in step with the
        // pairs there.
        LimitPoints = [LimitMin, new QVVector2d(LimitMin.x, LimitMax.y), LimitMax, new QVVector2d(LimitMax.x, LimitMin.y)];
        LimitGridMin = LimitMin * fGridSize;
        LimitGridMax = LimitMax * fGridSize;
        iOffsetSceneGridPos = (int)Math.Abs(Math.Ceiling(BattleUtils.Min(LimitMin.x, LimitMin.y))) * 10;
    }

    private bool Crosses((int From, int To) edge, QVVector2d posFrom, QVVector2d posTo, out QVVector2d point) =>
        CollectionFrame.IsLineIntersection(LimitPoints[edge.From], LimitPoints[edge.To], posFrom, posTo, out point);
}
