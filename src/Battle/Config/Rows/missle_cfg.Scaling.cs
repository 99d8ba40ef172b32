public sealed partial class missle_cfg
{
    /// <summary>
    /// True only in a copy made by the scaling constructor, where lengths are already scaled and
    /// angles already in radians. A row built with the empty constructor keeps false and holds
    /// table units.
    /// </summary>
    private readonly bool bInit;

    /// <summary>
    /// Declared by hand because the copying constructors below suppress the implicit one.
    /// </summary>
    public missle_cfg()
    {
    }

    /// <summary>
    /// A copy that is scaled for one fighter, with angles in radians. A copy of a copy is not scaled again.
    /// </summary>
    public missle_cfg(missle_cfg cfg, double globalScale) : base(cfg.id)
    {
        // Set at once, so that a later copy of this copy takes the early return below.
        bInit = true;
        DelayTime = cfg.DelayTime;
        PauseShowTime = cfg.PauseShowTime;
        ReferencePoint = cfg.ReferencePoint;
        // Both Bezier point lists, like EachFrameWidth and Speed, come over unscaled. Arrays
        // assigned here are the same objects as in the source row, so writing to an element would
        // change the row and its other copies too.
        BezierPosition = cfg.BezierPosition;
        BezierPositionExt = cfg.BezierPositionExt;
        AttackRange = cfg.AttackRange;
        EachFrameWidth = cfg.EachFrameWidth;
        Trajectory = cfg.Trajectory;
        TraceEndPoint = cfg.TraceEndPoint;
        Duration = cfg.Duration;
        IntervalTime = cfg.IntervalTime;
        PenetrationNum = cfg.PenetrationNum;
        HitInterval = cfg.HitInterval;
        DeductPenetration = cfg.DeductPenetration;
        BlockCamp = cfg.BlockCamp;
        BlockViewCfg = cfg.BlockViewCfg;
        BlockMissleSids = cfg.BlockMissleSids;
        BlockAllowChildMissle = cfg.BlockAllowChildMissle;
        IgnoreMissle = cfg.IgnoreMissle;
        IgnoreWall = cfg.IgnoreWall;
        IgnoreSelf = cfg.IgnoreSelf;
        KeepDirection = cfg.KeepDirection;
        IgnoreGlobalScale = cfg.IgnoreGlobalScale;
        WallHp = cfg.WallHp;
        Speed = cfg.Speed;
        LockEvent = cfg.LockEvent;
        LockTarget = cfg.LockTarget;
        LockTargetSelfSort = cfg.LockTargetSelfSort;
        LockTargetCondition = cfg.LockTargetCondition;
        LockParam = cfg.LockParam;
        UseBornAttribute = cfg.UseBornAttribute;
        EndMissle = cfg.EndMissle;
        InheritHitTarget = cfg.InheritHitTarget;
        InheritHitInterval = cfg.InheritHitInterval;
        EndTriggerTargets = cfg.EndTriggerTargets;
        EndTargetsSelfSort = cfg.EndTargetsSelfSort;
        EndTargetParams = cfg.EndTargetParams;
        EndTargetCondition = cfg.EndTargetCondition;
        EndTargetEffects = cfg.EndTargetEffects;
        TriggerTargets = cfg.TriggerTargets;
        TargetParams = cfg.TargetParams;
        TargetCondition = cfg.TargetCondition;
        TargetEffects = cfg.TargetEffects;
        ViewCfg = cfg.ViewCfg;
        DestroyByEventFrame = cfg.DestroyByEventFrame;

        // Converting twice would give wrong values. With a scale of 2, an AttackR of 3 is passed
        // on as 6 in the first copy and must stay so in the next, not become 12; the angles would
        // be multiplied by Erla2Arc again.
        if (cfg.bInit)
        {
            AngularSpeed = cfg.AngularSpeed;
            AttackR = cfg.AttackR;
            AttackWidth = cfg.AttackWidth;
            AttackHeight = cfg.AttackHeight;
            RandomBornR = cfg.RandomBornR;
            RandomEndR = cfg.RandomEndR;
            SplashRadius = cfg.SplashRadius;
            RelativeAngle = cfg.RelativeAngle;
            RelativePosition = cfg.RelativePosition;
            BezierEndPosition = cfg.BezierEndPosition;
            return;
        }

        // Rows that ignore the scale still take this path, with 1, because their angles need
        // converting all the same.
        var scale = cfg.IgnoreGlobalScale ? 1 : globalScale;
        AngularSpeed = cfg.AngularSpeed * BattleDef.Erla2Arc;
        RandomBornR = cfg.RandomBornR * scale;
        RandomEndR = cfg.RandomEndR * scale;
        SplashRadius = cfg.SplashRadius * scale;
        AttackR = BattleScene.Fixed(cfg.AttackR * scale);
        AttackWidth = BattleScene.Fixed(cfg.AttackWidth * scale);
        AttackHeight = BattleScene.Fixed(cfg.AttackHeight * scale);
        // ConvertAll fills a new array, so the row keeps its degrees for the next copy.
        RelativeAngle = Array.ConvertAll(cfg.RelativeAngle, angle => angle * BattleDef.Erla2Arc);
        // A position with fewer than three numbers comes out empty. With a scale of 2, [1, 0, 3]
        // gives Fixed of 2, 0 and 6, while [1, 0] gives [].
        RelativePosition = ScalePosition(cfg.RelativePosition, scale);
        // Takes globalScale itself, so this position is scaled even when IgnoreGlobalScale is set.
        BezierEndPosition = ScalePosition(cfg.BezierEndPosition, globalScale);
    }

    /// <summary>A scaled copy with its effects made and its end missiles chosen.</summary>
    public missle_cfg(missle_cfg cfg, double globalScale, battle_effect_cfg?[][] endTargetEffects, battle_effect_cfg?[][] targetEffects,
        missle_cfg?[] endMissle) : this(cfg, globalScale)
    {
        // Runs after the chained constructor, so these three replace the references it copied from
        // the row. The arrays passed in are kept as they are, not cloned.
        EndTargetEffects = endTargetEffects;
        TargetEffects = targetEffects;
        EndMissle = endMissle;
    }

    /// <summary>One or two numbers are no position.</summary>
    private static double[] ScalePosition(double[] position, double scale) =>
        position.Length > 2 ? Array.ConvertAll(position, value => BattleScene.Fixed(value * scale)) : [];
}
