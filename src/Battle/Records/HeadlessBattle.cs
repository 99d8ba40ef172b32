using static BattleDef;

/// <summary>Runs a battle without views, as fast as it goes.</summary>
public static class HeadlessBattle
{
    /// <summary>A bout lasts ten minutes at most, but still frames stop its clock.</summary>
    private const uint MostFrames = 36_000;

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

    /// <param name="nextWave">The fighters of a further wave have come; orders to those before them are forgotten.</param>
    public static GameState Run(BattleScene scene, Action<BattleScene>? nextWave = null)
    {
        Start(scene);
        return Finish(scene, nextWave);
    }

    /// <summary>Runs a battle that has started to its end. One that finds none ends as an error: not every kind has a time limit.</summary>
    public static GameState Finish(BattleScene scene, Action<BattleScene>? nextWave = null)
    {
        var battle = scene.Battle;
        var (bout, begin) = (battle.BoutCount, scene.Frame);
        while (!battle.BattleOver)
        {
            if (battle.BoutCount != bout)
            {
                (bout, begin) = (battle.BoutCount, scene.Frame);
                nextWave?.Invoke(scene);
            }
            if (scene.Frame - begin < MostFrames)
            {
                scene.OnUpdate();
                continue;
            }
            battle.Fail($"no end after {MostFrames} frames of bout {bout}");
        }
        return (GameState)scene.GameOverState;
    }
}
