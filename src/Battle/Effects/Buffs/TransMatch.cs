using static BattleDef;

/// <summary>Whether an effect is among those that a row names, by kind or by what it is for its bearer.</summary>
internal static class TransMatch
{
    public static bool Of(BaseEffect effect, EImmuneDispelType by, ESkillEffectType[]? kinds, EEffectTransType[]? transTypes) => by switch
    {
        EImmuneDispelType.EffectType => Array.IndexOf(kinds ?? [], effect.SkillEffectType) >= 0,
        EImmuneDispelType.SubtractAddControl => EffectSys.GetTransCondition(effect, transTypes),
        _ => false,
    };

    public static bool Of(BaseEffect effect, EBuffLifeChangeType by, long[]? ids, ESkillEffectType[]? kinds, EEffectTransType[]? transTypes) => by switch
    {
        EBuffLifeChangeType.EffectId => Array.IndexOf(ids ?? [], effect.AloneSid) >= 0,
        EBuffLifeChangeType.EffectType => Array.IndexOf(kinds ?? [], effect.SkillEffectType) >= 0,
        EBuffLifeChangeType.SubtractAddControl => EffectSys.GetTransCondition(effect, transTypes),
        _ => false,
    };
}
