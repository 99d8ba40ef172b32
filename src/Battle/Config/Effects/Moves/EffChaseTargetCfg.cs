/*
 * Makes EffChaseTarget effects, handing Speed over as SpeedPerSecond, unless the target is in
 * Disappear or HoldEX.
 */
using static BattleDef;

public sealed class EffChaseTargetCfg : EffectCfg<EffChaseTarget>
{
    public readonly double Speed;

    public EffChaseTargetCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        Speed = Plain(0);
    }

    protected override void Fill(EffChaseTarget effect) => effect.SpeedPerSecond = Speed;
}
