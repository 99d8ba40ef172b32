/*
 * Copies a share in ten-thousandths from the row into the effect, where EffBaseDRChange multiplies
 * it stack by stack into EffEarthDRChangePercent.
 */
using static BattleDef;

public sealed class EffEarthDRChangeCfg : EffectCfg<EffEarthDRChange>
{
    public readonly long DrChangePercent;

    public EffEarthDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffEarthDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffEarthDRChange() : EffBaseDRChange(EFightProp.EffEarthDRChangePercent, MinusTriggerEffectState.EffEarthDRChange);
