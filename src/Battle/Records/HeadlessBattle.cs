using static BattleDef;

/// <summary>Runs a battle without views, as fast as it goes.</summary>
public static class HeadlessBattle
{
    private const uint MaxFrames = 1_000_000;

    /// <summary>A battle that is ready for its first frame. The defenders come from the argument if it has any, else from the stage.</summary>
    public static BattleScene Create(i_fight_arg arg)
    {
        var scene = new BattleScene(arg, arg.defender_team.Count > 0) { IsWeb = true };
        if (!scene.Battle.BattleOver) new BattleStatistics(scene).InitCurData(scene.Battle.BoutCount);
        scene.InitCmd(arg.fight_cmd);
        return scene;
    }

    /// <summary>Lets the fighters enter; called once, before the first frame.</summary>
    public static void Start(BattleScene scene) => scene.Battle.DispatchEvent(EBattleState.StartFight);

    public static GameState Run(BattleScene scene)
    {
        Start(scene);
        while (!scene.Battle.BattleOver)
        {
            if (scene.Frame == MaxFrames) throw new TimeoutException($"battle {scene.Sid} has not ended after {MaxFrames} frames");
            scene.OnUpdate();
        }
        return (GameState)scene.GameOverState;
    }
}
