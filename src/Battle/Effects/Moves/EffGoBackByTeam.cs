public sealed class EffGoBackByTeam : BaseEffect
{
    public double MoveDistance;
    public double MoveTime;
}
