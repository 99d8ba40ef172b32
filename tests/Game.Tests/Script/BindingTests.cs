/*
 * Checks how nodes of a screen are bound to names that Lua scripts use, and how clicks travel back
 * to those scripts. Most tests read Template into a node, clone it onto the canvas of the
 * ScriptWorld and ask its UIGoTable for the Lua table. Scripts leave what they heard in the global
 * heard, which the tests then take and compare. Others check the marking of nodes by name, the
 * filling of a view by a binder, and that a destroyed screen can be collected.
 */
using System.Text;
using Game.Script;

namespace Game.Tests.Script;

public sealed class BindingTests : IDisposable
{
    /// <summary>
    /// A reference is "#" and a child's path, with ":Type" to mean a component on it. The key
    /// "transform" is chosen to collide with a name the Lua table has itself. The order of the
    /// children matters, as the tests fetch them by index: 0 the close button, 1 Sinking, 2 Sound.
    /// </summary>
    private const string Template = """
        { "name": "Shop", "rect": {}, "parts": [ { "type": "UIGoTable", "fields": {
            "uiNodeArray": [ { "KeyName": "btn_close", "Obj": "#@_btn_close:Button", "node": "#@_btn_close" },
                             { "KeyName": "transform", "Obj": "#@_btn_close", "node": "#@_btn_close" } ],
            "uiBtnList": [ "#@_btn_close:Button", "#Sinking:Button" ], "uiToggleList": [ "#Sound:Toggle" ] } } ],
          "children": [ { "name": "@_btn_close", "rect": {}, "parts": [ { "type": "Button" } ] },
                        { "name": "Sinking", "rect": {}, "parts": [ { "type": "Button", "fields": { "Transition": "Animation" } } ] },
                        { "name": "Sound", "rect": {}, "parts": [ { "type": "Toggle" } ] } ] }
        """;

    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void MarkedNodesBelongToTheNearestRoot()
    {
        var root = new Node("Root").Transform;
        var close = new Node("@_btn_close", root);
        close.Add<Button>();
        // A "$_" node is marked but begins a root of its own, so the label below it is missing
        // from the result.
        var cell = new Node("$_obj_Cell", root);
        new Node("@_text_name", cell.Transform).Add<Label>();
        new Node("plain", root);
        var twice = new Node("@_trans_a@_b", root) { Active = false };
        Assert.Equal([close.Transform, cell.Transform, twice.Transform], UINodeSingleton.instance.AllFlagTrans(root));
        Assert.Empty(world.TakeErrors());
        Assert.Equal("trans_ab", UINodeSingleton.instance.GetUINodeKey(twice.Name));

        var wrong = new Node("Wrong", root).Transform;
        foreach (var name in (string[])["@_close", "@_lumobtn_x", "@_Text_x", "@_"]) new Node(name, wrong);
        Assert.Empty(UINodeSingleton.instance.AllFlagTrans(wrong));
        Assert.Equal(
            ["无法从节点正确获取指定组件:Root/Wrong/@_close", "无法从节点正确获取指定组件:Root/Wrong/@_lumobtn_x",
                "无法从节点正确获取指定组件:Root/Wrong/@_Text_x", "[class]UIGoTable 无法获取类型Key [name]@_"],
            world.TakeErrors());
    }

    [Fact]
    public void AScreenHandsItsPartsAndClicksToTheScripts()
    {
        world.Run("""
            heard = ""
            app.UIGoTable.luaOnBtnClick = function(marked, part, isOn) heard = heard .. marked.node:GetName() .. "." .. part:GetName() .. isOn .. " " end
            """);
        var template = (Node)StoredText.Read(Encoding.UTF8.GetBytes(Template), new NoAssets())!;
        var shop = template.Clone(world.Canvas.Transform);
        // The expected texts begin with this name, so it is set explicitly on the clone.
        shop.Name = "Shop";
        var table = shop.Get<UIGoTable>()!.GetLuaGoTable()!;
        world.Globals.Set("marked", table);
        // The entry "transform" of the template points to the close button, yet the answer is
        // Shop: the table's own name wins over an entry.
        Assert.Equal("true, Shop, Shop", world.Run("return bridge.is(marked.btn_close, app.Button), marked.transform, marked.node"));

        shop.Transform.Child(0).Node.Get<Button>()!.Clicked.Raise();
        Assert.Equal("Shop.@_btn_close1 ", world.Take("heard"));
        // The hook receives a number: 1 for a click or for switching on, 0 for switching off.
        shop.Transform.Child(2).Node.Get<Toggle>()!.IsOn = true;
        shop.Transform.Child(2).Node.Get<Toggle>()!.IsOn = false;
        Assert.Equal("Shop.Sound1 Shop.Sound0 ", world.Take("heard"));

        // With the clock's scale at 0 the sinking must still run, so it cannot depend on scaled
        // time.
        Clock.Scale = 0;
        var sinking = shop.Transform.Child(1);
        sinking.Node.Get<Button>()!.Clicked.Raise();
        // A button with the Animation transition delays its click: after two frames it has shrunk
        // but nothing is heard, after three more the click arrives, and later the scale returns to
        // 1.
        world.RunFrames(2);
        Assert.Equal("", world.Take("heard"));
        Assert.InRange(sinking.LocalScale.X, 0.95f, 0.99f);
        world.RunFrames(3);
        Assert.Equal("Shop.Sinking1 ", world.Take("heard"));
        world.RunFrames(5);
        Assert.Equal(1, sinking.LocalScale.X, 0.001f);
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>The program says 1 or 0, and in Lua 0 is true.</summary>
    [Fact]
    public void TheScreensOfTheSampleGameHearWhetherAToggleIsOn()
    {
        // The Hooks script is the real one, while the modules around it are replaced by empty
        // ones; UIManager only records what it is told.
        foreach (var name in (string[])["BattleFlow", "Cells", "Figures", "Loader", "Places"]) world.Add(name, "return { Hooks = function() return {} end }");
        world.Add("UIManager", "heard = '' return { Clicked = function(marked, part, isOn) heard = heard .. tostring(isOn) .. ' ' end }");
        world.Add("Hooks", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "scripts/Hooks.lua")));
        world.Run("Log = print require('Hooks').Install()");
        var shop = ((Node)StoredText.Read(Encoding.UTF8.GetBytes(Template), new NoAssets())!).Clone(world.Canvas.Transform).Transform;
        shop.Child(0).Node.Get<Button>()!.Clicked.Raise();
        foreach (var isOn in (bool[])[true, false]) shop.Child(2).Node.Get<Toggle>()!.IsOn = isOn;
        // The button counts as true, then the toggle gives true and false. Had the 0 been passed
        // on as it is, the last word would be "0".
        Assert.Equal("true true false ", world.Take("heard"));
        world.Run("require('Hooks').Remove()");
    }

    [Fact]
    public void ABinderFillsOnlyTheTableMadeForIt()
    {
        var binder = new Node("Binder").Add<UIBinder>();
        binder.UINodeDatas.Add(new(binder.Node));
        binder.UINodeDatas.Add(new(new Node("Gone")));
        // The second entry now names a destroyed node. It must come out as nil without stopping
        // the first from being filled.
        binder.UINodeDatas[1].NodeTarget!.DestroyNow();
        world.Globals.Set("binder", binder);
        // Binding is refused for a table without Components and for a nil binder. Lua evaluates
        // the list from left to right, so the two names are read after the third call has filled
        // the view.
        Assert.Equal("false, false, true, Binder, nil", world.Run("""
            local bind, view = app.UIBinderUtilities.BindComponents, { Components = {} }
            return bind({}, binder), bind(view, nil), bind(view, binder), view.Components.Binder, view.Components.Gone
            """));
    }

    [Fact]
    public void AClosedScreenLeavesTheMemory()
    {
        // Opened in a method that is not inlined, so that no local variable here keeps the screen
        // alive.
        var screen = OpenAndClose();
        // Lua and .NET each hold references into the other, so one collection may only release
        // what the next one can free; up to five rounds are allowed.
        for (var round = 0; round < 5 && screen.IsAlive; round++)
        {
            world.Run("collectgarbage()");
            GC.Collect();
            GC.WaitForPendingFinalizers();
            world.RunFrames();
        }
        Assert.False(screen.IsAlive);
    }

    /// <summary>Its scripts know it, and it knows their functions.</summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private WeakReference OpenAndClose()
    {
        var template = (Node)StoredText.Read(Encoding.UTF8.GetBytes(Template), new NoAssets())!;
        var shop = template.Clone(world.Canvas.Transform);
        world.Globals.Set("marked", shop.Get<UIGoTable>()!.GetLuaGoTable());
        // The closure keeps the table while the listener keeps the closure. Clearing the global
        // leaves this ring as the script's only hold on the screen.
        world.Run("""
            local marked = marked
            app.EventTriggerListener.Get(marked.node).onEnter = function() return marked.btn_close end
            _G.marked = nil
            """);
        // Destruction takes effect later in the frame, so frames have to run before the reference
        // is handed out.
        shop.Destroy();
        world.RunFrames(2);
        return new(shop);
    }

    /// <summary>
    /// Lookup for reading texts that name no stored asset, so finding nothing is enough.
    /// </summary>
    private sealed class NoAssets : IAssetLookup
    {
        public EngineObject? Find(string path, Type type) => null;
        public string? PathOf(EngineObject asset) => null;
    }
}
