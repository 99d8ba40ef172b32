namespace Game.Downloads;

/// <summary>Hears what becomes of a download: on the main thread, except for the progress.</summary>
public interface IDownloadHandlerReceiver
{
    void OnStart(DownloadHandler handler);
    void OnStop(DownloadHandler handler);
    void OnPause(DownloadHandler handler);
    void OnResume(DownloadHandler handler);
    void OnFailed(DownloadHandler handler, int errorCode, string message);
    void OnSuccess(DownloadHandler handler);

    /// <summary>On any thread.</summary>
    void OnProgressChanged(DownloadHandler handler);

    /// <summary>At most once a frame.</summary>
    void OnReceiveData(DownloadHandler handler, ulong length);
}
