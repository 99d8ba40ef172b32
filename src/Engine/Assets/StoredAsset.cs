namespace Engine.Assets;

/// <summary>One line of a bundle's index with the object that was made from it.</summary>
internal sealed class StoredAsset(Bundle bundle, BundleIndex.Line line)
{
    /// <summary>Half of the processor stays free for the game.</summary>
    private static readonly TaskFactory Readers = new(
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);

    private Task<Func<EngineObject?>?>? reading;
    private int claims;
    private bool isMaking, isCounted;

    public string Path { get; } = line.Path;
    public string Name { get; } = line.Name;
    public string[] Uses { get; } = line.Uses ?? [];
    public EngineObject? Object { get; private set; }
    public bool IsBeingRead => reading is { IsCompleted: false };

    public bool CanBe(Type type) => AssetKinds.Find(line.Kind) is not { } kind || kind.CanBe(type);

    /// <summary>Begins to read and decode on a pool thread.</summary>
    public void Read()
    {
        if (Object != null || reading is not null || AssetKinds.Find(line.Kind) is not { } kind) return;
        claims = 0;
        reading = Readers.StartNew(() => IsFirst() ? Decode(kind) : null);
    }

    /// <summary>The object; made now, and read now if nobody has read it ahead. Null with a log line when it is damaged.</summary>
    public EngineObject? Make()
    {
        if (Object != null) return Object;
        if (bundle.IsClosed) return null;
        if (isMaking)
        {
            GameConsole.Error($"Bundle {bundle.Name}: '{Path}' refers to itself in a circle, which is cut here");
            return null;
        }
        isMaking = true;
        try
        {
            // What still waits in the queue is read here and now.
            var make = reading is null || IsFirst() ? Decode() : reading.GetAwaiter().GetResult();
            Object = make!();
            if (Object != null) Object.Name = Name;
        }
        catch (ObjectDisposedException) when (bundle.IsClosed) { }
        catch (Exception error)
        {
            GameConsole.Error($"Bundle {bundle.Name}: '{Path}' cannot be read: {error.Message}");
        }
        finally
        {
            reading = null;
            isMaking = false;
        }
        return Object;
    }

    private bool IsFirst() => Interlocked.Increment(ref claims) == 1;

    private Func<EngineObject?> Decode() =>
        Decode(AssetKinds.Find(line.Kind) ?? throw new InvalidDataException($"nobody reads the kind '{line.Kind}'"));

    private Func<EngineObject?> Decode(AssetKind kind)
    {
        var file = bundle.ReadFile(line.File);
        if (!isCounted && kind.CountBytes is { } count) bundle.CountDecoded(count(file));
        isCounted = true;
        return kind.Read(Name, file, bundle);
    }
}
