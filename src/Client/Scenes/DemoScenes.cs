namespace Client.Scenes;

/// <summary>Scenes that show one thing each, and single screens; `./play --scene NAME` opens them.</summary>
internal static class DemoScenes
{
    private static readonly Dictionary<string, Action> Scenes = new()
    {
        ["yard"] = YardScene.Open,
        ["cast"] = CastScene.Open,
        ["models"] = ModelScene.Open,
        ["spells"] = SpellScene.Open,
        ["effects"] = EffectScene.Open,
        ["hits"] = BattleEffectScene.Open,
        ["cameras"] = CameraScene.Open,
        ["meadow"] = MeadowScene.Open,
        ["quality"] = QualityScene.Open,
        ["loading"] = LoadingScene.Open,
    };

    public static IReadOnlyCollection<string> Names => [.. Scenes.Keys, "UI/Screens/...", "Scenes/Battle/..."];

    /// <summary>Builds a scene into the open world; false when there is none of this name.</summary>
    public static bool Open(string name)
    {
        StoredTypes.Register(typeof(Game.StartUp.Launcher).Assembly);
        if (Scenes.TryGetValue(name, out var open)) open();
        else if (name.StartsWith("UI/", StringComparison.Ordinal)) ScreenScene.Open(name);
        else if (name.StartsWith("Scenes/", StringComparison.Ordinal)) ArenaScene.Open(name);
        else return false;
        return true;
    }
}
