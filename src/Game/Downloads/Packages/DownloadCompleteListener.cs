/*
 * Turns the outcome of a package download into two optional callbacks, success or failure with
 * code and message, and ignores the other events.
 */
namespace Game.Downloads.Packages;

/// <summary>For those who only want to know how a package has ended.</summary>
public sealed class DownloadCompleteListener : IPackageDownloadReceiver, ISimpleObjectPoolItem
{
    public Action? OnSuccess;
    public Action<int, string>? OnFailed;

    void IPackageDownloadReceiver.OnSuccess(PackageDownloadHandler handler) => OnSuccess?.Invoke();
    void IPackageDownloadReceiver.OnFailed(PackageDownloadHandler handler, int errorCode, string message) => OnFailed?.Invoke(errorCode, message);
    void IPackageDownloadReceiver.OnStart(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnStop(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnPause(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnResume(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnProgressChanged(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnReceiveData(PackageDownloadHandler handler, ulong length) { }

    void ISimpleObjectPoolItem.OnSpwaned() { }

    /// <summary>
    /// A recycled listener must not call its former user when it serves another package. Clearing
    /// the delegates also stops the pool from keeping their targets alive.
    /// </summary>
    void ISimpleObjectPoolItem.OnRecycled() => (OnSuccess, OnFailed) = (null, null);
}
