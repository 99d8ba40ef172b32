/*
 * Plays films on a video device that shows nothing and compares the order of the player's events
 * with an expected line of words. The constructor subscribes recorders to the events, so a handler
 * added by a test runs after the word has been noted. Films last 3 seconds, which is 90 frames,
 * numbered 0 to 89. Preparing and playing advance only while the world runs frames. Two more tests
 * follow the files that films loaded from a bundle are unpacked to.
 */
using Engine.Assets;
using Engine.Video;

namespace Engine.Tests.Video;

public sealed class FilmPlayerTests : IDisposable
{
    private readonly TestWorld world = new(new(Video: new BlankVideoDevice { FilmLength = 3 }));
    private readonly RecordingDevice screen = new();
    private readonly FilmPlayer player;
    /// <summary>
    /// Holds the event names in order; a failure adds its message, so it would spoil the
    /// comparison.
    /// </summary>
    private readonly List<string> heard = [];
    private long lastFrame;

    public FilmPlayerTests()
    {
        RenderPipeline.Start(screen);
        player = new Node("film").Add<FilmPlayer>();
        player.Film = new("some.film", 3);
        player.Target = new(64, 32);
        player.Prepared += () => heard.Add("prepared");
        player.Started += () => heard.Add("started");
        player.Ended += () => heard.Add("ended");
        player.Failed += heard.Add;
        player.FrameShown += index => lastFrame = index;
    }

    private string Heard => string.Join(' ', heard);

    public void Dispose() => world.Dispose();

    [Fact]
    public void Prepares_plays_and_ends_once()
    {
        player.Prepare();
        // Preparing takes a frame and doesn't finish inside the call.
        Assert.False(player.IsPrepared);
        world.RunFrames(1);
        Assert.Equal("prepared", Heard);
        Assert.Contains(screen.Passes, p => p.Name == "Film");

        player.Play();
        // Stops just short of the end; the next three frames carry the player past frame 89.
        world.RunFrames(89);
        Assert.Equal("prepared started", Heard);
        Assert.True(player.IsPlaying);
        world.RunFrames(3);
        Assert.Equal("prepared started ended", Heard);
        Assert.Equal(89, lastFrame);
        Assert.False(player.IsPlaying);

        // Playing again after the end raises "started" but needs no second preparation.
        player.Play();
        world.RunFrames(1);
        Assert.Equal("prepared started ended started", Heard);
    }

    [Fact]
    public void A_handler_may_put_in_another_film()
    {
        player.Prepared += () =>
        {
            // Putting in the second film raises Prepared again, so without this check the handler
            // would swap films again and again.
            if (player.Film!.Name == "second") return;
            player.Film = new("other.film", 3) { Name = "second" };
            player.Play();
        };
        player.Play();
        world.RunFrames(3);
        // The first film is prepared but never starts, since the handler replaces it before that.
        Assert.Equal("prepared prepared started", Heard);
        Assert.True(player.IsPlaying);
    }

    [Fact]
    public void Stands_still_while_paused_and_steps()
    {
        player.Play();
        world.RunFrames(30);
        player.Pause();
        // Takes one frame after the pause before noting time and picture, so the comparison begins
        // from a settled state.
        world.RunFrames(1);
        var (time, frame) = (player.Time, lastFrame);
        world.RunFrames(30);
        Assert.Equal(time, player.Time);

        player.StepForward();
        player.StepForward();
        // Time moves on by 1/30 second within each call, while the picture follows in the frames
        // run below.
        Assert.Equal(time + 2 / 30.0, player.Time, 1e-6);
        world.RunFrames(5);
        Assert.Equal(frame + 2, lastFrame);
        player.Play();
        world.RunFrames(1);
        Assert.Equal("prepared started started", Heard);
    }

    [Fact]
    public void Reports_each_end_of_a_loop()
    {
        player.Loop = true;
        player.Play();
        // 278 frames: three turns of 90 with a frame to spare in each, and five more. A fourth end
        // would need about 360.
        world.RunFrames(3 * 91 + 5);
        Assert.Equal("prepared started ended ended ended", Heard);
    }

    [Fact]
    public void A_loaded_film_keeps_its_file_when_the_cache_is_cleared()
    {
        var stream = new MemoryStream();
        BundleWriter.Write(stream, "films.ab", [new("a", "film", "a.film", "moving"u8.ToArray()), new("b", "film", "b.film", "still"u8.ToArray())]);
        var bundle = Bundle.Open(stream.ToArray())!;
        Film a = bundle.Load<Film>("a")!, b = bundle.Load<Film>("b")!;
        Assert.Equal("moving", File.ReadAllText(a.File));
        Assert.Equal(3, a.Length);
        // Only the destroyed film gives up its file; the one still alive keeps its own through the
        // clearing.
        b.DestroyNow();
        Bundle.ClearCache();
        Assert.Equal((true, false), (File.Exists(a.File), File.Exists(b.File)));
    }

    [Fact]
    public void A_copy_that_was_damaged_since_the_last_start_is_put_down_anew()
    {
        var stream = new MemoryStream();
        BundleWriter.Write(stream, "films.ab", [new("a", "film", "a.film", "moving"u8.ToArray())]);
        var file = Bundle.Open(stream.ToArray())!.Load<Film>("a")!.File;
        // The damaged text is as long as the right one, so comparing lengths wouldn't reveal it.
        File.WriteAllText(file, "m0ving");
        // Stands for a new start of the program, after which loading has to look at the copy
        // again.
        world.Start();
        Assert.Equal("moving", File.ReadAllText(Bundle.Open(stream.ToArray())!.Load<Film>("a")!.File));
    }

    [Theory]
    [InlineData("film")]
    [InlineData("component")]
    [InlineData("node, by a handler")]
    public void Ends_with_what_it_needs(string what)
    {
        if (what == "film") player.Ended += () => Assert.Fail();
        // Destroys the node from inside the player's own event, so the player must cope with being
        // gone when the handler returns.
        if (what == "node, by a handler") player.Started += player.Node.DestroyNow;
        player.Play();
        world.RunFrames(3);
        if (what == "film") player.Film!.DestroyNow();
        if (what == "component") player.Enabled = false;
        // Longer than the whole film, so a player that was still running would report its end.
        world.RunFrames(100);
        Assert.False(player.IsPlaying);
        Assert.Equal("prepared started", Heard);
        Assert.Empty(world.TakeErrors());
    }
}
