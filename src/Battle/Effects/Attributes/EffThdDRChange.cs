/*
 * Fill hands parameter 0 of the row to DrChangePercent, which EffBaseDRChange uses with
 * EffThdDRChangePercent and the state EffThdDRChange.
 */
using static BattleDef;

public sealed class EffThdDRChangeCfg : EffectCfg<EffThdDRChange>
{
    public readonly long DrChangePercent;

    public EffThdDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffThdDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffThdDRChange() : EffBaseDRChange(EFightProp.EffThdDRChangePercent, MinusTriggerEffectState.EffThdDRChange);
