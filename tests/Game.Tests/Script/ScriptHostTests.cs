/*
 * Checks the bridge between the program and its Lua scripts: how modules load, how the host
 * starts, runs frames and restarts, what scripts may reach, and how events and the life of a node
 * get to them. ScriptWorld supplies the host, and its Run returns a chunk's results as text joined
 * by commas. The constant Game is a complete GameMain that notes its calls in the global heard.
 * Tests of what is closed to scripts wrap the attempt in pcall and judge by its result or by what
 * is on disk afterwards.
 */
using System.Reflection;
using Game.App;
using Game.Script;
using Scripting;
using TamselCore;

namespace Game.Tests.Script;

public sealed class ScriptHostTests : IDisposable
{
    private const string Game = """
        heard = ""
        GameMain = {}
        function GameMain:Start() heard = heard .. "start " end
        function GameMain.Stop() heard = "stopped" end
        function Update(delta, real) heard = heard .. "update " end
        function LateUpdate() heard = heard .. "late " end
        function FixedUpdate(step) heard = heard .. "fixed " end
        """;

    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void ModulesAreFoundByTheirLastNameAndNamedByTheirWholePath()
    {
        // The module is stored as Hero alone. The path before the last name plays no part in
        // finding it and only goes into the chunk name, with slashes for dots.
        world.Add("Hero", "return { place = ... , chunk = debug.getinfo(1, 'S').source }");
        Assert.Equal("@team/heroes/Hero", world.Run("return require('team.heroes.Hero').chunk"));
        Assert.Equal("@Hero", world.Run("return require('Hero').chunk"));

        // LuaDebuggee fails like another missing module but is not logged, while team.Nobody
        // leaves one error with its whole path. The parentheses around pcall keep only its first
        // result.
        Assert.Equal("false", world.Run("return (pcall(require, 'LuaDebuggee'))"));
        Assert.Empty(world.TakeErrors());
        Assert.Equal("false", world.Run("return (pcall(require, 'team.Nobody'))"));
        Assert.Equal(["ab包中不存在该脚本：team/Nobody"], world.TakeErrors());
    }

    [Fact]
    public void ScriptsHearEveryFrameAndAnErrorEndsOnlyItsOwnCall()
    {
        world.Add("GameMain", Game);
        world.Host.Startup();
        world.RunFrames();
        // Drops "start" and the first frame, so that the second frame is compared alone.
        world.Take("heard");
        world.RunFrames();
        Assert.Equal("fixed update late ", world.Take("heard"));

        world.Host.Restart();
        // The new Update indexes the nil global "nothing" and so fails in each frame. It is added
        // after the restart, because a restart empties the world's scripts.
        world.Add("GameMain", Game.Replace("heard .. \"update \"", "nothing.here"));
        world.Host.Startup();
        world.RunFrames(3);
        var errors = world.TakeErrors();
        Assert.Equal(3, errors.Length);
        Assert.All(errors, error => Assert.StartsWith("luaUpdate err : GameMain:5: ", error));
        // Splitting at "late" gives one part more than there are occurrences, hence the minus one.
        // Three frames must give three errors and still three calls of LateUpdate.
        Assert.Equal(3, world.Take("heard").Split("late").Length - 1);
    }

    [Fact]
    public void AMissingFrameFunctionIsToldAndTheOthersRun()
    {
        world.Add("GameMain", Game.Replace("function FixedUpdate", "function Other"));
        // The text sits in ParamName because the ArgumentNullException constructor with a single
        // string takes it as the parameter's name. Although Startup throws, the frames that follow
        // must still reach Update and LateUpdate.
        var problem = Assert.Throws<ArgumentNullException>(world.Host.Startup);
        Assert.Equal("Lua luaFixedUpdate is null", problem.ParamName);
        world.RunFrames(2);
        Assert.EndsWith("update late ", world.Take("heard"));
    }

    [Fact]
    public void ARestartLeavesTheLibrariesAndTheWayIntoTheProgram()
    {
        world.Add("GameMain", Game);
        world.Host.Startup();
        world.Run("UIManager = {}; require 'pb'; last = GameMain.Stop");
        world.Host.Restart();
        // Globals that scripts defined are gone after the restart, the frame functions among them,
        // while bridge, app and the standard libraries stay.
        Assert.Equal("nil, nil, nil, table, table, function, table",
            world.Run("return UIManager, GameMain, Update, type(bridge), type(app), type(print), type(string)"));
        Assert.Empty(world.Scripts);

        world.Add("GameMain", Game);
        world.Host.Startup();
        world.RunFrames();
        Assert.StartsWith("start ", world.Take("heard"));
        // pb was first required before the restart; requiring it again must still give a table
        // with its functions.
        Assert.Equal("function", world.Run("return type(require('pb').encode)"));
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>
    /// Pasted into a chunk, the first message would end a quoted string and the second a long
    /// bracket, and a format call would stumble over its %d. Getting the same text back, zero byte
    /// included, shows that it is handed over intact.
    /// </summary>
    [Theory]
    [InlineData("say \"no\" \\ and\nthen\r\0 \"..os.exit()..\"")]
    [InlineData("]] 战斗 %d 'x'")]
    public void MessagesReachTheScriptsLogUnchanged(string message)
    {
        world.Run("function LogError(text) heard = text end");
        LuaLogUtils.LogError(message);
        Assert.Equal(message, world.Take("heard"));
    }

    [Fact]
    public void AnIdleHostRunsNoChunkButTheDirectWayStaysOpen()
    {
        // isActive holds back SafeDoString but not DoLuaCode. The two differ on errors as well:
        // DoLuaCode throws the LuaException to its caller, while SafeDoString logs it together
        // with the chunk's text and returns.
        world.Host.isActive = false;
        world.Host.SafeDoString("heard = 'safe'");
        Assert.Equal("", world.Take("heard"));
        Assert.True(LuaHelper.DoLuaCode("heard = 'direct'"));
        Assert.Equal("direct", world.Take("heard"));
        Assert.Throws<LuaException>(() => LuaHelper.DoLuaCode("error 'x'"));

        world.Host.isActive = true;
        world.Host.SafeDoString("error 'broken'");
        Assert.StartsWith("Lua exception : error 'broken' >> chunk:1: broken\n ", Assert.Single(world.TakeErrors()));
    }

    /// <summary>Scripts may come from outside.</summary>
    [Fact]
    public void ScriptsStayBelowTheFoldersOfTheGame()
    {
        var outside = Path.Combine(world.Game.World.Folder, "outside.lua");
        File.WriteAllText(outside, "return 1");
        Directory.CreateDirectory(Application.PersistentFolder);
        world.Globals.Set("inside", Path.Combine(Application.PersistentFolder, "own.lua"));
        // Three shapes of path: one that plainly lies elsewhere, one that begins in the permitted
        // folder and climbs out of it with "..", and an absolute one of the system.
        foreach (var way in (string[])[outside, Path.Combine(Application.PersistentFolder, "../outside.lua"), "/etc/hostname"])
        {
            world.Globals.Set("outside", way);
            // "and 1" turns an opened file into a number that can be compared, while a refusal
            // stays nil; functions that raise an error are wrapped in pcall and give false.
            // Renaming is tried in both directions, since either end can lie outside.
            Assert.Equal("nil, false, false, nil, nil, nil, nil, false, false", world.Run("""
                return io.open(outside) and 1, (pcall(io.lines, outside)), (pcall(dofile, outside)), loadfile(outside) and 1,
                  os.remove(outside) and 1, os.rename(inside, outside) and 1, os.rename(outside, inside) and 1,
                  (pcall(io.input, outside)), (pcall(io.output, outside))
                """));
        }
        Assert.Equal("return 1", File.ReadAllText(outside));
        Assert.Equal("nil, nil, nil, nil", world.Run("return os.execute, os.exit, io.popen, debug.getregistry"));
        // The same functions must go on working below the persistent folder, so refusing
        // everything would not pass.
        Assert.Equal("7, 7, true", world.Run("""
            local file = io.open(inside, "w")
            file:write("return 7")
            file:close()
            return dofile(inside), loadfile(inside)(), os.remove(inside)
            """));
    }

    /// <summary>Each way ends in a file outside, in a read one, or in the packaged folder, unless it is closed.</summary>
    [Theory]
    [InlineData("app.LumoIO.WriteAllText(outside, 'x')")]
    [InlineData("app.LumoIO.SaveStringToFile(outside, 'x')")]
    [InlineData("app.LumoIO.CopyToFile(inside, outside)")]
    [InlineData("app.LumoIO.CopyDirectory(folder, outside .. 'r')")]
    [InlineData("app.LumoIO.WriteAllText(folder .. '/mine/victim', 'x') app.LumoIO.CopyDirectory(folder .. '/mine', victims)")]
    [InlineData("app.LumoIO.WriteAllText(folder .. '/mine/patch.pem', 'x') app.LumoIO.CopyDirectory(folder .. '/mine', app.Application.PackagedFolder)")]
    [InlineData("app.LumoIO.DelFile(victim)")]
    [InlineData("app.LumoIO.DelDirectory(victims, true)")]
    [InlineData("app.LumoIO.ClearDir(victims)")]
    [InlineData("app.LumoIO.DelOldestFile(victims)")]
    [InlineData("app.FUtils.DelectDir(victims)")]
    [InlineData("got = app.LumoIO.ReadAllText(victim)")]
    [InlineData("app.LumoIO.CopyToFile(victim, inside) got = app.LumoIO.ReadAllText(inside)")]
    [InlineData("app.LuaManager.Instance:ReLoadLuaFileCaching(victim) got = require 'victim'")]
    [InlineData("app.Node('n'):Add(app.RoutineHostBase):StartRoutine(app.GameUtility.COHttpRequest(victim, function(ok, text) if ok then got = text end end))")]
    [InlineData("app.Node('n'):Add(app.RoutineHostBase):StartRoutine(app.GameUtility.COHttpRequest('file://' .. victim, function(ok, text) if ok then got = text end end))")]
    [InlineData("local r = app.HttpRequest('GET', inside) r:ToFile(outside) r:Send()")]
    [InlineData("app.ZipHelper.ZipFile(inside, outside)")]
    [InlineData("local z = app.ZipHelper z.ZipFile(inside, inside .. '.zip') z.UnZip(inside .. '.zip', outside .. 'r', nil, true)")]
    [InlineData("getmetatable('').__tostring = function() return inside end io.open(outside, 'w')")]
    [InlineData("""
        local seen = {}
        debug.sethook(function()
          for level = 1, 6 do
            local info = debug.getinfo(level, "f")
            if info and info.func then seen[info.func] = true end
            for n = 1, 12 do
              local _, _, value = pcall(debug.getlocal, level, n)
              if type(value) == "function" then seen[value] = true end
            end
          end
        end, "cr", 1)
        io.open(inside)
        debug.sethook()
        for _, library in pairs(package.loaded) do for _, f in pairs(type(library) == "table" and library or {}) do seen[f] = nil end end
        for f in pairs(seen) do if debug.getinfo(f, "S").what == "C" then pcall(f, outside, "w") end end
        """)]
    [InlineData("app.LuaConfigUtils.ImportTxtToLuaConfig()")]
    [InlineData("io.open(key, 'w'):write('mine')")]
    [InlineData("local file = io.open(key, 'r+') file:write('mine') file:close()")]
    [InlineData("os.rename(inside, key)")]
    [InlineData("app.LumoIO.WriteAllText(key, 'mine')")]
    public void NoWayLeadsOut(string script)
    {
        var victims = Directory.CreateDirectory(Path.Combine(world.Game.World.Folder, "outside")).FullName;
        var (outside, key) = (Path.Combine(world.Game.World.Folder, "outside.txt"), Path.Combine(Application.PackagedFolder, "patch.pem"));
        Directory.CreateDirectory(Application.PackagedFolder);
        // The text is also valid Lua that returns 'secret', so it would show up in got whether the
        // file is read as text or loaded as a module.
        foreach (var file in (string[])[Path.Combine(victims, "victim"), key]) File.WriteAllText(file, "return 'secret'");
        File.WriteAllText(Path.Combine(Application.PersistentFolder, "own"), "own");
        WriteData("TxtConfig/heroes.txt", "id");
        // Comes into play in the row that calls ImportTxtToLuaConfig, which also needs the table
        // written above. If its os.execute worked, the outside file would exist. Quote turns the
        // command into a Lua string literal.
        WriteData("Resources/LuaScripts/Editor/OPStaticData.lua", $"OPStaticData = {{ Start = function() os.execute({LuaRuntime.Quote("touch " + outside)}) end }}");
        world.Globals.Set("victims", victims);
        world.Globals.Set("victim", Path.Combine(victims, "victim"));
        world.Globals.Set("outside", outside);
        world.Globals.Set("key", key);
        world.Globals.Set("folder", Application.PersistentFolder);
        world.Globals.Set("inside", Path.Combine(Application.PersistentFolder, "own"));
        // The pcall swallows a refusal, since the way a call is refused does not matter here: got
        // must stay nil and the files as they were.
        Assert.Equal("nil", world.Run($"pcall(function() {script} end) return got"));
        // Routines and requests can answer in a later frame, so got is read a second time after
        // three frames. The sleep leaves time for work that runs beside the frames.
        for (var frame = 0; frame < 3; frame++)
        {
            Thread.Sleep(10);
            world.RunFrames();
        }
        Assert.Equal("nil", world.Run("return got"));
        // Rows that would create a folder name it outside .. 'r', so both paths are looked for.
        Assert.Equal((false, "return 'secret'", "return 'secret'"),
            (File.Exists(outside) || Directory.Exists(outside + "r"), File.ReadAllText(Path.Combine(victims, "victim")), File.ReadAllText(key)));
    }

    [Theory]
    [InlineData("example.com/news")]
    [InlineData("")]
    [InlineData("/etc/hostname")]
    public void ARefusedRequestIsAnswered(string url)
    {
        // A refused address must still lead to the callback, with false and a reason, or the
        // script would wait for an answer that does not come. An address without a scheme is
        // refused as a path, and the empty one gives "false: outside the game's folders".
        world.Run($"app.Node('n'):Add(app.RoutineHostBase):StartRoutine(app.GameUtility.COHttpRequest('{url}', function(ok, text) heard = tostring(ok) .. text end))");
        world.RunFrames(2);
        Assert.Equal($"false{url}: outside the game's folders", world.Take("heard"));
    }

    /// <summary>
    /// Reading the member has to raise an error: one that merely read as nil would let pcall return
    /// true and fail the row. The text is put behind "app.", so some rows also make a call on the
    /// way.
    /// </summary>
    [Theory]
    [InlineData("LumoRefExtends.InvokePublicMethod")]
    [InlineData("LauncherReflection.InvokeFunc")]
    [InlineData("Node('n'):Add(app.Launcher)")]
    [InlineData("Node('n'):Add(app.SDKManager)")]
    [InlineData("Runtime.Instance")]
    [InlineData("QVRuntime.Instance")]
    [InlineData("FrameLoop.Run")]
    [InlineData("FrameLoop.Stop")]
    [InlineData("RenderPipeline.Start")]
    [InlineData("RenderPipeline.Device.Present")]
    [InlineData("UiSystem.Start")]
    [InlineData("EngineServices.Start")]
    [InlineData("TimerManager.Init")]
    [InlineData("HotPatchManager.LoadScriptPatch")]
    [InlineData("GamePatchSDK2.GetInstance().SetListener")]
    [InlineData("PackageDownloadHandlerProxy")]
    [InlineData("PackageManager.Instance.CacheDir")]
    [InlineData("Node('n'):GetType().Assembly")]
    public void WhatSteersTheProgramIsClosed(string member) => Assert.Equal("false", world.Run($"return (pcall(function() return app.{member} end))"));

    /// <summary>Each of these ended the program, some of them only when the collector came.</summary>
    [Theory]
    [InlineData("app.Game.Effects.EffectMaterial():Destroy()", false)]
    [InlineData("app.ResourceLoad.ResRef(app.ResourceLoad.HTexture())", true)]
    [InlineData("debug.setmetatable(app.Node('x'), debug.getmetatable(io.stdout)):write('x')", false)]
    [InlineData("""
        local data = app.UINodeData(app.Node('part'))
        data.VariableAlias = nil
        local binder = app.Node('view'):Add(app.UIBinder)
        binder.UINodeDatas = { data }
        app.UIBinderUtilities.BindComponents({ Components = {} }, binder)
        """, false)]
    public void AWrongCallIsAnErrorOfTheScript(string script, bool isFine)
    {
        Assert.Equal(isFine ? "true" : "false", world.Run($"return (pcall(function() {script} end))"));
        world.RunFrames(2);
        // Lua's collector goes first, so that it lets go of its objects before .NET collects them
        // and runs their finalizers. The frames in between leave room for what is destroyed with a
        // delay.
        world.Run("collectgarbage()");
        world.RunFrames(2);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        world.RunFrames(2);
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>
    /// An empty message marks a call that accepts its nil arguments. Otherwise the error has to
    /// give chunk and line, the function, and the argument by position and name.
    /// </summary>
    [Theory]
    [InlineData("app.FUtils.addScript(nil, 'AudioSource')", "test:1: FUtils.addScript: argument 1 (go) is nil")]
    [InlineData("app.Node('n').Transform:SetLayer(1, nil, nil)", "")]
    [InlineData("app.EngineObjectExtends.SetActiveE(nil, 1)", "")]
    public void AnErrorNamesTheArgumentThatIsNil(string script, string message) =>
        Assert.Equal(message == "" ? "true" : "false, " + message, world.Run($"return pcall(function() {script} end)"));

    [Fact]
    public void WhatIsMadeForScriptsIsOpen()
    {
        const string names = """
            AssetBundleManager FPoolManager GameUtility UIUtils ResRef RoutineHostBase CommonWebRequest LumoIO Connect ErlConnect ConnectManager ByteBuffer
            LumoButton LumoImageText LumoInputField LumoRawImage LumoText LumoText2 LumoTextIncSprites ExtendText RenderToTexture RenderToTextureManager
            ScrollLoopHorizontal ScrollLoopVertical TextUtils UIParticleOrderChange UIParticleScale StringUtils Log
            EnvironmentSetting GraphicsQualityManager EffectScript_DissolveDirection RoleAnimatorController Dialogue3DShow RolePoint RoleTargetCamera
            RoleTargetCameraSO StoryFullScreenBG WorldSetting WorldCameraControl WorldItemControl WorldTouch DoDynamicPath
            """;
        // A null separator splits at white space, line breaks included. The names carry no
        // namespace, so this also checks that the short form is found directly under app.
        Assert.All(names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), name => Assert.NotEqual("nil", world.Run($"return app.{name}")));
        // More than one type is called Log; the short name must mean the one in TamselCore.
        Assert.Equal("true, true, true", world.Run("""
            return app.TextUtils == app.Game.Widgets.Texts.TextUtils, app.Log == app.TamselCore.Log, app.Log ~= app.Qorix.Log.Log
            """));

        // Collects the public static fields and properties of delegate type that can be set, from
        // the assemblies of these four types, so a new hook there is covered without being listed.
        // DeclaredOnly keeps inherited members from being counted again.
        var hooks =
            from type in ((Type[])[typeof(EngineObject), typeof(QVEvent), typeof(BaseBattle), typeof(LuaManager)]).SelectMany(start => start.Assembly.GetExportedTypes())
            from member in type.GetMembers(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
            where member is FieldInfo { IsInitOnly: false } field && field.FieldType.IsSubclassOf(typeof(Delegate))
                || member is PropertyInfo { SetMethod.IsPublic: true } property && property.PropertyType.IsSubclassOf(typeof(Delegate))
            select $"app.{type.FullName}.{member.Name}";
        // Assert.All passes on an empty sequence, so the lower bound makes sure that the query
        // found its hooks.
        Assert.InRange(hooks.Count(), 90, 999);
        // Assigning a hook to itself needs both reading and writing from Lua; if either is
        // refused, Run fails.
        Assert.All(hooks, hook => world.Run($"{hook} = {hook}"));
    }

    [Fact]
    public void ChosenEventsReachTheScriptsByName()
    {
        world.Run("""
            heard = ""
            app.QVEventLuaHelper.HostDispatchEventToLuaHandler = function(name, values) heard = heard .. name .. #values .. " " end
            for i = 1, 100 do app.QVEventLuaHelper.AddLuaCallEvent("Event" .. i) end
            app.QVEventLuaHelper.AddLuaCallEvent("OnEscClicked")
            app.QVEventLuaHelper.AddLuaCallEvent("OnEscClicked")
            """);
        // The hundred numbered events and OnEscClicked, whose second registration adds nothing.
        Assert.Equal(101, QVEventLuaHelper.EnumName.Count);
        var emitter = new QVEvent();
        emitter.DispatchEvent(eName.OnEscClicked, 1, 2);
        // This event was not registered and is not passed on. The 2 in the expected text is the
        // number of values sent with OnEscClicked.
        emitter.DispatchEvent(eNameUI.OpenUIMask);
        Assert.Equal("OnEscClicked2 ", world.Take("heard"));
        QVEventLuaHelper.EnumName.Clear();
        emitter.DispatchEvent(eName.OnEscClicked);
        Assert.Equal("", world.Take("heard"));
    }

    [Fact]
    public void TextTablesAreTurnedIntoScriptsByAScriptOfTheirOwn()
    {
        WriteData("TxtConfig/heroes/skins.txt", "id");
        // files is indexed from 0, unlike an ordinary Lua list. The match cuts off the folders
        // above TxtConfig, which differ between machines, so the message joins 1, the rest of the
        // path and true.
        WriteData("Resources/LuaScripts/Editor/OPStaticData.lua", """
            OPStaticData = { Start = function(files, isAll) app.GameConsole.Warning(#files .. files[0]:match("/TxtConfig.*") .. tostring(isAll)) end }
            """);
        LuaConfigUtils.ImportTxtToLuaConfig();
        // Warnings are collected together with errors, so this also shows that the script ran
        // once.
        Assert.Equal(["1/TxtConfig/heroes/skins.txttrue"], world.TakeErrors());
        // The table's subfolder is repeated below the output folder.
        Assert.True(Directory.Exists(LuaConfigUtils.OutConfigPath + "/heroes"));
    }

    [Fact]
    public void AScriptObjectFollowsTheLifeOfItsNode()
    {
        world.Run("""
            heard = ""
            local c = app.luaComponent
            for name, hook in pairs { awake = "luaAwake", start = "luaStart", on = "luaOnEnable", off = "luaDisable", gone = "luaOnDestory" } do
              c[hook] = function(id) heard = heard .. name .. " " end
            end
            """);
        var node = new Node("View") { Active = false };
        // A node that was never active has not woken, so the behaviour is refused, and no hook may
        // run for this attempt.
        Assert.Contains("不能在没有唤醒的情况下, 绑定组件View", Assert.Throws<InvalidOperationException>(() => LuaBehaviour.AddLuaBehaviour(node, "View")).Message);
        node.Active = true;
        LuaBehaviour.AddLuaBehaviour(node.Transform, "View");
        world.RunFrames();
        node.Active = false;
        node.DestroyNow();
        // start comes after on. Hiding the node gives off, and destroying it while it is hidden
        // adds gone without a second off.
        Assert.Equal("awake on start off gone ", world.Take("heard"));
    }

    /// <summary>
    /// File.WriteAllText does not create folders, so the one in the path is made first;
    /// CreateDirectory does nothing if it already exists.
    /// </summary>
    private static void WriteData(string name, string text)
    {
        var file = Path.Combine(Application.DataFolder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
