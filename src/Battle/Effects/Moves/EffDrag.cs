public sealed class EffDrag : BaseEffect
{
    public double MoveTime;
    public int TouchType;
}
