public static partial class BattleDef
{
    /// <summary>
    /// Standby5 to Standby55 fill 25 to 75, each with its own number plus 20, so Standby20 is 40.
    /// No value between 75 and 10000 has a name, which matters to code that sizes a table by the
    /// largest value.
    /// </summary>
    public enum EBattleType : uint
    {
        None = 0, Normal = 1, Pvp = 2, DeadSoul = 3, NormalStory = 4, WorldBoss = 5, CumulativeBlood = 6,
        GuildBoss = 7, MatchFight = 8, RogueLikeNormal = 9, RogueLikeBoss = 10, ArenaSenior = 11, SeasonBoss = 12,
        Guard = 13, FairArena = 14, TryPlay = 15, Siege = 16, DemoActive = 17, SeasonTower = 18, CoreTrial = 19,
        DianFeng = 20, HeroTry = 21, ArenaStreetFight = 22, CelebrationTrial = 23, HeianBenYuan = 24, Standby5 = 25,
        Standby6 = 26, Standby7 = 27, Standby8 = 28, Standby9 = 29, Standby10 = 30, Standby11 = 31, Standby12 = 32,
        Standby13 = 33, Standby14 = 34, Standby15 = 35, Standby16 = 36, Standby17 = 37, Standby18 = 38,
        Standby19 = 39, Standby20 = 40, Standby21 = 41, Standby22 = 42, Standby23 = 43, Standby24 = 44,
        Standby25 = 45, Standby26 = 46, Standby27 = 47, Standby28 = 48, Standby29 = 49, Standby30 = 50,
        Standby31 = 51, Standby32 = 52, Standby33 = 53, Standby34 = 54, Standby35 = 55, Standby36 = 56,
        Standby37 = 57, Standby38 = 58, Standby39 = 59, Standby40 = 60, Standby41 = 61, Standby42 = 62,
        Standby43 = 63, Standby44 = 64, Standby45 = 65, Standby46 = 66, Standby47 = 67, Standby48 = 68,
        Standby49 = 69, Standby50 = 70, Standby51 = 71, Standby52 = 72, Standby53 = 73, Standby54 = 74,
        Standby55 = 75, ClientTest = 10000, AfkDemo = 10202,
    }

    /// <summary>
    /// Guard is 2 here, 13 in EBattleType and 4 in GroupType. The names agree but the numbers
    /// don't, so a cast between these enums changes the meaning.
    /// </summary>
    public enum EBattleType2 : uint
    {
        Normal = 0, Stand = 1, Guard = 2,
    }

    /// <summary>
    /// Starts at 1, so a field that was never set matches none of the names.
    /// </summary>
    public enum GroupType : uint
    {
        Hero = 1, Monster = 2, Boss = 3, Guard = 4, TryPlay = 5, SoulDuel = 6,
    }

    public enum CheckType : uint
    {
        Check = 0, NoCheck = 1, NoCheckDefaultWin = 2,
    }

    /// <summary>
    /// An unset value is 0 and therefore Attacker, not None, which is 100. The values 3 to 97 have
    /// no name.
    /// </summary>
    public enum ETeamType : uint
    {
        Attacker = 0, Defender = 1, Neutral = 2, Point = 98, Opposite = 99, None = 100,
    }

    public enum EWallBlockCampType : uint
    {
        We = 0, Enemy = 1, Self = 2,
    }

    public enum EAttackCampType : uint
    {
        Enemy = 0, Army = 1, All = 2,
    }

    public enum ETeamEvent : uint
    {
        ChangeSp = 0, SkillChange = 1, ChangeMp = 2,
    }

    public enum EBattlePosIndexType : uint
    {
        None = 0, Summon = 254, VirtualFighter = 255,
    }

    /// <summary>
    /// Differs from EBattleStateView in the case of one letter and is a type of its own:
    /// StartNextFight is 0 here and 3 there.
    /// </summary>
    public enum EbattleStateView : uint
    {
        StartNextFight = 0,
    }

    public enum EBattleState : uint
    {
        ChangeFight = 0, StartFight = 1, WaitNextFight = 2, StartNextFight = 3, StartMove = 4, EndFight = 5,
        BoutCount = 6, ActionBegin = 7, CmdBegin = 8, StillFrameStart = 9, StillFrameEnd = 10, FightPoseEnd = 11,
        AutoGhostSkillStateUpdate = 12, DoAutoGhostSkill = 13, ShowLuaAllTips = 14, StartPassiveSkillAny = 15,
        ReleaseOfSkillMaster = 16, Damage = 17, AutoSkillStateUpdate = 18, BoutEndWait = 19,
    }

    /// <summary>
    /// Agrees with EBattleState up to 13. DoPetSkill then takes 14 and moves the shared names after
    /// it up by one: Damage is 17 there and 18 here. From 14 on, convert by name, not by a cast;
    /// DoPetSkill and the names from 21 on have no counterpart there.
    /// </summary>
    public enum EBattleStateView : uint
    {
        ChangeFight = 0, StartFight = 1, WaitNextFight = 2, StartNextFight = 3, StartMove = 4, EndFight = 5,
        BoutCount = 6, ActionBegin = 7, CmdBegin = 8, StillFrameStart = 9, StillFrameEnd = 10, FightPoseEnd = 11,
        AutoGhostSkillStateUpdate = 12, DoAutoGhostSkill = 13, DoPetSkill = 14, ShowLuaAllTips = 15,
        StartPassiveSkillAny = 16, ReleaseOfSkillMaster = 17, Damage = 18, AutoSkillStateUpdate = 19,
        BoutEndWait = 20, AwaitBeginRun = 21, ShowExpression = 22, AddCurKillCount = 23, SkipBattleNotServerAuto = 24,
    }

    public enum EAutoType : uint
    {
        Random = 0, LowHp = 1, PosHigh = 2, PosLow = 3,
    }

    public enum ERoomType : uint
    {
        None = 0, Explore = 1, NormalFight = 2, Boss = 3, MonsterFight = 4,
    }

    /// <summary>
    /// None is 1 here but 0 in ERoomType, and Boss is 5 here but 3 there. An unset value has no
    /// name.
    /// </summary>
    public enum ESectionType : uint
    {
        None = 1, Treasure = 2, NPC = 3, Fight = 4, Boss = 5,
    }

    public enum ESectionType1 : uint
    {
        None = 0, Type1 = 1, Type2 = 2, Type3 = 3, Type4 = 4, Type5 = 5, Type6 = 6, Type7 = 7, Type8 = 8,
    }

    /// <summary>
    /// Has the same names and numbers as ESectionType1 up to 8; Type9 and Type10 exist only here.
    /// </summary>
    public enum EChallengeType : uint
    {
        None = 0, Type1 = 1, Type2 = 2, Type3 = 3, Type4 = 4, Type5 = 5, Type6 = 6, Type7 = 7, Type8 = 8, Type9 = 9,
        Type10 = 10,
    }

    public enum DynamicType : uint
    {
        Static = 0, OwnLevel = 1, TeamLevel = 2, ArmyLevel = 3, WorldLevel = 4,
    }

    public enum EStatisticsEvent : uint
    {
        DmgOut = 0, HpRecover = 1, DmgOutReal = 2, DmgInReal = 3, ShowHpRecover = 4, CreateGuard = 5,
    }

    public enum FighterAiSkillState : uint
    {
        Normal = 0, MasterSkill = 1,
    }

    /// <summary>
    /// The values 0, 17 and 18 have no name. Give a new entry an unused number explicitly, since C#
    /// accepts two names with the same value without an error.
    /// </summary>
    public enum DefineCfg : uint
    {
        SidDoSkillEffect = 1, SelectFight = 2, NormRunTime = 3, NormSkilTime = 4, MaxSp = 5, MaxMp = 6,
        MPRecovery = 7, SPRecovery = 8, FallTime = 9, RestandTime = 10, OnDamageSPAdd = 11, OnKillSPAdd = 12,
        HpRecover = 13, ExitBattleTime = 14, AfkMonsterHpRatio = 15, AveSp = 16, AfkCharacterMoveSpeedAdd = 19,
        AfkCharacterAtkSpeedAdd = 20, EntranceRunCamera = 21, BattleEndWaitTime = 22, DamageLv = 23,
    }
}
