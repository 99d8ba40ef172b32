/*
 * Pulls the bearer in at a set speed: the row's first parameter is the speed, and the base class
 * asks Time once From and Target are known.
 */
using static BattleDef;

public sealed class EffAdsorbBySpeedCfg : EffectCfg<EffAdsorbBySpeed>
{
    public readonly double MoveSpeed;

    public EffAdsorbBySpeedCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveSpeed = Plain(0);
    }

    protected override void Fill(EffAdsorbBySpeed effect) => effect.MoveSpeed = MoveSpeed;
}

public sealed class EffAdsorbBySpeed() : AdsorbEffect(EMoveType.EffAdsorbBySpeed)
{
    private const double Creeping = 999;

    public double MoveSpeed;

    /// <summary>
    /// A distance of 6 at speed 3 takes 2. Speed 0 can't be divided by.
    /// </summary>
    protected override double Time() => BattleUtils.EqualDouble(MoveSpeed, 0) ? Creeping : BattleScene.Fixed((Target - From).Magnitude / MoveSpeed);
}
