using Engine.Assets;

namespace Client.Scenes;

/// <summary>Takes assets straight out of the packaged bundles, for scenes that run without the game around them.</summary>
internal static class Packaged
{
    private const string Ending = ".ab";

    /// <summary>What ships with the game, and what it fetches from the package server.</summary>
    private static readonly string[] Folders = ["ClientRes/Android", "packages/abs"];

    private static BundleManifest? manifest;

    /// <summary>By its path, as the game asks for it.</summary>
    public static T Load<T>(string path, string? bundle = null) where T : EngineObject =>
        Open(bundle ?? path).Load<T>(path) ?? throw new FormatException($"The content has no {typeof(T).Name} {path}");

    public static bool Has(string path) => Find(path.ToLowerInvariant() + Ending) is not null;

    public static IEnumerable<T> LoadAll<T>(string bundle) where T : EngineObject => Open(bundle).LoadAll(typeof(T)).Cast<T>();

    /// <summary>The shaders of the game, which materials ask for by name.</summary>
    public static void LoadShaders()
    {
        if (Shader.Find("Duskhollow/Set") == null) Open("allshader").LoadAll(typeof(Shader));
    }

    private static Bundle Open(string path)
    {
        if (manifest == null)
        {
            var list = Read("Assetbundle/Assetbundle");
            manifest = list.Load<BundleManifest>("AssetBundleManifest")!;
            list.Close(destroyAssets: false);
        }
        var name = path.ToLowerInvariant() + Ending;
        foreach (var needed in manifest.Dependencies(name)) Read(needed);
        return Read(name);
    }

    private static Bundle Read(string name) =>
        Find(name) is { } file && Bundle.Open(file) is { } bundle ? bundle : throw new FormatException($"The content is not built: {name} is missing");

    private static string? Find(string name) => Array.Find(Array.ConvertAll(Folders, folder => Path.Combine(GameScene.Folder, folder, name)), File.Exists);
}
