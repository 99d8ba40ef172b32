/*
 * Checks the mind that decides when a fighter acts: how it is made by name, how often its handlers
 * are asked, how fast its timelines and cool-downs run, and which skills states and modes allow.
 * The tests attach an AutoAI to the hero, change properties or states, and ask the mind directly;
 * only the handler test runs frames.
 */
namespace Battle.Tests.Fighters;

/// <summary>
/// Classes in one xUnit collection don't run in parallel, so another of them can't add errors while
/// this one counts them.
/// </summary>
[Collection("log")]
public sealed class FighterAITests
{
    private readonly Arena arena = new(1, 1);

    private Fighter Hero => arena.Hero;

    [Fact]
    public void A_name_makes_a_mind()
    {
        using var log = new LogLines();
        Assert.IsType<SummonAI>(FighterAI.Create("SummonAI"));
        Assert.Empty(log.Errors);
        // The type exists but isn't a mind, so finding the name isn't enough; the result is null
        // with one logged error.
        Assert.Null(FighterAI.Create("System.String"));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_handler_waits_for_its_interval_even_when_refused()
    {
        var ai = new AutoAI();
        Hero.SetAI(ai, FighterAiSkillState.Normal);
        var asked = new List<uint>();
        var done = 0;
        ai.AddStateHandler(new AIStateHandler(() =>
        {
            asked.Add(arena.Scene.Frame);
            return asked.Count > 2;
        }, () => done++, FighterAI.dSkillSlip, -FighterAI.dSkillSlip));
        // The interval is five frames, and the negative start value lets the first question come
        // in frame 1. Answers 1 and 2 are refusals, and the next question still waits until frames
        // 6 and 11. The third and fourth are accepted, so the action runs twice.
        arena.Run(16);
        Assert.Equal([1u, 6, 11, 16], asked);
        Assert.Equal(2, done);
    }

    /// <summary>
    /// Bonuses are in ten-thousandths: 5000 gives 1 + 0.5 = 1.5, and a given 2000 multiplies that
    /// by 1.2 to 1.8. A bonus of 50000 would give 6, but the timeline stops at 3 while the
    /// cool-down really reaches 6. A negative slowdown doesn't speed anything up.
    /// </summary>
    [Theory]
    [InlineData(5000, 0, 0, 1.5)]
    [InlineData(0, 10000, 0, 0.5)]
    [InlineData(0, 40000, 0, 0.5)] // never slower
    [InlineData(0, -10000, 0, 1)]
    [InlineData(50000, 0, 0, 3)] // timelines have a limit, cool-downs none
    [InlineData(5000, 0, 2000, 1.8)]
    public void Speeds_follow_the_properties(long faster, long slower, long given, double expected)
    {
        Hero.SetAI(new AutoAI(), FighterAiSkillState.Normal);
        Hero.Data.TransIncreaseProps[(int)EFightTransProp.fEventFrameAccPercent] = given;
        Hero.SetProp(EFightProp.EffEventSpeedPercent, faster, true, null, 0, false, null);
        Hero.SetProp(EFightProp.EffEventSpeedDecreasePercent, slower, true, null, 0, false, null);
        Hero.SetProp(EFightProp.EffPublicSpeedPercent, faster, true, null, 0, false, null);
        Assert.Equal(expected, Hero.AI!.fEventFrameAccPercent);
        Assert.Equal(1 + (faster * 0.0001), Hero.AI.fCdPublicPercent, 4);
    }

    /// <summary>A state, then what it allows: ordinary, skill, master and passive skills, the last as a passive cast.</summary>
    [Theory]
    [InlineData(EFightState.God, "1111")]
    [InlineData(EFightState.Dizz, "0000")]
    [InlineData(EFightState.Fear, "0000")]
    [InlineData(EFightState.Silent, "1001")]
    [InlineData(EFightState.Disarm, "0111")]
    [InlineData(EFightState.BanStunt, "1101")]
    [InlineData(EFightState.BanPassive, "1110")]
    public void States_forbid_skills(EFightState state, string allowed)
    {
        var ai = Hero.SetAI(new AutoAI(), FighterAiSkillState.Normal)!;
        Hero.AddState(state);
        var found = new[] { ESkillControlType.Normal, ESkillControlType.Skill, ESkillControlType.MasterSkill }.Select(kind => ai.JudgeSkillState(Skill(kind)))
            .Append(ai.JudgePassiveSkillState(Skill(ESkillControlType.PassiveSkill)));
        Assert.Equal(allowed, string.Concat(found.Select(isAllowed => isAllowed ? '1' : '0')));
        // A skill that may be cast under control passes whatever the state, even where the same
        // kind is refused above.
        Assert.True(ai.JudgeSkillState(Skill(ESkillControlType.Skill, castInControl: true)));
    }

    [Fact]
    public void Master_skills_wait_for_the_mode()
    {
        var ai = Hero.SetAI(new AutoAI(), FighterAiSkillState.Normal)!;
        var master = Skill(ESkillControlType.MasterSkill, ESkillType.MasterSkill);
        Assert.False(ai.JudgeAiUseSkillState(master));
        Hero.AddState(EFightState.ControlByAi);
        Assert.True(ai.JudgeAiUseSkillState(master));
        // Without the state again, the last answer can only come from the mode.
        Hero.RemoveState(EFightState.ControlByAi);
        ai.SetFighterAiSkillState(FighterAiSkillState.MasterSkill);
        Assert.True(ai.JudgeAiUseSkillState(master));
    }

    /// <summary>
    /// The state check goes by SkillBeControl: its test leaves the slot at Skill1 for all kinds and
    /// still gets different answers.
    /// </summary>
    private static SkillData Skill(ESkillControlType kind, ESkillType slot = ESkillType.Skill1, bool castInControl = false) =>
        new(0, 1, 0, ETeamType.Attacker) { Cfg = Rows.Of<battle_skill_cfg>(1, new { SkillBeControl = kind, SkillPos = slot, CastInControl = castInControl }) };
}
