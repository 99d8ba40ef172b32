/// <summary>A wall that stops missiles.</summary>
public sealed class EffWall : EffMissle
{
    public CollideWall? collide;
}
