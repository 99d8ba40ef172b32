/*
 * Sets up the engine and the game's application root for a test, and writes real bundle files for
 * the loader to read. A test makes entries with Text, Template, Data or Plain, passes them to Put
 * or PutNeeding, and calls Finish to write the manifest. Load then turns a loader's callback into
 * a plain result by running frames until it answers. Dispose ends the world and resets the shared
 * log.
 */
using System.Text;
using Engine.Assets;
using Engine.Audio;
using Engine.Desktop.Graphics;
using Engine.Tests.UI;
using Game.App;
using ResourceLoad;
using TamselCore;

namespace Game.Tests;

/// <summary>
/// A world with an application root, loader settings and a packaged folder into which the test puts its bundles.
/// Sprites and textures have no pixels, sounds are silent.
/// </summary>
public sealed class GameWorld : IDisposable
{
    /// <summary>
    /// Collects a record for each bundle put; Finish turns the list into the manifest.
    /// </summary>
    private readonly List<BundleRecord> bundles = [];

    public GameWorld(ResourceLoadMode mode = ResourceLoadMode.eAssetbundle)
    {
        World = new(new(Sound));
        StoredTypes.Register(typeof(Launcher).Assembly);
        Screen.SetSize(1280, 720);
        RenderPipeline.Start(new RecordingDevice(), new SkiaImageCodec());
        UiSystem.Start(Input, new BlockFace(), null);
        // These three kinds ignore the stored bytes and make a fresh object on each call, so tests
        // need no real image or material data.
        AssetKinds.Add("plain-sprite", typeof(Sprite), static (_, _, _) => static () => new Sprite(Texture.White, new(0, 0, 1, 1), default));
        AssetKinds.Add("plain-material", typeof(Material), static (_, _, _) => static () => new Material(Shader.Find("UI/Default")!));
        AssetKinds.Add("plain-texture", typeof(Texture), static (_, _, _) => static () => new Texture(1, 1));
        Log.Init(new EngineLoggerUtility(""));
        Log.Level = Log.LogLevel.Error;

        Config = DataAsset.Create<ResourceLoadConfig>();
        Config.mResourceLoadMode = mode;
        Config.ASSETBUNDLE_SUFFIX_NAME = ".ab";
        // The settings node exists before the application root is added, so the root can find the
        // configuration when it starts.
        new Node("settings").Add<ResourceLoadConfigRef>().mConfig = Config;
        Root = new Node("Main").Add<QVApplication>();
    }

    public TestWorld World { get; }
    public SilentAudioDevice Sound { get; } = new();
    public HandInput Input { get; } = new();
    public ResourceLoadConfig Config { get; }
    public QVApplication Root { get; }
    public ResourceManager Cache => ResourceManager.Instance;
    public string Packaged => Path.Combine(World.Folder, "packaged/ClientRes/Android");

    public static BundleEntry Text(string path, string text) => new(path, "text", path + ".txt", Encoding.UTF8.GetBytes(text));

    public static BundleEntry Template(string path, string json) => new(path, "template", path + ".json", Encoding.UTF8.GetBytes(json));

    /// <summary>
    /// Assets that refer to other assets lose those references, as NoAssets knows no path for them.
    /// </summary>
    public static BundleEntry Data(string path, DataAsset asset) => new(path, "data", path, StoredText.Write(asset, new NoAssets()));

    /// <summary>
    /// The kind has to be a registered one, such as "plain-sprite"; the four bytes are mere
    /// filling.
    /// </summary>
    public static BundleEntry Plain(string path, string kind) => new(path, kind, path, new byte[4]);

    /// <summary>A bundle of the game; its file lies at the returned path.</summary>
    public string Put(string name, params BundleEntry[] entries) => PutNeeding(name, [], entries);

    public string PutNeeding(string name, string[] needs, params BundleEntry[] entries)
    {
        var ending = Path.GetExtension(name).TrimStart('.');
        // An ending other than "ab" is recorded as the variant, so "x.hd" gets "hd" and "x.ab"
        // gets none.
        bundles.Add(new() { Name = name, Needs = needs, Variant = ending == "ab" ? "" : ending });
        return Write(Path.Combine(Packaged, name), name, entries);
    }

    /// <summary>
    /// Writes the file without a record, so a bundle made this way is missing from the manifest.
    /// The name inside it is independent of the path, and a file already there is replaced.
    /// </summary>
    public string Write(string file, string name, params BundleEntry[] entries)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = File.Create(file);
        BundleWriter.Write(stream, name, entries);
        return file;
    }

    /// <summary>Writes down which bundles there are. After this nothing more is put.</summary>
    public void Finish()
    {
        var manifest = DataAsset.Create<BundleManifest>();
        // Takes a copy of the list, so a bundle put later would not be in the written manifest.
        manifest.Bundles = [.. bundles];
        Write(Path.Combine(Packaged, "Assetbundle/Assetbundle"), "Assetbundle", Data("AssetBundleManifest", manifest));
    }

    /// <summary>Loads an asset and waits for it; its reference is the caller's.</summary>
    public (T? Asset, ResRef? Use) Load<T>(Action<Action<T?, ResRef?>> load) where T : EngineObject
    {
        (T?, ResRef?)? answer = null;
        // The answer is a nullable pair so that "nothing yet" differs from an answer whose asset
        // is null. A callback that fires at once works too, as the condition then already holds.
        load((asset, use) => answer = (asset, use));
        World.RunUntil(() => answer is not null);
        return answer!.Value;
    }

    public void Dispose()
    {
        World.Dispose();
        // Log is static and would carry its settings into the next test.
        Log.Init(null);
        Log.Level = Log.LogLevel.Off;
    }

    private sealed class NoAssets : IAssetLookup
    {
        public EngineObject? Find(string path, Type type) => null;
        public string? PathOf(EngineObject asset) => null;
    }
}
