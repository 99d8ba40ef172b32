/*
 * Makes EffPosChange effects from a distance and an angle, both required and unscaled. Disappear,
 * Hold or HoldEX on the target prevents it.
 */
using static BattleDef;

public sealed class EffPosChangeCfg : EffectCfg<EffPosChange>
{
    public readonly double MoveDistance;
    public readonly double MoveAngle;

    public EffPosChangeCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        MoveDistance = Plain(0);
        MoveAngle = Plain(1);
    }

    protected override void Fill(EffPosChange effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveAngle = MoveAngle;
    }
}
