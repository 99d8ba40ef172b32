/*
 * Holds the settings of one missile in readonly fields: timing, shape, path, walls, targets and
 * effects. A row starts in table units, and the copying constructors turn it into a scaled
 * version, so the meaning of lengths and angles depends on which of the two is at hand. Arrays
 * default to empty, which lets the copying code read their length without a null check. A new
 * field must also be assigned in the copying constructor, or copies will silently hold its
 * default.
 */
using static BattleDef;

/// <summary>A missile. The battle flies copies that are scaled for the fighter who fires.</summary>
public sealed partial class missle_cfg : Config
{
    public readonly double DelayTime;
    public readonly double PauseShowTime;
    public readonly EEffectPos ReferencePoint;
    /// <summary>
    /// Needs at least three numbers; a shorter one becomes empty in a scaled copy.
    /// </summary>
    public readonly double[] RelativePosition = [];

    /// <summary>Degrees; radians in a scaled copy.</summary>
    public readonly double[] RelativeAngle = [];

    public readonly double RandomBornR;
    public readonly double RandomEndR;

    /// <summary>x, y, z of each point.</summary>
    public readonly double[] BezierPosition = [];

    public readonly EAttackRangeType AttackRange;
    public readonly double AttackR;
    /// <summary>
    /// Not scaled in a copy, unlike AttackR, AttackWidth and AttackHeight.
    /// </summary>
    public readonly double EachFrameWidth;
    public readonly double AttackWidth;
    public readonly double AttackHeight;
    /// <summary>
    /// Makes the copy use a factor of 1 for its lengths. Angles are still converted and
    /// BezierEndPosition still follows the fighter's scale.
    /// </summary>
    public readonly bool IgnoreGlobalScale;
    public readonly EBulletMove Trajectory;
    public readonly EBulletEndPoint TraceEndPoint;
    public readonly double[] BezierEndPosition = [];

    /// <summary>Degrees a second; radians in a scaled copy.</summary>
    public readonly double AngularSpeed;

    public readonly double Duration;
    public readonly double IntervalTime;
    public readonly long PenetrationNum;
    public readonly double HitInterval;
    public readonly long DeductPenetration;
    public readonly EWallBlockCampType BlockCamp;
    public readonly long BlockViewCfg;
    public readonly long[] BlockMissleSids = [];
    public readonly bool BlockAllowChildMissle;
    public readonly int IgnoreMissle;
    public readonly int IgnoreWall;
    public readonly bool IgnoreSelf;
    public readonly bool KeepDirection;
    public readonly long WallHp;
    /// <summary>
    /// The same in a scaled copy, so a bigger fighter's missile is no faster.
    /// </summary>
    public readonly double Speed;
    public readonly double SplashRadius;
    public readonly ELockEvent[] LockEvent = [];
    public readonly ETargetType[] LockTarget = [];
    public readonly long[] LockTargetSelfSort = [];
    public readonly long[] LockTargetCondition = [];
    public readonly long[] LockParam = [];
    public readonly bool UseBornAttribute;

    /// <summary>Fired when this one ends.</summary>
    public readonly missle_cfg?[] EndMissle = [];

    public readonly bool InheritHitTarget;
    public readonly bool InheritHitInterval;
    public readonly ETargetType[][] EndTriggerTargets = [];
    public readonly long[][] EndTargetsSelfSort = [];
    public readonly long[][] EndTargetParams = [];
    public readonly long[][] EndTargetCondition = [];
    /// <summary>
    /// Entries can be null. A copy may get its own made effects here instead of the row's, as with
    /// TargetEffects.
    /// </summary>
    public readonly battle_effect_cfg?[][] EndTargetEffects = [];
    public readonly ETargetType[][] TriggerTargets = [];
    public readonly long[][] TargetParams = [];
    public readonly long[][] TargetCondition = [];
    public readonly battle_effect_cfg?[][] TargetEffects = [];
    public readonly long[][] ViewCfg = [];
    public readonly long[] DestroyByEventFrame = [];

    /// <summary>Taken in place of BezierPosition when given.</summary>
    public readonly double[] BezierPositionExt = [];
}
