/*
 * Turns requests into state changes under locker, which the same thread may enter again, so
 * receivers and DownloadManager can call back in the middle of a transition. Handle marks a
 * transition as running; a request that comes during it, or while a cancelled attempt is still
 * ending, can only be left in nextOperate. GoOnUnless looks there after Start and Resume, Finish
 * after an attempt, and HandNextState carries the request out. Stop and Pause end a running
 * attempt through Cancel and take full effect once it has called back.
 */
namespace Game.Downloads;

/// <summary>What others ask of a download. While one request is being carried out, the next is only remembered.</summary>
public abstract partial class DownloadHandler
{
    public void Start()
    {
        lock (locker)
        {
            switch (state)
            {
                case DownloadState.Downloading:
                    return;
                case DownloadState.Paused:
                    Resume();
                    return;
                case DownloadState.CancelDownloading:
                    nextOperate = NextOperate.Start;
                    return;
            }
            if (isStateHanding)
            {
                nextOperate = NextOperate.Start;
                return;
            }
            // Retries and resumes do not pass here, so for them the bytes reached earlier still
            // count as nothing new.
            greatestLength = 0;
            Handle(() =>
            {
                // DownloadManager.Start registers the handler and calls Start on it again. That
                // inner call finds isStateHanding set and only leaves NextOperate.Start behind,
                // which is why GoOnUnless takes the same request for nothing new.
                Id = DownloadManager.Start(this);
                receivers.Tell(this, static (r, handler) => r.OnStart(handler));
            });
            GoOnUnless(NextOperate.Start);
        }
    }

    public void Stop()
    {
        lock (locker)
        {
            if (state == DownloadState.Stoped) return;
            if (isStateHanding)
            {
                nextOperate = NextOperate.Stop;
                return;
            }
            if (state == DownloadState.Paused)
            {
                Handle(() =>
                {
                    downloadingTimes = 0;
                    DownloadManager.Stop(Id);
                    receivers.Tell(this, static (r, handler) => r.OnStop(handler));
                });
            }
            else if (state == DownloadState.Downloading) Cancel(NextOperate.Stop);
        }
    }

    public void Pause()
    {
        lock (locker)
        {
            switch (state)
            {
                case DownloadState.None or DownloadState.CancelDownloading:
                    nextOperate = NextOperate.Pause;
                    return;
                case DownloadState.Downloading when isStateHanding:
                    nextOperate = NextOperate.Pause;
                    return;
                case DownloadState.Downloading when nextOperate != NextOperate.Pause:
                    Cancel(NextOperate.Pause, () => receivers.Tell(this, static (r, handler) => r.OnPause(handler)));
                    return;
            }
        }
    }

    public void Resume()
    {
        lock (locker)
        {
            // The old attempt is still ending, so the download does not get to Paused: Finish
            // finds Resume in nextOperate and a new attempt starts.
            if (state == DownloadState.CancelDownloading && nextOperate == NextOperate.Pause)
            {
                nextOperate = NextOperate.Resume;
                receivers.Tell(this, static (r, handler) => r.OnResume(handler));
                return;
            }
            if (state != DownloadState.Paused) return;
            if (isStateHanding)
            {
                nextOperate = NextOperate.Resume;
                return;
            }
            Handle(() =>
            {
                DownloadManager.Resume(Id);
                receivers.Tell(this, static (r, handler) => r.OnResume(handler));
            });
            GoOnUnless(NextOperate.Resume);
        }
    }

    private void Handle(Action transition)
    {
        // Cleared first, so that whatever nextOperate holds afterwards came during the transition.
        nextOperate = NextOperate.None;
        isStateHanding = true;
        try
        {
            transition();
        }
        finally
        {
            // Also after an exception, or later requests would only be remembered.
            isStateHanding = false;
        }
    }

    private void Cancel(NextOperate next, Action? tell = null) => Handle(() =>
    {
        // The new state ends a wait for quota in NowLoadLeng. nextOperate has to be set before
        // OnCancelDownloading, because an attempt that ends at once on the main thread runs Finish
        // inside that call, and Finish chooses by it.
        downloadState = DownloadState.CancelDownloading;
        nextOperate = next;
        OnCancelDownloading();
        tell?.Invoke();
    });

    /// <summary>Begins, unless something else than the same request has come meanwhile.</summary>
    private void GoOnUnless(NextOperate same)
    {
        if (nextOperate != NextOperate.None && nextOperate != same)
        {
            HandNextState();
            return;
        }
        nextOperate = NextOperate.None;
        HandStartDownload();
    }

    private void HandNextState()
    {
        var next = nextOperate;
        nextOperate = NextOperate.None;
        switch (next)
        {
            case NextOperate.Stop:
                // Here and for Pause the state goes first: DownloadManager calls Stop or Pause on
                // this handler again, and in the new state these do nothing.
                downloadState = DownloadState.Stoped;
                DownloadManager.Stop(Id);
                downloadingTimes = 0;
                receivers.Tell(this, static (r, handler) => r.OnStop(handler));
                break;
            case NextOperate.Pause:
                downloadState = DownloadState.Paused;
                DownloadManager.Pause(Id);
                break;
            case NextOperate.Resume:
                DownloadManager.Resume(Id);
                HandStartDownload();
                break;
            case NextOperate.Start:
                HandStartDownload();
                break;
        }
    }
}
