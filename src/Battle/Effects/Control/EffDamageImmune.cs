using static BattleDef;

/// <summary>Hits do nothing.</summary>
public sealed class EffDamageImmune() : FighterStateEffect(EFightState.DamageImmune)
{
    protected override void Held(Fighter fighter) => TriggerCount = 0;
}
