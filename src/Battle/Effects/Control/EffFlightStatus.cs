public sealed class EffFlightStatus : BaseEffect
{
    public bool fly;
    public double downTime;
}
