namespace TamselCore;

/// <summary>
/// The event emitter: ordered listeners for each enumeration key, called at once, the newest first. Every dispatch is
/// offered to one static hook at last, through which scripts listen.
/// </summary>
public class QVEvent : IEvent
{
    private static QVEventLuaHelper? hostDispatchEventHandler;
    private static int hostThread;

    private readonly Dictionary<EventKey, QVList<EventCallBack>> _eventDic = [];
    private readonly List<Enum?> asynEventWaitList = [];
    private readonly Dictionary<EventKey, object[]> asyncEventParam = [];
    private readonly HashSet<EventKey> dispatchedKeys = [];

    public delegate void QVEventLuaHelper(Enum key, object[] args);

    /// <summary>Called only on the thread that set it: a battle on another thread must not reach the scripts.</summary>
    public static QVEventLuaHelper? HostDispatchEventHandler
    {
        get => hostDispatchEventHandler;
        set
        {
            hostThread = Environment.CurrentManagedThreadId;
            hostDispatchEventHandler = value;
        }
    }

    private static bool IsHostListening =>
        hostDispatchEventHandler != null && hostThread == Environment.CurrentManagedThreadId;

    /// <summary>Adds a listener as the newest; one that is already there moves.</summary>
    public void AddEvent(Enum key, EventCallBack listener)
    {
        var eventKey = EventKey.Of(key);
        if (!_eventDic.TryGetValue(eventKey, out var listeners))
        {
            listeners = new QVList<EventCallBack>();
            _eventDic.Add(eventKey, listeners);
        }
        listeners.Remove(listener);
        listeners.Add(listener);
        OnAddEvent(key, listener);
    }

    public void RemoveEvent(Enum key, EventCallBack listener)
    {
        if (_eventDic.TryGetValue(EventKey.Of(key), out var listeners)) listeners.Remove(listener);
        OnRemoveEvent(key, listener);
    }

    public void RemoveEvent(Enum key) => _eventDic.Remove(EventKey.Of(key));

    public void RemoveEvent() => _eventDic.Clear();

    public void DispatchEvent(Enum key, params object[] args)
    {
        CallListeners(EventKey.Of(key), args);
        if (IsHostListening) hostDispatchEventHandler?.Invoke(key, args);
    }

    /// <summary>The forms with a typed key build no key object, and the ones with typed values no array that nobody reads.</summary>
    public void DispatchEvent<TKey>(TKey key, params object[] args) where TKey : struct, Enum
    {
        CallListeners(EventKey.Of(key), args);
        if (IsHostListening) hostDispatchEventHandler?.Invoke(key, args);
    }

    public void DispatchEvent<TKey>(TKey key) where TKey : struct, Enum => DispatchEvent(key, []);

    public void DispatchEvent<TKey, T>(TKey key, T arg) where TKey : struct, Enum
    {
        if (IsHeard(key)) DispatchEvent(key, [arg!]);
    }

    public void DispatchEvent<TKey, T, T1>(TKey key, T arg, T1 arg1) where TKey : struct, Enum
    {
        if (IsHeard(key)) DispatchEvent(key, [arg!, arg1!]);
    }

    public void DispatchEvent<TKey, T, T1, T2>(TKey key, T arg, T1 arg1, T2 arg2) where TKey : struct, Enum
    {
        if (IsHeard(key)) DispatchEvent(key, [arg!, arg1!, arg2!]);
    }

    public void DispatchEvent<TKey, T, T1, T2, T3>(TKey key, T arg, T1 arg1, T2 arg2, T3 arg3) where TKey : struct, Enum
    {
        if (IsHeard(key)) DispatchEvent(key, [arg!, arg1!, arg2!, arg3!]);
    }

    /// <summary>Posts an event for the next <see cref="Update"/>; of several posts of one key the last arguments count.</summary>
    public void DispatchEventAsyn(Enum key, params object[] args)
    {
        var eventKey = EventKey.Of(key);
        lock (asyncEventParam)
        {
            if (!asyncEventParam.ContainsKey(eventKey)) asynEventWaitList.Add(key);
            asyncEventParam[eventKey] = args;
        }
    }

    /// <summary>Dispatches the posted events. A post for a key that this update has dispatched waits for the next one.</summary>
    public virtual void Update()
    {
        if (asynEventWaitList.Count == 0) return;
        try
        {
            for (var i = 0; i < asynEventWaitList.Count; i++)
            {
                if (TryTakePost(i, out var key, out var args)) DispatchEvent(key, args);
            }
        }
        finally
        {
            lock (asyncEventParam)
            {
                asynEventWaitList.RemoveAll(key => key is null);
                dispatchedKeys.Clear();
            }
        }
    }

    public bool ContainedEvent(Enum key) => HasListeners(EventKey.Of(key));

    public bool ContainedEvent<TKey>(TKey key) where TKey : struct, Enum => HasListeners(EventKey.Of(key));

    public bool ContainedEvent(Enum key, EventCallBack listener) =>
        _eventDic.TryGetValue(EventKey.Of(key), out var listeners) && listeners.Contains(listener);

    /// <summary>The number of keys, also of those whose listeners have all left.</summary>
    public int GetEventCount() => _eventDic.Count;

    public void Dispose()
    {
        _eventDic.Clear();
        lock (asyncEventParam)
        {
            asynEventWaitList.Clear();
            asyncEventParam.Clear();
        }
        OnDispose();
    }

    protected virtual void OnAddEvent(Enum key, EventCallBack listener)
    {
    }

    protected virtual void OnRemoveEvent(Enum key, EventCallBack listener)
    {
    }

    protected virtual void OnDispose()
    {
    }

    protected bool IsHeard<TKey>(TKey key) where TKey : struct, Enum => IsHostListening || HasListeners(EventKey.Of(key));

    private bool HasListeners(EventKey key) => _eventDic.TryGetValue(key, out var listeners) && listeners.Size > 0;

    private void CallListeners(EventKey key, object[] args)
    {
        if (!_eventDic.TryGetValue(key, out var listeners)) return;
        for (var i = listeners.Size - 1; i >= 0; i--)
        {
            if (i < listeners.Size) listeners[i](args);
        }
    }

    private bool TryTakePost(int position, out Enum key, out object[] args)
    {
        lock (asyncEventParam)
        {
            key = asynEventWaitList[position]!;
            args = [];
            if (key is null || !dispatchedKeys.Add(EventKey.Of(key))) return false;
            asynEventWaitList[position] = null;
            return asyncEventParam.Remove(EventKey.Of(key), out args!);
        }
    }
}
