/*
 * Holds the DamageImmune state, at which BaseDamageEffect drops a hit and uses up one immunity.
 */
using static BattleDef;

public sealed class EffDamageImmuneCfg(battle_effect_cfg row) : EffectCfg<EffDamageImmune>(row);

/// <summary>Hits do nothing.</summary>
public sealed class EffDamageImmune() : FighterStateEffect(EFightState.DamageImmune)
{
    protected override void Held(Fighter fighter) => TriggerCount = 0;
}
