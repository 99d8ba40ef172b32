/// <summary>Who sees the fighter before or behind itself (0, 1), or stands before or behind the fighter (2, 3).</summary>
public sealed class ConMyFrontOrBackCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly int CompareType = (int)Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        var self = context.Self;
        return CompareType switch
        {
            0 => BattleUtils.GreaterEqual(Ahead(f, self), 0),
            1 => BattleUtils.Less(Ahead(f, self), 0),
            2 => BattleUtils.GreaterEqual(Ahead(self, f), 0),
            3 => BattleUtils.Less(Ahead(self, f), 0),
            _ => false,
        };
    }

    private static double Ahead(SceneObject from, SceneObject to) => from.Trans.Forward.Dot(to.Trans.Pos - from.Trans.Pos);
}
