/*
 * An upright capsule for rays and triggers, built as a line along y that is grown by a radius.
 */
namespace Engine.Physics;

/// <summary>Stands along y; the height includes the caps.</summary>
public sealed class HitCapsule : HitShape
{
    private float radius = 0.5f, height = 2;

    [Stored]
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Changed();
        }
    }

    [Stored]
    public float Height
    {
        get => height;
        set
        {
            height = value;
            Changed();
        }
    }

    private protected override RoundedBox Measure(Vector3 scale)
    {
        // Scale along y changes the height alone.
        var worldRadius = radius * Math.Max(scale.X, scale.Z);
        var worldHeight = height * scale.Y;
        if (worldRadius <= 0 || worldHeight <= 0) return default;
        // The caps come off the half height: height 2 and radius 0.5 leave 0.5 each way. Below
        // twice the radius a ball remains.
        return new(new(0, Math.Max(0, worldHeight / 2 - worldRadius), 0), worldRadius);
    }
}
