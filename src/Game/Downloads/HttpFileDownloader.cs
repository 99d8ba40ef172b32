/*
 * Downloads a file with blocking reads on a thread-pool thread, within the byte grants it gets
 * from GetLoadBuffer. Download opens the connection at the requested offset and turns exceptions
 * into an Outcome; Read checks the answer and then loops over read, write and count. Cancelling
 * only changes state, which Read checks before it begins and after each read. The result goes to
 * onCompleted once the connection is closed and the unused grant has been given back.
 */
namespace Game.Downloads;

/// <summary>Reads on a pool thread, keeps to the speed limit, and goes on where a broken download has stopped.</summary>
public sealed class HttpFileDownloader(string url, DownloadFileSaver? saver = null) : DownloadHandler(url, saver)
{
    private const int RangeNotSatisfiable = 416;

    /// <summary>What may still be read without another question.</summary>
    private int share;

    public override bool IsUseBuffer => true;
    public override bool SupportInterruptRecovery => true;

    protected override void OnBeforeDownloading() { }

    protected override void OnDownloading(long startRange, DownloadResult onCompleted) => ThreadPool.QueueUserWorkItem(_ =>
    {
        var (result, code, message, isUseless) = Download(startRange);
        onCompleted(result, code, message, isUseless);
    });

    protected override void OnAfterDownloading() { }

    /// <summary>The thread that reads looks at the state.</summary>
    protected override void OnCancelDownloading() { }

    private static Outcome Failed(int code, string message, bool isUseless = false) => new(DownloadResultState.Failed, code, message, isUseless);

    private static Outcome WrongStart(long startRange) => Failed(DownloadErrorCode.NetError, "请求断点续传位置错误:" + startRange, isUseless: true);

    private Outcome Download(long startRange)
    {
        try
        {
            DownloadedLength = startRange;
            // Converted to whole seconds first, then to milliseconds: 2.9 would become 2000.
            var timeout = (int)AsyncDownloadTimeout * 1000;
            using var download = new HttpDownload(Url, startRange, null, timeout, timeout, keepAlive: false);
            return Read(download, startRange);
        }
        catch (HttpFailure e)
        {
            // The server has nothing at that offset, so the saved part is reported as useless;
            // other HTTP failures leave it usable.
            return e.Status == RangeNotSatisfiable ? WrongStart(startRange) : Failed(DownloadErrorCode.NetError, e.ToString());
        }
        catch (Exception e)
        {
            return Failed(DownloadErrorCode.NetError, $"网络异常:{Url}\n{e}");
        }
        finally
        {
            // Runs on each way out. Bytes granted but not read go back, and share is cleared so
            // that the next attempt does not spend them.
            GiveBack(share);
            share = 0;
        }
    }

    private Outcome Read(HttpDownload download, long startRange)
    {
        // The download may have been cancelled while it waited for a pool thread or a connection.
        if (state == DownloadState.CancelDownloading) return Outcome.Canceled;
        if (download.Length == 0) return Failed(DownloadErrorCode.NetError, "网络返回数据长度为0:" + Url);
        // Data from another offset must not be appended to what is saved.
        if (download.Start != startRange) return WrongStart(startRange);
        // Length covers only this answer: start 100 plus 400 makes 500, and the expected length is
        // compared with that whole.
        TotalLength = startRange + download.Length;
        if (ExpectTotalLength is { } expected && expected != TotalLength)
            return Failed(DownloadErrorCode.NetError, $"请求数据长度跟实际长度不相符:[{expected},{TotalLength}]\n{Url}");

        var buffer = Array.Empty<byte>();
        while (DownloadedLength != TotalLength)
        {
            // what has been granted counts, so all of it is read before the next question
            if (share == 0) GetLoadBuffer(isRead: true, out buffer, out share);
            // A read may bring less than was granted: of 1000, 600 may come, and the next round
            // asks for the other 400. The buffer can be filled from 0 again because its bytes have
            // been written by then.
            var count = download.Read(buffer.AsSpan(0, share));
            // The connection ended early; the length check after the loop turns this into a
            // failure.
            if (count == 0) break;
            // Subtracted before the cancel check, so that bytes already read are not given back.
            share -= count;
            if (state == DownloadState.CancelDownloading) return Outcome.Canceled;
            // Has its own catch, because the outer one would report a disk error as a network
            // error.
            try
            {
                WriteReceiveData(buffer, 0, count);
            }
            catch (Exception e)
            {
                return Failed(DownloadErrorCode.WriteDiskDataException, "写入本地数据异常:" + e);
            }
            ReceiveData(count);
        }
        if (DownloadedLength == TotalLength) return Outcome.Success;
        return Failed(DownloadErrorCode.DownReadError,
            $"文件流读取异常，长度不匹配:{Url}\n{DownloadedLength}/{TotalLength}\nrange:{startRange},contentLength:{download.Length}", isUseless: true);
    }

    /// <param name="IsUseless">What has been saved so far cannot be gone on with.</param>
    private readonly record struct Outcome(DownloadResultState Result, int Code = 0, string Message = "", bool IsUseless = false)
    {
        public static Outcome Success => new(DownloadResultState.Success);
        public static Outcome Canceled => new(DownloadResultState.Canceled);
    }
}
