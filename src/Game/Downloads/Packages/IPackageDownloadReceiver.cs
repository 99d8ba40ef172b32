namespace Game.Downloads.Packages;

/// <summary>Hears what becomes of a package: on the main thread, except for the progress.</summary>
public interface IPackageDownloadReceiver
{
    void OnStart(PackageDownloadHandler handler);
    void OnStop(PackageDownloadHandler handler);
    void OnPause(PackageDownloadHandler handler);
    void OnResume(PackageDownloadHandler handler);
    void OnFailed(PackageDownloadHandler handler, int errorCode, string message);
    void OnSuccess(PackageDownloadHandler handler);

    /// <summary>On any thread.</summary>
    void OnProgressChanged(PackageDownloadHandler handler);
    void OnReceiveData(PackageDownloadHandler handler, ulong length);
}
