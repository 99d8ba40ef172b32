namespace Game.Downloads;

/// <summary>Opens what has come as a bundle and saves nothing.</summary>
public sealed class EngineWebRequestABDownloader(string url, DownloadFileSaver? saver = null) : EngineWebRequestBase(url, saver)
{
    public Bundle? DownloadedDatas => engineWebRequest?.Bundle;

    protected override void Prepare(HttpRequest request) => request.ToBundle();

    protected override void TakeOver(HttpRequest request) { }
}
