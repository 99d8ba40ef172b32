using System.Text;
using System.Text.Json;

namespace ContentBuilder.Bundles;

/// <summary>All assets by path, in any letter case; finds what is named and not there, and what each bundle needs.</summary>
public sealed class AssetIndex
{
    private readonly List<Asset> assets = [];
    private readonly ILookup<string, Asset> byPath;

    public AssetIndex(IEnumerable<Asset> all)
    {
        assets.AddRange(all.OrderBy(asset => asset.Path, StringComparer.Ordinal).ThenBy(asset => asset.Kind, StringComparer.Ordinal));
        byPath = assets.ToLookup(asset => asset.Path, StringComparer.OrdinalIgnoreCase);
    }

    public IReadOnlyList<Asset> All => assets;

    public IEnumerable<IGrouping<string, Asset>> Bundles => assets.GroupBy(asset => asset.Bundle.ToLowerInvariant());

    public bool Has(string path, string kind) => byPath[path].Any(asset => asset.Kind == kind);

    public IEnumerable<Asset> At(string path) => byPath[path];

    public Asset? Find(string path, string kind) => byPath[path].FirstOrDefault(asset => asset.Kind == kind);

    /// <summary><paramref name="written"/> names assets in the files where an author did, which may be parts of many others.</summary>
    public void CheckUses(IEnumerable<(string Place, string Asset)> written, Mistakes mistakes)
    {
        var places = written.ToLookup(found => found.Asset, found => found.Place);
        foreach (var asset in assets)
            foreach (var use in asset.Uses)
                if (!byPath.Contains(use))
                    foreach (var place in places[use].DefaultIfEmpty(asset.Place)) mistakes.Add(place, $"there is no asset {use}");
        foreach (var same in assets.GroupBy(asset => (asset.Path.ToLowerInvariant(), asset.Kind + (asset.Bundle == BundleFolder.BuiltIn))).Where(group => group.Count() > 1))
            mistakes.Add(same.First().Place, $"two assets of the kind {same.First().Kind} have this path");
    }

    /// <summary>What the game reads to know which bundles belong together.</summary>
    public Asset Manifest()
    {
        var records = Bundles.Where(bundle => bundle.Key != BundleFolder.BuiltIn).OrderBy(bundle => bundle.Key, StringComparer.Ordinal).Select(bundle => new
        {
            Name = BundleFolder.NameOf(bundle.Key),
            Needs = bundle.SelectMany(asset => asset.Uses).SelectMany(use => byPath[use]).Select(used => used.Bundle.ToLowerInvariant())
                .Where(needed => needed != bundle.Key && needed != BundleFolder.BuiltIn).Distinct().Order(StringComparer.Ordinal).Select(BundleFolder.NameOf).ToArray(),
        });
        var text = JsonSerializer.Serialize(new { type = "BundleManifest", name = "AssetBundleManifest", fields = new { Bundles = records } });
        return new Asset("AssetBundleManifest", "data", Encoding.UTF8.GetBytes(text)) { Bundle = BundleFolder.Manifest };
    }
}
