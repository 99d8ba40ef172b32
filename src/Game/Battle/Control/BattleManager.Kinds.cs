using static BattleDef;

public sealed partial class BattleManager
{
    /// <summary>How the scripts tell battles apart.</summary>
    public enum BattleType
    {
        NormalBattle = 1, NormalAlone = 2, TestAlone = 3, TestOnline = 4, NormalBagAlone = 5, TestLastLocal = 6, TestRecord = 7,
        TestInitial = 8, TryPlay = 9, MainNormal = 10101, MainBoss = 10102, MainMonster = 10103, AfkChallenge = 10201,
        AfkDemo = 10202, Tower = 10301, TowerThunder = 10302, TowerWind = 10303, TowerWater = 10304, TowerFire = 10305,
        TowerEarth = 10306, WKLM = 10401, WKLMBoss = 10402, ResourcesCoin = 10601, ResourcesUpMaterial = 10701,
        ResourcesTank = 10801, ResourcesWarrior = 10802, ResourcesMaster = 10803, ResourcesSupport = 10804,
        ResourcesRange = 10805, Abyss = 10901, OneTeamArena = 11001, MoreTeamArena = 11002, FairArena = 11003,
        UnionSection = 11101, UnionBoss = 11102, UnionBattle = 11103, MonsterSiege = 11201, TreasureMap = 11202, Train = 11301,
        Guard = 11302,
    }

    /// <summary>What casts by itself because the start says so.</summary>
    public enum EAppointAutoSkillType { None, Manual, Master, Ghost, All }

    public int GetBattleType() => (int)_battleType;

    public EBattleType GetBattleFightType() => (EBattleType)(replyBattleData?.fight_type ?? 0);

    public uint GetMonsterGroupId() => replyBattleData?.sid ?? 0;

    public bool IsBossType(long groupId) => ConfigManager.Instance.GetConfigFromDic<monster_group_cfg>(groupId)?.GroupType == GroupType.Boss;

    /// <summary>The argument brings the attackers, the stage their foes.</summary>
    public bool IsBattleTypeOne(EBattleType type) => type is EBattleType.Normal or EBattleType.DeadSoul or EBattleType.CumulativeBlood
        or EBattleType.GuildBoss or EBattleType.SeasonBoss or EBattleType.Guard or EBattleType.TryPlay or EBattleType.DemoActive
        or EBattleType.CelebrationTrial or EBattleType.HeianBenYuan or EBattleType.Standby12 or EBattleType.Standby14
        or EBattleType.Standby15 or EBattleType.AfkDemo;

    /// <summary>The argument brings both sides.</summary>
    public bool IsBattleTypeTwo(EBattleType type) => type is EBattleType.None or EBattleType.WorldBoss or EBattleType.RogueLikeNormal
        or EBattleType.RogueLikeBoss or EBattleType.Siege or EBattleType.SeasonTower or EBattleType.CoreTrial or EBattleType.HeroTry
        or EBattleType.Standby6 or EBattleType.Standby8;

    /// <summary>Player against player: both sides from the argument, and nobody gives commands.</summary>
    public bool IsBattleTypeThree(EBattleType type) => type is EBattleType.Pvp or EBattleType.MatchFight or EBattleType.ArenaSenior
        or EBattleType.FairArena or EBattleType.DianFeng or EBattleType.ArenaStreetFight or EBattleType.Standby5 or EBattleType.Standby7
        or EBattleType.Standby9 or EBattleType.Standby10 or EBattleType.Standby11 or EBattleType.Standby13;

    public bool IsServerAutoPve(EBattleType type) => type == EBattleType.Standby6;

    /// <summary>The scripts hear of every bout.</summary>
    public bool IsBattleTypeMultiple(EBattleType type) =>
        type is EBattleType.WorldBoss or EBattleType.ArenaSenior or EBattleType.Standby9 or EBattleType.Standby10;

    public bool IsBattleTypeHideJointSkill(EBattleType type) => type is EBattleType.TryPlay or EBattleType.MatchFight;
}
