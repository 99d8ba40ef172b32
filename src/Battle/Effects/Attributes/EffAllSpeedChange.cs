/*
 * Changes three speed properties by one figure: the parameter read through TenThousandths becomes
 * the effect's Amount, and the constructor names the public, event and skill speeds to
 * PropChangeEffect.
 */
using static BattleDef;

public sealed class EffAllSpeedChangeCfg : EffectCfg<EffAllSpeedChange>
{
    public readonly long IncreasePercent;

    public EffAllSpeedChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        IncreasePercent = TenThousandths(0);
    }

    protected override void Fill(EffAllSpeedChange effect) => effect.IncreasePercent = IncreasePercent;
}

public sealed class EffAllSpeedChange() : PropChangeEffect(
    EFightProp.EffPublicSpeedPercent, EFightProp.EffEventSpeedPercent, EFightProp.EffSkillSpeedPercent)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
