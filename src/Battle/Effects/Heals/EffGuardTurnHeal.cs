/// <summary>Heals by the rest of a shield, which stays as it is.</summary>
public sealed class EffGuardTurnHeal : TurnHealEffect
{
    protected override long? Stored => ReadShield();
}
