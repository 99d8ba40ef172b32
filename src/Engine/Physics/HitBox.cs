/*
 * A sharp-edged box for rays and triggers: a RoundedBox with no radius.
 */
namespace Engine.Physics;

public sealed class HitBox : HitShape
{
    private Vector3 size = Vector3.One;

    [Stored]
    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Changed();
        }
    }

    private protected override RoundedBox Measure(Vector3 scale)
    {
        var half = size * scale / 2;
        // One flat axis empties the whole form, so size (1, 0, 1) is not hit.
        return half is { X: > 0, Y: > 0, Z: > 0 } ? new(half, 0) : default;
    }
}
