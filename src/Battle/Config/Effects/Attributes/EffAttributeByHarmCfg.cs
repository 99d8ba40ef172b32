/*
 * Loads a harm type, a harm percent and a run of property triples for an EffAttributeByHarm. Fill
 * hands over the arrays themselves, so effects filled from one config receive the same ones.
 */
using static BattleDef;

public sealed class EffAttributeByHarmCfg : EffectCfg<EffAttributeByHarm>
{
    public readonly EHarmType HarmType;
    public readonly double HarmPercent;

    // Side by side: entry i of each belongs to property i.
    public readonly int[] PropsType;
    public readonly double[] PropsPercent;
    public readonly double[] PropsPercentLimit;

    public EffAttributeByHarmCfg(battle_effect_cfg row) : base(row, 5)
    {
        HarmType = (EHarmType)Whole(0);
        HarmPercent = Plain(1);
        // Integer division drops an unfinished triple: eight parameters give (8 - 2) / 3 = 2
        // properties, and ten still give 2.
        var count = Math.Max(0, ParamCount - 2) / 3;
        PropsType = new int[count];
        PropsPercent = new double[count];
        PropsPercentLimit = new double[count];
        for (var i = 0; i < count; i++)
        {
            // Property 1 takes parameters 5, 6 and 7.
            PropsType[i] = Whole(2 + (3 * i));
            PropsPercent[i] = Plain(3 + (3 * i));
            PropsPercentLimit[i] = Plain(4 + (3 * i));
        }
    }

    protected override void Fill(EffAttributeByHarm effect)
    {
        effect.HarmType = HarmType;
        effect.HarmPercent = HarmPercent;
        effect.PropsType = PropsType;
        effect.PropsPercent = PropsPercent;
        effect.PropsPercentLimit = PropsPercentLimit;
    }
}
