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

    /// <summary>Takes a point from the pool. It goes back there when the cast ends, also when no frame has used it.</summary>
    internal Fighter TakePoint(BattleScene scene, EVirtualUnitType kind, QVVector3d pos, bool needSendEvent)
    {
        var point = scene.Pool.Create<Fighter>();
        point.InitState();
        point.VirtualType = kind;
        point.VirtualWall = null;
        point.TeamType = ETeamType.Point;
        point.SetPos(pos, needSendEvent);
        dicAllVirtualFighter[point] = true;
        return point;
    }
}
