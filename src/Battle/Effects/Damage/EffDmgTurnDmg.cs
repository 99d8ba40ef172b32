/// <summary>Turns saved damage, heals or hit points into damage.</summary>
public sealed class EffDmgTurnDmg : TurnDamageEffect
{
    protected override long? Stored => ReadStore();
}
