using Engine.Audio;
using Engine.Tests.UI;
using EngineCenter;
using Game.Assets.Pools;
using Game.Cameras;
using Game.Script.Input;
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>A battle on a stage of the sample game, shown as the player sees it, with a mouse moved by hand.</summary>
internal sealed class PlayedBattle : IDisposable
{
    private const int LongestBattle = 9000;

    private readonly GameWorld game = new();

    /// <summary>Nothing but the screen, for whoever begins the battle later.</summary>
    public PlayedBattle()
    {
        ShowContent();
        ImportTables();
        BuildScreen();
        BattleManager.CallLuaGetBattleRole = order =>
        {
            var done = order.Get<CallBack<Transform?>>("callback")!;
            FPoolManager.Instance.LoadObjectFromPool(order.Get<string>("path")!, order.Get<Transform>("parent"), (_, role) => done(role), order.Get<string>("poolName")!);
        };
    }

    public PlayedBattle(string fight) : this() => Begin(ReadyFight.Parse(fight));

    public static BattleManager Manager => BattleManager.Inst;
    public BattleScene Scene => Manager.Scene!;
    public BattleView View => Manager.View!;
    public HandInput Input => game.Input;
    public SilentAudioDevice Sound => game.Sound;
    public TeamData Heroes => Scene.Battle.Attackers!;
    public TeamData Foes => Scene.Battle.Defenders!;
    public Transform Skills => View.Transform.Find("UIRoot/SkillsRoots")!;

    /// <summary>One of the ready fights.</summary>
    public static string Fight(string name) => File.ReadAllText(Beside("fights", name + ".json"));

    public void Run(int frames) => game.World.RunFrames(frames);

    public void RunUntil(Func<bool> isSo) => game.World.RunUntil(isSo);

    /// <summary>Nothing is drawn here, so there are no shaders of the game for what is still being loaded.</summary>
    public string[] TakeErrors() => [.. game.World.TakeErrors().Where(static line => !line.StartsWith("A material wants the shader"))];

    /// <summary>Another one in the same world, when the former has been left.</summary>
    public void Begin(string fight) => Begin(ReadyFight.Parse(fight));

    /// <param name="ownsStage">False for a controller that stays after its battle.</param>
    public void Begin(i_fight_arg fight, bool ownsStage = true)
    {
        Manager.replyBattleData = fight;
        Start(ownsStage, record: 0);
    }

    public void ShowLastFight(bool ownsStage = true) => Start(ownsStage, record: 1);

    /// <summary>Starts the same fight over, until it runs again. A great skill comes to its end first.</summary>
    public void Restart()
    {
        RunUntil(() => !Manager.Pause);
        Manager.RestartGame(null, null);
        RunUntil(() => Clock.Scale > 0);
        RunUntil(() => !Manager.Pause);
    }

    /// <summary>Fights to the end, wave by wave.</summary>
    public (ulong Hash, uint Frame, int Result, int Bouts) Finish()
    {
        var end = default((ulong, uint, int, int));
        Scene.Hear(EBattleStateView.EndFight, () => end = (Scene.StateHash(), Scene.Frame, Scene.GameOverState, Scene.Battle.BoutCount));
        var isNextReady = false;
        BattleManager.CallLuaProgress = _ => isNextReady = true;
        for (var i = 0; i < LongestBattle && end == default; i++)
        {
            Run(1);
            if (!isNextReady) continue;
            isNextReady = false;
            Manager.OnStartNextFight();
        }
        return end;
    }

    /// <summary>Where the camera of the interface or of the world shows it.</summary>
    public void MoveTo(Transform place)
    {
        var camera = place.Node.Get<Canvas>(Reach.AllAbove)?.Root.Camera ?? Camera.Main!;
        var at = camera.WorldToScreen(place.Position);
        Input.Move(at.X, at.Y);
    }

    public void Tap(Transform place)
    {
        MoveTo(place);
        Run(1);
        Input.Press();
        Run(2);
        Input.Release();
        Run(2);
    }

    /// <summary>Presses the handle of a joint skill, and drags it over a point of the ground.</summary>
    public void Aim(int slot, float x, float z = 0)
    {
        MoveTo(Skills.Find("JointSkillGroup/" + slot)!);
        Run(1);
        Input.Press();
        Run(1);
        var ground = Camera.Main!.WorldToScreen(new(x, 0, z));
        Input.Move(ground.X, ground.Y);
        Run(2);
    }

    public void Drop(int frames)
    {
        Input.Release();
        Run(frames);
    }

    public static void Beat(Fighter fighter) => fighter.AddProp(EFightProp.Hp, -fighter.Data[EFightProp.MaxHp] * 2);

    /// <summary>Beats the present foes and waits for the next ones.</summary>
    public void NextWave()
    {
        var isReady = false;
        BattleManager.CallLuaProgress = _ => isReady = true;
        foreach (var foe in Foes.AllFighters!)
            if (foe is not null) Beat(foe);
        RunUntil(() => isReady);
        Manager.OnStartNextFight();
        Run(2);
    }

    public void Dispose()
    {
        (BattleManager.CallLuaProgress, BattleManager.CallLuaGetBattleRole, BattleManager.CallLuaCSBattleAudio) = (null, null, null);
        game.Dispose();
    }

    private static string Beside(string folder, string name) => Path.Combine(AppContext.BaseDirectory, folder, name);

    private static void ImportTables()
    {
        Type[] types = [.. BattleTables.RowTypes, .. typeof(BattleTables).Assembly.GetTypes(), .. typeof(BattleManager).Assembly.GetTypes()];
        foreach (var row in types.Distinct())
            if (row.IsSubclassOf(typeof(Config)) && File.Exists(Beside("tables", row.Name + ".txt"))) ConfigManager.Instance.ImportStrInfo(row, File.ReadAllText(Beside("tables", row.Name + ".txt")));
    }

    /// <summary>The game's files as a player has them.</summary>
    private void ShowContent()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root!.FullName, "Duskhollow.slnx"))) root = root.Parent;
        Directory.CreateDirectory(Path.GetDirectoryName(game.Packaged)!);
        var content = Path.Combine(root.FullName, "artifacts/content");
        Directory.CreateSymbolicLink(game.Packaged, Path.Combine(content, "ClientRes/Android"));
        File.CreateSymbolicLink(Path.Combine(Application.PackagedFolder, "builtin.ab"), Path.Combine(content, "builtin.ab"));
    }

    private static void BuildScreen()
    {
        new Node("EventSystem").Add<EventSystem>();
        var lens = new Node("UICamera").Add<Camera>();
        lens.CullingMask = Layers.Mask("UI");
        var launcher = new Node("Launcher") { Active = false }.Add<Launcher>();
        (launcher.Enabled, launcher.LogLevel) = (false, LogLevelShow.Error);
        var canvas = new Node("UIRoot").Add<Canvas>();
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, lens);
        (launcher.UIRoot, launcher.UIScaler) = (canvas, canvas.Node.Add<CanvasScaler>());
        canvas.Node.Add<LumoGraphicRaycaster>();
        var layer = new Node("NormalLayer", canvas.Transform).Add<UiRect>();
        (layer.AnchorMin, layer.AnchorMax, layer.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        launcher.Node.Active = true;
        var settings = DataAsset.Create<GraphicsSettingAsset>();
        settings.MainCamDesInfo = GCamGDesInfo.Main() with { cullingMask = -1 };
        GraphicsManager.CreateInstance(null).Setup(settings);
        CommonEffect.Instance.Init();
    }

    private void Start(bool ownsStage, int record)
    {
        PlaceInterface();
        var isLoaded = false;
        BattleManager.CallLuaProgress = _ => isLoaded = true;
        Manager.Init(null, 1, ownsStage, record, 0, 0, "", 0);
        RunUntil(() => isLoaded);
        Run(1);
        Manager.SetBattleStart();
        Manager.ShowBattleTeam();
        RunUntil(() => !Manager.Pause);
    }

    private void PlaceInterface()
    {
        Node? view = null;
        game.Cache.LoadTemplateInstance("UI/Battle/BattleView", node => view = node);
        RunUntil(() => view != null);
        view!.Name = "BattleView";
        view.Transform.SetParent(Engine.Objects.Scene.Find("UIRoot/NormalLayer")!.Transform, keepWorld: false);
        (((UiRect)view.Transform).AnchoredPosition, ((UiRect)view.Transform).SizeDelta) = (Vector2.Zero, Vector2.Zero);
    }
}
