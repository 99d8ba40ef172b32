/*
 * The bearer's EffSkillSpeedPercent gains IncreasePercent, parameter 0 of the row, for each stack;
 * PropChangeEffect takes the sum back at the end, and no gate is involved.
 */
using static BattleDef;

public sealed class EffSkillSpeedChangeCfg : EffectCfg<EffSkillSpeedChange>
{
    public readonly long IncreasePercent;

    public EffSkillSpeedChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        IncreasePercent = TenThousandths(0);
    }

    protected override void Fill(EffSkillSpeedChange effect) => effect.IncreasePercent = IncreasePercent;
}

public sealed class EffSkillSpeedChange() : PropChangeEffect(EFightProp.EffSkillSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
