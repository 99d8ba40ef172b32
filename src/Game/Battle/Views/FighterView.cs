using static BattleDef;

/// <summary>
/// Shows a fighter: it keeps the figure on the fighter's place, plays what the fighter does and knows the points of the
/// figure.
/// </summary>
public partial class FighterView : SceneObjectView
{
    /// <summary>Values of <see cref="IsAnimPos"/>: it follows place and facing, nothing, or only the facing.</summary>
    public const int FollowsFighter = 0, FollowsNothing = 1, FollowsFacing = 2;

    private const string GuideQuestion = "GuideManager.CSGetGuide";
    private const float ShadowHeight = 0.01f;

    /// <summary>Its place and facing in the formation.</summary>
    public Vector3 TeamPos, TeamDir;

    /// <summary>The last idle, rush or death of the fighter.</summary>
    public BaseBehavior? LastBehavior;

    /// <summary>It runs in from behind to join a duel.</summary>
    public bool IsAwaitRunning;

    /// <summary>Who places the view; see the constants.</summary>
    public int IsAnimPos;

    /// <summary>What a summon plays as soon as its figure has come.</summary>
    public string summonEntranceAni = "";

    public bool IsVisible { get; set; }

    /// <summary>An effect hides the fighter.</summary>
    public bool IsDisappear { get; set; }

    protected Fighter? Fighter => BindBattleTarget;

    public override void SetData(SceneObject battleObject, object? param)
    {
        bUpdateAnimName = IsDisappear = false;
        base.SetData(battleObject, param);
        IsAnimPos = FollowsFighter;
        IsAwaitRunning = false;
        var data = (battleObject as Fighter)?.Data;
        NameNode(data?.Sid ?? 0, data?.Cfg?.describe ?? "");
        ListenToBehaviors(battleObject);
        FindRows(battleObject, nameof(FighterView));
    }

    /// <summary>Brings place and facing up to date with the fighter.</summary>
    public void OnUpdateTransf()
    {
        if (BindBattleTarget?.Trans is not { } trans || IsAnimPos == FollowsNothing) return;
        if (IsAnimPos != FollowsFacing) Transform.LocalPosition = QVUtils.ToVector3U(trans.Pos);
        var forward = QVUtils.ToVector3U(trans.Forward);
        if (forward != Vector3.Zero && RotateRoot != null) RotateRoot.Forward = forward;
    }

    public override void Clear()
    {
        ReturnShadow();
        base.Clear();
    }

    public override void PutInPool()
    {
        IsDisappear = false;
        RemoveEffectViews();
        Loaded = PutModelFarAway(Loaded, isCulled: true);
        TransLoaded = PutModelFarAway(TransLoaded, isCulled: false);
        Clear();
    }

    protected void NameNode(long sid, string title)
    {
        Node.Name = BattleManager.Ask<bool>(GuideQuestion) ? sid.ToString() : $"{Node.Name}Fighter>{{Sid:{sid}>{title}}}";
    }

    protected virtual void ListenToBehaviors(SceneObject battleObject)
    {
        heard.Add<BaseBehavior>(battleObject, ESceneObjectViewEvent.ReadyBehavior, OnReadyBehavior);
        heard.Add<BaseBehavior>(battleObject, ESceneObjectViewEvent.DoBehavior, OnDoBehavior);
        heard.Add(battleObject, ESceneObjectViewEvent.DoPauseAnim, OnPause);
        heard.Add(battleObject, ESceneObjectViewEvent.DoResumeAnim, OnResume);
        heard.Add<PropChange>(battleObject, ESceneObjectViewEvent.Prop, OnPropChange);
        heard.Add<FighterSkill>(battleObject.Scene.Battle, EBattleStateView.Damage, OnDoPassiveSkill);
    }

    protected override void OnCreate() => IsVisible = true;

    protected override void OnStart() => OnUpdateTransf();

    protected override void OnUpdate()
    {
        OnUpdateTransf();
        ShowHealth(Loaded);
        ShowHealth(TransLoaded);
        if (CamPosTarget != null && CamLockNode != null) CamPosTarget.Position = CamLockNode.Position;
        if (Point_Fake_Shadow != null) Point_Fake_Shadow.Position = Point_Fake_Shadow.Position with { Y = ShadowHeight };
    }

    private void ShowHealth(Node? model)
    {
        if (model == null || BindBattleTarget?.Data is not { } data || model.Get<HealthScale>() is not { } scale) return;
        scale.Health = (float)data[EFightProp.Hp] / Math.Max(data[EFightProp.MaxHp], 1);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        activeRoleController = null;
        roleControllers = null;
        LastBehavior = null;
        CamPosTarget = HeadPoint = ChestPoint = TopPoint = HpFollowPoint = CurBinder = CamLockNode = Point_Shadow = null;
        OffsetHpPos = Vector3.Zero;
        summonEntranceAni = "";
    }
}
