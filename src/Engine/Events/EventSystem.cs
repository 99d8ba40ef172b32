/*
 * Tells the selected node about keys once a frame, then follows the mouse buttons and then the
 * fingers. For each pointer the hit is looked up first, and its PointerLife turns that into enter,
 * press, drag and release events, sent back through Send and SendUp. A press may also clear the
 * selection through Select. The event objects are used again and again, so a handler has to copy
 * what it wants to keep.
 */
namespace Engine.Events;

/// <summary>Finds out what pointers touch and which node is selected, and tells the components there.</summary>
[RunOrder(RunOrder.EventSystem)]
[OwnContentOnly]
public sealed class EventSystem : Component
{
    private static readonly Comparison<RaycastResult> FrontFirst = Compare;
    private static readonly (KeyCode Key, MoveDirection Direction)[] Arrows =
        [(KeyCode.Left, MoveDirection.Left), (KeyCode.Up, MoveDirection.Up), (KeyCode.Right, MoveDirection.Right), (KeyCode.Down, MoveDirection.Down)];

    /// <summary>
    /// The system enabled last wins; disabling another one leaves it in place.
    /// </summary>
    private static EventSystem? current;

    /// <summary>
    /// The left button has to stay first: FollowMouse looks and hovers with it and copies its
    /// findings to the others.
    /// </summary>
    private readonly PointerLife[] mouse = [new(0, PointerButton.Left), new(0, PointerButton.Right), new(0, PointerButton.Middle)];
    private readonly List<PointerLife> fingers = [];
    private readonly List<RaycastResult> hits = [];
    private readonly UiEvent plainEvent = new(), selectEvent = new();
    private readonly MoveEvent moveEvent = new();
    private Node? selected;
    private bool isSelecting;

    /// <summary>
    /// Gives a true null whenever == says null, so that callers can rely on "is" and "?.".
    /// </summary>
    public static EventSystem? Current => current == null ? null : current;

    /// <summary>Hears keys and typed text.</summary>
    public Node? Selected => selected == null ? null : selected;

    /// <summary>How many pixels a pressed pointer moves before it drags.</summary>
    [Stored] public float DragThreshold { get; set; } = 10;

    /// <summary>This node's own handlers only; true when there was one.</summary>
    public static bool Send(Node node, EventKind kind, UiEvent e)
    {
        if (node == null || !node.ActiveInScene) return false;
        // The takers are gathered before the first call, because a handler may change the
        // components of the node. Running is asked again before each call, since an earlier
        // handler may have switched a later one off.
        var handlers = Lists<Component>.Take();
        var components = node.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (EventRoutes.Takes(components[i], kind)) handlers.Add(components[i]);
        }
        var any = handlers.Count > 0;
        foreach (var handler in handlers)
        {
            if (handler.Running) EventRoutes.Call(handler, kind, e);
        }
        Lists<Component>.Return(handlers);
        return any;
    }

    /// <summary>The nearest node, from here upward, that has a handler; it is told.</summary>
    public static Node? SendUp(Node node, EventKind kind, UiEvent e)
    {
        var handler = FindHandler(node, kind);
        if (handler != null) Send(handler, kind, e);
        return handler;
    }

    /// <summary>The old node hears first that it is no longer selected.</summary>
    public void Select(Node? node, UiEvent? cause = null)
    {
        // A Deselect or Select handler that selects again is refused, as the change around it is
        // only half done. The finally below lifts the lock even when something throws.
        if (isSelecting)
        {
            GameConsole.Error($"{(node == null ? "Nothing" : node.Path)} cannot be selected while the selection changes", this);
            return;
        }
        if (node == selected) return;
        isSelecting = true;
        try
        {
            // not the event of the key that may have led here: it stays used
            if (cause is null) selectEvent.Reset();
            // During Deselect the property Selected still gives the old node; during Select it
            // gives the new one.
            if (selected != null) Send(selected, EventKind.Deselect, cause ?? selectEvent);
            selected = node == null ? null : node;
            if (selected != null) Send(selected, EventKind.Select, cause ?? selectEvent);
        }
        finally
        {
            isSelecting = false;
        }
    }

    /// <summary>What lies under the pointer on all canvases, front-most first.</summary>
    public void Raycast(PointerEvent e, List<RaycastResult> results)
    {
        results.Clear();
        for (var i = 0; i < Raycaster.All.Count; i++) Ask(Raycaster.All[i], e, results);
        // List.Sort does not keep the order of equal items, so Compare falls back on the index of
        // the hit.
        if (results.Count > 1) results.Sort(FrontFirst);
    }

    internal static void Reset()
    {
        current = null;
        Raycaster.All.Clear();
    }

    internal static Node? FindHandler(Node node, EventKind kind)
    {
        if (node == null) return null;
        // The search begins at the node itself: a press on a label inside a button finds the
        // button if the label takes no clicks.
        for (var at = node.Transform; at is not null; at = at.ParentOrNull)
        {
            if (EventRoutes.HasHandler(at.Node, kind)) return at.Node;
        }
        return null;
    }

    protected override void OnEnable() => current = this;

    protected override void OnDisable()
    {
        // A cancelled release still sends Up and EndDrag to the nodes concerned, but no Click or
        // Drop.
        foreach (var life in mouse) life.Release(isCancelled: true);
        foreach (var life in fingers) life.Release(isCancelled: true);
        fingers.Clear();
        if (ReferenceEquals(current, this)) current = null;
    }

    protected override void OnUpdate()
    {
        TellSelected();
        FollowMouse();
        FollowFingers();
    }

    private void TellSelected()
    {
        if (Selected is null) return;
        plainEvent.Reset();
        Send(selected!, EventKind.UpdateSelected, plainEvent);
        // A handler that marks the event as used keeps the arrows and Enter from becoming Move and
        // Submit.
        if (plainEvent.Used) return;
        foreach (var (key, direction) in Arrows)
        {
            // Selected is read anew for each key, because a Move handler may have changed or
            // cleared it. A second arrow in the same frame then goes to the new node.
            if (!Keyboard.WasPressed(key) || Selected is null) continue;
            moveEvent.Reset();
            moveEvent.Direction = direction;
            Send(selected!, EventKind.Move, moveEvent);
        }
        if (Selected is not null && (Keyboard.WasPressed(KeyCode.Return) || Keyboard.WasPressed(KeyCode.KeypadEnter))) Send(selected!, EventKind.Submit, plainEvent);
    }

    private void FollowMouse()
    {
        if (Pointer.Mouse is not { } position) return;
        var left = mouse[0];
        Look(left, position);
        left.Event.Wheel = Pointer.Wheel;
        // Only the left life hovers; otherwise the nodes would hear Enter and Exit once for each
        // button.
        left.Hover(left.Event.Hit.Node);
        foreach (var life in mouse)
        {
            if (!ReferenceEquals(life, left))
            {
                (life.Event.Delta, life.Event.Position) = (left.Event.Delta, position);
                (life.Event.Hit, life.Event.Wheel) = (left.Event.Hit, left.Event.Wheel);
            }
            // Press, drag and release run in this order, so a button that goes down and up within
            // one frame still gives a full click.
            if (Pointer.WasMousePressed(life.Event.Button)) life.Press(this);
            life.Drag(DragThreshold);
            if (Pointer.WasMouseReleased(life.Event.Button)) life.Release(Pointer.IsCancelled);
        }
        if (Pointer.Wheel != Vector2.Zero && left.Event.Hit.Node is { } hit) SendUp(hit, EventKind.Scroll, left.Event);
    }

    private void FollowFingers()
    {
        for (var i = 0; i < Pointer.Touches.Count; i++)
        {
            var touch = Pointer.Touches[i];
            if (touch.Id == 0) continue;
            var life = FingerOf(touch.Id);
            Look(life, touch.Position);
            life.Hover(life.Event.Hit.Node);
            if (touch.Phase == TouchPhase.Began) life.Press(this);
            life.Drag(DragThreshold);
            if (!touch.IsOver) continue;
            life.Release(touch.Phase == TouchPhase.Cancelled);
            // Sends Exit to the nodes the finger was on. The life is then dropped, so a later
            // touch with the same id starts afresh.
            life.Hover(null);
            fingers.Remove(life);
        }
    }

    private static void Ask(Raycaster raycaster, PointerEvent e, List<RaycastResult> results)
    {
        try
        {
            raycaster.Raycast(e, results);
        }
        catch (Exception error)
        {
            // The other raycasters are still asked, and hits added before the failure stay in the
            // list.
            Boundary.Report(raycaster, nameof(Raycast), error);
        }
    }

    private PointerLife FingerOf(int id)
    {
        foreach (var finger in fingers)
        {
            if (finger.Event.PointerId == id) return finger;
        }
        var added = new PointerLife(id, PointerButton.Left);
        fingers.Add(added);
        return added;
    }

    private void Look(PointerLife life, Vector2 position)
    {
        var e = life.Event;
        // The first sight of a pointer counts as no movement. First seen at (400, 300) it gets a
        // delta of zero; at (405, 300) in the next frame it gets (5, 0).
        e.Delta = life.IsKnown ? position - e.Position : Vector2.Zero;
        e.Position = position;
        life.IsKnown = true;
        // Over a developer widget the hit is left empty, so the nodes below hear Exit, and a press
        // there clears the selection.
        if (Overlay.Current is { WantsPointer: true }) hits.Clear();
        else Raycast(e, hits);
        e.Hit = hits.Count > 0 ? hits[0] : default;
    }

    /// <summary>What lies over all cameras first, then by camera, layer, order and place in the tree.</summary>
    private static int Compare(RaycastResult a, RaycastResult b)
    {
        // A negative result puts a in front. Hits of one raycaster share their camera, so they go
        // straight on to layer and order.
        if (!ReferenceEquals(a.Module, b.Module))
        {
            Camera? cameraA = a.Module?.EventCamera, cameraB = b.Module?.EventCamera;
            if (cameraA != cameraB)
            {
                if (cameraA == null) return -1;
                if (cameraB == null) return 1;
                // The operands are swapped so that the higher value comes first: with draw orders
                // 5 for a and 1 for b, comparing 1 to 5 gives -1. Layer, order and depth work
                // alike, while the smaller distance and index win.
                if (cameraA.DrawOrder != cameraB.DrawOrder) return cameraB.DrawOrder.CompareTo(cameraA.DrawOrder);
            }
        }
        if (a.SortingLayer != b.SortingLayer) return b.SortingLayer.CompareTo(a.SortingLayer);
        if (a.SortingOrder != b.SortingOrder) return b.SortingOrder.CompareTo(a.SortingOrder);
        if (a.Depth != b.Depth) return b.Depth.CompareTo(a.Depth);
        return a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Index.CompareTo(b.Index);
    }
}
