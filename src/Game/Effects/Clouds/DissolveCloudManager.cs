/*
 * Keeps the clouds, which add and remove themselves, and updates them once a frame through a node
 * made on first use. Disabled clouds are updated too, since that is how they wait.
 */
namespace Game.Effects.Clouds;

/// <summary>Moves all clouds from one place.</summary>
public sealed class DissolveCloudManager
{
    private static readonly PerWorld<DissolveCloudManager?> _instance = new();

    public static DissolveCloudManager Instance
    {
        get
        {
            if (_instance.Value is { } known) return known;
            // Stored before the node is made, so that whoever asks meanwhile gets this manager.
            _instance.Value = new();
            if (!Application.IsQuitting) new Node(nameof(DissolveCloudSurpport)) { Persistent = true }.Add<DissolveCloudSurpport>();
            return _instance.Value;
        }
    }

    public List<DissolveCloud> DissolveClouds { get; } = [];

    public void AddCloud(DissolveCloud cloud)
    {
        if (!DissolveClouds.Contains(cloud)) DissolveClouds.Add(cloud);
    }

    public void RemoveCloud(DissolveCloud cloud) => DissolveClouds.Remove(cloud);

    public void CustomUpdate()
    {
        // By index, since a foreach would throw if the list changed during the walk.
        for (var i = 0; i < DissolveClouds.Count; i++) DissolveClouds[i].CustomUpdate();
    }
}
