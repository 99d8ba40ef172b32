namespace Battle.Tests.Effects;

public sealed class CastEffectTests
{
    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    private SkillData First => Hero.Data.Skills1[0];

    private SkillData Second => Hero.Data.Skills1[1];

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
        Hero.Effect.ClearAll(false);
        Assert.Equal(passive, DoPassiveSkillEffect.Do(Hero, First.Sid) != null);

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
        arena.Run(2).Place(Hero, -5);
        Assert.IsType<SkillBehavior>(Hero.RunningBehavior);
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
        Assert.InRange(arena.Foe.Trans.Pos.x - Hero.Trans.Pos.x, 0, 1.7);
    }

    [Fact]
    public void A_target_that_is_gone_on_arrival_is_not_attacked()
    {
        DoSkillEffect.Do(Hero, First.Sid);
        arena.Run(30);
        arena.Foe.AddState(EFightState.CannotBeSelected);
        arena.Run(60);
        Assert.IsNotType<SkillBehavior>(Hero.RunningBehavior);
        Assert.Empty(Hero.Effect.AllEffects.Values);
    }

    /// <summary>Who hit whom stays as it was when the skill was readied; all else is as it is now.</summary>
    [Fact]
    public void A_cast_takes_the_casters_numbers_along()
    {
        First.NowProps[(int)EFightProp.LastAttacker] = 7;
        (Hero.Data[EFightProp.LastAttacker], Hero.Data[EFightProp.Power]) = (8, 9);
        DoSkillEffect.Do(Hero, First.Sid);
        Assert.Equal((7, 9), (First.NowProps[(int)EFightProp.LastAttacker], First.NowProps[(int)EFightProp.Power]));
    }

    /// <summary>Gives the skill a row with the enemy as its target.</summary>
    private void Set(SkillData skill, object columns)
    {
        skill.Cfg = Rows.Of<battle_skill_cfg>(skill.Sid, columns);
        skill.SkillPos = ESkillType.Skill1;
        skill.MPCost = 0;
        skill.lstPositionFighter.Clear();
        skill.lstPositionFighter.Add(arena.Foe);
    }
}
