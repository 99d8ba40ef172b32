/*
 * Reads one parameter through TenThousandths and hands it to an effect that merely names its
 * property and trigger state to EffBaseDRChange.
 */
using static BattleDef;

public sealed class EffAirDRChangeCfg : EffectCfg<EffAirDRChange>
{
    public readonly long DrChangePercent;

    public EffAirDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffAirDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffAirDRChange() : EffBaseDRChange(EFightProp.EffAirDRChangePercent, MinusTriggerEffectState.EffAirDRChange);
