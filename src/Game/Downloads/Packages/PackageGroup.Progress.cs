/*
 * Works out how many packages and bytes of a group are there, for the group alone or with its
 * children added recursively. The properties answer at once, from the running counters while the
 * group is at work and otherwise by asking the package manager about each package. The Async
 * methods hand out one question per package or child, count the open answers in a captured local,
 * and call back when the last one is in.
 */
namespace Game.Downloads.Packages;

/// <summary>How much of the group is there. "Current group" leaves out the groups below it.</summary>
public sealed partial class PackageGroup
{
    /// <summary>Packages and bytes: those that are there, and all.</summary>
    public delegate void ProgressAnswer(int downloadedCount, int totalCount, long downloadedLength, long totalLength);

    public int CurrentGroupTotalCount => downloadInfoMap.Count;
    public int CurrentGroupDownloadedCount => IsAtWork ? downloadedCount : downloadInfoMap.Values.Count(packageManager.IsDownloaded);
    public int TotalCount => CurrentGroupTotalCount + children.Values.Sum(static child => child.TotalCount);
    public int DownloadedCount => CurrentGroupDownloadedCount + children.Values.Sum(static child => child.DownloadedCount);

    public long CurrentGroupTotalLength => totalLength;
    public long TotalLength => totalLength + children.Values.Sum(static child => child.TotalLength);
    public long DownloadedLength => CurrentGroupDownloadedLength + children.Values.Sum(static child => child.DownloadedLength);

    public long CurrentGroupDownloadedLength
    {
        get
        {
            if (!IsAtWork) return downloadInfoMap.Values.Where(packageManager.IsDownloaded).Sum(static package => (long)package.Size);
            // With everything there, the known total spares the sums and the locks below.
            if (CurrentGroupDownloadedCount == CurrentGroupTotalCount) return totalLength;
            long sum;
            lock (currentGroupLoadedMap) sum = currentGroupLoadedMap.Values.Sum(static package => (long)package.Size);
            // Finished packages count in full and running ones by what has arrived: two finished
            // ones of 100 bytes and one of 400 at half make 400.
            lock (locker) return sum + downloadingMap.Values.Sum(static proxy => proxy.DownloadedLength);
        }
    }

    public float CurrentGroupProgress => Share(CurrentGroupDownloadedLength, totalLength);
    /// <summary>
    /// Weighed by bytes and not averaged over the groups: 50 of 100 bytes here and 0 of 300 in a
    /// child give 0.125.
    /// </summary>
    public float Progress => Share(DownloadedLength, TotalLength);

    public void IsCurrentCompleteAsync(Action<bool> callback)
    {
        if (downloadState != DownloadState.None) callback(HasNothingLeft);
        else GetCurrentProgressAsync((there, all, _, _) => callback(there == all));
    }

    public void IsCompleteAsync(Action<bool> callback)
    {
        if (downloadState == DownloadState.None)
        {
            GetProgressAsync((there, all, _, _) => callback(there == all));
            return;
        }
        // The count is complete before the first child is asked, so a child that answers at once
        // cannot end the wait too early. A group without children has no answer to wait for and
        // calls back directly.
        var (left, isComplete) = (children.Count, true);
        if (left == 0) callback(HasNothingLeft);
        foreach (var child in (PackageGroup[])[.. children.Values]) child.IsCompleteAsync(answer =>
        {
            isComplete &= answer;
            if (--left == 0) callback(isComplete && HasNothingLeft);
        });
    }

    public void GetCurrentProgressAsync(ProgressAnswer? callback)
    {
        if (callback is null) return;
        var (left, there, thereLength) = (downloadInfoMap.Count, 0, 0L);
        // Without packages the loop below never runs, so the answer has to be given here, or a
        // parent would wait for it forever.
        if (left == 0) callback(0, 0, 0, 0);
        // The answers are brought to the main thread, so the shared counters need no lock. The
        // loop runs over a copy, as the map may change while answers come in.
        foreach (var package in (PackageInfo[])[.. downloadInfoMap.Values]) packageManager.IsDownloadedAsync(package, isThere => packageManager.MainThreadInvoke(() =>
        {
            if (isThere) (there, thereLength) = (there + 1, thereLength + package.Size);
            if (--left == 0) callback(there, CurrentGroupTotalCount, thereLength, totalLength);
        }));
    }

    public void GetProgressAsync(ProgressAnswer? callback)
    {
        if (callback is null) return;
        // One answer for the group's own packages and one for each child, so two children make 3.
        // It is set before the first question because Add may be called at once.
        var left = children.Count + 1;
        var (there, all, thereLength, allLength) = (0, 0, 0L, 0L);
        GetCurrentProgressAsync(Add);
        foreach (var child in (PackageGroup[])[.. children.Values]) child.GetProgressAsync(Add);

        void Add(int downloaded, int total, long downloadedBytes, long totalBytes)
        {
            (there, all, thereLength, allLength) = (there + downloaded, all + total, thereLength + downloadedBytes, allLength + totalBytes);
            if (--left == 0) callback(there, all, thereLength, allLength);
        }
    }

    /// <summary>Of nothing all is there.</summary>
    private static float Share(long part, long whole) => whole == 0 ? 1 : (float)part / whole;
}
