namespace Engine.Assets;

/// <summary>
/// What the assets take in memory, decoded. A few kilobytes can hold any number of zeros, any number of assets may name
/// the same file, and a package may bring any number of bundles.
/// </summary>
public sealed partial class Bundle
{
    /// <summary>Beyond what the size of its file makes plausible: for one bundle, and for all open ones together.</summary>
    private const long AlwaysHeld = 256L << 20, HeldByAll = 768L << 20;

    /// <summary>Times as long as what was in vain: thousands of assets may be refused in a row.</summary>
    private const int VainPause = 10;

    private static readonly Lock Counting = new();
    private static readonly HashSet<Bundle> Holding = [];
    private static long beyondOfAll;

    private readonly Dictionary<(string File, string Kind), long> sizes = [], inVain = [];
    private readonly HashSet<StoredAsset> holders = [];
    private readonly long plausible;
    private long held, nextSearch;
    private (int Destroyed, int Collections) counted;

    /// <summary>Grows with each asset that was refused for want of room: it comes when there is some.</summary>
    public static int RefusedCount { get; private set; }

    private long Beyond => Math.Max(0, held - plausible);

    private bool HasRoom => Beyond == 0 || Beyond <= AlwaysHeld && beyondOfAll <= HeldByAll;

    /// <summary>
    /// What the asset takes, as far as it is known without reading its file. A broken file costs more for each other asset that
    /// has tried it in vain.
    /// </summary>
    internal long SizeOf(StoredAsset asset)
    {
        lock (Counting)
        {
            var size = sizes.TryGetValue(asset.Source, out var known) ? known : archive.GetEntry(asset.Source.File)?.Length ?? 0;
            return size + inVain.GetValueOrDefault(asset.Source) - asset.InVain;
        }
    }

    /// <summary>Whoever names the file next need not read it to know that it is too large.</summary>
    internal void NoteSize(StoredAsset asset, long bytes)
    {
        lock (Counting) sizes[asset.Source] = bytes;
    }

    /// <summary>Any thread. From now on the asset takes that much; throws, and it takes nothing, when there is no more room.</summary>
    internal void Hold(StoredAsset asset, long bytes)
    {
        string reason;
        lock (Counting)
        {
            Take(asset, bytes);
            if (HasRoom || bytes <= AlwaysHeld + plausible && HasLetGo()) return;
            reason = Beyond > AlwaysHeld ? $"the assets of {Name} would take more than {AlwaysHeld + plausible >> 20} MB" : "the assets of all open bundles would take too much";
            Take(asset, 0);
            RefusedCount++;
        }
        throw new InvalidDataException(reason);
    }

    /// <summary>Nothing came of what the asset holds.</summary>
    internal void GiveUp(StoredAsset asset)
    {
        lock (Counting)
        {
            inVain[asset.Source] = inVain.GetValueOrDefault(asset.Source) + asset.Held - asset.InVain;
            asset.InVain = asset.Held;
            Take(asset, 0);
        }
    }

    private void Take(StoredAsset asset, long bytes)
    {
        var before = Beyond;
        held += bytes - asset.Held;
        asset.Held = bytes;
        if (bytes > 0) holders.Add(asset);
        else holders.Remove(asset);
        if (IsClosed) return;
        beyondOfAll += Beyond - before;
        if (bytes > 0) Holding.Add(this);
    }

    /// <summary>Enough for what is held now. What was destroyed is found at once, what nobody refers to by a collection.</summary>
    private bool HasLetGo()
    {
        Bundle[] full = Beyond > AlwaysHeld ? [this] : [.. Holding];
        foreach (var bundle in full) bundle.Recount();
        if (HasRoom) return true;
        var start = Environment.TickCount64;
        if (start < full.Max(static bundle => bundle.nextSearch)) return false;
        foreach (var bundle in full)
            foreach (var asset in bundle.holders) asset.Loosen();
        GC.Collect();
        foreach (var bundle in full) bundle.Recount();
        if (HasRoom) return true;
        nextSearch = PauseSince(start);
        return false;
    }

    /// <summary>When to try again what was in vain since then. The clock counts whole milliseconds: less is none.</summary>
    internal static long PauseSince(long start)
    {
        var end = Environment.TickCount64;
        return end + Math.Max(0, end - start - 1) * VainPause;
    }

    /// <summary>Thousands of assets may hold something while thousands are refused: they are only looked at when one of them may have gone.</summary>
    private void Recount()
    {
        var now = (EngineObject.DestroyedCount, GC.CollectionCount(0));
        if (counted == now) return;
        counted = now;
        foreach (var asset in holders)
            if (asset.IsLetGo()) Take(asset, 0);
    }

    /// <summary>What the closed bundle has left behind is no longer its own.</summary>
    private void CountNoLonger()
    {
        lock (Counting)
        {
            beyondOfAll -= Beyond;
            Holding.Remove(this);
            IsClosed = true;
        }
    }
}
