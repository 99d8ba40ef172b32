/// <summary>Whom the skill reaches (0), or whom it does not reach.</summary>
public sealed class ConMyAtkDistanceCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        var (distance, reach) = (context.Self.GetAttackDistanceQ(f), BattleScene.Fixed(context.Skill.Distances));
        return Value == 0 ? BattleUtils.LessEqual(distance, reach) : BattleUtils.Greater(distance, reach);
    }
}
