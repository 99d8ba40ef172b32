/*
 * Plays sample fights through PlayedBattle and checks what the interface shows of them: health
 * bars, floating numbers, skill cards, aiming, target choice, drops and the idle-screen entrance.
 * A test puts its battle into the shared field, finds nodes by their path below the view, steps
 * frames with Run or RunUntil and compares the nodes with the state of the fight. What a test does
 * often shows only some frames later, so the order of steps and checks matters. Manager is the
 * controller behind the same battle, and Dispose ends that battle after the test.
 */
using Game.Assets.Pools;
using Game.Effects.Small;
using Game.Widgets.Texts;
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

public sealed class BattleInterfaceTests : IDisposable
{
    /// <summary>
    /// Filled in the first line of each test. Dispose uses it without a check, so nothing that can
    /// fail should come before that assignment.
    /// </summary>
    private PlayedBattle battle = null!;

    private static BattleManager Manager => BattleManager.Inst;

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Bars_and_numbers_follow_the_battle_and_rest_with_it()
    {
        battle = new(PlayedBattle.Fight("five"));
        var numbers = battle.View.Transform.Find("TipsRoots/DamageBar")!;
        // Numbers come and go, so a count at the end would say nothing. The peak is taken after
        // each single frame.
        var most = 0;
        while (!battle.Scene.Battle.BattleOver)
        {
            battle.Run(1);
            most = Math.Max(most, numbers.ChildCount);
            if (battle.Scene.Frame % 20 == 0) CompareBars();
            // Frame 60 is also a multiple of 20, so the bars are compared once more before the
            // resting check stops the battle.
            if (battle.Scene.Frame == 60) AssertResting();
        }
        Assert.InRange(most, 10, 80);
        // The fight is over here. These frames only let the last numbers fade out, after which
        // none may be left under the bar.
        battle.Run(90);
        Assert.Equal(0, numbers.ChildCount);
    }

    [Theory]
    [InlineData(true, false, false)]
    [InlineData(true, true, false)]
    [InlineData(false, false, true)]
    [InlineData(false, true, true)]
    public void The_number_of_an_own_loss_is_red_and_smaller(bool isHero, bool isCritical, bool isPale)
    {
        // The expected paleness depends on the side alone: false for both hero rows, true for both
        // foe rows. A critical hit only changes which of the two text nodes is looked at.
        battle = new(PlayedBattle.Fight("waves"));
        var team = isHero ? battle.Heroes : battle.Foes;
        battle.View.TipsView!.ShowTips(Manager.GetSceneObject<FighterView>(team.AllFighters![0]!.Uid), 10, isCritical);
        var numbers = battle.View.Transform.Find("TipsRoots/DamageBar")!;
        battle.RunUntil(() => numbers.ChildCount > 0);
        var text = numbers.Child(0).Find(isCritical ? "CriText" : "NormalText")!.Node.Get<LumoText>()!;
        // Green above 0.6 counts as pale. A foe's number must have a scale of exactly 1, a hero's
        // any other.
        Assert.Equal(isPale, text.Color.G > 0.6f);
        Assert.Equal(isPale, numbers.Child(0).LocalScale.X == 1);
    }

    [Fact]
    public void No_number_of_the_old_fight_hangs_over_the_new_one()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(30);
        var numbers = battle.View.Transform.Find("TipsRoots/DamageBar")!;
        // The odd value is a mark: it lets Old tell this number from those of the fight itself, by
        // its text "-77777".
        battle.View.TipsView!.ShowTips(Manager.GetSceneObject<FighterView>(battle.Heroes.AllFighters![0]!.Uid), 77777, false);
        battle.RunUntil(() => Old() != null);
        Manager.RestartGame(null, null);
        // The restart takes some frames. Frame 0 means that the new scene is in place, and only
        // then is the old number looked at.
        battle.RunUntil(() => battle.Scene.Frame == 0);
        // The node may still be there, but its group must be fully transparent.
        Assert.Equal(0, Old()!.Alpha);

        // Searches anew at each call, because the children change from frame to frame. A number
        // whose NormalText is off is passed over, and null means that no marked number is there.
        UiGroup? Old() => Enumerable.Range(0, numbers.ChildCount).Select(numbers.Child)
            .FirstOrDefault(static number => number.Find("NormalText")!.Node is { Active: true } text && text.Get<LumoText>()!.Text == "-77777")?.Node.Get<UiGroup>();
    }

    [Fact]
    public void The_flame_in_the_chest_shrinks_with_the_health_and_goes_out_with_the_hero()
    {
        battle = new(PlayedBattle.Fight("waves"));
        var heroes = battle.Heroes.AllFighters!;
        float Flame(int hero) => Manager.GetSceneObject<FighterView>(heroes[hero]!.Uid)!.Loaded!.Get<HealthScale>()!.Part!.LocalScale.X;
        // Multiplying before dividing matters with whole numbers: of 1000 health, 1000 * 6 / 10
        // takes 600 and leaves 0.4 of a full bar, where 6 / 10 on its own would be 0.
        heroes[0]!.AddProp(EFightProp.Hp, -heroes[0]!.Data[EFightProp.MaxHp] * 6 / 10);
        PlayedBattle.Beat(heroes[1]!);
        battle.Run(15);
        // The wounded hero's flame must be clearly smaller but still burning, and that of the
        // beaten hero as good as gone.
        Assert.InRange(Flame(0), 0.4f, 0.7f);
        Assert.InRange(Flame(1), 0, 0.01f);
    }

    /// <summary>Before that a tap does nothing.</summary>
    [Fact]
    public void A_card_casts_its_master_skill_as_soon_as_there_is_energy_for_it()
    {
        battle = new(PlayedBattle.Fight("waves"));
        var hero = battle.Scene.Battle.Attackers!.AllFighters![0]!;
        var casts = 0;
        // SkillStart is raised for other skills too, so only those in the master position are
        // counted. Arguments of another form add 0.
        hero.AddEvent(ESceneObjectViewEvent.SkillStart, args => casts += args is [_, SkillBehavior { Data.SkillPos: ESkillType.MasterSkill }, ..] ? 1 : 0);
        var card = Manager.BattleUsualRoot.Transform.Find("battleskillprefab/root/Group/0/root/card/IconMask/Click")!;
        battle.Tap(card);
        battle.Run(30);
        Assert.Equal(0, casts);

        // Full energy is given directly, then 20 frames pass so that the card can take notice
        // before the second tap.
        hero.SetMp(hero.MaxMp, false);
        battle.Run(20);
        battle.Tap(card);
        battle.Run(30);
        Assert.Equal(1, casts);
        // Energy below the maximum shows that the cast was also paid for.
        Assert.True(hero.Mp < hero.MaxMp);
    }

    /// <summary>The battle holds its breath while the player aims, and nothing is cast over the cancel sign.</summary>
    [Theory]
    [InlineData(2.5f, true, 2.5)]
    [InlineData(40f, true, 5)]
    [InlineData(2.5f, false, 0)]
    public void A_joint_skill_lands_where_it_is_dropped(float x, bool isCast, double landed)
    {
        battle = new(PlayedBattle.Fight("waves"));
        var team = battle.Scene.Battle.Attackers!;
        // Three points are given, of which a cast uses one. That is why 2 are expected after a
        // cast and all 3 after a cancel.
        team.AddSP(3, false);
        battle.Run(20);
        var skills = battle.View.Transform.Find("UIRoot/SkillsRoots")!;
        battle.MoveTo(skills.Find("JointSkillGroup/0")!);
        // Moving, pressing and dragging are kept in separate frames, so that the interface meets
        // them one after the other as it would with a real finger.
        battle.Run(1);
        battle.Input.Press();
        battle.Run(1);
        // Aims at a spot on the ground, given in world units. A drop at 2.5 lands at 2.5, one at
        // 40 is held back to 5, and a cancelled one leaves the target at 0.
        var ground = Camera.Main!.WorldToScreen(new(x, 0, 0));
        battle.Input.Move(ground.X, ground.Y);
        battle.Run(2);
        var frame = battle.Scene.Frame;
        battle.Run(30);
        // Thirty frames of the game have gone by, but the battle's own frame count must not have
        // moved while the finger is down.
        Assert.Equal(frame, battle.Scene.Frame);
        if (!isCast) battle.MoveTo(skills.Find("SkillCancel")!);
        battle.Run(2);
        battle.Input.Release();
        battle.Run(60);
        // After the release the battle must go on, whether the skill was cast or cancelled.
        Assert.True(battle.Scene.Frame > frame);
        Assert.Equal(isCast ? 2 : 3, team.Sp);
        Assert.Equal(landed, team.TeamFighter!.Data.FindSkill(900011)!.TargetPos.x, 1e-3);
    }

    /// <summary>Whenever a script asks: also at once, from a node that was off, and for somebody else meanwhile.</summary>
    [Theory]
    [InlineData("later")]
    [InlineData("at once")]
    [InlineData("from a node that was off")]
    [InlineData("for a second caster")]
    public void A_target_is_chosen_by_a_tap_on_its_figure(string opened)
    {
        battle = new(PlayedBattle.Fight("waves"));
        var caster = battle.Scene.Battle.Attackers!.AllFighters![0]!;
        var foe = Manager.GetSceneObject<FighterView>(battle.Scene.Battle.Defenders!.AllFighters![2]!.Uid)!;
        var node = new Node("Picker", battle.View.Transform) { Active = opened != "from a node that was off" };
        var picker = node.Add<SuperSlectView>();
        // Without these frames the picker is asked in the very frame in which it was added, before
        // it has been updated once.
        if (opened != "at once") battle.Run(2);
        // The fight stands still from here, so the foe cannot walk away or fall before the tap.
        Manager.IsBegin = false;
        var chosen = new List<long>();
        if (opened == "for a second caster")
        {
            var other = battle.Scene.Battle.Attackers!.AllFighters![1]!;
            // This first request is replaced by the one below. Both write into the same list, so
            // an answer to each would show up as a second entry.
            picker.ShowSuper(other, other.Data.Skills1[0], chosen.Add);
            battle.Run(5);
        }
        picker.ShowSuper(caster, caster.Data.FindSkill(101021)!, chosen.Add);
        battle.Run(30);
        battle.Tap(foe.ChestPoint!);
        Assert.Equal([foe.BindBattleTarget!.Uid], chosen);
        // What made the figure sensitive to taps must be gone after the choice, and no fighter's
        // view may be left detached from its animation.
        Assert.Empty(foe.Node.GetAll<Engine.Physics.HitBox>());
        Assert.All(Manager.SceneObjects.Values.OfType<FighterView>(), view => Assert.NotEqual(FighterView.FollowsNothing, view.IsAnimPos));
    }

    /// <summary>Three things lie where it stood, then they fly side by side into the box, which lights up.</summary>
    [Fact]
    public void A_beaten_foe_drops_what_flies_into_the_box()
    {
        battle = new(PlayedBattle.Fight("waves"));
        var screen = battle.View.Transform.Parent!;
        var box = new Node("@_obj_box", screen).Add<UiRect>();
        box.AnchoredPosition = new(-400, -200);
        var ground = new Node("Drops", screen).Add<UiRect>();
        var drops = ground.Node.Add<AfkShowDropEff>();
        // what has been loaded before comes in the same frame for all three
        var loaded = 0;
        foreach (var row in (long[])[14, 15, 16, 18, 19])
            FPoolManager.Instance.LoadObjectFromPool(ConfigManager.Instance.GetConfigFromDic<fight_effect_cfg>(row)!.Path, screen, (_, _) => loaded++, "Default");
        battle.RunUntil(() => loaded == 5);
        drops.SetData(true, true, true);
        var beaten = 0;
        foreach (var foe in battle.Scene.Battle.Defenders!.AllFighters!) foe!.AddEvent(ESceneObjectViewEvent.Die, _ => beaten++);
        while (beaten == 0) battle.Run(1);
        // Stopping at the first death keeps later ones from adding to the drops that are counted
        // below.
        Manager.IsBegin = false;
        Transform[] Lying() => [.. Enumerable.Range(0, ground.ChildCount).Select(ground.Child)];
        battle.RunUntil(() => ground.ChildCount == 3);
        // Single after Distinct demands that the three share one and the same position.
        var place = Assert.Single(Lying().Select(drop => drop.LocalPosition).Distinct());
        battle.RunUntil(() => Lying().All(drop => drop.Name.StartsWith("ui_trail")));
        // Side by side means about 30 units apart: with the place at 100, trails at 70, 100 and
        // 130 give -1, 0 and 1. They are sorted because the order of the children does not matter.
        Assert.Equal([-1, 0, 1], Lying().Select(trail => MathF.Round((trail.LocalPosition.X - place.X) / 30)).Order());
        Assert.False(box.Child(0).Node.Active);
        battle.RunUntil(() => ground.ChildCount == 0);
        Assert.True(box.Child(0).Node.Active);
    }

    /// <summary>The one who enters alone has the speed of before, everybody else moves, and numbers float.</summary>
    [Fact]
    public void After_an_entrance_on_the_idle_screen_the_battle_goes_on()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(30);
        var hero = battle.Heroes.AllFighters![1]!;
        typeof(Config).GetField("id")!.SetValue(hero.Data.Cfg, 114200000);
        var view = Manager.GetSceneObject<FighterView>(hero.Uid)!;
        // A speed of his own, by which the value that PlayQelAniStart returns can be recognised as
        // this hero's.
        view.SpeedAnim = 1.5f;
        float[] Speeds() => [.. battle.Scene.Battle.AllFighters.Select(static one => Manager.GetSceneObject<FighterView>(one.Uid)!.SpeedAnim)];
        var speeds = Speeds();
        var drops = new Node("Drops", battle.View.Transform.Parent).Add<UiRect>().Node.Add<AfkShowDropEff>();
        var speed = drops.PlayQelAniStart();
        battle.Run(10);
        Assert.Equal((1.5f, true, false), (speed, Manager.Pause, battle.View.Node.Active));
        // The end needs the speed that the start returned. Afterwards each fighter must have the
        // speed noted before the entrance.
        drops.PlayQelAniEnd(speed);
        Assert.Equal(speeds, Speeds());
        Assert.Equal((false, false, true), (Manager.Pause, BattleView.BattleViewPause, battle.View.Node.ActiveInScene));
    }

    /// <summary>While the world stands still the interface costs nothing. A file that arrives late may disturb one measure.</summary>
    private void AssertResting()
    {
        Manager.IsBegin = false;
        // Movements that are still under way get 120 frames to run out before anything is
        // measured.
        battle.Run(120);
        Assert.Equal(0, Allocations.Least(() => battle.Run(5)));
        // Without this the caller's loop would wait for the end of a battle that stands still.
        Manager.IsBegin = true;
    }

    private static void CompareBars()
    {
        foreach (var bar in Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.Below))
        {
            // Only living fighters with plain health are compared. A guard or virtual health also
            // takes up room on the bar, so the simple ratio would not hold for them.
            if (bar.BindSceneObject is not { IsDie: false, Data: { } data } || data[EFightProp.EffGuardTotal] > 0 || data[EFightProp.VirtualHpMax] > 0) continue;
            // A top bar has two looks, and the slider of the one that is switched on is read.
            var look = bar.Transform.Find("root/BarAtk")!.Node.Active ? "root/BarAtk" : "root/BarDef";
            // The cast must come before the division: 450 of 1000 is 0.45, but 0 in whole numbers.
            Assert.Equal((float)data[EFightProp.Hp] / data[EFightProp.MaxHp], bar.Transform.Find(look + "/HpSlider")!.Node.Get<Slider>()!.Value, 1e-3f);
        }
    }
}
