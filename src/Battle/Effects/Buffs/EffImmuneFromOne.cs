/*
 * Refuses an effect by its type and by the marks on its author, meaning effects whose rows are
 * listed in BuffIds. IsImmunsFromOne asks the container through IsResisted, which gets IsImmune as
 * its test; that one checks the type first and the author after it.
 */
using static BattleDef;

public sealed class EffImmuneFromOneCfg : EffectCfg<EffImmuneFromOne>
{
    public readonly int ImmuneType;
    public readonly int TargetType;
    public readonly int[] BuffIds;
    public readonly double Rate;

    public EffImmuneFromOneCfg(battle_effect_cfg row) : base(row, 3)
    {
        ImmuneType = Whole(1);
        TargetType = Whole(2);
        BuffIds = WholesFrom(3);
        Rate = Plain(0);
    }

    protected override void Fill(EffImmuneFromOne effect)
    {
        effect.ImmuneType = ImmuneType;
        effect.TargetType = TargetType;
        effect.BuffIds = BuffIds;
        effect.Rate = Rate;
    }
}

/// <summary>Refuses effects of authors that carry certain marks, or of those that carry none.</summary>
public sealed class EffImmuneFromOne() : ResistEffect(EFightState.ImmuneFromOne)
{
    /// <summary>0 debuffs, 1 buffs, 2 hard controls, 3 soft ones, 4 any control.</summary>
    public int ImmuneType;
    /// <summary>1 for authors with a mark, everything else for those without.</summary>
    public int TargetType;
    public int[]? BuffIds;

    public static bool IsImmunsFromOne(EffectSys effectSys, BaseEffect effect) =>
        IsResisted<EffImmuneFromOne, BaseEffect>(effectSys, ESkillEffectType.EffImmuneFromOne, effect, static (resist, asked) => resist.IsImmune(asked));

    /// <summary>
    /// An author who is no longer in the scene gives false. With BuffIds {5} and TargetType 1, an
    /// author who has row 5 is refused; with TargetType 0 the same author gets through and one
    /// without row 5 is refused.
    /// </summary>
    public bool IsImmune(BaseEffect effect) =>
        IsImmuneType(effect) && Scene.GetSceneObject(effect.AuthorUid) is { } author && IsMarked(author) == (TargetType == 1);

    private bool IsImmuneType(BaseEffect effect) => ImmuneType switch
    {
        0 => effect.BfType == EffectType.Subtract,
        1 => effect.BfType == EffectType.Add,
        2 => effect.ControlType == EffectControlType.Force,
        3 => effect.ControlType == EffectControlType.Soft,
        4 => effect.ControlType != EffectControlType.Ignore,
        _ => false,
    };

    /// <summary>
    /// One mark is enough. An empty or null list marks nobody, so with TargetType 1 nothing is
    /// refused, and otherwise the author check passes for whoever is found.
    /// </summary>
    private bool IsMarked(SceneObject author)
    {
        foreach (var id in BuffIds ?? [])
        {
            if (author.Effect.GetAloneEffect(id, true) != null) return true;
        }
        return false;
    }
}
