/*
 * Fetches the files of one DownloadTask with several background threads that share a queue.
 * Download stops what runs, fills the queue and starts the threads; each takes file after file
 * until the queue is empty, the download is stopped or another queue has taken its place. A file
 * that isn't there yet is opened for appending, filled from the server and then compared with its
 * sum; after a failure it goes back into the queue. Nothing is reported from here: the results go
 * into the task, whose lock also guards the stop flag and the measure of silence.
 */
using System.Collections.Concurrent;

namespace VantaSpace;

/// <summary>
/// The workers of one download. They go on with half files, check every file and try again; the game looks at the task to see
/// how far they are.
/// </summary>
public sealed class DownloadManager
{
    private const int BufferBytes = 8192;
    private const int TimeoutMs = 15000, ReadTimeoutMs = 5000;
    private const int RangeNotSatisfiable = 416;
    /// <summary>
    /// Limit for a file whose size the list doesn't know: 64 MiB, or 67,108,864 bytes.
    /// </summary>
    private const long MostUnlistedBytes = 64 << 20;
    private const int MostSilence = 60;
    /// <summary>Fewer within that time are as good as none; a slow line brings more.</summary>
    private const long LeastBytes = 100 * MostSilence;

    private static DownloadManager? instance;

    /// <summary>
    /// Also tells downloads apart: a worker keeps the queue it began with and ends when this is
    /// another one.
    /// </summary>
    private ConcurrentQueue<DownloadBean>? downloadQueue;
    private DownloadTask? currTask;
    private bool isStop;
    /// <summary>
    /// When LeastBytes last came together; heardSince holds the bytes since then. Both are touched
    /// under the task's lock.
    /// </summary>
    private double lastHeard;
    private long heardSince;

    public static DownloadManager Instance() => instance ??= new();

    public DownloadTask? GetTask() => currTask;

    /// <summary>Returns at once. Workers of an earlier task end.</summary>
    public void Download(DownloadTask? task)
    {
        if (task is null)
        {
            Log.e("任务为空！");
            return;
        }
        // No worker would ever count a file here, so success has to be set by hand.
        if (task.DownloadBeanList.Count == 0)
        {
            GameConsole.Info("没有需要下载的文件。");
            task.SetSuc(true);
            return;
        }
        // Has to come before currTask changes, since it takes the lock of the task that is ending.
        StopDownload();
        currTask = task;
        task.SetStop(false);
        task.SetSuc(false);
        task.SetError(false);
        task.SetMsg("");
        foreach (var repeated in task.DownloadBeanList.GroupBy(b => b.localPath).SelectMany(same => same.Skip(1)))
            Log.e(repeated.localPath + " 文件已存在列表中");

        lock (task.obj)
        {
            isStop = false;
            (lastHeard, heardSince) = (Clock.RealNow, 0);
            // A copy: the task's own list stays whole, because its length decides when all files
            // are done.
            downloadQueue = new(task.DownloadBeanList);
        }
        for (var i = 0; i < task.GetMaxThreadCount(); i++) new Thread(DownloadJob) { Name = "Thread-" + i, IsBackground = true }.Start();
    }

    public void StopDownload()
    {
        if (currTask is null) return;
        // Fail comes here with this lock already held; the same thread may enter it again.
        lock (currTask.obj)
        {
            isStop = true;
            downloadQueue = null;
        }
    }

    public bool isStoped()
    {
        if (currTask is null) return isStop;
        lock (currTask.obj) return isStop;
    }

    private void DownloadJob()
    {
        var task = currTask!;
        var queue = downloadQueue;
        // The next Download clears isStop again, so the comparison of the queues is what ends a
        // worker left from before.
        while (!isStoped() && queue is not null && ReferenceEquals(queue, downloadQueue) && queue.TryDequeue(out var bean))
        {
            try
            {
                Fetch(task, queue, bean);
            }
            catch (Exception e)
            {
                // Receive's failures are handled in Fetch. What arrives here, such as a folder
                // that can't be made, ends the whole task without another try.
                Log.e(e.ToString());
                Fail(task, bean.localPath + " 文件下载异常1");
            }
        }
        Log.i(Thread.CurrentThread.Name + "DownloadJob end");
    }

    private void Fetch(DownloadTask task, ConcurrentQueue<DownloadBean> queue, DownloadBean bean)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(bean.localPath)!);
        if (IsThere(bean))
        {
            Finish(task, bean);
            return;
        }
        // Kept until the stream is closed, because the file may have to be deleted afterwards.
        Exception? failure = null;
        using (var file = new FileStream(bean.localPath, FileMode.Append, FileAccess.Write, FileShare.Read))
        {
            // Bytes from an earlier try count as well. With 300 here and 200 more received before
            // a failure, TryAgainLater takes off 500 and the next try adds 500 again.
            task.AddDownloadSize(file.Length);
            try
            {
                Receive(task, bean, file);
            }
            catch (Exception e)
            {
                failure = e;
            }
        }
        if (failure is not null) TryAgainLater(task, queue, bean, failure);
        else if (!isStoped()) Check(task, queue, bean);
    }

    /// <summary>Removes what cannot be continued.</summary>
    private static bool IsThere(DownloadBean bean)
    {
        if (new FileInfo(bean.localPath) is not { Exists: true } file || file.Length < bean.size) return false;
        // With size 1000, a file of 400 bytes was left above to be continued, one of 1000 needs
        // the right sum, and one of 1200 is deleted. Without a size the sum alone decides.
        if ((file.Length == bean.size || !HasSize(bean)) && HasRightSum(bean)) return true;
        file.Delete();
        return false;
    }

    /// <summary>Else the list doesn't know it.</summary>
    private static bool HasSize(DownloadBean bean) => bean.size >= 1;

    private static bool HasRightSum(DownloadBean bean) => VantaUtils.GetMD5HashFromFile(bean.localPath) == bean.md5.ToLowerInvariant();

    /// <summary>Appends what is missing, and no more, whatever the server sends: the sum decides.</summary>
    private void Receive(DownloadTask task, DownloadBean bean, FileStream file)
    {
        using var download = new HttpDownload(bean.url, file.Length, HasSize(bean) ? bean.size : null, TimeoutMs, ReadTimeoutMs);
        var buffer = new byte[BufferBytes];
        var begun = Clock.RealNow;
        int count;
        // Never asks for more than is missing: with size 20000 and 8000 here, full reads bring
        // 8192 and then 3808 bytes.
        for (var left = (HasSize(bean) ? bean.size : MostUnlistedBytes) - file.Length; (count = download.Read(buffer.AsSpan(0, (int)Math.Min(left, BufferBytes)))) > 0; left -= count)
        {
            file.Write(buffer, 0, count);
            task.AddDownloadSize(count);
            Hear(task, count);
            // Leaves without an exception: Fetch then neither checks nor retries, and the half
            // file stays for a later download.
            if (isStoped())
            {
                Log.i($"线程{Thread.CurrentThread.Name}已被停止。");
                task.SetStop(true);
                return;
            }
            // the files before may have taken long to check, with nothing to hear
            if (IsSilent(task) && Clock.RealNow - begun >= MostSilence) throw new HttpFailure(0, $"next to nothing has come for {MostSilence} s");
        }
        // Counts as a failure of the line, so the half file is continued. A short file from a
        // complete answer goes on to Check instead.
        if (file.Length < bean.size && !download.IsComplete) throw new HttpFailure(0, "the answer has ended early");
    }

    /// <summary>Failures of the line count for the whole task, all others for the file.</summary>
    private void TryAgainLater(DownloadTask task, ConcurrentQueue<DownloadBean> queue, DownloadBean bean, Exception failure)
    {
        Log.i($"{bean.url}: {failure.Message}");
        // With 3 retries the fourth such failure ends the task. Wrong sums use up the same number.
        if (failure is not HttpFailure && bean.retryCount < 1)
        {
            Fail(task, bean.localPath + " 文件下载异常1");
            return;
        }
        if (failure is HttpFailure && IsOneTooMany(task, bean)) return;
        // The length must be read before the file may be deleted.
        task.ReduceDownloadSize(new FileInfo(bean.localPath).Length);
        // The server's file is shorter than what is here: only a new beginning helps.
        if (failure is HttpFailure { Status: RangeNotSatisfiable }) File.Delete(bean.localPath);
        // This worker goes on with its loop, so the file is taken up again even when the others
        // have already ended.
        queue.Enqueue(failure is HttpFailure ? bean : WithOneTryLess(bean));
    }

    private bool IsOneTooMany(DownloadTask task, DownloadBean bean)
    {
        lock (task.obj)
        {
            // Successes don't lower this count.
            task.AddWebExceptionCount(1);
            if (!task.IsWebException() && !IsSilent(task)) return false;
            Fail(task, bean.localPath + "网络异常");
            return true;
        }
    }

    private void Finish(DownloadTask task, DownloadBean bean)
    {
        // A finished file counts as a full measure, so files that were already here also restart
        // the clock.
        Hear(task, LeastBytes);
        task.AddFileCount(1, bean);
    }

    /// <summary>All workers share the line, so they are measured together.</summary>
    private void Hear(DownloadTask task, long count)
    {
        lock (task.obj)
        {
            // Three blocks of 2000 bytes reach 6000 and restart the clock; 50 bytes a second bring
            // only 3000 in 60 seconds.
            heardSince += count;
            if (heardSince >= LeastBytes) (lastHeard, heardSince) = (Clock.RealNow, 0);
        }
    }

    private bool IsSilent(DownloadTask task)
    {
        lock (task.obj) return Clock.RealNow - lastHeard >= MostSilence;
    }

    private static DownloadBean WithOneTryLess(DownloadBean bean) => new(bean.url, bean.localPath, bean.md5, bean.name, bean.size, bean.retryCount - 1);

    private void Check(DownloadTask task, ConcurrentQueue<DownloadBean> queue, DownloadBean bean)
    {
        if (HasRightSum(bean))
        {
            Finish(task, bean);
            return;
        }
        var reason = bean.localPath + " MD5不正确";
        Log.e(reason);
        // A wrong sum doesn't show where the error lies, so the file begins anew.
        File.Delete(bean.localPath);
        if (bean.retryCount < 1)
        {
            Fail(task, reason);
            return;
        }
        task.ReduceDownloadSize(bean.size);
        queue.Enqueue(WithOneTryLess(bean));
    }

    private void Fail(DownloadTask task, string reason)
    {
        // Held throughout, so nobody sees the error before its message is set.
        lock (task.obj)
        {
            task.SetError(true);
            task.SetMsg(reason);
            task.SetStop(true);
            // A late worker of an earlier task must not stop the present one.
            if (ReferenceEquals(task, currTask)) StopDownload();
        }
    }
}
