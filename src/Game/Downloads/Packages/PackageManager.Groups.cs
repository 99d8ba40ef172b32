namespace Game.Downloads.Packages;

/// <summary>Groups of packages by name. Of an unknown one nothing is there and nothing happens.</summary>
public sealed partial class PackageManager
{
    private const int GroupConcurrentCount = 10;

    private readonly Dictionary<string, PackageGroup> groupMap = [];

    public void AddGroup(PackageGroup group) => groupMap.Add(group.Name, group);

    public PackageGroup? GetGroup(string name) => groupMap.GetValueOrDefault(name);

    /// <summary>"fair/music" is the group "music" below "fair".</summary>
    public PackageGroup? GetGroupByPath(string groupPath) => PackageGroup.FindByPath(groupPath, GetGroup);

    public bool IsGroupDownloaded(string name) => GetGroup(name)?.IsComplete ?? false;

    /// <summary>Always answers false: how it goes is told to the two calls.</summary>
    public bool TryLoadGroup(string name, Action? onCompleted, PackageGroup.ErrorDelegate? onError)
    {
        if (GetGroup(name) is not { } group) return false;
        (group.OnCompleted, group.OnError) = (onCompleted, onError);
        group.ConcurrentCount = GroupConcurrentCount;
        group.ErrorHandMethod = PackageGroup.DownloadFileErrorHandMethod.Confirm;
        group.Start();
        return false;
    }

    public void PauseGroupDownload(string name) => GetGroup(name)?.Pause();

    public void ResumeGroupDownload(string name) => GetGroup(name)?.Resume();

    public long GetGroupTotalSize(string name) => GetGroup(name)?.TotalLength ?? 0;

    public long GetGroupDownloadSize(string name) => GetGroup(name)?.DownloadedLength ?? 0;
}
