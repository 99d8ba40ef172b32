/*
 * Lets FlatShape test a free outline, closed from the last point to the first.
 */
namespace Engine.Physics;

public sealed class FlatPolygon : FlatShape
{
    public Vector2[] Points = [];

    private protected override int CornerCount => Points.Length;

    private protected override Vector2 Corner(int index) => Points[index];
}
