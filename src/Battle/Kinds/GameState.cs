/// <summary>How a battle stands or has ended.</summary>
public enum GameState
{
    Normal = 0,
    OutOfTime = 1,
    ArmyWin = 2,
    EnemyWin = 3,
    Error = 4,
    RestartGame = 5,
    Skip = 6,
}
