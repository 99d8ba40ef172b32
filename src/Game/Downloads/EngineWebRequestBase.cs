/*
 * Runs a download as a single request that starts from byte 0 each time and hands its body to the
 * subclass at the end. OnDownloading lets Prepare set up the request, then sends it; Tick passes
 * on the growth in received bytes while it runs. OnRequestCompleted sorts out cancelled and failed
 * attempts, calls TakeOver and reports one result. The request stays available after success, so a
 * subclass can still read from it.
 */
namespace Game.Downloads;

/// <summary>A download by one web request of the engine, whose body is taken over when all of it has come.</summary>
public abstract class EngineWebRequestBase(string url, DownloadFileSaver? saver) : DownloadHandler(url, saver)
{
    private float lastProgress;
    private long lastReceiveLength;
    /// <summary>Another number for each attempt, and once more when it is cancelled.</summary>
    private int version;

    protected HttpRequest? engineWebRequest { get; private set; }

    public override bool SupportInterruptRecovery => false;
    /// <summary>
    /// Negative progress from the request is shown as 0, as is having no request.
    /// </summary>
    public override float Progress => engineWebRequest is { } request ? Math.Max(0, request.Progress) : 0;

    public override void Tick(float deltaTime)
    {
        base.Tick(deltaTime);
        lastProgress = Progress;
        if (engineWebRequest is { } request) ReportReceived(request);
    }

    public override void WriteDebugInfo(DebugInfoCollector collector)
    {
        base.WriteDebugInfo(collector);
        collector.Write($",progress:{lastProgress}");
    }

    protected abstract void Prepare(HttpRequest request);

    protected abstract void TakeOver(HttpRequest request);

    protected override void OnBeforeDownloading() { }

    protected override void OnDownloading(long startRange, DownloadResult onCompleted)
    {
        // Without an expected length, MostBytes is set to the largest long. startRange is not
        // used.
        var request = engineWebRequest = new("GET", Url) { MostBytes = ExpectTotalLength ?? long.MaxValue };
        var attempt = ++version;
        (lastProgress, lastReceiveLength) = (0, 0);
        DownloadedLength = 0;
        Prepare(request);
        request.Completed += () => OnRequestCompleted(request, attempt, onCompleted);
        request.Send();
    }

    protected override void OnAfterDownloading() { }

    protected override void OnCancelDownloading()
    {
        // Comes before Abort, so that a completion raised inside it finds another version and
        // reports Canceled.
        version++;
        engineWebRequest?.Abort();
        engineWebRequest = null;
    }

    private void OnRequestCompleted(HttpRequest request, int attempt, DownloadResult onCompleted)
    {
        if (attempt != version)
        {
            onCompleted(DownloadResultState.Canceled, 0, "");
            return;
        }
        // Counts the bytes that came after the last Tick.
        ReportReceived(request);
        if (PackageUtils.IsNetResultError(request))
        {
            onCompleted(DownloadResultState.Failed, DownloadErrorCode.NetError, request.Error ?? "");
            return;
        }
        // Only TakeOver is guarded. The success call stands outside, so an exception thrown by
        // onCompleted does not lead to a second result.
        try
        {
            TakeOver(request);
        }
        catch (IOException e)
        {
            onCompleted(DownloadResultState.Failed, DownloadErrorCode.WriteDiskDataException, "写入本地数据异常:" + e);
            return;
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
            onCompleted(DownloadResultState.Failed, DownloadErrorCode.DownloadingError, e.ToString());
            return;
        }
        onCompleted(DownloadResultState.Success, 0, "");
    }

    private void ReportReceived(HttpRequest request)
    {
        // Received is a running total: 300 at the last call and 500 now gives 200. A repeated call
        // without new bytes gives 0 and reports nothing.
        var growth = request.Received - lastReceiveLength;
        lastReceiveLength = request.Received;
        if (growth > 0) ReceiveData(growth);
    }
}
