/// <summary>
/// Extends Collide with a side marker and one number; CollideWall keeps its blocks as these.
/// </summary>
public class CollideCircle : Collide
{
    public ECollideCustom dir;
    public double r;
}
