/*
 * Makes EffGoBackByDistance effects from a whole-number type, a distance and a time, in that
 * order. Targets in Disappear or HoldEX are refused, while Hold alone does not stop it.
 */
using static BattleDef;

public sealed class EffGoBackByDistanceCfg : EffectCfg<EffGoBackByDistance>
{
    public readonly int MoveType;
    public readonly double MoveDistance;
    public readonly double MoveTime;

    public EffGoBackByDistanceCfg(battle_effect_cfg row) : base(row, 3, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveType = Whole(0);
        MoveDistance = Plain(1);
        MoveTime = Plain(2);
    }

    protected override void Fill(EffGoBackByDistance effect)
    {
        effect.MoveType = MoveType;
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveTime;
    }
}
