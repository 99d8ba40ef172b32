/*
 * Holds one timed step of a skill's timeline, with its hit area. TriggerDatas sets data on reset
 * and writes the placed area into TargetPos and TargetForward when the step fires. The size
 * properties read through data, so they follow the skill's current scale.
 */
using static BattleDef;

/// <summary>One event frame of a skill: when it happens, where it hits and what it does.</summary>
public sealed class TriggerData
{
    public long id;
    /// <summary>
    /// Counted from the moment the frame before was due, not from the start of the cast.
    /// </summary>
    public double Delay;
    public EReadingBarType ReadingBar;
    public HitData Hit;
    public double TriggerProp;
    public battle_trigger_condition_cfg?[][]? Conditions;
    public bool IsSkillOver;
    public double LastTime;
    public int AdditionCount;
    public EEffectPos ReferencePoint;
    public double RelativePosition;
    public double RelativeAngle;
    public EAttackRangeType AttackRange;
    public double AttackAngel;
    public QVVector3d TargetPos;
    public QVVector3d OrginPos;
    public QVVector3d TargetForward;
    public SkillData? data;
    public bool IsLookAtTarget;
    public long[]? CycleTriggerData;

    private double attackR;
    private double attackWidth;
    private double attackHeight;

    public double AttackR { get => Scaled(attackR); set => attackR = value; }

    public double AttackWidth { get => Scaled(attackWidth); set => attackWidth = value; }

    public double AttackHeight { get => Scaled(attackHeight); set => attackHeight = value; }

    /// <summary>
    /// A stored 3 at ScaleRange 2 reads as 6; without a skill each size reads as 1. Writing a read
    /// value back would scale it twice.
    /// </summary>
    private double Scaled(double value) => data == null ? 1 : value * data.ScaleRange;
}
