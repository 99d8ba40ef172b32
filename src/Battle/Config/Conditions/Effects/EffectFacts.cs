/*
 * Brings effects from different sources into one shape, so that the conditions can test them all
 * with the same code. The constructors read a live effect or the record of a replaced one; the
 * static methods read the last effect added or dispelled from the fields kept on the fighter or in
 * the trigger data. HasSign and HasCustomId then work on the result, whatever its source.
 */
using static BattleDef;

/// <summary>What conditions ask about an effect, be it alive, replaced, just added or dispelled.</summary>
public readonly record struct EffectFacts(long Id, long AuthorUid, int Overlays, ESkillEffectType Kind, EffectType Impact, EffectControlType Control, int[]? CustomId)
{
    /// <summary>
    /// The id is AloneSid, not the Sid by which the conditions look for replaced records.
    /// </summary>
    public EffectFacts(BaseEffect effect) : this(effect.AloneSid, effect.AuthorUid, effect.OverlayCount, effect.SkillEffectType, effect.BfType, effect.ControlType, effect.CustomId)
    {
    }

    /// <summary>
    /// Id is set to 0 here, so a replaced effect cannot be recognised by it.
    /// </summary>
    public EffectFacts(EffectTemporaryData effect) : this(0, effect.AuthorUid, effect.OverlayCount, effect.SkillEffectType, effect.BfType, effect.ControlType, effect.CustomId)
    {
    }

    /// <summary>The effect whose arrival has set the check off, else the last that the fighter has received.</summary>
    public static EffectFacts LastAdded(Fighter f, TriggerArgData? added) => added == null
        ? new EffectFacts(f.LastAddEffectid, f.LastAddEffectAuthorUid, 0, f.LastAddEffectType, f.LastAddEffectByType, f.LastAddEffectControlType, f.LastAddEffectCustomId)
        : new EffectFacts(added.LastAddEffectid, added.LastAddEffectAuthorUid, 0, added.LastAddEffectType, added.LastAddEffectByType, added.LastAddEffectControlType, added.LastAddEffectCustomId);

    /// <summary>
    /// Overlays is set to 0, so a test of stacks tells nothing about a dispelled effect.
    /// </summary>
    public static EffectFacts LastDispelled(Fighter f) =>
        new(f.LastDispelEffectid, f.LastDispelEffectAuthorUid, 0, f.LastDispelEffectType, f.LastDispelEffectByType, f.LastDispelEffectControlType, f.LastDispelEffectCustomId);

    /// <summary>Signs: 0 a buff, 1 a debuff, 2 hard control, 3 soft control.</summary>
    public bool HasSign(long[] signs)
    {
        // One matching sign is enough, and an empty list matches nothing.
        foreach (var sign in signs)
        {
            // Impact and control are tested apart: a debuff with hard control answers to both 1
            // and 2.
            var isSigned = sign switch
            {
                0 => Impact == EffectType.Add,
                1 => Impact == EffectType.Subtract,
                2 => Control == EffectControlType.Force,
                3 => Control == EffectControlType.Soft,
                _ => false,
            };
            if (isSigned) return true;
        }
        return false;
    }

    public bool HasCustomId(int[] ids)
    {
        // An effect without custom ids (null) matches nothing.
        foreach (var id in CustomId ?? [])
        {
            if (Array.IndexOf(ids, id) >= 0) return true;
        }
        return false;
    }
}
