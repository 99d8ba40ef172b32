/*
 * Runs battles from a line-up or a fight argument handed in by scripts. BeginTestBattle replaces
 * Scene, except for a recorded test, and then takes the same road as a normal battle through
 * AddEvent and Prepare. SweepTestBattle builds a world of its own, fights it to the end inside the
 * call and returns a table, leaving Scene alone. GetTestBattleStatistics depends on the line-up
 * that BeginTestBattle has remembered, so that call comes first.
 */
using System.Text;
using static BattleDef;

// Battles that the scripts put together for trying things out: seen, or fought to their end inside one call.
public sealed partial class BattleManager
{
    private const int JointSlots = 3, PetSlots = 2;

    /// <summary>The line-up of the present test, also after its end.</summary>
    public uint CurTestBattleSid;
    public long[]? CurTestAttackerSid;
    public long[][]? CurTestDefenderSid;
    /// <summary>
    /// While true, the manager counts as owner of the stage and loads it itself; Init sets it back
    /// to false.
    /// </summary>
    public bool IsTestBattle;

    /// <param name="Defenser">One list for each wave.</param>
    /// <param name="TeamDataTabLe">A fight argument in place of the lists.</param>
    public void BeginTestBattle(
        uint sid, bool IsTest, long[]? Attacker, long[][]? Defenser, LuaTable? TeamDataTabLe, int battleType, long[]? atkGhostSkills, long[]? atkPetSkills)
    {
        (IsTestBattle, CurTestBattleSid, CurTestAttackerSid, CurTestDefenderSid) = (IsTest, sid, Attacker, Defenser);
        _battleType = (BattleType)battleType;
        EffectLevel.S_IsHigh = true;
        HideFloat = IsSet(HideFloatKey + uid);
        // Has to be read before begin runs, because the commands given there depend on it.
        IsAutoBattle = IsSet(AutoKey + uid);
        SetAutoJointSkillOpen(true);
        RunSpeed = Preferences.GetFloat(SpeedKey + uid);
        (TopDescribe, RecordDamage) = ("", 0);

        // A recorded test keeps the Scene that is already there. The other types overwrite it,
        // also with null when no argument could be made.
        if (_battleType == BattleType.TestRecord) IsRecord = true;
        else Scene = BuildTestScene(sid, Attacker, Defenser, TeamDataTabLe);
        if (Scene is not { } scene) return;
        // Kept in a field and given the world as a parameter, so that a battle that starts over
        // can receive the same skills and commands in a new world.
        begin = world =>
        {
            if (_battleType != BattleType.TestRecord) GiveTeamSkills(world.Battle, atkGhostSkills, atkPetSkills);
            if (IsAutoBattle) SetAutoMasterSkill(ETeamType.Attacker, true);
            // Commands that can't be read make LoadRecord fail the battle, so the state is looked
            // at after begin and not before.
            if (_battleType == BattleType.TestLastLocal) LoadRecord(world, Encoding.Default.GetBytes(PlayerPrefsManager.Instance.GetBattleCommand()));
        };
        begin(scene);
        if (scene.GameOverState != (int)GameState.Normal)
        {
            Log.Error("[BattleManager] BeginTestBattle error.");
            return;
        }
        // Listeners are bound before Prepare, because its completion leads to OnStageReady, where
        // the teams are loaded.
        AddEvent();
        Prepare();
    }

    /// <summary>Fights a battle to its end and says who has done how much. Null when the table is no fight argument.</summary>
    public LuaTable? SweepTestBattle(uint sid, long[]? Attacker, long[][]? Defenser, LuaTable? TeamDataTabLe, bool useDefender)
    {
        (TopDescribe, RecordDamage) = ("", 0);
        if (TeamDataTabLe is not null)
        {
            // This also replaces replyBattleData and records the argument as the last fight, even
            // though the sweep itself leaves Scene untouched.
            SetArgData(TeamDataTabLe);
            if (replyBattleData is null) return null;
        }
        var scene = TeamDataTabLe is not null ? new BattleScene(replyBattleData!, useDefender) : new(sid, Attacker, Defenser, (uint)EBattleType.ClientTest); // looked at above
        scene.IsWeb = true;
        var counted = new BattleStatistics(scene);
        counted.InitCurData(FirstBout);
        LuaTable? report = null;
        // The counting and this listener must be in place before the start events, or an early end
        // would go unheard.
        scene.Hear(EBattleStateView.EndFight, () => report = GetSweepLuaReport(scene, counted.GetReport()));
        scene.Battle.DispatchEvent(EBattleState.StartFight);
        scene.Battle.DispatchEvent(EBattleStateView.StartFight);
        HeadlessBattle.Finish(scene);
        report ??= GetSweepLuaReport(scene, counted.GetReport()); // over before anybody could hear of it
        // The report reads the fighters of this world, so it is made before the world is
        // destroyed.
        scene.Destroy();
        return report;
    }

    /// <summary>
    /// Takes the counts of the first bout; without them both sides get empty lists. The inner
    /// tables are disposed once they are set into their parent, while the report goes to the caller
    /// undisposed.
    /// </summary>
    public LuaTable GetSweepLuaReport(BattleScene scene, Dictionary<int, Dictionary<Fighter, long[]>> fighters)
    {
        var report = LuaManager.Instance.CreateNewTable();
        report.Set("isWin", scene.GameOverState == (int)GameState.ArmyWin);
        using var infos = LuaManager.Instance.CreateNewTable();
        var rows = fighters.GetValueOrDefault(FirstBout) ?? [];
        foreach (var (key, side) in (ReadOnlySpan<(string, ETeamType)>)[("Attacker", ETeamType.Attacker), ("Defender", ETeamType.Defender)])
        {
            using var entries = LuaManager.Instance.CreateNewTable();
            var place = 0;
            foreach (var (fighter, row) in rows)
            {
                if (fighter.TeamType != side) continue;
                using var entry = CreateShortInfo(fighter, row);
                // Places start at 1 and count within one side: rows of attacker, defender,
                // attacker give the attackers places 1 and 2 and the defender place 1.
                entries.Set(++place, entry);
            }
            infos.Set(key, entries);
        }
        report.Set("FighterInfo", infos);
        return report;
    }

    /// <summary>Fights the line-up of the last test once more, by itself.</summary>
    public LuaTable? GetTestBattleStatistics()
    {
        LuaTable? report = null;
        // The result is whatever the callback has delivered by the time this call returns,
        // otherwise null.
        BattleStatisticsManager.Inst.GetTestBattleReport(CurTestBattleSid, CurTestAttackerSid ?? [], CurTestDefenderSid!, table => report = table); // without waves the stage's own come
        return report;
    }

    private static LuaTable CreateShortInfo(Fighter fighter, long[] row)
    {
        var info = LuaManager.Instance.CreateNewTable();
        info.Set("Sid", fighter.Data?.Sid ?? 0);
        info.Set("Uid", fighter.ServerUid);
        info.Set("DmgOut", row[(int)EStatisticsFighter.DmgOut]);
        // The entry called DmgIn carries the DmgInReal count, whereas outgoing damage is reported
        // under both of its counts.
        info.Set("DmgIn", row[(int)EStatisticsFighter.DmgInReal]);
        info.Set("HpRecover", row[(int)EStatisticsFighter.HpRecover]);
        info.Set("DmgOutReal", row[(int)EStatisticsFighter.DmgOutReal]);
        return info;
    }

    private BattleScene? BuildTestScene(uint sid, long[]? attackers, long[][]? defenders, LuaTable? table)
    {
        // TryPlay is asked first because it makes its argument with or without a table, and it
        // records no last fight. For other types a missing table means that the lists are used.
        if (_battleType == BattleType.TryPlay) replyBattleData = BattlePBUtils.GetTryPlayFightArgFromLuaTable(sid, table is null ? null : new ScriptTable(table));
        else if (table is null) return new(sid, attackers, defenders, (uint)EBattleType.ClientTest);
        else SetArgData(table);
        return replyBattleData is null ? null : new(replyBattleData, false);
    }

    private static void GiveTeamSkills(BaseBattle battle, long[]? joint, long[]? pets)
    {
        if (battle.GetTeamData(ETeamType.Attacker) is not { TeamFighter: { } caster } team) return;
        // An empty or missing list leaves the team's present skills alone. A filled one replaces
        // those of all bouts with a single entry for the first bout.
        if (joint is { Length: > 0 })
        {
            team.GhostSkills.Clear();
            team.GhostSkills[FirstBout] = team.CreateGhostSkill(Grant(caster, joint, JointSlots));
            battle.ResetGhostSkills();
        }
        if (pets is { Length: > 0 })
        {
            team.PetSkills.Clear();
            team.PetSkills[FirstBout] = team.CreatePetSkills(Grant(caster, pets, PetSlots).ConvertAll(static id => (uint)id));
            battle.ResetPetSkills();
        }
        // Nothing was replaced, so nobody is told of a change.
        if (joint is not { Length: > 0 } && pets is not { Length: > 0 }) return;
        caster.DispatchEvent(ESceneObjectEvent.SkillChange);
        caster.DispatchEvent(ESceneObjectViewEvent.SkillChange);
    }

    /// <summary>The slots' ids; above 1 they are sets whose skills the side's fighter learns, unless the stage has taught it them.</summary>
    private static List<ulong> Grant(Fighter caster, long[] ids, int slots)
    {
        // The result has exactly as many entries as there are slots: with 3 slots, the ids 0 and
        // 501 give 0, 501, 0. Ids beyond the slots are dropped.
        var granted = new List<ulong>(new ulong[slots]);
        for (var i = 0; i < Math.Min(slots, ids.Length); i++)
        {
            granted[i] = (ulong)ids[i];
            if (ids[i] > 1 && ConfigManager.Instance.GetConfigFromDic<card_skills_cfg>(ids[i]) is { } set) caster.Data.AddSkills([.. set.skills.Where(skill => caster.Data.FindSkill(skill) is null)], (ulong)ids[i]);
        }
        return granted;
    }
}
