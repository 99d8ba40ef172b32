/*
 * Builds a pooled EffSummon from this row and binds it to the object and scene it belongs to. The
 * relative position is chosen here, by an index that the object's effects supply for this summon's
 * Sid.
 */
using static BattleDef;

public sealed partial class summon_cfg
{
    /// <summary>Makes the effect that summons; what it brings is decided when it starts.</summary>
    public BaseEffect Create(SceneObject obj, long authorUid, SkillData? data, BaseEffect? parent)
    {
        var summon = obj.Scene.Pool.Create<EffSummon>();
        summon.SetBaseData(this, parent, data);
        summon.BindSceneObject = obj;
        summon.AuthorUid = authorUid;
        summon.ViewCfgs = null;
        summon.Scene = obj.Scene;
        summon.DelayTime = DelayTime;
        summon.ReferencePoint = ReferencePoint;
        summon.RelativePosition = NextPosition(obj, summon.Sid);
        summon.Cfg = this;
        summon.RelativeAngle = RelativeAngle;
        summon.LastType = LastType;
        // Three separate arrays, so a change to one reaches neither the others nor the row.
        summon.LastParameter = [.. LastParameter];
        summon.BeginLastParameter = [.. LastParameter];
        summon.InitLastParameter = [.. LastParameter];
        summon.CoverType = EffectAdd.Alone;
        return summon;
    }

    private QVVector3d NextPosition(SceneObject obj, long sid)
    {
        if (RelativePosition.Length == 0) return QVVector3d.Zero;

        var index = obj.Effect.GetSummonRelativePositionIndex(sid, RelativePosition.Length);
        // An entry with fewer than three numbers gives the origin; numbers past the third are
        // ignored.
        return RelativePosition[index] is [var x, var y, var z, ..] ? new QVVector3d(x, y, z) : QVVector3d.Zero;
    }
}
