/*
 * Holds the IgnoreImpact state on a living bearer, which goes through OnStopRushBehavior when
 * released alive.
 */
using static BattleDef;

public sealed class EffNoPathFindCfg(battle_effect_cfg row) : EffectCfg<EffNoPathFind>(row);

/// <summary>Walks through others.</summary>
public sealed class EffNoPathFind() : FighterStateEffect(EFightState.IgnoreImpact, isForLiving: true)
{
    protected override void Released(Fighter fighter) => RushToNearestFrontBehavior.OnStopRushBehavior(fighter);
}
