/*
 * Makes EffChargeMissle effects, turning one parameter into either a time or a speed.
 */
using static BattleDef;

/// <summary>The second parameter is a time or a speed, as the first says.</summary>
public sealed class EffChargeMissleCfg : EffectCfg<EffChargeMissle>
{
    public readonly double MoveType;
    public readonly double MoveParam;
    public readonly long MissleId;

    public EffChargeMissleCfg(battle_effect_cfg row) : base(row, 3, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        MoveType = Plain(0);
        MoveParam = Plain(1);
        MissleId = Long(2);
    }

    protected override void Fill(EffChargeMissle effect)
    {
        // The one not chosen is set to 0: { 1, 0.5, id } gives time 0.5 and speed 0, { 2, 8, id }
        // time 0 and speed 8.
        effect.MoveTime = MoveType == 1 ? MoveParam : 0;
        effect.MoveSpeed = MoveType == 1 ? 0 : MoveParam;
        effect.MissleId = MissleId;
    }
}
