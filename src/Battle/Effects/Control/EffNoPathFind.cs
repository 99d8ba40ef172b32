using static BattleDef;

/// <summary>Walks through others.</summary>
public sealed class EffNoPathFind() : FighterStateEffect(EFightState.IgnoreImpact, isForLiving: true)
{
    protected override void Released(Fighter fighter) => RushToNearestFrontBehavior.OnStopRushBehavior(fighter);
}
