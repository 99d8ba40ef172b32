/*
 * Finds assets by name, path or type and makes them into objects, at once or in steps. The public
 * methods choose candidates and pass them to static helpers, which BuiltIn uses too. These drop
 * what cannot be of the type, then test the object itself, because only that shows its real class.
 * The async ones leave the making to AssetSteps and pick from the finished objects. References
 * between assets come in through IAssetLookup.
 */
namespace Engine.Assets;

public sealed partial class Bundle : IAssetLookup
{
    /// <summary>Any number of assets may have the same name, and thousands of others may ask for it.</summary>
    private const int MostBroken = 16;

    public T? Load<T>(string name) where T : EngineObject => Load(name, typeof(T)) as T;

    /// <summary>Folder, extension and letter case of the name do not count. Null when there is none of that type.</summary>
    public EngineObject? Load(string name, Type type) => First(Named(name), type);

    /// <summary>In stored order.</summary>
    public EngineObject[] LoadAll(Type type) => LoadAll(assets, type);

    public AssetLoad<EngineObject> LoadAsync(string name, Type type) => LoadAsync(Named(name), type);

    public AssetLoad<EngineObject[]> LoadAllAsync(Type type) => LoadAllAsync(assets, type);

    bool IAssetLookup.IsOwnContent => BuiltIn.IsOwn(this);

    /// <summary>
    /// This bundle goes first, then the other opened ones, then the built-in assets, so a bundle's
    /// own asset wins over others at the same path.
    /// </summary>
    EngineObject? IAssetLookup.Find(string path, Type type)
    {
        var own = First(byPath[path], type);
        if (own != null) return own;
        foreach (var bundle in Opened.Values)
        {
            if (ReferenceEquals(bundle, this)) continue;
            var found = First(bundle.byPath[path], type);
            if (found != null) return found;
        }
        // The built-in bundle has already been searched above as this one.
        if (BuiltIn.IsOwn(this)) return null;
        // A built-in node that steers the program is not given to other bundles; the reference
        // stays null.
        return BuiltIn.Load(path, type) is { } builtIn and not Node { SteersProgram: true } ? builtIn : null;
    }

    string? IAssetLookup.PathOf(EngineObject asset) =>
        PathIn(this, asset) ?? Opened.Values.Select(b => PathIn(b, asset)).FirstOrDefault(p => p is not null) ?? BuiltIn.PathOf(asset);

    /// <summary>
    /// Compares with objects that exist already and makes none, so an asset not yet made is not
    /// found.
    /// </summary>
    internal static string? PathIn(Bundle bundle, EngineObject asset) =>
        Array.Find(bundle.assets, a => ReferenceEquals(a.Object, asset))?.Path;

    internal IEnumerable<StoredAsset> At(string path) => byPath[path];

    /// <summary>Everything at the path or in the folder of that name.</summary>
    internal IEnumerable<StoredAsset> Below(string path)
    {
        // The slash keeps "ui" from matching "uikit/a". An empty path gives an empty folder, with
        // which every path starts.
        var folder = path.Length == 0 ? "" : path + "/";
        return assets.Where(a => a.Path.StartsWith(folder, StringComparison.OrdinalIgnoreCase) || a.Path.Equals(path, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>
    /// Makes candidates in order and stops at the first that fits. Only those that give null count
    /// towards the limit, not objects of another type.
    /// </summary>
    internal static EngineObject? First(IEnumerable<StoredAsset> candidates, Type type)
    {
        var broken = 0;
        foreach (var asset in candidates)
        {
            if (!asset.CanBe(type)) continue;
            var made = asset.Make();
            if (type.IsInstanceOfType(made)) return made;
            if (made is null && ++broken == MostBroken) break;
        }
        return null;
    }

    internal static EngineObject[] LoadAll(IEnumerable<StoredAsset> candidates, Type type) =>
        [.. candidates.Where(a => a.CanBe(type)).Select(a => a.Make()).Where(type.IsInstanceOfType)!];

    internal static AssetLoad<EngineObject> LoadAsync(IEnumerable<StoredAsset> candidates, Type type)
    {
        // Fixed as an array, because the steps and the function that picks the result must see the
        // same assets in the same order.
        var fitting = candidates.Where(a => a.CanBe(type)).ToArray();
        return new(new AssetSteps(fitting), () => Array.Find(fitting, a => type.IsInstanceOfType(a.Object))?.Object);
    }

    internal static AssetLoad<EngineObject[]> LoadAllAsync(IEnumerable<StoredAsset> candidates, Type type)
    {
        var fitting = candidates.Where(a => a.CanBe(type)).ToArray();
        // Keeps the candidates' order, although the steps make referred assets first. What came
        // out null or of another type is left out.
        return new(new AssetSteps(fitting), () => [.. fitting.Select(a => a.Object).Where(type.IsInstanceOfType)!]);
    }

    /// <summary>Where a reference leads, to read it ahead.</summary>
    internal static StoredAsset[] Everywhere(string path) =>
        Opened.Values.SelectMany(b => b.byPath[path]).ToArray() is { Length: > 0 } found ? found : [.. BuiltIn.At(path)];

    private IEnumerable<StoredAsset> Named(string name)
    {
        var file = name[(name.LastIndexOfAny(['/', '\\']) + 1)..];
        // The name is tried whole first, as a dot may belong to it: "level.2" is found as such,
        // and only if there is none is "level" looked for.
        return byName.Contains(file) ? byName[file] : byName[Path.GetFileNameWithoutExtension(file)];
    }
}
