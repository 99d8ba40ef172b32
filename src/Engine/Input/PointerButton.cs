namespace Engine.Input;

public enum PointerButton { Left, Right, Middle }

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>Id 0 is the left mouse button, fingers count from 1.</summary>
public record struct Touch(int Id, Vector2 Position, TouchPhase Phase)
{
    internal readonly bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
