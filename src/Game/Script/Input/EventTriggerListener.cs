namespace Game.Script.Input;

/// <summary>
/// Tells whoever asks what pointers do to its node: one callback for each kind of event, and long presses and double clicks on top.
/// </summary>
public class EventTriggerListener : Component, IPointerClick, IPointerDown, IPointerEnter, IPointerExit, IPointerUp, ISelect, IUpdateSelected,
    IDeselect, IDrop, IScroll, IMove, IDrag, IBeginDrag, IEndDrag
{
    /// <summary>Seconds until a press counts as a long one.</summary>
    public const float ClickDelay = 0.5f;
    /// <summary>A pointer that moves so many pixels has not clicked.</summary>
    public const int PosThreshold = 50;
    /// <summary>Between the calls of a long press.</summary>
    public const float longPressTime = 0.1f;

    private const float doubleTime = 0.3f;

    public delegate void VoidDelegate(Node go);
    public delegate void PointerEventDataDelegate(Node go, PointerEvent? eventData);
    public delegate void BaseEventDataDelegate(Node go, UiEvent eventData);
    public delegate void AxisEventDataDelegate(Node go, MoveEvent eventData);

    public static Action<EventTriggerListener>? destroyingEvent;

    public PointerEventDataDelegate? onClick;
    public PointerEventDataDelegate? onDown;
    public PointerEventDataDelegate? onEnter;
    public PointerEventDataDelegate? onExit;
    public PointerEventDataDelegate? onUp;
    public BaseEventDataDelegate? onSelect;
    public BaseEventDataDelegate? onUpdateSelect;
    public BaseEventDataDelegate? onDeSelect;
    public PointerEventDataDelegate? onDragBegin;
    public PointerEventDataDelegate? onDrag;
    public PointerEventDataDelegate? onDragEnd;
    public PointerEventDataDelegate? onDrop;
    public PointerEventDataDelegate? onScroll;
    public AxisEventDataDelegate? onMove;
    public PointerEventDataDelegate? onDoubleClick;
    /// <summary>The first call after half a second, then again and again.</summary>
    public VoidDelegate? onLongPress;

    /// <summary>For whoever listens.</summary>
    public object? parameter;
    /// <summary>Everything beneath the pointer feels a press as a drag.</summary>
    public bool penetrate;
    /// <summary>The next thing beneath is clicked too.</summary>
    public bool clickPenetrate;

    [NotStored] public float _doDownValue;
    [NotStored] public float _downValue;
    [NotStored] public float lastTime;

    private bool bDown, bLongPress, isPassEvent;

    public static EventTriggerListener Get(Node go) => go.GetOrAdd<EventTriggerListener>();

    public static EventTriggerListener? GetOnly(Node go) => go.Get<EventTriggerListener>();

    public virtual void OnPointerClick(PointerEvent? e)
    {
        if (Pointer.Touches.Count > 1) return;
        if (e is null)
        {
            onClick?.Invoke(Node, null);
            return;
        }
        if (bLongPress || Vector2.Distance(e.Position, e.PressPosition) >= PosThreshold) return;
        var clicked = Node; // which the handler may destroy
        onClick?.Invoke(clicked, e);
        if (clickPenetrate && !isPassEvent) PassClick(clicked, e);
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        DoubleClick(e);
        bDown = true;
        _downValue = _doDownValue = 0;
        onDown?.Invoke(Node, e);
        if (penetrate) PassPress(e);
    }

    public virtual void OnPointerEnter(PointerEvent e) => onEnter?.Invoke(Node, e);

    public virtual void OnPointerExit(PointerEvent e) => onExit?.Invoke(Node, e);

    public virtual void OnPointerUp(PointerEvent e)
    {
        EndPress();
        onUp?.Invoke(Node, e);
    }

    public virtual void OnSelect(UiEvent e) => onSelect?.Invoke(Node, e);

    public virtual void OnUpdateSelected(UiEvent e) => onUpdateSelect?.Invoke(Node, e);

    public virtual void OnDeselect(UiEvent e) => onDeSelect?.Invoke(Node, e);

    public virtual void OnDrop(PointerEvent e) => onDrop?.Invoke(Node, e);

    public virtual void OnScroll(PointerEvent e) => onScroll?.Invoke(Node, e);

    public virtual void OnMove(MoveEvent e) => onMove?.Invoke(Node, e);

    public virtual void OnDrag(PointerEvent e) => onDrag?.Invoke(Node, e);

    public virtual void OnBeginDrag(PointerEvent e) => onDragBegin?.Invoke(Node, e);

    public virtual void OnEndDrag(PointerEvent e) => onDragEnd?.Invoke(Node, e);

    /// <summary>What is listened to must also take hits.</summary>
    protected override void OnEnable()
    {
        Graphic? graphic = Node.Get<RawImage>() is { } raw ? raw : Node.Get<Image>();
        if (graphic != null) graphic.RaycastTarget = true;
    }

    protected override void OnUpdate()
    {
        if (bDown && !bLongPress)
        {
            _doDownValue += Clock.Delta;
            if (_doDownValue >= ClickDelay)
            {
                bLongPress = true;
                CallLongPress();
            }
        }
        if (!bLongPress) return;
        _downValue += Clock.Delta;
        if (_downValue > longPressTime) CallLongPress();
    }

    protected override void OnDisable() => EndPress();

    /// <summary>Script functions hold their screen, and the screen holds them: nobody could ever clear that away.</summary>
    protected override void OnDestroy()
    {
        try
        {
            destroyingEvent?.Invoke(this);
        }
        finally
        {
            onClick = onDown = onEnter = onExit = onUp = onDragBegin = onDrag = onDragEnd = onDrop = onScroll = onDoubleClick = null;
            onSelect = onUpdateSelect = onDeSelect = null;
            onMove = null;
            onLongPress = null;
            parameter = null;
        }
    }

    private void CallLongPress()
    {
        _downValue = 0;
        onLongPress?.Invoke(Node);
    }

    private void EndPress()
    {
        bDown = bLongPress = false;
        _downValue = 0;
    }

    private void DoubleClick(PointerEvent e)
    {
        if (Clock.RealNow - lastTime < doubleTime) onDoubleClick?.Invoke(Node, e);
        lastTime = (float)Clock.RealNow;
    }

    private void PassPress(PointerEvent e)
    {
        var touched = e.Hit.Node;
        foreach (var hit in Beneath(e))
        {
            if (hit.Node != null && hit.Node != touched) EventSystem.Send(hit.Node, EventKind.Drag, e);
        }
    }

    private void PassClick(Node clicked, PointerEvent e)
    {
        isPassEvent = true;
        try
        {
            var touched = e.Hit.Node;
            var next = Beneath(e).Find(hit => hit.Node != null && hit.Node != touched && hit.Node != clicked).Node;
            if (next != null) EventSystem.Send(next, EventKind.Click, e);
        }
        finally
        {
            isPassEvent = false;
        }
    }

    private static List<RaycastResult> Beneath(PointerEvent e)
    {
        var hits = new List<RaycastResult>();
        EventSystem.Current?.Raycast(e, hits);
        return hits;
    }
}
