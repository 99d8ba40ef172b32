/*
 * Turns an event kind into a call on the matching handler interface. The kind indexes a table of
 * routes, each pairing a type test with a call that casts the component. Callers ask first whether
 * a component takes the kind; a handler that throws is reported and does not stop the others.
 */
namespace Engine.Events;

/// <summary>Which interface takes which kind of event.</summary>
internal static class EventRoutes
{
    /// <summary>
    /// The place in this table is the number of the kind: Scroll is 12 and finds IScroll at index
    /// 12. A new kind needs its route at the same place.
    /// </summary>
    private static readonly Route[] Routes =
    [
        Of<IPointerClick>(static (h, e) => h.OnPointerClick((PointerEvent)e)),
        Of<IPointerDown>(static (h, e) => h.OnPointerDown((PointerEvent)e)),
        Of<IPointerEnter>(static (h, e) => h.OnPointerEnter((PointerEvent)e)),
        Of<IPointerExit>(static (h, e) => h.OnPointerExit((PointerEvent)e)),
        Of<IPointerUp>(static (h, e) => h.OnPointerUp((PointerEvent)e)),
        Of<ISelect>(static (h, e) => h.OnSelect(e)),
        Of<IUpdateSelected>(static (h, e) => h.OnUpdateSelected(e)),
        Of<IDeselect>(static (h, e) => h.OnDeselect(e)),
        Of<IBeginDrag>(static (h, e) => h.OnBeginDrag((PointerEvent)e)),
        Of<IDrag>(static (h, e) => h.OnDrag((PointerEvent)e)),
        Of<IEndDrag>(static (h, e) => h.OnEndDrag((PointerEvent)e)),
        Of<IDrop>(static (h, e) => h.OnDrop((PointerEvent)e)),
        Of<IScroll>(static (h, e) => h.OnScroll((PointerEvent)e)),
        Of<IMove>(static (h, e) => h.OnMove((MoveEvent)e)),
        Of<ISubmit>(static (h, e) => h.OnSubmit(e)),
        Of<IDragReady>(static (h, e) => h.OnDragReady((PointerEvent)e)),
    ];

    /// <summary>
    /// An EventTrigger takes any kind, even without an entry for it, so it also ends a search up
    /// the tree.
    /// </summary>
    public static bool Takes(Component component, EventKind kind) =>
        component.Running && (component is EventTrigger || Routes[(int)kind].Takes(component));

    public static bool HasHandler(Node node, EventKind kind)
    {
        var components = node.Components;
        // Index 0 is not asked. EventSystem.Send skips it too, and both must agree, or a node
        // found here would get no call.
        for (var i = 1; i < components.Count; i++)
        {
            if (Takes(components[i], kind)) return true;
        }
        return false;
    }

    public static void Call(Component component, EventKind kind, UiEvent e)
    {
        try
        {
            if (component is EventTrigger trigger) trigger.Call(kind, e);
            else Routes[(int)kind].Call(component, e);
        }
        catch (Exception error)
        {
            Boundary.Report(component, $"On{kind}", error);
        }
    }

    private static Route Of<T>(Action<T, UiEvent> call) where T : class =>
        new(static c => c is T, (c, e) => call((T)(object)c, e));

    private readonly record struct Route(Func<Component, bool> Takes, Action<Component, UiEvent> Call);
}
