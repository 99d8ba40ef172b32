/*
 * Makes its bearer run from the author under the Fear state, with its speed changed by
 * ForcedWalkEffect.
 */
using static BattleDef;

public sealed class EffFearCfg : EffectCfg<EffFear>
{
    public readonly double Percent;

    public EffFearCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffFear effect) => effect.Percent = Percent;
}

/// <summary>The bearer runs away from the author.</summary>
public sealed class EffFear() : ForcedWalkEffect(EFightState.Fear)
{
    protected override void Walk(Fighter fighter)
    {
        // Without a behavior to run, the state and the changed speed still hold until the end.
        if (fighter.ObjBehavior.DoBehavior<RushAwayBehavior>() is { } run) run.AwayFighter = Attack;
    }

    protected override void Stop(Fighter fighter) => fighter.ObjBehavior.Cancel<RushAwayBehavior>();
}
