/*
 * Makes EffPosChangeBorn effects, except on targets in Disappear, Hold or HoldEX.
 */
using static BattleDef;

public sealed class EffPosChangeBornCfg : EffectCfg<EffPosChangeBorn>
{
    public readonly double MoveTime;

    public EffPosChangeBornCfg(battle_effect_cfg row) : base(row, 0, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        // Optional: an empty row gives 0 and logs nothing.
        MoveTime = Plain(0);
    }

    protected override void Fill(EffPosChangeBorn effect) => effect.MoveTime = MoveTime;
}
