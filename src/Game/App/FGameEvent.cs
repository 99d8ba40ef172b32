namespace Game.App;

/// <summary>
/// Events under enumeration keys, for any thread: at once, or queued and called newest first. A listener may ask to
/// come before the others, or to be called only once.
/// </summary>
public class FGameEvent : Component, IGameEvent
{
    private const int CallsPerUpdate = 500;

    /// <summary>One for all buses; a listener may register and dispatch again.</summary>
    private static readonly object m_locker = new();

    private readonly Dictionary<Enum, List<EventCallBack?>> m_EventDic = [];
    private readonly Dictionary<Enum, List<EventCallBack?>> m_OnceEventDic = [];
    private readonly List<GameEventInfo> m_AsyncEventList = [];

    public virtual bool IsDispose { get; protected set; }

    /// <summary>Called are those with <paramref name="isFirst"/>, the latest first, then the others in the order of adding.</summary>
    public virtual void AddEvent(Enum type, EventCallBack handler, bool useOnce = false, bool isFirst = false)
    {
        lock (m_locker)
        {
            var events = useOnce ? m_OnceEventDic : m_EventDic;
            if (!events.TryGetValue(type, out var listeners)) events[type] = [handler];
            else if (!listeners.Contains(handler)) listeners.Insert(isFirst ? listeners.Count : 0, handler);
        }
    }

    public virtual void RemoveEvent(Enum type, EventCallBack handler)
    {
        lock (m_locker)
        {
            m_EventDic.GetValueOrDefault(type)?.Remove(handler);
            m_OnceEventDic.GetValueOrDefault(type)?.Remove(handler);
        }
    }

    public virtual void RemoveEvent(Enum type)
    {
        lock (m_locker)
        {
            m_EventDic.Remove(type);
            m_OnceEventDic.Remove(type);
        }
    }

    public virtual void DispatchEvent(Enum type, params object[] args)
    {
        lock (m_locker)
        {
            if (m_EventDic.TryGetValue(type, out var listeners))
            {
                listeners.RemoveAll(static listener => listener is null);
                Call(listeners, args);
            }
            if (!m_OnceEventDic.TryGetValue(type, out var once)) return;
            Call(once, args);
            once.Clear();
        }
    }

    public virtual void DispatchAsyncEvent(Enum type, params object[] args)
    {
        lock (m_locker)
        {
            Queue(m_EventDic.GetValueOrDefault(type), args);
            Queue(m_OnceEventDic.GetValueOrDefault(type), args);
            m_OnceEventDic.GetValueOrDefault(type)?.Clear();
        }
    }

    /// <summary>Listeners for one call do not count; a list that has become empty does.</summary>
    public virtual bool HasEvent(Enum type) => m_EventDic.ContainsKey(type);

    /// <summary>Makes the queued calls; what is left over waits for the next time.</summary>
    public virtual void UpdateEvent()
    {
        for (var calls = 0; calls < CallsPerUpdate && TryTakeNewest(out var call); calls++)
        {
            try
            {
                call.eventHandler!(call.args);
            }
            catch (Exception error)
            {
                Report(error);
            }
        }
    }

    public virtual void Dispose()
    {
        IsDispose = true;
        ClearEvent();
        m_AsyncEventList.Clear();
        Node.DestroyNow();
    }

    public virtual void ClearEvent()
    {
        m_EventDic.Clear();
        m_OnceEventDic.Clear();
    }

    /// <summary>Hears what a queued call has thrown. What it throws itself is dropped.</summary>
    protected virtual void EventHandlerError(Exception error) => throw error;

    private static void Call(List<EventCallBack?> listeners, object[] args)
    {
        for (var i = listeners.Count - 1; i >= 0; i = Math.Min(i, listeners.Count) - 1) listeners[i]?.Invoke(args);
    }

    private void Queue(List<EventCallBack?>? listeners, object[] args)
    {
        for (var i = (listeners?.Count ?? 0) - 1; i >= 0; i--) m_AsyncEventList.Add(new(listeners![i], args));
    }

    private bool TryTakeNewest(out GameEventInfo call)
    {
        lock (m_locker)
        {
            call = default;
            if (m_AsyncEventList.Count == 0) return false;
            call = m_AsyncEventList[^1];
            m_AsyncEventList.RemoveAt(m_AsyncEventList.Count - 1);
            return true;
        }
    }

    private void Report(Exception error)
    {
        try
        {
            EventHandlerError(error);
        }
        catch
        {
            // A queued call has nobody above it: the others go on.
        }
    }
}
