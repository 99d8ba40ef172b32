/*
 * Holds the HoldEX state and ends any move on getting into it, active or not.
 */
using static BattleDef;

public sealed class EffHoldEXCfg(battle_effect_cfg row) : EffectCfg<EffHoldEX>(row);

/// <summary>Cannot be moved at all.</summary>
public sealed class EffHoldEX() : FighterStateEffect(EFightState.HoldEX)
{
    protected override void Held(Fighter fighter)
    {
        fighter.SetMoveType(EMoveType.None, true);
        // A rush that is only waiting has to go too, or it could start later.
        if (fighter.ReadyDoBehavior is RushToNearestFrontBehavior) fighter.ObjBehavior.ClearReayBehavior(false);
        fighter.ObjBehavior.StopBehavior<RushToNearestFrontBehavior>(false);
    }
}
