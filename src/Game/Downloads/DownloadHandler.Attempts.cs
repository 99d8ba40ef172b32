/*
 * Runs the attempts of a download and decides after each whether to try again. HandStartDownload
 * takes the limiter and the buffer, HandDownloading asks the saver where to go on and calls
 * OnDownloading, and the derived class reports back through OnAttemptEnded. That settles the saver
 * on the calling thread and passes the result to Finish through DownloadManager.MainThreadInvoke.
 * A failure that may be retried sets retryDelay, and Tick then calls HandStartDownload again;
 * otherwise End closes the download and the receivers are told.
 */
namespace Game.Downloads;

/// <summary>One attempt after the other, until one succeeds or too many have brought nothing.</summary>
public abstract partial class DownloadHandler
{
    protected abstract void OnBeforeDownloading();

    /// <summary>Must return at once, and call back exactly once when the attempt has ended, from any thread.</summary>
    protected abstract void OnDownloading(long startRange, DownloadResult onCompleted);
    protected abstract void OnAfterDownloading();

    /// <summary>The running attempt has to end soon.</summary>
    protected abstract void OnCancelDownloading();

    protected void ReceiveData(long receiveLength)
    {
        Interlocked.Add(ref downloadedLength, receiveLength);
        NotifyProgressChanged();
        Interlocked.Add(ref receiveDataCache, receiveLength);
        DownloadManager.OnReceiveData(receiveLength);
    }

    protected void WriteReceiveData(byte[] data, int position, int length)
    {
        // DownloadedLength must not hold these bytes yet, so ReceiveData for them has to come
        // later. If 500 was once reached and an attempt begins again at 0 with pieces of 200, only
        // the third, at 600, sets downloadingTimes back.
        var reached = DownloadedLength + length;
        if (reached > greatestLength)
        {
            greatestLength = reached;
            if (interruptRecovery) downloadingTimes = 0;
        }
        saver.Write(data, position, length);
    }

    protected void NotifyProgressChanged() => receivers.Tell(this, static (r, handler) => r.OnProgressChanged(handler));

    /// <summary>The buffer to read into and how much of it may be filled now. Waits for the share of the speed.</summary>
    protected bool GetLoadBuffer(bool isRead, out byte[] loadBuffer, out int length)
    {
        if (!IsUseBuffer) throw new InvalidOperationException($"当前下载器 {GetType().Name} 的[IsUseBuffer]标记为不使用缓冲区的false，但是还在获取缓冲区相关信息");
        loadBuffer = buffer!;
        length = isRead ? NowLoadLeng() : 0;
        return true;
    }

    /// <summary>For a share of the speed that will not be read.</summary>
    protected void GiveBack(int length) => attemptLimit?.GiveBack(length);

    /// <summary>
    /// With 700 of 1000 bytes there it is 300; while TotalLength is 0 it is int.MaxValue, as is
    /// anything too large for an int.
    /// </summary>
    private int LeftToCome => TotalLength > DownloadedLength ? (int)Math.Min(TotalLength - DownloadedLength, int.MaxValue) : int.MaxValue;

    private int NowLoadLeng()
    {
        if (!IsUseBuffer) return int.MaxValue;
        if (attemptLimit is not { } limiter) return BUFFER_LENGTH;
        while (true)
        {
            var quota = limiter.GetQuota(this, LeftToCome);
            if (quota > 0) return quota;
            // A cancelled attempt must not wait for quota any longer; a length of one byte lets
            // the caller go on and end.
            if (state == DownloadState.CancelDownloading) return 1;
            Thread.Sleep(timeForEveryCycle);
        }
    }

    private void HandStartDownload()
    {
        DownloadManager.EnterRunning(this);
        (IsDone, IsSuccessed, ErrorCode, ErrorMessage) = (false, false, 0, "");
        downloadState = DownloadState.Downloading;
        Interlocked.Exchange(ref receiveDataCache, 0);
        attemptLimit = SpeedLimit;
        attemptLimit?.AddSpeedRestricted(this);
        if (IsUseBuffer) buffer ??= bufferPool.Spwan();
        try
        {
            OnBeforeDownloading();
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
            HandEndDownload();
            // Has to be set before DownloadFailed: Tick counts retryDelay down only in this state,
            // and End replaces it when there is no retry.
            downloadState = DownloadState.Completed;
            DownloadFailed(DownloadErrorCode.InnerError, "OnBeforeDownloading异常");
            return;
        }
        HandDownloading();
    }

    private void HandDownloading()
    {
        retryDelay = 0;
        downloadingTimes++;
        long startRange;
        try
        {
            saver.Initialize(interruptRecovery, out startRange);
            // Only a saver that already holds the expected length or more skips the fetch. With
            // 1000 expected, 1000 saved bytes are a success at once, while 1200 are thrown away
            // and fail with LocalDataException.
            if (startRange == 0 || ExpectTotalLength is not { } expected || startRange < expected)
            {
                OnDownloading(startRange, OnAttemptEnded);
                return;
            }
            HandEndDownload();
            saver.DownloadCompleted(startRange == expected);
            saver.Release();
            OnAfterDownloading();
        }
        catch (Exception e)
        {
            HandEndDownload();
            GameConsole.Error(e.ToString());
            ThrowAwaySaved();
            downloadState = DownloadState.Completed;
            DownloadFailed(DownloadErrorCode.InnerError, "OnDownloading异常");
            return;
        }
        downloadState = DownloadState.Completed;
        if (startRange > ExpectTotalLength)
        {
            DownloadFailed(DownloadErrorCode.LocalDataException, $"本地数据长度超过了最大长度了:{startRange}>{ExpectTotalLength}");
            return;
        }
        TotalLength = startRange;
        DownloadedLength = startRange;
        DownloadSuccess();
    }

    /// <summary>Signs off from the limiter and gives the buffer back.</summary>
    private void HandEndDownload()
    {
        attemptLimit?.RemveSpeedRestricted(this);
        attemptLimit = null;
        bufferPool.Recycle(buffer);
        buffer = null;
    }

    private void ThrowAwaySaved()
    {
        try
        {
            saver.DownloadCompleted(false);
            saver.Release();
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
        }
    }

    /// <summary>Any thread.</summary>
    private void OnAttemptEnded(DownloadResultState result, int errorCode, string errorMessage, bool clearDownloadCache)
    {
        try
        {
            // The buffer goes back to the pool here, so the derived class must not touch it after
            // calling back.
            HandEndDownload();
            // What a failed or cancelled attempt has saved stays for the next one only with
            // interruptRecovery and without clearDownloadCache; after ForceStop that flag is
            // ignored.
            if (result == DownloadResultState.Success && !forceStop) saver.DownloadCompleted(true);
            else if (!interruptRecovery || (clearDownloadCache && !forceStop)) saver.DownloadCompleted(false);
            saver.Release();
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
            (result, errorCode, errorMessage) = (DownloadResultState.Failed, DownloadErrorCode.InnerError, "saver release exception");
        }
        if (!forceStop) DownloadManager.MainThreadInvoke(() => Finish(result, errorCode, errorMessage));
    }

    private void Finish(DownloadResultState result, int errorCode, string errorMessage)
    {
        // ForceStop may have come between queuing and running.
        if (forceStop) return;
        // Tick hands on receiveDataCache only while Downloading, so the last bytes are told here
        // before the state changes.
        NotifyReceiveData();
        lock (locker)
        {
            downloadState = DownloadState.Completed;
            try
            {
                OnAfterDownloading();
            }
            catch (Exception e)
            {
                GameConsole.Error(e.ToString());
                (result, errorCode, errorMessage) = (DownloadResultState.Failed, DownloadErrorCode.InnerError, "OnAfterDownloading异常");
            }
            // A remembered request wins over the result: an attempt that fails while being paused
            // ends as Paused, without a retry or OnFailed.
            if (nextOperate != NextOperate.None) HandNextState();
            else if (result == DownloadResultState.Failed) DownloadFailed(errorCode, errorMessage);
            else if (result == DownloadResultState.Success) DownloadSuccess();
        }
    }

    private void DownloadFailed(int errorCode, string message)
    {
        // The first attempt already counts as 1, so a RetryTimes of 5 allows six attempts that
        // bring nothing new before the failure is final.
        if (errorCode != DownloadErrorCode.WriteDiskDataException && downloadingTimes <= RetryTimes)
        {
            // Tick takes a retryDelay of 0 for no retry at all, so a RetryDelay of 0 is raised to
            // 0.1.
            retryDelay = Math.Max(RetryDelay, ShortestRetryDelay);
            return;
        }
        End(isSuccess: false, errorCode, message);
        receivers.Tell((this, errorCode, message), static (r, about) => r.OnFailed(about.Item1, about.errorCode, about.message));
        receivers.Tell(this, static (r, handler) => r.OnStop(handler));
    }

    private void DownloadSuccess()
    {
        End(isSuccess: true, 0, "");
        receivers.Tell(this, static (r, handler) => r.OnSuccess(handler));
        receivers.Tell(this, static (r, handler) => r.OnStop(handler));
    }

    private void End(bool isSuccess, int errorCode, string message)
    {
        (IsDone, IsSuccessed, ErrorCode, ErrorMessage) = (true, isSuccess, errorCode, message);
        lock (locker)
        {
            downloadingTimes = 0;
            // Set before DownloadManager.Stop, which calls Stop on this handler again; in this
            // state that returns at once.
            downloadState = DownloadState.Stoped;
            DownloadManager.Stop(Id);
        }
    }
}
