/// <summary>By the author's shields.</summary>
public sealed class EffGuardDam : GuardDamageEffect
{
    public double Percent;

    protected override double Share => Percent;

    protected override Fighter Shielded => Attack!; // a hit has one
}
