namespace Engine.Rendering;

/// <summary>Shows one sprite at a time: sprite renderers, and images of the interface.</summary>
public interface ISpriteShown
{
    Sprite? Sprite { get; set; }
}
