/*
 * Pulls the bearer in within a set time: the row's first parameter goes through Fill to Time
 * unchanged, so a longer way means a faster pull.
 */
using static BattleDef;

public sealed class EffAdsorbByTimeCfg : EffectCfg<EffAdsorbByTime>
{
    public readonly double MoveTime;

    public EffAdsorbByTimeCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveTime = Plain(0);
    }

    protected override void Fill(EffAdsorbByTime effect) => effect.MoveTime = MoveTime;
}

public sealed class EffAdsorbByTime() : AdsorbEffect(EMoveType.EffAdsorbByTime)
{
    public double MoveTime;

    protected override double Time() => MoveTime;
}
