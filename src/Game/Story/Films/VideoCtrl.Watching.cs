namespace Game.Story.Films;

// What the player reports, and what it should have reported.
public sealed partial class VideoCtrl
{
    private const float NeverStartedPatience = -3, _waitFrameMaxTime = 90;

    private float videoTime = NeverStartedPatience, _waitFrameTime;
    private double _checkTime;

    protected override void OnUpdate()
    {
        if (IsClosed || vp is not { } player || player == null) return;
        if (player.IsPlaying) WatchProgress(player);
        else if (isPlay && !isPaused && player.Film != null) WatchStart(player);
    }

    private void Listen(FilmPlayer player)
    {
        player.Prepared -= OnPrepared;
        player.Started -= OnStarted;
        player.Ended -= OnEnded;
        player.FrameShown -= OnFrameReady;
        player.Failed -= OnError;
        player.Prepared += OnPrepared;
        player.Started += OnStarted;
        player.Ended += OnEnded;
        player.FrameShown += OnFrameReady;
        player.Failed += OnError;
    }

    private void OnPrepared()
    {
        if (Log.IsDebug()) Log.Debug("视频准备就绪 ", VideoName);
        TimerManager.AddTimer(delayTime, OfferSkip, once: true, ignoreScale: false, 0);
        if (isPlay && !isPaused) vp!.Play();
        TellReady();
    }

    /// <summary>Whoever has had it prepared also hears when it has failed.</summary>
    private void TellReady()
    {
        var call = PreLoadEnd;
        PreLoadEnd = null;
        call?.Invoke();
    }

    private void OfferSkip()
    {
        if (IsClosed) return;
        ShowSkipBtn(isShowSkip);
        if (!isShowSkip || skipBtn == null) return;
        skipBtn.Clicked.Remove(OnEnded);
        skipBtn.Clicked.Add(OnEnded);
    }

    private void OnStarted()
    {
        if (Log.IsDebug()) Log.Debug("视频开始播放", VideoName);
        Once(ref startAction);
        if (VideoName != OpeningMovie) return;
        if (bgImage != null) bgImage.Alpha = 0;
        TimerManager.AddTimer(OpeningFadeAfter, () =>
        {
            if (!IsClosed && videoImage is { } image && image != null) Tweens.To(image, () => image.Alpha, alpha => image.Alpha = alpha, 0, OpeningFade);
        }, once: true, ignoreScale: false, 0);
    }

    /// <summary>Also the skip button's click.</summary>
    private void OnEnded()
    {
        if (isDontClose)
        {
            if (Log.IsDebug()) Log.Debug("视频播放结束  ", VideoName);
            Once(ref endAction);
        }
        else if (!isLoop) Dispose();
    }

    private void OnFrameReady(long frame)
    {
        if (endFrameAction is null || frame < endFrameValue) return;
        endFrameValue = 0;
        Once(ref endFrameAction);
    }

    private void OnError(string message)
    {
        Log.Error("视频加载异常>>>", message);
        CloseVideo();
    }

    /// <summary>A player that shows the same moment for too long is pushed once.</summary>
    private void WatchProgress(FilmPlayer player)
    {
        if (player.Time != _checkTime)
        {
            (_checkTime, _waitFrameTime) = (player.Time, 0);
            return;
        }
        if (++_waitFrameTime <= _waitFrameMaxTime) return;
        _waitFrameTime = 0;
        player.StepForward();
        if (player.Time != _checkTime) return;
        Log.Error("视频播放异常卡住了    ", VideoName);
        CloseVideo();
    }

    private void WatchStart(FilmPlayer player)
    {
        videoTime += Clock.Delta;
        if (videoTime < player.Film!.Length) return;
        player.Stop();
        Log.Error("视频加载异常一直没有播放", VideoName);
        CloseVideo();
    }
}
