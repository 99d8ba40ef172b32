namespace Engine.Assets;

/// <summary>The assets that the program carries itself, by whole path without extension, in any letter case.</summary>
public static class BuiltIn
{
    private const string FileName = "builtin.ab";

    private static (string File, Task<Bundle?> Opening)? ahead;
    private static Bundle? bundle;
    private static bool isOpened;

    public static T? Load<T>(string path) where T : EngineObject => Load(path, typeof(T)) as T;

    public static EngineObject? Load(string path, Type type) => Bundle.First(At(path), type);

    /// <summary>Everything at the path or below it.</summary>
    public static EngineObject[] LoadAll(string path, Type type) => Open() is { } all ? Bundle.LoadAll(all.Below(path), type) : [];

    public static AssetLoad<EngineObject> LoadAsync(string path, Type type) => Bundle.LoadAsync(At(path), type);

    /// <summary>Begins to read one of a folder's assets with the pictures that it uses, before the world begins that will ask for it.</summary>
    public static void ReadAhead(string folder, string path, IImageCodec codec)
    {
        AssetKinds.Reset();
        DrawingAssets.Register();
        DeviceMemory.Use(DeviceMemory.Device, codec);
        var file = Path.Combine(folder, FileName);
        ahead = (file, Task.Run(() =>
        {
            var opened = OpenFile(file);
            if (opened != null) Read(opened, path, []);
            return opened;
        }));
    }

    internal static bool IsOwn(Bundle other) => ReferenceEquals(bundle, other);

    internal static string? PathOf(EngineObject asset) => Open() is { } all ? Bundle.PathIn(all, asset) : null;

    internal static IEnumerable<StoredAsset> At(string path) => Open()?.At(path) ?? [];

    internal static void Reset()
    {
        ahead?.Opening.Wait();
        if (bundle != null) bundle.Close(destroyAssets: true);
        bundle = null;
        isOpened = false;
    }

    /// <summary>Opened at the first use.</summary>
    private static Bundle? Open()
    {
        if (isOpened) return bundle;
        isOpened = true;
        var file = Path.Combine(Application.PackagedFolder, FileName);
        bundle = ahead is { } begun && begun.File == file ? begun.Opening.Result : OpenFile(file);
        ahead = null;
        return bundle;
    }

    private static void Read(Bundle from, string path, HashSet<StoredAsset> known)
    {
        foreach (var asset in from.At(path))
        {
            if (!known.Add(asset)) continue;
            asset.Read();
            foreach (var used in asset.Uses) Read(from, used, known);
        }
    }

    private static Bundle? OpenFile(string file) => File.Exists(file) ? Bundle.OpenPrivate(file) : null;
}
