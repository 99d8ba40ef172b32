/*
 * Runs the downloaders against a local file server and checks three things: the order of the
 * reported events, the bytes on disk and the range with which each request began. A test builds a
 * DownloadWorld, tells its server how to misbehave, and then drives the download by ticking the
 * world until a condition holds. Nothing moves on between ticks except the server and the
 * connection, so an assertion right after a call shows what that call does by itself. Clock.Scale
 * and the DownloadManager settings are static, so a test sets them only after its world exists.
 */
using Game.Downloads;
using SampleServer.Files;
using static Game.Downloads.DownloadHandler;

namespace Game.Tests.Downloads;

public sealed class DownloadTests
{
    /// <summary>
    /// Reset breaks the connection after 20,000 bytes, which is why the row with the broken line
    /// expects its second request at bytes=20000-.
    /// </summary>
    private static readonly Fault Fine = new(), Reset = new() { EndsAfter = 20_000, Resets = true }, IgnoresRanges = new() { IgnoresRanges = true };

    /// <summary>Name, what is there already, whether the length is known, the first answer, where the requests begin.</summary>
    public static TheoryData<string, int, bool, Fault, string[]> Beginnings => new()
    {
        { "nothing there", 0, true, Fine, [""] },
        { "a part is there", 1000, true, Fine, ["bytes=1000-"] },
        { "all is there", 300_000, true, Fine, [] },
        { "more is there than there should be", 300_001, true, Fine, [""] },
        { "all is there, but who knows", 300_000, false, Fine, ["bytes=300000-", ""] },
        { "the line breaks", 0, true, Reset, ["", "bytes=20000-"] },
        { "the server knows no ranges", 1000, true, IgnoresRanges, ["bytes=1000-", ""] },
        { "nor do we know the length", 1000, false, IgnoresRanges, ["bytes=1000-", ""] },
    };

    /// <summary>
    /// Each row lists the expected requests: an empty string asks for the whole file, and an empty
    /// array means that no request is made. With 300,000 bytes there and the length known, the part
    /// is simply taken; with the length unknown, the download asks from 300,000 on and then once
    /// more from the beginning.
    /// </summary>
    [Theory]
    [MemberData(nameof(Beginnings))]
    public void AFileArrivesWholeWhateverWasThere(string what, int part, bool isLengthKnown, Fault fault, string[] ranges)
    {
        using var world = new DownloadWorld();
        if (part > 0) world.LeavePart(part);
        // Only the first answer is faulty, so a second request meets a server that behaves.
        world.Server.Misbehave(fault, times: 1);
        var download = world.NewDownload();
        if (isLengthKnown) download.ExpectTotalLength = world.Content.Length;

        world.RunToEnd(download);

        Assert.Equal(["start", "success", "stop"], world.Reports);
        Assert.True(world.Content.AsSpan().SequenceEqual(File.ReadAllBytes(world.File)), what);
        Assert.Equal(ranges, world.Ranges);
        // The part file must be gone once the content stands under its final name, or a later
        // download would find it and try to go on from it.
        Assert.False(File.Exists(world.File + ".cache"));
    }

    /// <summary>Nobody ticks the limiter, so there is only one second.</summary>
    [Theory]
    [InlineData(10_000)]
    [InlineData(200_000)]
    [InlineData(3_000_000)]
    public void ALimitedDownloadGetsItsWholeLimitAndNoMore(int speed)
    {
        // The file is 50,000 bytes longer than the limit, so it is the limit and not the end of
        // the file that halts the download.
        using var world = new DownloadWorld(speed + 50_000);
        // The first answer breaks off at half the limit, for 10,000 after 5000 bytes. The other
        // half has to come through a second attempt, and both together must stay within the quota
        // of the one second.
        world.Server.Misbehave(new() { EndsAfter = speed / 2, Resets = true }, times: 1);
        var download = world.NewDownload();
        download.SpeedLimit = new() { Speed = speed };

        download.Start();
        world.World.RunUntil(() => download.DownloadedLength == speed);
        // The pause gives the connection time to bring bytes beyond the limit, which the next
        // assertion would then see.
        Thread.Sleep(100);
        Assert.Equal(speed, download.DownloadedLength);
        download.Stop();
        world.World.RunUntil(() => download.state == DownloadState.Stoped);
    }

    /// <summary>The first body that ends early brings something new, all others nothing.</summary>
    public static TheoryData<Fault, int, int> Failures => new()
    {
        { new() { Status = 500 }, 6, DownloadErrorCode.NetError },
        { new() { EndsAfter = 0, Resets = true }, 6, DownloadErrorCode.NetError },
        { new() { EndsAfter = 5000 }, 7, DownloadErrorCode.DownReadError },
    };

    /// <summary>
    /// A fault set without a number of times holds for all requests. Without any content the
    /// download gives up after 6 requests; with 5000 bytes from the first body it makes 7, because
    /// an attempt that brought something new does not use up a retry.
    /// </summary>
    [Theory]
    [MemberData(nameof(Failures))]
    public void RetriesEndAlsoWhileTheGameStandsStill(Fault fault, int requests, int code)
    {
        using var world = new DownloadWorld();
        // Game time stands still from here on, so waits between retries that counted it would keep
        // RunToEnd from ever finishing.
        Clock.Scale = 0;
        world.Server.Misbehave(fault);
        var download = world.NewDownload();

        world.RunToEnd(download);

        Assert.Equal(["start", "failed " + code, "stop"], world.Reports);
        Assert.Equal(requests, world.Ranges.Length);
    }

    /// <summary>
    /// The limit is set on the manager's shared limiter, as the download gets none of its own. For
    /// 3000 bytes at 1000 a second the first 1000 may come at once and the rest needs two more
    /// seconds, hence the lower bound of 2 on the real clock.
    /// </summary>
    [Fact]
    public void ALimitedDownloadGoesOnWhileTheGameStandsStill()
    {
        using var world = new DownloadWorld(3000);
        Clock.Scale = 0;
        DownloadManager.SpeedLimit.Speed = 1000;
        var start = Clock.RealNow;

        world.RunToEnd(world.NewDownload());

        Assert.Equal(["start", "success", "stop"], world.Reports);
        Assert.InRange(Clock.RealNow - start, 2, 60);
    }

    /// <summary>
    /// A failed write ends the download after a single request, whereas a network error is tried
    /// again.
    /// </summary>
    [Fact]
    public void AFullDiskIsNotTriedAgain()
    {
        using var world = new DownloadWorld();
        var download = world.NewDownload(new FullDisk());

        world.RunToEnd(download);

        Assert.Equal(DownloadErrorCode.WriteDiskDataException, download.ErrorCode);
        Assert.Single(world.Ranges);
    }

    /// <summary>
    /// The first pause is taken back before the running attempt has ended, the second only after
    /// the state has reached Paused. Both ways must go on from the part that is there.
    /// </summary>
    [Fact]
    public void PauseIsToldAtOnceAndTheDownloadGoesOnWhereItWas()
    {
        using var world = new DownloadWorld();
        var download = world.NewDownload();
        // At this speed the 300,000 bytes would take about five minutes, so the download can't
        // finish between the pauses.
        download.SpeedLimit = new() { Speed = 1000 };
        download.Start();
        world.World.RunUntil(() => download.DownloadedLength > 0);

        download.Pause();
        // The report comes within the call, while the state still says that the attempt is being
        // cancelled.
        Assert.Equal(("pause", DownloadState.CancelDownloading), (world.Reports[^1], download.state));
        download.Resume();
        Assert.Equal("resume", world.Reports[^1]);
        world.World.RunUntil(() => world.Ranges.Length == 2);

        download.Pause();
        world.World.RunUntil(() => download.state == DownloadState.Paused);
        // The slow limiter is replaced before the last start so that the rest arrives quickly.
        download.SpeedLimit = new();
        download.Start();
        world.World.RunUntil(() => download.IsDone);
        Assert.True(download.IsSuccessed);
        // The first request is skipped because it began with nothing and has no range.
        Assert.All(world.Ranges.Skip(1), range => Assert.StartsWith("bytes=", range));
        Assert.Equal(world.Content, File.ReadAllBytes(world.File));
    }

    /// <summary>
    /// The delayed answer makes the pause fall into an attempt that has received nothing yet. After
    /// the stop, the new start meets one status 500 and succeeds only if pausing and stopping have
    /// not switched the retries off.
    /// </summary>
    [Fact]
    public void ADownloadThatWasPausedAndStoppedIsTriedAgainToo()
    {
        using var world = new DownloadWorld();
        world.Server.Misbehave(new() { Delay = TimeSpan.FromMilliseconds(50) }, times: 1);
        var download = world.NewDownload();
        download.Start();
        download.Pause();
        world.World.RunUntil(() => download.state == DownloadState.Paused);
        download.Stop();
        world.Server.Misbehave(new() { Status = 500 }, times: 1);

        world.RunToEnd(download);

        Assert.True(download.IsSuccessed);
    }

    /// <summary>
    /// Two downloads share the old limiter, so each gets 1000 / 2 = 500. The limiter is exchanged
    /// while the attempt runs; if stopping left the new one instead of the old, the old quota would
    /// stay at 500.
    /// </summary>
    [Fact]
    public void AnAttemptLeavesTheLimiterWithWhichItBegan()
    {
        using var world = new DownloadWorld(3000);
        var (old, other) = (new SpeedLimiter { Speed = 1000 }, world.NewDownload());
        var download = world.NewDownload();
        download.SpeedLimit = old;
        old.AddSpeedRestricted(other);
        download.Start();
        Assert.Equal(500, old.StandardQuotaPerSecond);

        download.SpeedLimit = new();
        download.Stop();
        world.World.RunUntil(() => download.state == DownloadState.Stoped);

        Assert.Equal(1000, old.StandardQuotaPerSecond);
    }

    [Fact]
    public void QueuedDownloadsStartInTurn()
    {
        using var world = new DownloadWorld(10);
        DownloadManager.ConccurrentCount = 1;
        // Each download gets a memory saver, since the default saver would give all three the same
        // file.
        HttpFileDownloader[] downloads = [.. Enumerable.Range(0, 3).Select(_ => world.NewDownload(new MemorySaver()))];
        foreach (var download in downloads) DownloadManager.Add(download);
        DownloadManager.Remove(downloads[1].Id);

        world.World.RunUntil(() => downloads[2].IsDone);

        // With one place the two remaining downloads run strictly one after the other, so their
        // reports don't mix. The removed one never leaves the state None.
        Assert.Equal(["start", "success", "stop", "start", "success", "stop"], world.Reports);
        Assert.Equal(DownloadState.None, downloads[1].state);
    }

    /// <summary>The other downloaders, by what they make of a file, a part of it and an error.</summary>
    [Theory]
    [InlineData(typeof(EngineWebDownloader), "bytes=1000-")]
    [InlineData(typeof(EngineWebRequestDownloader), "")]
    public void TheWebRequestsOfTheEngineServeToo(Type kind, string range)
    {
        using var world = new DownloadWorld();
        world.LeavePart(1000);
        world.Server.Misbehave(new() { Status = 500 }, times: 1);
        // Both kinds must have a public constructor that takes the address and the saver.
        // NewDownload makes only the HTTP downloader, so the listener is added by hand below.
        var download = (DownloadHandler)Activator.CreateInstance(kind, world.Server.Url + DownloadWorld.Path, new DiskFileSaver(world.File))!;
        download.InterruptRecovery = true;
        world.Listen(download);

        world.RunToEnd(download);

        Assert.Equal(["start", "success", "stop"], world.Reports);
        // The status 500 forces a second request. One kind continues the part of 1000 bytes both
        // times, the other asks for the whole file both times.
        Assert.Equal([range, range], world.Ranges);
        Assert.Equal(world.Content, File.ReadAllBytes(world.File));
    }

    [Fact]
    public void AStoppedWorldLeavesThePartForTheNext()
    {
        using var world = new DownloadWorld();
        var download = world.NewDownload();
        download.SpeedLimit = new() { Speed = 5000 };
        download.Start();
        world.World.RunUntil(() => download.DownloadedLength > 0);

        // Starting the world again ends the running download without a stop or failure report, so
        // only the first entry is in the list.
        world.World.Start();
        Assert.Equal(["start"], world.Reports);
        // The ended attempt may hold the part file a little longer, and the next download needs to
        // open it.
        world.World.RunUntil(() => IsFree(world.File + ".cache"));
        world.RunToEnd(world.NewDownload());

        Assert.StartsWith("bytes=", world.Ranges[^1]);
        Assert.Equal(world.Content, File.ReadAllBytes(world.File));
    }

    /// <summary>
    /// Opening without sharing fails while another handle is open. A missing file raises an
    /// IOException too and so counts as not free.
    /// </summary>
    private static bool IsFree(string file)
    {
        try
        {
            File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None).Dispose();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>
    /// Claims that nothing is cached, so the download begins at zero and fails with the first bytes
    /// it wants to write.
    /// </summary>
    private sealed class FullDisk : DownloadFileSaver
    {
        public override void Initialize(bool readCache, out long cacheLength) => cacheLength = 0;
        public override void Release() { }
        public override void DownloadCompleted(bool isSuccess) { }
        public override void Write(byte[] buffer, int position, int length) => throw new IOException("full");
    }
}
