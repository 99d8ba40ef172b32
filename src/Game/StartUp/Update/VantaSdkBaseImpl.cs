/*
 * Gives a derived class its shared instance and a store of executors, one for each method name.
 * The type argument is the derived class itself, so GetInstance returns that type and its own
 * members can be called without a cast. The operations here have empty bodies; a derived class
 * overrides those it supports.
 */
namespace VantaSpace;

/// <summary>The one implementation of the library's operations, with a pace for each of them.</summary>
public abstract class VantaSdkBaseImpl<T> where T : VantaSdkBaseImpl<T>, new()
{
    private static readonly PerWorld<T> _instance = new(() => new T());

    private readonly Dictionary<string, SerialExecute> _methodExecutors = [];
    private readonly Dictionary<string, Debounce> _methodDebounceExecutors = [];

    public static T GetInstance() => _instance.Value;

    public virtual void SetListener(VantaSDKListener listener) { }
    public virtual void RemoveListener(VantaSDKListener listener) { }
    public virtual void Init(bool isDebug, string initUrl) { }
    public virtual void StartHotUpdate() { }
    public virtual void GetHotUpdateInfo2(string url) { }
    public virtual void StartHotUpdate2() { }
    public virtual void ForceUpdate() { }

    /// <summary>The first interval that a name is used with holds.</summary>
    protected void SerialExecutor(string methodName, Action action, int interval)
    {
        // Made at the first call and kept, so later calls under this name meet the same executor,
        // while other names have their own.
        if (!_methodExecutors.TryGetValue(methodName, out var executor)) _methodExecutors[methodName] = executor = new(interval);
        executor.Execute(action);
    }

    protected void DebounceExecutor(string methodName, Action action, bool executeFirst)
    {
        if (!_methodDebounceExecutors.TryGetValue(methodName, out var executor)) _methodDebounceExecutors[methodName] = executor = new(executeFirst);
        executor.Execute(action, 0);
    }
}
