/*
 * Hands each call on to the delegate of the matching name, if one is set, and drops OnReceiveData.
 */
namespace Game.Downloads;

/// <summary>For those who want to hear one or two things only.</summary>
public sealed class DownloadHandlerReceiverListener : IDownloadHandlerReceiver
{
    /// <summary>
    /// onStop also comes after onSuccess and after onFailed, so it does not tell by itself how the
    /// download ended; IsSuccessed does.
    /// </summary>
    public Action<DownloadHandler>? onStart, onStop, onPause, onResume, onSuccess, onProgressChanged;
    /// <summary>
    /// Comes only when the failure is final, not after an attempt that will be retried.
    /// </summary>
    public Action<DownloadHandler, int, string>? onFailed;

    public void OnStart(DownloadHandler handler) => onStart?.Invoke(handler);
    public void OnStop(DownloadHandler handler) => onStop?.Invoke(handler);
    public void OnPause(DownloadHandler handler) => onPause?.Invoke(handler);
    public void OnResume(DownloadHandler handler) => onResume?.Invoke(handler);
    public void OnFailed(DownloadHandler handler, int errorCode, string message) => onFailed?.Invoke(handler, errorCode, message);
    public void OnSuccess(DownloadHandler handler) => onSuccess?.Invoke(handler);
    public void OnProgressChanged(DownloadHandler handler) => onProgressChanged?.Invoke(handler);
    public void OnReceiveData(DownloadHandler handler, ulong length) { }
}
