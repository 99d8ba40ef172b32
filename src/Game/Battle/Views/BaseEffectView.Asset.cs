using static BattleDef;

// The borrowed instances: how they come, and how fast and how bright they play.
public partial class BaseEffectView
{
    private const double Still = 9.999999e-11;

    private static readonly List<TrailRenderer> Trails = [];
    private static readonly List<EffectScript_EffectDelayRun> LateParts = [];
    private static readonly List<SkinnedRenderer> Figures = [];

    public Node? LoadObj;

    /// <summary>Further instances of the same asset.</summary>
    public readonly List<Node> LoadChainObjs = [];

    public readonly List<ComponentSpeedController> SpeedController = [];
    public readonly List<EffectScript_EffectDelayRun> lstEffDelayRun = [];
    public FighterAI? AI;
    public float Speed = 1, LastSpeed = 1;

    /// <summary>With the speed of the game.</summary>
    protected float SoundSpeed => Speed * Clock.Scale;

    /// <summary>Loads what the view will need, while its delay runs.</summary>
    public virtual void OnCachRes()
    {
        if (ViewTarget == null || BaseCfg is not { ViewType: not BaseEffectViewDef.EffEmission } row || FindPath() is not { Length: > 0 } path) return;
        FPoolManager.Instance.CacheObjToPool(path, null, PoolName, true, 1);
        if (row.Sound >= 1 && ConfigManager.Instance.GetConfigFromDic<audio_cfg>(row.Sound) is { } sound)
            FPoolManager.Instance.CacheObjToPool(sound.audio_res, null, PoolName, true, 1);
    }

    public virtual void OnBegin()
    {
        if (IsGone || BaseCfg is not { } row) return;
        if (row.ViewType != BaseEffectViewDef.EffEmission && FindPath() is { Length: > 0 } path)
        {
            FPoolManager.Instance.LoadObjectFromPool(path, Transform, (_, instance) => OnLoadResComplete(NodeOf(instance)), PoolName);
            Attach();
            Rescale();
        }
        if (row.Sound > 0 && !bDelaying) BattleManager.Inst.PlayLuaSound(row.Sound, SoundSpeed);
        PlayOnFighter(row);
        DetachIndependent(row);
        ShowTip(row);
    }

    public virtual void OnLoadResComplete(Node? obj)
    {
        LoadObj = obj;
        if (this == null || IsDisposed && !isDelayRemove)
        {
            PutInPool();
            return;
        }
        if (obj == null || BaseCfg is not { } row) return;
        SetUp(obj, row);
        if (row.FacePoint) obj.Transform.LookAt(LookAtTargetPos);
        if (World?.Battle.IsInStillFrame() == true) SetBright();
        foreach (var instance in LoadChainObjs) SetUp(instance, row);
        UpdateSpeed();
        UpdateEffectTime();
        RefreshPauseView();
    }

    /// <summary>Takes over the pause and the still frame of the battle.</summary>
    public void RefreshPauseView()
    {
        if (BaseCfg is null) return;
        var battle = World?.Battle;
        if (BattleView.BattleViewPause) Freeze();
        else if (battle?.IsInStillFrame() != true) Run(false);
        else if (BattleTargetEffect is { PauseTime: < 0 }) Run(true);
        else if (Target is { IsInStillFrame: true } && BattleTargetEffect is not { BfType: BattleDef.EffectType.Missle }) Run(true);
        else Freeze();
    }

    public void SetBright() => Light(true);

    public void SetSpeed(float speed)
    {
        (LastSpeed, Speed) = (Speed, speed);
        UpdateSpeedComponent(speed);
    }

    public void SetLastSpeed(float speed) => LastSpeed = speed;

    /// <summary>Goes on as before the pause.</summary>
    public void RecoverSpeed()
    {
        if (SpeedController.Count == 0) return;
        if (Speed == 0) Speed = LastSpeed;
        UpdateSpeedComponent(Speed);
    }

    /// <summary>As fast as its fighter acts, if the row wants it so.</summary>
    public void UpdateSpeed()
    {
        var acting = BattleTargetEffect is { } shown ? World?.GetSceneObject(shown.AuthorUid) as Fighter : Target;
        SetSpeed(BaseCfg is { AffectedBySpeed: true } && acting is { IsDie: false, AI: { } ai } ? (float)ai.fEventFrameAccPercent : 1);
    }

    /// <summary>Gives all instances back.</summary>
    public void PutInPool()
    {
        heard.End();
        UpdateSpeedComponent(1);
        Return(LoadObj);
        foreach (var instance in LoadChainObjs) Return(instance);
        LoadObj = null;
        LoadChainObjs.Clear();
    }

    /// <summary>For the skin of who has caused it; empty when there is nothing to load.</summary>
    protected string FindPath()
    {
        var author = BattleTargetEffect?.AuthorUid ?? Data?.OwnerUid ?? 0;
        return BaseCfg?.PathOf((World?.GetSceneObject(author) as Fighter)?.SkinIndex ?? 0) ?? "";
    }

    /// <summary>The view has ended before it could begin.</summary>
    protected bool IsGone => IsDisposed || this == null;

    protected void PlayOnFighter(base_effect_view_cfg row)
    {
        if (TargetView is not { } view || view == null || row.AnimName.Length == 0 || Target is not { Data: { } data } fighter || data[EFightProp.Hp] <= 0) return;
        view.PlayAnim(row.AnimName);
        if (fighter.AI is { } ai) AI = ai;
    }

    protected void ShowTip(base_effect_view_cfg row)
    {
        if (row.UiTips.Length == 0 || ViewTarget == null || BattleManager.Inst.View is not { } view || view == null || view.TipsView == null) return;
        view.TipsView.AddUiTips(TargetView, row.UiTips, row.UiPoint);
    }

    protected void Return(Node? instance)
    {
        if (instance == null) return;
        if (Data?.SkillPos is ESkillType.MasterSkill or ESkillType.GhostSkill or ESkillType.PetSkill) CommonEffect.Instance.SetEffectBright(instance, false);
        instance.GetAll(Figures, Reach.AllBelow);
        foreach (var figure in Figures) figure.Enabled = true;
        Figures.Clear();
        instance.Active = false;
        FPoolManager.Instance.PutInPool(instance, PoolName, true);
    }

    protected static Node? NodeOf(Transform? instance) => instance == null ? null : instance.Node;

    /// <summary>Negative: the present speed.</summary>
    protected void UpdateSpeedComponent(float speed)
    {
        if (speed < 0) speed = Speed;
        if (!IsDisposed)
        {
            foreach (var controller in SpeedController)
                if (controller != null) controller.CustomUpdate(speed);
        }
        foreach (var late in lstEffDelayRun)
            if (late != null) late.SetSpeed(speed);
    }

    /// <summary>Places an instance and lets its particles and late parts start over.</summary>
    private void SetUp(Node instance, base_effect_view_cfg row)
    {
        instance.Transform.LocalPosition = row.GetPosOffset(1);
        instance.Transform.LocalEuler = row.GetRotOffset();
        instance.Active = false;
        instance.Active = true;
        SpeedController.Add(instance.GetOrAdd<ComponentSpeedController>());
        instance.GetAll(LateParts, Reach.Below);
        lstEffDelayRun.AddRange(LateParts);
        LateParts.Clear();
        instance.GetAll(Trails, Reach.AllBelow);
        foreach (var trail in Trails) trail.Clear();
        Trails.Clear();
    }

    private void UpdateEffectTime()
    {
        if (BaseCfg is not { IsProgress: true } || BattleTargetEffect?.GetLastParameter(EffectLastType.TimeOver) is not { } duration || duration <= 0) return;
        if (Speed < Still)
        {
            LastSpeed = (float)(1 / duration);
            return;
        }
        SetSpeed((float)(Speed / duration));
        LastSpeed = Speed;
    }

    private void OnPropChange(PropChange change)
    {
        if (BaseCfg is not { AffectedBySpeed: true } row || change.Prop != EFightProp.EffEventSpeedPercent) return;
        if (Target is not { IsDie: false, AI: { } ai } || SpeedController.Count == 0) return;
        SetSpeed((float)ai.fEventFrameAccPercent);
        if (row.Sound >= 1) BattleManager.Inst.ChangePitchSound(row.Sound, SoundSpeed);
    }

    private void Freeze()
    {
        if (Speed != 0) SetSpeed(0);
        Light(false);
    }

    private void Run(bool isBright)
    {
        if (Speed != LastSpeed) RecoverSpeed();
        Light(isBright);
    }

    private void Light(bool isBright)
    {
        CommonEffect.Instance.SetEffectBright(LoadObj, isBright);
        foreach (var instance in LoadChainObjs) CommonEffect.Instance.SetEffectBright(instance, isBright);
    }
}
