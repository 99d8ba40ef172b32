namespace Engine.Rendering;

/// <summary>Keeps the surroundings of a place for shaders that mirror them.</summary>
public sealed class ReflectionProbe : Component
{
    [Stored] public Color Background { get; set; }
    [Stored] public Texture? BakedTexture { get; set; }
    [Stored] public Texture? CustomTexture { get; set; }
    [Stored] public float Intensity { get; set; } = 1;
    [Stored] public int Resolution { get; set; } = 128;
}
