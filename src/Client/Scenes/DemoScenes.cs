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

    /// <summary>The game's own, by the beginnings of their names.</summary>
    private static readonly (string Names, Action<string> Open)[] Packages = [("UI/", ScreenScene.Open), ("Scenes/Battle/", ArenaScene.Open)];

    /// <summary>Gives the name back when there is such a scene.</summary>
    public static string Check(string name)
    {
        Find(name);
        return name;
    }

    /// <summary>Builds a scene into the open world.</summary>
    public static void Open(string name)
    {
        StoredTypes.Register(typeof(Game.StartUp.Launcher).Assembly);
        Find(name)();
    }

    private static Action Find(string name)
    {
        if (Scenes.TryGetValue(name, out var open)) return open;
        var (names, openPackaged) = Array.Find(Packages, package => name.StartsWith(package.Names, StringComparison.Ordinal));
        return names is not null && Packaged.Has(name) ? () => openPackaged(name)
            : throw new FormatException($"There is no scene {name}, only {string.Join(", ", Scenes.Keys)}, UI/Screens/... and Scenes/Battle/...");
    }
}
