using static BattleDef;

/// <summary>The first parameter is the rate and also the first kind of effect that is diverted.</summary>
public sealed class EffReplaceBuffCfg : EffectCfg<EffReplaceBuff>
{
    public readonly EEffectTransType[] transTypes;
    public readonly double Rate;

    public EffReplaceBuffCfg(battle_effect_cfg row) : base(row, 1)
    {
        transTypes = ListFrom(0, value => (EEffectTransType)value);
        Rate = Plain(0);
    }

    protected override void Fill(EffReplaceBuff effect)
    {
        effect.transTypes = transTypes;
        effect.Rate = Rate;
    }
}
