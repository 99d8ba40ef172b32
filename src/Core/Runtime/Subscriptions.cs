namespace TamselCore;

/// <summary>What somebody hears, listed once. One call ends it all.</summary>
public sealed class Subscriptions
{
    private readonly List<(QVEvent Emitter, Enum Key, Delegate Listener)> all = [];

    /// <summary>Without an emitter there is nothing to hear.</summary>
    public void Add<T>(QVEvent? emitter, Enum key, Action<T> listener) => Begin(emitter, key, listener);

    public void Add(QVEvent? emitter, Enum key, Action listener) => Begin(emitter, key, listener);

    public void Add(QVEvent? emitter, Enum key, EventCallBack listener) => Begin(emitter, key, listener);

    public void End()
    {
        foreach (var (emitter, key, listener) in all) emitter.Remove(key, listener);
        all.Clear();
    }

    private void Begin(QVEvent? emitter, Enum key, Delegate listener)
    {
        if (emitter is null) return;
        emitter.Add(key, listener);
        all.Add((emitter, key, listener));
    }
}
