/*
 * PropChangeEffect adds IncreasePercent, parameter 0 of the row, to the bearer's
 * EffMoveSpeedChange for each stack until the end; no gate is passed, so none is raised.
 */
using static BattleDef;

public sealed class EffMoveSpeedChangeCfg : EffectCfg<EffMoveSpeedChange>
{
    public readonly long IncreasePercent;

    public EffMoveSpeedChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        IncreasePercent = TenThousandths(0);
    }

    protected override void Fill(EffMoveSpeedChange effect) => effect.IncreasePercent = IncreasePercent;
}

public sealed class EffMoveSpeedChange() : PropChangeEffect(EFightProp.EffMoveSpeedChange)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
