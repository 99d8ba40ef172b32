using static BattleDef;

/// <summary>
/// Shows one object of the battle world: its figure, and the views of the effects that decorate it. It hears the object's
/// events and never changes it.
/// </summary>
public partial class SceneObjectView : Component
{
    private const string RotateRootName = "RotateRoot", EffectsRootName = "EffectsRoot";

    /// <summary>Carries the facing, and below it the figure.</summary>
    public Transform? RotateRoot;

    public Transform? EffectsRoot;

    /// <summary>What the creator has handed over: true says that the line-up screen has left the figure.</summary>
    public object? Param;

    /// <summary>Where figures and effects of its side come from and go to.</summary>
    public string PoolName = "", EffectPoolName = "";

    /// <summary>What the view hears of its object and of the battle, until it lets go of them.</summary>
    protected readonly Subscriptions heard = new();

    private static readonly List<SkinnedRenderer> Parts = [];

    /// <summary>Null once the view has let go of it.</summary>
    public Fighter? BindBattleTarget { get; set; }

    public Vector3 Pos
    {
        get => Transform.LocalPosition;
        set => Transform.LocalPosition = value;
    }

    public virtual float SpeedAnim { get; set; }

    public virtual void SetData(SceneObject battleObject, object? param)
    {
        Bind(battleObject, param);
        Listen(battleObject);
        heard.Add(battleObject, ESceneObjectViewEvent.SkillChange, OnSkillChange);
        if (FindRows(battleObject, nameof(SceneObjectView)) is not { } card) return;
        var fighter = BindBattleTarget!; // only fighters have rows
        if (fighter.SkinSid != 0 && fighter.SkinIndex == 0) BattleManager.Inst.SetSkinIndex(fighter, card);
        bTrans = false;
        var path = card.BattleModelPathLow[fighter.SkinIndex];
        var handedOver = Param is true ? BattleManager.Inst.GetRoleOfLuaRoleParent(path) : null;
        LoadAsset(path, handedOver, fighter.SkinIndex < card.TransModelPath.Length ? card.TransModelPath[fighter.SkinIndex] : "");
    }

    /// <summary>The first node of this name, itself included; switched off ones don't count.</summary>
    public virtual Transform? Find(string name, Transform? trans = null)
    {
        foreach (var node in (trans != null ? trans : Transform).Below(includeInactive: false))
            if (node.Name == name) return node;
        return null;
    }

    public virtual void RebindAni(Node? binder) { }

    public virtual void PlayAnim(string? anim) { }

    public virtual void PauseAnim() { }

    public virtual void ResumeAnim() { }

    public virtual void RefreshPauseView() { }

    /// <summary>Gives back all that is borrowed, and lets go of the object.</summary>
    public virtual void PutInPool()
    {
        RemoveEffectViews();
        Loaded = PutModelInPool(Loaded);
        TransLoaded = PutModelInPool(TransLoaded);
        Clear();
    }

    public virtual void Clear()
    {
        heard.End();
        BindBattleTarget = null;
    }

    protected void Bind(SceneObject battleObject, object? param)
    {
        Param = param;
        BindBattleTarget = battleObject as Fighter;
        IsTransBindAni = false;
        var isAttacker = battleObject.TeamType == ETeamType.Attacker;
        PoolName = isAttacker ? Def.Pool_Battle_Attacker_Role : Def.Pool_Battle_Defender_Role;
        EffectPoolName = isAttacker ? Def.Pool_Battle_Attacker_Effect : Def.Pool_Battle_Defender_Effect;
        RotateRoot = new Node(RotateRootName, Transform).Transform;
        EffectsRoot = new Node(EffectsRootName, RotateRoot).Transform;
    }

    protected void Listen(SceneObject battleObject)
    {
        heard.Add<CastStart>(battleObject, ESceneObjectViewEvent.SkillStart, OnSkillStart);
        heard.Add(battleObject, ESceneObjectViewEvent.SkillEnd, OnSkillEnd);
        heard.Add<BaseEffect>(battleObject, ESceneObjectViewEvent.EffectBegin, OnEffectBegin);
        heard.Add<EffWall>(battleObject, ESceneObjectViewEvent.EffectHit, OnEffectHit);
        heard.Add<BaseEffect>(battleObject, ESceneObjectViewEvent.EffectValueOverlay, OnEffectOverlayUpdate);
        heard.Add<BaseEffect>(battleObject, ESceneObjectViewEvent.EffectValueDownOverlay, OnEffectValueDownOverlay);
        heard.Add<BaseEffect>(battleObject, ESceneObjectViewEvent.EffectEnd, OnEffectEnd);
    }

    /// <summary>The card behind the fighter; what is missing is logged in the name of the class that asks.</summary>
    protected static card_cfg? FindRows(SceneObject battleObject, string asker)
    {
        var sid = (battleObject as Fighter)?.Data?.Sid ?? 0;
        if (ConfigManager.Instance.GetConfigFromDic<monster_cfg>(sid) is not { } monster)
        {
            Log.Error($"[{asker}]Have no config id {sid}");
            return null;
        }
        var card = ConfigManager.Instance.GetConfigFromDic<card_cfg>(monster.CardID);
        if (card is null) Log.Error($"[{asker}]Have no card id {monster.CardID}");
        return card;
    }

    protected override void OnDestroy()
    {
        // with the program the pools go, too
        if (!Application.IsQuitting) PutInPool();
        RotateRoot = EffectsRoot = null;
        Loaded = TransLoaded = null;
        bTrans = false;
    }
}
