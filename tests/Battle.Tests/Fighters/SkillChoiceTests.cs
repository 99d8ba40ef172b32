/*
 * Checks which skill a fighter or a side casts, and when: by its AI, as an answer to an event, or
 * on a command. Choose or LetTheSideCast gives skills and an AI to fighters that the arena left
 * without one, then frames run and Running or the battle's events show the outcome. Answers that
 * don't break a cast run apart from it, in ObjPassiveBehavior. Where chance plays a part, a
 * ScriptedRandom has to be in the scene before the trigger.
 */
namespace Battle.Tests.Fighters;

/// <summary>Skills 301 to 309 reach the whole field and do nothing to anybody.</summary>
public sealed class SkillChoiceTests
{
    private readonly Arena arena = new(1, 1);

    private Fighter Hero => arena.Hero;

    [Theory]
    [InlineData("301 302 303", "302 303 301")] // the smaller priority first, ties in the order of the skills
    [InlineData("303 301 302", "303 302 301")]
    public void Important_skills_come_first(string skills, string expected)
    {
        Choose<AutoAI>(skills);
        Assert.Equal(expected, string.Join(' ', CastsWithin(200)));
    }

    /// <summary>
    /// Both skills answer damage to the hero himself. The first frames get 301 going, so that there
    /// is a cast to break.
    /// </summary>
    [Theory]
    [InlineData(304ul, 304)]
    [InlineData(305ul, 301)] // no more important than the one that runs
    public void Only_a_more_important_answer_breaks_a_cast(ulong answer, long expected)
    {
        Choose<AutoAI>("301 " + answer);
        arena.Run(5);
        Assert.Equal([301], Running());
        arena.Scene.Battle.StartPassiveSkill(ESkillTriggerTime.Damage, Hero, null, null);
        arena.Run(3);
        Assert.Equal([expected], Running());
    }

    /// <summary>
    /// The chance is met if the draw lies below it: 0.4 answers at 0.5, 0.6 doesn't. Chances of 0
    /// and 1 are given no draws, as they are settled without one.
    /// </summary>
    [Theory]
    [InlineData(0, "", 0)]
    [InlineData(1, "", 1)]
    [InlineData(0.5, "0.4", 1)]
    [InlineData(0.5, "0.6", 0)]
    public void An_answer_rolls_for_its_chance(double chance, string draws, int runs)
    {
        Choose<AutoAI>("306");
        Hero.Data.Skills1[0].TriggerProp = chance;
        using var random = new ScriptedRandom([.. draws.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(draw => ScriptedRandom.Fraction(double.Parse(draw)))]);
        arena.Scene.Random = random;
        arena.Scene.Battle.StartPassiveSkill(ESkillTriggerTime.Damage, arena.Foe, null, null);
        // The answer starts within the call, with no frame in between.
        Assert.Equal(runs, Hero.ObjPassiveBehavior.RunningBehaviors.Count);
    }

    /// <summary>
    /// Each trigger fails for one reason only: the wrong fighter, the wrong moment, the ban, the
    /// cool-down. The script holds no draws, since these checks come before the roll.
    /// </summary>
    [Fact]
    public void What_cannot_answer_does_not_roll()
    {
        Choose<AutoAI>("306");
        using var random = new ScriptedRandom();
        arena.Scene.Random = random;
        var battle = arena.Scene.Battle;
        battle.StartPassiveSkill(ESkillTriggerTime.Damage, Hero, null, null); // it answers for foes
        battle.StartPassiveSkill(ESkillTriggerTime.Die, arena.Foe, null, null);
        Hero.AddState(EFightState.BanPassive);
        battle.StartPassiveSkill(ESkillTriggerTime.Damage, arena.Foe, null, null);
        // The ban has to go first, or the last trigger wouldn't test the cool-down.
        Hero.RemoveState(EFightState.BanPassive);
        Hero.Data.Skills1[0].SkillCD = 1;
        battle.StartPassiveSkill(ESkillTriggerTime.Damage, arena.Foe, null, null);
        Assert.Empty(Hero.ObjPassiveBehavior.RunningBehaviors);
    }

    /// <summary>
    /// In the first half the AI decides alone; in the second a command must work for every kind and
    /// mode.
    /// </summary>
    [Theory]
    [InlineData(nameof(AutoAI), FighterAiSkillState.Normal, false)]
    [InlineData(nameof(AutoAI), FighterAiSkillState.MasterSkill, true)]
    [InlineData(nameof(MonsterAI), FighterAiSkillState.Normal, false)]
    [InlineData(nameof(SummonAI), FighterAiSkillState.Normal, true)]
    public void Master_skills_by_mode_and_always_on_command(string kind, FighterAiSkillState mode, bool byItself)
    {
        Hero.Data.SetSkills([307ul]);
        Hero.SetAI(FighterAI.Create(kind), mode);
        arena.Run(3);
        Assert.Equal(byItself ? [307] : [], Running());
        // Where the AI has already cast 307, the running cast and its cool-down would stand in the
        // way of the command. The reset gives all cases the same start.
        Hero.ObjBehavior.StopAllBehavior();
        Hero.Data.Skills1[0].SkillCD = 0;
        arena.Scene.Battle.SetStillNone();
        new UseSkillCmd { ExecutorUid = Hero.Uid, IsMasterSkill = true }.Do(arena.Scene);
        arena.Run(1);
        Assert.Equal([307], Running());
    }

    [Fact]
    public void A_players_order_is_carried_out_once()
    {
        Hero.Data.SetSkills([301ul, 302]);
        Hero.SetAI(new AutoAI(), FighterAiSkillState.Normal);
        // With the AI paused, only the orders can start a skill.
        Hero.AI!.Pause();
        Order(301);
        Assert.Equal([301], Running());
        Order(301);
        // The second order for 301 starts nothing, so its count stays at 1.
        Assert.Equal(1, Hero.Data.Skills1[0].TriggerCount);
        Order(302); // more important
        Assert.Equal([302], Running());

        void Order(long skill)
        {
            arena.Scene.Cmd.PushCmd(new UseSkillCmd { ExecutorUid = Hero.Uid, SkillSid = skill }, 1, true);
            arena.Run(2);
        }
    }

    /// <summary>The common cool-down of joint skills is six seconds, their own one second.</summary>
    [Fact]
    public void A_side_casts_one_joint_skill_at_a_time_and_pets_beside_it()
    {
        var battle = arena.Scene.Battle;
        LetTheSideCast();
        var told = new List<string>();
        battle.AddEvent(EBattleStateView.DoAutoGhostSkill, _ => told.Add("joint " + arena.Scene.Frame));
        battle.AddEvent(EBattleStateView.DoPetSkill, _ => told.Add("pet " + arena.Scene.Frame));

        // The first frame only picks the joint skill, the second casts it.
        arena.Run(1);
        Assert.True(battle.HasWillDoGhostSkill(ETeamType.Attacker));
        Assert.Empty(told);
        arena.Run(1);
        Assert.Equal("joint 2 pet 2", string.Join(" ", told));
        // 122 frames are about four seconds: too short for a second joint skill after six, long
        // enough for several pet skills at one second each. More than three entries with one joint
        // among them means at least three from pets.
        arena.Run(120);
        Assert.Single(told, line => line.StartsWith("joint", StringComparison.Ordinal));
        Assert.True(told.Count > 3);
    }

    /// <summary>By hand it could not be cast either.</summary>
    [Fact]
    public void A_side_saves_up_for_its_joint_skill()
    {
        var (side, joined) = (arena.Scene.Battle.Attackers!, 0);
        LetTheSideCast().Data.FindSkill(308)!.SPCost = 2;
        side.SetSP(1, false);
        arena.Scene.Battle.Hear<TeamSkill>(EBattleStateView.DoAutoGhostSkill, _ => joined++);
        arena.Run(30);
        Assert.Equal((0, 1), (joined, side.Sp));
        side.AddSP(1, false);
        arena.Run(5);
        Assert.Equal((1, 0), (joined, side.Sp));
    }

    /// <summary>
    /// Leaves the attackers' side with one joint skill, 308, and one pet skill, 309. Each has to be
    /// both in the battle's list and among the skills of the side's own fighter, who casts them.
    /// The automatic flag is set under 1, the index of the joint skill.
    /// </summary>
    private Fighter LetTheSideCast()
    {
        var battle = arena.Scene.Battle;
        var own = battle.Attackers!.TeamFighter!;
        battle.AtkGhostSkills.Clear();
        battle.AtkGhostSkills.Add(new JointSkillData { index = 1, skillSid = 308 });
        battle.AtkPetSkills.Clear();
        battle.AtkPetSkills.Add(new PetSkillData { index = 0, skillSid = 309 });
        battle.AtkAutoGhostSkillDatas[1].isAuto = true;
        own.Data.SetSkills([308ul, 309]);
        own.SetAI(new VirtualAI(), FighterAiSkillState.Normal);
        return own;
    }

    /// <summary>
    /// The order in the text is kept, as it decides between skills of equal priority.
    /// </summary>
    private void Choose<T>(string skills) where T : FighterAI, new()
    {
        Hero.Data.SetSkills([.. skills.Split(' ').Select(ulong.Parse)]);
        Hero.SetAI(new T(), FighterAiSkillState.Normal);
    }

    /// <summary>
    /// Empty if the fighter is idle or does something other than a skill.
    /// </summary>
    private long[] Running() => Hero.RunningBehavior is SkillBehavior { Data: { } skill } ? [skill.Sid] : [];

    /// <summary>
    /// Looks once a frame and notes a skill only when it differs from the last one noted, so a long
    /// cast counts once, and so would the same skill cast twice in a row.
    /// </summary>
    private List<long> CastsWithin(int frames)
    {
        var casts = new List<long>();
        for (var i = 0; i < frames; i++)
        {
            arena.Run(1);
            if (Running() is [var sid] && (casts.Count == 0 || casts[^1] != sid)) casts.Add(sid);
        }
        return casts;
    }
}
