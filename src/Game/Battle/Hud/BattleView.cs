/// <summary>
/// The root of the battle's interface. It gives each layer its component, by the names of the template's nodes; the layers
/// find each other through it.
/// </summary>
public sealed partial class BattleView : Component
{
    /// <summary>
    /// PrepareTopBars fills this pool and OnDestroy removes it, so both must use the same name.
    /// </summary>
    internal const string TopBarPool = "BattleViewTopBar", TopBarPath = "UI/Battle/TopBar";

    /// <summary>
    /// Set at the end of Init, so an Init that throws halfway can run again.
    /// </summary>
    private bool bInit;
    private Transform? SpecialView;
    /// <summary>
    /// Made on the first use of Stage, which hands it this view.
    /// </summary>
    private SkillStage? stage;

    public BattleTipsView? TipsView { get; private set; }
    public SkillViewBase? SkillView { get; private set; }
    public BattleSettingView? SettingView { get; private set; }
    public BattleFighterTopView? fighterTopView { get; private set; }
    public BattleFighterFootView? fighterFootView { get; private set; }
    public BattleSkillScopeView? fighterSkillView { get; private set; }
    public BattleCommView? CommView { get; private set; }

    /// <summary>The root of the panels.</summary>
    public Transform? UiRoot { get; private set; }

    /// <summary>Covers the screen when the fight has ended.</summary>
    public Node? MaskImage { get; private set; }

    /// <summary>Makes room for great skills.</summary>
    internal SkillStage Stage => stage ??= new(this);

    private static BattleManager Manager => BattleManager.Inst;

    /// <summary>Once; later calls do nothing.</summary>
    public void Init()
    {
        if (bInit) return;
        UiRoot = Transform.Find("UIRoot");
        // The layers are all looked up before the first of their Init calls below, because a layer
        // may reach for another through this view.
        TipsView = Layer<BattleTipsView>("TipsRoots");
        fighterTopView = Layer<BattleFighterTopView>("HpRoot");
        fighterFootView = Layer<BattleFighterFootView>("FootRoot");
        fighterSkillView = Layer<BattleSkillScopeView>("SkillRoot");
        MaskImage = Transform.NodeAt("@_obj_Mask");
        CommView = Layer<BattleCommView>("UIRoot/CommRoots");
        SettingView = Layer<BattleSettingView>("SettingView");
        if (SettingView != null) SettingView.Load();
        // Chosen once from the scene present now; without a scene the ordinary skill view is
        // taken. Both kinds sit on the same node.
        SkillView = Manager.Scene is { } scene && scene.IsSoulDuelBattle()
            ? Layer<SkillViewSoulDuel>("UIRoot/SkillsRoots")
            : Layer<SkillView>("UIRoot/SkillsRoots");
        // Has to be found before BlurBehindSpecialView, which does nothing while SpecialView is
        // null.
        SpecialView = Transform.Find("SpecialView");
        CheckBossHp();
        PrepareTopBars();
        BlurBehindSpecialView();

        // Second pass: from here on the properties above are filled, or null where the template
        // lacks the node.
        if (CommView != null) CommView.Init();
        if (fighterTopView != null) fighterTopView.Init();
        if (fighterFootView != null) fighterFootView.Init();
        if (fighterSkillView != null)
        {
            fighterSkillView.Init();
            fighterSkillView.SetSkillView(FighterRoot);
        }
        // battleViewPause is static and would carry over from a former view. Writing the field
        // instead of BattleViewPause leaves Manager.Pause as it is.
        battleViewPause = startFightLock = false;
        Manager.BattleUsualRoot.Show(true);
        bInit = true;
    }

    /// <summary>The same battle begins anew; nothing of the former one counts.</summary>
    public void StartOver()
    {
        // Resets what a next wave resets too; the lines after it are only for a battle that starts
        // over.
        ReInit();
        Manager.CloseEmbattleShackleWindow();
        if (damagePanel != null) damagePanel.StartOver();
        if (TipsView != null) TipsView.StartOver();
    }

    /// <summary>For the next wave, and for a battle that starts over.</summary>
    public void ReInit()
    {
        // Clears the field alone, as Init does, so whoever needs Manager.Pause lifted must do that
        // separately.
        battleViewPause = startFightLock = false;
        Stage.Reset();
        if (fighterTopView != null) fighterTopView.DropFormer();
        if (fighterFootView != null) fighterFootView.DropFormer();
        if (fighterSkillView != null) fighterSkillView.ReSetAllFootTag();
        // An existing bar is restarted. Without one, CheckBossHp is asked again only while
        // hasPanel is false, so a panel already noted is not requested twice.
        if (BossHP != null) BossHP.ReStart();
        else if (!hasPanel) CheckBossHp(); // the first boss may come with a later wave
        if (WorldBossHP != null) WorldBossHP.ReStart();
        if (CommView != null) CommView.ReStart();
        if (SkillView != null) SkillView.ReStart();
        if (SettingView != null) SettingView.ReInit();
        // Removes pictures that ShowSpecialView has loaded under this node, so that none of the
        // former wave shows up again.
        if (SpecialView != null) SpecialView.DisposeChildren();
    }

    protected override void OnCreate() => Init();

    protected override void OnDestroy()
    {
        // Goes through the property, so a stage is created here if none was used before.
        Stage.Dispose();
        // Runs while the top view is still set and before the pool of its bars is destroyed.
        if (fighterTopView != null) fighterTopView.DisableAllHp();
        // The pool manager may already be gone when the view is destroyed; then there is nothing
        // to clean.
        if (FPoolManager.Instance is { } pools)
        {
            pools.CleanPool(TopBarPool);
            pools.DestroyPool(TopBarPool);
        }
        // Code that reaches a layer through this view finds null from now on, which is why callers
        // check before use.
        TipsView = null;
        SkillView = null;
        SettingView = null;
        fighterTopView = null;
        fighterFootView = null;
        fighterSkillView = null;
    }

    private static Transform? FighterRoot => Manager.FighterRoot is { } root && root != null ? root.Transform : null;

    /// <summary>
    /// Takes a path relative to this node and reuses a component already there, else adds it. A
    /// missing node is logged and gives null, so the rest of the interface still works without that
    /// layer.
    /// </summary>
    private T? Layer<T>(string path) where T : Component
    {
        if (Transform.Find(path) is { } at) return at.Node.GetOrAdd<T>();
        Log.Error("[BattleView]the template has no node ", path);
        return null;
    }

    private static void PrepareTopBars()
    {
        // The pool is created first, because the bar loaded next is cached into it by name.
        FPoolManager.Instance.CreatePool(TopBarPool);
        FPoolManager.Instance.CacheObjToPool(TopBarPath, static bar =>
        {
            if (bar == null) Log.Error("血条初始化加载失败");
        }, TopBarPool);
    }
}
