/*
 * Chooses and loads the panel that shows the boss's hit points or the damage dealt to it.
 * CheckBossHp maps the fight type to one of the Show methods, and each hands LoadPanel a template
 * and a callback. LoadPanel sets its flags at once, takes the template from the pool, adds the
 * panel's component to it and calls back, so that the panel is stored in its property and turned
 * on. HasBar reads those flags and BossHP to tell whether a boss needs a bar of its own, and
 * RefreshBossBars has the bars of bosses brought up to date when that answer changes.
 */
using static BattleDef;

// At most one panel tells of the boss. The kind of battle chooses it.
public sealed partial class BattleView
{
    /// <summary>
    /// RoutineBossHPPath serves three panels: routine, season and HeiAnBenYuan. They differ in the
    /// component that LoadPanel adds.
    /// </summary>
    private const string BossHPPath = "UI/Battle/BossRoots", WorldBossHPPath = "UI/Battle/WorldBossRoots", GuildBossHPPath = "UI/Battle/GuildBossRoots",
        DamageBarBossHPPath = "UI/Battle/DamageBarBossRoots", RogueLikeBossHPPath = "UI/Battle/RogueLikeBossRoots", RoutineBossHPPath = "UI/Battle/RoutineBossRoots";

    public const string SingleSkillRootPath = "UI/Battle/SingleSkillsRoots";

    /// <summary>
    /// countsDamage is true for every panel type but BossView, and set as soon as loading starts.
    /// </summary>
    private bool hasPanel, countsDamage;
    /// <summary>
    /// The loaded panel if it is a BossDamagePanel, otherwise null.
    /// </summary>
    private BossDamagePanel? damagePanel;

    public BossView? BossHP { get; private set; }
    public WorldBossView? WorldBossHP { get; private set; }
    public GuildBossView? GuildBossHP { get; private set; }
    public HeiAnBenYuanBossView? HeiAnBenYuanBossHp { get; private set; }
    public RogueLikeBossView? RogueLikeBossHP { get; private set; }
    public SeasonBossView? SeasonBossHP { get; private set; }
    public DamageBarBossView? DamageBarBossHp { get; private set; }
    public RoutineBossView? RoutineBossHP { get; private set; }

    /// <summary>Null for a battle that was not built from a fight argument.</summary>
    private static EBattleType? FightType => Manager.Scene?.msgBattleMsgCur is { } fight ? (EBattleType)fight.fight_type : null;

    /// <summary>
    /// False without a scene or defenders; empty places in the team are passed over.
    /// </summary>
    private static bool HasBossDefender => Manager.Scene?.Battle.Defenders?.AllFighters is { } foes && foes.Any(static foe => foe?.UnitType == EUnitType.Boss);

    public bool IsWorldBossBattle() => FightType == EBattleType.WorldBoss;
    public bool IsGuildBossBattle() => FightType == EBattleType.GuildBoss;
    public bool IsRogueLikeBossBattle() => FightType == EBattleType.RogueLikeBoss;
    public bool IsSeasonBossBattle() => FightType == EBattleType.SeasonBoss;
    /// <summary>
    /// These four types must match the first case of CheckBossHp, which opens the routine panel for
    /// them.
    /// </summary>
    public bool IsRoutineBossBattle() => FightType is EBattleType.HeroTry or EBattleType.CelebrationTrial or EBattleType.Standby6 or EBattleType.Standby8;

    /// <summary>
    /// Siege and HeianBenYuan are not ruled out here, so a boss among their defenders makes this
    /// true although CheckBossHp gives them other panels.
    /// </summary>
    public bool IsBossBattle() =>
        !IsWorldBossBattle() && !IsGuildBossBattle() && !IsRogueLikeBossBattle() && !IsSeasonBossBattle() && !IsRoutineBossBattle() && HasBossDefender;

    public void CheckBossHp()
    {
        switch (FightType)
        {
            case EBattleType.HeroTry or EBattleType.CelebrationTrial or EBattleType.Standby6 or EBattleType.Standby8: ShowRoutineBossHP(); break;
            case EBattleType.WorldBoss: ShowWorldBossHP(); break;
            case EBattleType.GuildBoss: ShowGuildBossHP(); break;
            case EBattleType.RogueLikeBoss: ShowRogueLikeBossHP(); break;
            case EBattleType.SeasonBoss: ShowSeasonBossHP(); break;
            case EBattleType.HeianBenYuan: ShowHeiAnBenYuanBossHP(); break;
            // A siege has a panel only if a boss defends; the named kinds above open theirs
            // without asking.
            case EBattleType.Siege:
                if (HasBossDefender) ShowDamageBarBossHP();
                break;
            // A null fight type also lands here, so a battle without a fight argument still gets
            // the plain panel if a boss defends.
            default:
                if (HasBossDefender) ShowBossHP();
                break;
        }
    }

    public void ShowBossHP() => LoadPanel<BossView>(BossHPPath, panel =>
    {
        // HasBar reads BossHP, so it must be set before the bars are refreshed; otherwise the boss
        // on the panel would keep its own bar too.
        BossHP = panel;
        panel.Show(true);
        RefreshBossBars();
    });

    public void ShowWorldBossHP() => LoadPanel<WorldBossView>(WorldBossHPPath, panel => (WorldBossHP = panel).Show(true));
    public void ShowGuildBossHP() => LoadPanel<GuildBossView>(GuildBossHPPath, panel => (GuildBossHP = panel).Show(true));
    public void ShowHeiAnBenYuanBossHP() => LoadPanel<HeiAnBenYuanBossView>(RoutineBossHPPath, panel => (HeiAnBenYuanBossHp = panel).Show(true));
    public void ShowRogueLikeBossHP() => LoadPanel<RogueLikeBossView>(RogueLikeBossHPPath, panel => (RogueLikeBossHP = panel).Show(true));
    public void ShowSeasonBossHP() => LoadPanel<SeasonBossView>(RoutineBossHPPath, panel => (SeasonBossHP = panel).Show(true));
    public void ShowRoutineBossHP() => LoadPanel<RoutineBossView>(RoutineBossHPPath, panel => (RoutineBossHP = panel).Show(true));

    public void ShowDamageBarBossHP() => LoadPanel<DamageBarBossView>(DamageBarBossHPPath, panel =>
    {
        DamageBarBossHp = panel;
        // The panel is initialised before it is turned on.
        panel.Init(0);
        panel.Show(true);
    });

    /// <summary>Unless the panel shows its hit points. Where damage is counted, no boss has a bar.</summary>
    internal bool HasBar(Fighter boss) => !countsDamage && (BossHP == null || !ReferenceEquals(BossHP.BindSceneObject, boss));

    internal void RefreshBossBars()
    {
        if (fighterTopView != null) fighterTopView.RefreshBosses();
    }

    private void LoadPanel<T>(string path, Action<T> show) where T : Component
    {
        (hasPanel, countsDamage) = (true, typeof(T) != typeof(BossView));
        FPoolManager.Instance.LoadObjectFromPool(path, UiRoot, (_, panel) =>
        {
            if (panel == null) return;
            // The root may have gone while the panel was loading; the panel is then destroyed and
            // show is not called.
            if (UiRoot == null)
            {
                panel.Node.Destroy();
                return;
            }
            var made = panel.Node.Add<T>();
            // Set again on every load, so a panel that counts no damage leaves null here instead
            // of the former one.
            damagePanel = made as BossDamagePanel;
            show(made);
        });
    }
}
