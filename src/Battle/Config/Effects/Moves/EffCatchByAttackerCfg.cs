/*
 * Makes EffCatchByAttacker effects with a move time; Hold alone does not refuse them, but
 * Disappear and HoldEX do.
 */
using static BattleDef;

public sealed class EffCatchByAttackerCfg : EffectCfg<EffCatchByAttacker>
{
    public readonly double MoveTime;

    public EffCatchByAttackerCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveTime = Plain(0);
    }

    protected override void Fill(EffCatchByAttacker effect) => effect.MoveTime = MoveTime;
}
