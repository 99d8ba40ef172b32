using Client.Scenes.Interface;

namespace Client.Scenes;

/// <summary>Scenes that show one thing each; `./play --scene NAME` opens them.</summary>
internal static class DemoScenes
{
    private static readonly Dictionary<string, Action> Scenes = new()
    {
        ["yard"] = YardScene.Open,
        ["cast"] = CastScene.Open,
        ["spells"] = SpellScene.Open,
        ["effects"] = EffectScene.Open,
        ["ui"] = InterfaceScene.Open,
        ["loading"] = LoadingScene.Open,
    };

    public static IReadOnlyCollection<string> Names => Scenes.Keys;

    /// <summary>Builds a scene into the open world; false when there is none of this name.</summary>
    public static bool Open(string name)
    {
        if (!Scenes.TryGetValue(name, out Action? open)) return false;
        open();
        return true;
    }
}
