/*
 * Loads a rate, a share mode and trans types for an EffShareBuff; the row has the rate at 0, the
 * mode at 1 and the types after them.
 */
using static BattleDef;

public sealed class EffShareBuffCfg : EffectCfg<EffShareBuff>
{
    public readonly int shareMode;
    public readonly EEffectTransType[] transTypes;
    public readonly double Rate;

    public EffShareBuffCfg(battle_effect_cfg row) : base(row, 2)
    {
        shareMode = Whole(1);
        transTypes = ListFrom(2, value => (EEffectTransType)value);
        Rate = Plain(0);
    }

    protected override void Fill(EffShareBuff effect)
    {
        effect.shareMode = shareMode;
        effect.transTypes = transTypes;
        effect.Rate = Rate;
    }
}
