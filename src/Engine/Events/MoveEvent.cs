/*
 * Carries the direction of an arrow key to Move handlers.
 */
namespace Engine.Events;

public enum MoveDirection { Left, Up, Right, Down, None }

/// <summary>An arrow key.</summary>
public class MoveEvent : UiEvent
{
    public MoveDirection Direction { get; set; }
}
