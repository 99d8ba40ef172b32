using static BattleDef;

// What the scripts hear of a battle's end.
public sealed partial class BattleManager
{
    private const int StarsOfEveryBattle = 2;
    private const int MillisecondsPerSecond = 1000;

    /// <summary>The result of a battle that ran without a picture.</summary>
    public static LuaTable GetBattleResult(BattleScene scene, BattleStatistics? statistics)
    {
        var isWon = scene.GameOverState == (int)GameState.ArmyWin;
        return CreateResult(scene, statistics, isWon, BoutsOf(scene, isWon), scene.Cmd.GetPlayerCmd(), (int)scene.Frame, (int)scene.BattleType);
    }

    /// <summary>The result of the battle that the player has seen.</summary>
    /// <param name="multiplyWinner">One entry for each bout of a battle that has several.</param>
    public LuaTable? GetBattleResult(bool winner, List<bool>? multiplyWinner, byte[]? cmd, int frame, CallBack? callBack)
    {
        if (Scene is not { } scene) return null;
        var result = CreateResult(scene, statistics, winner, multiplyWinner, cmd, frame, (int)_battleType);
        if (scene.Battle.Attackers is { } attackers) AddAttackers(result, attackers);
        GameConsole.Info("调试2");
        Try(() => CallLuaFightResult?.Invoke(result, callBack));
        return result;
    }

    public LuaTable? GetStatisticsNormal() => statistics is null || replyBattleData is null
        ? null
        : BattleStatisticsManager.Inst.GetLuaReport(replyBattleData, statistics.GetReport(), statistics.GetGhostSkillReport(), statistics.GetPetSkillReport());

    /// <summary>Fights the argument once more without a picture.</summary>
    public LuaTable? GetStatistics()
    {
        if (replyBattleData is null) return null;
        LuaTable? report = null;
        BattleStatisticsManager.Inst.GetReport(replyBattleData, table => report = table);
        return report;
    }

    public int GetCurSceneTime() => (int)(Scene?.Time ?? 0);

    public int GetTotalTime() => (int)(Scene?.Battle.TotalTime ?? 0);

    public long GetAllDps() => statistics?.GetAtkDmgOut() ?? 0;

    public void EndFightW2S() { }

    public void GetSnapShot() { }

    private static LuaTable CreateResult(
        BattleScene scene, BattleStatistics? statistics, bool isWon, List<bool>? bouts, byte[]? commands, int frame, int battleType)
    {
        var result = LuaManager.Instance.CreateNewTable();
        Put(result, "winner", Sequence([isWon]));
        if (bouts is not null) Put(result, "multiplyWinner", Sequence(bouts));
        result.Set("cmd", commands);
        result.Set("frame", frame);
        result.Set("fight_time", (int)Math.Max(0, Math.Floor((scene.Time - FrameDelta) * MillisecondsPerSecond)));
        result.Set("star", StarsOfEveryBattle);
        result.Set("BattleType", battleType);
        if (scene.BattleType == EBattleType.Guard) result.Set("kill_num", scene.Battle.GetTeamData(ETeamType.Attacker)?.KillCount ?? 0);
        Put(result, "atk_dps", Sequence(statistics?.GetAllDmgOut() ?? [0, 0, 0]));
        return result;
    }

    /// <summary>Null for a battle of one bout.</summary>
    private static List<bool>? BoutsOf(BattleScene scene, bool isWon) => scene.MultiplyGameOverState is { Count: > 1 } bouts
        ? [.. bouts.SkipLast(1).Select(static state => state == (int)GameState.ArmyWin), isWon]
        : null;

    private static void AddAttackers(LuaTable result, TeamData attackers)
    {
        using var infos = LuaManager.Instance.CreateNewTable();
        foreach (var fighter in attackers.AllFighters ?? [])
        {
            if (fighter?.Data is not { Cfg: { } row } data) continue;
            using var info = LuaManager.Instance.CreateNewTable();
            info.Set("Sid", row.CardID);
            info.Set("Hp", (float)data[EFightProp.Hp]);
            info.Set("MaxHp", (float)data[EFightProp.MaxHp]);
            infos.Set(row.CardID, info);
        }
        result.Set("AttackerInfo", infos);
    }

    private static LuaTable Sequence<T>(IReadOnlyList<T> values)
    {
        var table = LuaManager.Instance.CreateNewTable();
        for (var i = 0; i < values.Count; i++) table.Set(i + 1, values[i]);
        return table;
    }

    private static void Put(LuaTable table, string key, LuaTable value)
    {
        using (value) table.Set(key, value);
    }
}
