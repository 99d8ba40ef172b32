/*
 * Fill hands parameter 0 of the row to DrChangePercent, and EffBaseDRChange is told to work with
 * EffMagDRChangePercent and the state EffMagDRChange.
 */
using static BattleDef;

public sealed class EffMagDRChangeCfg : EffectCfg<EffMagDRChange>
{
    public readonly long DrChangePercent;

    public EffMagDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffMagDRChange effect) => effect.DrChangePercent = DrChangePercent;
}

public sealed class EffMagDRChange() : EffBaseDRChange(EFightProp.EffMagDRChangePercent, MinusTriggerEffectState.EffMagDRChange);
