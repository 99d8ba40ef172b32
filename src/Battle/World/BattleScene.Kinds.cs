using static BattleDef;

// What the type of the battle decides beyond its kind.
public sealed partial class BattleScene
{
    public EBattleType BattleType => m_battleType;

    public bool IsServerAutoBattle() => IsPVPBattle() || m_battleType == EBattleType.Standby6;

    public bool IsPVPBattle() => m_battleType is EBattleType.Pvp or EBattleType.MatchFight or EBattleType.ArenaSenior or EBattleType.FairArena
        or EBattleType.DianFeng or EBattleType.ArenaStreetFight or EBattleType.Standby5 or EBattleType.Standby7 or EBattleType.Standby9
        or EBattleType.Standby10 or EBattleType.Standby11 or EBattleType.Standby13;

    public bool IsNoStillBattle() => m_battleType == EBattleType.WorldBoss;

    public bool IsArmyWinBattle() => IsInfiniteHpBossBattle() || m_battleType == EBattleType.SeasonBoss;

    public bool IsMultipleAutoBattle() => m_battleType is EBattleType.ArenaSenior or EBattleType.Standby9 or EBattleType.Standby10;

    public bool IsNoFormationBattle() => m_battleType is EBattleType.FairArena or EBattleType.DianFeng or EBattleType.ArenaStreetFight or EBattleType.Standby7;

    public bool IsInfiniteHpBossBattle() => m_battleType is EBattleType.RogueLikeBoss or EBattleType.HeroTry or EBattleType.CelebrationTrial
        or EBattleType.Standby6 or EBattleType.Standby8;

    public bool IsSoulDuelBattle() => m_battleType == EBattleType.Standby7;

    public bool IsTestBattle() => m_battleType == EBattleType.ClientTest;
}
