namespace Engine.Particles;

/// <summary>A number drawn anew for each particle.</summary>
[Stored]
public record struct ValueRange([property: Stored] float Min, [property: Stored] float Max)
{
    public static implicit operator ValueRange(float value) => new(value, value);

    internal readonly float At(float share) => Min + (Max - Min) * share;
}
