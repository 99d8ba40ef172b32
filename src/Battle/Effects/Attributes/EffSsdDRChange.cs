/*
 * Fill hands parameter 0 of the row to DrChangePercent, which EffBaseDRChange uses with
 * EffSsdDRChangePercent and the state EffSsdDRChange.
 */
using static BattleDef;

public sealed class EffSsdDRChangeCfg : EffectCfg<EffSsdDRChange>
{
    public readonly long DrChangePercent;

    public EffSsdDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffSsdDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffSsdDRChange() : EffBaseDRChange(EFightProp.EffSsdDRChangePercent, MinusTriggerEffectState.EffSsdDRChange);
