/*
 * Numbers the event kinds; their order must match EventRoutes' table.
 */
namespace Engine.Events;

public enum EventKind
{
    Click, Down, Enter, Exit, Up,
    Select, UpdateSelected, Deselect,
    BeginDrag, Drag, EndDrag, Drop,
    Scroll,
    Move, Submit,
    DragReady,
}
