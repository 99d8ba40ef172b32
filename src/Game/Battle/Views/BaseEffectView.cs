using static BattleDef;

/// <summary>
/// Shows one effect or one skill, as a row of the view table says: it borrows an instance of the asset, places it, follows the
/// speed, the pauses and the still frames of the battle, and lingers a while when the effect has ended.
/// </summary>
public partial class BaseEffectView : Component
{
    private const double Least = 0.001;

    /// <summary>They go with this one; null without any.</summary>
    public List<BaseEffectView>? childs;

    /// <summary>Null once the view is gone.</summary>
    public base_effect_view_cfg? BaseCfg;

    public SkillData? Data;

    /// <summary>Where its instances come from and go to.</summary>
    public string PoolName = "";

    public EffectViewLastType LastType;

    /// <summary>Tells the views of one kind on one figure apart.</summary>
    public string id = "";

    /// <summary>The missile that it shows has not begun to fly.</summary>
    public bool bDelaying;

    private readonly Subscriptions heard = new();
    private EffectRef effect;
    private long effectSid;

    /// <summary>Null for skills, and when the effect has ended.</summary>
    public BaseEffect? BattleTargetEffect => effect.IsLive ? effect.Effect : null;

    /// <summary>The decorated view; null for what belongs to a whole side.</summary>
    public SceneObjectView? ViewTarget { get; private set; }

    public double dStartDelayTime { get; private set; }

    public double dRemoveDelayTime { get; private set; }

    public int CreateInBout { get; private set; }

    /// <summary>It is over; perhaps it still lingers.</summary>
    public bool IsDisposed { get; private set; }

    public int ChildCount => childs?.Count ?? 0;

    protected Fighter? Target => ViewTarget != null ? ViewTarget.BindBattleTarget : null;

    protected FighterView? TargetView => ViewTarget as FighterView;

    /// <summary>Views that go with the program ask for no new controller.</summary>
    protected static BattleScene? World => BattleManager.IsBattleRun ? BattleManager.Inst.Scene : null;

    /// <summary>Shows a skill that its fighter casts.</summary>
    public virtual void SetData(SkillData? data, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        Data = data;
        SetData((BaseEffect?)null, viewTarget, cfg);
    }

    public virtual void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        id = Guid.NewGuid().ToString();
        IsDisposed = false;
        (BaseCfg, ViewTarget) = (cfg, viewTarget);
        effect = new EffectRef(battleTarget);
        effectSid = battleTarget?.Sid ?? 0;
        LastType = cfg.LastType;
        (dStartDelayTime, dRemoveDelayTime, ReferencePoint) = (cfg.StartDelayTime, cfg.RemoveDelayTime, cfg.ReferencePoint);
        CreateInBout = World?.Battle.BoutCount ?? 0;
        if (battleTarget is not null) Data = battleTarget.data;
        PoolName = FindPool(battleTarget);
        if (viewTarget != null) Decorate(viewTarget, battleTarget);
        if (dStartDelayTime <= 0)
        {
            OnBegin();
            return;
        }
        OnCachRes();
        TimerManager.AddTimer((float)dStartDelayTime, OnBegin, true, false, 0);
    }

    public void AddChild(BaseEffectView view)
    {
        if (IsDisposed) view.Remove();
        else (childs ??= []).Add(view);
    }

    public void RemoveTailChild()
    {
        if (IsDisposed || childs is not [.., var last]) return;
        childs.RemoveAt(childs.Count - 1);
        last.Remove();
    }

    protected override void OnStart() => childs ??= [];

    protected override void OnUpdate()
    {
        if (BaseCfg is { KeepRot: true }) Transform.Forward = bornForward;
    }

    private void Decorate(SceneObjectView view, BaseEffect? battleTarget)
    {
        if (view.BindBattleTarget is { } fighter)
        {
            heard.Add<PropChange>(fighter, ESceneObjectViewEvent.Prop, OnPropChange);
            if (dRemoveDelayTime > Least && LastType != EffectViewLastType.Independent) // a blow that stops its target is seen like any other
            {
                heard.Add(fighter, ESceneObjectViewEvent.EffBreak, OnBreak);
                heard.Add(fighter, ESceneObjectViewEvent.SkillInterrupt, OnBreak);
            }
        }
        view.AddDicEffectView(this);
        if (battleTarget is EffWall) ReferencePoint = EEffectPos.Wall;
        Place(view);
        FindLookAtPoint();
        Rescale();
        Face(battleTarget);
    }

    /// <summary>What belongs to a whole side takes from its pool, too.</summary>
    private string FindPool(BaseEffect? battleTarget)
    {
        if (ViewTarget != null) return ViewTarget.EffectPoolName;
        return battleTarget?.BindSceneObject is { TeamType: ETeamType.Attacker } ? Def.Pool_Battle_Attacker_Effect : Def.Pool_Battle_Defender_Effect;
    }
}
