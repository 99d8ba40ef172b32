/*
 * Makes EffCharge effects from a distance, a time and an angle, and refuses targets in Disappear,
 * Hold or HoldEX.
 */
using static BattleDef;

public sealed class EffChargeCfg : EffectCfg<EffCharge>
{
    public readonly double MoveDistance;
    public readonly double MoveTime;
    public readonly double MoveAngle;

    public EffChargeCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        MoveDistance = Plain(0);
        MoveTime = Plain(1);
        // Two parameters are enough; without a third the angle is 0.
        MoveAngle = Plain(2);
    }

    protected override void Fill(EffCharge effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveTime;
        effect.MoveAngle = MoveAngle;
    }
}
