using static BattleDef;

/// <summary>Refuses effects that carry one of its own ids.</summary>
public sealed class EffImmuneCustomId() : ResistEffect(EFightState.CustomIdDR)
{
    public int[]? CustomIdArr;

    public static bool IsImmuneCustomId(EffectSys effectSys, int[]? customId) => customId is { Length: > 0 }
        && IsResisted<EffImmuneCustomId, int[]>(effectSys, ESkillEffectType.EffImmuneCustomId, customId, static (resist, ids) => resist.IsImmune(ids));

    public bool IsImmune(int[] customId) => EffDispelCustomId.IsShared(customId, CustomIdArr);
}
