using static BattleDef;

/// <summary>Owns the battle that the player sees, and tells the scripts how battles end.</summary>
public sealed partial class BattleManager : Component
{
    private const int StarsOfEveryBattle = 2;
    private const int MillisecondsPerSecond = 1000;

    /// <summary>The result of a battle that ran without a picture.</summary>
    public static LuaTable GetBattleResult(BattleScene scene, BattleStatistics? statistics)
    {
        var bouts = scene.MultiplyGameOverState;
        var isWon = scene.GameOverState == (int)GameState.ArmyWin;
        var result = LuaManager.Instance.CreateNewTable();
        result.Set("winner", Sequence([isWon]));
        if (bouts.Count > 1) result.Set("multiplyWinner", Sequence([.. bouts.SkipLast(1).Select(state => state == (int)GameState.ArmyWin), isWon]));
        result.Set("cmd", scene.Cmd.GetPlayerCmd());
        result.Set("frame", (int)scene.Frame);
        result.Set("fight_time", (int)Math.Floor((scene.Time - FrameDelta) * MillisecondsPerSecond));
        result.Set("star", StarsOfEveryBattle);
        result.Set("BattleType", (int)scene.BattleType);
        if (scene.BattleType == EBattleType.Guard) result.Set("kill_num", scene.Battle.GetTeamData(ETeamType.Attacker)?.KillCount ?? 0);
        result.Set("atk_dps", Sequence(statistics?.GetAllDmgOut() ?? [0, 0, 0]));
        return result;
    }

    private static LuaTable Sequence<T>(IReadOnlyList<T> values)
    {
        var table = LuaManager.Instance.CreateNewTable();
        for (var i = 0; i < values.Count; i++) table.Set(i + 1, values[i]);
        return table;
    }
}
