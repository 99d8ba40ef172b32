/*
 * PropChangeEffect adds HitRate, parameter 0 of the row, to the bearer's EffHitRate for each
 * stack, raises the gate, and undoes both at the end.
 */
using static BattleDef;

public sealed class EffHitChangeCfg : EffectCfg<EffHitChange>
{
    public readonly long HitRate;

    public EffHitChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        HitRate = TenThousandths(0);
    }

    protected override void Fill(EffHitChange effect) => effect.HitRate = HitRate;
}

public sealed class EffHitChange() : PropChangeEffect(MinusTriggerEffectState.EffHitChange, EFightProp.EffHitRate)
{
    public long HitRate;

    protected override long Amount => HitRate;
}
