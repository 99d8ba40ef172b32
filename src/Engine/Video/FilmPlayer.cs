using System.Diagnostics;

namespace Engine.Video;

/// <summary>
/// Plays a film into a render target, in real time. All events come in phase Update; a handler may destroy the player.
/// </summary>
public sealed class FilmPlayer : Component
{
    private static readonly TimeSpan StepPatience = TimeSpan.FromSeconds(0.1);

    private Film? film;
    private IVideoPlayer? player;
    private Texture? picture;
    private float speed = 1, volume = 1;
    private bool muted;
    private bool wantsToPlay, isStartDue, isEndTold;
    private long dueFrame = -1;

    public event Action? Prepared, Started, Ended;

    /// <summary>With the number of the picture in this round; numbers may be skipped.</summary>
    public event Action<long>? FrameShown;
    public event Action<string>? Failed;

    [Stored]
    public Film? Film
    {
        get => film;
        set
        {
            if (ReferenceEquals(film, value)) return;
            Stop();
            film = value;
        }
    }

    [Stored]
    public RenderTarget? Target { get; set; }

    [Stored]
    public bool Loop { get; set; }

    /// <summary>0.25..4</summary>
    [Stored]
    public float Speed
    {
        get => speed;
        set
        {
            speed = Math.Clamp(value, 0.25f, 4);
            if (player is not null) player.Speed = speed;
        }
    }

    /// <summary>Of the film's own sound, 0..1.</summary>
    [Stored]
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            Tune();
        }
    }

    [Stored]
    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            Tune();
        }
    }

    /// <summary>The first picture is in the target.</summary>
    public bool IsPrepared { get; private set; }

    public bool IsPlaying => IsPrepared && player is { State: VideoState.Playing };

    /// <summary>Seconds; moves only when a new picture comes.</summary>
    public double Time { get; private set; }

    /// <summary>Decodes up to the first picture.</summary>
    public void Prepare()
    {
        // see SoundPlayer.Play
        if (Running) Settle();
        if (player is not null || film == null || !Running) return;
        player = EngineServices.Video.Open(film.File);
        player.Speed = speed;
        Tune();
    }

    /// <summary>Begins, or goes on after a pause; prepares first if nobody has.</summary>
    public void Play()
    {
        Prepare();
        if (player is null || IsPlaying) return;
        if (!IsPrepared) wantsToPlay = true;
        else Begin();
    }

    public void Pause()
    {
        wantsToPlay = false;
        if (IsPlaying) player!.Pause();
    }

    /// <summary>Back to the unprepared state; the last picture stays in the target.</summary>
    public void Stop()
    {
        player?.Dispose();
        player = null;
        if (picture != null) picture.DestroyNow();
        picture = null;
        IsPrepared = wantsToPlay = isStartDue = isEndTold = false;
        dueFrame = -1;
        Time = 0;
    }

    /// <summary>Shows the next picture, inside the call if it comes soon. A playing film goes on afterwards.</summary>
    public void StepForward()
    {
        if (!IsPrepared || player is null) return;
        var wasPlaying = IsPlaying;
        player.Step();
        var start = Stopwatch.GetTimestamp();
        while (!ShowNewest() && Stopwatch.GetElapsedTime(start) < StepPatience) Thread.Sleep(1);
        if (wasPlaying) player.Play();
    }

    protected override void OnUpdate()
    {
        if (player is null) return;
        if (film == null)
        {
            Stop();
            return;
        }
        if (player.State == VideoState.Failed)
        {
            var error = player.Error ?? "the film cannot be read";
            Stop();
            Failed?.Invoke(error);
            return;
        }
        ShowNewest();
        Report();
    }

    protected override void OnDisable() => Stop();

    /// <summary>Any handler may have stopped the film, so each step looks at the state anew.</summary>
    private void Report()
    {
        if (!IsPrepared)
        {
            if (dueFrame < 0) return;
            IsPrepared = true;
            Prepared?.Invoke();
        }
        if (wantsToPlay && IsPrepared)
        {
            wantsToPlay = false;
            Begin();
        }
        if (isStartDue)
        {
            isStartDue = false;
            Started?.Invoke();
        }
        if (dueFrame >= 0)
        {
            var shown = dueFrame;
            dueFrame = -1;
            FrameShown?.Invoke(shown);
        }
        if (player is not { State: VideoState.Ended } || isEndTold) return;
        if (Loop) player.Restart();
        else isEndTold = true;
        Ended?.Invoke();
    }

    private void Begin()
    {
        if (player!.State == VideoState.Ended) player.Restart();
        else player.Play();
        isStartDue = true;
        isEndTold = false;
    }

    private bool ShowNewest()
    {
        if (!player!.TakeFrame(out var frame)) return false;
        dueFrame = frame.Index;
        Time = player.Time;
        if (Target == null) return true;
        if (picture == null || picture.Width != frame.Width || picture.Height != frame.Height)
        {
            if (picture != null) picture.DestroyNow();
            picture = new(frame.Width, frame.Height) { Name = "Film", Wrap = TextureWrap.Clamp };
        }
        picture.Write(new(0, 0, frame.Width, frame.Height), frame.Rgba.Span);
        Rendering.Draw.CopyNow(picture, Target, "Film");
        return true;
    }

    private void Tune()
    {
        if (player is not null) player.Volume = muted ? 0 : volume;
    }
}
