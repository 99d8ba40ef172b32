/*
 * Makes EffCatchByBullet effects with a move time, and none on a target in Disappear or HoldEX.
 */
using static BattleDef;

public sealed class EffCatchByBulletCfg : EffectCfg<EffCatchByBullet>
{
    public readonly double MoveTime;

    public EffCatchByBulletCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveTime = Plain(0);
    }

    protected override void Fill(EffCatchByBullet effect) => effect.MoveTime = MoveTime;
}
