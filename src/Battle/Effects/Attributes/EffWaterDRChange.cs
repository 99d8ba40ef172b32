/*
 * Fill hands parameter 0 of the row to DrChangePercent, which EffBaseDRChange uses together with
 * EffWaterDRChangePercent and the state EffWaterDRChange.
 */
using static BattleDef;

public sealed class EffWaterDRChangeCfg : EffectCfg<EffWaterDRChange>
{
    public readonly long DrChangePercent;

    public EffWaterDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffWaterDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffWaterDRChange() : EffBaseDRChange(EFightProp.EffWaterDRChangePercent, MinusTriggerEffectState.EffWaterDRChange);
