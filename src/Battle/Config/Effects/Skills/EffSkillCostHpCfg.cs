/// <summary>
/// Reads a cost type and a percentage from parameters 0 and 1, and Fill hands both to the effect.
/// </summary>
public sealed class EffSkillCostHpCfg : EffectCfg<EffSkillCostHp>
{
    public readonly int CostType;
    public readonly double Percent;

    public EffSkillCostHpCfg(battle_effect_cfg row) : base(row, 2)
    {
        CostType = Whole(0);
        Percent = Plain(1);
    }

    protected override void Fill(EffSkillCostHp effect)
    {
        effect.CostType = CostType;
        effect.Percent = Percent;
    }
}
