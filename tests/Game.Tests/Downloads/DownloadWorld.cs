/*
 * Sets up what a download test needs: a running test world, a file server that answers one path
 * with Content, and the list into which the listener writes each event. NewDownload and LeavePart
 * both work on File, so a part left behind before the start is found by the download.
 */
using Game.Downloads;
using SampleServer.Files;

namespace Game.Tests.Downloads;

/// <summary>A world with a file server beside it that gives one file, and a list of what a download reports.</summary>
internal sealed class DownloadWorld : IDisposable
{
    public const string Path = "/big.ab";

    public DownloadWorld(int length = 300_000)
    {
        Content = new byte[length];
        // The length is the seed, so each run gets the same bytes, and varied bytes reveal a part
        // joined at the wrong place.
        new Random(length).NextBytes(Content);
        Server.Answer(Path, _ => Content);
    }

    public TestWorld World { get; } = new();
    public FileServer Server { get; } = new();
    public byte[] Content { get; }
    public List<string> Reports { get; } = [];
    public string File => System.IO.Path.Combine(World.Folder, "packages/big.ab");

    /// <summary>Where each request wanted to begin.</summary>
    public string[] Ranges => [.. Server.Requests.Select(request => request.Range)];

    /// <summary>
    /// InterruptRecovery lets the download go on from the part file. Without a saver given, the
    /// content goes to File, so two such downloads must not run at once.
    /// </summary>
    public HttpFileDownloader NewDownload(DownloadFileSaver? saver = null)
    {
        var download = new HttpFileDownloader(Server.Url + Path, saver ?? new DiskFileSaver(File)) { InterruptRecovery = true };
        Listen(download);
        return download;
    }

    public void Listen(DownloadHandler download) => download.AddReceiver(new DownloadHandlerReceiverListener
    {
        onStart = _ => Reports.Add("start"),
        onStop = _ => Reports.Add("stop"),
        onPause = _ => Reports.Add("pause"),
        onResume = _ => Reports.Add("resume"),
        onSuccess = _ => Reports.Add("success"),
        onFailed = (_, code, _) => Reports.Add("failed " + code),
    });

    /// <summary>What an earlier download has left behind.</summary>
    public void LeavePart(int length)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(File)!);
        // Beyond the end of the content the part is filled with zeros: 300,001 for a content of
        // 300,000 gives one byte too many.
        System.IO.File.WriteAllBytes(File + ".cache", [.. Content.Take(length), .. new byte[Math.Max(0, length - Content.Length)]]);
    }

    /// <summary>
    /// Ticks until the download is done, whether it succeeded or failed; the caller has to check
    /// which.
    /// </summary>
    public void RunToEnd(DownloadHandler download)
    {
        download.Start();
        World.RunUntil(() => download.IsDone);
    }

    public void Dispose()
    {
        World.Dispose();
        Server.Dispose();
    }
}
