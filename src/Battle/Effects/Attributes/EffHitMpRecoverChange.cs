/*
 * Percent travels from parameter 0 of the row through Fill to Amount, which PropChangeEffect
 * multiplies by the stacks, adds to the bearer's EffHitMpRecoverPercent and removes at the end.
 */
using static BattleDef;

public sealed class EffHitMpRecoverChangeCfg : EffectCfg<EffHitMpRecoverChange>
{
    public readonly long Percent;

    public EffHitMpRecoverChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = TenThousandths(0);
    }

    protected override void Fill(EffHitMpRecoverChange effect) => effect.Percent = Percent;
}

public sealed class EffHitMpRecoverChange() : PropChangeEffect(MinusTriggerEffectState.EffHitMpRecoverChange, EFightProp.EffHitMpRecoverPercent)
{
    public long Percent;

    protected override long Amount => Percent;
}
