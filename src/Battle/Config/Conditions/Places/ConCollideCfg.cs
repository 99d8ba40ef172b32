using static BattleDef;

/// <summary>Nobody ever collides: it holds when somebody is there and nobody is wanted.</summary>
public sealed class ConCollideCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 8)
{
    public readonly EAttackRangeType AttackRange = (EAttackRangeType)Param(row, 0);
}
