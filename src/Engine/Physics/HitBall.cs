/*
 * A ball for rays and triggers: a RoundedBox with no box, only a radius.
 */
namespace Engine.Physics;

public sealed class HitBall : HitShape
{
    private float radius = 0.5f;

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

    private protected override RoundedBox Measure(Vector3 scale)
    {
        // The largest axis wins: radius 0.5 at scale (1, 3, 2) gives 1.5.
        var world = radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        return world > 0 ? new(Vector3.Zero, world) : default;
    }
}
