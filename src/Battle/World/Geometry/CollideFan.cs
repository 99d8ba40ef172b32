/// <summary>
/// Extends Collide's ground position and forward with an angle and one further number.
/// </summary>
public class CollideFan : Collide
{
    public double r;
    public double angle;
}
