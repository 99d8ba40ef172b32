/// <summary>Heals by saved damage, heals or losses.</summary>
public sealed class EffDmgTurnHeal : TurnHealEffect
{
    protected override long? Stored => ReadStore();
}
