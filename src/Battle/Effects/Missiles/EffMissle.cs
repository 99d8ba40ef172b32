using static BattleDef;

/// <summary>Something that flies: from where it is born, through whom it hits, to what it leaves behind.</summary>
public abstract partial class EffMissle : BaseEffect
{
    public double PauseShowTime;
    public double FlyDuration;
    public long[] NowProps = new long[(int)EFightProp.MaxCount];
    public double dTimeClearHit;
    public missle_cfg Cfg = null!; // set by the row that makes the missile
    public readonly BattleTrans Trans = new();
    public EOverState State;
    public long[]? DestroyByEventFrame;
    public ETargetType[][]? EndTargetTypes;
    public long[][]? EndTargetParams;
    public long[][]? EndTargetCondition;
    public battle_effect_cfg?[][]? EndTargetEffects;
    public long[][]? EndTargetsSelfSort;
    public ETargetType[][]? TargetTypes;
    public long[][]? TargetParams;
    public long[][]? TargetCondition;
    public EEffectPos ReferencePoint;
    public QVVector3d RelativePosition;
    public double[]? RelativeAngle;
    public double RandomBornR;
    public double RandomEndR;
    public QVVector3d[]? BezierPosition;
    public double AngularSpeed;
    public EAttackRangeType AttackRange;
    public double ScaleRange = 1;
    public double EachFrameWidth;
    public long TargetUid;
    public QVVector3d CollidePos;
    public readonly List<long> HitUids = [];

    public double AttackR { get; set; }

    public double AttackWidth { get; set; }

    public double AttackHeight { get; set; }

    public double SplashRadius { get; set; }
}
