namespace TamselCore;

/// <summary>
/// The event emitter: ordered listeners for each enumeration key, called at once, the newest first. A listener takes what
/// the event tells, or nothing, or the plain array of values. Every dispatch is offered to one static hook at last, through
/// which scripts listen; they always get the array.
/// </summary>
public class QVEvent : IEvent
{
    private static QVEventLuaHelper? hostDispatchEventHandler;
    private static int hostThread;

    private readonly Dictionary<EventKey, QVList<Delegate>> _eventDic = [];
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
    public void AddEvent(Enum key, EventCallBack listener) => Add(key, listener);

    public void RemoveEvent(Enum key, EventCallBack listener) => Remove(key, listener);

    /// <summary>The same for a listener that takes the message itself. It must be the one that the event tells.</summary>
    public void Hear<T>(Enum key, Action<T> listener) => Add(key, listener);

    public void Hear(Enum key, Action listener) => Add(key, listener);

    public void Unhear<T>(Enum key, Action<T> listener) => Remove(key, listener);

    public void Unhear(Enum key, Action listener) => Remove(key, listener);

    public void RemoveEvent(Enum key) => _eventDic.Remove(EventKey.Of(key));

    public void RemoveEvent() => _eventDic.Clear();

    public void DispatchEvent(Enum key, params object[] args)
    {
        CallListeners(EventKey.Of(key), args);
        if (IsHostListening) TellHost(key, args);
    }

    /// <summary>The forms with a typed key build no key object, and the one with a message no array that nobody reads.</summary>
    public void DispatchEvent<TKey>(TKey key, params object[] args) where TKey : struct, Enum
    {
        CallListeners(EventKey.Of(key), args);
        if (IsHostListening) TellHost(key, args);
    }

    public void DispatchEvent<TKey>(TKey key) where TKey : struct, Enum => DispatchEvent(key, []);

    /// <param name="message">One value, or several with names: an <see cref="IEventMessage"/>.</param>
    public void DispatchEvent<TKey, T>(TKey key, T message) where TKey : struct, Enum
    {
        var args = CallListeners(EventKey.Of(key), message);
        if (IsHostListening) TellHost(key, args ?? ArrayOf(message));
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

    protected virtual void OnAddEvent(Enum key, Delegate listener)
    {
    }

    protected virtual void OnRemoveEvent(Enum key, Delegate listener)
    {
    }

    protected virtual void OnDispose()
    {
    }

    /// <summary>The fault of a guest is logged; that of any other listener reaches whoever dispatches.</summary>
    protected virtual bool IsGuest(Delegate listener) => false;

    internal void Add(Enum key, Delegate listener)
    {
        var eventKey = EventKey.Of(key);
        if (!_eventDic.TryGetValue(eventKey, out var listeners))
        {
            listeners = new QVList<Delegate>();
            _eventDic.Add(eventKey, listeners);
        }
        listeners.Remove(listener);
        listeners.Add(listener);
        OnAddEvent(key, listener);
    }

    internal void Remove(Enum key, Delegate listener)
    {
        if (_eventDic.TryGetValue(EventKey.Of(key), out var listeners)) listeners.Remove(listener);
        OnRemoveEvent(key, listener);
    }

    private bool HasListeners(EventKey key) => _eventDic.TryGetValue(key, out var listeners) && listeners.Size > 0;

    /// <summary>Answers the message as an array, if anybody wanted it so.</summary>
    private object[]? CallListeners<T>(EventKey key, T message)
    {
        object[]? args = null;
        if (!_eventDic.TryGetValue(key, out var listeners)) return args;
        for (var i = listeners.Size - 1; i >= 0; i--)
        {
            if (i >= listeners.Size) continue;
            var listener = listeners[i];
            try
            {
                switch (listener)
                {
                    case Action<T> named: named(message); break;
                    case Action plain: plain(); break;
                    case EventCallBack values: values(args ??= ArrayOf(message)); break;
                    default:
                        throw new InvalidOperationException(
                            $"{Enum.ToObject(key.Type, key.Value)} tells {typeof(T).Name}; {listener.Method.DeclaringType?.Name}.{listener.Method.Name} takes something else");
                }
            }
            catch (Exception fault) when (IsGuest(listener))
            {
                Log.Error(fault, "[QVEvent]listener failed: ", listener.Method.Name);
            }
        }
        return args;
    }

    private static void TellHost(Enum key, object[] args)
    {
        try
        {
            hostDispatchEventHandler?.Invoke(key, args);
        }
        catch (Exception fault)
        {
            Log.Error(fault, "[QVEvent]script failed: ", key.ToString());
        }
    }

    private static object[] ArrayOf<T>(T message) => message switch
    {
        object[] values when typeof(T) == typeof(object[]) => values,
        IEventMessage named => named.ToArray(),
        _ => [message!],
    };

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
