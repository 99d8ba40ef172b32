/*
 * Makes EffAdsorbBySpeed effects with a move speed, unless the target is in the Disappear or
 * HoldEX state.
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
