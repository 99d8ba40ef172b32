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
        world.Add("Hero", "return { place = ... , chunk = debug.getinfo(1, 'S').source }");
        Assert.Equal("@team/heroes/Hero", world.Run("return require('team.heroes.Hero').chunk"));
        Assert.Equal("@Hero", world.Run("return require('Hero').chunk"));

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
        world.Take("heard");
        world.RunFrames();
        Assert.Equal("fixed update late ", world.Take("heard"));

        world.Host.Restart();
        world.Add("GameMain", Game.Replace("heard .. \"update \"", "nothing.here"));
        world.Host.Startup();
        world.RunFrames(3);
        var errors = world.TakeErrors();
        Assert.Equal(3, errors.Length);
        Assert.All(errors, error => Assert.StartsWith("luaUpdate err : GameMain:5: ", error));
        Assert.Equal(3, world.Take("heard").Split("late").Length - 1);
    }

    [Fact]
    public void AMissingFrameFunctionIsToldAndTheOthersRun()
    {
        world.Add("GameMain", Game.Replace("function FixedUpdate", "function Other"));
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
        Assert.Equal("nil, nil, nil, table, table, function, table",
            world.Run("return UIManager, GameMain, Update, type(bridge), type(app), type(print), type(string)"));
        Assert.Empty(world.Scripts);

        world.Add("GameMain", Game);
        world.Host.Startup();
        world.RunFrames();
        Assert.StartsWith("start ", world.Take("heard"));
        Assert.Equal("function", world.Run("return type(require('pb').encode)"));
        Assert.Empty(world.TakeErrors());
    }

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
        foreach (var way in (string[])[outside, Path.Combine(Application.PersistentFolder, "../outside.lua"), "/etc/hostname"])
        {
            world.Globals.Set("outside", way);
            Assert.Equal("nil, false, false, nil, nil, nil, nil, false, false", world.Run("""
                return io.open(outside) and 1, (pcall(io.lines, outside)), (pcall(dofile, outside)), loadfile(outside) and 1,
                  os.remove(outside) and 1, os.rename(inside, outside) and 1, os.rename(outside, inside) and 1,
                  (pcall(io.input, outside)), (pcall(io.output, outside))
                """));
        }
        Assert.Equal("return 1", File.ReadAllText(outside));
        Assert.Equal("nil, nil, nil, nil, nil", world.Run("return os.execute, os.exit, io.popen, debug.getregistry, (debug.getupvalue(io.open, 1))"));
        Assert.Equal("7, 7, true", world.Run("""
            local file = io.open(inside, "w")
            file:write("return 7")
            file:close()
            return dofile(inside), loadfile(inside)(), os.remove(inside)
            """));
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
        Assert.Equal(101, QVEventLuaHelper.EnumName.Count);
        var emitter = new QVEvent();
        emitter.DispatchEvent(eName.OnEscClicked, 1, 2);
        emitter.DispatchEvent(eNameUI.OpenUIMask);
        Assert.Equal("OnEscClicked2 ", world.Take("heard"));
        QVEventLuaHelper.EnumName.Clear();
        emitter.DispatchEvent(eName.OnEscClicked);
        Assert.Equal("", world.Take("heard"));
    }

    [Fact]
    public void TextTablesAreTurnedIntoScriptsByAScriptOfTheirOwn()
    {
        Write("TxtConfig/heroes/skins.txt", "id");
        Write("Resources/LuaScripts/Editor/OPStaticData.lua", """
            OPStaticData = { Start = function(files, isAll) app.GameConsole.Warning(#files .. files[0]:match("/TxtConfig.*") .. tostring(isAll)) end }
            """);
        LuaConfigUtils.ImportTxtToLuaConfig();
        Assert.Equal(["1/TxtConfig/heroes/skins.txttrue"], world.TakeErrors());
        Assert.True(Directory.Exists(LuaConfigUtils.OutConfigPath + "/heroes"));

        static void Write(string name, string text)
        {
            var file = Path.Combine(Application.DataFolder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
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
        Assert.Contains("不能在没有唤醒的情况下, 绑定组件View", Assert.Throws<InvalidOperationException>(() => LuaBehaviour.AddLuaBehaviour(node, "View")).Message);
        node.Active = true;
        LuaBehaviour.AddLuaBehaviour(node.Transform, "View");
        world.RunFrames();
        node.Active = false;
        node.DestroyNow();
        Assert.Equal("awake on start off gone ", world.Take("heard"));
    }
}
