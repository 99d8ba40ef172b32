public sealed class EffDmgTurnShield : BaseGuardEffect
{
    public double Percent;
}
