/*
 * Builds one side's fighters from its team records, bout by bout or with the later teams waiting.
 * Introduce stores the records, CreateFighters makes the fighters, CreateTeamFighter makes the
 * side's own fighter from them, and InitAvgAndFormation comes last because it needs both. Init or
 * InitAwaitFight has to run before InitBout, which reads the stored team list. InitDynamicProps
 * and InitStoryProps change fighters that are already built, so they have no effect before that.
 */
using static BattleDef;

// Every new fighter draws its uid, so the order in which a side is built is part of the replay: the fighters in the order
// of their records, then the side's own fighter.
public sealed partial class TeamData
{
    private const int JointSlots = 3;
    private const int PetSlots = 2;
    private const uint StoryBattle = 501010350;
    private const long StoryMonster = 501010361;

    /// <summary>Builds the first bout.</summary>
    public void Init(List<i_fight_team>? teams)
    {
        if (teams is { Count: > 0 })
        {
            var first = Introduce(teams);
            BuildFirst(first);
            foreach (var team in teams)
            {
                if (StoneAvLvs.ContainsKey((int)team.team_num)) Log.Error($"[TeamData] side {TeamType} has two teams {team.team_num}");
                // With a repeated team number the later team's level wins.
                StoneAvLvs[(int)team.team_num] = team.stone_av_lv;
            }
            // Averages and formations are filed under the team number, while BuildFirst files the
            // skills under 1. Both are read back through ArrayIndex, which starts at 1.
            InitAvgAndFormation((int)first.team_num);
        }
        ReadPeriods();
    }

    /// <summary>Builds the first team, and the others as waiting ones.</summary>
    public void InitAwaitFight(List<i_fight_team>? teams)
    {
        if (teams is { Count: > 0 })
        {
            var first = Introduce(teams);
            BuildFirst(first);
            // The key is the team number less one, so team 2 waits under 1. This has to precede
            // InitAvgAndFormation, which counts the waiting fighters too.
            for (var i = 1; i < teams.Count; i++) AwaitFighters[(int)teams[i].team_num - 1] = CreateFighters(teams[i].fights, true);
            StoneAvLvs[(int)first.team_num] = first.stone_av_lv;
            InitAvgAndFormation((int)first.team_num);
        }
        ReadPeriods();
    }

    /// <summary>Builds a further bout, from 1. The fighters of the last one have left the world before.</summary>
    public void InitBout(int bout)
    {
        // A bout beyond the stored teams changes nothing, so the last bout's arrays stay. Bout 2
        // reads fight_team[1]; 0 would pass this test and then fail on index -1.
        if (fight_team == null || fight_team.Count < bout) return;

        var team = fight_team[bout - 1];
        // Only the count of this bout starts anew; KillCount runs on.
        CurKillCount = 0;
        ArrayAll = CreateFighters(team.fights, false);
        ArrayTeamFight = CreateTeamFighter(team, bout);
        InitAvgAndFormation(bout);
    }

    /// <summary>Gives the fighters what they have left from earlier battles.</summary>
    public void InitDynamicProps(List<i_fight_card>? cards)
    {
        foreach (var card in cards ?? [])
        {
            // Waiting fighters are found as well, since CreateFighters enters them in the same
            // dictionary. Cards of unknown fighters are skipped.
            if (GetFighter(card.uid) is not { } fighter) continue;
            // The card's HP is a share that is scaled by the maximum, and the cast drops the
            // fraction. MP is passed on as it is.
            var hp = (long)(card.hp * LongToFloat * fighter.Data[EFightProp.MaxHp]);
            fighter.Data.SetInitProp((int)EFightProp.Hp, hp);
            fighter.SetMp(card.mp, false);
        }
    }

    /// <summary>
    /// Gives each present fighter the same value; waiting ones are left alone.
    /// </summary>
    public void InitDynamicProps(EFightProp prop, ulong value)
    {
        foreach (var fighter in ArrayAll ?? []) fighter.Data.SetInitProp(prop, value);
    }

    /// <summary>In one battle of the story the enemy is already wounded.</summary>
    public void InitStoryProps()
    {
        if (Scene.Sid != StoryBattle) return;

        foreach (var fighter in ArrayAll ?? [])
        {
            // Only the first fighter with this Sid is wounded, because the loop returns after it.
            if (fighter.Data.Sid != StoryMonster) continue;
            fighter.Data[EFightProp.Hp] = fighter.Data[EFightProp.MaxHp] / 2;
            return;
        }
    }

    /// <summary>One slot for each id. A card gives its first joint skill; 0 and 1 stay as they are.</summary>
    public List<JointSkillData> CreateGhostSkill(List<ulong> skills)
    {
        var slots = new List<JointSkillData>();
        // The index is the count before the add, so it runs from 0 in the order of the ids. An id
        // that yields no skill still takes its slot.
        foreach (var id in skills)
            slots.Add(new JointSkillData { index = slots.Count, skillSid = SkillOfCard((long)id, ESkillType.GhostSkill) });
        return slots;
    }

    public List<PetSkillData> CreatePetSkills(List<uint> skills)
    {
        var slots = new List<PetSkillData>();
        foreach (var id in skills) slots.Add(new PetSkillData { index = slots.Count, skillSid = SkillOfCard(id, ESkillType.PetSkill) });
        return slots;
    }

    internal static i_fight_fighter? GetCard(List<i_fight_fighter> fights, int index) => fights.Find(fighter => fighter.index == index);

    private i_fight_team Introduce(List<i_fight_team> teams)
    {
        // Keeps the list itself, because InitBout takes its later teams from it.
        fight_team = teams;
        Expressions.Clear();
        Expressions.AddRange(teams[0].expression.ConvertAll(id => (long)id));
        Name = teams[0].name;
        Level = teams[0].lv;
        Power = teams[0].power;
        return teams[0];
    }

    private void BuildFirst(i_fight_team team)
    {
        // ArrayAll has to be set first: CreateTeamFighter reads it for the properties of the
        // side's own fighter.
        ArrayAll = CreateFighters(team.fights, false);
        ArrayTeamFight = CreateTeamFighter(team, 1);
    }

    private void ReadPeriods()
    {
        mMpResumeTime = QVUtils.ToDouble(BattleUtils.GetRow<battle_define_cfg>((long)DefineCfg.MPRecovery).Value);
        mSpResumeTime = QVUtils.ToDouble(BattleUtils.GetRow<battle_define_cfg>((long)DefineCfg.SPRecovery).Value);
    }

    /// <summary>Records of unknown monsters are left out.</summary>
    private Fighter[] CreateFighters(List<i_fight_fighter> records, bool isWaiting)
    {
        var fighters = Scene.Pool.Create<FighterList>();
        foreach (var record in records)
        {
            // The monster's id goes first; sid counts only when that is 0.
            var sid = record.monster_sid != 0 ? record.monster_sid : record.sid;
            // The test comes before the fighter is made, so a skipped record draws no uid. The
            // array can then be shorter than the records, which is why a fighter's place comes
            // from its record and not from its array index.
            if (ConfigManager.Instance.GetConfigFromDic<monster_cfg>(sid) is not { } row) continue;

            var fighter = isWaiting ? Scene.CreateAwaitFighter() : Scene.CreateSceneObject<Fighter>();
            Fill(fighter, record, row);
            fighters.Add(fighter);
            if (!fighterDic.TryAdd(record.uid, fighter))
            {
                Log.Error($"[TeamData] side {TeamType} has two fighters {record.uid}");
                // Both fighters stay in the array, but a lookup by uid finds the later one.
                fighterDic[record.uid] = fighter;
            }
        }
        // The copy has to be made before the release, since the pool may hand the list out again.
        var array = fighters.ToArray();
        Scene.Pool.Release(fighters);
        return array;
    }

    private void Fill(Fighter fighter, i_fight_fighter record, monster_cfg row)
    {
        fighter.BindIndex = (int)record.index;
        fighter.ServerUid = record.uid;
        fighter.Data.Sid = row.id;
        // Keeps the low 16 bits: a level of 65537 would become 1.
        fighter.Data.Lv = unchecked((ushort)record.lv);
        fighter.Data.mStar = record.star;
        fighter.Data.IsPlayerLv = true;
        fighter.SkinSid = (int)record.skin_id;
        fighter.SoulState = (int)record.soul_state;
        fighter.SoulChainLv = (int)record.soul_chain_lv;
        fighter.OrignSkills = record.skills;
        fighter.TeamType = TeamType;
        fighter.PosIndex = (int)record.index;
        if (Scene.Cfg is { } stage)
        {
            fighter.Trans.Direction = stage.GetTeamDir(TeamType, 0);
            // Places count from 1 and stage positions from 0, so place 1 stands at position 0.
            // Without a stage the fighter gets neither direction nor position here.
            fighter.SetPos(stage.GetTeamPos(TeamType, fighter.PosIndex - 1), true);
        }
        fighter.Data.SetSkills(record.skills);
        fighter.Data.SetInitProp(record.attrs ?? new i_fight_attr(), row);
        fighter.UnitType = row.MonsterType;
        fighter.ResetInitialiseSkillCommonCD();
        // Starts the behaviours, so it follows once side, place, skills and properties are set.
        fighter.OnStart();
    }

    private VirtualFighter CreateTeamFighter(i_fight_team team, int bout)
    {
        // FindAll makes a new list, so the skills added below do not get into the team's record.
        var skills = team.team_skill.FindAll(id => id != 0);
        if (TeamType == ETeamType.Defender)
        {
            foreach (var id in Scene.Cfg?.def_skills ?? [])
            {
                if (id > 0) skills.Add((ulong)id);
            }
        }
        // A team that brings none gets empty slots of 0; a list with entries keeps its own length.
        var joint = team.combine_skill.Count > 0 ? team.combine_skill : [.. new ulong[JointSlots]];
        var pets = team.pet_skill.Count > 0 ? team.pet_skill : [.. new uint[PetSlots]];
        // Ids 0 and 1 are not cards. They keep their slots in GhostSkills but are left out here:
        // 0, 1 and one card make three slots and one card skill.
        var jointCards = joint.FindAll(id => id > 1);
        var petCards = pets.FindAll(id => id > 1).ConvertAll(id => (ulong)id);
        skills.AddRange(jointCards);
        skills.AddRange(petCards);
        GhostSkills[bout] = CreateGhostSkill(joint);
        GhostCardSkills[bout] = jointCards;
        PetSkills[bout] = CreatePetSkills(pets);
        PetCardSkills[bout] = petCards;

        var fighter = Scene.CreateSceneObject<VirtualFighter>();
        fighter.Data.SetInitVirtualFighterProp(ArrayAll ?? []);
        if (Scene.Cfg is { } stage)
        {
            fighter.SetPos(stage.GetCenterPos(), false);
            fighter.Trans.Direction = stage.GetTeamDir(TeamType, 0);
        }
        fighter.TeamType = TeamType;
        fighter.Data.SetSkills(skills);
        return fighter;
    }

    /// <summary>
    /// Returns the first skill of the card that fits the slot, or 0 when the card is unknown or has
    /// none.
    /// </summary>
    private static long SkillOfCard(long id, ESkillType slot)
    {
        if (id <= 1) return id;

        foreach (var sid in ConfigManager.Instance.GetConfigFromDic<card_skills_cfg>(id)?.skills ?? [])
        {
            if (ConfigManager.Instance.GetConfigFromDic<battle_skill_cfg>(sid)?.SkillPos == slot) return sid;
        }
        return 0;
    }
}
