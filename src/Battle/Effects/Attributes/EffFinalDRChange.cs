/*
 * Gives PropChangeEffect a share as Amount and, instead of fixed properties, a Props list that
 * SlotProps.Of works out from the configured skill slots.
 */
using static BattleDef;

public sealed class EffFinalDRChangeCfg : EffectCfg<EffFinalDRChange>
{
    public readonly long DRChange;
    public readonly List<ESkillType> setSkillPos;

    public EffFinalDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DRChange = TenThousandths(0);
        // The parameters after the share are slots, each rounded to a skill type.
        setSkillPos = [.. ListFrom(1, value => (ESkillType)BattleScene.Round(value))];
    }

    protected override void Fill(EffFinalDRChange effect)
    {
        effect.DRChange = DRChange;
        // The list itself is shared with the config, so an effect must not change it.
        effect.setSkillPos = setSkillPos;
    }
}

/// <summary>Less damage from the skills of some slots, or from all.</summary>
public sealed class EffFinalDRChange() : PropChangeEffect(MinusTriggerEffectState.EffFinalDRChange)
{
    public long DRChange;
    public List<ESkillType>? setSkillPos;

    protected override long Amount => DRChange;

    protected override EFightProp[] Props => SlotProps.Of(setSkillPos, EFightProp.EffFinalDrPercentPuTong, EFightProp.EffFinalDrPercentAllSkill);
}
