/*
 * Makes EffBlowFly effects from a height and a time, in that order. A target in Disappear or
 * CatchFlight gets none, so Create returns null.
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
