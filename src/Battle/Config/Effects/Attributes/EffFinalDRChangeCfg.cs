/*
 * Loads one change value and a list of skill types for an EffFinalDRChange.
 */
using static BattleDef;

public sealed class EffFinalDRChangeCfg : EffectCfg<EffFinalDRChange>
{
    public readonly long DRChange;
    public readonly List<ESkillType> setSkillPos;

    public EffFinalDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DRChange = TenThousandths(0);
        // Parameters from 1 on are rounded before the cast, which would otherwise cut off a
        // fraction.
        setSkillPos = [.. ListFrom(1, value => (ESkillType)BattleScene.Round(value))];
    }

    protected override void Fill(EffFinalDRChange effect)
    {
        effect.DRChange = DRChange;
        effect.setSkillPos = setSkillPos;
    }
}
