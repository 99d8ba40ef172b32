/*
 * Holds the SuperArmor state and decides which control effects its bearer refuses. IsSuperArmor is
 * the way in for others: through IsResisted it puts the asked effect to DoSuperArmor of the armor.
 */
using static BattleDef;

public sealed class EffSuperArmorCfg : EffectCfg<EffSuperArmor>
{
    public readonly int SuperArmorType;
    public readonly double Rate;

    public EffSuperArmorCfg(battle_effect_cfg row) : base(row, 1)
    {
        SuperArmorType = Whole(1);
        Rate = Plain(0);
    }

    protected override void Fill(EffSuperArmor effect)
    {
        effect.SuperArmorType = SuperArmorType;
        effect.Rate = Rate;
    }
}

/// <summary>Refuses effects that control its bearer.</summary>
public sealed class EffSuperArmor() : ResistEffect(EFightState.SuperArmor)
{
    /// <summary>0 all of them, 1 the hard ones, 2 the soft ones.</summary>
    public int SuperArmorType;

    public static bool IsSuperArmor(EffectSys effectSys, BaseEffect effect) =>
        IsResisted<EffSuperArmor, BaseEffect>(effectSys, ESkillEffectType.EffSuperArmor, effect, static (armor, asked) => armor.DoSuperArmor(asked));

    /// <summary>
    /// Type 1 refuses an effect of control type Force and lets a Soft one through, type 2 the other
    /// way round; an unknown type such as 3 refuses nothing. Rate isn't looked at here.
    /// </summary>
    public bool DoSuperArmor(BaseEffect effect) => SuperArmorType switch
    {
        0 => true,
        1 => effect.ControlType == EffectControlType.Force,
        2 => effect.ControlType == EffectControlType.Soft,
        _ => false,
    };
}
