/*
 * DmgChangePercent, parameter 0 of the row, is added to the bearer's EffSsdDmgChangePercent for
 * each stack; PropChangeEffect raises the gate after that and reverses both at the end.
 */
using static BattleDef;

public sealed class EffSsdDmgChangeCfg : EffectCfg<EffSsdDmgChange>
{
    public readonly long DmgChangePercent;

    public EffSsdDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffSsdDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffSsdDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffSsdDmgChange, EFightProp.EffSsdDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
