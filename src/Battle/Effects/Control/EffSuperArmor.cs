using static BattleDef;

/// <summary>Refuses effects that control its bearer.</summary>
public sealed class EffSuperArmor() : ResistEffect(EFightState.SuperArmor)
{
    /// <summary>0 all of them, 1 the hard ones, 2 the soft ones.</summary>
    public int SuperArmorType;

    public static bool IsSuperArmor(EffectSys effectSys, BaseEffect effect) =>
        IsResisted<EffSuperArmor, BaseEffect>(effectSys, ESkillEffectType.EffSuperArmor, effect, static (armor, asked) => armor.DoSuperArmor(asked));

    public bool DoSuperArmor(BaseEffect effect) => SuperArmorType switch
    {
        0 => true,
        1 => effect.ControlType == EffectControlType.Force,
        2 => effect.ControlType == EffectControlType.Soft,
        _ => false,
    };
}
