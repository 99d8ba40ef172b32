/// <summary>Turns the rest of a shield into damage.</summary>
public sealed class EffGuardTurnDmg : TurnDamageEffect
{
    protected override long? Stored => ReadShield();
}
