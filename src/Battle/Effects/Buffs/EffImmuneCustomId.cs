/*
 * Refuses an effect when one of its custom ids is also in the resisting effect's list. The rate is
 * the first parameter and the ids follow it.
 */
using static BattleDef;

public sealed class EffImmuneCustomIdCfg : EffectCfg<EffImmuneCustomId>
{
    public readonly int[] CustomIdArr;
    public readonly double Rate;

    public EffImmuneCustomIdCfg(battle_effect_cfg row) : base(row, 1)
    {
        CustomIdArr = WholesFrom(1);
        Rate = Plain(0);
    }

    protected override void Fill(EffImmuneCustomId effect)
    {
        effect.CustomIdArr = CustomIdArr;
        effect.Rate = Rate;
    }
}

/// <summary>Refuses effects that carry one of its own ids.</summary>
public sealed class EffImmuneCustomId() : ResistEffect(EFightState.CustomIdDR)
{
    public int[]? CustomIdArr;

    /// <summary>
    /// Null or empty ids are answered with false at once, without asking the container, so IsImmune
    /// always gets at least one id.
    /// </summary>
    public static bool IsImmuneCustomId(EffectSys effectSys, int[]? customId) => customId is { Length: > 0 }
        && IsResisted<EffImmuneCustomId, int[]>(effectSys, ESkillEffectType.EffImmuneCustomId, customId, static (resist, ids) => resist.IsImmune(ids));

    public bool IsImmune(int[] customId) => EffDispelCustomId.IsShared(customId, CustomIdArr);
}
