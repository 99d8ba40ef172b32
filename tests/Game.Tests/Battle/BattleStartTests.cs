/*
 * Starts, restarts, breaks off and ends battles, and checks that each leaves nothing behind for
 * the next. PlayedBattle is made without a fight, so a test decides itself whether to call Begin
 * or to go through the manager. The constructor sets static script callbacks that write "won",
 * "lost" and "over" into told, and Dispose clears them. Helpers such as Looks, Skins and Watch
 * take sorted pictures of the state, to be compared before and after a restart, while Replayed
 * fights a record again without a picture and returns its end.
 */
using EngineCenter;
using Game.Assets.Pools;
using Game.Cameras;
using Game.Script;
using Game.Widgets.Images;
using Scripting;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>Battles that cannot begin, that begin over, and that begin where others have been.</summary>
public sealed class BattleStartTests : IDisposable
{
    /// <summary>
    /// An effect that a hero carries when the battle is broken off, so that he is caught in another
    /// shape.
    /// </summary>
    private const long Shape = 30701;
    /// <summary>
    /// A whole array, as it is set into the JSON of a fight for either team.
    /// </summary>
    private const string Heroes = """[{ "fights": [{ "sid": 1010, "index": 1 }, { "sid": 1020, "index": 2 }, { "sid": 1030, "index": 3 }], "pet_skill": [90011] }]""";

    private readonly PlayedBattle battle = new();
    /// <summary>
    /// What the scripts have been told, in order: the result, then that all is over.
    /// </summary>
    private readonly List<string> told = [];

    public BattleStartTests()
    {
        BattleManager.CallLuaFightResult = (result, _) =>
        {
            // A fight of several waves brings a list for all of them, and otherwise the plain one
            // is taken. The table is a handle into Lua and is released after reading.
            using var winners = result.Get<LuaTable>("multiplyWinner") ?? result.Get<LuaTable>("winner");
            // One lost wave is enough for "lost": true, false counts as lost.
            told.Add(winners!.Items<bool>().All(static wave => wave.Value) ? "won" : "lost");
        };
        BattleManager.CallLuaFightAllEnd = (_, done) =>
        {
            told.Add("over");
            // The controller hands over what is to follow. A real script would call it after its
            // own closing screen, so it is called here at once.
            done!();
        };
    }

    private static BattleManager Manager => BattleManager.Inst;

    /// <summary>
    /// The callbacks are static and go before the battle does, so that its end no longer reaches
    /// this test's list.
    /// </summary>
    public void Dispose()
    {
        (BattleManager.CallLuaFightResult, BattleManager.CallLuaFightAllEnd, BattleGuideManager.CallLuaCSTryDoGuide) = (null, null, null);
        battle.Dispose();
    }

    [Theory]
    [InlineData("monster_group_cfg is error on id = 99", 99, 1, Heroes, false)]
    [InlineData("there is no bout to fight", 3001, 19, Heroes, false)]
    [InlineData("only a fight argument can describe it", 3012, 15, "[]", false)]
    [InlineData("has no hero to play", 3012, 15, """[{ "fights": [] }]""", false)]
    [InlineData("its commands are no record", 3001, 1, Heroes, true)]
    [InlineData("no world for fight type 36", 3001, 36, Heroes, false)]
    public void What_cannot_be_fought_ends_like_a_lost_battle(string error, uint stage, uint type, string attackers, bool isGarbled)
    {
        // With two dollar signs only double braces are filled in, and the single ones belong to
        // the JSON.
        var fight = ReadyFight.Parse($$"""{ "sid": {{stage}}, "seed": 1, "fight_type": {{type}}, "attacker_team": {{attackers}} }""");
        if (isGarbled) fight.fight_cmd = [0xFF, 1, 2, 3];
        // Empties the log, so that what is read below comes from this start alone.
        battle.TakeErrors();
        Manager.replyBattleData = fight;
        // Goes the way of a fight sent as a reply, through Init, because Begin is meant for
        // battles that do start.
        Manager.Init(null, 1, true, 0, 0, 0, "", 0);
        battle.Run(2);
        // The scripts must hear both words in this order, as after a battle that was really lost.
        Assert.Equal(["lost", "over"], told);
        var errors = battle.TakeErrors().Where(static line => !line.Contains("配置表")); // the tables tell of a missing row themselves
        // Exactly one line may be left, and it has to name the reason.
        Assert.Contains(error, Assert.Single(errors));
        Assert.False(BattleManager.IsBattleRun);
    }

    [Fact]
    public void A_sweep_of_a_stage_that_is_not_there_is_a_lost_fight()
    {
        // Nobody has stage 99. The sweep must still hand back a report, so that whoever asked for
        // it can go on.
        using var report = Manager.SweepTestBattle(99, [1010], [[2010]], null, false);
        Assert.False(report!.Get<bool>("isWin"));
    }

    /// <summary>Both waves come from the argument, and so do the skills that cast themselves.</summary>
    [Fact]
    public void A_battle_that_starts_over_is_the_same_battle()
    {
        var fight = ReadyFight.Parse(PlayedBattle.Fight("waves"));
        battle.Begin(fight);
        // These frames are given up by the restart, and nothing of them may count in the fight
        // that follows.
        battle.Run(100);
        battle.Restart();
        Assert.Equal(0u, battle.Scene.Frame);
        battle.Run(1);
        var end = battle.Finish();
        Assert.Equal(2, end.Bouts);
        Assert.InRange(Manager.GetAllDps(), 1, long.MaxValue);
        // The record must describe the fight after the restart: fought again, it has to give the
        // same hash, frame, result and number of bouts.
        Assert.Equal(end, Replayed(BattleRecordManager.Inst.GetRecord()!.fightArg!));
    }

    /// <summary>The guide and the monsters have new fighters to look at.</summary>
    [Fact]
    public void Lessons_and_bubbles_begin_anew_with_each_restart()
    {
        // Holds each kind of moment once and in order, so how often a lesson is called makes no
        // difference to the comparison.
        var moments = new SortedSet<int>();
        BattleGuideManager.CallLuaCSTryDoGuide = (moment, _) => moments.Add(moment.Get<int>("battleGuideType"));
        Launcher.Inst.IsShowTeach = true;
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("stage")));
        var first = Watch();
        // These two make sure that the first run has something to show, or later ones could be
        // equal by being empty.
        Assert.Contains((int)BattleGuideManager.BattleGuideType.OnHPChange, first);
        Assert.Contains((int)BattleGuideManager.BattleGuideType.OnAttackerSpChange, first);
        // Two rounds, since something may survive a restart only once it has been through one
        // already.
        for (var i = 0; i < 2; i++)
        {
            battle.Restart();
            Assert.Equal(first, Watch());
        }

        int[] Watch()
        {
            // Starts from nothing, so that a moment seen before the restart cannot stand in for
            // one that is missing now.
            moments.Clear();
            battle.Run(200);
            return [.. moments];
        }
    }

    /// <summary>Cards, bars, dials and bonds show nothing of the fight that was given up, be it in its second wave.</summary>
    [Fact]
    public void A_battle_that_starts_over_looks_like_a_new_one()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        battle.Run(10);
        battle.Restart(); // by now everything is loaded
        var first = Looks();
        // From here on the test leaves as many traces as it can: second wave, full energy, lost
        // health and a joint skill under way.
        battle.NextWave();
        foreach (var hero in battle.Heroes.AllFighters!) hero!.SetMp(hero.MaxMp, false);
        battle.Run(50);
        // A single point is enough to make the bars of both sides deal with a loss.
        foreach (var fighter in battle.Scene.Battle.AllFighters) fighter.AddProp(EFightProp.Hp, -1);
        battle.Run(2);
        battle.Heroes.AddSP(3, false);
        battle.View.SkillView!.OnClickSkill(battle.Heroes.TeamFighter!, battle.Heroes.TeamFighter!.Data.FindSkill(900011)!, 1);
        battle.Run(60);
        var effects = Engine.Objects.Scene.All<BaseEffectView>();
        // Without effects on the field the check after the restart would hold for nothing.
        Assert.NotEmpty(effects);
        battle.Restart();
        // A destroyed view compares equal to null while the array still holds the object.
        // Assert.Null would look at the reference and fail.
        Assert.All(effects, static view => Assert.True(view == null));
        Assert.Equal(first, Looks());

        // Describes each image by parent, name, sprite, filling and opacity. One decimal is kept,
        // so 0.52 and 0.48 both read 0.5 and tiny differences do not count.
        string[] Looks()
        {
            while (battle.Scene.Frame < 20) battle.Run(1);
            // Frame 20 has been reached by now, so both pictures come from the same moment of
            // their fights.
            Transform[] roots = [battle.View.UiRoot!, Manager.BattleUsualRoot.Transform, Manager.TopBarRoot!.Transform];
            return [.. roots.SelectMany(static root => root.Node.GetAll<LumoImage>(Reach.Below))
                .Select(static image => $"{image.Transform.Parent!.Name}/{image.Name} {image.SpriteName} {image.FillAmount:0.0} {image.Color.A:0.0}").Order()];
        }
    }

    /// <summary>Areas and flames of the last wave would lie in the court of the next one.</summary>
    [Fact]
    public void Effects_of_a_wave_end_with_it()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        // Late enough for effects to lie on the field, which the check below then confirms.
        battle.RunUntil(() => battle.Scene.Frame > 200);
        var effects = Engine.Objects.Scene.All<BaseEffectView>();
        Assert.NotEmpty(effects);
        battle.NextWave();
        Assert.All(effects, static view => Assert.True(view == null));
    }

    [Fact]
    public void Who_runs_in_when_a_duel_starts_over_is_forgotten()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("duel")));
        var isRunning = false;
        battle.Scene.Hear<EntryRun>(ESceneObjectViewEvent.AwaitFighterRun, _ => isRunning = true);
        // The restart has to come while somebody is still on his way in, as only then is there a
        // run to forget.
        battle.RunUntil(() => isRunning);
        battle.Restart();
        battle.Run(2);
        // The manager may not keep an entry whose view has been destroyed.
        Assert.All(Manager.SceneObjects.Values, static view => Assert.True(view != null));
    }

    /// <summary>Figures go from hand to hand. Whatever holds them when a fight is given up, it stays there.</summary>
    [Fact]
    public void Nobody_comes_out_of_a_restart_as_a_statue()
    {
        const long freeze = 30511, stone = 30512;
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("five")));
        battle.Run(5);
        var first = Skins();
        // Zip stops at the shorter list, so just the first two heroes get an effect, one each.
        foreach (var (hero, effect) in battle.Heroes.AllFighters!.Zip((long[])[freeze, stone])) hero!.Effect.AddEffect(effect, hero.Uid, null, null);
        battle.Run(2);
        // The effects must have changed the materials, or the comparison after the restarts would
        // be worth nothing.
        Assert.NotEqual(first, Skins());
        // Figures are used again and may come to another fighter, so a changed one might turn up
        // only after several restarts.
        for (var i = 0; i < 3; i++)
        {
            battle.Restart();
            battle.Run(5);
            Assert.Equal(first, Skins());
        }
        // Asks for a value on all figures at once. A part that is no longer known as belonging to
        // its figure would keep its old value.
        CommonEffect.Instance.SetRoleBright(Manager.FighterRoot, true);
        Assert.All(Manager.FighterRoot.GetAll<SkinnedRenderer>(Reach.AllBelow), static part => Assert.Equal(1, Seen(part)));

        // One line for each part with team, place and material. The suffix of a copied material is
        // cut off, because a copy looks the same as its source.
        string[] Skins() => [.. battle.Scene.Battle.AllFighters.SelectMany(static fighter => Manager.GetSceneObject(fighter.Uid)!.Node.GetAll<SkinnedRenderer>(Reach.AllBelow)
            .Select(part => $"{fighter.TeamType} {fighter.PosIndex} {part.Material!.Name.Replace(" (Instance)", "")}")).Order()];

        static float Seen(Renderer part)
        {
            var values = new ShaderValues();
            // Reads what is set on the renderer itself, not what its material says.
            part.GetValues(values);
            return values.GetFloat("_ExcludeControlLight");
        }
    }

    [Fact]
    public void A_restart_does_not_need_its_transition()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        battle.Run(30);
        FPoolManager.Instance.DestroyPool(FPoolManager.DEFAULTPOOL); // as good as a bundle that is not there
        battle.Restart();
        battle.Run(10);
        // At least one frame must have been fought, so the restart did not get stuck for want of
        // its picture.
        Assert.InRange(battle.Scene.Frame, 1u, 15u);
    }

    /// <summary>A skip while the transition runs has ended the battle for good.</summary>
    [Fact]
    public void A_battle_that_has_ended_does_not_start_over()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        battle.Run(30);
        Manager.RestartGame(null, null);
        // The clock runs again while the transition is still on its way. The skip has to fall into
        // this gap.
        battle.RunUntil(() => Clock.Scale > 0);
        battle.Run(5);
        battle.Scene.Battle.SkipBattle();
        var world = battle.Scene;
        battle.Run(60);
        // The same scene must still be there after 60 frames: the restart that was asked for may
        // not put a new one in its place.
        Assert.Same(world, Manager.Scene);
        Assert.True(world.Battle.BattleOver);
        // The victory is told once, not a second time by the restart.
        Assert.Single(told, "won");
    }

    /// <summary>The scripts' last word on the fight before may come late.</summary>
    [Fact]
    public void Only_a_finished_fight_comes_to_rest()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        battle.Run(12);
        BattleManager.ShowFightPoseEnd();
        battle.Run(12);
        // 12 and 12 frames make 24: the late call must not cost the running fight a single one.
        Assert.Equal(24u, battle.Scene.Frame);
    }

    [Fact]
    public void A_second_call_for_the_teams_leaves_the_interface_alone()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        // The battle has begun and its interface is up, so this repeats a call that comes too
        // late.
        Manager.ShowBattleTeam();
        Assert.True(battle.View.UiRoot!.Node.Active);
    }

    /// <summary>Their stage is a download that this installation has not got.</summary>
    [Fact]
    public void A_battle_begins_without_its_stage()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("duel")));
        battle.Run(10);
        Assert.Equal(10u, battle.Scene.Frame);
        Assert.Null(Manager.SceneTemplate);
        // The missing stage is reported once, by its path. Taking the errors here also removes
        // them from the log.
        Assert.Single(battle.TakeErrors(), line => line.Contains(battle.Scene.Cfg!.ScenePath) && line.StartsWith("Error:"));
    }

    [Fact]
    public void The_teams_leave_also_out_of_sight()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        battle.Run(30);
        battle.Scene.Battle.SkipBattle();
        // From here no animation of the interface can help, and yet the result and the end have to
        // be told.
        battle.View.Node.Active = false;
        battle.Run(300);
        Assert.Equal(["won", "over"], told);
    }

    /// <summary>The player leaves the game while the battle loads, or while a hero has another shape.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_can_be_broken_off_at_any_moment(bool isFought)
    {
        var fight = ReadyFight.Parse(PlayedBattle.Fight("waves"));
        if (isFought)
        {
            battle.Begin(fight);
            battle.Run(30);
            var hero = battle.Heroes.AllFighters![0]!;
            hero.Effect.AddEffect(Shape, hero.Uid, null, null);
            battle.Run(30);
        }
        else
        {
            Manager.replyBattleData = fight;
            Manager.Init(null, 1, true, 0, 0, 0, "", 0);
            // After one frame the battle is still loading, which is the early moment for breaking
            // off.
            battle.Run(1);
        }
        // Throws away what was logged on the way here, as only the errors after the break count.
        battle.TakeErrors();
        BattleManager.Abort();
        // Gives whatever is still loading the time to arrive and find the battle gone.
        battle.Run(60);
        Assert.DoesNotContain(battle.TakeErrors(), static line => line.StartsWith("Error") || line.StartsWith("FighterView"));
        Assert.False(BattleManager.IsBattleRun);
    }

    /// <summary>What a lesson wants to do later must not call the controller back to life.</summary>
    [Fact]
    public void A_lesson_ends_with_its_battle()
    {
        Launcher.Inst.IsShowTeach = true;
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("stage")));
        Manager.battleGuideManager!.DoCustomGuide(-12);
        Manager.Destroy();
        // The lesson's later step would fall into these frames. If it asked for the controller, a
        // battle would seem to run again.
        battle.Run(10);
        Assert.False(BattleManager.IsBattleRun);
    }

    /// <summary>Its stage belongs to somebody else, so it stays after each battle.</summary>
    [Fact]
    public void A_controller_that_stays_is_ready_for_the_next_battle()
    {
        var duel = ReadyFight.Parse($$"""{ "sid": 3001, "seed": 5, "fight_type": 2, "atk_uid": 1, "def_uid": 2, "attacker_team": {{Heroes}}, "defender_team": {{Heroes}} }""");
        // The player is number 2 and so the defender of this duel, which puts him on the other
        // side. The stages after it must turn that back.
        LuaManager.Instance.GetLuaEnv()!.Run("function GetPlayerUid() return 2 end", "test");
        battle.Begin(duel, ownsStage: false);
        Assert.False(Manager.IsObserverLeft);
        var controller = Manager;
        End();

        var stage = ReadyFight.Parse(PlayedBattle.Fight("stage"));
        // The two stages follow each other with the same argument, and null stands for showing the
        // last fight again.
        foreach (var fight in (i_fight_arg?[])[stage, stage, null])
        {
            if (fight is null) battle.ShowLastFight(ownsStage: false);
            else battle.Begin(fight, ownsStage: false);
            Assert.Same(controller, Manager);
            Assert.True(Manager.IsObserverLeft);
            // Neither switch may be left on from the battle before.
            Assert.Equal((false, false), (Manager.isServerAutoBattle, Manager.IsAutoBattle));
            battle.Run(60);
            var fighters = battle.Scene.GetAllSceneObject().Select(static one => one.Uid).Order().ToArray();
            // The manager must know exactly the fighters of the present scene, and the two counts
            // below find figures or bars left over from the last one.
            Assert.Equal(fighters, Manager.SceneObjects.Keys.Order());
            Assert.Equal(fighters.Length, Manager.FighterRoot.GetAll<SceneObjectView>(Reach.AllBelow).Length);
            Assert.Equal(battle.Scene.Battle.AllFighters.Count, Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.AllBelow).Length);
            // An effect may be without a target, but one that has a target must belong to this
            // scene and not to an earlier one.
            Assert.All(Manager.Node.GetAll<BaseEffectView>(Reach.AllBelow), view => Assert.True(view.ViewTarget == null || view.ViewTarget.BindBattleTarget?.Scene == battle.Scene));
            End();
        }

        void End()
        {
            // An "over" from an earlier round would end the wait below at once.
            told.Clear();
            battle.Scene.Battle.SkipBattle();
            // Waits up to 600 frames for the closing word. The 40 frames after it leave time to
            // clear up.
            for (var i = 0; i < 600 && !told.Contains("over"); i++) battle.Run(1);
            battle.Run(40);
        }
    }

    [Fact]
    public void A_pet_that_the_stage_brings_is_not_given_twice()
    {
        Manager.BeginTestBattle(3001, true, [1010, 1020], null, null, 1, null, [90011]);
        var skills = battle.Scene.Battle.Attackers!.TeamFighter!.Data.Skills1;
        // The skill must be there at all, or the search for doubles would pass without the pet.
        Assert.Contains(skills, static skill => skill.Sid == 900111);
        Assert.Equal(skills.Length, skills.DistinctBy(static skill => skill.Sid).Count());
    }

    /// <summary>Nobody lies there any more who has fallen out of sight, and the camera sees the next scene.</summary>
    [Fact]
    public void Hidden_fighters_leave_nothing_behind()
    {
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("waves")));
        battle.Run(30);
        var foe = battle.Foes.AllFighters![0]!;
        var view = Manager.GetSceneObject<FighterView>(foe.Uid)!;
        var camera = GraphicsManager.Instance.MainCamera!;
        // Noted before anything is hidden, as the value that the camera must get back.
        var seen = camera.CullingMask;
        Manager.HideFighterRootItem(false);
        // The foe falls while nobody can see him, so his view has to catch up when the fighters
        // are shown again.
        foe.SetProp(EFightProp.Hp, 0, true, battle.Heroes.AllFighters![0], 0, true, null);
        battle.Run(60);
        Manager.HideFighterRootItem(true);
        Assert.False(view.Node.Active);

        // Hidden a second time, so that the battle ends in this state. The camera lives on and
        // must get its layers back from Destroy.
        Manager.HideFighterRootItem(false);
        Assert.NotEqual(seen, camera.CullingMask);
        Manager.Destroy();
        Assert.Equal(seen, camera.CullingMask);
    }

    [Fact]
    public void A_window_that_changes_its_size_shows_what_a_start_in_it_shows()
    {
        var narrow = Launcher.Inst.ScreenSize;
        Launcher.Inst.ScreenSize = new(1400, 720);
        var fight = ReadyFight.Parse(PlayedBattle.Fight("stage"));
        battle.Begin(fight);
        battle.Run(30);
        var wide = Seen();
        Launcher.Inst.ScreenSize = narrow;
        battle.Run(2);
        var changed = Seen();
        // The two sizes must give different pictures, or the comparison with a fresh start could
        // not fail.
        Assert.NotEqual(wide, changed);

        // The same fight begins again in the narrow window, and its picture is the measure for the
        // one that was resized.
        Manager.Destroy();
        battle.Begin(fight);
        battle.Run(30);
        Assert.Equal(changed, Seen());

        // Field of view and place of the first skill, one for the world and one for the interface,
        // as both follow the size of the window.
        static (float, Vector3) Seen() =>
            (VirtualCamera.All[0].FieldOfView, Manager.BattleUsualRoot.GetAll<SkillItem>(Reach.Below)[0].Transform.Position);
    }

    private static (ulong, uint, int, int) Replayed(i_fight_arg fight)
    {
        // The second argument depends on whether the record names defenders, as in a duel, or
        // leaves them to the stage.
        var scene = new BattleScene(fight, fight.defender_team.Count > 0) { IsWeb = true };
        // Stays at zeros if the fight never ends, which no comparison with a fight of two bouts
        // would accept.
        var end = default((ulong, uint, int, int));
        // Listening has to start before Run, since the end is raised within it and its values are
        // taken at that moment.
        scene.Hear(EBattleStateView.EndFight, () => end = (scene.StateHash(), scene.Frame, scene.GameOverState, scene.Battle.BoutCount));
        scene.InitCmd(fight.fight_cmd);
        HeadlessBattle.Run(scene);
        return end;
    }
}
