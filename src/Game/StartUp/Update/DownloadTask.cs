/*
 * Keeps the state of one download between the threads that fetch and the code that reports.
 * Workers add bytes, finished files and failures; the reader asks whether a report is due, takes
 * the speed and hands out finished files one at a time. Speed and progress are measured against
 * the last report, so its size and time must be set after they have been read. Of the callbacks
 * only the one for a single file is called here; the others are merely held for the reader.
 */
namespace VantaSpace;

/// <summary>What one download of many files is to do and how far it is. Workers write it, the game reads it, both under its lock.</summary>
public sealed class DownloadTask(
    string taskId, string saveDir, List<DownloadBean> downloadBeanList,
    DownloadTask.OnDownloadSuc? onDownloadSuc, DownloadTask.OnDownloadIng? onDownloadIng,
    DownloadTask.OnDownloadError? onDownloadError, DownloadTask.OnDownloadFileSuc? onDownloadFileSuc, int maxThreadCount)
{
    /// <summary>
    /// 30 failures of the line are borne; the 31st is too many.
    /// </summary>
    private const int MostWebExceptions = 30;
    private const int MostSpeeds = 100;
    /// <summary>
    /// Of 100,000,000 bytes this is 50,000.
    /// </summary>
    private const float LeastProgress = 0.0005f;
    private const long MostMilliseconds = 1000;

    /// <summary>
    /// Finished files not yet told of, oldest first. downloadedCount counts the told ones too.
    /// </summary>
    private readonly List<DownloadBean> downSuccessList = [];
    private readonly Queue<long> speeds = new();
    /// <summary>
    /// Summed once. A file of unknown size adds 0.
    /// </summary>
    private readonly long totalSize = downloadBeanList.Sum(b => b.size);
    private bool isStop, isSuc, isError, callbacked;
    private string msg = "";
    /// <summary>
    /// downloadedSize includes what half files already held, and falls when a file has to be tried
    /// again.
    /// </summary>
    private long downloadedSize, lastCallbackSize, lastCallbackTimeStamp;
    private int downloadedCount, webExceptionCount, downloadType;

    public delegate void OnDownloadSuc(string filePath);
    public delegate void OnDownloadIng(long downloadedSize, long totalSize, long downloadCount, long totalCount, long speed);
    public delegate void OnDownloadError(string msg);
    public delegate void OnDownloadFileSuc(DownloadBean bean);

    public string TaskId => taskId;
    public List<DownloadBean> DownloadBeanList => downloadBeanList;
    public OnDownloadSuc? Suc => onDownloadSuc;
    public OnDownloadIng? Ing => onDownloadIng;
    public OnDownloadError? Error => onDownloadError;

    /// <summary>
    /// DownloadManager guards its own state with it too and calls the setters while holding it,
    /// which works because a thread may enter its lock again.
    /// </summary>
    internal Lock obj { get; } = new();

    public string GetSaveDir() => saveDir;
    public int GetMaxThreadCount() => maxThreadCount;
    public void SetDownloadType(int type) => Set(ref downloadType, type);
    public int GetDownloadType() => Get(ref downloadType);

    public void SetSuc(bool state) => Set(ref isSuc, state);
    public void SetError(bool state) => Set(ref isError, state);
    public void SetStop(bool state) => Set(ref isStop, state);
    public void SetMsg(string text) => Set(ref msg, text);
    public bool IsSuc() => Get(ref isSuc);
    public bool IsError() => Get(ref isError);
    public bool IsStop() => Get(ref isStop);
    public string GetMsg() => Get(ref msg);
    public void SetCallbacked() => Set(ref callbacked, true);
    public bool IsCallbacked() => Get(ref callbacked);

    public long GetTotalSize() => totalSize;
    public long GetTotalCount() => downloadBeanList.Count;
    public long GetDownloadCount() => Get(ref downloadedCount);
    /// <summary>
    /// Files of unknown size add bytes but nothing to the total: 1200 received of 1000 is told as
    /// 1000.
    /// </summary>
    public long GetDownloadedSize() => Math.Min(Get(ref downloadedSize), totalSize);
    public long GetLastCallbackSize() => Get(ref lastCallbackSize);
    public void SetLastCallbackSize(long size) => Set(ref lastCallbackSize, size);
    public long GetLastCallbackTimeStamp() => Get(ref lastCallbackTimeStamp);
    public void SetLastCallbackTimeStamp(long time) => Set(ref lastCallbackTimeStamp, time);

    /// <summary>The last file makes the task succeed.</summary>
    public void AddFileCount(int count, DownloadBean? bean)
    {
        lock (obj)
        {
            // Counting and comparing under one lock lets the worker with the last file see the
            // full count. Without a bean the file counts but isn't told of later.
            downloadedCount += count;
            if (bean is not null) downSuccessList.Add(bean);
            if (downloadedCount == downloadBeanList.Count) isSuc = true;
        }
    }

    public void AddDownloadSize(long size)
    {
        lock (obj) downloadedSize += size;
    }

    public void ReduceDownloadSize(long size)
    {
        lock (obj) downloadedSize = Math.Max(0, downloadedSize - size);
    }

    public void AddWebExceptionCount(int count)
    {
        lock (obj) webExceptionCount += count;
    }

    public bool IsWebException() => Get(ref webExceptionCount) > MostWebExceptions;

    public bool isHaveFinishFileOperation()
    {
        lock (obj) return downSuccessList.Count > 0;
    }

    /// <summary>Tells of one finished file.</summary>
    public void operationFinishFile()
    {
        lock (obj)
        {
            if (onDownloadFileSuc is null || downSuccessList.Count == 0) return;
            var bean = downSuccessList[0];
            // Taken out before the call, so a callback that throws doesn't get the same file
            // again.
            downSuccessList.RemoveAt(0);
            // Runs on the caller's thread under the lock; workers that want to add bytes wait for
            // it.
            onDownloadFileSuc(bean);
        }
    }

    /// <summary>Progress is told when it can be seen, and once a second.</summary>
    public bool NeedCallback()
    {
        lock (obj)
        {
            // A total of 0 doesn't throw, as the division is one of floats: any new bytes give
            // infinity and are told, none give NaN and leave it to the time.
            return (float)(downloadedSize - lastCallbackSize) / totalSize > LeastProgress
                || VantaUtils.GetTimestamp() - lastCallbackTimeStamp > MostMilliseconds;
        }
    }

    /// <summary>Bytes a second, averaged over the last samples.</summary>
    public long GetSpeed()
    {
        lock (obj)
        {
            // The timestamps are milliseconds.
            var seconds = (VantaUtils.GetTimestamp() - lastCallbackTimeStamp) / 1000f;
            if (speeds.Count == MostSpeeds) speeds.Dequeue();
            // 500,000 bytes in 250 ms make a sample of 2,000,000. No time passed gives 0 instead
            // of a division by zero. Each call adds a sample, so asking more often changes the
            // average.
            speeds.Enqueue(seconds > 0 ? (long)((downloadedSize - lastCallbackSize) / seconds) : 0);
            return speeds.Sum() / speeds.Count;
        }
    }

    /// <summary>
    /// By reference, so that the field is read inside the lock and not by the caller before it.
    /// </summary>
    private T Get<T>(ref T field)
    {
        lock (obj) return field;
    }

    private void Set<T>(ref T field, T value)
    {
        lock (obj) field = value;
    }
}
