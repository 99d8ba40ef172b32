/*
 * Gives PropChangeEffect a damage share as Amount and lets SlotProps.Of choose the properties from
 * the configured skill slots each time Props is read.
 */
using static BattleDef;

public sealed class EffFinalDmgChangeCfg : EffectCfg<EffFinalDmgChange>
{
    public readonly long DmgChange;
    public readonly List<ESkillType> setSkillPos;

    public EffFinalDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChange = TenThousandths(0);
        // The parameters after the share are slots, each rounded to a skill type.
        setSkillPos = [.. ListFrom(1, value => (ESkillType)BattleScene.Round(value))];
    }

    protected override void Fill(EffFinalDmgChange effect)
    {
        effect.DmgChange = DmgChange;
        // The config and its effects share this one list, so it must stay unchanged.
        effect.setSkillPos = setSkillPos;
    }
}

/// <summary>More damage from the skills of some slots, or from all.</summary>
public sealed class EffFinalDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffFinalDmgChange)
{
    public long DmgChange;
    public List<ESkillType>? setSkillPos;

    protected override long Amount => DmgChange;

    protected override EFightProp[] Props => SlotProps.Of(setSkillPos, EFightProp.EffFinalDmgPercentPuTong, EFightProp.EffFinalDmgPercentAllSkill);
}
