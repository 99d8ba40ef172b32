/*
 * Each stack adds DmgChangePercent, parameter 0 of the row, to the bearer's
 * EffWaterDmgChangePercent; PropChangeEffect gives only the difference when the stacks change, and
 * at the end takes back the sum and lowers the gate.
 */
using static BattleDef;

public sealed class EffWaterDmgChangeCfg : EffectCfg<EffWaterDmgChange>
{
    public readonly long DmgChangePercent;

    public EffWaterDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffWaterDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffWaterDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffWaterDmgChange, EFightProp.EffWaterDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
