/*
 * Fill hands parameter 0 of the row to DrChangePercent, which EffBaseDRChange uses with
 * EffPsyDRChangePercent and the state EffPsyDRChange.
 */
using static BattleDef;

public sealed class EffPsyDRChangeCfg : EffectCfg<EffPsyDRChange>
{
    public readonly long DrChangePercent;

    public EffPsyDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffPsyDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffPsyDRChange() : EffBaseDRChange(EFightProp.EffPsyDRChangePercent, MinusTriggerEffectState.EffPsyDRChange);
