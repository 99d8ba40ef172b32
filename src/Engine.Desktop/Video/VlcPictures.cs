using System.Runtime.InteropServices;
using Engine.Video;
using LibVLCSharp.Shared;

namespace Engine.Desktop.Video;

/// <summary>
/// Where libvlc puts its pictures. It calls from its own threads and must never be called back from there, so these calls only
/// set fields.
/// </summary>
internal sealed unsafe class VlcPictures
{
    private readonly Lock gate = new();
    private readonly MediaPlayer player;
    private readonly int width, height;
    private readonly double rate;

    /// <summary>At least: some kinds of file tell their length in whole seconds.</summary>
    private readonly long last;
    private readonly byte[] decoded;
    private readonly MediaPlayer.LibVLCVideoLockCb lockCall;
    private readonly MediaPlayer.LibVLCVideoDisplayCb displayCall;
    private byte[] newest, taken;
    private Wanted wanted;
    private bool isNew;
    private long index = -1, takenIndex = -1;
    private double clock;

    public VlcPictures(MediaPlayer player, VideoTrack track, double length)
    {
        this.player = player;
        (width, height) = ((int)track.Width, (int)track.Height);
        rate = track is { FrameRateNum: > 0, FrameRateDen: > 0 } ? (double)track.FrameRateNum / track.FrameRateDen : 30;
        last = Math.Max(0, (long)Math.Round(length * rate) - 1);
        decoded = GC.AllocateArray<byte>(width * height * 4, pinned: true);
        (newest, taken) = (new byte[decoded.Length], new byte[decoded.Length]);
        lockCall = (_, planes) =>
        {
            *(nint*)planes = Marshal.UnsafeAddrOfPinnedArrayElement(decoded, 0);
            return 0;
        };
        displayCall = (_, _) => Show();
        player.SetVideoFormat("RGBA", track.Width, track.Height, track.Width * 4);
        player.SetVideoCallbacks(lockCall, null, displayCall);
        player.TimeChanged += SetClock;
    }

    /// <summary>What to do with the pictures that come: a paused film shows its last one again and again.</summary>
    public enum Wanted { None, One, All }

    /// <summary>Of the picture taken last.</summary>
    public double Time => Math.Max(0, takenIndex) / rate;

    public double NextTime => (takenIndex + 1) / rate;

    public bool HasAny
    {
        get
        {
            lock (gate) return index >= 0;
        }
    }

    /// <summary>Before the player goes.</summary>
    public void Leave() => player.TimeChanged -= SetClock;

    public void Want(Wanted which)
    {
        lock (gate) wanted = which;
    }

    /// <summary>The next picture is the one of that time.</summary>
    public void Seek(double time)
    {
        lock (gate)
        {
            clock = time;
            index = (long)Math.Round(time * rate) - 1;
            isNew = false;
        }
    }

    /// <summary>At the end the last picture counts as shown, also when it was dropped on a busy machine.</summary>
    public bool Take(bool hasEnded, out VideoFrame frame)
    {
        lock (gate)
        {
            frame = default;
            if (isNew)
            {
                (newest, taken) = (taken, newest);
                takenIndex = hasEnded ? Math.Max(index, last) : index;
                isNew = false;
            }
            else if (hasEnded && takenIndex < last) takenIndex = last;
            else return false;
            frame = new(takenIndex, width, height, taken);
            return true;
        }
    }

    private void SetClock(object? sender, MediaPlayerTimeChangedEventArgs change)
    {
        lock (gate) clock = change.Time / 1000.0;
    }

    /// <summary>
    /// The number follows from the pictures counted. libvlc's clock moves only a few times a second, but shows when some were left out.
    /// </summary>
    private void Show()
    {
        lock (gate)
        {
            if (wanted == Wanted.None) return;
            if (wanted == Wanted.One) wanted = Wanted.None;
            index = Math.Max(index + 1, Math.Min(last, (long)(clock * rate)));
            for (var row = 0; row < height; row++)
                decoded.AsSpan(row * width * 4, width * 4).CopyTo(newest.AsSpan((height - 1 - row) * width * 4));
            isNew = true;
        }
    }
}
