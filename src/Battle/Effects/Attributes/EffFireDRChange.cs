/*
 * Copies a share in ten-thousandths from the row into the effect, where EffBaseDRChange multiplies
 * it stack by stack into EffFireDRChangePercent.
 */
using static BattleDef;

public sealed class EffFireDRChangeCfg : EffectCfg<EffFireDRChange>
{
    public readonly long DrChangePercent;

    public EffFireDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffFireDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffFireDRChange() : EffBaseDRChange(EFightProp.EffFireDRChangePercent, MinusTriggerEffectState.EffFireDRChange);
