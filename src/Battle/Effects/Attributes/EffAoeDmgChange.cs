/*
 * Reads a share in ten-thousandths from the row's first parameter and passes it through Fill to
 * Amount, which PropChangeEffect uses for EffAoeDmgChangePercent and the EffAoeDmgChange trigger
 * state.
 */
using static BattleDef;

public sealed class EffAoeDmgChangeCfg : EffectCfg<EffAoeDmgChange>
{
    public readonly long DmgChangePercent;

    public EffAoeDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffAoeDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffAoeDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffAoeDmgChange, EFightProp.EffAoeDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
