/*
 * Downloads a URL through an engine web request and can continue from a given byte. OnDownloading
 * opens a numbered attempt and sends the request; OnPiece copies what arrives into pooled streams
 * and queues them. One static background thread, woken by pieceHasCome, runs ThreadForWrite for
 * each download registered in operateList, which writes the queued pieces in order. When the
 * request has completed, that thread reports success only after the queue is empty. Cancelling
 * changes version, so later callbacks of the old attempt are recognised, and Report hands out a
 * single result per attempt.
 */
using System.Collections.Concurrent;
using System.Globalization;

namespace Game.Downloads;

/// <summary>A web request of the engine whose pieces are written by one thread that serves all downloads of this kind.</summary>
public sealed class EngineWebDownloader(string url, DownloadFileSaver? saver = null) : DownloadHandler(url, saver)
{
    private const int PartialContent = 206, RangeNotSatisfiable = 416;

    /// <summary>
    /// Holds a download from OnBeforeDownloading to OnAfterDownloading; outside that span the
    /// writer thread does not visit it.
    /// </summary>
    private static readonly SafeOperateDict<int, Action> operateList = [];
    private static readonly SimpleObjectPool<MemoryStream> memoryStreamPool = new(2);
    private static readonly AutoResetEvent pieceHasCome = new(false);

    private readonly ConcurrentQueue<MemoryStream> memoryStreams = new();
    /// <summary>Held while pieces are written, and by whoever ends the attempt.</summary>
    private readonly Lock writing = new();
    private HttpRequest? engineWebRequest;
    private DownloadResult? onLoadCompleted;
    /// <summary>
    /// Raised by each start and each Abandon. Callbacks compare their captured attempt with it;
    /// counting begins at 1, which leaves 0 free for openAttempt.
    /// </summary>
    private int version;
    /// <summary>The attempt whose end has not been reported; 0: none, and what still comes is dropped.</summary>
    private int openAttempt;
    /// <summary>All has come, but not all has been written.</summary>
    private bool isComple;

    /// <summary>The thread outlives the download that happens to be the first, and takes nothing over from it.</summary>
    static EngineWebDownloader() => new Thread(WriteForever) { IsBackground = true, Name = "web downloads" }.UnsafeStart();

    public override bool SupportInterruptRecovery => true;

    /// <summary>Queues one piece.</summary>
    public void WantWriteReceiveData(byte[] buffer, int position, int length) => Queue(buffer.AsSpan(position, length));

    protected override void OnBeforeDownloading() => operateList.TryAdd(Id, ThreadForWrite);

    protected override void OnDownloading(long startRange, DownloadResult onCompleted)
    {
        var attempt = ++version;
        var request = engineWebRequest = new("GET", Url) { TimeoutSeconds = (int)AsyncDownloadTimeout };
        // With startRange 100 the header is "bytes=100-", everything from offset 100 to the end.
        if (startRange > 0) request.SetHeader("Range", $"bytes={startRange}-");
        DownloadedLength = startRange;
        request.ToChunks(piece => OnPiece(request, attempt, startRange, piece));
        request.Completed += () => OnRequestCompleted(request, attempt, startRange);
        // Taking the lock waits out a running write. Leftovers of an earlier attempt are dropped
        // and the new one is opened before Send, so no old piece lands in the new data and no
        // callback finds its attempt still closed.
        lock (writing)
        {
            DropPieces();
            (openAttempt, onLoadCompleted, isComple) = (attempt, onCompleted, false);
        }
        request.Send();
    }

    /// <summary>What is still on its way belongs to nobody.</summary>
    protected override void OnAfterDownloading()
    {
        Abandon();
        operateList.Remove(Id);
    }

    protected override void OnCancelDownloading() => Abandon();

    private static void WriteForever()
    {
        while (true)
        {
            // Several signals during one pass merge into one. That loses nothing, because a pass
            // empties each queue and a signal set meanwhile causes one more pass.
            pieceHasCome.WaitOne();
            foreach (var (_, write) in operateList) write();
        }
    }

    private void Abandon()
    {
        // Raised before Abort, so that a completion raised from within Abort already counts as
        // cancelled.
        version++;
        engineWebRequest?.Abort();
        engineWebRequest = null;
    }

    private void OnPiece(HttpRequest request, int attempt, long startRange, ReadOnlyMemory<byte> piece)
    {
        if (attempt != version) return;
        // A server that ignores the range answers with the whole body. Appending that to the saved
        // part would corrupt the file, so the attempt fails and the saved part is marked useless.
        if (startRange > 0 && request.Status != PartialContent)
        {
            Report(DownloadResultState.Failed, DownloadErrorCode.NetError, "请求断点续传位置错误:" + startRange, isUseless: true);
            return;
        }
        // The header of a partial answer counts only the rest: startRange 100 and a length of 400
        // give a total of 500. If it is missing or unreadable, TotalLength stays 0.
        if (TotalLength == 0 && long.TryParse(request.GetHeader("Content-Length"), CultureInfo.InvariantCulture, out var length)) TotalLength = startRange + length;
        Queue(piece.Span);
    }

    private void Queue(ReadOnlySpan<byte> piece)
    {
        var stream = memoryStreamPool.Spwan();
        // Rewinds without truncating, so older bytes may remain behind the new piece; Position
        // after the write marks where the piece ends.
        stream.Position = 0;
        stream.Write(piece);
        memoryStreams.Enqueue(stream);
        pieceHasCome.Set();
    }

    private void OnRequestCompleted(HttpRequest request, int attempt, long startRange)
    {
        // The attempt has already been reported, for example after a failed write.
        if (openAttempt != attempt) return;
        if (attempt != version)
        {
            Report(DownloadResultState.Canceled, 0, "");
            return;
        }
        if (PackageUtils.IsNetResultError(request))
        {
            Report(DownloadResultState.Failed, DownloadErrorCode.NetError, request.Error ?? "", startRange > 0 && request.Status == RangeNotSatisfiable);
            return;
        }
        // Success is left to the writer thread, since pieces may still be queued. The signal is
        // needed even if no further piece comes.
        lock (writing) isComple = true;
        pieceHasCome.Set();
    }

    private void ThreadForWrite()
    {
        try
        {
            lock (writing)
            {
                if (openAttempt == 0) DropPieces();
                while (memoryStreams.TryDequeue(out var stream))
                {
                    // Position, not Length: a stream that once held 1000 bytes and now holds a
                    // piece of 300 has Position 300 but Length 1000.
                    var length = (int)stream.Position;
                    WriteReceiveData(stream.GetBuffer(), 0, length);
                    ReceiveData(length);
                    memoryStreamPool.Recycle(stream);
                }
                if (!isComple) return;
            }
            // Reported after the lock is released, so the callback does not run while pieces are
            // locked out.
            Report(DownloadResultState.Success, 0, "");
        }
        catch (IOException e)
        {
            Report(DownloadResultState.Failed, DownloadErrorCode.WriteDiskDataException, "写入本地数据异常:" + e);
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
            Report(DownloadResultState.Failed, DownloadErrorCode.DownloadingError, e.ToString());
        }
    }

    /// <summary>Once for each attempt.</summary>
    private void Report(DownloadResultState result, int code, string message, bool isUseless = false)
    {
        DownloadResult? call;
        lock (writing)
        {
            // Callback and attempt are taken and cleared in one locked step; a second caller gets
            // null and reports nothing.
            call = onLoadCompleted;
            (openAttempt, onLoadCompleted, isComple) = (0, null, false);
        }
        call?.Invoke(result, code, message, isUseless);
    }

    private void DropPieces()
    {
        while (memoryStreams.TryDequeue(out var stream)) memoryStreamPool.Recycle(stream);
    }
}
