/*
 * Like its siblings on EffBaseDRChange it takes parameter 0 of the row, but the number it names is
 * the general EffDmgPercent.
 */
using static BattleDef;

public sealed class EffPsyDRMagDRChangeCfg : EffectCfg<EffPsyDRMagDRChange>
{
    public readonly long DrChangePercent;

    public EffPsyDRMagDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffPsyDRMagDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffPsyDRMagDRChange() : EffBaseDRChange(EFightProp.EffDmgPercent, MinusTriggerEffectState.EffPsyDRMagDRChange);
