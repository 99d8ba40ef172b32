/*
 * Checks when a fighter may cast, what a new cast does to a running one, and how a cast out of
 * reach turns into a run first. DoSkillEffect.Do returns null for a refused cast; otherwise an
 * effect stands for the cast while the hero runs, and it is gone once the skill behaviour has
 * begun. The tests steer this through the skill's row, the fighter's states and the distance on
 * the x axis, then look at the effects held and the behaviour that is ready or running.
 */
namespace Battle.Tests.Effects;

public sealed class CastEffectTests
{
    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    private SkillData First => Hero.Data.Skills1[0];

    private SkillData Second => Hero.Data.Skills1[1];

    /// <summary>
    /// Hero and foe start 10 apart, far out of reach, so a cast stays pending as an effect unless a
    /// test moves the hero closer. Set comes after SetSkills because it needs the skills to exist.
    /// </summary>
    public CastEffectTests()
    {
        Hero.SetMp(1000, false);
        Hero.Data.SetSkills([10ul, 11]);
        arena.Place(Hero, -5).Place(arena.Foe, 5).Run(2);
        Set(First, new { Priority = 5L });
        Set(Second, new { Priority = 5L });
    }

    /// <summary>The smaller number is the more important one.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(3, true)]
    [InlineData(7, false)]
    public void A_running_cast_gives_way_to_one_that_is_as_important(long priority, bool replaces)
    {
        Assert.NotNull(DoSkillEffect.Do(Hero, First.Sid));
        // The same skill doesn't replace itself while it is pending, although its priority equals
        // its own.
        Assert.Null(DoSkillEffect.Do(Hero, First.Sid));
        Set(Second, new { Priority = priority });
        Assert.Equal(replaces, DoSkillEffect.Do(Hero, Second.Sid) != null);
        var running = Assert.IsType<DoSkillEffect>(Assert.Single(Hero.Effect.AllEffects.Values));
        Assert.Equal(replaces ? Second.Sid : First.Sid, running.SkillSid);
    }

    [Theory]
    [InlineData(EFightState.Down, false, true)]
    [InlineData(EFightState.Dizz, false, false)]
    [InlineData(EFightState.Disappear, false, true)]
    [InlineData(EFightState.Silent, true, true)]
    public void States_forbid_casts(EFightState state, bool active, bool passive)
    {
        Hero.AddState(state);
        Assert.Equal(active, DoSkillEffect.Do(Hero, First.Sid) != null);
        // Where the active cast was allowed, as under Silent, its effect is still there. It has to
        // go so that the passive cast is judged by the state alone.
        Hero.Effect.ClearAll(false);
        Assert.Equal(passive, DoPassiveSkillEffect.Do(Hero, First.Sid) != null);

        // CastInControl lifts the ban of Down and Dizz but not that of Disappear.
        Set(First, new { CastInControl = true });
        Assert.Equal(state != EFightState.Disappear, DoSkillEffect.Do(Hero, First.Sid) != null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_dead_cast_only_what_lets_them(bool castInDie)
    {
        Set(First, new { CastInDie = castInDie });
        Hero.IsDie = true;
        Assert.Equal(castInDie, DoSkillEffect.Do(Hero, First.Sid) != null);
    }

    [Fact]
    public void A_skill_without_its_row_is_not_cast()
    {
        First.Cfg = null;
        Assert.Null(DoSkillEffect.Do(Hero, First.Sid));
        Assert.Null(DoPassiveSkillEffect.Do(Hero, First.Sid));
    }

    /// <summary>The skill reaches 1.2, and both bodies have a radius of 0.5.</summary>
    [Theory]
    [InlineData(3.4, false, "cast")]
    [InlineData(3.2, false, "run")]
    [InlineData(3.2, true, "")]
    [InlineData(3.4, true, "cast")]
    public void Who_is_too_far_away_runs_first(double x, bool isCharging, string expected)
    {
        // The foe stands at 5, so 3.4 leaves a gap of 1.6, which is in reach, and 3.2 one of 1.8,
        // which is not. A charging hero can't start a run and so readies nothing, but he still
        // casts when he is near enough.
        arena.Place(Hero, x);
        if (isCharging) Hero.AddState(EFightState.Charge);
        var heard = new Heard().On(arena.Scene.Battle, EBattleStateView.ChangeFight);
        DoSkillEffect.Do(Hero, First.Sid);
        Assert.Equal("ChangeFight(Attacker)", heard.Text);
        Assert.Equal(expected, Hero.ReadyOrRunningDoBehavior switch
        {
            SkillBehavior => "cast",
            RushToNearestFrontBehavior => "run",
            _ => "",
        });
    }

    /// <summary>The end of the old cast sets off a third one, which takes the place of the second before that runs.</summary>
    [Fact]
    public void A_replaced_cast_sends_nobody_running()
    {
        arena.Place(Hero, 4);
        DoSkillEffect.Do(Hero, First.Sid);
        // The first skill is running by now. Moving the hero back to -5 means that the second one
        // would need a run.
        arena.Run(2).Place(Hero, -5);
        Assert.IsType<SkillBehavior>(Hero.RunningBehavior);
        // Stopping the old behaviour empties the container in the middle of the replacement. The
        // second cast must notice that its effect is gone and not order the run after all.
        Hero.ObjBehavior.AddEvent(ESceneObjectViewEvent.StopBehavior, _ => Hero.Effect.ClearAll(false));
        DoSkillEffect.Do(Hero, Second.Sid);
        Assert.IsNotType<RushToNearestFrontBehavior>(Hero.ReadyOrRunningDoBehavior);
    }

    [Fact]
    public void A_cast_begins_when_the_run_ends()
    {
        DoSkillEffect.Do(Hero, First.Sid);
        arena.Run(30);
        Assert.IsType<RushToNearestFrontBehavior>(Hero.RunningBehavior);
        Assert.Single(Hero.Effect.AllEffects.Values);
        arena.Run(50);
        Assert.IsType<SkillBehavior>(Hero.RunningBehavior);
        Assert.Empty(Hero.Effect.AllEffects.Values);
        // 1.7 is the reach of 1.2 plus one radius of 0.5: the run stops as soon as the skill can
        // hit.
        Assert.InRange(arena.Foe.Trans.Pos.x - Hero.Trans.Pos.x, 0, 1.7);
    }

    [Fact]
    public void A_target_that_is_gone_on_arrival_is_not_attacked()
    {
        DoSkillEffect.Do(Hero, First.Sid);
        arena.Run(30);
        arena.Foe.AddState(EFightState.CannotBeSelected);
        // Together 90 frames, more than the 80 after which the undisturbed cast above has begun.
        arena.Run(60);
        Assert.IsNotType<SkillBehavior>(Hero.RunningBehavior);
        Assert.Empty(Hero.Effect.AllEffects.Values);
    }

    /// <summary>In each frame of the way once; the last ones are in reach already.</summary>
    [Fact]
    public void Who_dies_on_the_way_pays_for_nothing()
    {
        for (var frame = 1; frame < 75; frame++)
        {
            // A new arena for each frame, as a dead hero can't be used again.
            var other = new Arena(1, 1);
            var hero = other.Hero;
            hero.SetMp(1000, false);
            hero.Data.SetSkills([11ul]);
            var skill = hero.Data.Skills1[0];
            // Gives the skill a still frame, so that StillTurn would betray a cast that had begun.
            // The mana cost is left as it is for the same reason.
            skill.EventFrame![0].StaticTime = 0.5;
            skill.lstPositionFighter.Add(other.Foe);
            other.Place(hero, -5).Place(other.Foe, 5).Run(2);
            DoSkillEffect.Do(hero, skill.Sid);
            other.Run(frame);
            // Once the hero has arrived the skill itself runs, and dying then is another case.
            if (hero.RunningBehavior is not RushToNearestFrontBehavior) break;
            hero.Data[EFightProp.Hp] = 0;
            other.Run(3);
            // The frame stands on both sides just to show up in the message of a failure.
            Assert.Equal((frame, 1000, 0), (frame, hero.Mp, other.Scene.Battle.StillTurn));
            Assert.IsType<DeadBehavior>(hero.RunningBehavior);
        }
    }

    /// <summary>Stunned and freed again, in each frame of the way once.</summary>
    [Fact]
    public void Who_is_interrupted_on_the_way_strikes_all_the_same()
    {
        var stun = Buffs.Of(500, ESkillEffectType.EffAtkDown, [], new { ImpactType = EffectType.Subtract, LastParameter = (double[])[2.0] });
        for (var frame = 1; frame <= 30; frame++)
        {
            var scene = Fights.Started(Fights.Of(900, [Strikers()], [Strikers()])).RunFrames(frame);
            var hero = scene.Battle.Attackers!.ArrayAll![0];
            hero.Give(stun, scene.Battle.Defenders!.ArrayAll![0]);
            hero.Effect.ClearEffectType(EffectType.Subtract, true, 0, null);
            // Set to zero after the interruption, so that just the damage of the 300 frames that
            // follow counts.
            hero.Data[EFightProp.TotalAttackDamage] = 0;
            scene.RunFrames(300);
            Assert.True(hero.Data[EFightProp.TotalAttackDamage] > 0, $"frame {frame}");
        }

        static i_fight_team Strikers()
        {
            var team = Fights.Team(25, 25);
            foreach (var fighter in team.fights) fighter.skills.Add(10);
            return team;
        }
    }

    /// <summary>It takes the place of the rest that the break has ordered.</summary>
    [Fact]
    public void A_cast_that_a_broken_one_sets_off_has_its_own_timeline()
    {
        arena.Place(Hero, 4);
        DoSkillEffect.Do(Hero, First.Sid);
        arena.Run(2);
        // The second cast starts from within the break, while the first skill is still being
        // ended.
        Hero.AddEvent(ESceneObjectViewEvent.SkillEnd, _ => DoSkillEffect.Do(Hero, Second.Sid));
        EffBreak.DoBreak(Hero);
        arena.Run(1);
        // The running trigger must be one of the second skill's event frames. One from elsewhere
        // would mean that the break had overwritten the new timeline.
        Assert.Contains(Assert.IsType<SkillBehavior>(Hero.RunningBehavior).Trigger, Second.EventFrame!);
    }

    /// <summary>Who hit whom stays as it was when the skill was readied; all else is as it is now.</summary>
    [Fact]
    public void A_cast_takes_the_casters_numbers_along()
    {
        // 7 is the value stored with the skill and 8 the hero's present one. The cast copies Power
        // (9) but must leave the 7 alone.
        First.NowProps[(int)EFightProp.LastAttacker] = 7;
        (Hero.Data[EFightProp.LastAttacker], Hero.Data[EFightProp.Power]) = (8, 9);
        DoSkillEffect.Do(Hero, First.Sid);
        Assert.Equal((7, 9), (First.NowProps[(int)EFightProp.LastAttacker], First.NowProps[(int)EFightProp.Power]));
    }

    /// <summary>Gives the skill a row with the enemy as its target.</summary>
    private void Set(SkillData skill, object columns)
    {
        // The row is replaced as a whole, so columns set by an earlier call are lost unless they
        // are given again. A cost of 0 keeps mana from deciding a test, and clearing the targets
        // keeps the foe from being listed twice.
        skill.Cfg = Rows.Of<battle_skill_cfg>(skill.Sid, columns);
        skill.SkillPos = ESkillType.Skill1;
        skill.MPCost = 0;
        skill.lstPositionFighter.Clear();
        skill.lstPositionFighter.Add(arena.Foe);
    }
}
