/*
 * Brings a battle from a group row and either a fight argument or table ids to the point where
 * fighting can begin. Both entry methods settle DefenserSidsCur first, because BeginBouts takes
 * the number of bouts from it, then replace and fill the two TeamData and hand over to Start.
 * LoadBout turns one bout's ids into defenders, for the first bout and for later ones.
 * CompleteTeam needs the side's ArrayAll in place, as the invisible fighter takes its values from
 * it.
 */
using static BattleDef;

public abstract partial class TeamBattle
{
    private const int JointSlots = 3;
    private const int PetSlots = 2;

    /// <summary>Monster ids by bout and position, 0 for an empty position.</summary>
    protected long[]?[]? DefenserSidsCur { get; set; }

    protected long[]? Def_combine { get; set; }

    protected long[]? Def_petSkill { get; set; }

    /// <summary>Sets the sides up from a fight argument.</summary>
    protected void InitFromArgument(monster_group_cfg group, i_fight_arg battleData, bool useDefender)
    {
        TakeDefenders(group, battleData, useDefender);
        BeginBouts(group);
        RemoveSide(Defenders, true);
        RemoveSide(Attackers, true);

        Attackers = new TeamData(ETeamType.Attacker, Scene);
        LoadAttackers(battleData);
        // Zeroed before the carry-over, so MP that an override of CarryOverAttackers sets lasts
        // until Fill.
        Attackers.Mp = 0;
        var attackerSp = CarryOverAttackers(battleData);

        Defenders = new TeamData(ETeamType.Defender, Scene);
        LoadDefenders(battleData, useDefender);
        Defenders.Mp = 0;
        CarryOverDefenders(battleData);

        // LoadBout has already done this for table defenders, but not for those of the argument.
        ResetAllTeamLists();
        BindMasterAndGhost();
        Start(StartValues(group.initial_res, attackerSp), StartValues(group.def_initial_res, 0), keepsMp: true);
    }

    /// <summary>Sets the sides up from monsters of the tables.</summary>
    protected void InitFromTables(monster_group_cfg group, long[]? attackers, long[]?[]? defenders, i_fight_fighter? hero)
    {
        // Only null selects the row's waves; an empty array leads to zero bouts and a failed
        // start.
        DefenserSidsCur = defenders ?? group.DefaultDefenserSids;
        Def_combine = group.def_combine;
        Def_petSkill = group.def_pet_skill;
        BeginBouts(group);
        InitPveBattle(group, attackers, hero);
        BindMasterAndGhost();
        Start(StartValues(group.initial_res, 0), StartValues(group.def_initial_res, 0), keepsMp: false);
    }

    /// <summary>
    /// Has to run before each set-up: BindMasterAndGhost appends three switches per side, so
    /// uncleared lists would hold six after a second one, and Fail with a reason does nothing while
    /// BattleOver is set.
    /// </summary>
    protected void ResetFlags()
    {
        BattleOver = WaitNextBattle = BattleSettlement = false;
        Scene.GameOverState = (int)GameState.Normal;
        SetStillNone();
        AtkAutoGhostSkillDatas.Clear();
        DefAutoGhostSkillDatas.Clear();
    }

    protected void Fail() => End(GameState.Error, GameState.Error);

    protected void ResetAllTeamLists()
    {
        ResetAllFighters();
        ResetGhostSkills();
        ResetPetSkills();
    }

    /// <summary>
    /// A row time of 5 is raised to 10 and one of 900 is cut to 600.
    /// </summary>
    protected virtual double LimitTime(monster_group_cfg group) => BattleUtils.Clamp(group.time, 10, 600);

    protected virtual void LoadAttackers(i_fight_arg battleData) => Attackers!.Init(battleData.attacker_team);

    protected virtual void LoadDefenders(i_fight_arg battleData, bool useDefender)
    {
        if (!useDefender)
        {
            LoadBout((ushort)(BoutCount + 1));
            return;
        }
        Defenders!.Init(battleData.defender_team);
        CountFirstBout();
    }

    /// <summary>Applies what the attackers bring from earlier battles; returns the SP they start with.</summary>
    protected virtual long CarryOverAttackers(i_fight_arg battleData) => 0;

    protected virtual void CarryOverDefenders(i_fight_arg battleData) { }

    protected void CountFirstBout()
    {
        if (BoutCount < MaxBountCount) BoutCount++;
    }

    /// <summary>Three joint skill switches for each side.</summary>
    public bool BindMasterAndGhost()
    {
        for (var i = 0; i < JointSlots; i++)
        {
            DefAutoGhostSkillDatas.Add(new AutoGhostSkillData());
            AtkAutoGhostSkillDatas.Add(new AutoGhostSkillData());
        }
        return true;
    }

    /// <summary>Makes the defenders of a bout from the monster ids.</summary>
    public bool LoadBout(ushort BoutCountCur)
    {
        // Bouts count from 1 and only go forward: with BoutCount 1 of 3, asking for 2 or 3 goes
        // on, while 0, 1 and 4 return false and change nothing.
        if (BoutCountCur == 0 || BoutCountCur > MaxBountCount || BoutCountCur <= BoutCount) return false;

        BoutCount = BoutCountCur;
        if (Scene.Cfg is not { } group || DefenserSidsCur == null || DefenserSidsCur.Length < BoutCount) return false;

        var fighters = Scene.Pool.Create<FighterList>();
        AddMonsters(fighters, group, ETeamType.Defender, DefenserSidsCur[BoutCount - 1]);
        Defenders!.ArrayIndex = BoutCountCur;
        // A copy, because the pooled list is given back below while the team keeps its array.
        Defenders.ArrayAll = fighters.ToArray();
        CompleteTeam(group, Defenders, [.. group.def_skills ?? []], Def_combine, Def_petSkill, BoutCountCur);
        ResetAllTeamLists();
        if (fighters.Count == 0) Log.Info("[NormalBattle]The BoutCount is zero in this round.");
        Scene.Pool.Release(fighters);
        return true;
    }

    /// <summary>
    /// The first entry is MP, the second SP, and a missing SP falls back on sp. With sp 30, null
    /// gives (0, 30), [50] gives (50, 30) and [50, 0] gives (50, 0), as a given 0 counts.
    /// </summary>
    private static (long Mp, long Sp) StartValues(long[]? resources, long sp) =>
        (resources is { Length: > 0 } ? resources[0] : 0, resources is { Length: > 1 } ? resources[1] : sp);

    /// <summary>
    /// Each team of the argument becomes one bout; the row's joint and pet skills are taken only
    /// along with the row's monsters.
    /// </summary>
    private void TakeDefenders(monster_group_cfg group, i_fight_arg battleData, bool useDefender)
    {
        DefenserSidsCur = useDefender ? battleData.defender_team.ConvertAll(SidsByPosition).ToArray() : group.DefaultDefenserSids;
        Def_combine = useDefender ? null : group.def_combine;
        Def_petSkill = useDefender ? null : group.def_pet_skill;
    }

    /// <summary>
    /// Turns a team into the id array that AddMonsters expects: a fighter with index 3 lands in
    /// entry 2, and unfilled entries stay 0. An index of 0 or above MaxPosCount is logged and left
    /// out; of two fighters on one position the later one stays. A team without fighters gives
    /// null.
    /// </summary>
    private static long[]? SidsByPosition(i_fight_team team)
    {
        if (team.fights.Count == 0) return null;

        var sids = new long[MaxPosCount];
        foreach (var fighter in team.fights)
        {
            if (fighter.index is 0 || fighter.index > sids.Length)
                Log.Error($"[TeamBattle] defender {fighter.sid} has position {fighter.index} of {sids.Length}");
            else sids[fighter.index - 1] = fighter.sid;
        }
        return sids;
    }

    /// <summary>
    /// Without DefenserSidsCur there are 0 bouts, and Start fails. BoutCount goes back to 0 so that
    /// the next LoadBout asks for bout 1, and the time limit runs from Scene.Time at this moment.
    /// </summary>
    private void BeginBouts(monster_group_cfg group)
    {
        BoutCount = 0;
        MaxBountCount = (ushort)(DefenserSidsCur?.Length ?? 0);
        BeginTime = Scene.Time;
        TotalTime = LimitTime(group);
    }

    /// <summary>Takes the fighters of an earlier set-up out of the world.</summary>
    private void RemoveSide(TeamData? team, bool withTeamFighter)
    {
        foreach (var fighter in team?.ArrayAll ?? [])
        {
            if (fighter != null) Remove(fighter);
        }
        if (withTeamFighter && team?.ArrayTeamFight is { } teamFighter) Remove(teamFighter);
    }

    private void Remove(Fighter fighter)
    {
        StopBehaviors(fighter);
        fighter.Effect.ClearAll(false);
        Scene.RemoveSceneObject(fighter.Uid);
    }

    private void InitPveBattle(monster_group_cfg group, long[]? attackers, i_fight_fighter? hero)
    {
        RemoveSide(Defenders, false);
        RemoveSide(Attackers, false);
        Defenders = new TeamData(ETeamType.Defender, Scene);
        Attackers = new TeamData(ETeamType.Attacker, Scene);
        Attackers.mMpResumeTime = Defenders.mMpResumeTime = QVUtils.ToDouble(DefineText((long)DefineCfg.MPRecovery));
        Attackers.mSpResumeTime = Defenders.mSpResumeTime = QVUtils.ToDouble(DefineText((long)DefineCfg.SPRecovery));
        SelfPlayerTeam = ETeamType.Attacker;

        attackers ??= group.DefaultAttackerSids;
        if (attackers != null || hero != null)
        {
            var fighters = Scene.Pool.Create<FighterList>();
            AddMonsters(fighters, group, ETeamType.Attacker, attackers);
            if (hero != null) AddHero(fighters, group, hero);
            Attackers.ArrayAll = fighters.ToArray();
            CompleteTeam(group, Attackers, [], group.att_combine, group.att_pet_skill, 1);
            ResetAllTeamLists();
            Scene.Pool.Release(fighters);
        }
        // BoutCount is 0 here, so this asks for bout 1. With no bouts it returns false, and Start
        // finds the same through MaxBountCount.
        LoadBout((ushort)(BoutCount + 1));
    }

    /// <summary>
    /// The position is the entry's place plus 1, and skipped entries leave a gap: [7, 0, 9] puts
    /// fighters on positions 1 and 3. An id without a monster_cfg row is skipped like 0, and a null
    /// array adds nobody.
    /// </summary>
    private void AddMonsters(FighterList fighters, monster_group_cfg group, ETeamType teamType, long[]? sids)
    {
        for (var i = 0; i < (sids?.Length ?? 0); i++)
        {
            if (sids![i] == 0 || ConfigManager.Instance.GetConfigFromDic<monster_cfg>(sids[i]) is not { } row) continue;

            var fighter = Scene.CreateSceneObject<Fighter>();
            fighter.Data.Sid = sids[i];
            fighter.Data.Lv = (ushort)row.Level;
            fighter.Data.mStar = (uint)row.Stars;
            Place(fighter, group, teamType, i + 1, false);
            if (ConfigManager.Instance.GetConfigFromDic<monster_skill_cfg>(row.Skill_id) is { } set)
            {
                fighter.OrignSkills = [.. Array.ConvertAll(set.Skills, sid => (ulong)sid)];
                fighter.Data.SetSkills(fighter.OrignSkills);
            }
            fighter.Data.SetInitProp(row);
            fighter.UnitType = row.MonsterType;
            fighter.ResetInitialiseSkillCommonCD();
            fighters.Add(fighter);
            fighter.OnStart();
        }
    }

    /// <summary>The hero that the player tries out stands beside the monsters.</summary>
    private void AddHero(FighterList fighters, monster_group_cfg group, i_fight_fighter hero)
    {
        var fighter = Scene.CreateSceneObject<Fighter>();
        fighter.BindIndex = (int)hero.index;
        fighter.ServerUid = hero.uid;
        fighter.Data.Sid = hero.monster_sid;
        fighter.Data.Lv = (ushort)hero.lv;
        fighter.Data.IsPlayerLv = true;
        fighter.Data.mStar = hero.star;
        fighter.SkinSid = (int)hero.skin_id;
        Place(fighter, group, ETeamType.Attacker, (int)hero.index, true);
        // Unlike a monster's, the hero's skills and attributes come from the argument; missing
        // attributes count as an empty set.
        fighter.Data.SetSkills(hero.skills);
        var row = fighter.Data.Cfg!; // looked up before the battle was set up
        fighter.Data.SetInitProp(hero.attrs ?? new i_fight_attr(), row);
        fighter.UnitType = row.MonsterType;
        fighter.ResetInitialiseSkillCommonCD();
        fighter.OnStart();
        fighters.Add(fighter);
    }

    /// <summary>
    /// Positions count from 1 but GetTeamPos from 0, so position 1 asks for place 0. The direction
    /// is asked for place 0 whatever the position, so the whole side faces the same way.
    /// </summary>
    private static void Place(Fighter fighter, monster_group_cfg group, ETeamType teamType, int position, bool needSendEvent)
    {
        fighter.TeamType = teamType;
        fighter.PosIndex = position;
        fighter.SetPos(group.GetTeamPos(teamType, position - 1), needSendEvent);
        fighter.Trans.Direction = group.GetTeamDir(teamType, 0);
    }

    /// <summary>Gives a side its joint and pet slots and the invisible fighter that casts them.</summary>
    private void CompleteTeam(monster_group_cfg group, TeamData team, List<long> teamSkills, long[]? joint, long[]? pets, int bout)
    {
        // Both calls append to teamSkills, so they have to come before SetSkills below hands that
        // list to the invisible fighter.
        var (jointSlots, jointCards) = Slots(joint, JointSlots, teamSkills);
        var (petSlots, petCards) = Slots(pets, PetSlots, teamSkills);
        team.GhostSkills[1] = team.CreateGhostSkill(jointSlots);
        team.GhostCardSkills[1] = jointCards;
        team.PetSkills[1] = team.CreatePetSkills(petSlots.ConvertAll(id => (uint)id));
        team.PetCardSkills[1] = petCards;

        var fighter = Scene.CreateSceneObject<VirtualFighter>();
        fighter.TeamType = team.TeamType;
        fighter.Data.SetInitVirtualFighterProp(team.ArrayAll ?? []);
        fighter.SetPos(group.GetCenterPos(), false);
        fighter.Trans.Direction = group.GetTeamDir(team.TeamType, 0);
        fighter.Data.SetSkills(teamSkills.ConvertAll(id => (ulong)id));
        team.ArrayTeamFight = fighter;
        team.InitAvgAndFormation(bout);
    }

    /// <summary>
    /// Pads or cuts ids to count entries. An id below 2 fills its slot but becomes neither a card
    /// nor a team skill: [1, 205] with count 3 gives the slots 1, 205, 0 and the card 205, and
    /// appends 205 to teamSkills. Ids beyond count are logged and dropped.
    /// </summary>
    private static (List<ulong> Slots, List<ulong> Cards) Slots(long[]? ids, int count, List<long> teamSkills)
    {
        if (ids?.Length > count) Log.Error($"[TeamBattle] {ids.Length} team skills for {count} slots");

        var slots = new List<ulong>();
        var cards = new List<ulong>();
        for (var i = 0; i < count; i++)
        {
            var id = i < ids?.Length ? ids[i] : 0;
            slots.Add((ulong)id);
            if (id <= 1) continue;
            teamSkills.Add(id);
            cards.Add((ulong)id);
        }
        return (slots, cards);
    }

    private void Start((long Mp, long Sp) attackers, (long Mp, long Sp) defenders, bool keepsMp)
    {
        // Checked first, so a battle that cannot be fought ends before this method attaches an AI
        // or a listener.
        if (DieEffect || MaxBountCount == 0)
        {
            Fail("there is no bout to fight");
            return;
        }

        SetEnemyFight();
        SetSelfFight();
        Fill(Attackers!, attackers, keepsMp);
        Fill(Defenders!, defenders, keepsMp);
        DispatchEvent(EBattleStateView.ActionBegin, Attackers);
        Scene.StoneAverageLv = Attackers!.GetStoneAvLv() / 10.0;
        Scene.RandomAllSceneObject();
        Scene.UpdateDist();

        // ClearBattle takes the first listener off again; OnFightPoseEnd removes itself when it
        // runs.
        Hear(EBattleState.StartFight, OnStartNextFight);
        Hear(EBattleState.FightPoseEnd, OnFightPoseEnd);
        SortByPosition(Attackers);
        SortByPosition(Defenders!);
    }

    /// <summary>Fighters that bring MP from an earlier battle keep it unless the battle's row gives some.</summary>
    private static void Fill(TeamData team, (long Mp, long Sp) values, bool keepsMp)
    {
        // With keepsMp, 40 carried over stays 40 on a row value of 0 and becomes 50 on a value of
        // 50. Without it the value is written in any case, a negative one as 0.
        if (values.Mp > 0 || !keepsMp) team.Mp = Math.Max(values.Mp, 0);
        team.SetSP(values.Sp, false);
    }

    private static void SortByPosition(TeamData team)
    {
        if (team.ArrayAll != null) QVUtils.BubbleSort(team.ArrayAll, (a, b) => a.PosIndex.CompareTo(b.PosIndex));
    }
}
