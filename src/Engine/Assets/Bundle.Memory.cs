namespace Engine.Assets;

/// <summary>
/// What the assets take in memory, decoded. A few kilobytes can hold any number of zeros, and any number of assets may name
/// the same file.
/// </summary>
public sealed partial class Bundle
{
    private const long AlwaysHeld = 256L << 20;

    /// <summary>Smaller assets are not worth looking for whether somebody still has them.</summary>
    private const long Large = 1 << 20;

    /// <summary>Times as long as a search that was in vain: hundreds of assets may be refused in a row.</summary>
    private const int SearchPause = 10;

    private readonly Lock counting = new();
    private readonly Dictionary<string, long> sizes = [];

    /// <summary>Those that take something: thousands may be refused in a row, and each time all of these are looked at.</summary>
    private readonly HashSet<StoredAsset> holders = [];
    private readonly long mostHeld;
    private long held, nextSearch;

    /// <summary>What a file takes, as far as it is known without reading it.</summary>
    internal long SizeOf(string file)
    {
        lock (counting)
            return sizes.TryGetValue(file, out var size) ? size : archive.GetEntry(file)?.Length ?? 0;
    }

    /// <summary>Whoever names the file next need not read it to know that it is too large.</summary>
    internal void NoteSize(string file, long bytes)
    {
        lock (counting) sizes[file] = bytes;
    }

    /// <summary>Any thread. From now on the asset takes that much; throws, and it takes nothing, when the bundle has no more left.</summary>
    internal void Hold(StoredAsset asset, long bytes)
    {
        lock (counting)
        {
            held += bytes - asset.Held;
            asset.Held = bytes;
            if (bytes > 0) holders.Add(asset);
            else holders.Remove(asset);
            if (held <= mostHeld || HasLetGo()) return;
            held -= asset.Held;
            asset.Held = 0;
            holders.Remove(asset);
        }
        throw new InvalidDataException($"the assets of {Name} would take more than {mostHeld >> 20} MB");
    }

    /// <summary>Enough for what is held now. What was destroyed is found at once, what nobody refers to by a collection.</summary>
    private bool HasLetGo()
    {
        if (Recount() <= mostHeld) return true;
        if (Environment.TickCount64 < nextSearch) return false;
        var start = Environment.TickCount64;
        foreach (var asset in holders)
            if (asset.Held >= Large) asset.Loosen();
        GC.Collect();
        if (Recount() <= mostHeld) return true;
        var end = Environment.TickCount64;
        nextSearch = end + (end - start) * SearchPause;
        return false;
    }

    private static long MostHeld(long fileBytes) => AlwaysHeld + BundleIndex.Plausible(fileBytes);

    private long Recount()
    {
        holders.RemoveWhere(static asset =>
        {
            if (!asset.IsLetGo()) return false;
            asset.Held = 0;
            return true;
        });
        return held = holders.Sum(static asset => asset.Held);
    }
}
