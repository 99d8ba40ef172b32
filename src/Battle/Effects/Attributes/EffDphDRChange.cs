/*
 * Copies a share in ten-thousandths from the row into the effect, where EffBaseDRChange multiplies
 * it stack by stack into EffDphDRChangePercent.
 */
using static BattleDef;

public sealed class EffDphDRChangeCfg : EffectCfg<EffDphDRChange>
{
    public readonly long DrChangePercent;

    public EffDphDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffDphDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffDphDRChange() : EffBaseDRChange(EFightProp.EffDphDRChangePercent, MinusTriggerEffectState.EffDphDRChange);
