namespace Engine.Tests;

/// <summary>
/// A fresh world without a window, whose frames last 1/30 s by a clock set by hand, with an own folder and the lines of the console.
/// </summary>
public sealed class TestWorld : IDisposable
{
    /// <summary>The world of the test that has started this thread or task.</summary>
    private static readonly AsyncLocal<TestWorld?> Origin = new();

    private readonly List<string> errors = [];
    private readonly NativeServices natives;
    private HandClock clock = new();
    private volatile bool isOver;

    public TestWorld(NativeServices? natives = null)
    {
        this.natives = natives ?? new();
        Folder = Directory.CreateTempSubdirectory("world").FullName;
        Origin.Value = this;
        GameConsole.Written += Note;
        Start();
    }

    public string Folder { get; }
    public HeadlessWindow Window { get; private set; } = new();

    /// <summary>Again from the beginning, with the same folders.</summary>
    public void Start()
    {
        clock = new();
        Window = new();
        FrameLoop.Start(Window, new StartSettings
        {
            DataFolder = Path.Combine(Folder, "data"),
            PersistentFolder = Path.Combine(Folder, "saved"),
            PackagedFolder = Path.Combine(Folder, "packaged"),
            Time = clock,
        });
        EngineServices.Start(natives);
    }

    /// <summary>The warnings and errors since the last look.</summary>
    public string[] TakeErrors()
    {
        lock (errors)
        {
            string[] taken = [.. errors];
            errors.Clear();
            return taken;
        }
    }

    public void RunFrames(int count = 1, double seconds = 1.0 / 30)
    {
        for (var i = 0; i < count; i++)
        {
            clock.Pass(seconds);
            FrameLoop.RunFrame();
        }
    }

    /// <summary>For what other threads and programs do: frames until it is so, with real pauses between them.</summary>
    public void RunUntil(Func<bool> isSo, double seconds = 20)
    {
        var end = DateTime.UtcNow.AddSeconds(seconds);
        while (!isSo())
        {
            Assert.True(DateTime.UtcNow < end, "It did not come");
            RunFrames();
            Thread.Sleep(1);
        }
    }

    /// <summary>Real time passes without a frame.</summary>
    public void Pass(double seconds) => clock.Pass(seconds);

    public void Dispose()
    {
        isOver = true;
        Origin.Value = null;
        FrameLoop.Stop();
        GameConsole.Written -= Note;
        DeleteFolder();
    }

    /// <summary>A thread that still reads a film ahead may put its file down meanwhile.</summary>
    private void DeleteFolder()
    {
        for (var end = DateTime.UtcNow.AddSeconds(20); Directory.Exists(Folder); Thread.Sleep(1))
        {
            try
            {
                Directory.Delete(Folder, recursive: true);
            }
            catch (IOException) when (DateTime.UtcNow < end) { }
        }
    }

    /// <summary>Threads of a test before may still miss its files.</summary>
    private void Note(MessageKind kind, string text, EngineObject? about)
    {
        if (kind == MessageKind.Info || Origin.Value is { isOver: true }) return;
        lock (errors) errors.Add(text);
    }

    private sealed class HandClock : TimeProvider
    {
        private long now;
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => Interlocked.Read(ref now);
        public void Pass(double seconds) => Interlocked.Add(ref now, (long)Math.Round(seconds * TimeSpan.TicksPerSecond));
    }
}
