namespace Engine.Events;

/// <summary>What a mouse button or a finger does. Can be made by hand with a position.</summary>
public class PointerEvent : UiEvent
{
    public int PointerId { get; set; }
    public PointerButton Button { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }

    /// <summary>Since the last frame.</summary>
    public Vector2 Delta { get; set; }
    public Vector2 Wheel { get; set; }
    public int Display { get; set; }
    public RaycastResult Hit { get; set; }
    public RaycastResult PressHit { get; set; }

    /// <summary>Through which the present hit is seen.</summary>
    public Camera? EnterCamera => CameraOf(Hit);

    /// <summary>Through which the pressed hit was seen.</summary>
    public Camera? PressCamera => CameraOf(PressHit);

    /// <summary>Until after the end of the drag.</summary>
    public bool Dragging { get; set; }

    /// <summary>The window has lost its focus; the player let go of nothing.</summary>
    public bool Cancelled { get; set; }

    private static Camera? CameraOf(in RaycastResult hit) => hit.Module is { IsGone: false } module ? module.EventCamera : null;
}
