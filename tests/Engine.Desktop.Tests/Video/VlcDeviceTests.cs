using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Desktop.Video;
using Engine.Tests;
using Engine.Video;

namespace Engine.Desktop.Tests.Video;

/// <summary>A real film, decoded by libvlc; its sound goes into a file.</summary>
public sealed class VlcDeviceTests : IDisposable
{
    private string folder;
    private VlcDevice device;
    private TestWorld world;
    private FilmPlayer player;
    private readonly List<string> heard = [];
    private readonly List<long> frames = [];

    public VlcDeviceTests() => Begin();

    private string Heard => string.Join(' ', heard);

    [MemberNotNull(nameof(folder), nameof(device), nameof(world), nameof(player))]
    private void Begin()
    {
        heard.Clear();
        frames.Clear();
        folder = Directory.CreateTempSubdirectory("film").FullName;
        device = new("--aout=afile", $"--audiofile-file={Path.Combine(folder, "sound.wav")}");
        world = new(new(Video: device));
        RenderPipeline.Start(new RecordingDevice());
        player = new Node("film").Add<FilmPlayer>();
        player.Target = new(128, 96);
        player.Prepared += () => heard.Add("prepared");
        player.Started += () => heard.Add("started");
        player.Ended += () => heard.Add("ended");
        player.Failed += heard.Add;
        player.FrameShown += frames.Add;
    }

    public void Dispose()
    {
        world.Dispose();
        device.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private void BeginAnew()
    {
        Dispose();
        Begin();
    }

    [Fact]
    public void Plays_to_its_end_with_sound()
    {
        RealTime.Measure(() =>
        {
            player.Film = Make(90);
            Assert.Equal(3, player.Film.Length, 0.05);
            player.Prepare();
            world.RunUntil(() => player.IsPrepared);
            Assert.Equal([0L], frames);
            Assert.Equal("prepared", Heard);

            player.Play();
            world.RunUntil(() => heard.Contains("started"));
            var start = Stopwatch.GetTimestamp();
            world.RunUntil(() => heard.Contains("ended"));
            Assert.Equal("prepared started ended", Heard);
            Assert.Equal(3, Stopwatch.GetElapsedTime(start).TotalSeconds, 0.5);
            Assert.Equal(89, frames[^1]);
            Assert.Equal(frames.Skip(1).Order(), frames.Skip(1));

            player.Stop();
            var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(Path.Combine(folder, "sound.wav")).AsSpan(44)).ToArray();
            Assert.True(samples.Max(s => (int)s) > 10_000);
            Assert.True(samples.Length > 24_000 * 2);
        }, BeginAnew);
    }

    [Fact]
    public void Pauses_steps_and_goes_on_where_it_was()
    {
        RealTime.Measure(() =>
        {
            player.Film = Make(60);
            player.Play();
            world.RunUntil(() => player.Time > 0.5);
            player.Pause();
            world.RunFrames(1);
            var time = player.Time;
            for (var i = 0; i < 20; i++)
            {
                Thread.Sleep(20);
                world.RunFrames(1);
            }
            Assert.Equal(time, player.Time);
            Assert.False(player.IsPlaying);

            player.StepForward();
            player.StepForward();
            Assert.Equal(time + 2.0 / SmallFilm.Rate, player.Time, 1e-6);

            player.Play();
            world.RunUntil(() => player.Time > time + 0.1);
            Assert.True(player.Time < time + 0.4, $"{player.Time} after {time}");
        }, BeginAnew);
    }

    [Fact]
    public void Pictures_are_those_of_the_film_bottom_row_first()
    {
        RealTime.Measure(() =>
        {
            using var film = device.Open(Make(30).File);
            world.RunUntil(() => film.State == VideoState.Ready);
            Assert.True(film.TakeFrame(out var first));
            Assert.Equal((0, SmallFilm.Width, SmallFilm.Height), (first.Index, first.Width, first.Height));
            Assert.Equal(255, first.Rgba.Span[0]);
            // A busy machine leaves out a picture or two.
            Assert.InRange(first.Rgba.Span[SmallFilm.Width * 4 - 4], 0, 10);
            Assert.InRange(first.Rgba.Span[(SmallFilm.Height - 1) * SmallFilm.Width * 4], 0, 10);

            film.Play();
            world.RunUntil(() => film.State == VideoState.Ended);
            Assert.True(film.TakeFrame(out var last));
            Assert.Equal(29, last.Index);
            Assert.InRange(last.Rgba.Span[^4], 48, 58);
        }, BeginAnew);
    }

    [Fact]
    public void Loops_until_it_is_let_go()
    {
        RealTime.Measure(() =>
        {
            player.Film = Make(10);
            player.Loop = true;
            player.Play();
            world.RunUntil(() => heard.Count(h => h == "ended") == 2);
            player.Loop = false;
            world.RunUntil(() => heard.Count(h => h == "ended") == 3);
            Assert.False(player.IsPlaying);
            Assert.Equal("prepared started ended ended ended", Heard);
        }, BeginAnew);
    }

    [Fact]
    public void Can_be_let_go_at_any_moment()
    {
        RealTime.Measure(() =>
        {
            player.Film = Make(30);
            for (var moment = 0; moment < 40; moment++)
            {
                player.Play();
                for (var i = 0; i < moment; i++)
                {
                    world.RunFrames();
                    Thread.Sleep(1);
                }
                player.Stop();
            }
            Assert.Empty(world.TakeErrors());
        }, BeginAnew);
    }

    [Fact]
    public void A_film_that_has_gone_gives_its_pictures_back()
    {
        var file = Make(30).File;
        var pictures = ShowOne();
        for (var i = 0; i < 50 && pictures.IsAlive; i++)
        {
            Thread.Sleep(20);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.False(pictures.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference ShowOne()
        {
            using var film = device.Open(file);
            VideoFrame picture = default;
            world.RunUntil(() => film.State == VideoState.Ready && film.TakeFrame(out picture));
            Assert.True(MemoryMarshal.TryGetArray(picture.Rgba, out var bytes));
            return new(bytes.Array);
        }
    }

    [Fact]
    public void A_text_is_no_film()
    {
        RealTime.Measure(() =>
        {
            var file = Path.Combine(folder, "text.film");
            File.WriteAllText(file, "Once upon a time there was a lamp.\n");
            Assert.Equal(0, device.Measure(file));
            player.Film = new(file, 0);
            player.Play();
            Assert.Empty(heard);
            world.RunUntil(() => heard.Count > 0);
            Assert.Equal("the file holds no pictures", Heard);
            Assert.False(player.IsPlaying);
        }, BeginAnew);
    }

    private Film Make(int pictures)
    {
        var file = Path.Combine(folder, "small.film");
        SmallFilm.Write(file, pictures);
        return new(file, device.Measure(file));
    }
}
