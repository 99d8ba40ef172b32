using static BattleDef;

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

    private bool IsMarked(SceneObject author)
    {
        foreach (var id in BuffIds ?? [])
        {
            if (author.Effect.GetAloneEffect(id, true) != null)
                return true;
        }
        return false;
    }
}
