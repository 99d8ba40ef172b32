/*
 * Builds a missile from one configuration row. Create takes an object of the trajectory's class
 * from the scene's pool, copies the row's settings and the firing fighter's properties into it,
 * and ends with Inherit, which carries hit state over from a parent that is itself a missile. The
 * object passed in must be a Fighter, although the parameter is typed SceneObject.
 */
using static BattleDef;

public sealed partial class missle_cfg
{
    /// <summary>Makes the missile that a fighter fires. The parent is the effect that spawns it, if any.</summary>
    public BaseEffect Create(SceneObject obj, long authorUid, SkillData? data, BaseEffect? parent)
    {
        var missile = Take(obj.Scene.Pool);
        missile.State = EOverState.None;
        missile.SetBaseData(this, parent, data);
        missile.BindSceneObject = obj;
        missile.AuthorUid = authorUid;
        missile.Scene = obj.Scene;
        missile.ViewCfgs = ViewCfg;
        missile.DelayTime = DelayTime;
        missile.PauseShowTime = PauseShowTime;
        // The pause counts as part of Duration: 3 with a pause of 0.5 leaves 2.5 for flight.
        missile.FlyDuration = Duration - PauseShowTime;
        missile.dTimeClearHit = HitInterval;
        missile.DestroyByEventFrame = DestroyByEventFrame;
        missile.EndTargetTypes = EndTriggerTargets;
        missile.EndTargetsSelfSort = EndTargetsSelfSort;
        missile.EndTargetParams = EndTargetParams;
        missile.EndTargetCondition = EndTargetCondition;
        missile.EndTargetEffects = EndTargetEffects;
        missile.TargetTypes = TriggerTargets;
        missile.TargetParams = TargetParams;
        missile.TargetCondition = TargetCondition;
        missile.AngularSpeed = AngularSpeed;
        missile.AttackRange = AttackRange;
        missile.ScaleRange = data?.ScaleRange ?? 1;
        missile.AttackR = AttackR;
        missile.EachFrameWidth = EachFrameWidth;
        missile.AttackWidth = AttackWidth;
        missile.AttackHeight = AttackHeight;
        missile.ReferencePoint = ReferencePoint;
        missile.RandomBornR = RandomBornR;
        missile.RandomEndR = RandomEndR;
        missile.SplashRadius = SplashRadius;
        // Needs at least three numbers; further ones are ignored, and a shorter list gives Zero.
        missile.RelativePosition = RelativePosition is [var x, var y, var z, ..] ? new QVVector3d(x, y, z) : QVVector3d.Zero;
        missile.RelativeAngle = [.. RelativeAngle];
        missile.BezierPosition = ControlPoints();
        missile.Cfg = this;
        ((Fighter)obj).Data.CopyNowPropTo(missile.NowProps, missile.NowProps.Length);
        // Must follow the property copy, which would otherwise overwrite the inherited hit values.
        Inherit(missile, parent);
        return missile;
    }

    private EffMissle Take(BattleObjectPool<IObjectPool> pool) => Trajectory switch
    {
        EBulletMove.Trace => pool.Create<EffMissleTrace>(),
        EBulletMove.ParaCurve => pool.Create<EffMissleParaCurve>(),
        EBulletMove.Wall => pool.Create<EffWall>(),
        EBulletMove.Chain => pool.Create<EffMissleChain>(),
        _ => pool.Create<EffMissleLine>(),
    };

    private QVVector3d[]? ControlPoints()
    {
        // The Ext list replaces the other entirely as soon as it holds any number.
        var numbers = BezierPositionExt.Length > 0 ? BezierPositionExt : BezierPosition;
        if (numbers.Length == 0) return null;

        // Whole division drops an incomplete last point: 7 numbers give 2 points.
        var points = new QVVector3d[numbers.Length / 3];
        for (var i = 0; i < points.Length; i++) points[i] = new QVVector3d(numbers[i * 3], numbers[(i * 3) + 1], numbers[(i * 3) + 2]);
        return points;
    }

    private void Inherit(EffMissle missile, BaseEffect? parent)
    {
        if (parent == null) missile.NowProps[(int)EFightProp.MisslePrevHit] = 0;
        if (parent is not EffMissle earlier) return;

        // Passed on from any parent missile; the hit targets and MisslePrevHit follow only with
        // InheritHitTarget.
        missile.NowProps[(int)EFightProp.MissleCurHit] = earlier.NowProps[(int)EFightProp.MissleCurHit];
        if (!InheritHitTarget) return;
        missile.HitUids.AddRange(earlier.HitUids);
        missile.NowProps[(int)EFightProp.MisslePrevHit] = earlier.NowProps[(int)EFightProp.MisslePrevHit];
    }
}
