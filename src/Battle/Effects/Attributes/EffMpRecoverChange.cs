/*
 * For each stack the bearer's EffMpRecoverChangePercent moves by parameter 0 of the row;
 * PropChangeEffect raises the gate once all is given, and reverses the change at the end.
 */
using static BattleDef;

public sealed class EffMpRecoverChangeCfg : EffectCfg<EffMpRecoverChange>
{
    public readonly long ChangePercent;

    public EffMpRecoverChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffMpRecoverChange effect) => effect.ChangePercent = ChangePercent;
}

public sealed class EffMpRecoverChange() : PropChangeEffect(MinusTriggerEffectState.EffMpRecoverChange, EFightProp.EffMpRecoverChangePercent)
{
    public long ChangePercent;

    protected override long Amount => ChangePercent;
}
