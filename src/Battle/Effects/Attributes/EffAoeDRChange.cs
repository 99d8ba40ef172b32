/*
 * Copies a share in ten-thousandths from the row into the effect, where EffBaseDRChange multiplies
 * it stack by stack into EffAoeDRChangePercent.
 */
using static BattleDef;

public sealed class EffAoeDRChangeCfg : EffectCfg<EffAoeDRChange>
{
    public readonly long DrChangePercent;

    public EffAoeDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffAoeDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffAoeDRChange() : EffBaseDRChange(EFightProp.EffAoeDRChangePercent, MinusTriggerEffectState.EffAoeDRChange);
