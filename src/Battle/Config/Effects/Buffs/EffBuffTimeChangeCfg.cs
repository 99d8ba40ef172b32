/*
 * Parameter 0 decides what parameter 1 means, and parameter 2 decides how the list from parameter
 * 3 on is read. Fill copies every field, including those left at 0 or null, so an
 * EffBuffTimeChange must look at ParamType and ChangeType first.
 */
using static BattleDef;

/// <summary>Changes how long effects last, by a share or by seconds; the first parameter says which.</summary>
public sealed class EffBuffTimeChangeCfg : EffectCfg<EffBuffTimeChange>
{
    public readonly int ParamType;
    public readonly long ChangePercent;
    public readonly long ChangeCount;
    public readonly EBuffLifeChangeType ChangeType;

    // One of them, by ChangeType.
    public readonly long[]? effectIds;
    public readonly ESkillEffectType[]? effectTypes;
    public readonly EEffectTransType[]? transTypes;

    public EffBuffTimeChangeCfg(battle_effect_cfg row) : base(row, 4)
    {
        ParamType = Whole(0);
        // Parameter 1 lands in just one of the two: a ParamType of 1 fills ChangeCount, any other
        // value fills ChangePercent, and the other stays 0.
        ChangePercent = ParamType == 1 ? 0 : TenThousandths(1);
        ChangeCount = ParamType == 1 ? TenThousandths(1) : 0;
        ChangeType = (EBuffLifeChangeType)Whole(2);
        switch (ChangeType)
        {
            case EBuffLifeChangeType.EffectId: effectIds = LongsFrom(3); break;
            case EBuffLifeChangeType.EffectType: effectTypes = ListFrom(3, value => (ESkillEffectType)value); break;
            case EBuffLifeChangeType.SubtractAddControl: transTypes = ListFrom(3, value => (EEffectTransType)value); break;
        }
    }

    protected override void Fill(EffBuffTimeChange effect)
    {
        effect.ParamType = ParamType;
        effect.ChangePercent = ChangePercent;
        effect.ChangeCount = ChangeCount;
        effect.ChangeType = ChangeType;
        effect.effectIds = effectIds;
        effect.effectTypes = effectTypes;
        effect.transTypes = transTypes;
    }
}
