/*
 * Copies a share in ten-thousandths from the row into the effect, where EffBaseDRChange multiplies
 * it stack by stack into EffDotDRChangePercent.
 */
using static BattleDef;

public sealed class EffDotDRChangeCfg : EffectCfg<EffDotDRChange>
{
    public readonly long DrChangePercent;

    public EffDotDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffDotDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffDotDRChange() : EffBaseDRChange(EFightProp.EffDotDRChangePercent, MinusTriggerEffectState.EffDotDRChange);
