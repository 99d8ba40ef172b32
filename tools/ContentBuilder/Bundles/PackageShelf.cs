using System.Security.Cryptography;
using Game.Downloads.Packages;

namespace ContentBuilder.Bundles;

/// <summary>
/// The fair doesn't ship with the game: the package server gives it to those who go there. Its files lie in a folder of their own
/// beside the packaged ones.
/// </summary>
public sealed class PackageShelf(string target)
{
    private const string Root = "packages/", Packages = Root + PackageManager.ABS_DIR_NAME + "/", Parts = Root + "parts/";
    private const string Arena = "scenes/battle/grandfair.ab", Music = "audio/music/fair.ab", Pictures = "fair/pictures.bytes";

    /// <summary>Come together as one package, without the long music: they are looked at while the arena is on its way.</summary>
    private static readonly string[] PictureBundles = ["images/story/fair_1.ab", "images/story/fair_2.ab"];

    /// <summary>Null for a bundle that the game brings along.</summary>
    public static string? PlaceOf(string bundle) => bundle is Arena or Music ? Packages + bundle : PictureBundles.Contains(bundle) ? Parts + bundle : null;

    public static bool Holds(string file) => file.StartsWith(Root, StringComparison.Ordinal);

    /// <summary>Packs what is there and lists it. The version is another one whenever a package is.</summary>
    public void Fill()
    {
        if (!File.Exists(At(Packages + Arena)) || !File.Exists(At(Packages + Music)) || !PictureBundles.All(bundle => File.Exists(At(Parts + bundle)))) return;
        Directory.CreateDirectory(Path.GetDirectoryName(At(Packages + Pictures))!);
        using (var package = File.Create(At(Packages + Pictures)))
            new PackageDefaultPacker().Pack([.. PictureBundles.Select(bundle => KeyValuePair.Create(bundle, At(Parts + bundle)))], package);

        var config = new RemoteResConfig();
        var arena = config.AddRemotePackage(Measure(new SingleABPackageInfo { Path = Arena, Priority = 1 }));
        var pictures = config.AddRemotePackage(Measure(new MultiABPackageInfo { Path = Pictures, AbList = PictureBundles }));
        var music = config.AddRemotePackage(Measure(new SingleABPackageInfo { Path = Music }));
        var fair = config.AddGroup("fair");
        fair.AbList.Add(arena);
        fair.AbList.Add(pictures);
        fair.AddGroup("music").AbList.Add(music);

        var list = config.ToBytes();
        var versions = At(Root + "versions");
        if (Directory.Exists(versions)) Directory.Delete(versions, recursive: true);
        var version = Path.Combine(versions, Convert.ToHexStringLower(SHA256.HashData(list))[..12]);
        Directory.CreateDirectory(version);
        File.WriteAllBytes(Path.Combine(version, PackageManager.CONFIG_NAME), list);
    }

    private string At(string file) => Path.Combine(target, file);

    private PackageInfo Measure(PackageInfo package)
    {
        using var file = File.OpenRead(At(Packages + package.Path));
        (package.Size, package.Crc) = (checked((int)file.Length), PackageUtils.StreamCrc(file));
        return package;
    }
}
