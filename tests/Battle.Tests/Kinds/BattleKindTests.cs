/*
 * Checks when battles of different kinds end, who wins them and how waiting teams come in. A test
 * builds an argument with Fights, starts a scene from it and moves it on with RunFrames or
 * OnUpdate before it reads the scene and its battle. End steps a scene until its battle is over,
 * and Fell empties the hit points of one side, so that a wipe-out needs no fighting. Frame numbers
 * are compared exactly, with thirty frames to a second.
 */
namespace Battle.Tests.Kinds;

/// <summary>
/// xUnit runs the classes of one collection one after another, so tests here that read LogLines do
/// not overlap with those of other classes in "log".
/// </summary>
[Collection("log")]
public sealed class BattleKindTests
{
    /// <summary>
    /// The end shows one frame after the last full second: ten seconds give 10 * 30 + 1 = 301,
    /// sixty give 1801 and six hundred give 18001.
    /// </summary>
    [Theory]
    [InlineData(901, 301)]
    [InlineData(900, 1801)]
    [InlineData(902, 18001)]
    public void A_battle_ends_when_its_time_is_up(uint stage, uint frame)
    {
        var scene = Fights.Started(Fights.Of(stage, [Fights.Team(1)]));
        Assert.Equal(GameState.EnemyWin, End(scene));
        Assert.Equal(frame, scene.Frame);
    }

    [Fact]
    public void Both_sides_gain_a_point_on_the_attackers_period()
    {
        var scene = Fights.Started(Fights.Of(900, [Fights.Team(1)])).RunFrames(90);
        Assert.Equal((0, 0), Points(scene));
        Assert.Equal((1, 1), Points(scene.RunFrames(1)));
    }

    /// <summary>
    /// Neither side is wiped out, so the count of fighters left decides at the end of the time. A
    /// tie of 2 to 2 goes to the defenders.
    /// </summary>
    [Theory]
    [InlineData(3, 2, GameState.ArmyWin)]
    [InlineData(2, 2, GameState.EnemyWin)]
    [InlineData(2, 3, GameState.EnemyWin)]
    public void A_match_is_won_by_who_has_more_left(int attackers, int defenders, GameState result)
    {
        var arg = Fights.Of(901, [Fights.Team(Idle(attackers))], [Fights.Team(Idle(defenders))], type: (uint)EBattleType.MatchFight);
        Assert.Equal(result, End(Fights.Started(arg)));
    }

    [Fact]
    public void A_stage_can_count_as_won_when_the_time_is_up() => Assert.Equal(GameState.ArmyWin, End(Fights.Started(Fights.Of(906, [Fights.Team(1)]))));

    /// <summary>
    /// A bout takes 301 frames. The scene's time starts again at 0 with the next one, but its frame
    /// number goes on, so three bouts end at 3 * 301 = 903. The objects of the second bout must
    /// have the ids of the first, in the same order.
    /// </summary>
    [Fact]
    public void Every_bout_has_its_full_time_and_repeats_its_draws()
    {
        var scene = Fights.Started(Fights.Of(901, [Fights.Team(1), Fights.Team(1), Fights.Team(1)], [Fights.Team(1), Fights.Team(1), Fights.Team(1)]));
        var first = scene.AllSceneObjects.Keys.ToArray();
        scene.RunFrames(301);
        Assert.Equal((2, 0.0), (scene.Battle.BoutCount, scene.Time));
        Assert.Equal(first, scene.AllSceneObjects.Keys);

        Assert.Equal(GameState.EnemyWin, End(scene));
        Assert.Equal((903u, 3), (scene.Frame, scene.Battle.BoutCount));
        Assert.Equal([3, 3, 3], scene.MultiplyGameOverState);
        Assert.Equal(3, scene.Statistics!.GetAllDmgOut().Count);
    }

    /// <summary>
    /// A scene can be made from an argument or straight from a stage id, and both must set up the
    /// same rule. The second way does not use Fights, so the tables are loaded first. Sixty frames
    /// without living defenders end nothing; the update after KillCount reaches 2 does.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_guard_battle_is_won_by_its_kills_not_by_a_wipe_out(bool fromArgument)
    {
        TestTables.Load();
        var scene = fromArgument ? Fights.Started(Fights.Of(903, [Fights.Team(1, 1)])) : new BattleScene(903, null, null, 0) { IsWeb = true };
        Fell(scene.Battle.Defenders!);
        scene.RunFrames(60);
        Assert.False(scene.Battle.BattleOver);

        scene.Battle.Attackers!.KillCount = 2;
        scene.OnUpdate();
        Assert.True(scene.Battle.BattleOver);
        Assert.Equal((int)GameState.ArmyWin, scene.GameOverState);
    }

    /// <summary>
    /// The first run begins at frame 60 and its team has joined at 79, as 50 + 28 frames are still
    /// one too few. The next run begins 600 frames after that entry, at 679, which is the last
    /// frame played here.
    /// </summary>
    [Fact]
    public void Waiting_teams_run_in_on_time()
    {
        var scene = Fights.Started(Duel());
        var battle = (SoulDuelBattle)scene.Battle;
        var begun = new List<uint>();
        battle.AddEvent(EBattleStateView.AwaitBeginRun, _ => begun.Add(scene.Frame));
        scene.RunFrames(50);
        Assert.Equal((10, 0), (battle.GetAwaitState(1), battle.GetAwaitState(2)));

        scene.RunFrames(28);
        Assert.Equal(0, battle.AwaitEnterIndex);
        scene.OnUpdate();
        Assert.Equal((79u, 1, 2), (scene.Frame, battle.AwaitEnterIndex, battle.Attackers!.ArrayAll!.Length));
        scene.RunFrames(600);
        Assert.Equal([60, 679], begun);
    }

    [Fact]
    public void Duellists_make_their_faces()
    {
        var fight = Duel();
        fight.attacker_team[0].expression.AddRange([4, 3]);
        var attackers = Fights.Started(fight).Battle.Attackers!;
        Assert.Equal((4, 3, 0), (attackers.GetExpression(0), attackers.GetExpression(1), attackers.GetExpression(2)));
    }

    /// <summary>
    /// Each pass fells the defenders and updates until the next team is in. Both entries together
    /// take less than 120 frames, far sooner than the timed second run at 679, so the wipe-outs
    /// must have brought them forward. With no team left to wait for, the third one ends the duel.
    /// </summary>
    [Fact]
    public void A_wipe_out_brings_the_next_team_forward_and_only_the_last_ends_a_duel()
    {
        var scene = Fights.Started(Duel());
        var battle = (SoulDuelBattle)scene.Battle;
        for (var entry = 1; entry <= 2; entry++)
        {
            Fell(battle.Defenders!);
            while (battle.AwaitEnterIndex < entry) scene.OnUpdate();
        }
        Assert.True(scene.Frame < 60 + 30 + 30);
        Assert.Equal(2, battle.AheadRunTime);

        Fell(battle.Defenders!);
        Assert.Equal(GameState.ArmyWin, End(scene));
    }

    /// <summary>
    /// The attackers are two: the hero and one monster of the stage. Nobody falls in 2000 frames,
    /// so the end can only come from felling the single wave.
    /// </summary>
    [Fact]
    public void A_tried_hero_fights_one_wave_beside_the_stages_monsters()
    {
        var hero = Fights.Team(1);
        hero.fights[0].monster_sid = 1;
        var scene = Fights.Started(Fights.Of(905, [hero], type: (uint)EBattleType.TryPlay));
        Assert.Equal((2, 1), (scene.Battle.Attackers!.ArrayAll!.Length, scene.Battle.Defenders!.ArrayAll!.Length));
        scene.RunFrames(2000);
        Assert.False(scene.Battle.BattleOver);
        Fell(scene.Battle.Defenders);
        Assert.Equal(GameState.ArmyWin, End(scene));
    }

    /// <summary>
    /// End has no limit of frames and would not return from such a fight. HeadlessBattle.Run gives
    /// up by itself, with one logged error.
    /// </summary>
    [Fact]
    public void Two_that_cannot_hurt_each_other_end_as_an_error()
    {
        using var log = new LogLines();
        var hero = Fights.Team(1);
        hero.fights[0].monster_sid = 1;
        var scene = HeadlessBattle.Create(Fights.Of(905, [hero], type: (uint)EBattleType.TryPlay));
        Assert.Equal(GameState.Error, HeadlessBattle.Run(scene));
        Assert.Single(log.Errors);
    }

    /// <summary>
    /// The constructor must not throw. It leaves a battle that is already over, so that loops
    /// waiting for BattleOver stop at once.
    /// </summary>
    [Fact]
    public void A_battle_that_cannot_be_set_up_ends_as_an_error()
    {
        using var log = new LogLines();
        i_fight_arg[] broken = [Fights.Of(4711, [Fights.Team(1)]), Fights.Of(905, [], type: (uint)EBattleType.TryPlay)];
        foreach (var arg in broken)
        {
            var scene = new BattleScene(arg, false);
            Assert.Equal((true, (int)GameState.Error), (scene.Battle.BattleOver, scene.GameOverState));
        }
        Assert.Contains(log.Errors, line => line.Contains("[BattleScene] monster_group_cfg is error on id = 4711"));
        Assert.Contains(log.Errors, line => line.Contains("no hero"));
    }

    [Fact]
    public void An_order_for_a_slot_that_is_not_there_is_logged_and_ignored()
    {
        using var log = new LogLines();
        var scene = Fights.Started(Fights.Of(900, [Fights.Team(1)]));
        scene.Cmd.PushCmd(new SetAutoGhostSkillCmd { GhostIndex = 3, IsAuto = 1 }, 1, true);
        scene.RunFrames(2);
        Assert.False(scene.Battle.IsFirstOrderGhostSkill(ETeamType.Attacker, 3));
        Assert.Contains(log.Errors, line => line.Contains("slot 3"));
    }

    /// <summary>
    /// A zero adds no fighter: after the second team has joined, a side counts two. The teams put
    /// their fighters in different places.
    /// </summary>
    private static i_fight_arg Duel() => Fights.Of(904, [Fights.Team(1), Fights.Team(0, 1), Fights.Team(0, 0, 1)],
        [Fights.Team(1), Fights.Team(0, 1), Fights.Team(0, 0, 1)], type: (uint)EBattleType.Standby7);

    private static uint[] Idle(int count) => [.. Enumerable.Repeat(1u, count)];

    /// <summary>
    /// Loops without a limit, so give it only battles that are sure to end.
    /// </summary>
    private static GameState End(BattleScene scene)
    {
        while (!scene.Battle.BattleOver) scene.OnUpdate();
        return (GameState)scene.GameOverState;
    }

    private static (long, long) Points(BattleScene scene) => (scene.Battle.Attackers!.Sp, scene.Battle.Defenders!.Sp);

    /// <summary>Takes all hit points of a side.</summary>
    private static void Fell(TeamData team)
    {
        // Only sets the value. Whether that ends a bout or the battle shows in the updates that
        // follow, so callers must go on stepping the scene.
        foreach (var fighter in team.ArrayAll!) fighter.SetProp(EFightProp.Hp, 0, null, null, true, null, false, 0, true, true, false);
    }
}
