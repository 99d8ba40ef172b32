using Game.Widgets.Buttons;
using Game.Widgets.Input;
using Game.Widgets.Lists;
using Game.Widgets.Texts;

namespace Game.Tests.Script;

/// <summary>A script function that knows the signal it listens to, and a signal that knows the function, would keep each other forever.</summary>
public sealed class WidgetMemoryTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(typeof(LumoButton), "Clicked")]
    [InlineData(typeof(LumoToggle), "Changed")]
    [InlineData(typeof(Slider), "Changed")]
    [InlineData(typeof(LumoInputField), "onEndEdit")]
    [InlineData(typeof(LumoScrollRect), "PositionChanged")]
    [InlineData(typeof(LumoScrollRect), "onUpdateHeadEngineEvent")]
    [InlineData(typeof(ExtendText), "OnHrefClick")]
    public void A_destroyed_widget_lets_its_script_functions_go(Type kind, string signal)
    {
        Show(kind, signal);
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

    private void Show(Type kind, string signal)
    {
        var node = new Node("Widget", world.Canvas.Transform);
        node.Add<UiRect>();
        world.Globals.Set("shown", node.Add(kind));
        world.Run($"""
            functions = setmetatable({"{}"}, {"{ __mode = 'k' }"})
            local signal = shown.{signal}
            local function listener() return signal end
            functions[listener] = true
            signal:Add(listener)
            shown = nil
            """);
        world.RunFrames();
        Assert.NotEqual("nil", world.Run("return next(functions)"));
        node.Destroy();
        world.RunFrames();
    }
}
