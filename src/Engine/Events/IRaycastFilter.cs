namespace Engine.Events;

/// <summary>A component that may let pointers through to what lies behind its node.</summary>
public interface IRaycastFilter
{
    bool IsRaycastLocationValid(Vector2 screen, Camera? camera);
}
