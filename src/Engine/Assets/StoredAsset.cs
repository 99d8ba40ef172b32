using System.Runtime.CompilerServices;

namespace Engine.Assets;

/// <summary>One line of a bundle's index with the object that was made from it.</summary>
internal sealed class StoredAsset(Bundle bundle, BundleIndex.Line line)
{
    /// <summary>Half of the processor stays free for the game.</summary>
    private static readonly TaskFactory Readers = new(
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);

    /// <summary>How many assets are being made, each for the one before. On the main thread.</summary>
    private static int depth;

    private Task<Func<EngineObject?>?>? reading;
    private bool isMaking;
    private string? lastError;

    /// <summary>Thousands of others may refer to what cannot be read, and each would try it once more.</summary>
    private (long At, int Bundles) nextAttempt;

    /// <summary>Of this reading alone: an earlier one may still wait in the queue.</summary>
    private StrongBox<int> claims = new();
    private WeakReference<EngineObject>? made;

    /// <summary>Keeps what was made alive, also while nobody refers to it.</summary>
    private EngineObject? kept;

    public string Path { get; } = line.Path;
    public string Name { get; } = line.Name;
    public string[] Uses { get; } = line.Uses ?? [];
    public (string File, string Kind) Source => (line.File, line.Kind);

    /// <summary>Null when it was not made yet, or has been collected.</summary>
    public EngineObject? Object => made is { } reference && reference.TryGetTarget(out var found) ? found : null;

    /// <summary>Bytes in memory; only the bundle, which counts them, writes it.</summary>
    public long Held { get; set; }

    /// <summary>What it held when it could not be read; written by the bundle, too.</summary>
    public long InVain { get; set; }

    public bool IsBeingRead => reading is { IsCompleted: false };

    public bool CanBe(Type type) => AssetKinds.Find(line.Kind) is not { } kind || kind.CanBe(type);

    /// <summary>Begins to read and decode on a pool thread.</summary>
    public void Read()
    {
        if (Object != null || reading is not null || AssetKinds.Find(line.Kind) is not { } kind) return;
        (made, kept) = (null, null);
        var own = claims = new();
        reading = Readers.StartNew(() => IsFirst(own) ? Decode(kind) : null);
    }

    /// <summary>The object; made now, and read now if nobody has read it ahead. Null with a log line when it is damaged.</summary>
    public EngineObject? Make()
    {
        var present = Object;
        if (present != null) return present;
        if (bundle.IsClosed || depth > 0 && Environment.TickCount64 < nextAttempt.At && Bundle.OpenedCount == nextAttempt.Bundles) return null;
        if (isMaking)
        {
            GameConsole.Error($"Bundle {bundle.Name}: '{Path}' refers to itself in a circle, which is cut here");
            return null;
        }
        isMaking = true;
        depth++;
        (made, kept) = (null, null);
        EngineObject? result = null;
        var start = Environment.TickCount64;
        try
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            // What still waits in the queue is read here and now.
            var make = reading is null || IsFirst(claims) ? Decode() : reading.GetAwaiter().GetResult();
            result = make!();
            if (result != null)
            {
                result.Name = Name;
                if (result is IContentAsset content) content.Hold = Hold;
                (made, kept) = (new(result), result);
            }
            lastError = null;
        }
        catch (ObjectDisposedException) when (bundle.IsClosed) { }
        catch (Exception error)
        {
            // An asset that refers to this one asks for it once more.
            if (lastError != error.Message) GameConsole.Error($"Bundle {bundle.Name}: '{Path}' cannot be read: {error.Message}");
            lastError = error.Message;
        }
        finally
        {
            reading = null;
            isMaking = false;
            depth--;
            // what was only refused holds nothing, and comes as soon as there is room
            if (result == null && Held > 0)
            {
                nextAttempt = (Bundle.PauseSince(start), Bundle.OpenedCount);
                bundle.GiveUp(this);
            }
        }
        return result;
    }

    /// <summary>Any thread. It was made, and then destroyed or collected; what is left of it may go.</summary>
    public bool IsLetGo()
    {
        if (made is null || Object != null) return false;
        kept = null;
        return true;
    }

    /// <summary>It goes when nobody else refers to it, and is read again when somebody asks.</summary>
    public void Loosen() => kept = null;

    private void Hold(long bytes) => bundle.Hold(this, bytes);

    private static bool IsFirst(StrongBox<int> claims) => Interlocked.Increment(ref claims.Value) == 1;

    private Func<EngineObject?> Decode() =>
        Decode(AssetKinds.Find(line.Kind) ?? throw new InvalidDataException($"nobody reads the kind '{line.Kind}'"));

    private Func<EngineObject?> Decode(AssetKind kind)
    {
        Hold(bundle.SizeOf(this));
        var file = bundle.ReadFile(line.File);
        var bytes = Math.Max(file.Length, kind.CountBytes(file));
        bundle.NoteSize(this, bytes);
        Hold(bytes);
        return kind.Read(Name, file, bundle);
    }
}
