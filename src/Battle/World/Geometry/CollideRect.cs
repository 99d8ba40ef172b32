/// <summary>
/// Extends Collide with four ground points, and serves CollideWall as its base.
/// </summary>
public class CollideRect : Collide
{
    public QVVector2d p1;
    public QVVector2d p2;
    public QVVector2d p3;
    public QVVector2d p4;
}
