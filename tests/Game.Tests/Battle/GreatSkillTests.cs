using Engine.Audio;
using Game.Audio;
using Game.Widgets.Images;
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>Skills for which the battle holds its breath, and the aim before them.</summary>
public sealed class GreatSkillTests : IDisposable
{
    private const float FarAway = 1000;
    private const long Stone = 30512;
    private const string Teams = """
        "attacker_team": [{ "fights": [{ "sid": 1010, "index": 1 }, { "sid": 1030, "index": 2 }], "combine_skill": [90001, 90002, 90003], "pet_skill": [90011, 90012] }],
        "defender_team": [{ "fights": [{ "sid": 2050, "index": 1 }, { "sid": 2010, "index": 2 }] }] }
        """;

    private PlayedBattle battle = null!; // not every case fights

    private static BattleManager Manager => BattleManager.Inst;

    private UiRect Interface => (UiRect)battle.View.Transform;

    /// <summary>A hundred seconds.</summary>
    private static Sound LongSound
    {
        get
        {
            var file = new byte[244];
            "RIFF"u8.CopyTo(file);
            (file[22], file[24], file[32]) = (1, 1, 2);
            return new(file);
        }
    }

    public void Dispose()
    {
        LumoRawImage.LoadLumoRawImage = null;
        battle?.Dispose();
    }

    /// <summary>Some skills have a still time in the tables and still begin no still frame.</summary>
    [Theory]
    [InlineData("pet", 3001, 19u)]
    [InlineData("joint", 3001, 19u)]
    [InlineData("joint", 3004, (uint)EBattleType.WorldBoss)]
    public void The_interface_comes_back_to_its_place(string kind, int stage, uint type)
    {
        battle = new($$"""{ "sid": {{stage}}, "seed": 3, "fight_type": {{type}}, {{Teams}}""");
        var caster = battle.Heroes.TeamFighter!;
        foreach (var skill in caster.Data.Skills1) skill.EventFrame![0].StaticTime = 0.5;
        Interface.AnchoredPosition = new(0.1f, 0.3f);
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        if (kind == "joint") battle.View.SkillView!.OnClickSkill(caster, caster.Data.FindSkill(900011)!, 1);
        battle.RunUntil(() => Interface.AnchoredPosition.Y > FarAway);
        battle.Run(80);
        Assert.Equal(new(0.1f, 0.3f), Interface.AnchoredPosition);
        Assert.Equal(0, battle.View.Transform.Find("TipsRoots/DamageBar")!.LocalPosition.X);
        Assert.All(Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.AllBelow), bar => Assert.True(bar.Node.Active || bar.BindSceneObject!.IsDie));
        Assert.False(Manager.Pause);
    }

    [Fact]
    public void Who_has_just_gone_out_falls_to_the_end_after_a_flight()
    {
        battle = new(PlayedBattle.Fight("waves"));
        foreach (var skill in battle.Heroes.TeamFighter!.Data.Skills1) skill.EventFrame![0].StaticTime = 3;
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        var foe = battle.Foes.AllFighters![0]!;
        var figure = Manager.GetSceneObject<FighterView>(foe.Uid)!.Node;
        PlayedBattle.Beat(foe);
        battle.View.SkillView!.OnClickSkill(battle.Heroes.TeamFighter!, battle.Heroes.TeamFighter!.Data.FindSkill(900011)!, 1);
        battle.RunUntil(() => Interface.AnchoredPosition.Y > FarAway);
        battle.RunUntil(() => Interface.AnchoredPosition.Y < FarAway);
        Assert.True(figure.Active);
        battle.Run(60);
        Assert.False(figure.Active);
    }

    [Fact]
    public void A_battle_that_is_left_during_a_flight_leaves_the_next_one_alone()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.RunUntil(() => Interface.AnchoredPosition.Y > FarAway);
        Manager.Destroy();
        battle.Begin(PlayedBattle.Fight("waves"));
        for (var i = 0; i < 100; i++)
        {
            Assert.Equal(Vector2.Zero, Interface.AnchoredPosition);
            battle.Run(1);
        }
    }

    [Theory]
    [InlineData("cast", 2)]
    [InlineData("focus", 3)]
    [InlineData("back", 3)]
    [InlineData("refused", 0)]
    public void Battle_and_sounds_go_on_after_an_aim(string end, long points)
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Heroes.AddSP(3, false);
        AudioManager.Instance.PlaySound(LongSound);
        battle.RunUntil(() => battle.Sound.Voices.Any(voice => voice.Sound.Length > 50));
        var sound = battle.Sound.Voices.First(voice => voice.Sound.Length > 50);
        battle.Aim(0, 2.5f);
        Assert.True(sound.Paused);
        var frame = battle.Scene.Frame;
        if (end == "refused") battle.Heroes.AddSP(-3, false);
        if (end == "back") Assert.True(battle.View.SkillView!.DropAim());
        if (end == "focus") battle.Input.Add(input => input.FocusChanged(false));
        else battle.Input.Release();
        battle.Run(20);
        Assert.Equal(end == "cast", sound.Paused);
        battle.Run(50);
        Assert.False(sound.Paused);
        Assert.True(battle.Scene.Frame > frame + 10);
        Assert.Equal(points, battle.Heroes.Sp);
    }

    [Fact]
    public void A_game_that_ends_right_after_a_joint_skill_ends_without_an_error()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Heroes.AddSP(3, false);
        battle.Aim(0, 2.5f);
        battle.Drop(1);
        battle.TakeErrors();
        var ended = battle;
        battle = null!;
        ended.Dispose();
        Assert.Empty(ended.TakeErrors());
    }

    /// <summary>Ten by five around the origin.</summary>
    [Theory]
    [InlineData(2, 1, 30, 1, 10, 1)]
    [InlineData(2, 1, 3, 2, 3, 2)]
    [InlineData(0, 0, 20, 10, 10, 5)]
    [InlineData(0, 0, -20, -10, -10, -5)]
    [InlineData(0, 0, 5000, 0, 10, 0)]
    [InlineData(12, 0, 12, 0, 10, 0)]
    public void A_target_lies_within_the_fight_area(float centreX, float centreZ, float x, float z, float heldX, float heldZ)
    {
        var held = new FightArea(Vector3.Zero, new(10, 5), new(centreX, 0, centreZ)).Hold(new(x, 0, z));
        Assert.Equal((heldX, heldZ), (held.X, held.Z));
    }

    /// <summary>The first aim picks a foe and is broken off; the second lands where nobody stands.</summary>
    [Theory]
    [InlineData(90001, 900011)]
    [InlineData(90004, 900041)]
    [InlineData(90005, 900051)]
    public void A_new_aim_forgets_the_old_target(int set, long skill)
    {
        battle = new(PlayedBattle.Fight("waves").Replace("[90001, 90002, 90003]", $"[{set}, 90002, 90003]"));
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        battle.Aim(2, 1.8f);
        battle.MoveTo(battle.Skills.Find("SkillCancel")!);
        battle.Run(2);
        battle.Drop(5);

        var hits = 0;
        battle.Scene.Battle.Hear<Deed>(EStatisticsEvent.DmgOut, deed => hits += deed.Skill?.Sid == skill ? 1 : 0);
        battle.Aim(0, -6.8f, -3.5f);
        battle.Drop(150);
        Assert.True(battle.Heroes.Sp < 3);
        Assert.Equal(0, hits);
    }

    /// <summary>Pressed before the pet flies, moved while it does.</summary>
    [Fact]
    public void Nobody_aims_while_the_interface_is_away()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Heroes.AddSP(3, false);
        battle.Run(20);
        battle.MoveTo(battle.Skills.Find("JointSkillGroup/0")!);
        battle.Run(1);
        battle.Input.Press();
        battle.Run(1);
        battle.Skills.Find("PetSkillGroup/0")!.Node.Get<PetSkillItem>()!.PlaySkillEffect();
        battle.Input.Move(600, 400);
        battle.Run(5);
        var cancel = battle.Skills.Find("SkillCancel")!.Node;
        Assert.False(cancel.Active || Manager.DisableClick);
        battle.Run(60);
        Assert.False(cancel.Active || Manager.Pause);
        battle.Drop(5);

        battle.Aim(0, 2.5f);
        Assert.True(cancel.Active && Manager.Pause);
        battle.Drop(20);
        Assert.Equal(2, battle.Heroes.Sp);
    }

    /// <summary>The picture of the other skill stays whole, until what it has set off has faded. Sparks tell of the pet.</summary>
    [Theory]
    [InlineData("nothing", 0, true)]
    [InlineData("still", 0, false)]
    [InlineData("joint", 30, false)]
    [InlineData("joint", 60, true)]
    [InlineData("great", 30, false)]
    [InlineData("joint and great", 24, false)]
    public void A_pet_flies_unless_another_skill_is_seen(string other, int frames, bool isFlying)
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Heroes.AddSP(3, false);
        battle.Run(20);
        var (pet, hero) = (battle.Skills.Find("PetSkillGroup/0")!.Node.Get<PetSkillItem>()!, battle.Heroes.AllFighters![2]!);
        if (other == "still") battle.Scene.Battle.StillFrameStart(hero, 0.5, false);
        if (other == "great") CastGreatSkill(hero);
        if (other.StartsWith("joint"))
        {
            battle.View.SkillView!.OnClickSkill(battle.Heroes.TeamFighter!, battle.Heroes.TeamFighter!.Data.FindSkill(900011)!, 1);
            battle.RunUntil(() => Manager.Pause);
            battle.RunUntil(() => !Manager.Pause);
        }
        if (other == "joint and great") hero.DispatchEvent(ESceneObjectViewEvent.SkillEnd, new FighterSkill(hero, hero.Data.Skills1.First(static skill => skill.SkillPos == ESkillType.MasterSkill)));
        battle.Run(frames);
        Assert.Equal(other == "still", battle.Scene.Battle.IsInStillFrame());
        battle.Scene.Battle.DispatchEvent(EBattleStateView.DoPetSkill, new TeamSkill(ETeamType.Attacker, pet.Data!));
        Assert.Equal(isFlying, BattleView.BattleViewPause);
        Assert.Equal(isFlying, !pet.m_SparksObj!.Active);
    }

    /// <summary>Its picture may come before or after that.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_sign_of_a_great_skill_that_is_broken_off_goes_with_it(bool isSeen)
    {
        Action arrive = static () => { };
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(5);
        var (hero, sign) = (battle.Heroes.AllFighters![2]!, battle.Skills.Find("SkillShow")!.Node);
        LumoRawImage.LoadLumoRawImage = (_, image, done) => arrive = () => done(image);
        CastGreatSkill(hero);
        if (isSeen) arrive();
        Assert.Equal(isSeen, sign.Active);
        hero.Effect.AddEffect(Stone, hero.Uid, null, null);
        battle.Run(2);
        if (!isSeen) arrive();
        Assert.False(sign.Active);
    }

    /// <summary>Switched by hand, the badges tell the same as the battle does.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(20, false)]
    public void A_tap_switches_one_joint_skill_and_a_short_drag_none(int way, bool isTap)
    {
        battle = new(PlayedBattle.Fight("waves").Replace("[90011, 90012]", "[]"));
        Manager.SetAutoJointSkillOpen(true);
        foreach (var slot in (int[])[0, 1])
        {
            battle.Run(5);
            battle.RunUntil(() => Interface.AnchoredPosition.Y < FarAway); // the first skill comes by itself
            battle.MoveTo(battle.Skills.Find("JointSkillGroup/" + slot)!);
            battle.Run(1);
            battle.Input.Press();
            battle.Run(1);
            battle.Input.Move(Pointer.Position.X, Pointer.Position.Y + way);
            battle.Run(1);
            battle.Drop(1);
            CheckSwitches(isTap ? slot + 1 : 0);
        }
        battle.NextWave();
        CheckSwitches(isTap ? 2 : 0);

        void CheckSwitches(int automatic)
        {
            for (var place = 0; place < 3; place++)
            {
                var badges = battle.Skills.Find($"JointSkillGroup/{place}/Brief/ReleaseMode")!;
                Assert.Equal((place < automatic, place >= automatic), (badges.Find("Auto")!.Node.Active, badges.Find("Manual")!.Node.Active));
            }
            battle.Run(2);
            Assert.Equal(automatic, battle.Scene.Battle.GetAutoGhostSkillDatas(ETeamType.Attacker).Count(static one => one.isAuto));
        }
    }

    private void CastGreatSkill(Fighter hero)
    {
        hero.SetMp(hero.MaxMp, false);
        battle.RunUntil(() =>
        {
            battle.View.SkillView!.OnClickMasterSkill(hero);
            return hero.RunningBehavior is SkillBehavior { Data.SkillPos: ESkillType.MasterSkill };
        });
    }

    /// <summary>A lesson holds the fight and asks for a joint skill; the aim's end lets it go on.</summary>
    [Fact]
    public void One_may_aim_while_a_lesson_holds_the_fight()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        Manager.Pause = true;
        battle.Aim(0, 2.5f);
        Assert.True(BattleView.BattleViewPause);
        battle.Drop(1);
        Assert.False(Manager.Pause);
    }

    /// <summary>The next wave would begin with it.</summary>
    [Fact]
    public void Nothing_is_cast_between_two_waves()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        foreach (var foe in battle.Foes.AllFighters!) PlayedBattle.Beat(foe!);
        battle.RunUntil(() => battle.Scene.Battle.WaitNextBattle);
        battle.Tap(battle.View.SkillView!.GetSkillItem(1010)!.Transform);
        battle.Run(10);
        battle.Aim(0, 2.5f);
        Assert.False(Manager.Pause);
        battle.Drop(5);
        Assert.DoesNotContain(battle.Scene.Cmd.GetPlayerAllAction(), static order => order is UseSkillCmd);
    }

    [Fact]
    public void Each_fight_is_aimed_on_its_own_ground()
    {
        battle = new(PlayedBattle.Fight("waves").Replace("[90001, 90002, 90003]", "[90004, 90002, 90003]"));
        battle.Run(10);
        var hill = new Node("hill") { Transform = { Position = new(0, 0.5f, 0) } }.Transform;
        Scene.First<BattleSceneController>()!.Collide = hill;
        battle.Restart();
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        battle.Aim(0, 0);
        var aimed = Manager.FighterRoot.Transform.Find("SkillScopeBar/fx_skill_effect_rectangle")!.Position;
        Assert.True(JointSkillItem.IntersectionOfRayAndFace(Camera.Main!.ScreenToRay(Pointer.Position), Vector3.UnitY, hill.Position, out var expected));
        Assert.Equal(expected.Z, aimed.Z, 0.05f);
        battle.Drop(5);
    }

    /// <summary>A picture that shows another ground than the marks would be worse than none.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    [InlineData(-60)]
    public void Who_stands_in_the_drawn_rectangle_is_marked(double angle)
    {
        battle = new(PlayedBattle.Fight("waves").Replace("[90001, 90002, 90003]", "[90004, 90002, 90003]"));
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        var row = ConfigManager.Instance.GetConfigFromDic<battle_skill_cfg>(900041)!;
        typeof(battle_trigger_data_cfg).GetField("RelativeAngle")!.SetValue(row.AI!.TriggerData[0], angle);
        var foe = battle.Foes.AllFighters![0]!;
        var scope = battle.View.fighterSkillView!;
        battle.Aim(0, 0);
        var shape = Manager.FighterRoot.Transform.Find("SkillScopeBar/fx_skill_effect_rectangle")!;
        var (long_, short_) = ((float)Math.Max(row.AttackHeight, row.AttackWidth), (float)Math.Min(row.AttackHeight, row.AttackWidth));
        var way = row.AttackHeight > row.AttackWidth ? Vector3.UnitX : Vector3.UnitZ;
        var across = row.AttackHeight > row.AttackWidth ? Vector3.UnitZ : Vector3.UnitX;
        Assert.True(IsMarked(way * (long_ - 0.1f)));
        Assert.False(IsMarked(across * (short_ + (float)foe.Size + 0.1f)));
        battle.Input.Add(input => input.FocusChanged(false));
        battle.Run(2);

        bool IsMarked(Vector3 inShape)
        {
            var place = shape.Position + Vector3.Transform(inShape, shape.Rotation);
            foe.SetPos(new(place.X, 0, place.Z), true);
            scope.HideAllXuanzhongEffect();
            scope.SetSkillScope(battle.Heroes.TeamFighter, shape.Position, battle.Heroes.TeamFighter!.Data.FindSkill(900041), battle.Skills.Find("JointSkillGroup/0")!.Node.Get<JointSkillItem>());
            var marks = shape.Parent!.Find("xuanzhongRoot")!;
            var at = Manager.GetSceneObject(foe.Uid)!.Transform.Position;
            return Enumerable.Range(0, marks.ChildCount).Any(i => marks.Child(i).Node.Active && Vector3.Distance(marks.Child(i).Position, at) < 0.01f);
        }
    }
}
