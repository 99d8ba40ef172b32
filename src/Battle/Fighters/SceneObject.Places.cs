// Free places are looked for on square rings around a point, from the innermost outwards.
public abstract partial class SceneObject
{
    public const int SizeMax = 49;

    /// <summary>Whom it overlapped when its last approach ended.</summary>
    public SceneObject? impactFighter;

    public bool bImpactPos;

    /// <summary>It still has to step aside once it stands idle.</summary>
    public bool bNeedCheckPos;

    private const double Step = 0.2;

    /// <summary>The rings, shared by all battles; ring i has its cells counter-clockwise from the corner (+x, -z).</summary>
    private static GridOff[][]? OneItem;

    // The searches change direction with every call.
    private bool boRandom = true;
    private bool boRandomFighter = true;

    /// <summary>Builds the rings. The world calls it under a lock.</summary>
    public static void InitBlock() => OneItem ??= BuildRings();

    /// <summary>The nearest free place from which the squared distance to the target lies between the two bounds.</summary>
    public GridOff? TurnRoundTarget(SceneObject target, int maxGrid, double minDis, double maxDis)
    {
        boRandom = !boRandom;
        return FindCell(target, Math.Min(maxGrid, SizeMax - 1), minDis, maxDis, boRandom, true);
    }

    /// <summary>The same over all rings, free or not.</summary>
    public GridOff? TurnRoundFighter(SceneObject target, double minDis, double maxDis)
    {
        boRandomFighter = !boRandomFighter;
        return FindCell(target, SizeMax - 1, minDis, maxDis, boRandomFighter, false);
    }

    /// <summary>Whether the target could stand at the point.</summary>
    public bool BackCheckPoint(SceneObject target, QVVector3d pos)
    {
        BattleScene.FixVector3D(ref pos);
        return Scene != null && target.Scene.isInLimitXY(pos.x, pos.z) && Scene.CollidePos(target, target.Size, pos.x, pos.z) == null;
    }

    private GridOff? FindCell(SceneObject target, int lastRing, double minDis, double maxDis, bool isForward, bool mustBeFree)
    {
        var (from, to) = (Trans.Pos, target.Trans.Pos);
        for (var i = 0; i <= lastRing; i++)
        {
            var ring = OneItem![i]; // built by the first world
            for (var j = 0; j < ring.Length; j++)
            {
                var cell = ring[isForward ? j : ring.Length - 1 - j];
                var (x, z) = (from.x + cell.offX, from.z + cell.offY);
                var distance = BattleScene.Fixed(((x - to.x) * (x - to.x)) + ((z - to.z) * (z - to.z)));
                if (!BattleUtils.GreaterEqual(distance, minDis) || !BattleUtils.LessEqual(distance, maxDis) || Scene?.isInLimitXY(x, z) != true)
                    continue;
                if (!mustBeFree || Scene.CollidePos(this, Size, x, z) == null) return cell;
            }
        }
        return null;
    }

    private static GridOff[][] BuildRings()
    {
        var rings = new GridOff[SizeMax][];
        for (var j = 1; j <= SizeMax; j++)
        {
            var ring = rings[j - 1] = new GridOff[8 * j];
            for (var m = 0; m < 2 * j; m++)
            {
                ring[m] = new GridOff(j * Step, (m - j) * Step);
                ring[(2 * j) + m] = new GridOff((j - m) * Step, j * Step);
                ring[(4 * j) + m] = new GridOff(-(j * Step), (j - m) * Step);
                ring[(6 * j) + m] = new GridOff((m - j) * Step, -(j * Step));
            }
        }
        return rings;
    }

    /// <summary>An offset on the ground: x, then z.</summary>
    public readonly record struct GridOff(double offX, double offY);
}
