using static BattleDef;

/// <summary>Whose kind fights at a distance of this class.</summary>
public sealed class ConAttackDisJudgeCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) =>
        f is not VirtualFighter && f.Data.Cfg is { } kind && Value == (f.HasState(EFightState.Trans) ? kind.TransDistance : kind.Distance);
}
