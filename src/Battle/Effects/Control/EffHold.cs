/*
 * Holds the Hold state and, on getting into it, ends the bearer's move if that is an active one.
 */
using static BattleDef;

public sealed class EffHoldCfg(battle_effect_cfg row) : EffectCfg<EffHold>(row);

/// <summary>Cannot walk; may still be pushed.</summary>
public sealed class EffHold() : FighterStateEffect(EFightState.Hold)
{
    protected override void Held(Fighter fighter)
    {
        if (SceneObject.IsActiveMove(fighter.MoveType)) fighter.SetMoveType(EMoveType.None, true);
    }
}
