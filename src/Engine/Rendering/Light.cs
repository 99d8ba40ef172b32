namespace Engine.Rendering;

public enum LightKind { Spot, Directional, Point }

public enum LightShadows { None, Hard, Soft }

/// <summary>A record of a light. Shaders read what the game publishes of it; only the sun's shadow is drawn here.</summary>
public sealed class Light : Component
{
    [Stored] public LightKind Kind { get; set; } = LightKind.Point;
    [Stored] public Color Color { get; set; } = Color.White;
    [Stored] public float Intensity { get; set; } = 1;
    [Stored] public float Range { get; set; } = 10;
    [Stored] public LightShadows Shadows { get; set; }
}
