using static BattleDef;

/// <summary>Something that a skill does to a fighter, for a moment or for a while. Pooled.</summary>
public abstract partial class BaseEffect : BattleEvent, IObjectPool, IDisposable
{
    public long[][]? ViewCfgs;
    public long AIID;
    public BattleScene Scene = null!; // set by whoever takes the effect from the pool
    public BaseEffect? parent;
    public bool IsChild;
    public long BindParentSid;
    public bool BindClearOnEnd;
    public long Sid;
    public SceneObject BindSceneObject = null!; // the owner, set by whoever takes the effect from the pool
    public long AuthorUid;
    public long AloneSid;
    public Fighter? Attack;
    public long[]? AttackProps;
    public ESkillTriggerTime[][]? ExtEffectsTriggerMode;
    public battle_effect_cfg?[][]? ExtEffects;
    public long[][]? EffectsTriggerWeight;
    public long[][]? EffectsTriggerTime;
    public bool IsDisableInStill;
    public List<long>? LstChildEffectsOnEnd;
    public StateOfClearBindEffect StateOfClearBindEffect;
    public BindList? LstBindEffectOnEnd;
    public BindEffect BindEffectParent;
    public SkillData? data;
    public bool MainBehavior;
    public int OverlayCount = 1;
    public int PrevOverlayCount = 1;
    public int OverlayMax = 1;
    public int OnceCount = 1;
    public double BeginTime;
    public double OverlayTime;
    public bool IsBegin;
    public double LastEffectTime;
    public double PauseTime = -1;
    public double StillPassTime;
    public int CreateInStillTurn;
    public int ExtraCanTriggerCount;
    public int ExtraOverLimitCount;
    public DamageType[]? DamageTypes;
    public EffectControlType ControlType;
    public EffectAdd CoverType;
    public EBufTimeType TimeType;
    public EffectType BfType;
    public bool IsDispel;
    public bool CannotShare;
    public bool IsFixedTime;
    public double[]? LastParameter;
    public double[]? BeginLastParameter;
    public double[]? InitLastParameter;
    public double EffectDelayTime;
    public double IntervalTime;
    public double DelayTime = -1;
    public ESkillEffectType SkillEffectType;
    public bool IsDisplay;
    public string? Icon;
    public string? ButtonState;
    public int FreezeBuffLife;
    public double FreezeBuffBeginTime;
    public int TriggerCount;
    public int[]? CustomId;
    public EffectLastType[]? LastType;
    public ETeamType mEffectTeamType;
    public bool IsTrans;

    /// <summary>Raised each time the pool takes the effect back: a holder sees that "its" effect has ended.</summary>
    public int UseNumber { get; private set; }

    public virtual bool Check() => true;

    public virtual void OnBegin() { }

    public virtual bool OnUpdate() => IsLastTime;

    public virtual void OnBoutUpdate(EBufTimeType type) { }

    public virtual void OnEnd() { }

    public virtual void OnExEnd() => OnEnd();

    public virtual void BeforeEnd(bool isAbnormal) { }

    public virtual void OnOverlayUpdate() { }

    public virtual void DownOverlay(int overlay) { }

    public virtual void OnAwake() => Clear();

    public virtual BaseEffect? OnCopy() => null;

    public new virtual void Dispose() => UseNumber++;
}
