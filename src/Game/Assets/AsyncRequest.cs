namespace ResourceLoad;

/// <summary>The result of a load that routines can wait for.</summary>
public sealed class AsyncRequest : IWaitable
{
    public bool isDone { get; internal set; }
    public float progress { get; internal set; }
    public object? Asset { get; internal set; }
    public List<EngineObject>? Assets { get; internal set; }
    public ResRef? ResRef { get; internal set; }

    bool IWaitable.IsDone => isDone;
}
