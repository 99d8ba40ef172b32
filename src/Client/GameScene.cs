using System.Text.Json;
using Engine.Assets;
using Engine.Desktop.Graphics;
using Engine.UI.Graphics;
using Game.App.Texts;
using Game.App.View;
using Game.StartUp;

namespace Client;

/// <summary>The packaged game: opens its first scene, with the launcher set as the command line wants it.</summary>
internal static class GameScene
{
    private const string FirstScene = "Scenes/Launcher", LauncherName = "Launcher";

    /// <summary>Of the first scene and the loading window: looking at them takes a while.</summary>
    private static readonly Type[] FirstClasses =
    [
        typeof(Launcher), typeof(Camera), typeof(UiRect), typeof(Canvas), typeof(CanvasScaler), typeof(GraphicRaycaster), typeof(EventSystem),
        typeof(Label), typeof(RawImage), typeof(Image), typeof(Slider), typeof(Animator), typeof(AnimationClip),
    ];

    /// <summary>Beside the program, or above it where the content builder leaves it.</summary>
    public static string Folder { get; } = Above(new DirectoryInfo(AppContext.BaseDirectory))
        .Select(folder => Path.Combine(folder.FullName, "content"))
        .FirstOrDefault(folder => File.Exists(Path.Combine(folder, "builtin.ab")), Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>While the window opens.</summary>
    public static void ReadAhead()
    {
        BuiltIn.ReadAhead(Folder, GameUtility.launchLoadingTemplatePath, new SkiaImageCodec());
        Task.Run(static () =>
        {
            StoredTypes.Register(typeof(Launcher).Assembly);
            foreach (var type in FirstClasses) StoredType.Of(type);
        });
    }

    public static void Open(IEnumerable<KeyValuePair<string, string>> settings)
    {
        StoredTypes.Register(typeof(Launcher).Assembly);
        Preferences.Set(Lang.NativeKey, LanguageOf(Environment.GetEnvironmentVariable));
        var scene = BuiltIn.Load<Node>(FirstScene) ?? throw new FormatException($"The game's content is missing in {Folder}");
        // it comes a few frames later, and its pictures take their time
        BuiltIn.LoadAsync(GameUtility.launchLoadingTemplatePath, typeof(Node));
        var launcher = scene.Transform.Find(LauncherName)!.Node.Get<Launcher>()!;
        foreach (var (name, value) in settings) Set(launcher, name, value);
        Scene.Open(scene);
    }

    /// <summary>The system's, if the game speaks it.</summary>
    internal static string LanguageOf(Func<string, string?> environment)
    {
        string[] places = ["LC_ALL", "LC_MESSAGES", "LANG"];
        var locale = places.Select(place => environment(place) ?? "").FirstOrDefault(static locale => locale != "", "");
        return locale.StartsWith("zh", StringComparison.Ordinal) ? "zh" : "en";
    }

    private static IEnumerable<DirectoryInfo> Above(DirectoryInfo? folder)
    {
        for (; folder is not null; folder = folder.Parent) yield return folder;
    }

    private static void Set(Launcher launcher, string name, string value)
    {
        var setting = typeof(Launcher).GetField(name) ?? throw new FormatException($"The launcher has no setting {name}");
        var isText = setting.FieldType == typeof(string) || setting.FieldType.IsEnum;
        StoredText.ReadFields(launcher, $"{{{JsonSerializer.Serialize(name)}:{(isText ? JsonSerializer.Serialize(value) : value)}}}");
    }
}
