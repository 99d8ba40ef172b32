namespace Engine.Events;

/// <summary>A mouse button or a finger from its press to its release, and the nodes that hear of it.</summary>
internal sealed class PointerLife(int id, PointerButton button)
{
    private readonly List<Node> entered = [], above = [];
    private Node? pressed, clicked, dragged;
    private bool isDown;

    public PointerEvent Event { get; } = new() { PointerId = id, Button = button };

    /// <summary>It has stood somewhere before, so that its movement can be told.</summary>
    public bool IsKnown { get; set; }

    /// <summary>Tells the nodes that the pointer came onto, and those it has left.</summary>
    public void Hover(Node? hit)
    {
        above.Clear();
        for (var at = hit == null ? null : hit.Transform; at is not null; at = at.ParentOrNull) above.Add(at.Node);
        for (var i = 0; i < entered.Count; i++)
        {
            if (!above.Contains(entered[i])) EventSystem.Send(entered[i], EventKind.Exit, Event);
        }
        // Who left is told first; a handler may have changed the tree meanwhile, so the list is kept as it was seen.
        for (var i = 0; i < above.Count; i++)
        {
            if (!entered.Contains(above[i])) EventSystem.Send(above[i], EventKind.Enter, Event);
        }
        entered.Clear();
        entered.AddRange(above);
    }

    public void Press(EventSystem events)
    {
        var e = Event;
        e.Reset();
        (e.PressPosition, e.PressHit, e.Dragging, e.Cancelled) = (e.Position, e.Hit, false, false);
        isDown = true;
        var hit = e.Hit.Node;
        if (events.Selected is { } selected && (hit == null || !hit.Transform.IsWithin(selected.Transform))) events.Select(null, e);
        if (hit == null)
        {
            (pressed, clicked, dragged) = (null, null, null);
            return;
        }
        clicked = EventSystem.FindHandler(hit, EventKind.Click);
        dragged = EventSystem.FindHandler(hit, EventKind.Drag);
        pressed = EventSystem.SendUp(hit, EventKind.Down, e) ?? clicked;
        if (dragged != null) EventSystem.Send(dragged, EventKind.DragReady, e);
    }

    public void Drag(float threshold)
    {
        var e = Event;
        if (!isDown || dragged == null || e.Delta == Vector2.Zero) return;
        if (!e.Dragging)
        {
            if (Vector2.DistanceSquared(e.Position, e.PressPosition) < threshold * threshold) return;
            if (pressed != dragged) GiveUpPress();
            e.Dragging = true;
            EventSystem.Send(dragged, EventKind.BeginDrag, e);
        }
        if (dragged != null) EventSystem.Send(dragged, EventKind.Drag, e);
    }

    /// <summary>Click before Up, so that a listener can refuse the click that ends a long press; Up before EndDrag.</summary>
    public void Release(bool isCancelled)
    {
        if (!isDown) return;
        isDown = false;
        var e = Event;
        e.Cancelled = isCancelled;
        var hit = e.Hit.Node;
        if (!isCancelled && clicked != null && hit != null && EventSystem.FindHandler(hit, EventKind.Click) == clicked) EventSystem.Send(clicked, EventKind.Click, e);
        if (pressed != null) EventSystem.Send(pressed, EventKind.Up, e);
        if (e.Dragging)
        {
            if (!isCancelled && hit != null) EventSystem.SendUp(hit, EventKind.Drop, e);
            if (dragged != null) EventSystem.Send(dragged, EventKind.EndDrag, e);
        }
        e.Dragging = false;
        (pressed, clicked, dragged) = (null, null, null);
    }

    /// <summary>The drag belongs to another node: what was pressed hears that, and no click follows.</summary>
    private void GiveUpPress()
    {
        if (pressed != null) EventSystem.Send(pressed, EventKind.Up, Event);
        (pressed, clicked) = (null, null);
    }
}
