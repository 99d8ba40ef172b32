using Game.Widgets.Buttons;
using Game.Widgets.Input;
using Game.Widgets.Lists;
using Game.Widgets.Texts;

namespace Game.Tests.Script;

/// <summary>A script function that knows its widget and a widget that knows the function would keep each other forever.</summary>
public sealed class WidgetMemoryTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(typeof(LumoButton), "widget.Clicked:Add(f); widget.onLongPress = f")]
    [InlineData(typeof(LumoToggle), "widget.Changed:Add(f); widget:SetCheckFunction(f)")]
    [InlineData(typeof(Slider), "widget.Changed:Add(f)")]
    [InlineData(typeof(LumoInputField), "widget.onEndEdit:Add(f); widget.onValidateInput = f")]
    [InlineData(typeof(LumoScrollRect), "widget.PositionChanged:Add(f); widget.onUpdateHeadEngineEvent:Add(f)")]
    [InlineData(typeof(MyScrollList), "widget.luaOnRefresh = f; widget.InitItemFinish = f")]
    [InlineData(typeof(LumoDrag), "widget.OnDragMoveEx = f; widget.OnClick = f")]
    [InlineData(typeof(ExtendText), "widget.OnHrefClick:Add(f)")]
    public void A_destroyed_widget_lets_its_script_functions_go(Type kind, string listen)
    {
        Show(kind, listen);
        for (var i = 0; i < 3; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            world.RunFrames();
            world.Run("collectgarbage()");
        }
        Assert.Equal("nil", world.Run("return next(functions)"));
        Assert.Empty(world.TakeErrors());
    }

    private void Show(Type kind, string listen)
    {
        var node = new Node("Widget", world.Canvas.Transform);
        node.Add<UiRect>();
        world.Globals.Set("shown", node.Add(kind));
        world.Run($"""
            functions = setmetatable({"{}"}, {"{ __mode = 'k' }"})
            local widget = shown
            local function f() return widget end
            functions[f] = true
            {listen}
            shown = nil
            """);
        world.RunFrames();
        Assert.NotEqual("nil", world.Run("return next(functions)"));
        node.Destroy();
        world.RunFrames();
    }
}
