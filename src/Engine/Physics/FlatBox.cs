/*
 * Feeds the inside test of FlatShape with a rectangle in the node's own space.
 */
namespace Engine.Physics;

public sealed class FlatBox : FlatShape
{
    public Vector2 Center;
    public Vector2 Size = Vector2.One;

    private protected override int CornerCount => 4;

    /// <summary>
    /// Goes round the edge: (-,-), (+,-), (+,+), (-,+). Contains joins neighbours, so the order
    /// matters.
    /// </summary>
    private protected override Vector2 Corner(int index) =>
        Center + Size / 2 * new Vector2(index is 0 or 3 ? -1 : 1, index < 2 ? -1 : 1);
}
