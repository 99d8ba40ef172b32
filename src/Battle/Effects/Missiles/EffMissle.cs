using static BattleDef;

/// <summary>
/// Something that flies: from where it is born, through whom it hits, to what it leaves behind. It is an effect of the fighter
/// who fires it.
/// </summary>
public abstract partial class EffMissle : BaseEffect
{
    /// <summary>Shorter waits between two hits on one fighter come from the row.</summary>
    private const double NoSecondHit = 99;

    public enum StatePauseShow
    {
        None = 0,
        Wait = 1,
    }

    /// <summary>Seconds that it is shown before it flies and hits.</summary>
    public double PauseShowTime;
    public double FlyDuration;
    /// <summary>The numbers of the fighter when it left, and whom it hits.</summary>
    public long[] NowProps = new long[(int)EFightProp.MaxCount];
    public double dTimeClearHit = NoSecondHit;
    public missle_cfg Cfg = null!; // set by the row that makes the missile
    public readonly BattleTrans Trans = new();
    /// <summary>Where it was in the last frame.</summary>
    public QVVector3d PosPrev { get; set; }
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
    public double ScaleRange;
    public double EachFrameWidth;
    public long TargetUid;
    /// <summary>First where the skill aims, then where its area lies.</summary>
    public QVVector3d CollidePos;
    public QVVector3d CollideForward = QVVector3d.One;
    public SceneObject? TargetObj;
    public readonly List<long> HitUids = [];
    public readonly Dictionary<Fighter, double> dicHitedFighter = [];
    /// <summary>Grows frame by frame for missiles that widen.</summary>
    public double NowAddRangeScale;
    protected StatePauseShow pauseShow = StatePauseShow.Wait;
    protected QVVector3d BeginMoveFrom;
    protected QVVector3d MoveFrom;
    protected QVVector3d MoveTo;
    protected QVVector3d TargetPos;
    protected double MissleRange;
    protected double MissleRangeAll;
    protected double MissleSplash;
    protected bool AttackedTargetObj;
    protected bool IsBlockAllowChildMissle;
    private double attackR;
    private double splashRadius;
    private double attackWidth;
    private double attackHeight;

    /// <summary>Hits and walls have used up so much of what it can pass through.</summary>
    public long PenetrationNum { get; protected set; }
    public ETeamType TeamType { get; protected set; }
    public double AttackR { get => Scaled(attackR); set => attackR = value; }
    public double AttackWidth { get => Scaled(attackWidth); set => attackWidth = value; }
    public double AttackHeight { get => Scaled(attackHeight); set => attackHeight = value; }
    /// <summary>Doesn't grow on the way.</summary>
    public double SplashRadius { get => splashRadius * ScaleRange; set => splashRadius = value; }

    protected bool IsFlying => AttackRange is EAttackRangeType.None or EAttackRangeType.Missle;

    /// <summary>After each interval it may look for another target.</summary>
    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) React(ELockEvent.Time);
    }

    /// <summary>Leaves behind what its row names, then forgets everything.</summary>
    public override void OnEnd()
    {
        if (BindSceneObject != null)
        {
            HitEndTargets();
            if (Cfg is { EndMissle.Length: > 0 } && (State != EOverState.BlockOver || IsBlockAllowChildMissle))
                BindSceneObject.Effect.AddEffects(Cfg.EndMissle, BindSceneObject.Uid, TargetUid, Trans.Pos, data, this);
        }
        Forget();
    }

    public override void OnExEnd() => Forget();

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        Trans.WriteState(writer);
        foreach (var (fighter, time) in dicHitedFighter)
        {
            writer.Write("hit", fighter);
            writer.Write("at", time);
        }
    }

    protected override void ResetFields()
    {
        base.ResetFields();
        Trans.SetPos(QVVector3d.Zero);
        Trans.Direction = QVVector3d.Zero;
    }

    /// <summary>Views still look at the row and the place.</summary>
    protected void Forget()
    {
        StopFollowing();
        var cfg = Cfg;
        base.ResetFields();
        Cfg = cfg;
        Attack = null;
    }

    /// <summary>False, the answer of a frame in which it has ended.</summary>
    protected bool EndWith(EOverState state)
    {
        State = state;
        EndSelf();
        return false;
    }

    protected bool Reacts(ELockEvent lockEvent) => Array.IndexOf(Cfg.LockEvent, lockEvent) >= 0;

    /// <summary>Tells itself of an event that its row names.</summary>
    protected void React(ELockEvent lockEvent, params object[] args)
    {
        if (Reacts(lockEvent)) OnEvent((int)lockEvent, args);
    }

    private void HitEndTargets()
    {
        if (data is not { } skill || EndTargetTypes is not { Length: > 0 } groups || groups.Length != Cfg?.EndTargetEffects.Length) return;
        skill.NowProps[(int)EFightProp.MissleLocked] = TargetUid;
        if (Scene.Battle.AllFighters.Count == 0) return;
        BindSceneObject.CurrentMissleSkillData = skill;
        for (var i = 0; i < groups.Length; i++)
        {
            Choose(Scene.Battle.AllFighters, groups[i], At(EndTargetParams, i), At(EndTargetCondition, i), At(EndTargetsSelfSort, i));
            Affect(skill, Cfg.EndTargetEffects[i], new EffectRef(this), null);
        }
    }

    private double Scaled(double size) => size * ScaleRange * (NowAddRangeScale + 1);

    private static T[]? At<T>(T[][]? groups, int index) => index < groups?.Length ? groups[index] : null;
}
