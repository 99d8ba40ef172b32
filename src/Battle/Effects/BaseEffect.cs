using static BattleDef;

/// <summary>Something that a skill does to a fighter, for a moment or for a while. Pooled.</summary>
public abstract partial class BaseEffect : BattleEvent, IObjectPool, IDisposable
{
    public long[][]? ViewCfgs;
    public long AIID;
    public BattleScene Scene = null!; // set by whoever takes the effect from the pool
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
    /// <summary>It has been told to begin, and so will be told to end.</summary>
    public bool IsStarted;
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

    private EffectRef parentRef;

    /// <summary>The effect that made this one; none once that has ended.</summary>
    public BaseEffect? parent
    {
        get => parentRef.IsLive ? parentRef.Effect : null;
        set => parentRef = new EffectRef(value);
    }

    /// <summary>Raised each time the pool takes the effect back: a holder sees that "its" effect has ended.</summary>
    public int UseNumber { get; private set; }

    /// <summary>False refuses the effect before it takes hold.</summary>
    public virtual bool Check() => true;

    /// <summary>The effect takes hold.</summary>
    public virtual void OnBegin() { }

    /// <summary>Every frame. False ends the effect at once.</summary>
    public virtual bool OnUpdate() => IsLastTime;

    /// <summary>The timed action, at the moments of <see cref="TimeType"/> and at each interval.</summary>
    public virtual void OnBoutUpdate(EBufTimeType type) { }

    /// <summary>Undoes what the effect did. Not called for one that has never begun.</summary>
    public virtual void OnEnd() { }

    /// <summary>The end with the battle.</summary>
    public virtual void OnExEnd() => OnEnd();

    /// <param name="isAbnormal">A newer effect takes its place.</param>
    public virtual void BeforeEnd(bool isAbnormal) { }

    /// <summary>The stacks have changed from <see cref="PrevOverlayCount"/> to <see cref="OverlayCount"/>.</summary>
    public virtual void OnOverlayUpdate() { }

    public virtual void DownOverlay(int overlay) { }

    public virtual void OnAwake()
    {
        Clear();
        ResetFields();
    }

    /// <summary>The copy that a summon inherits, if any.</summary>
    public virtual BaseEffect? OnCopy() => null;

    /// <summary>Cuts the effect loose from its children and bound partners.</summary>
    public override void Clear()
    {
        DoClearChildOnEnd();
        DoDelParentBindEffectOnEnd();
        DoDelAllChildBindEffectOnEnd();
    }

    /// <summary>The pool takes the effect back.</summary>
    public new virtual void Dispose()
    {
        LeaveRemains();
        RemoveEvent();
        UseNumber++;
        ViewCfgs = null;
        parentRef = default;
        IsChild = BindClearOnEnd = IsDisableInStill = MainBehavior = IsBegin = IsStarted = IsDispel = CannotShare = IsFixedTime = IsTrans = false;
        BindParentSid = Sid = AuthorUid = AloneSid = 0;
        LstChildEffectsOnEnd = null;
        StateOfClearBindEffect = StateOfClearBindEffect.None;
        LstBindEffectOnEnd = null;
        BindEffectParent = default;
        OverlayCount = PrevOverlayCount = OverlayMax = OnceCount = 1;
        BeginTime = OverlayTime = LastEffectTime = StillPassTime = EffectDelayTime = IntervalTime = FreezeBuffBeginTime = 0;
        PauseTime = DelayTime = -1;
        CreateInStillTurn = ExtraCanTriggerCount = ExtraOverLimitCount = FreezeBuffLife = TriggerCount = 0;
        DamageTypes = null;
        ControlType = EffectControlType.Ignore;
        CoverType = EffectAdd.Alone;
        TimeType = EBufTimeType.None;
        BfType = EffectType.PuTong;
        LastParameter = BeginLastParameter = InitLastParameter = null;
        SkillEffectType = ESkillEffectType.EffNone;
    }

    public override string ToString() => $"[{BindSceneObject},Sid:{Sid} {GetType().Name}]";
}
