namespace Engine.Particles;

/// <summary>A colour between two, drawn anew for each particle.</summary>
[Stored]
public record struct ColorRange([property: Stored] Color From, [property: Stored] Color To)
{
    public static implicit operator ColorRange(Color value) => new(value, value);
}
