/*
 * Builds the smallest world in which the launcher can start. The constructor sets up the window
 * size, the UI system and a bundle with the two window templates; Open then creates camera,
 * canvases and layers and activates the launcher, so the bundle is on disk before it is looked
 * for. The other members read the loading window or press its buttons by node path. Those paths
 * have to agree with the ones laid out in LoadingWindow and Alert.
 */
using Engine.Assets;
using Engine.Tests.UI;

namespace Game.Tests.StartUp;

/// <summary>A game that is about to start: the first scene's nodes, and the built-in templates with the names that the program looks for.</summary>
internal sealed class StartWorld : IDisposable
{
    private static readonly string[] Layers = ["SceneLayer", "NormalLayer", "InfoLayer", "MaskTipsLayer", "LoadingLayer", "VideoLayer", "GMEUIRoot", "ThreeDLayer"];

    /// <summary>
    /// The finished bundle, made at first use and shared by later worlds, as its content does not
    /// depend on the world.
    /// </summary>
    private static byte[]? builtIn;

    public StartWorld(int width = 1280, int height = 720, ICodePatcher? patcher = null)
    {
        StoredTypes.Register(typeof(Launcher).Assembly);
        World = new(new(Host: Host, Patcher: patcher));
        (World.Window.Width, World.Window.Height) = (width, height);
        // The size is set before this frame, so the first frame already runs with it.
        World.RunFrames();
        UiSystem.Start(Input, null, null);
        WriteBuiltIn();
    }

    public TestWorld World { get; }
    public HostOfTests Host { get; } = new();
    public HandInput Input { get; } = new();
    /// <summary>
    /// Null until Open has run.
    /// </summary>
    public Camera Camera { get; private set; } = null!;

    /// <summary>
    /// Read anew at each use, so it also finds the window that comes after the game was reset.
    /// </summary>
    public LauncherLoading? Window => Launcher.Inst.loadingWin;

    /// <summary>
    /// Starts the launcher and returns it without running a frame, so callers can check what
    /// happens at activation. The callback may change fields before that.
    /// </summary>
    public Launcher Open(Action<Launcher>? set = null)
    {
        Camera = new Node("3DUICamera").Add<Camera>();
        var (root, scaler) = NewCanvas("UIRoot");
        var (top, topScaler) = NewCanvas("Top");
        foreach (var layer in Layers) Fill(root.Transform, layer);
        Fill(top.Transform, "TopLayer");
        // The black bars begin hidden, so a test that finds them active knows the launcher
        // switched them on.
        Fill(top.Transform, "MatchBlack/top").Node.Active = false;
        Fill(top.Transform, "MatchBlack/bottom").Node.Active = false;

        // The node stays inactive while the launcher is added and its fields are filled.
        // Activating it below is what starts it; on an active node it could start without its
        // canvases.
        var node = new Node("Launcher") { Active = false };
        var launcher = node.Add<Launcher>();
        (launcher.UIRoot, launcher.UIScaler, launcher.TopUIRoot, launcher.TopUIScaler) = (root, scaler, top, topScaler);
        set?.Invoke(launcher);
        node.Active = true;
        return launcher;
    }

    /// <summary>What the open question says; nothing when there is none.</summary>
    public string? Question() => Window != null && Window.Transform.Find("Canvas/LoadingAlert/Lbl_Content") is { } text ? text.Node.Get<Label>()!.Text : null;

    /// <summary>
    /// Submits the button directly, with no pointer involved. A missing window or button throws, so
    /// a wrong path fails the test.
    /// </summary>
    public void Press(string button) => Window!.Transform.Find("Canvas/LoadingAlert/" + button)!.Node.Get<Button>()!.OnSubmit(new());

    public bool IsShown(string path) => Window!.Transform.Find("Canvas/Root/" + path)!.Node.Active;

    public string TextAt(string path) => Window!.Transform.Find("Canvas/Root/" + path)!.Node.Get<Label>()!.Text;

    public void Dispose()
    {
        World.Dispose();
        // The log is static, so its target and level are reset for the next test.
        TamselCore.Log.Init(null);
        TamselCore.Log.Level = TamselCore.Log.LogLevel.Off;
    }

    private static (Canvas, CanvasScaler) NewCanvas(string name)
    {
        var canvas = new Node(name).Add<Canvas>();
        return (canvas, canvas.Node.Add<CanvasScaler>());
    }

    /// <summary>A rectangle that fills its parent, with all that stands above it in the path.</summary>
    private static UiRect Fill(Transform parent, string path)
    {
        // Parts that exist are reused: after "MatchBlack/top", the path "MatchBlack/bottom" adds
        // only its last part. Only the last node is stretched below; those made on the way keep
        // their default size unless they are filled by a call of their own.
        foreach (var name in path.Split('/')) parent = parent.Find(name) ?? new Node(name, parent).Add<UiRect>();
        var rect = (UiRect)parent;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        return rect;
    }

    private static void WriteBuiltIn()
    {
        Directory.CreateDirectory(Application.PackagedFolder);
        // The bytes are made once, but the file is written for each world.
        File.WriteAllBytes(Path.Combine(Application.PackagedFolder, "builtin.ab"), builtIn ??= MakeBuiltIn());
    }

    private static byte[] MakeBuiltIn()
    {
        using var file = new MemoryStream();
        BundleWriter.Write(file, "builtin.ab", [Template("Launcher/Loading", LoadingWindow()), Template("Launcher/LoadingAlert", Alert())]);
        return file.ToArray();
    }

    /// <summary>
    /// The slash is replaced for the entry's file name, so Launcher/Loading becomes
    /// Launcher_Loading.json, while the path itself stays the key for loading.
    /// </summary>
    private static BundleEntry Template(string path, Node node) => new(path, "template", path.Replace('/', '_') + ".json", StoredText.Write(node, new NoAssets()));

    /// <summary>
    /// The names are those that the loading window looks up, so a renamed node must be renamed here
    /// too.
    /// </summary>
    private static Node LoadingWindow()
    {
        var window = Node.NewTemplate("Loading");
        var canvas = new Node("Canvas", window.Transform).Add<Canvas>();
        canvas.Node.Add<CanvasScaler>();
        var root = Fill(canvas.Transform, "Root");
        Fill(canvas.Transform, "splash").Node.Add<Image>();
        Fill(canvas.Transform, "splash2").Node.Add<Image>();
        Fill(root, "bg").Node.Add<RawImage>();
        Fill(root, "content/Bar/BarShow/image");
        foreach (var path in (string[])["content/downBg/@_slider_process", "content2/process/@_slider_process"]) Fill(root, path).Node.Add<Slider>();
        foreach (var path in (string[])["content/Tips/TipsText", "content/downBg/fx_c_loading01_effect/progressNum", "content2/downBg/@_obj_unZip",
            "content2/downBg/@_obj_resUp", "content2/downBg/@_obj_resUp/@_lumotext_resNum",
            "content2/downBg/@_obj_speed", "content2/downBg/@_obj_speed/@_lumotext_speedNum", "content2/downBg/tip"]) Fill(root, path).Node.Add<Label>();
        // Hidden at first, so that IsShown("content2") is true only after the window has switched
        // to it.
        root.Find("content2")!.Node.Active = false;
        return window;
    }

    private static Node Alert()
    {
        var alert = Node.NewTemplate("LoadingAlert");
        alert.Add<UiRect>();
        foreach (var path in (string[])["Lbl_Title", "Lbl_Content", "Op/Btn_Cancel/Text", "Op/Btn_Sure/Text"]) Fill(alert.Transform, path).Node.Add<Label>();
        // The two Op buttons already exist as parents of their Text labels. Fill finds them again,
        // and only btn_close is new.
        foreach (var path in (string[])["Op/Btn_Cancel", "Op/Btn_Sure", "btn_close"]) Fill(alert.Transform, path).Node.Add<Button>();
        return alert;
    }

    /// <summary>
    /// Finds nothing in either direction, which is enough because the templates are built without
    /// textures or other assets.
    /// </summary>
    private sealed class NoAssets : IAssetLookup
    {
        public EngineObject? Find(string path, Type type) => null;
        public string? PathOf(EngineObject asset) => null;
    }
}
