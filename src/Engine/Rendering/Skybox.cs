namespace Engine.Rendering;

/// <summary>On a camera's node: its own sky, ahead of the scene's.</summary>
public sealed class Skybox : Component
{
    [Stored] public Material? Material { get; set; }
}
