/*
 * While it lasts, the bearer's EffHpPercent is higher by parameter 0 of the row for each stack;
 * PropChangeEffect keeps the sum given, to take back exactly that, and the gate.
 */
using static BattleDef;

public sealed class EffHpRecoverPercentCfg : EffectCfg<EffHpRecoverPercent>
{
    public readonly long EffHpPercent;

    public EffHpRecoverPercentCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffHpPercent = TenThousandths(0);
    }

    protected override void Fill(EffHpRecoverPercent effect) => effect.EffHpPercent = EffHpPercent;
}

public sealed class EffHpRecoverPercent() : PropChangeEffect(MinusTriggerEffectState.EffHpRecoverPercent, EFightProp.EffHpPercent)
{
    public long EffHpPercent;

    protected override long Amount => EffHpPercent;
}
