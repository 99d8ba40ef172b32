/// <summary>The root of the battle's interface: its layers find each other through it.</summary>
public sealed partial class BattleView : Component
{
    [NotStored] public BattleTipsView? TipsView;
    [NotStored] public SkillViewBase? SkillView;
    [NotStored] public BattleSettingView? SettingView;
    [NotStored] public BattleFighterTopView? fighterTopView;
    [NotStored] public BattleFighterFootView? fighterFootView;
    [NotStored] public BattleSkillScopeView? fighterSkillView;
    [NotStored] public BattleCommView? CommView;

    /// <summary>The root of the panels.</summary>
    [NotStored] public Transform? UiRoot;

    /// <summary>Covers the screen when the fight has ended.</summary>
    [NotStored] public Node? MaskImage;

    /// <summary>Freezes fighters and effects; the controller pauses with it.</summary>
    public static bool BattleViewPause { get; set; }

    public static void SetBattleViewPause(bool doFade) { }

    public static void ResumeBattleViewPause(bool doFade) { }

    public static void RefreshBattleViewFade() { }

    public static void RefreshbattlePauseView(bool grayFlag) { }

    public static void RefreshBattleRolePauseView(bool grayFlag) { }

    public static void UnLoadVirtualCamera(Camera? cam) { }

    public void Init() { }

    public void ReInit() { }

    public void EnterBattleTeam(CallBack? Back) => Back?.Invoke();

    public void ExitBattleTeam(CallBack? Back) => Back?.Invoke();

    public void EnterBattleSummon(Fighter? fSummon, summon_cfg? cfg) { }

    public void ExitBattleSummon(Fighter? fSummon, summon_cfg? cfg) { }

    public void EnterAwaitFighter(Fighter? fSummon) { }

    public void LoadVirtualCamera(Camera? cam) { }
}
