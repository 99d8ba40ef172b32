using Engine.Assets;

namespace Client.Scenes;

/// <summary>Takes assets straight out of the packaged bundles, for scenes that run without the game around them.</summary>
internal static class Packaged
{
    private const string Root = "ClientRes/Android/", Ending = ".ab";

    private static BundleManifest? manifest;

    /// <summary>By its path, as the game asks for it.</summary>
    public static T Load<T>(string path, string? bundle = null) where T : EngineObject =>
        Open(bundle ?? path).Load<T>(path) ?? throw new FileNotFoundException($"The content has no {typeof(T).Name} {path}");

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
        Bundle.Open(Path.Combine(Application.PackagedFolder, Root + name)) ?? throw new FileNotFoundException($"The content is not built: {name} is missing");
}
