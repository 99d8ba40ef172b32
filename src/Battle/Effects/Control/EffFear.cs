using static BattleDef;

/// <summary>The bearer runs away from the author.</summary>
public sealed class EffFear() : ForcedWalkEffect(EFightState.Fear)
{
    protected override void Walk(Fighter fighter)
    {
        if (fighter.ObjBehavior.DoBehavior<RushAwayBehavior>() is { } run)
            run.AwayFighter = Attack;
    }

    protected override void Stop(Fighter fighter) => fighter.ObjBehavior.Cancel<RushAwayBehavior>();
}
