/*
 * Measures and opens films with libvlc, which is loaded once, at the first call of Measure or
 * Open. If loading fails, the game goes on: Measure answers 0 and Open hands out a player that
 * only reports the failure.
 */
using System.Runtime.InteropServices;
using Engine.Video;
using LibVLCSharp.Shared;

namespace Engine.Desktop.Video;

/// <summary>Films through the system's libvlc, which is loaded when the first film is. Without it every film fails with the reason.</summary>
public sealed class VlcDevice : IVideoDevice
{
    private const int ParseMilliseconds = 10_000;

    private static readonly string[] Options = ["--quiet", "--no-xlib", "--no-video-title-show", "--no-spu", "--no-osd", "--no-stats"];

    /// <summary>
    /// A null result is kept as well, so a failed load is not tried again.
    /// </summary>
    private readonly Lazy<LibVLC?> library;
    private string reason = "";

    /// <summary>
    /// Looks for the library under its versioned file name, and 0 leaves other names to the usual
    /// search. An assembly accepts only one resolver, hence the static constructor, which runs once
    /// and before any instance can load libvlc.
    /// </summary>
    static VlcDevice() => NativeLibrary.SetDllImportResolver(typeof(LibVLC).Assembly, static (name, assembly, path) =>
        name == "libvlc" && NativeLibrary.TryLoad("libvlc.so.5", assembly, path, out var found) ? found : 0);

    /// <summary>More options go to libvlc as they are.</summary>
    public VlcDevice(params string[] options) => library = new(() => Load(options));

    public double Measure(string file)
    {
        if (library.Value is not { } vlc) return 0;
        using var media = new Media(vlc, file);
        // Blocks the caller until parsing ends or its time limit is reached. The tracks are known
        // only after that.
        Parse(media).Wait();
        // Gives seconds: 2500 ms become 2.5. An unknown or zero length counts as 1 ms, so 0
        // remains the sign for "no film".
        return FindPictures(media) is null ? 0 : Math.Max(1, media.Duration) / 1000.0;
    }

    /// <summary>
    /// Asking for library.Value first matters, as Load fills in the reason.
    /// </summary>
    public IVideoPlayer Open(string file) => library.Value is { } vlc ? new VlcPlayer(vlc, file) : new AbsentPlayer(reason);

    public void Dispose()
    {
        // Without the check, disposing an unused device would load libvlc just to release it.
        if (library.IsValueCreated) library.Value?.Dispose();
    }

    internal static Task Parse(Media media) => media.Parse(MediaParseOptions.ParseLocal, ParseMilliseconds);

    internal static VideoTrack? FindPictures(Media media)
    {
        // Takes the first video track with a real size; sound tracks and empty ones are passed
        // over.
        foreach (var track in media.Tracks)
            if (track.TrackType == TrackType.Video && track.Data.Video is { Width: > 0, Height: > 0 } pictures) return pictures;
        return null;
    }

    private LibVLC? Load(string[] options)
    {
        try
        {
            return new([.. Options, .. options]);
        }
        catch (Exception error) when (error is DllNotFoundException or VLCException)
        {
            // Covers a missing library and a libvlc that refuses to start. Other exceptions reach
            // the caller.
            reason = error.Message;
            GameConsole.Warning($"The game runs without films: {reason}");
            return null;
        }
    }

    /// <summary>
    /// Accepts every call without effect, so callers can treat it like any player and learn of the
    /// failure from State and Error.
    /// </summary>
    private sealed class AbsentPlayer(string reason) : IVideoPlayer
    {
        public float Speed { set { } }
        public float Volume { set { } }
        public VideoState State => VideoState.Failed;
        public string? Error => reason;
        public double Time => 0;
        public void Play() { }
        public void Pause() { }
        public void Step() { }
        public void Restart() { }
        public bool TakeFrame(out VideoFrame frame)
        {
            frame = default;
            return false;
        }

        public void Dispose() { }
    }
}
