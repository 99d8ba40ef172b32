/*
 * Keeps listeners by event in two dictionaries, one for lasting listeners and one for those called
 * a single time. AddEvent chooses the dictionary by isOnce, and the RemoveEvent overloads look in
 * both. DispatchEvent runs the lasting list first, then the one-time list, which it empties
 * afterwards.
 */
namespace Game.StartUp;

/// <summary>Listeners by event. A listener stands in a list at most once; those for one time come last and leave after the dispatch.</summary>
[OwnContentOnly]
public abstract class SDKEvent : Component
{
    private readonly Dictionary<Enum, List<SDKEventCallBack>> _eventDic = [];
    private readonly Dictionary<Enum, List<SDKEventCallBack>> _onceEventDic = [];

    public void AddEvent(Enum type, SDKEventCallBack callBack, bool isOnce = false, bool isFirst = false)
    {
        var events = isOnce ? _onceEventDic : _eventDic;
        if (!events.TryGetValue(type, out var listeners)) events[type] = listeners = [];
        // Removing first means that adding again moves a listener: with A, B in the list, adding A
        // gives B, A. The other dictionary is not searched, so a callback may stand in both.
        listeners.Remove(callBack);
        listeners.Insert(isFirst ? 0 : listeners.Count, callBack);
    }

    public void RemoveEvent(Enum type, SDKEventCallBack callBack)
    {
        _eventDic.GetValueOrDefault(type)?.Remove(callBack);
        _onceEventDic.GetValueOrDefault(type)?.Remove(callBack);
    }

    public void RemoveEvent(Enum type)
    {
        _eventDic.Remove(type);
        _onceEventDic.Remove(type);
    }

    public void RemoveEvent() => Dispose();

    public void Dispose()
    {
        _eventDic.Clear();
        _onceEventDic.Clear();
    }

    public void DispatchEvent(Enum type, params object?[] args)
    {
        if (_eventDic.TryGetValue(type, out var listeners)) Call(listeners, args);
        if (!_onceEventDic.TryGetValue(type, out var onceListeners)) return;
        Call(onceListeners, args);
        // Empties the list but keeps it in the dictionary for the next AddEvent.
        onceListeners.Clear();
    }

    public bool ContainedEvent(Enum type) => _eventDic.ContainsKey(type);

    public bool ContainedEvent(Enum type, SDKEventCallBack callBack) => _eventDic.GetValueOrDefault(type)?.Contains(callBack) == true;

    public bool ContainedOnceEvent(Enum type) => _onceEventDic.ContainsKey(type);

    public bool ContainedOnceEvent(Enum type, SDKEventCallBack callBack) => _onceEventDic.GetValueOrDefault(type)?.Contains(callBack) == true;

    /// <summary>Who is added meanwhile is called too.</summary>
    private static void Call(List<SDKEventCallBack> listeners, object?[] args)
    {
        // An index is used because a listener may add to the list while it runs, which would make
        // foreach throw.
        for (var i = 0; i < listeners.Count; i++) listeners[i](args);
    }
}
