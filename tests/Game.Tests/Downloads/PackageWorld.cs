/*
 * Builds small real bundles, serves them from a file server and starts the package manager against
 * it, so that tests can see what is requested and what lands on disk. The Put methods store a
 * package's bytes and enter it in the pending config, Publish turns that config into the list of
 * one version, and Start lets the manager read the list, after which Load can fetch a bundle. The
 * bytes lie under abs/ without a version, so putting a path again replaces it for older versions
 * too.
 */
using System.Text;
using Engine.Assets;
using Game.Downloads.Packages;
using SampleServer.Files;

namespace Game.Tests.Downloads;

/// <summary>A world with a package server beside it. Every bundle holds a text, which tells its version.</summary>
internal sealed class PackageWorld : IDisposable
{
    private readonly Dictionary<string, byte[]> files = [];
    private RemoteResConfig config = new();

    /// <summary>
    /// The lookup runs at each request, so files put later are served too; an unknown name gives
    /// null.
    /// </summary>
    public PackageWorld() => Server.Answer("/", name => files.GetValueOrDefault(name));

    public TestWorld World { get; } = new();
    public FileServer Server { get; } = new();
    public PackageManager Packages => PackageManager.Instance;
    public string Cache => Path.Combine(World.Folder, "saved/RemoteBundles");

    public string[] Asked => [.. Server.Requests.Select(request => request.Path)];

    /// <summary>The files of the cache folder, but not those in which it keeps its own state.</summary>
    public string[] OnDisk => [.. Directory.GetFiles(Cache, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Cache, file))
        .Except(["version.txt", "ABConfig.bytes", "downloaded_flags.bytes", "downloaded_version_names.bytes"]).Order(StringComparer.Ordinal)];

    public PackageInfo PutSingle(string path, string text = "1", int priority = 0)
    {
        var content = NewBundle(path, text);
        return Put(new SingleABPackageInfo { Path = path, Priority = priority }, content);
    }

    public PackageInfo PutPacked(string path, string text, params string[] bundles)
    {
        var content = new MemoryStream();
        // ToList fixes the temporary names: left lazy, the query would make new files on each
        // pass, and the packer would find them empty.
        var packed = bundles.Select(name => KeyValuePair.Create(name, Path.GetTempFileName())).ToList();
        foreach (var (name, file) in packed) File.WriteAllBytes(file, NewBundle(name, text));
        new PackageDefaultPacker().Pack(packed, content);
        foreach (var (_, file) in packed) File.Delete(file);
        return Put(new MultiABPackageInfo { Path = path, AbList = bundles }, content.ToArray());
    }

    public PackageGroupInfo PutGroup(string name, params PackageInfo[] packages)
    {
        var group = config.AddGroup(name);
        group.AbList.AddRange(packages);
        return group;
    }

    /// <summary>What was put becomes the version; the next one begins empty.</summary>
    public void Publish(string version)
    {
        files[$"{version}/{PackageManager.CONFIG_NAME}"] = config.ToBytes();
        config = new();
    }

    /// <summary>The game starts anew, with the same folders.</summary>
    public bool Start(string version, string? root = null)
    {
        World.Start();
        // From here on Asked shows only what this start and the loads after it request.
        Server.ForgetRequests();
        (Packages.RemoteURLRoot, Packages.Version, Packages.PackagePacker) = (root ?? Server.Url + "/", version, new PackageDefaultPacker());
        // Null until the manager answers, then whether the list was good.
        bool? answer = null;
        Packages.InitFromHttpConfig(isGood => answer = isGood);
        World.RunUntil(() => answer is not null);
        return answer!.Value;
    }

    /// <summary>The text of the bundle; null when it doesn't come.</summary>
    public string? Load(string path)
    {
        // isDone is kept apart from the text because null is an answer too, for a bundle that
        // didn't come.
        var (isDone, text) = (false, default(string));
        Assert.True(Packages.TryLoadAssetBundle(path, bundle => (isDone, text) = (true, TextOf(bundle))));
        World.RunUntil(() => isDone);
        return text;
    }

    public static string? TextOf(Bundle? bundle) => bundle == null ? null : bundle.Load<TextFile>("text")?.Text;

    public void Dispose()
    {
        World.Dispose();
        Server.Dispose();
    }

    private static byte[] NewBundle(string name, string text)
    {
        var content = new MemoryStream();
        BundleWriter.Write(content, name, [new("text", "text", "text.txt", Encoding.UTF8.GetBytes(text))]);
        return content.ToArray();
    }

    /// <summary>
    /// Size and checksum are taken from the very bytes that are served, so list and download agree
    /// unless the server damages something.
    /// </summary>
    private PackageInfo Put(PackageInfo package, byte[] content)
    {
        (package.Size, package.Crc) = (content.Length, PackageUtils.StreamCrc(new MemoryStream(content)));
        files["abs/" + package.Path] = content;
        return config.AddRemotePackage(package);
    }
}
