using System.IO.Compression;

namespace Engine.Assets;

/// <summary>
/// An archive of assets. Opening reads its index only. There is one open bundle for each name, and the name stands
/// inside the file, whatever the file is called.
/// </summary>
public sealed partial class Bundle : EngineObject
{
    private static readonly Dictionary<string, Bundle> Opened = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, AssetLoad<Bundle>> Opening = new(StringComparer.Ordinal);

    private readonly ZipArchive archive;
    private readonly StoredAsset[] assets;
    private readonly ILookup<string, StoredAsset> byName, byPath;
    private bool keepsAssets;

    /// <summary>Something in it cannot be read: its file is no longer what it was. On the thread that reads.</summary>
    public event Action? Damaged;

    private Bundle(ZipArchive archive, long fileBytes)
    {
        this.archive = archive;
        var index = BundleIndex.Read(archive, fileBytes);
        plausible = BundleIndex.Plausible(fileBytes);
        Name = index.Name;
        assets = Array.ConvertAll(index.Assets, line => new StoredAsset(this, line));
        byName = assets.ToLookup(a => a.Name, StringComparer.OrdinalIgnoreCase);
        byPath = assets.ToLookup(a => a.Path, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>Grows with each bundle, which may bring what others lack.</summary>
    internal static int OpenedCount { get; private set; }

    internal bool IsClosed { get; private set; }

    /// <summary>Null, with one line in the console, when the file is no sound bundle.</summary>
    public static Bundle? Open(string file)
    {
        if (Opening.TryGetValue(Path.GetFullPath(file), out var running)) return running.Result;
        return Enter(Read(file));
    }

    public static Bundle? Open(byte[] content) => Enter(Read(() => new MemoryStream(content, writable: false), "in memory"));

    public static AssetLoad<Bundle> OpenAsync(string file)
    {
        var path = Path.GetFullPath(file);
        if (Opening.TryGetValue(path, out var running)) return running;
        var reading = Task.Run(() => Read(file));
        var opening = new AssetLoad<Bundle>(new TaskStep(reading), () =>
        {
            Opening.Remove(path);
            return Enter(reading.Result);
        });
        // a fast disk is done by now, and what is done must not stay
        if (!opening.IsDone) Opening[path] = opening;
        return opening;
    }

    /// <summary>The texts of a bundle that is needed whole, in stored order. Throws when it or one of them cannot be read.</summary>
    public static TextFile[] ReadTexts(string file)
    {
        using var stream = OpenFile(file);
        using var archive = new ZipArchive(stream, ZipArchiveMode.Read);
        var texts = BundleIndex.Read(archive, stream.Length).Assets.Where(line => line.Kind == "text").ToArray();
        if (texts.Sum(line => archive.GetEntry(line.File)?.Length ?? 0) > AlwaysHeld + BundleIndex.Plausible(stream.Length)) throw new InvalidDataException("its texts are far too much");
        return [.. texts.Select(line => new TextFile(BundleIndex.ReadWhole(archive, line.File)) { Name = line.Name })];
    }

    /// <summary>
    /// With <paramref name="destroyAssets"/> everything loaded from the bundle is destroyed too; without, it lives on
    /// as long as something refers to it.
    /// </summary>
    public void Close(bool destroyAssets)
    {
        keepsAssets = !destroyAssets;
        DestroyNow();
    }

    /// <summary>Frees at once what closed bundles have left behind and nobody refers to any more.</summary>
    public static void CollectUnused()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
    }

    /// <summary>Deletes the bundles and films that were put down on disk.</summary>
    public static void ClearCache() => BundleCache.Clear();

    internal static void Reset()
    {
        foreach (var bundle in Opened.Values.ToArray()) bundle.Close(destroyAssets: true);
        Opening.Clear();
    }

    /// <summary>Opened by itself, outside the table of names.</summary>
    internal static Bundle? OpenPrivate(string file) => Read(file);

    internal byte[] ReadFile(string file)
    {
        try
        {
            lock (archive)
            {
                ObjectDisposedException.ThrowIf(IsClosed, this);
                return BundleIndex.ReadWhole(archive, file);
            }
        }
        catch (Exception error) when (error is not ObjectDisposedException)
        {
            Damaged?.Invoke();
            throw;
        }
    }

    protected override void OnDestroy()
    {
        lock (archive)
        {
            CountNoLonger();
            archive.Dispose();
        }
        if (Opened.GetValueOrDefault(Name) is { } open && ReferenceEquals(open, this)) Opened.Remove(Name);
        foreach (var asset in assets)
        {
            if (keepsAssets) asset.Loosen();
            else if (asset.Object is { } loaded) loaded.DestroyNow();
        }
    }

    private static Bundle? Enter(Bundle? bundle)
    {
        if (bundle is null) return null;
        OpenedCount++;
        if (!Opened.TryGetValue(bundle.Name, out var open)) return Opened[bundle.Name] = bundle;
        bundle.archive.Dispose();
        return open;
    }

    private static Bundle? Read(string file) =>
        Read(() => OpenFile(file), file);

    private static FileStream OpenFile(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    private static Bundle? Read(Func<Stream> open, string place)
    {
        Stream? stream = null;
        try
        {
            stream = open();
            return new(new ZipArchive(stream, ZipArchiveMode.Read), stream.Length);
        }
        catch (Exception error)
        {
            stream?.Dispose();
            GameConsole.Error($"Bundle {place} cannot be opened: {error.Message}");
            return null;
        }
    }
}
