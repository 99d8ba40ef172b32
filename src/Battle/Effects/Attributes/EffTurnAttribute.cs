public sealed class EffTurnAttribute : BaseEffect
{
    public int PropTypeA;
    public int PropTypeB;
    public int TurnType;
    public double PercentA;
    public double PercentB;
}
