using static BattleDef;

/// <summary>Refuses debuffs.</summary>
public sealed class EffDebuffDR() : ResistEffect(EFightState.DebuffDR)
{
    public static bool IsDebuffDR(EffectSys effectSys) => IsResisted<EffDebuffDR, object?>(effectSys, ESkillEffectType.EffDebuffDR, null, static (_, _) => true);
}
