using Engine.Video;
using LibVLCSharp.Shared;
using static Engine.Desktop.Video.VlcPictures;

namespace Engine.Desktop.Video;

/// <summary>
/// One film. The first picture comes from a silent start that is given up at once, so that the film then begins with its sound.
/// </summary>
internal sealed class VlcPlayer : IVideoPlayer
{
    private readonly MediaPlayer player;
    private readonly Media film, silentFilm;
    private readonly Task parsing;
    private VlcPictures? pictures;
    private bool hasBegun, isPaused, hasStepped;
    private float speed = 1;
    private int volume = 100;

    // Set by libvlc's threads.
    private volatile bool hasEnded, hasFailed;

    public VlcPlayer(LibVLC library, string file)
    {
        film = new(library, file);
        silentFilm = new(library, file, FromType.FromPath, ":no-audio", ":no-drop-late-frames", ":no-skip-frames");
        parsing = VlcDevice.Parse(film);
        player = new(library);
        player.EndReached += End;
        player.EncounteredError += Fail;
    }

    public float Speed
    {
        set
        {
            speed = value;
            if (hasBegun) player.SetRate(speed);
        }
    }

    public float Volume
    {
        set => volume = (int)MathF.Round(value * 100);
    }

    public string? Error { get; private set; }

    public double Time => pictures?.Time ?? 0;

    /// <summary>Also takes the next step of opening, since libvlc may only be called from here.</summary>
    public VideoState State
    {
        get
        {
            if (pictures is null && Error is null && parsing.IsCompleted) ShowFirst();
            if (hasFailed || hasEnded && !pictures!.HasAny) Error ??= "the film cannot be decoded";
            if (Error is not null) return VideoState.Failed;
            if (pictures is null || !pictures.HasAny && !hasBegun) return VideoState.Opening;
            if (!hasBegun) return VideoState.Ready;
            if (hasEnded) return VideoState.Ended;
            if (player.Volume != volume) player.Volume = volume;
            return isPaused ? VideoState.Paused : VideoState.Playing;
        }
    }

    public void Play()
    {
        if (!hasBegun || hasEnded)
        {
            Restart();
            return;
        }
        if (!isPaused) return;
        isPaused = false;
        // After single steps libvlc would leave out as much as the pause was long.
        if (hasStepped) Seek(pictures!.NextTime);
        pictures!.Want(Wanted.All);
        player.SetPause(false);
    }

    public void Pause()
    {
        if (!hasBegun || isPaused) return;
        isPaused = true;
        pictures!.Want(Wanted.None);
        player.SetPause(true);
    }

    public void Step()
    {
        if (!hasBegun || hasEnded) return;
        Pause();
        hasStepped = true;
        pictures!.Want(Wanted.One);
        player.NextFrame();
    }

    public void Restart()
    {
        if (pictures is null) return;
        // It does not play again before it was stopped.
        player.Stop();
        (hasBegun, hasEnded, isPaused, hasStepped) = (true, false, false, false);
        pictures.Seek(0);
        pictures.Want(Wanted.All);
        player.Media = film;
        player.Play();
        player.SetRate(speed);
    }

    public bool TakeFrame(out VideoFrame frame)
    {
        frame = default;
        return pictures is not null && pictures.Take(hasBegun && hasEnded, out frame);
    }

    /// <summary>The binding would hold a player, and with it the pictures, for as long as somebody listens.</summary>
    public void Dispose()
    {
        player.Stop();
        player.EndReached -= End;
        player.EncounteredError -= Fail;
        pictures?.Leave();
        player.Dispose();
        silentFilm.Dispose();
        // libvlc may still be looking into the file.
        parsing.ContinueWith(_ => film.Dispose(), TaskScheduler.Default);
    }

    private void End(object? sender, EventArgs about) => hasEnded = true;

    private void Fail(object? sender, EventArgs about) => hasFailed = true;

    private void ShowFirst()
    {
        if (VlcDevice.FindPictures(film) is not { } track)
        {
            Error = "the file holds no pictures";
            return;
        }
        pictures = new(player, track, film.Duration / 1000.0);
        pictures.Want(Wanted.One);
        player.Media = silentFilm;
        player.Play();
    }

    private void Seek(double time)
    {
        hasStepped = false;
        pictures!.Seek(time);
        player.Time = (long)Math.Round(time * 1000);
    }
}
