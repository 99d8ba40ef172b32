using static BattleDef;

/// <summary>Fights battles without a picture and tells the scripts what everybody did in them.</summary>
public partial class BattleStatisticsManager : ModelBase
{
    private const int FirstBout = 1;

    public static BattleStatisticsManager Inst => SingleManager.Instance.GetInstance<BattleStatisticsManager>()!;

    /// <summary>
    /// Fights a line-up of monsters to its end, inside the call. The same line-up always gives the same report.
    /// </summary>
    /// <param name="defenserSids">One list for each wave.</param>
    public void GetTestBattleReport(uint sid, long[] attackerSids, long[][] defenserSids, Action<LuaTable> callBack)
    {
        var scene = new BattleScene(sid, attackerSids, defenserSids, (uint)EBattleType.ClientTest) { IsWeb = true };
        try
        {
            scene.Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill, teamType = ETeamType.Attacker }, 1, true);
            var statistics = Fight(scene);
            using var report = GetTestBattleLuaReport(sid, statistics.GetReport(), statistics.GetGhostSkillReport(), statistics.GetPetSkillReport());
            using var result = BattleManager.GetBattleResult(scene, statistics);
            report.Set("result", result);
            callBack(report);
        }
        finally
        {
            scene.Destroy();
        }
    }

    private static BattleStatistics Fight(BattleScene scene)
    {
        var statistics = new BattleStatistics(scene);
        statistics.InitCurData(FirstBout);
        scene.Battle.DispatchEvent(EBattleState.StartFight);
        scene.Battle.DispatchEvent(EBattleStateView.StartFight);
        while (!scene.Battle.BattleOver) scene.OnUpdate();
        return statistics;
    }
}
