namespace Engine.Rendering;

/// <summary>Marks the camera that virtual cameras lead.</summary>
public sealed class CameraBrain : Component;
