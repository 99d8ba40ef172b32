/*
 * Picks speech lines for monsters and hands them to a Lua HUD function. AddBattleEvent finds that
 * function and subscribes; at the start of the fight the speakers are gathered by group, with
 * their lines from monster_cfg, and small-talk timers are set. Timers, casts and deaths all lead
 * to Showbulle, which checks the wait of the group, draws a line and starts the next wait. Stop
 * removes the timers and empties the tables, after which events that still arrive find no group
 * and stay silent.
 */
using static BattleDef;

/// <summary>
/// Lets monsters speak: now and then, when they cast their master skill and when they die. Who speaks and what is chance of its own
/// and never touches the battle.
/// </summary>
public sealed class BattleHubBubbleManager
{
    private const long CoolDownRow = 18;
    private const int TypeStep = 100;

    /// <summary>
    /// Found in AddBattleEvent and disposed in Stop.
    /// </summary>
    private LuaFunction? ShowHudIDFight;
    /// <summary>
    /// Lines by the Uid of the fighter. They stay after its death, while its place among the
    /// talkers goes.
    /// </summary>
    private Dictionary<long, MonsterBulle> MonsterBulleDic = [];
    /// <summary>
    /// A group has an entry only once a fighter with lines has joined it.
    /// </summary>
    private Dictionary<MonsterGourpId, MonsterBulleData> MonsterDic = [];
    private readonly Subscriptions heard = new();
    private BattleScene? scene;

    public enum MonsterGourpId { none = 0, Boss = 1, Elite = 2, Monster = 3 }

    /// <summary>What a line is for.</summary>
    public enum BulleTriggerId { SmallTalk = 100, MasterSkill = 200, Die = 300 }

    /// <summary>Lines that wait for each other.</summary>
    public enum BulleTriggerType { SmallTalk = 100, MasterSkill = 200, Die = 300 }

    public void AddBattleEvent()
    {
        RemoveBattleEvent();
        ShowHudIDFight = LuaManager.Instance.GetLuaEnv()?.Globals.GetPath<LuaFunction>("HUDUtilities.ShowHudIDFight");
        scene = BattleManager.Inst.Scene;
        if (scene is null) return;
        heard.Add(scene.Battle, EBattleStateView.StartFight, OnStartFight);
        heard.Add(scene, EBattleStateView.EndFight, Stop);
        foreach (var fighter in scene.Battle.AllFighters)
        {
            heard.Add<CastStart>(fighter, ESceneObjectViewEvent.SkillStart, OnSkillStart);
            heard.Add<Fighter>(fighter, ESceneObjectViewEvent.Die, OnDie);
        }
    }

    public void RemoveBattleEvent()
    {
        heard.End();
        scene = null;
    }

    /// <summary>Nobody says anything more.</summary>
    public void Stop()
    {
        // The timers go before the Lua function is disposed, so none of them can reach it
        // afterwards.
        TimerManager.RemoveTimer(OnSmlkBulleBossTimer);
        TimerManager.RemoveTimer(OnSmlkBulleEliteTimer);
        TimerManager.RemoveTimer(OnSmlkBulleMonsterTimer);
        ShowHudIDFight?.Dispose();
        ShowHudIDFight = null;
        MonsterDic = [];
        MonsterBulleDic = [];
    }

    private static MonsterGourpId GetMonstorGuropid(Fighter fighter) => fighter.UnitType switch
    {
        EUnitType.Boss => MonsterGourpId.Boss,
        EUnitType.Elite => MonsterGourpId.Elite,
        EUnitType.Monster => MonsterGourpId.Monster,
        _ => MonsterGourpId.none,
    };

    /// <summary>
    /// Whole division rounds down to the hundred: 200 and 250 both give 200, and anything from 0 to
    /// 99 gives 0, which Showbulle rejects.
    /// </summary>
    private static BulleTriggerType GetBulleCdGourp(BulleTriggerId id) => (BulleTriggerType)((int)id / TypeStep * TypeStep);

    /// <summary>The seconds that each type of line needs between two of them.</summary>
    private static IEnumerable<(BulleTriggerType Type, int Seconds)> ReadCoolDowns()
    {
        // A value of "100#8|200#5" yields small talk with 8 seconds and master skill with 5.
        // Entries without a '#' are skipped and fields after the second ignored. The row is read
        // anew on each enumeration.
        foreach (var entry in (ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(CoolDownRow)?.Value ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split('#') is [var type, var seconds, ..]) yield return ((BulleTriggerType)QVUtils.ToInt(type), QVUtils.ToInt(seconds));
    }

    private void OnStartFight()
    {
        MonsterBulleDic = [];
        MonsterDic = [];
        foreach (var fighter in scene?.Battle.AllFighters ?? []) AddMonsterDic(fighter);
        var talk = ReadCoolDowns().FirstOrDefault(static entry => entry.Type == BulleTriggerType.SmallTalk);
        // Without a small-talk entry FirstOrDefault gives a type of 0, and no timer is set. Lines
        // for casts and deaths do not depend on the timers.
        if (talk.Type != BulleTriggerType.SmallTalk) return;
        foreach (var timer in (CallBack[])[OnSmlkBulleBossTimer, OnSmlkBulleEliteTimer, OnSmlkBulleMonsterTimer]) TimerManager.AddTimer(talk.Seconds, timer, false, false, 0);
    }

    private void AddMonsterDic(Fighter fighter)
    {
        var group = GetMonstorGuropid(fighter);
        if (group == MonsterGourpId.none) return;
        if (!MonsterBulleDic.ContainsKey(fighter.Uid))
        {
            if (ConfigManager.Instance.GetConfigFromDic<monster_cfg>(fighter.Data.Sid) is not { } row)
            {
                Log.Error(" 未找到 monster_cfg.Sid :" + fighter.Data.Sid);
                return;
            }
            // A monster without lines never joins the talkers, so the random choice cannot fall on
            // it.
            if (row.bubble_dialogue.Length == 0) return;
            var lines = new Dictionary<BulleTriggerId, long[]>();
            foreach (var entry in row.bubble_dialogue)
                if (entry is [var trigger, .. var ids]) lines[(BulleTriggerId)trigger] = ids;
            MonsterBulleDic[fighter.Uid] = new(lines);
        }
        if (!MonsterDic.TryGetValue(group, out var talkers))
        {
            var now = (float)Clock.RealNow;
            // Each wait starts at the present time, so the first line of a type may come at once.
            // ToDictionary throws on a repeated type, so the config row must name each type once.
            MonsterDic[group] = talkers = new([], ReadCoolDowns().ToDictionary(static entry => entry.Type, entry => new BulleData(entry.Seconds, now)));
        }
        // The struct is a copy, but its list is the one stored in MonsterDic, so the addition is
        // kept.
        talkers.monster.Add(fighter);
    }

    private void SubMonsterDic(Fighter fighter)
    {
        if (MonsterDic.TryGetValue(GetMonstorGuropid(fighter), out var talkers)) talkers.monster.Remove(fighter);
    }

    private void OnSmlkBulleBossTimer() => OnSmlkBullePlay(MonsterGourpId.Boss);

    private void OnSmlkBulleEliteTimer() => OnSmlkBullePlay(MonsterGourpId.Elite);

    private void OnSmlkBulleMonsterTimer() => OnSmlkBullePlay(MonsterGourpId.Monster);

    private void OnSmlkBullePlay(MonsterGourpId group)
    {
        if (GetRandomMonster(group) is { } speaker) Showbulle(BulleTriggerId.SmallTalk, speaker);
    }

    private Fighter? GetRandomMonster(MonsterGourpId group) =>
        MonsterDic.TryGetValue(group, out var talkers) && talkers.monster.Count > 0 ? talkers.monster[SharedRandom.Next(0, talkers.monster.Count)] : null;

    private void Showbulle(BulleTriggerId trigger, Fighter fighter)
    {
        var type = GetBulleCdGourp(trigger);
        // Fighters outside the three groups end here, as do types without a configured wait.
        if (type <= 0 || !MonsterDic.TryGetValue(GetMonstorGuropid(fighter), out var talkers) || !talkers.bulleDataDic.TryGetValue(type, out var wait)) return;
        var now = (float)Clock.RealNow;
        if (now < wait.cdTime) return;
        var line = GetMonsterBulleRandom(trigger, fighter.Uid);
        // An id below 1 means no line. Returning here leaves the wait untouched, so a silent
        // attempt does not hold up the next speaker.
        if (line < 1) return;
        ShowHudIDFight?.Call(line, null, fighter.Data.BindUid);
        // The wait belongs to the group and type: after an elite's small talk at 100 with 8
        // seconds, no elite makes small talk before 108, while bosses and death lines are
        // unaffected. BulleData is a value, so the changed copy must be written back.
        talkers.bulleDataDic[type] = wait with { cdTime = now + wait.cd };
    }

    private long GetMonsterBulleRandom(BulleTriggerId trigger, long uid) =>
        MonsterBulleDic.TryGetValue(uid, out var known) && known.bulleDic.TryGetValue(trigger, out var lines) && lines.Length > 0 ? lines[SharedRandom.Next(0, lines.Length)] : 0;

    private void OnSkillStart(CastStart start)
    {
        // Only defenders speak here, and only for casts whose MPCost is not 0.
        if (start.Cast is { Data.MPCost: not 0, BindSceneObject: Fighter { TeamType: ETeamType.Defender } speaker }) Showbulle(BulleTriggerId.MasterSkill, speaker);
    }

    private void OnDie(Fighter fighter)
    {
        Showbulle(BulleTriggerId.Die, fighter);
        // Takes the dead fighter out of the draw for small talk. The group's waits remain even
        // when its list becomes empty.
        SubMonsterDic(fighter);
    }

    /// <summary>A type may speak again at this time, in real seconds.</summary>
    private readonly record struct BulleData(int cd, float cdTime);

    /// <summary>Who of a group still lives, and how its lines wait.</summary>
    private readonly record struct MonsterBulleData(List<Fighter> monster, Dictionary<BulleTriggerType, BulleData> bulleDataDic);

    private readonly record struct MonsterBulle(Dictionary<BulleTriggerId, long[]> bulleDic);
}
