/*
 * Fights whole battles and compares how they end: played with replayed, skipped with recorded,
 * watched with disturbed. Finish gives the end of a shown battle as one comparable value, and
 * FightRecordWithoutPicture fights the stored record again in a scene of its own and returns the
 * frame and the result. Equality of such values is the main proof here, so whatever changes the
 * course of a fight without being in its record makes these tests fail. Callbacks are static,
 * which is why Dispose resets those for events and for the end of the fight before it ends the
 * battle.
 */
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>Whole battles of the sample game, as the player sees them.</summary>
public sealed class BattlePlayTests : IDisposable
{
    private PlayedBattle battle = null!;

    private static BattleManager Manager => BattleManager.Inst;

    public void Dispose()
    {
        // These handlers are static and hold on to locals of the test. They go first, so that
        // ending the battle cannot call them.
        QVEvent.HostDispatchEventHandler = null;
        BattleManager.CallLuaFightAllEnd = null;
        battle.Dispose();
    }

    /// <summary>
    /// Both waves, with commands that the player gives on the way; then once more from the record, which takes no orders, and
    /// once without a picture.
    /// </summary>
    [Fact]
    public void TheLastFightShownAgainEndsInTheSameState()
    {
        battle = new(PlayedBattle.Fight("waves"));
        Manager.SetAutoMasterSkill(ETeamType.Attacker, true);
        var played = battle.Finish();
        // Makes sure that the second wave was reached, since a fight lost in the first would prove
        // much less.
        Assert.Equal(2, played.Bouts);

        Manager.RunSpeed = 1;
        // The player's speed is stored under a key that ends in his id.
        var speed = "RunSpeed" + Manager.uid;
        battle.ShowLastFight();
        battle.Run(40);
        // Both buttons are tapped while the replay runs. Neither may change how it ends.
        foreach (var button in (string[])["AutoBtn", "SpeedBtn"])
        {
            battle.Tap(battle.View.Transform.Find("UIRoot/CommRoots/Content/" + button)!);
            battle.Run(20);
        }
        // The speed button still works on the clock, but the player's stored speed stays at 1.
        Assert.Equal((1.5f, 1), (Clock.Scale, Preferences.GetFloat(speed)));
        Assert.Equal(played, battle.Finish());

        // The same record without a picture must come to the same frame and result, so nothing in
        // the views has a say in the fight.
        Assert.Equal((played.Frame, played.Result), FightRecordWithoutPicture());
    }

    /// <summary>Whoever skips gets the fight that would have come, with the joint skills that come by themselves.</summary>
    [Fact]
    public void ASkippedFightEndsAsItsRecordDoes()
    {
        battle = new(PlayedBattle.Fight("waves"));
        // Switches the attackers' first joint skill to automatic, as a command, so that it also
        // stands in the record.
        battle.Scene.Cmd.PushCmd(new SetAutoGhostSkillCmd { TeamType = ETeamType.Attacker, GhostIndex = 0, IsAuto = 1 }, 1, true);
        battle.Run(100);
        battle.Scene.Battle.SkipBattle();
        // SkipBattle fights the rest within the call. Only 100 frames were run before it, so a
        // count of 500 or more shows that the fight was really fought out.
        Assert.InRange(battle.Scene.Frame, 500u, uint.MaxValue);
        Assert.Equal((battle.Scene.Frame, battle.Scene.GameOverState), FightRecordWithoutPicture());
        Assert.InRange(battle.Scene.Statistics!.JointCasts, 2, 9);
    }

    [Fact]
    public void A_lost_wave_may_end_the_fight()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(10);
        foreach (var hero in battle.Heroes.AllFighters!) PlayedBattle.Beat(hero!);
        // Giving up is tried in the pause between two waves, when one is decided and the next has
        // not begun.
        battle.RunUntil(() => battle.Scene.Battle.WaitNextBattle);
        ((TeamBattle)battle.Scene.Battle).GiveUp();
        battle.Run(90);
        // A bout count of 1 shows that no second wave was begun after all.
        Assert.Equal(((int)GameState.EnemyWin, 1), (battle.Scene.GameOverState, battle.Scene.Battle.BoutCount));
    }

    /// <param name="seconds">After the first wave; the second one is asked for at 1.5.</param>
    [Theory, InlineData(1), InlineData(1.5), InlineData(2)]
    public void A_fight_that_begins_anew_between_two_waves_shows_no_second_one(double seconds)
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(10);
        foreach (var foe in battle.Foes.AllFighters!) PlayedBattle.Beat(foe!);
        battle.RunUntil(() => battle.Scene.Battle.WaitNextBattle);
        // At 30 frames a second the three cases wait 30, 45 and 60 frames: before, at and after
        // the moment when the second wave is asked for.
        battle.Run((int)(seconds * 30));
        Manager.RestartGame(null, null);
        var waves = 0;
        battle.Scene.Battle.Hear(EBattleStateView.StartNextFight, () => waves++);
        battle.Run(90);
        Assert.Equal((0, 1, false), (waves, battle.Scene.Battle.BoutCount, battle.Scene.Battle.WaitNextBattle));
        // A count from 1 to 90 after these 90 frames shows that the new fight is running and has
        // counted from its own beginning.
        Assert.InRange(battle.Scene.Frame, 1u, 90u);
    }

    /// <summary>Those that fall before and after the skip.</summary>
    [Fact]
    public void A_skipped_fight_counts_all_chests_of_the_guilds_boss()
    {
        // Turns the sample into a fight with the guild's boss by changing its text. Replace leaves
        // the text as it is when nothing matches, so the spelling in the sample, with blank and
        // comma, must stay the same.
        battle = new(PlayedBattle.Fight("bells").Replace("3003", "3005").Replace("\"fight_type\": 1,", "\"fight_type\": 7,"));
        Manager.SetAutoMasterSkill(ETeamType.Attacker, true);
        battle.RunUntil(() => battle.View.GuildBossHP is { BoxBuffCount: > 0 });
        var fallen = battle.View.GuildBossHP!.BoxBuffCount;
        // The interface and the statistics must agree before the skip. After it only the
        // statistics are asked, and with 2 chests fallen so far they must show at least 3.
        Assert.Equal(fallen, battle.Scene.Statistics!.Chests);
        battle.Scene.Battle.SkipBattle();
        Assert.InRange(battle.Scene.Statistics!.Chests, fallen + 1, 99);
    }

    /// <summary>Whoever stands there poses, and nobody comes or goes while the rest is fought out of sight.</summary>
    [Fact]
    public void ASkippedFightLeavesTheFiguresOnTheField()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(100);
        var heroes = battle.Scene.Battle.Attackers!.AllFighters!;
        // A copy, because the manager's collection goes on changing. Comparing with it later finds
        // figures that were added, removed or exchanged.
        var figures = Manager.SceneObjects.Values.ToArray();
        battle.Scene.Battle.SkipBattle();
        battle.Run(1);
        Assert.Equal((int)GameState.ArmyWin, battle.Scene.GameOverState);
        Assert.Equal(figures, Manager.SceneObjects.Values);
        // Also counts the views in the tree itself, so a figure that the manager no longer knows
        // would be noticed.
        Assert.Equal(figures.Length, Manager.FighterRoot.GetAll<SceneObjectView>(Reach.AllBelow).Length);
        // Assert.All is content with an empty list, so the number of heroes is checked first.
        Assert.Equal(5, heroes.Length);
        Assert.All(heroes, static hero => Assert.Equal(FighterView.Victory, Manager.GetSceneObject<FighterView>(hero.Uid)!.AnimName));
    }

    /// <summary>Lost without a command, and won only with those that a skip would give.</summary>
    [Fact]
    public void ASkippedReplayEndsAsTheFightDid()
    {
        // Begins without a fight, because the commands have to be taken out of the argument before
        // the battle starts.
        battle = new();
        var fight = ReadyFight.Parse(PlayedBattle.Fight("bells"));
        fight.fight_cmd = null;
        battle.Begin(fight);
        // Gets one entry for each end of a fight: first that of the fight itself, then that of its
        // skipped replay.
        var ends = new List<(ulong Hash, uint Frame, int Result, int Bouts)>();
        QVEvent.HostDispatchEventHandler = (key, _) =>
        {
            var scene = battle.Scene;
            if (key is EBattleStateView.EndFight) ends.Add((scene.StateHash(), scene.Frame, scene.GameOverState, scene.Battle.BoutCount));
        };
        battle.Finish();
        // The fight must be lost. Only then would a skip that adds skills of its own have a chance
        // to show up as another end.
        Assert.Equal((int)GameState.EnemyWin, ends[0].Result);

        battle.ShowLastFight();
        battle.Run(100);
        battle.Scene.Battle.SkipBattle();
        Assert.Equal(ends[0], ends[1]);
    }

    /// <summary>The controller that fought it still has the switch on.</summary>
    [Fact]
    public void AReplayTakesItsCommandsFromTheRecordAlone()
    {
        battle = new(PlayedBattle.Fight("bouts"));
        battle.Scene.Battle.Hear(EBattleStateView.StartNextFight, () =>
        {
            // The switch is thrown only in the third bout, but it is still on when the replay
            // begins. A replay that heeded it would cast from the first bout on and end
            // differently.
            if (battle.Scene.Battle.BoutCount == 3) SwitchAuto();
        });
        var played = battle.Finish();
        battle.ShowLastFight();
        Assert.Equal(played, battle.Finish());

        static void SwitchAuto()
        {
            Manager.IsAutoBattle = true;
            Manager.SetAutoMasterSkill(ETeamType.Attacker, true);
        }
    }

    /// <summary>They cover their three units in a second, and then stand.</summary>
    [Fact]
    public void WhoJoinsADuelRunsInFromBehindHisPlace()
    {
        battle = new(PlayedBattle.Fight("duel"));
        // Its Fighter is null until somebody runs in, which is what the wait below looks for.
        var run = default(EntryRun);
        battle.Scene.Hear<EntryRun>(ESceneObjectViewEvent.AwaitFighterRun, one => run = one);
        battle.RunUntil(() => run.Fighter is not null);
        var view = Manager.GetSceneObject<FighterView>(run.Fighter.Uid)!;
        var way = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            way.Add(view.Transform.Position.X);
            battle.Run(10);
        }
        // The places are taken at 0, 10, 20 and 30 frames and measured from the last one. One unit
        // for every ten frames gives 3, 2, 1, 0, whichever side he comes from.
        Assert.Equal([3, 2, 1, 0], way.Select(x => MathF.Round(Math.Abs(x - way[^1]), 1)));
    }

    [Fact]
    public void ABattleAlsoEndsWhileItsInterfaceIsHidden()
    {
        battle = new(PlayedBattle.Fight("five"));
        var isOver = false;
        BattleManager.CallLuaFightAllEnd = (_, _) => isOver = true;
        battle.Finish();
        // The fight is decided but the closing call is still to come. It must arrive although the
        // view is no longer active.
        battle.View.Node.Active = false;
        battle.RunUntil(() => isOver);
    }

    [Fact]
    public void NobodyWhoWatchesCanDisturbAFight()
    {
        battle = new(PlayedBattle.Fight("five"));
        var undisturbed = battle.Finish();
        // The field is about to be overwritten, and Dispose would then reach only the second
        // battle.
        battle.Dispose();

        var faults = new HashSet<string>();
        battle = new(PlayedBattle.Fight("five"));
        BattleManager.CallLuaCSBattleAudio = _ => throw Fault("sound");
        battle.Scene.Battle.Attackers!.AllFighters![0]!.AddEvent(ESceneObjectViewEvent.Prop, _ => throw Fault("number"));
        var calls = 0;
        QVEvent.HostDispatchEventHandler = (_, _) =>
        {
            // each fault writes its whole way into the log
            if (calls++ % 100 == 0) throw Fault("script");
        };
        Assert.Equal(undisturbed, battle.Finish());
        // Sorted, because a set promises no order. All three names must be there, or one of the
        // listeners never threw and the equality above proves less.
        Assert.Equal(["number", "script", "sound"], faults.Order());

        // Returns the exception instead of throwing it, so that it fits into the throw expressions
        // above, and notes who failed.
        Exception Fault(string of)
        {
            faults.Add(of);
            return new InvalidOperationException(of);
        }
    }

    /// <summary>Only what happens costs anything, not that the fight goes on. Nothing happens in about every fifth frame.</summary>
    [Fact]
    public void QuietFramesOfAFightAllocateNextToNothing()
    {
        battle = new(PlayedBattle.Fight("mill"));
        // The first hundred frames are left out, since loading and first use allocate more.
        battle.Run(100);
        var costs = new List<long>();
        for (var frame = 0; frame < 1000; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            battle.Run(1);
            // The difference is taken before the list grows, and the next reading comes after
            // that, so the list's own memory is not counted.
            costs.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        costs.Sort();
        // After sorting, entry 500 of 1000 is the median. Single expensive frames do not move it.
        Assert.InRange(costs[costs.Count / 2], 0, 200);
    }

    /// <summary>
    /// Fights the stored record to its end in a new scene. A record must exist by then, so a battle
    /// has to be fought or skipped first.
    /// </summary>
    private static (uint Frame, int Result) FightRecordWithoutPicture()
    {
        var fight = BattleRecordManager.Inst.GetRecord()!.fightArg!;
        var scene = new BattleScene(fight, true) { IsWeb = true };
        // The recorded commands are the only orders this scene gets, and it needs them before it
        // runs.
        scene.InitCmd(fight.fight_cmd);
        HeadlessBattle.Run(scene);
        return (scene.Frame, scene.GameOverState);
    }
}
