/*
 * Throws a fighter up and brings it down along a sine curve. The Cfg supplies height and time,
 * LiftEffect the phases, and Fly gives MoveTo the share of the way for the current phase.
 */
using static BattleDef;

public sealed class EffBlowFlyCfg : EffectCfg<EffBlowFly>
{
    public readonly double FlyHeight;
    public readonly double FlyTime;

    public EffBlowFlyCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.CatchFlight)
    {
        FlyHeight = Plain(0);
        FlyTime = Plain(1);
    }

    protected override void Fill(EffBlowFly effect)
    {
        effect.FlyHeight = FlyHeight;
        effect.FlyTime = FlyTime;
    }
}

/// <summary>Blown into the air, back on the ground after the flight.</summary>
public sealed class EffBlowFly() : LiftEffect(EFightState.Flight)
{
    private const double QuarterTurn = Math.PI / 2;

    public double FlyTime;

    /// <summary>
    /// Rise and fall take half each: a FlyTime of 1.2 gives 0.6 up and 0.6 down.
    /// </summary>
    public double HalfFlyTime => FlyTime * 0.5;

    protected override double LandingHeight(Fighter fighter) => fighter.Trans.Pos.y;

    protected override void Fly()
    {
        var time = Scene.Time - BeginTime;
        if (phase == Phase.Up)
        {
            // Fast at first, slower near the top: a part of 0.5 is already at 0.71 of the height,
            // and 1 is at the top.
            MoveTo(FromY, TargetY, PortableMath.Sin(Math.Min(PartOf(time, HalfFlyTime), 2) * QuarterTurn), Phase.Down);
            return;
        }
        var part = PartOf(time - HalfFlyTime, HalfFlyTime);
        // The mirror of the rise, slow at first: a part of 0.5 gives sin 315° + 1, about 0.29 of
        // the way down, and 1 gives all of it.
        if (part > 0) MoveTo(TargetY, FromY, PortableMath.Sin((Math.Min(part, 1) * QuarterTurn) + (3 * QuarterTurn)) + 1, Phase.None);
    }
}
