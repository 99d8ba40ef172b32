public sealed class EffPosChangeBack : BaseEffect
{
    public int TouchType;
    public int MoveDirection;
}
