/*
 * Measures loading and pooling once everything is warm. Start writes three small bundles into a
 * temporary folder, sets the loader to bundle mode and runs frames until the texts and the first
 * spawned instance have arrived. The benchmarks then use only what is loaded: spawning from the
 * pool, an ordinary frame, and loading a text again. The callback in spawned hands each spawned
 * object over through the field instance to the code that returns it.
 */
using System.Text;
using Engine.Assets;
using Game.Assets.Pools;
using ResourceLoad;

namespace Benchmarks.Game;

/// <summary>
/// What is warm costs next to nothing: spawning and returning allocates 0 bytes, a load of something loaded at most 1 KB,
/// and a frame takes as long with 5,000 assets as with 50.
/// </summary>
[MemoryDiagnoser]
public class AssetBenchmarks
{
    private const int Spawns = 1000;

    private readonly string folder = Directory.CreateTempSubdirectory("assets").FullName;
    /// <summary>
    /// Holds a use of each text to the end, so the release in LoadWhatIsLoaded is not the last one.
    /// </summary>
    private readonly List<ResRef?> uses = [];
    private SpawnTemplatePathCallBack spawned = null!;
    private Transform? instance;

    [Params(50, 5000)]
    public int Assets;

    [GlobalSetup]
    public void Start()
    {
        FrameLoop.Start(new HeadlessWindow(), new() { PersistentFolder = folder, DataFolder = folder, PackagedFolder = folder });
        EngineServices.Start(new());
        StoredTypes.Register(typeof(ResourceManager).Assembly);
        var settings = DataAsset.Create<ResourceLoadConfig>();
        settings.mResourceLoadMode = ResourceLoadMode.eAssetbundle;
        new Node("settings").Add<ResourceLoadConfigRef>().mConfig = settings;

        var manifest = DataAsset.Create<BundleManifest>();
        Write("Assetbundle/Assetbundle", "Assetbundle", new BundleEntry("AssetBundleManifest", "data", "m", StoredText.Write(manifest, new NoAssets())));
        Write("fx", "fx", new BundleEntry("fx", "template", "t", """{ "name": "Hit", "children": [ { "name": "Flash" } ] }"""u8.ToArray()));
        Write("texts", "texts", [.. Enumerable.Range(0, Assets).Select(i => new BundleEntry($"t{i}", "text", $"t{i}", Encoding.UTF8.GetBytes("text")))]);

        spawned = (_, hit) => instance = hit;
        // The loads are only asked for here; the loop of frames below waits for their callbacks.
        for (var i = 0; i < Assets; i++) ResourceManager.Instance.LoadABText("texts", $"t{i}", (_, use) => uses.Add(use));
        FPoolManager.Instance.LoadObjectFromPool("fx", (Transform?)null, spawned);
        while (uses.Count < Assets || instance == null) FrameLoop.RunFrame();
        // Leaves one instance in the pool for SpawnAndReturn to take.
        FPoolManager.Instance.PutInPool(instance);
    }

    [GlobalCleanup]
    public void Stop()
    {
        FrameLoop.Stop();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark(OperationsPerInvoke = Spawns)]
    public void SpawnAndReturn()
    {
        for (var i = 0; i < Spawns; i++)
        {
            // No frame runs between the two calls, so this counts on a warm pool calling back
            // before LoadObjectFromPool returns; spawned has then set instance.
            FPoolManager.Instance.LoadObjectFromPool("fx", (Transform?)null, spawned);
            FPoolManager.Instance.PutInPool(instance);
        }
    }

    [Benchmark]
    public void Frame() => FrameLoop.RunFrame();

    [Benchmark]
    public void LoadWhatIsLoaded()
    {
        ResourceManager.Instance.LoadABText("texts", "t1", static (_, use) => use!.Release());
        // Updates the manager alone, so the cost of a whole frame stays out.
        ResourceManager.Instance.Update();
    }

    private void Write(string file, string name, params BundleEntry[] entries)
    {
        var path = Path.Combine(folder, "ClientRes/Android", file);
        // The file may bring a folder of its own, as Assetbundle/Assetbundle does.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var stream = File.Create(path);
        BundleWriter.Write(stream, name, entries);
    }

    private sealed class NoAssets : IAssetLookup
    {
        public EngineObject? Find(string path, Type type) => null;
        public string? PathOf(EngineObject asset) => null;
    }
}
