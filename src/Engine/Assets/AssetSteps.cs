using System.Runtime.CompilerServices;

namespace Engine.Assets;

/// <summary>Reads assets and what they refer to ahead, and makes them into objects one by one, the referred ones first.</summary>
internal sealed class AssetSteps : ILoadSteps
{
    /// <summary>An index may name any number of assets. Those behind the last are read when they are needed.</summary>
    private const int MostFollowed = 65_536;

    private readonly List<StoredAsset> order = [];
    private readonly StoredAsset[] wanted;

    /// <summary>Else the bundle could let go of the first ones to make room for the last.</summary>
    private readonly List<EngineObject?> ready = [];
    private int next, followed;

    public AssetSteps(StoredAsset[] wanted)
    {
        this.wanted = wanted;
        var seen = new HashSet<StoredAsset>();
        foreach (var asset in wanted) Collect(asset, seen);
        foreach (var asset in order) asset.Read();
    }

    public bool IsDone => next == order.Count && Array.TrueForAll(wanted, a => Content(a).IsCompleted);

    public bool Advance()
    {
        if (next == order.Count || order[next].IsBeingRead) return false;
        ready.Add(order[next++].Make());
        return true;
    }

    public void Finish()
    {
        while (next < order.Count) ready.Add(order[next++].Make());
        foreach (var asset in wanted) Content(asset).Wait();
    }

    private static Task Content(StoredAsset asset) => (asset.Object as IContentAsset)?.LoadContent() ?? Task.CompletedTask;

    private void Collect(StoredAsset asset, HashSet<StoredAsset> seen)
    {
        if (!seen.Add(asset)) return;
        var present = asset.Object;
        if (present != null)
        {
            ready.Add(present);
            return;
        }
        foreach (var path in asset.Uses)
        {
            if (++followed > MostFollowed || !RuntimeHelpers.TryEnsureSufficientExecutionStack()) break;
            foreach (var used in Bundle.Everywhere(path))
            {
                followed++;
                Collect(used, seen);
            }
        }
        order.Add(asset);
    }
}
