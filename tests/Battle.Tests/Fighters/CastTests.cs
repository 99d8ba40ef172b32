/*
 * Checks what a cast costs, which cool-downs it starts and how passive casts share their behavior
 * objects. The constructor gives the hero 100 MP and the team 10 SP, then runs two frames so that
 * the hero is idle. Cast queues a skill on the ordinary machine, where the next frame starts and
 * pays for it; Start runs one on the passive machine at once. The skills have an event too far off
 * to fire, so a test ends its cast by stopping the behavior.
 */
namespace Battle.Tests.Fighters;

public sealed class CastTests
{
    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    private TeamData Team => arena.Scene.Battle.Attackers!;

    public CastTests()
    {
        Hero.SetMp(100, false);
        Team.SetSP(10, false);
        arena.Run(2);
    }

    [Fact]
    public void A_cast_is_paid_when_it_begins_and_settled_when_it_ends()
    {
        var skill = Skill(new { SkillPos = ESkillType.Skill1, ReleaseMode = ESkillType3.Queue2, TypeCD = ESkillCDType.AfterSklill, IntervalCD = 3.0 }, mp: 30, sp: 4);
        var heard = new Heard().On(Hero, ESceneObjectViewEvent.SkillEnd);
        Cast(skill);
        arena.Run(1);
        // Payment and the reference to the skill come with the start: 100 - 30 = 70 MP and 10 - 4
        // = 6 SP. The trigger count and, for this cool-down type, the cool-down wait for the end.
        Assert.Equal((70, 6, 1), (Hero.Mp, Team.Sp, skill.Ref));
        Assert.Equal(0, skill.TriggerCount);

        Hero.ObjBehavior.StopBehavior(false);
        Assert.Equal((1, 3.0, 0.0, 0), (skill.TriggerCount, skill.SkillCD, skill.RunningTime, skill.Ref));
        Assert.Equal((0.0, arena.Scene.Time), (Hero.RunningTime, Hero.LastSkillTime));
        Assert.Equal("SkillEnd(Attacker)", heard.Text);
    }

    [Fact]
    public void A_cast_that_cannot_be_paid_leaves_no_trace()
    {
        // The MP fall short by 1 while the SP would suffice. Both have to be checked before either
        // is taken, or the team would lose 4 SP for nothing.
        var skill = Skill(new { SkillPos = ESkillType.Skill1, ReleaseMode = ESkillType3.Queue2, TypeCD = ESkillCDType.BeforeSkill }, mp: 101, sp: 4);
        var heard = new Heard().On(Hero, ESceneObjectViewEvent.SkillEnd);
        Cast(skill);
        arena.Run(1);
        // The behavior does start; only ReleaseSuccess tells that the cast failed. Its end must
        // then neither count a trigger nor raise SkillEnd.
        var running = Assert.IsType<SkillBehavior>(Hero.RunningBehavior);
        Assert.False(running.ReleaseSuccess);
        Hero.ObjBehavior.StopBehavior(false);
        Assert.Equal((100, 10, 0, ""), (Hero.Mp, Team.Sp, skill.TriggerCount, heard.Text));
    }

    [Theory]
    [InlineData(ESkillType3.Queue1, 0.8)]
    [InlineData(ESkillType3.Queue3, 0)]
    [InlineData(ESkillType3.Queue4, 0.5)]
    [InlineData(ESkillType3.Parallel2, 0.5)]
    public void The_release_mode_sets_the_common_cool_down(ESkillType3 mode, double expected)
    {
        Cast(Skill(new { SkillPos = ESkillType.Skill1, ReleaseMode = mode }));
        arena.Run(1);
        // A value of 0.5 shows which modes touch the common cool-down at the end: Queue1 sets 0.8,
        // Queue3 sets 0, and the other two leave it alone.
        Hero.RunningTime = 0.5;
        Hero.ObjBehavior.StopBehavior(true);
        Assert.Equal(expected, Hero.RunningTime);
    }

    [Fact]
    public void Master_skills_cool_down_together_and_hold_the_battle_still()
    {
        Hero.Data.SetSkills([11ul, 11]);
        var (cast, other) = (Hero.Data.Skills1[0], Hero.Data.Skills1[1]);
        foreach (var skill in Hero.Data.Skills1)
            Fill(skill, Rows.Of<battle_skill_cfg>(111, new { SkillPos = ESkillType.MasterSkill, TypeCD = ESkillCDType.BeforeSkill, IntervalCD = 9.0 }));
        // Fill replaces the event frames, so the still time has to be set after it.
        cast.EventFrame![0].StaticTime = 0.5;
        Cast(cast);
        arena.Run(1);
        // The second skill gets the cool-down of 9 and a trigger count without being cast, while
        // the cast one counts 2.
        Assert.Equal((2, 1, 9.0), (cast.TriggerCount, other.TriggerCount, other.SkillCD));
        Assert.True(arena.Scene.Battle.IsInStillFrame(ETeamType.Attacker));
        Assert.True(arena.Foe.PauseAIStill);
        // The still frame holds the foe but not the caster, who has to go on with the skill.
        Assert.False(Hero.PauseAIStill);
    }

    [Fact]
    public void A_partner_has_paid_for_the_joint_skill()
    {
        Hero.Ghost = arena.Attackers[1];
        Hero.SpExpand = 4;
        Cast(Skill(new { SkillPos = ESkillType.GhostSkill, ReleaseMode = ESkillType3.Parallel2 }, sp: 4));
        arena.Run(1);
        // The 4 SP were set aside in the hero's SpExpand, so the team isn't charged again. The
        // amount moves to the partner.
        Assert.Equal((10, 0, 4), (Team.Sp, Hero.SpExpand, arena.Attackers[1].SpExpand));
    }

    [Fact]
    public void A_passive_run_serves_one_cast_at_a_time()
    {
        var machine = Hero.ObjPassiveBehavior;
        Assert.Null(machine.DoBehavior("IdleBehavior"));
        var (a, b) = (Start(), Start());
        Assert.NotSame(a, b);

        // The handler stops the same run from inside its own end. Were the object given back
        // twice, the next two starts would both receive it and overwrite each other's data.
        Hero.AddEvent(ESceneObjectViewEvent.PassiveSkillEnd, _ => machine.StopBehavior(a)); // its own end stops it once more
        machine.StopBehavior(a);
        Assert.Equal([b], machine.RunningBehaviors);
        var (next, last) = (Start(), Start());
        // A finished run is used again, so a reference to it must not be kept past its end.
        Assert.Same(a, next);
        Assert.NotSame(next, last);
    }

    [Fact]
    public void A_rebirth_ends_the_passive_runs_in_progress()
    {
        Start();
        Hero.ObjPassiveBehavior.OnStart();
        arena.Run(2);
        Assert.Empty(Hero.ObjPassiveBehavior.RunningBehaviors);
    }

    [Fact]
    public void A_joint_and_a_pet_skill_are_announced()
    {
        var heard = new Heard().On(arena.Scene.Battle, EBattleStateView.DoAutoGhostSkill, EBattleStateView.DoPetSkill);
        Start(ESkillType.GhostSkill);
        Start(ESkillType.PetSkill);
        Assert.Equal("DoAutoGhostSkill(Attacker) DoPetSkill(Attacker)", heard.Text);
    }

    private PassiveSkillBehavior Start(ESkillType slot = ESkillType.Skill2)
    {
        var run = Hero.ObjPassiveBehavior.DoBehavior<PassiveSkillBehavior>()!;
        // The data has to be in place before OnPassiveFirst, which begins the cast.
        run.Data = Skill(new { SkillPos = slot, ReleaseMode = ESkillType3.Parallel2 });
        run.OnPassiveFirst();
        return run;
    }

    private void Cast(SkillData skill) => Hero.ObjBehavior.DoBehavior<SkillBehavior>()!.Data = skill;

    /// <summary>A skill whose only event frame lies an hour ahead.</summary>
    private static SkillData Skill(object columns, long mp = 0, long sp = 0)
    {
        var skill = new SkillData(0, 1, 0, ETeamType.Attacker);
        Fill(skill, Rows.Of<battle_skill_cfg>(77, columns), mp, sp);
        return skill;
    }

    /// <summary>
    /// The costs are set on the skill itself, not in its row. The event frame must exist before
    /// SetTrigger, which fills it.
    /// </summary>
    private static void Fill(SkillData skill, battle_skill_cfg cfg, long mp = 0, long sp = 0)
    {
        skill.Cfg = cfg;
        (skill.MPCost, skill.SPCost) = (mp, sp);
        skill.SkillPos = cfg.SkillPos;
        skill.EventFrame = [new TriggerDatas()];
        BattleUtils.SetTrigger(Rows.Of<battle_trigger_cfg>(77, new { TriggerData = (battle_trigger_data_cfg[])[Rows.Of<battle_trigger_data_cfg>(77, new { Delay = 3600.0, TriggerProp = 1.0 })] }),
            skill.EventFrame[0], 1);
    }
}
