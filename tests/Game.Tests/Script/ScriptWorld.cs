using System.Text;
using Engine.Tests.UI;
using Game.Script;
using Scripting;

namespace Game.Tests.Script;

/// <summary>A game world whose scripts run in the real environment, with a canvas and a mouse moved by hand.</summary>
public sealed class ScriptWorld : IDisposable
{
    private readonly GameWorld game = new();

    public ScriptWorld()
    {
        new Node("EventSystem").Add<EventSystem>();
        Canvas = new Node("Canvas").Add<Canvas>();
        Canvas.Node.Add<GraphicRaycaster>();
        Host = LuaManager.Instance;
        Host.SetLuaBytesCache(Scripts);
    }

    public HandInput Input => game.Input;
    public Canvas Canvas { get; }
    public LuaManager Host { get; }
    public Dictionary<string, byte[]> Scripts { get; } = [];
    public GameWorld Game => game;
    public LuaTable Globals => Host.GetLuaEnv()!.Globals;

    public void Add(string name, string script) => Scripts[name] = Encoding.UTF8.GetBytes(script);

    /// <summary>The results as one text.</summary>
    public string Run(string script) => string.Join(", ", Host.GetLuaEnv()!.Run(script, "test").Select(Show));

    /// <summary>The global, for scripts that write down what they hear.</summary>
    public string Take(string name)
    {
        var text = Globals.Get<string>(name) ?? "";
        Globals.Set(name, "");
        return text;
    }

    public void RunFrames(int count = 1, double seconds = 1.0 / 30) => game.World.RunFrames(count, seconds);

    public string[] TakeErrors() => game.World.TakeErrors();

    /// <summary>A rectangle by its lower left corner, in pixels.</summary>
    public T Place<T>(string name, float x, float y, float width, float height, Transform? parent = null) where T : Component
    {
        var rect = new Node(name, parent ?? Canvas.Transform).Add<UiRect>();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.Zero;
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));
        return rect.Node.Add<T>();
    }

    public void Dispose() => game.Dispose();

    private static string Show(object? value) => value switch
    {
        null => "nil",
        bool flag => flag ? "true" : "false",
        double number => Math.Round(number, 4).ToString(),
        EngineObject known => known.Name,
        _ => value.ToString()!,
    };
}
