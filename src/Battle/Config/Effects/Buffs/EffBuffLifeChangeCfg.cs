/*
 * Loads a time change for an EffBuffLifeChange and the list that picks which effects it touches.
 * Parameter 1 chooses how the list is read: as ids, effect types or trans types.
 */
using static BattleDef;

public sealed class EffBuffLifeChangeCfg : EffectCfg<EffBuffLifeChange>
{
    public readonly double ChangeTime;
    public readonly EBuffLifeChangeType ChangeType;

    // One of them, by ChangeType.
    public readonly long[]? effectIds;
    public readonly ESkillEffectType[]? effectTypes;
    public readonly EEffectTransType[]? transTypes;

    public EffBuffLifeChangeCfg(battle_effect_cfg row) : base(row, 3)
    {
        ChangeTime = Plain(0);
        ChangeType = (EBuffLifeChangeType)Whole(1);
        // The list starts at parameter 2. The arrays not chosen stay null, and a type outside
        // these three leaves all of them null.
        switch (ChangeType)
        {
            case EBuffLifeChangeType.EffectId: effectIds = LongsFrom(2); break;
            case EBuffLifeChangeType.EffectType: effectTypes = ListFrom(2, value => (ESkillEffectType)value); break;
            case EBuffLifeChangeType.SubtractAddControl: transTypes = ListFrom(2, value => (EEffectTransType)value); break;
        }
    }

    protected override void Fill(EffBuffLifeChange effect)
    {
        effect.ChangeTime = ChangeTime;
        effect.ChangeType = ChangeType;
        effect.effectIds = effectIds;
        effect.effectTypes = effectTypes;
        effect.transTypes = transTypes;
    }
}
