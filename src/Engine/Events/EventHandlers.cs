/*
 * Declares one interface with a single method for each kind of UI event, so that a component opts
 * into a kind by implementing it. EventRoutes ties each interface to its EventKind and makes the
 * call.
 */
namespace Engine.Events;

public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

public interface ISelect { void OnSelect(UiEvent e); }
/// <summary>Every frame, on the selected node.</summary>
public interface IUpdateSelected { void OnUpdateSelected(UiEvent e); }
public interface IDeselect { void OnDeselect(UiEvent e); }

/// <summary>On a press: the node would get the drag.</summary>
public interface IDragReady { void OnDragReady(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
/// <summary>
/// A press picks the dragged node by this kind, so a node that does not take it gets no BeginDrag
/// or EndDrag either.
/// </summary>
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IDrop { void OnDrop(PointerEvent e); }

public interface IScroll { void OnScroll(PointerEvent e); }
public interface IMove { void OnMove(MoveEvent e); }
public interface ISubmit { void OnSubmit(UiEvent e); }
