/*
 * Reads one parameter through TenThousandths and fills an effect that supplies it as Amount, while
 * PropChangeEffect is told the property and the trigger state.
 */
using static BattleDef;

public sealed class EffAirDmgChangeCfg : EffectCfg<EffAirDmgChange>
{
    public readonly long DmgChangePercent;

    public EffAirDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffAirDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}

public sealed class EffAirDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffAirDmgChange, EFightProp.EffAirDmgChangePercent)
{
    public long DmgChangePercent;

    protected override long Amount => DmgChangePercent;
}
