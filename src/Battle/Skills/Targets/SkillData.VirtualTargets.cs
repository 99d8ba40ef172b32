using static BattleDef;

// Targets that are places: fighters from the pool that only stand there.
public sealed partial class SkillData
{
    /// <summary>Replaces the chosen fighters by the place of the first one.</summary>
    public static void DoAutoOrTransToVirtualFighter(List<Fighter> lstVirtualFighter, List<Fighter>? lstFillterFighter, SceneObject self, SkillData data)
    {
        if (lstFillterFighter is not [var first, ..]) return;

        lstVirtualFighter.Clear();
        var point = data.TakePoint(self.Scene, EVirtualUnitType.ManulPos, first.Trans.Pos, false);
        point.Trans.Direction = self.Scene.Cfg?.GetTeamDir(ETeamType.Attacker, 0) ?? QVVector3d.UnitX;
        point.OrginPos = data.OrginPos;
        point.VirtualSize = first.Size;
        lstVirtualFighter.Add(point);
        lstFillterFighter.Clear();
    }

    /// <summary>
    /// Gives back the points that it no longer aims at. A running cast may be in the middle of using them, and who is on the way
    /// to one still needs it: those wait for the next time.
    /// </summary>
    internal void ReturnPoints(BattleScene scene)
    {
        foreach (var point in dicAllVirtualFighter.Keys)
        {
            if (lstVirtualFighter.Contains(point) || IsHeadedFor(scene, point)) continue;
            dicAllVirtualFighter.Remove(point);
            Release(scene, point);
        }
    }

    /// <summary>Takes a point from the pool. It goes back there when the cast ends, also when no frame has used it.</summary>
    internal Fighter TakePoint(BattleScene scene, EVirtualUnitType kind, QVVector3d pos, bool needSendEvent)
    {
        var point = scene.Pool.Create<Fighter>();
        point.InitState();
        point.VirtualType = kind;
        point.VirtualWall = null;
        point.TeamType = ETeamType.Point;
        point.OrginPos = point.Trans.Direction = QVVector3d.Zero;
        point.SetPos(pos, needSendEvent);
        dicAllVirtualFighter[point] = true;
        return point;
    }

    /// <summary>The pool may hand the point out at once, to mark another place.</summary>
    private static void Release(BattleScene scene, Fighter point)
    {
        foreach (var obj in scene.AllSceneObjects.Values)
        {
            if (ReferenceEquals(obj.Enemy, point)) obj.Enemy = null;
        }
        scene.Pool.Release(point);
    }

    private static bool IsHeadedFor(BattleScene scene, Fighter point)
    {
        foreach (var obj in scene.AllSceneObjects.Values)
        {
            if (ReferenceEquals(TargetOf(obj.RunningBehavior), point) || ReferenceEquals(TargetOf(obj.ReadyDoBehavior), point)) return true;
            if (obj.HasState(EFightState.Chase) && ReferenceEquals(obj.Effect.ContainsGetEffect<EffChaseTarget>()?.TargetFighter, point)) return true;
        }
        return false;
    }

    private static Fighter? TargetOf(BaseBehavior? behavior) => (behavior as RushToNearestFrontBehavior)?.TargetFighter;
}
