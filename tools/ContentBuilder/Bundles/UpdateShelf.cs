using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine.Assets;

namespace ContentBuilder.Bundles;

/// <summary>
/// The next version of the game, for the sample server's hot update: the content as it is now, with that of content/update laid over it.
/// Bundles go by new names, which the version's own list leads to. Whatever has changed makes another version, or a game that knows the last
/// one would keep its list.
/// </summary>
public sealed class UpdateShelf(string folder, Publisher publisher)
{
    /// <summary>What the player reads.</summary>
    private const int Number = 2;
    private const string Root = "ClientRes/Android/", Scripts = "luascriptsbyte/luascriptsbyte_bundle", VersionFile = "version/hotversion";
    private const string Patches = "HotPatchScripts/hotpatchscripts_bundle";

    /// <summary>Beside the templates and settings, each of which has a bundle of its own.</summary>
    private static readonly string[] Written = [Scripts, "configbyte/configbyte_bundle", "pbdata/pbdata_bundle", "allshader", "common/materials"];

    private readonly Dictionary<string, byte[]> files = [];
    private readonly List<object> renamed = [];

    /// <summary>
    /// Scripts fit only the screens, tables and texts of the same day, so they all come together. What the builder draws, models and plays is
    /// large and stays as it was handed out.
    /// </summary>
    public static IEnumerable<Asset> PartOf(AssetIndex game, Sources sources)
    {
        var written = sources.Find("templates", ".json").Concat(sources.Find("assets", ".json")).Select(file => file.Name.ToLowerInvariant()).Concat(Written).ToHashSet();
        return game.Bundles.Where(bundle => written.Contains(bundle.Key) && PackageShelf.PlaceOf(BundleFolder.NameOf(bundle.Key)) is null)
            .SelectMany(bundle => bundle).Append(game.Manifest());
    }

    public static IEnumerable<Asset> NewerScripts(Sources sources) =>
        sources.Find("update/scripts", ".lua").Select(script => new Asset("LuaScriptsByte/" + Path.GetFileName(script.Name), "text", File.ReadAllBytes(script.File)) { Bundle = Scripts });

    /// <summary>What the compiler has made of update/patch, signed.</summary>
    public static Asset PatchOf(string assembly, Publisher publisher) =>
        new("HotPatchScripts/" + Path.GetFileNameWithoutExtension(assembly), "text", publisher.SignPatch(File.ReadAllBytes(assembly))) { Bundle = Patches };

    public void Fill(IEnumerable<Asset> changed)
    {
        foreach (var bundle in changed.Append(new Asset(VersionFile, "text", Encoding.UTF8.GetBytes($"b|{Number}|{Number}"))).GroupBy(asset => asset.Bundle, StringComparer.OrdinalIgnoreCase))
            Add(bundle.Key, bundle);
        var list = JsonSerializer.Serialize(new { type = "AssetBuildMd5Manifest", name = "ABMD5Manifest", fields = new { mList = renamed } });
        var version = $"{Number}-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(list)))[..8]}";
        var manifest = $"abmd5mainfest_{version}{BundleFolder.Ending}";
        files[Root + manifest] = Pack(manifest, [new Asset("ABMD5Manifest", "data", Encoding.UTF8.GetBytes(list))]);
        Save(Path.Combine(folder, version));
    }

    private void Add(string bundle, IEnumerable<Asset> assets)
    {
        var name = BundleFolder.NameOf(bundle);
        var content = Pack(name, assets);
        var file = $"{Root}{bundle.ToLowerInvariant()}_{Convert.ToHexStringLower(MD5.HashData(content))}{BundleFolder.Ending}";
        files[file] = content;
        renamed.Add(new { path = $"{Root}/{name}", md5Path = file });
    }

    private static byte[] Pack(string name, IEnumerable<Asset> assets)
    {
        using var stream = new MemoryStream();
        BundleWriter.Write(stream, name, assets.Select(asset => asset.ToEntry()));
        return stream.ToArray();
    }

    /// <summary>The shelf holds this version alone.</summary>
    private void Save(string version)
    {
        var list = new StringBuilder();
        foreach ((var name, var content) in files.OrderBy(file => file.Key, StringComparer.Ordinal))
            list.Append($"{Convert.ToHexStringLower(MD5.HashData(content))}|{name}|{content.Length}\n");
        if (File.Exists(Path.Combine(version, "listsetting")) && File.ReadAllText(Path.Combine(version, "listsetting")) == list.ToString() &&
            files.Keys.Append("listsetting.sig").All(file => File.Exists(Path.Combine(version, file)))) return;
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        foreach ((var name, var content) in files)
        {
            var file = Path.Combine(version, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }
        File.WriteAllBytes(Path.Combine(version, "listsetting.sig"), publisher.Sign(Encoding.UTF8.GetBytes(list.ToString())));
        // the last: with it the version is whole
        File.WriteAllText(Path.Combine(version, "listsetting"), list.ToString());
    }
}
