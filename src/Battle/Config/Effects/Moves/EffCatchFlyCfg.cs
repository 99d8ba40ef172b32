/*
 * Makes EffCatchFly effects from a height and the times for rising, staying up and coming down, in
 * that order.
 */
using static BattleDef;

public sealed class EffCatchFlyCfg : EffectCfg<EffCatchFly>
{
    public readonly double FlyHeight;
    public readonly double UpTime;
    public readonly double StableTime;
    public readonly double DownTime;

    /// <summary>
    /// CatchFlight refuses, so a target already in that state gets no second effect from here.
    /// </summary>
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
