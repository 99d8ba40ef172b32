using static BattleDef;

/// <summary>Refuses buffs.</summary>
public sealed class EffBuffDR() : ResistEffect(EFightState.BuffDR)
{
    public static bool IsBuffDR(EffectSys effectSys) => IsResisted<EffBuffDR, object?>(effectSys, ESkillEffectType.EffBuffDR, null, static (_, _) => true);
}
