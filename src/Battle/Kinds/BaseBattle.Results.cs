using static BattleDef;

public abstract partial class BaseBattle
{
    /// <summary>Whether defenders bring hit points and energy from an earlier battle.</summary>
    public static bool IsBattleTypeDynamicNormalProp(EBattleType t) =>
        t is EBattleType.RogueLikeNormal or EBattleType.SeasonTower or EBattleType.Standby13 or EBattleType.Standby15;

    /// <summary>Whether attackers bring hit points and energy from an earlier battle.</summary>
    public static bool IsBattleTypeDynamicProp(EBattleType t) =>
        IsBattleTypeDynamicNormalProp(t) || IsBattleTypeStoryProp(t) || t == EBattleType.RogueLikeBoss;

    public static bool IsBattleTypeStoryProp(EBattleType t) => t is EBattleType.Normal or EBattleType.NormalStory or EBattleType.Standby14;

    protected virtual GameState GetOutOfTimeState() => OutTimeState();

    protected virtual GameState GetGameOverState() => OverState();

    /// <summary>Who has won when the time is up. Ties go to the defenders.</summary>
    public GameState OutTimeState()
    {
        if (IsWonByDefault) return GameState.ArmyWin;
        if (Scene.msgBattleMsgCur is not { } arg) return GameState.EnemyWin;
        if (Scene.IsArmyWinBattle()) return GameState.ArmyWin;

        return (EBattleType)arg.fight_type switch
        {
            EBattleType.MatchFight => WonIf(Compare(AliveCount, AliveHp) > 0),
            EBattleType.FairArena or EBattleType.ArenaStreetFight => WonIf(Compare(AliveHp) > 0),
            EBattleType.DianFeng => WonIf(Compare(AliveHp, Power) > 0),
            _ => GameState.EnemyWin,
        };
    }

    /// <summary>Who has won when the last bout has been fought out.</summary>
    public GameState OverState()
    {
        if (IsWonByDefault) return GameState.ArmyWin;
        return WonIf(Defenders is { IsAllDead: true } || (Scene.msgBattleMsgCur != null && Scene.IsArmyWinBattle()));
    }

    private bool IsWonByDefault => Scene.Cfg?.battle_check == CheckType.NoCheckDefaultWin;

    private static GameState WonIf(bool isWon) => isWon ? GameState.ArmyWin : GameState.EnemyWin;

    /// <summary>Compares the sides by the first measure in which they differ.</summary>
    private int Compare(params ReadOnlySpan<Func<Fighter, long>> measures)
    {
        foreach (var measure in measures)
        {
            var difference = Sum(Attackers, measure).CompareTo(Sum(Defenders, measure));
            if (difference != 0) return difference;
        }
        return 0;
    }

    private static long Sum(TeamData? team, Func<Fighter, long> measure)
    {
        var sum = 0L;
        foreach (var fighter in team?.AllFighters ?? [])
        {
            if (fighter is { UnitType: not EUnitType.Summon }) sum += measure(fighter);
        }
        return sum;
    }

    private static long AliveCount(Fighter fighter) => fighter.IsDie ? 0 : 1;

    private static long AliveHp(Fighter fighter) => fighter.IsDie ? 0 : fighter.Data[EFightProp.Hp];

    private static long Power(Fighter fighter) => fighter.Data[EFightProp.Power];
}
