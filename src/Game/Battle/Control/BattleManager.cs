using static BattleDef;

/// <summary>
/// Owns the battle that the player sees: the argument it is built from, its world, the views of its fighters and the roots
/// below which everything of it stands. Scripts start it and hear of it through hooks.
/// </summary>
[OwnContentOnly]
public sealed partial class BattleManager : Component
{
    private const string InterfaceLayer = "3DUI", TopBars = "TopBarRoot";
    private const int OverEffects = 10;

    private static readonly string[] Pools =
        [Def.Pool_Battle_Usually, Def.Pool_Battle_Attacker_Role, Def.Pool_Battle_Defender_Role, Def.Pool_Battle_Attacker_Effect, Def.Pool_Battle_Defender_Effect];

    private static BattleManager? _Inst;

    private readonly Subscriptions heard = new();

    /// <summary>The line-up screen leaves its figures below this node.</summary>
    public Transform? luaRoleParent;

    public readonly Dictionary<long, SceneObjectView> SceneObjects = [];

    /// <summary>The lines between fighters: by author, then by effect, in the order of the ring.</summary>
    public readonly Dictionary<long, Dictionary<long, List<EffectConnectView>>> ConnectView = [];

    public BattleGuideManager? battleGuideManager;
    public BattleHubBubbleManager? battleHubBubbleManager;

    public BattleView? View;
    public NormalBattleView? NormalView;
    public BattleCommonEffect? BattleCommonEff;
    public BattleStillFrameEffect? StillFrameEffect;

    public Node AudienceModelRoot = null!; // the roots are made with the controller
    public Node AudienceHaloRoot = null!;
    public Node FighterRoot = null!;
    public Node EffectRoot = null!;
    public Node SceneRoot = null!;
    public Node BattleUsualRoot = null!;

    /// <summary>The bars over the fighters; goes with the battle's interface.</summary>
    public Node? TopBarRoot;

    /// <summary>The stage, when the controller has loaded it.</summary>
    public Node? SceneTemplate;

    public BattleStatistics? statistics;

    /// <summary>Set by the first command of a fight.</summary>
    public bool IsRunning;

    /// <summary>Both sides have entered: the world advances.</summary>
    public bool IsBegin;

    /// <summary>The controller is going away.</summary>
    public bool IsDispose;

    /// <summary>The controller, made on first use.</summary>
    public static BattleManager Inst => _Inst != null ? _Inst : _Inst = CreateBattleManager();

    public static bool IsBattleRun => _Inst != null;

    /// <summary>Null outside a battle.</summary>
    public BattleScene? Scene { get; set; }

    public Transform GetAudienceModelRoot() => AudienceModelRoot.Transform;

    public Transform GetAudienceHaloRoot() => AudienceHaloRoot.Transform;

    protected override void OnCreate()
    {
        IsRunning = false;
        Pause = true;
    }

    private static BattleManager CreateBattleManager()
    {
        var manager = new Node(nameof(BattleManager)).Add<BattleManager>();
        var audience = manager.AddRoot("AudienceRoot").Transform;
        manager.AudienceModelRoot = new Node("AudienceModelRoot", audience);
        manager.AudienceHaloRoot = new Node("AudienceHaloRoot", audience);
        manager.AudienceHaloRoot.Add<Canvas>().Mode = CanvasMode.World;
        manager.FighterRoot = manager.AddRoot("FighterRoot");
        manager.EffectRoot = manager.AddRoot("EffectRoot");
        manager.SceneRoot = manager.AddRoot("SceneRoot");
        manager.TopBarRoot = manager.AddInterfaceRoot(TopBars);
        manager.BattleUsualRoot = manager.AddInterfaceRoot("BattleUsualRoot");
        manager.BattleUsualRoot.Add<LumoGraphicRaycaster>();

        DebugLog = Launcher.Inst != null && Launcher.Inst.IsOpenBattleLog;
        foreach (var pool in Pools) FPoolManager.Instance.CreatePool(pool);
        return manager;
    }

    private Node AddRoot(string name) => new(name, Transform);

    private Node AddInterfaceRoot(string name)
    {
        var root = AddRoot(name);
        var canvas = root.Add<Canvas>();
        (canvas.Mode, canvas.SortingOrder) = (CanvasMode.World, OverEffects);
        // a new canvas lies on the screen at first
        (root.Transform.LocalPosition, root.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        root.Layer = Layers.Number(InterfaceLayer);
        return root;
    }
}
