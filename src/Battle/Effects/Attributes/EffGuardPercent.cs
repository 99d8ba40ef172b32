/*
 * Parameter 0 of the row becomes the amount per stack that PropChangeEffect adds to the bearer's
 * EffAddGuardPercent, with the gate raised, and takes back at the end.
 */
using static BattleDef;

public sealed class EffGuardPercentCfg : EffectCfg<EffGuardPercent>
{
    public readonly long AddPercent;

    public EffGuardPercentCfg(battle_effect_cfg row) : base(row, 1)
    {
        AddPercent = TenThousandths(0);
    }

    protected override void Fill(EffGuardPercent effect) => effect.AddPercent = AddPercent;
}

public sealed class EffGuardPercent() : PropChangeEffect(MinusTriggerEffectState.EffGuardPercent, EFightProp.EffAddGuardPercent)
{
    public long AddPercent;

    protected override long Amount => AddPercent;
}
