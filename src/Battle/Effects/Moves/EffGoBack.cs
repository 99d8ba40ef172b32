public sealed class EffGoBack : BaseEffect
{
    public double MoveDistance;
    public double MoveTime;
}
