using static BattleDef;

public sealed partial class BattleScene
{
    public enum CollideSize
    {
        Normal = 0,
        Half = 1,
        TwoUnitSize = 2,
        Center = 3,
    }

    /// <summary>How many objects aim at this one.</summary>
    public int GetEnemyCount(SceneObject? fighter)
    {
        if (fighter is null or VirtualFighter) return 0;

        var count = 0;
        foreach (var obj in AllSceneObjects.Values)
        {
            if (ReferenceEquals(obj.Enemy, fighter)) count++;
        }
        return count;
    }

    /// <summary>Another object that stands exactly here. No answer while anybody is still looking for a place.</summary>
    public SceneObject? HasSamePos(SceneObject obj)
    {
        SceneObject? same = null;
        foreach (var other in AllSceneObjects.Values)
        {
            if (!IsOtherBody(other, obj)) continue;
            if (other.isFindPos) return null;
            if (same == null && other.EnableCollide && other.Trans.Pos == obj.Trans.Pos) same = other;
        }
        return same;
    }

    /// <summary>The first body that overlaps a circle on the ground. Who still looks for a place counts where it is heading.</summary>
    public SceneObject? CollidePos(SceneObject? checkFighter, double size, double posX, double posY)
    {
        foreach (var obj in AllSceneObjects.Values)
        {
            if (!IsOtherBody(obj, checkFighter)) continue;

            QVVector3d centre;
            if (obj.EnableCollide && !obj.bImpactPos) centre = obj.Trans.Pos;
            else if (!obj.EnableCollide && obj.isFindPos) centre = obj.TargetPos;
            else continue;

            var reach = obj.Size + size;
            var x = centre.x - posX;
            var z = centre.z - posY;
            if (IsWithin(x, reach) && IsWithin(z, reach) && BattleUtils.Greater(Fixed(reach * reach), Fixed(x * x + z * z))) return obj;
        }
        return null;
    }

    /// <summary>Whether the target's squared distance to a point lies between two bounds.</summary>
    public bool CollideTarget(SceneObject? checkFighter, SceneObject targetFigter, double posX, double posY, double QMinSize, double QMaxSize)
    {
        var x = targetFigter.Trans.Pos.x - posX;
        var z = targetFigter.Trans.Pos.z - posY;
        var distance = Fixed(x * x + z * z);
        return BattleUtils.GreaterEqual(QMaxSize, distance) && BattleUtils.LessEqual(QMinSize, distance);
    }

    /// <summary>The first fighter that this one bumps into.</summary>
    public Fighter? Collide(Fighter checkFighter, Fighter? targetFighter, CollideSize halfCollide)
    {
        if (halfCollide != CollideSize.Normal || checkFighter.HasState(EFightState.IgnoreImpact)) return null;

        foreach (var obj in AllSceneObjects.Values)
        {
            if (ReferenceEquals(obj, targetFighter) || !IsOtherBody(obj, checkFighter) || obj.HasState(EFightState.IgnoreImpact)) continue;
            if (obj.EnableCollide && !obj.bImpactPos && checkFighter.IsImpact(obj)) return obj as Fighter;
        }
        return null;
    }

    private static bool IsOtherBody(SceneObject obj, SceneObject? self) => !ReferenceEquals(obj, self) && obj is not VirtualFighter && !obj.IsDie;

    private static bool IsWithin(double offset, double reach) => BattleUtils.LessEqual(-reach, offset) && BattleUtils.LessEqual(offset, reach);
}
