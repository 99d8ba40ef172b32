/*
 * Takes in what the download handlers report while packages are fetched. Success and failure
 * change the group's lists under locker, because Start, Stop and Tick work on the same lists.
 * Progress and received bytes only touch a volatile flag and an atomic counter without the lock,
 * and Tick turns these into events. These reports also go to the parent, and a failure climbs on
 * from there to the topmost group.
 */
namespace Game.Downloads.Packages;

/// <summary>What the group hears of its packages and of the groups below it.</summary>
public sealed partial class PackageGroup : IPackageDownloadReceiver
{
    public void OnChildSuccess(PackageDownloadHandler handler) => downloadProgressChanged = true;

    public void OnChildProgressChanged() => downloadProgressChanged = true;

    public void OnChildReceiveData(long length) => Interlocked.Add(ref downloadedLengthCache, length);

    /// <summary>Every group above the failed package hears of it, and each follows its own rule.</summary>
    public void OnClildOnFailed(PackageGroup group, PackageDownloadHandler handler, int errorCode, string errorMessage)
    {
        // Stop reaches the groups below as well, so under a rule other than None one failure deep
        // in the tree halts this whole branch.
        lock (locker)
        {
            if (ErrorHandMethod != DownloadFileErrorHandMethod.None) Stop();
            Report(handler, errorCode, errorMessage);
        }
    }

    void IPackageDownloadReceiver.OnSuccess(PackageDownloadHandler handler)
    {
        lock (locker)
        {
            if (handler.Package is not { } package) return;
            if (downloadingMap.Remove(package.Path, out var proxy)) SimpleObjectPool<PackageDownloadHandlerProxy>.Global.Recycle(proxy);
            downloadedCount++;
            lock (currentGroupLoadedMap) currentGroupLoadedMap.TryAdd(package.Path, package);
            downloadProgressChanged = true;
            parent?.OnChildSuccess(handler);
        }
    }

    void IPackageDownloadReceiver.OnFailed(PackageDownloadHandler handler, int errorCode, string message)
    {
        lock (locker)
        {
            // After Stop the package stays in downloadingMap, so the group counts as unfinished
            // until Start clears the map and asks again.
            if (ErrorHandMethod != DownloadFileErrorHandMethod.None) Stop();
            else if (handler.Package is { } package && downloadingMap.Remove(package.Path, out var proxy))
            {
                proxy.Stop();
                // RequestNext takes from the end, so index 0 comes last: with A and B waiting, a
                // failed C gives C, A, B, and B is fetched next.
                waitDownloadList.Insert(0, package);
                waitDownloadMap[package.Path] = package;
            }
            Report(handler, errorCode, message);
        }
    }

    void IPackageDownloadReceiver.OnProgressChanged(PackageDownloadHandler handler)
    {
        downloadProgressChanged = true;
        parent?.OnChildProgressChanged();
    }

    void IPackageDownloadReceiver.OnReceiveData(PackageDownloadHandler handler, ulong length)
    {
        Interlocked.Add(ref downloadedLengthCache, (long)length);
        parent?.OnChildReceiveData((long)length);
    }

    void IPackageDownloadReceiver.OnStart(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnStop(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnPause(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnResume(PackageDownloadHandler handler) { }

    private void Report(PackageDownloadHandler handler, int errorCode, string message)
    {
        // Path and url are read now because the action runs later, when the handler may have
        // changed.
        var (path, url) = (handler.Package?.Path ?? "", handler.Url);
        packageManager.MainThreadDelayInvoke(() => OnError?.Invoke(errorCode, message, path, url));
        parent?.OnClildOnFailed(this, handler, errorCode, message);
    }
}
