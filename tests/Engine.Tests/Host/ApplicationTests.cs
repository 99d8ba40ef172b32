/*
 * Checks what outlasts a frame: the order of events when the program quits, the cap on logged
 * messages, the drawing size when the window changes, and which addresses reach the system. Two
 * tests call world.Start a second time to show that nothing is carried over into a new run.
 */
namespace Engine.Tests.Host;

public sealed class ApplicationTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_end_tells_listeners_first_and_then_destroys_the_world()
    {
        // The list is static, so calls from earlier tests would still be in it.
        Recorder.Calls.Clear();
        var node = new Node("Root") { Persistent = true };
        node.Add<Recorder>().On = (_, hook) => Assert.True(hook != "destroy" || Application.IsQuitting);
        Application.Quitting += () => Recorder.Calls.Add("quitting");
        Application.Quit(3);
        // The loop returns the code given to Quit.
        Assert.Equal(3, FrameLoop.Run());
        Assert.Equal("create enable quitting disable destroy", Recorder.Take());
        world.Start();
        Assert.Empty(Scene.Roots);
        Assert.False(Application.IsQuitting);
    }

    [Fact]
    public void Any_number_of_faults_does_not_fill_the_log()
    {
        for (var i = 0; i < 60_000; i++) GameConsole.Warning("torn");
        var lines = world.TakeErrors();
        Assert.Equal(50_000, lines.Length);
        // The last of the 50,000 lines is a different message in place of the warning. A new start
        // makes room again.
        Assert.NotEqual("torn", lines[^1]);
        world.Start();
        GameConsole.Warning("torn");
        Assert.Single(world.TakeErrors());
    }

    [Fact]
    public void The_drawing_size_keeps_its_ratio_to_the_window()
    {
        Screen.SetSize(640, 360);
        Assert.Equal((640, 360, 1280, 720), (Screen.Width, Screen.Height, Screen.WindowWidth, Screen.WindowHeight));
        var changes = 0;
        Screen.Changed += () => changes++;
        world.Window.Width = 1920;
        world.RunFrames(2);
        // The drawing size was half the window's, so a width of 1920 gives 960. Two frames pass
        // but the change is reported once.
        Assert.Equal((960, 360, 1), (Screen.Width, Screen.Height, changes));
    }

    [Theory]
    [InlineData("https://example.org/", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("calculator", false)]
    public void Only_web_addresses_are_opened(string url, bool opens)
    {
        Application.OpenUrl(url);
        // For a refused address the window has not been asked to open anything.
        Assert.Equal(opens ? url : null, world.Window.OpenedUrl);
    }
}
