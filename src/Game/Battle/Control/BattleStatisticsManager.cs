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
            var report = GetTestBattleLuaReport(sid, statistics.GetReport(), statistics.GetGhostSkillReport(), statistics.GetPetSkillReport());
            using var result = BattleManager.GetBattleResult(scene, statistics);
            report.Set("result", result);
            callBack(report);
        }
        finally
        {
            scene.Destroy();
        }
    }

    /// <summary>The report of a described fight; null when the table describes none.</summary>
    public LuaTable? GetReportRecord(LuaTable table)
    {
        if (BattlePBUtils.GetFightArgFromLuaTable(new ScriptTable(table)) is not { } arg) return null;
        LuaTable? report = null;
        GetReport(arg, made => report = made);
        return report;
    }

    /// <summary>Fights an argument with its recorded commands. Types that no battle is built for get no answer.</summary>
    public void GetReport(i_fight_arg fightArg, Action<LuaTable> callBack)
    {
        if (MakeBattleScene(fightArg) is not { } scene) return;
        try
        {
            scene.IsWeb = true;
            BattleManager.LoadRecord(scene, fightArg.fight_cmd);
            var statistics = Fight(scene);
            BattleManager.Inst.SaveLogNew();
            var report = GetLuaReport(fightArg, statistics.GetReport(), statistics.GetGhostSkillReport(), statistics.GetPetSkillReport());
            using (var result = BattleManager.GetBattleResult(scene, statistics)) report.Set("result", result);
            callBack(report);
        }
        finally
        {
            scene.Destroy();
        }
    }

    private static BattleScene? MakeBattleScene(i_fight_arg arg)
    {
        var (type, manager) = ((EBattleType)arg.fight_type, BattleManager.Inst);
        if (manager.IsBattleTypeOne(type)) return new(arg, false);
        if (manager.IsBattleTypeTwo(type) || manager.IsBattleTypeThree(type)) return new(arg, true);
        return type == EBattleType.NormalStory ? new(arg.sid, DefaultAttackers(arg.sid), null, (uint)EBattleType.None) : null;
    }

    private static BattleStatistics Fight(BattleScene scene)
    {
        var statistics = new BattleStatistics(scene);
        statistics.InitCurData(FirstBout);
        scene.Battle.DispatchEvent(EBattleState.StartFight);
        scene.Battle.DispatchEvent(EBattleStateView.StartFight);
        HeadlessBattle.Finish(scene);
        return statistics;
    }
}
