/*
 * The bearer's EffThdDmgChangePercent moves by DmgChangePercent, parameter 0 of the row, for each
 * stack; PropChangeEffect keeps count of the sum, raises the gate, and undoes both at the end.
 */
using static BattleDef;

public sealed class EffThdDmgChangeCfg : EffectCfg<EffThdDmgChange>
{
    public readonly long DmgChangePercent;

    public EffThdDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffThdDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffThdDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffThdDmgChange, EFightProp.EffThdDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
