namespace Engine.Assets;

/// <summary>Which bundles exist and what each needs. The content builder writes it.</summary>
public sealed class BundleManifest : DataAsset
{
    public BundleRecord[] Bundles = [];

    private Dictionary<string, BundleRecord>? byName;

    /// <summary>All bundles that <paramref name="bundle"/> needs, also indirectly; each stands before those that need it.</summary>
    public string[] Dependencies(string bundle)
    {
        byName ??= Bundles.ToDictionary(b => b.Name);
        var found = new List<string>();
        var seen = new HashSet<string> { bundle };
        Collect(bundle, found, seen);
        return [.. found];
    }

    /// <summary>The bundles that exist in several forms, each as "base.variant".</summary>
    public string[] NamesWithVariant() => [.. Bundles.Where(b => b.Variant.Length > 0).Select(b => b.Name)];

    private void Collect(string bundle, List<string> found, HashSet<string> seen)
    {
        if (!byName!.TryGetValue(bundle, out var record)) return;
        foreach (var needed in record.Needs)
        {
            if (!seen.Add(needed)) continue;
            Collect(needed, found, seen);
            found.Add(needed);
        }
    }
}
