using System.Security.Cryptography;
using System.Text;
using Engine.Animation;
using Engine.Assets;
using Game.App;
using Game.Downloads.Packages;
using Game.Script;
using ResourceLoad;
using TamselCore;

namespace Game.Tests.StartUp;

/// <summary>From the loading window to the running scripts, out of bundles.</summary>
public sealed class GameStartTests : IDisposable, ICodePatcher
{
    private const string Manifest = "Assetbundle";
    private const string Scripts = """
        GameMain = {}
        function GameMain:Start() starts = (starts or 0) + 1 end
        function GameMain.Stop() end
        function Update() end
        function LateUpdate() end
        function FixedUpdate() end
        """;

    private readonly StartWorld start;
    private readonly List<string> patches = [];

    public GameStartTests()
    {
        start = new(patcher: this);
        WriteBundle(Manifest, [new("AssetBundleManifest", "data", "manifest.json", """{"type":"BundleManifest","name":"AssetBundleManifest"}"""u8.ToArray())]);
        Write("version/hotversion", ("hotversion", "a|7|20"));
        Write("configbyte/configbyte_bundle", ("Language", "no table"), ("audio_cfg", "long\tstring\r\nid\tpath\r\nid\taudio_res\r\n5\tAudio/bell\r\n"));
        Write("luascriptsbyte/luascriptsbyte_bundle", ("GameMain", Scripts));
        Write("pbdata/pbdata_bundle", ("login", "syntax = \"proto2\";"));
    }

    public void Dispose()
    {
        Main.GlobalClickHandler = null;
        Main.GlobalStandbyHandler = null;
        Main.SelectSystemCurrent = null;
        Main.AndroidBackInput = null;
        QVEventLuaHelper.HostDispatchEventToLuaHandler = null;
        QVEventLuaHelper.EnumName.Clear();
        start.Dispose();
    }

    void ICodePatcher.Install(Stream patch)
    {
        var name = new StreamReader(patch).ReadToEnd();
        if (name == "unsigned") throw new CryptographicException("nobody has signed it");
        if (name == "broken") throw new InvalidDataException();
        patches.Add(name);
    }

    [Fact]
    public void Reads_everything_and_starts_the_scripts()
    {
        Write("luascriptsbyte/luascriptsbyte_bundle", ("one/GameMain", Scripts), ("two/GameMain", "error('the second one')"));
        Begin();
        Assert.Equal((7u, "1.0.0.20"), (Main.Inst.GetHotVersion(), Main.Inst.GetVersion()));
        Assert.Equal(1, Starts);
        Assert.Equal("Audio/bell", ConfigManager.Instance.GetCfg<audio_cfg>(5)?.audio_res);
        Assert.True(Main.Inst.ProtoDataCache.ContainsKey("login"));
        Assert.Equal(["Lua脚本同名:GameMain"], start.World.TakeErrors().Where(e => e.Contains("GameMain")));
    }

    /// <param name="fault">Missing, damaged, or the name and the text of the only file.</param>
    [Theory]
    [InlineData("version/hotversion", "missing")]
    [InlineData("version/hotversion", "damaged")]
    [InlineData("version/hotversion", "hotversion", "a|x|20")]
    [InlineData("version/hotversion", "notes", "a|7|20")]
    [InlineData("configbyte/configbyte_bundle", "damaged")]
    [InlineData("luascriptsbyte/luascriptsbyte_bundle", "damaged")]
    [InlineData("pbdata/pbdata_bundle", "missing")]
    [InlineData(Manifest, "missing")]
    public void A_missing_part_is_named_and_ends_the_game(string bundle, params string[] fault)
    {
        if (fault is [var name, var text]) Write(bundle, (name, text));
        else if (fault is ["damaged"]) Damage(PathOf(bundle));
        else File.Delete(PathOf(bundle));
        Begin(isGood: false);
        Assert.Contains(bundle, start.Question());
        Assert.Single(start.World.TakeErrors(), e => e.Contains(bundle) && !e.Contains("Bundle "));
        start.Press("btn_close");
        Assert.Equal(0, FrameLoop.Run());
    }

    [Fact]
    public void A_bad_patch_does_not_stop_the_next()
    {
        Write("hotpatchscripts/hotpatchscripts_bundle", ("a", "first"), ("b", "broken"), ("c", "unsigned"), ("d", "last"));
        Begin();
        Assert.Equal(["first", "last"], patches);
        Assert.Single(start.World.TakeErrors(), e => e.Contains("code patch"));
    }

    [Fact]
    public void Other_patches_need_a_fresh_process()
    {
        Write("hotpatchscripts/hotpatchscripts_bundle", ("a", "first"));
        Begin();
        StartAgain();
        Assert.False(FrameLoop.WantsFreshProcess);
        Write("hotpatchscripts/hotpatchscripts_bundle", ("a", "second"));
        LuaManager.Instance.Restart();
        Launcher.Inst.ResetGame();
        start.World.RunUntil(() => FrameLoop.WantsFreshProcess);
        Assert.Equal(["first"], patches);
        Assert.Equal(0, FrameLoop.Run());
    }

    [Fact]
    public void The_back_key_counts_twice_a_second()
    {
        Begin();
        int events = 0, calls = 0;
        Main.Inst.GlobalEvent.AddEvent(eName.OnEscClicked, _ => events++);
        Main.AndroidBackInput = _ => calls++;
        foreach (var frames in (int[])[30, 9, 9])
        {
            start.World.RunFrames(frames);
            start.Input.Key(KeyCode.Escape);
            start.World.RunFrames();
        }
        Assert.Equal((3, 2), (events, calls));

        start.World.RunFrames(30);
        start.Window!.isShowUpdateConfirm = true;
        start.Input.Key(KeyCode.Escape);
        start.World.RunFrames();
        Assert.Equal(2, calls);
        Assert.Contains("showExit", start.Host.Calls);
    }

    [Fact]
    public void The_key_that_ends_typing_is_no_back_key()
    {
        Begin();
        var calls = 0;
        Main.AndroidBackInput = _ => calls++;
        var field = new Node("Field").Add<TextField>();
        (EventSystem.Current ?? new Node("EventSystem").Add<EventSystem>()).Select(field.Node);
        field.OnSubmit(new());
        for (var expected = 0; expected < 2; expected++)
        {
            start.World.RunFrames(30);
            Assert.Equal(expected == 0, field.IsFocused);
            start.Input.Add(f => f.KeyChanged(KeyCode.Escape, true, KeyModifiers.None));
            start.World.RunFrames(2);
            start.Input.Add(f => f.KeyChanged(KeyCode.Escape, false, KeyModifiers.None));
            start.World.RunFrames();
            Assert.Equal(expected, calls);
        }
    }

    /// <param name="fails">The handlers of beginning and end. The frame of the beginning is lost then.</param>
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 9)]
    public void A_touch_is_told_from_its_beginning_to_its_end(bool fails, int frames)
    {
        Begin();
        var heard = new List<string>();
        Main.GlobalClickHandler = (x, y, _) => Hear($"click {x} {y}");
        Main.SelectSystemCurrent = name => heard.Add("held" + name);
        Main.GlobalStandbyHandler = () => Hear("free");
        start.Input.Move(30, 40);
        start.Input.Press();
        start.World.RunFrames(9);
        start.Input.Release();
        start.World.RunFrames(3);
        Assert.Equal(["click 30 40", .. Enumerable.Repeat("held", frames), "free"], heard);

        void Hear(string what)
        {
            heard.Add(what);
            if (fails) throw new InvalidOperationException(what);
        }
    }

    [Fact]
    public void A_newer_version_replaces_the_assets_in_memory()
    {
        Begin();
        var known = HAssetBundle.AssetBundleManifest;
        start.Window!.OnResult(VantaSpace.VantaSDKCode.Get_Hot_Update_Info_Suc, """{"totalSize":0,"hotVer":"3","path":""}""");
        Assert.NotSame(known, HAssetBundle.AssetBundleManifest);
    }

    [Fact]
    public void Starting_again_leaves_nothing_behind()
    {
        Begin();
        LauncherReflection.LauncherComplete();
        start.World.RunFrames(30);
        var nodes = 0;
        for (var round = 0; round < 10; round++)
        {
            LuaManager.Instance.Restart();
            Launcher.Inst.ResetGame();
            start.World.RunUntil(() => Starts == 1);
            LauncherReflection.LauncherComplete();
            start.World.RunFrames(30);
            var present = Scene.Roots.Sum(root => Count(root.Transform));
            if (round == 0) nodes = present;
            Assert.Equal(nodes, present);
        }
    }

    /// <summary>The handler finds nothing of its world any more: the restart has come first.</summary>
    [Theory]
    [InlineData("script", "global 'ending'")]
    [InlineData("listener", "listener failed")]
    public void Whoever_fails_at_the_end_of_a_game_stops_no_new_one(string who, string line)
    {
        Begin();
        var heard = false;
        Main.Inst.GlobalEvent.AddEvent(eNameUI.OnUserLoginOut, _ => heard = true);
        if (who == "script") LuaManager.Instance.SafeDoString("""
            ending = { heard = function() end }
            app.QVEventLuaHelper.HostDispatchEventToLuaHandler = function(name) ending.heard(name) end
            app.QVEventLuaHelper.AddLuaCallEvent("OnUserLoginOut")
            """);
        else Main.Inst.GlobalEvent.AddEvent(eNameUI.OnUserLoginOut, _ => throw new InvalidOperationException("no"));
        start.World.TakeErrors();
        LuaManager.Instance.Restart();
        Launcher.Inst.ResetGame();
        Assert.Single(start.World.TakeErrors(), e => e.Contains(line));
        Assert.True(heard);
        start.World.RunUntil(() => Starts == 1);
    }

    /// <summary>The player has been asked whether to try again, and nobody is left who could answer.</summary>
    [Fact]
    public void A_new_start_waits_for_no_old_answer()
    {
        Begin();
        var packages = PackageManager.Instance;
        var config = new RemoteResConfig();
        config.AddRemotePackage(new SingleABPackageInfo { Path = "fair.ab" });
        (packages.RemoteURLRoot, packages.RetryTimes) = ("http://127.0.0.1:1", 0);
        packages.InitFromConfig(config);
        var (questions, loads) = (0, 0);
        packages.OnLoadAssetBundleFailed = (_, _, _, _) => questions++;
        for (var game = 1; game <= 2; game++)
        {
            packages.TryLoadAssetBundle("fair.ab", _ => loads++);
            start.World.RunUntil(() => questions == game);
            StartAgain();
            Assert.Equal(game, loads);
        }
    }

    [Fact]
    public void There_is_one_loading_window()
    {
        Begin();
        LauncherReflection.LauncherComplete();
        start.World.RunFrames(30);
        Launcher.Inst.ShowSplash = true;
        foreach (var isInterrupted in (bool[])[true, false, false])
        {
            LuaManager.Instance.Restart();
            Launcher.Inst.ResetGame();
            if (isInterrupted)
            {
                start.World.RunFrames(20);
                continue;
            }
            start.World.RunUntil(() => Starts == 1);
            LauncherReflection.LauncherComplete();
            start.World.RunFrames(30);
            Assert.Null(Scene.Find("Launcher/LauncherLoading"));
        }
    }

    /// <summary>The scripts of a package or of an update's folder run only where the update's list names them.</summary>
    [Theory]
    [InlineData("package", 1)]
    [InlineData("listed", 2)]
    [InlineData("changed", 0)]
    [InlineData("unlisted", 0)]
    [InlineData("changed", 0, Manifest)]
    public void Scripts_from_outside_need_a_list(string kind, int starts, string bundle = "luascriptsbyte/luascriptsbyte_bundle.ab")
    {
        const string manifest = "ClientRes/Android/abmd5mainfest.ab";
        var copy = "ClientRes/Android/" + bundle;
        var root = VantaSpace.GamePatchUtils2.GetCacheDir();
        var file = root + copy;
        if (kind == "package")
        {
            var packages = new RemoteResConfig();
            packages.AddRemotePackage(new SingleABPackageInfo { Path = bundle });
            PackageManager.Instance.InitFromConfig(packages);
            PackageManager.Instance.CheckDownloadedImpl = _ => true;
            file = PackageManager.Instance.PathToDiskPath(bundle);
        }
        else
        {
            var list = $$$"""{"type":"AssetBuildMd5Manifest","name":"ABMD5Manifest","fields":{"mList":[{"path":"ClientRes/Android//{{{bundle}}}","md5Path":"{{{copy}}}"}]}}""";
            Directory.CreateDirectory(Path.GetDirectoryName(root + manifest)!);
            WriteFile(root + manifest, [new("ABMD5Manifest", "data", "list.json", Encoding.UTF8.GetBytes(list))]);
        }
        WriteFile(file, [new("GameMain", "text", "main.txt", Encoding.UTF8.GetBytes(Scripts.Replace("or 0", "or 1")))]);
        string[] listed = kind switch { "package" => [], "unlisted" => [manifest], _ => [manifest, copy] };
        File.WriteAllLines(root + "list-setting-backup", listed.Select(name => $"{Convert.ToHexString(MD5.HashData(File.ReadAllBytes(root + name)))}|{name}|1"));
        var content = File.ReadAllBytes(file);
        content[content.Length / 2] ^= 1;
        if (kind == "changed") File.WriteAllBytes(file, content);

        start.Host.Answers["gameStepInfo"] = ("get_dynamic_update_success", root);
        Begin(isGood: starts > 0);
        Assert.Equal(starts > 0, File.Exists(file));
        if (starts > 0) Assert.Equal(starts, Starts);
        else Assert.Contains("请重新启动游戏\r\n" + bundle.Replace(".ab", ""), start.Question());
    }

    /// <summary>Nobody signs the packages that bring screens and films.</summary>
    [Fact]
    public void A_template_from_outside_is_only_looked_at()
    {
        Begin();
        var launcher = Launcher.Inst;
        const string screen = """
            { "name": "Town", "parts": [{ "type": "Launcher" }], "children": [{ "name": "Stranger", "parts": [{ "type": "LuaManager" }, { "type": "ClipPlayer", "fields": { "States": [
              { "Name": "a", "Clip": { "type": "AnimationClip", "fields": { "Length": 2, "Events": [{ "Time": 0.1, "Method": "SafeDoString", "Text": "starts = 99" }] } } }] } }] }] }
            """;
        WriteFile(PathOf("town"), [new("Town", "template", "town.json", Encoding.UTF8.GetBytes(screen))]);
        var town = Bundle.Open(PathOf("town"))!.Load<Node>("Town")!.Clone();
        start.World.RunFrames(10);
        Assert.Equal((1, launcher), (Starts, Launcher.Inst));
        Assert.Equal([typeof(Transform), typeof(ClipPlayer)], town.Transform.Child(0).Node.GetAll<Component>().Select(part => part.GetType()));

        launcher.Node.Clone();
        start.World.RunFrames();
        Assert.Equal((launcher, 1), (Launcher.Inst, Scene.All<Launcher>().Length));
    }

    private void StartAgain()
    {
        LuaManager.Instance.Restart();
        Launcher.Inst.ResetGame();
        start.World.RunUntil(() => Starts == 1);
    }

    private static int Starts => LuaManager.Instance.GetLuaEnv()!.Globals.Get<int>("starts");

    private static int Count(Transform at)
    {
        var count = 0;
        foreach (var _ in at.Below(true)) count++;
        return count;
    }

    private void Begin(bool isGood = true)
    {
        new Node("settings").Add<ResourceLoadConfigRef>().mConfig = DataAsset.Create<ResourceLoadConfig>();
        ResourceManager.Config!.ASSETBUNDLE_SUFFIX_NAME = ".ab";
        start.Open(l => (l.UsedAssetBundle, l.allowBinary, l.IsSDK, l.PatchKey, l.LogLevel) = (true, true, true, "patch.pem", LogLevelShow.Error));
        start.Host.Answers["getNewDynamicUrl"] = ("get_new_dynamic_url", "");
        start.World.RunUntil(() => isGood ? Main.Inst != null && Starts > 0 : start.Question() is not null);
    }

    private static string PathOf(string bundle) =>
        Path.Combine(Application.PackagedFolder, "ClientRes/Android/Assetbundle", bundle == Manifest ? bundle : bundle + ".ab");

    private static void Write(string bundle, params (string Path, string Text)[] files) =>
        WriteBundle(bundle, files.Select(f => new BundleEntry(f.Path, "text", f.Path.Replace('/', '_') + ".txt", Encoding.UTF8.GetBytes(f.Text))));

    private static void WriteBundle(string bundle, IEnumerable<BundleEntry> files) => WriteFile(PathOf(bundle), files);

    private static void WriteFile(string path, IEnumerable<BundleEntry> files)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        BundleWriter.Write(file, Path.GetFileName(path), files);
    }

    /// <summary>One bit of the last file's content, which ends where the archive's own list begins.</summary>
    private static void Damage(string path)
    {
        var bytes = File.ReadAllBytes(path);
        bytes[bytes.AsSpan().IndexOf("PK\x01\x02"u8) - 5] ^= 1;
        File.WriteAllBytes(path, bytes);
    }
}
