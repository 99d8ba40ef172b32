using System.Security.Cryptography;
using System.Text;
using Engine.Assets;

namespace ContentBuilder.Bundles;

/// <summary>The packaged folder: decides which file holds which bundle, and writes only those that changed.</summary>
public sealed class BundleFolder(string target)
{
    public const string BuiltIn = "builtin", Ending = ".ab";

    /// <summary>The list of all bundles is itself one, and the only one without an ending.</summary>
    public const string Manifest = "Assetbundle";

    private const string Root = "ClientRes/Android/", StartUp = Root + "Assetbundle/", Sums = "bundles.sums", Unfinished = "unfinished";

    /// <summary>The start reads these itself, before there is a manifest.</summary>
    private static readonly string[] StartUpBundles =
        ["version/hotversion", "configbyte/configbyte_bundle", "luascriptsbyte/luascriptsbyte_bundle", "pbdata/pbdata_bundle", "hotpatchscripts/hotpatchscripts_bundle"];

    private readonly Dictionary<string, (string Sum, Func<byte[]> Write)> files = new(StringComparer.Ordinal);
    private readonly Dictionary<string, string> old = ReadSums(Path.Combine(target, Sums));

    public static string NameOf(string bundle) => bundle == Manifest ? bundle : bundle.ToLowerInvariant() + Ending;

    public void AddBundle(string bundle, IReadOnlyList<Asset> assets)
    {
        string name = bundle.ToLowerInvariant(), file = name + Ending;
        var entry = (Sum(assets), new Func<byte[]>(() => Write(file, assets)));
        if (name == BuiltIn) files[file] = entry;
        else if (PackageShelf.PlaceOf(file) is { } place) files[place] = entry;
        else if (!StartUpBundles.Contains(name)) files[Root + file] = entry;
        else files[StartUp + file] = entry;
        // the role animation table is also read by its path
        if (name == "configbyte/configbyte_bundle") files[Root + file] = entry;
    }

    public void AddManifest(Asset manifest) => files[StartUp + Manifest] = (Sum([manifest]), () => Write(Manifest, [manifest]));

    public void AddFile(string name, byte[] content) => files[name] = (Convert.ToHexStringLower(SHA256.HashData(content)), () => content);

    /// <summary>What is new or different, ready to be looked at before anything is written.</summary>
    public IReadOnlyDictionary<string, byte[]> Changed()
    {
        var changed = files.Where(file => old.GetValueOrDefault(file.Key) != file.Value.Sum || !File.Exists(Path.Combine(target, file.Key))).ToArray();
        var contents = new byte[changed.Length][];
        Parallel.For(0, changed.Length, i => contents[i] = changed[i].Value.Write());
        return changed.Select((file, i) => (file.Key, contents[i])).ToDictionary();
    }

    public IEnumerable<string> Names => files.Keys.Order(StringComparer.Ordinal);

    /// <summary>What the sources no longer hold.</summary>
    public IEnumerable<string> Gone => old.Keys.Except(files.Keys);

    /// <summary>What <see cref="Finish"/> doesn't follow is written or deleted by the next build.</summary>
    public void Save(IReadOnlyDictionary<string, byte[]> changed)
    {
        foreach (var name in changed.Keys) old[name] = Unfinished;
        SaveSums(old);
        foreach ((var name, var content) in changed) Save(name, content);
        foreach (var gone in Gone) File.Delete(Path.Combine(target, gone));
    }

    /// <summary>When everything that is made of the files is there, too.</summary>
    public void Finish() => SaveSums(files.ToDictionary(file => file.Key, file => file.Value.Sum));

    private void SaveSums(Dictionary<string, string> sums) =>
        Save(Sums, Encoding.UTF8.GetBytes(string.Concat(sums.OrderBy(file => file.Key, StringComparer.Ordinal).Select(file => $"{file.Value} {file.Key}\n"))));

    /// <summary>Nobody sees half a file.</summary>
    private void Save(string name, byte[] content)
    {
        string file = Path.Combine(target, name), half = Path.Combine(target, "half");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(half, content);
        File.Move(half, file, overwrite: true);
    }

    private static byte[] Write(string name, IReadOnlyList<Asset> assets)
    {
        using var stream = new MemoryStream();
        BundleWriter.Write(stream, name, assets.Select(asset => asset.ToEntry()));
        return stream.ToArray();
    }

    private static string Sum(IReadOnlyList<Asset> assets)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var asset in assets)
        {
            sum.AppendData(Encoding.UTF8.GetBytes($"{asset.Path}\n{asset.Kind}\n{string.Join('\n', asset.Uses)}\n{asset.Content.Length}\n"));
            sum.AppendData(asset.Content);
        }
        return Convert.ToHexStringLower(sum.GetHashAndReset());
    }

    private static Dictionary<string, string> ReadSums(string file) =>
        File.Exists(file) ? File.ReadAllLines(file).Select(line => line.Split(' ', 2)).ToDictionary(part => part[1], part => part[0]) : [];
}
