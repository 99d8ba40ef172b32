/*
 * Tries the controls around a "waves" battle: speed button, settings panel, skip button and
 * floating words. Opening the settings panel, by making its node active, sets Clock.Scale to 0,
 * but not while a great skill, a banner or darkness is still under way. Frames can be run while
 * the clock stands, so tests tell a stopped fight from a running one by Clock.Scale or by
 * Scene.Frame. The constructor starts a new battle for each case and Dispose ends it.
 */
using Game.Assets.Pools;
using Game.Cameras;

namespace Game.Tests.Battle;

/// <summary>Speed, pause, skip button and floating words.</summary>
public sealed class ControlPanelTests : IDisposable
{
    private readonly PlayedBattle battle = new(PlayedBattle.Fight("waves"));

    private static BattleManager Manager => BattleManager.Inst;

    private Transform Buttons => battle.View.Transform.Find("UIRoot/CommRoots/Content")!;

    public void Dispose() => battle.Dispose();

    /// <summary>Also when something hides the panel for a while.</summary>
    [Fact]
    public void The_battle_goes_on_as_fast_as_before_the_pause()
    {
        // Raises the speed to 1.5, so that going on at the default of 1 would be noticed at the
        // end.
        battle.Tap(Buttons.Find("SpeedBtn")!);
        var panel = battle.View.SettingView!;
        panel.Node.Active = true;
        battle.RunUntil(() => Clock.Scale == 0);
        panel.Node.Active = false;
        battle.Run(2);
        // The panel opens a second time after being hidden from outside. If it took a standing
        // clock for the speed to return to, the battle would stay at 0 after the restart click.
        panel.Node.Active = true;
        battle.Run(2);
        var frame = battle.Scene.Frame;
        panel.OnRestartClick();
        battle.Run(10);
        Assert.Equal(1.5f, Clock.Scale);
        Assert.True(battle.Scene.Frame > frame);
    }

    /// <summary>Its picture would lie over the panel, and stay for ever in a world that stands still.</summary>
    [Fact]
    public void A_panel_that_comes_during_a_great_skill_waits_for_its_end()
    {
        battle.View.ShowSpecialView("spine/pet/1", 0, 10);
        var panel = battle.View.SettingView!;
        panel.Node.Active = true;
        // Wait for the panel's content first; otherwise a scale of 1 below could simply mean that
        // it has not loaded yet.
        battle.RunUntil(() => panel.Transform.ChildCount > 0);
        battle.Run(2);
        Assert.Equal(1, Clock.Scale);
        battle.RunUntil(() => Clock.Scale == 0);
        // The panel holds the world through the clock alone; the manager's own pause flag stays
        // off.
        Assert.False(Manager.Pause);
    }

    /// <summary>The panels come back only when the blow has been seen, and that needs time.</summary>
    [Fact]
    public void A_panel_that_comes_between_banner_and_blow_waits_for_the_blow()
    {
        battle.View.Stage.Clear(0.3f);
        battle.Scene.Battle.StillFrameStart(battle.Heroes.AllFighters![0]!, 1, false);
        battle.RunUntil(() => !battle.View.Stage.IsPlaying);
        // Makes sure the test has hit the gap it is about: the banner is over, but the stage is
        // still cleared for the blow.
        Assert.True(battle.View.Stage.IsCleared);
        battle.View.SettingView!.Node.Active = true;
        battle.RunUntil(() => Clock.Scale == 0);
        Assert.False(battle.View.Stage.IsCleared);
    }

    /// <summary>While it waited for its panel, the fight would go on, perhaps into the dark between two waves.</summary>
    [Fact]
    public void The_first_pause_of_a_fight_stops_it_at_once()
    {
        Manager.SetPauseBtnState(0, 1, 1);
        var panel = battle.View.SettingView!.Transform;
        // The content loads while the panel is still hidden. Because it is ready, the next lines
        // can expect the clock to stop without a single frame in between.
        battle.RunUntil(() => panel.ChildCount > 0);
        panel.Node.Active = true;
        Assert.Equal(0, Clock.Scale);
        // The three numbers given above belong to buttons 1 to 3 in order: 0 hides the first, 1
        // shows the others.
        Assert.Equal([false, true, true], new[] { 1, 2, 3 }.Select(i => panel.Child(0).Find("node/tran/@_lumobtn_" + i)!.Node.Active));
    }

    /// <summary>The light comes back only while time goes on.</summary>
    [Fact]
    public void A_pause_in_the_dark_waits_for_the_light()
    {
        GraphicsManager.Instance!.UIEffRoot = new Node("Curtain").Add<UiRect>();
        var effect = GraphicsManager.Instance.Effect;
        effect.FadeOut(Color.Black, 0.1f, false, null);
        var panel = battle.View.SettingView!;
        battle.RunUntil(() => panel.Transform.ChildCount > 0);
        panel.Node.Active = true;
        // Far enough for the pause to have taken hold if the dark did not keep it back.
        battle.Run(10);
        Assert.Equal(1, Clock.Scale);
        effect.FadeIn(Color.Black, 0.1f, false, null);
        battle.RunUntil(() => Clock.Scale == 0);
        Assert.False(effect.IsFaded);
    }

    [Fact]
    public void A_guard_counts_from_nothing_in_each_fight()
    {
        // The constructor has already begun "waves"; that fight has to go before another can begin
        // in the same world.
        Manager.Destroy();
        battle.Begin(PlayedBattle.Fight("guard"));
        // The {0} takes the number of beaten foes, so one defeat gives "1 / 12" and a restart must
        // bring back "0 / 12".
        Manager.TopDescribe = "{0} / 12";
        var count = battle.View.Transform.Find("UIRoot/CommRoots/topDescribe/num")!.Node.Get<Label>()!;
        battle.Run(30);
        PlayedBattle.Beat(battle.Foes.AllFighters!.First(foe => foe is not null)!);
        battle.RunUntil(() => count.Text == "1 / 12");
        battle.Restart();
        Assert.Equal("0 / 12", count.Text);
    }

    [Fact]
    public void A_panel_that_never_came_stops_nothing()
    {
        // The pool is off just while the view is added, so its content never comes. It is switched
        // on again at once, as the rest of the battle uses the same pool.
        FPoolManager.Instance.isActive = false;
        _ = new Node("SettingView", battle.View.Transform).Add<BattleSettingView>();
        FPoolManager.Instance.isActive = true;
        var frame = battle.Scene.Frame;
        battle.Run(10);
        Assert.True(battle.Scene.Frame > frame);
    }

    [Fact]
    public void The_speed_button_knows_only_levels_with_a_speed_and_a_picture()
    {
        // No level has this index. The first tap must still give 1.5, and from there the button
        // goes round through 2 and 1.
        Manager.ExSpeedIndex = 7;
        Manager.IsBegin = false;
        var speeds = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            battle.Run(30);
            battle.Tap(Buttons.Find("SpeedBtn")!);
            speeds.Add(Clock.Scale);
        }
        Assert.Equal([1.5f, 2, 1, 1.5f], speeds);
    }

    /// <summary>A new bout sets the battle's time back, but not the wait.</summary>
    [Fact]
    public void The_skip_button_works_after_its_countdown()
    {
        battle.Run(100);
        battle.View.CommView!.ShowSkipBtn(true, 8);
        // Eight seconds at 30 frames each, so the wait ends 240 frames from now.
        var end = battle.Scene.Frame + 8 * 30;
        var count = Buttons.Find("SkipBtn/SkipTime")!;
        battle.Run(70);
        battle.NextWave();
        battle.Run(40);
        var left = (end - battle.Scene.Frame) / 30.0;
        // If the change of wave took no frames, 110 of the 240 are gone and 130 are left, about
        // 4.3 seconds; the label may then show 4.3 to 6.3. A countdown that began anew with the
        // wave would show more.
        Assert.InRange(double.Parse(count.Find("txtSkipBattle")!.Node.Get<Label>()!.Text), left, left + 2);
        battle.Tap(Buttons.Find("SkipBtn")!);
        // A tap during the countdown must do nothing; the same tap after it ends the battle.
        Assert.False(battle.Scene.Battle.BattleOver);
        battle.RunUntil(() => !count.Node.Active);
        battle.Tap(Buttons.Find("SkipBtn")!);
        Assert.True(battle.Scene.Battle.BattleOver);
    }

    [Fact]
    public void Words_fade_though_another_layer_closes()
    {
        var numbers = battle.View.Transform.Find("TipsRoots/DamageBar")!;
        // A second view of the same kind, destroyed while the word is still floating; the first
        // must go on clearing its own words.
        var other = new Node("Other", battle.View.Transform.Parent).Add<UiRect>().Node.Add<BattleTipsView>();
        battle.Run(5);
        battle.View.TipsView!.ShowDodgeTips(Manager.GetSceneObject<FighterView>(battle.Heroes.AllFighters![0]!.Uid), "");
        battle.RunUntil(() => numbers.ChildCount > 0);
        // Comes before the wait, as a number from a further blow would keep the count above zero.
        Manager.IsBegin = false;
        other.Node.Destroy();
        battle.Run(60);
        Assert.Equal(0, numbers.ChildCount);
    }

    /// <summary>Both come from one pool, and at double speed the word goes before it has faded.</summary>
    [Fact]
    public void A_number_after_a_word_is_seen_at_every_speed()
    {
        var numbers = battle.View.Transform.Find("TipsRoots/DamageBar")!;
        var hero = Manager.GetSceneObject<FighterView>(battle.Heroes.AllFighters![0]!.Uid);
        battle.Run(5);
        Manager.IsBegin = false;
        Clock.Scale = 2;
        battle.View.TipsView!.ShowDodgeTips(hero, "");
        battle.RunUntil(() => numbers.ChildCount > 0);
        // The word must be back in the pool before the number is asked for, so that the number can
        // get the very same object.
        battle.RunUntil(() => numbers.ChildCount == 0);
        battle.View.TipsView!.ShowTips(hero, 123, false);
        battle.Run(2);
        // Any transparency left over from the half-faded word would show here as a value below 1.
        Assert.Equal(1, numbers.Child(0).Node.Get<UiGroup>()!.Alpha);
    }
}
