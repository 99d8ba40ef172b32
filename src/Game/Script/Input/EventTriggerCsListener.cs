namespace Game.Script.Input;

/// <summary>Leads the events of many nodes to one script function, which knows the nodes by number.</summary>
public static class EventTriggerCsListener
{
    public delegate void PointerEventDataAction(int goId, int eventTriggerId, PointerEvent? eventData);
    public delegate void BaseEventDataAction(int goId, int eventTriggerId, UiEvent? eventData);
    public delegate void ObjectDestroyAction(int goId);

    public static PointerEventDataAction? _pointerEventDataEvent;
    public static BaseEventDataAction? _baseEventDataEvent;
    public static ObjectDestroyAction? _objectDestroyEvent;
    /// <summary>For the scripts.</summary>
    public static int _currentNumber;

    private static bool _initEventTriggerListener;

    public enum eEventTriggerType
    {
        onClick, onDown, onEnter, onExit, onUp, onSelect, onUpdateSelect, onDeSelect, onDragBegin, onDrag, onDragEnd, onDrop, onScroll, onMove,
        onLongPress, onLongPressS, onDoubleClick,
    }

    public static int GetEventTriggerId(EventKind eventTriggerType) => (int)eventTriggerType;

    /// <summary>One more entry in the node's <see cref="EventTrigger"/>.</summary>
    public static void AddEngineEvent(int goId, EngineObject target, int eventTriggerId)
    {
        var callback = new Signal<UiEvent>();
        callback.Add(e => _pointerEventDataEvent?.Invoke(goId, eventTriggerId, e as PointerEvent));
        NodeOf(target).GetOrAdd<EventTrigger>().Entries.Add(new((EventKind)eventTriggerId, callback));
    }

    public static EventTriggerListener? GetEventTriggerListenerEvent(EngineObject target) => EventTriggerListener.GetOnly(NodeOf(target));

    /// <summary>Takes over one callback of the node's listener.</summary>
    public static void SetEventTriggerListenerEvent(int goId, EngineObject target, int eventTriggerId, bool penetrate)
    {
        if (!_initEventTriggerListener)
        {
            _initEventTriggerListener = true;
            EventTriggerListener.destroyingEvent = gone => _objectDestroyEvent?.Invoke(gone.Node.InstanceId);
        }
        var listener = EventTriggerListener.Get(NodeOf(target));
        listener.penetrate = penetrate;
        switch ((eEventTriggerType)eventTriggerId)
        {
            case eEventTriggerType.onClick: listener.onClick = Tell; break;
            case eEventTriggerType.onDown: listener.onDown = Tell; break;
            case eEventTriggerType.onEnter: listener.onEnter = Tell; break;
            case eEventTriggerType.onExit: listener.onExit = Tell; break;
            case eEventTriggerType.onUp: listener.onUp = Tell; break;
            case eEventTriggerType.onSelect: listener.onSelect = Tell; break;
            case eEventTriggerType.onUpdateSelect: listener.onUpdateSelect = Tell; break;
            case eEventTriggerType.onDeSelect: listener.onDeSelect = Tell; break;
            case eEventTriggerType.onDragBegin: listener.onDragBegin = Tell; break;
            case eEventTriggerType.onDrag: listener.onDrag = Tell; break;
            case eEventTriggerType.onDragEnd: listener.onDragEnd = Tell; break;
            case eEventTriggerType.onDrop: listener.onDrop = Tell; break;
            case eEventTriggerType.onScroll: listener.onScroll = Tell; break;
            case eEventTriggerType.onMove: listener.onMove = Tell; break;
            case eEventTriggerType.onLongPress: listener.onLongPress = go => Tell(go, null); break;
            case eEventTriggerType.onDoubleClick: listener.onDoubleClick = Tell; break;
        }

        void Tell(Node go, UiEvent? e) => _baseEventDataEvent?.Invoke(goId, eventTriggerId, e);
    }

    private static Node NodeOf(EngineObject target) => target.NodeOf() ?? throw new NullReferenceException("The node is missing or has been destroyed");
}
