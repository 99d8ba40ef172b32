using Client.Host;
using Engine.UI.Graphics;
using Game.Script;
using Game.StartUp;
using ResourceLoad;

namespace Client;

/// <summary>
/// Plays the game by itself as a player would: moves the pointer to what a step names, clicks, and waits for the next thing to
/// appear. A thing that does not come in two minutes, the length of a battle, is an error and ends the program, and so is a game
/// that has grown by starting again, from the town or out of a battle.
/// </summary>
internal sealed class Tour : IInputSource
{
    private const double SecondsForAStep = 120;
    /// <summary>A new screen is still growing, and two clicks count only with a pause between them.</summary>
    private const double SecondsToLook = 1;
    /// <summary>What has just come is drawn in the next frame.</summary>
    private const int FramesToDraw = 2;
    /// <summary>Those that were heard in the last seconds are still held.</summary>
    private const int SoundsAtATime = 5;

    private const string Loading = "LauncherLoading", Update = Loading + "/Canvas/LoadingAlert", Town = "MainView", Battle = "BattleView";

    /// <summary>The town lies in the dark until everybody stands in it.</summary>
    private const string Curtain = Town + "/@_image_Curtain";

    /// <summary>Comes when the heroes have fought for a while.</summary>
    private const string Skip = "SkipBtn";

    /// <summary>Nobody can press a button for that in the middle of a battle; a lost connection could lead there.</summary>
    private const string Restart = "restart";

    /// <summary>What to click, or with "=" which key, and what the player finds then, or with "!" finds no more.</summary>
    private static readonly (string Press, string Finds)[] Screens =
    [
        ("@_lumobtn_Start", Town),
        ("MainView/@_lumobtn_Gallery", "Gallery"),
        ("=Escape", "!Gallery"),
        ("MainView/@_lumobtn_Mail", "Mail"),
        ("=Escape", "!Mail"),
        ("MainView/@_lumobtn_Practice", "PracticePost"),
        ("=Escape", "@_lumobtn_3"),
        ("@_lumobtn_3", Town),
    ];

    private static readonly (string Press, string Finds)[] Fight =
    [
        ("MainView/@_lumobtn_Battle", "StageMap"),
        ("@_lumobtn_Stage1", "Lineup"),
        ("@_lumobtn_Start", Battle),
        (Skip, "Result"),
        ("=Escape", "StageMap"),
        ("=Escape", "!StageMap"),
    ];

    private static readonly (string Press, string Finds)[] Again =
        [("MainView/@_lumobtn_Settings", "@_lumobtn_Restart"), ("@_lumobtn_Restart", "@_lumobtn_Start"), ("@_lumobtn_Start", Town)];

    /// <summary>The game has been played when a newer version comes. After it everything must look as before.</summary>
    private static readonly (string Press, string Finds)[] Renewal =
    [
        .. Fight,
        Again[0],
        (Again[1].Press, Update),
        (Update + "/Op/Btn_Sure", "!" + Update),
        Again[2],
        ("MainView/@_lumobtn_Mail", "Mail"),
        ("=Escape", "!Mail"),
    ];

    private static readonly (string Press, string Finds)[] AgainFromBattle = [.. Fight[..3], (Restart, "!" + Battle), ("@_lumobtn_Start", Town)];

    private readonly IInputSource player;
    private readonly ServerBeside? updates;
    private readonly string? pictures;
    private readonly (string Press, string Finds)[] steps;
    private readonly List<(int Nodes, int Assets)> sizes = [];
    private int step = FreshProcess.TourStep, lastIncomplete;
    private double lookingSince = -1, began;
    private bool isPressed;

    /// <param name="rounds">How often the game starts again.</param>
    /// <param name="updates">Offers a newer version between two fights; null: there is none.</param>
    /// <param name="pictures">Before each step one is saved, under this name with the step's number.</param>
    public Tour(IInputSource player, int rounds, ServerBeside? updates, string? pictures)
    {
        (this.player, this.updates, this.pictures) = (player, updates, pictures);
        steps = [.. Screens, .. updates is not null ? Renewal : [], .. Enumerable.Repeat(Again, rounds).SelectMany(again => again), .. rounds > 0 ? AgainFromBattle : [], .. Fight];
    }

    public int Step => step;

    public string ClipboardText { get => player.ClipboardText; set => player.ClipboardText = value; }

    public void SetTextInput(bool on, Vector2 cursor) => player.SetTextInput(on, cursor);

    public void Collect(InputFrame frame)
    {
        player.Collect(frame);
        if (step < steps.Length) Go(frame);
        else End();
    }

    private void Go(InputFrame frame)
    {
        var (press, finds) = steps[step];
        if (ResourceManager.Instance.LoadingCount > 0 || Scene.Find(Curtain) != null) lastIncomplete = Clock.Frame;
        if (Clock.RealNow - began > SecondsForAStep)
        {
            GameConsole.Error($"The tour ends at '{press}': '{(isPressed ? finds : press)}' does not come");
            Application.Quit(1);
            step = steps.Length;
        }
        else if (isPressed)
        {
            if (finds[0] == '!' ? Find(finds[1..]) is not null : Find(finds) is null) return;
            Console.WriteLine($"{Clock.RealNow:0.0} s: {press} leads to {finds}");
            (isPressed, lookingSince, began) = (false, -1, Clock.RealNow);
            step++;
        }
        else if (press[0] == '=' || Find(press == Restart ? Skip : press) is not null)
        {
            if (lookingSince < 0) lookingSince = Clock.RealNow;
            if (Clock.RealNow - lookingSince < SecondsToLook || Clock.Frame - lastIncomplete < FramesToDraw) return;
            if (press == Again[0].Press || press == Fight[0].Press) Measure();
            if (pictures is not null) Play.SavePicture(Path.ChangeExtension(pictures, $"{step:00}{Path.GetExtension(pictures)}"));
            if (finds == Update) updates?.OfferUpdate();
            Press(frame, press);
            isPressed = true;
        }
    }

    private static void Press(InputFrame frame, string what)
    {
        if (what == Restart)
        {
            LuaManager.Instance.Restart();
            Launcher.Inst.ResetGame();
            return;
        }
        if (what[0] == '=')
        {
            var key = Enum.Parse<KeyCode>(what[1..]);
            frame.KeyChanged(key, true, default);
            frame.KeyChanged(key, false, default);
            return;
        }
        var rect = (UiRect)Find(what)!.Transform;
        var world = rect.PointToWorld(new(rect.Rect.Position + rect.Rect.Size / 2, 0));
        var seen = rect.Node.Get<Graphic>(Reach.Below)?.Canvas?.Root is { Mode: CanvasMode.Camera, Camera: { } camera } ? camera.WorldToScreen(world) : world;
        var at = new Vector2(seen.X, seen.Y);
        frame.PointerMoved(0, at);
        frame.PointerButton(0, PointerButton.Left, true, at);
        frame.PointerButton(0, PointerButton.Left, false, at);
    }

    /// <summary>The node must be seen and lie on top of nothing that is still loading.</summary>
    private static Node? Find(string path) => path.StartsWith(Loading, StringComparison.Ordinal) || Scene.Find(Loading) == null ? Scene.Find(path) : null;

    /// <summary>The first start may leave what all later ones need.</summary>
    private void End()
    {
        if (sizes.Count > 1 && (sizes[^1].Nodes > sizes[1].Nodes || sizes[^1].Assets > sizes[1].Assets + SoundsAtATime)) GameConsole.Error("Starting again leaves something behind: " + string.Join("; ", sizes));
        Application.Quit();
    }

    private void Measure()
    {
        var nodes = Scene.Roots.Sum(root => root.GetAll<Transform>(Reach.AllBelow).Length);
        sizes.Add((nodes, ResourceManager.Instance.ResMap.Values.Count(asset => asset.RefCount > 0)));
        Console.WriteLine($"{sizes[^1].Nodes} nodes, {sizes[^1].Assets} assets");
    }
}
