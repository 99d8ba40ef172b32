/*
 * Raises its bearer, holds it in the air and lowers it again. LiftEffect sets the heights and the
 * first phase, and Fly picks the height from the time since the effect began, so the phases share
 * one clock and need no timers.
 */
using static BattleDef;

public sealed class EffCatchFlyCfg : EffectCfg<EffCatchFly>
{
    public readonly double FlyHeight;
    public readonly double UpTime;
    public readonly double StableTime;
    public readonly double DownTime;

    public EffCatchFlyCfg(battle_effect_cfg row) : base(row, 4, EFightState.Disappear, EFightState.CatchFlight)
    {
        FlyHeight = Plain(0);
        UpTime = Plain(1);
        StableTime = Plain(2);
        DownTime = Plain(3);
    }

    protected override void Fill(EffCatchFly effect)
    {
        effect.FlyHeight = FlyHeight;
        effect.UpTime = UpTime;
        effect.StableTime = StableTime;
        effect.DownTime = DownTime;
    }
}

/// <summary>Held in the air for a while. Ends a flight that is under way.</summary>
public sealed class EffCatchFly() : LiftEffect(EFightState.CatchFlight)
{
    public double UpTime;
    public double StableTime;
    public double DownTime;

    protected override void BeforeLift(Fighter fighter)
    {
        // Runs before LiftEffect adds its own state, so the blow is over before the lift starts.
        if (fighter.HasState(EFightState.Flight)) fighter.Effect.ClearSkillEffectType(ESkillEffectType.EffBlowFly, false, null);
    }

    protected override double LandingHeight(Fighter fighter) => 0;

    protected override void Fly()
    {
        var time = Scene.Time - GetBeginTime();
        switch (phase)
        {
            case Phase.Up:
                MoveTo(FromY, TargetY, PartOf(time, UpTime), Phase.Stable);
                break;
            case Phase.Stable:
                // Looks one frame ahead: with UpTime 0.2, StableTime 1 and a frame of 0.05, Down
                // is chosen at 1.15 instead of 1.2.
                if (time - UpTime + FrameDelta >= StableTime) phase = Phase.Down;
                break;
            case Phase.Down:
                var part = PartOf(time - UpTime - StableTime, DownTime);
                // As Down is chosen a frame early, the part may still be 0 or less; the fighter
                // then keeps its height.
                if (part > 0) MoveTo(TargetY, FromY, part, Phase.None);
                break;
        }
    }
}
