/*
 * Adds to the bearer's EffMoveSpeedDecreasePercent for each stack, without a gate, until the end.
 */
using static BattleDef;

public sealed class EffMoveSpeedDecreaseCfg : EffectCfg<EffMoveSpeedDecrease>
{
    public readonly long DecreaseValue;

    public EffMoveSpeedDecreaseCfg(battle_effect_cfg row) : base(row, 1)
    {
        // The sign in the row is dropped: -30% and 30% both give a positive decrease.
        DecreaseValue = Math.Abs(TenThousandths(0));
    }

    protected override void Fill(EffMoveSpeedDecrease effect) => effect.DecreaseValue = DecreaseValue;
}

public sealed class EffMoveSpeedDecrease() : PropChangeEffect(EFightProp.EffMoveSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
