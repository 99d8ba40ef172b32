/*
 * Hands the buffered body to WriteReceiveData in one call, so nothing is saved until the request
 * has come through without error.
 */
namespace Game.Downloads;

/// <summary>Saves the whole body at the end.</summary>
public sealed class EngineWebRequestDownloader(string url, DownloadFileSaver? saver = null) : EngineWebRequestBase(url, saver)
{
    protected override void Prepare(HttpRequest request) { }

    protected override void TakeOver(HttpRequest request)
    {
        var data = request.Data;
        WriteReceiveData(data, 0, data.Length);
    }
}
