/*
 * Tests effects that change skills or the uses of other effects: cool-downs, prices, trigger
 * chances and lent skills. Each test gives the hero effects 500 and 501 or one of them, reads the
 * skill or effect they act on, and often ends them again to see whether the old state returns. A
 * fighter has two sets of skills, Skills1 and Skills2, and EffTrans changes its form, so some
 * tests check both sets. The last test runs the arena, because a cast needs time to pass.
 */
namespace Battle.Tests.Effects;

public sealed class SkillKindTests
{
    private readonly Arena arena = new(1, 1);

    private Fighter Hero => arena.Hero;

    /// <summary>How long a skill of ten seconds has been cooling down, before and after.</summary>
    [Theory]
    [InlineData(ESkillEffectType.EffCdChange, 0.5, 8, 3)]
    [InlineData(ESkillEffectType.EffCdChange, -0.5, 8, 13)]
    [InlineData(ESkillEffectType.EffCdNumChange, 2, 25, 8)]
    [InlineData(ESkillEffectType.EffCdNumChange, 2, 1, 0)]
    public void Cool_downs_are_put_back_and_forward(ESkillEffectType kind, double change, double before, double after)
    {
        Hero.Data.SetSkills([11ul]);
        var skill = Hero.Data.Skills1[0];
        (skill.SkillCD, skill.RunningTime) = (10, before);
        // These parameters name a skill that the hero's skill does not match, so nothing may
        // change. The second effect, with 0, reaches it.
        Hero.Give(Buffs.Of(500, kind, [change, 1, 12]), Hero);
        Assert.Equal(before, skill.RunningTime);
        Hero.Give(Buffs.Of(501, kind, [change, 0]), Hero);
        // EffCdChange moves by a share of the full ten seconds: 8 - 0.5 * 10 = 3, and a negative
        // share goes past the end to 13. EffCdNumChange moves by seconds, starting from at most 10
        // and stopping at 0: 25 counts as 10 and gives 8, while 1 - 2 gives 0.
        Assert.Equal(after, skill.RunningTime);
    }

    /// <summary>Three uses, some of them spent; below 0 it has ended.</summary>
    [Theory]
    [InlineData(1, 2, 0, 3)]
    [InlineData(1, 2, 1, 4)]
    [InlineData(1, -1, 0, 1)]
    [InlineData(1, -2, 0, -1)]
    [InlineData(0, 5, 0, 3)]
    public void Effects_get_more_or_fewer_uses(int spent, int change, int isOverLimit, int left)
    {
        var effect = Hero.Give(Buffs.Of(500, Buffs.Plain, [], new
        {
            LastType = (EffectLastType[])[EffectLastType.TimeOver, EffectLastType.CountOver], LastParameter = (double[])[10, 3],
        }), Hero)!;
        for (var i = 0; i < spent; i++) effect.MinusTriggerCount();
        var use = new EffectRef(effect);
        // The third parameter is the id of the effect to change. With one use spent, 2 + 2 stops
        // at the original 3 unless isOverLimit is 1; 2 - 2 leaves none, so the effect ends and the
        // test reads -1.
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffChangeCount, [change, isOverLimit, 500]), Hero);
        Assert.Equal(left, use.IsLive ? effect.GetRemainTriggerCount() : -1);
    }

    /// <summary>Two effects that name different skills: when the last one ends, all have their own price again.</summary>
    [Fact]
    public void Master_skills_have_their_price_back()
    {
        Hero.Data.SetSkills([11ul]);
        var skill = Hero.Data.FindSkill(ESkillType.MasterSkill)[0];
        var price = skill.MPCost;
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffMpCostChange, [-10, 111]), Hero);
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffMpCostChange, [-20, 5]), Hero);
        // Only the first effect names this skill, so the -20 of the second must not show in its
        // price.
        Assert.Equal(price - 10, skill.MPCost);
        Hero.Effect.ClearAloneEffect(500, false, null);
        Hero.Effect.ClearAloneEffect(501, false, null);
        Assert.Equal(price, skill.MPCost);
    }

    [Fact]
    public void A_lent_skill_stays_until_the_last_loan_ends()
    {
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffGiveSkillid, [101]), Hero);
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffGiveSkillid, [101]), Hero);
        // Both loans are of the same skill, so the first end may not remove it while the second
        // still runs.
        Hero.Effect.ClearAloneEffect(500, false, null);
        Assert.NotNull(Hero.Data.FindSkill(101));
        Hero.Effect.ClearAloneEffect(501, false, null);
        Assert.Null(Hero.Data.FindSkill(101));
    }

    [Fact]
    public void A_loan_leaves_the_bearer_what_it_had_in_both_forms()
    {
        Hero.Data.SetSkills([15ul]);
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffGiveSkillid, [101, 121]), Hero);
        // The loan also puts 101 and 121 into the second set. The result below shows that only 121
        // was new there, and that the first set already had both.
        Assert.Equal("101 111 121 | 101 111 121", SkillsOf(Hero.Data));
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffTrans, []), Hero);
        // The loan ends while the hero is transformed. Only 121 in the second set goes; the same
        // skill in the first set belongs to the hero and stays.
        Hero.Effect.ClearAloneEffect(500, false, null);
        Assert.Equal("101 111 121 | 101 111", SkillsOf(Hero.Data));
    }

    [Theory]
    [InlineData(ESkillEffectType.EffMpCostChange, -100, 111, "before", "during")]
    [InlineData(ESkillEffectType.EffMpCostChange, -100, 111, "before", "after")]
    [InlineData(ESkillEffectType.EffMpCostChange, -100, 111, "during", "during")]
    [InlineData(ESkillEffectType.EffMpCostChange, -100, 111, "during", "after")]
    [InlineData(ESkillEffectType.EffSkillTriggerUp, 111, 0.5, "before", "during")]
    [InlineData(ESkillEffectType.EffSkillTriggerUp, 111, 0.5, "before", "after")]
    [InlineData(ESkillEffectType.EffSkillTriggerUp, 111, 0.5, "during", "during")]
    [InlineData(ESkillEffectType.EffSkillTriggerUp, 111, 0.5, "during", "after")]
    public void A_changed_skill_is_as_it_was_in_both_forms(ESkillEffectType kind, double first, double second, string begin, string end)
    {
        Hero.Data.SetSkills([15ul]);
        // Price and trigger chance of all skills in both sets, copied now, so a change that is
        // left behind in the form not in use is found too.
        var numbers = Numbers();
        if (begin == "before") Change();
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffTrans, []), Hero);
        if (begin == "during") Change();
        if (end == "during") Hero.Effect.ClearAloneEffect(500, false, null);
        Hero.Effect.ClearAloneEffect(501, false, null);
        // Ends the change for the "after" cases. In the "during" cases it has already ended, and
        // this call must change nothing more.
        Hero.Effect.ClearAloneEffect(500, false, null);
        Assert.Equal(numbers, Numbers());

        void Change()
        {
            // The order of the parameters depends on the kind: EffMpCostChange takes the amount
            // and then the skill, EffSkillTriggerUp the skill and then the amount.
            Hero.Give(Buffs.Of(500, kind, [first, second]), Hero);
            // Without this check the test would also pass if the effect changed nothing at all.
            Assert.NotEqual(numbers, Numbers());
        }

        (long, double)[] Numbers() => [.. Hero.Data.Skills1.Concat(Hero.Data.Skills2).Select(skill => (skill.MPCost, skill.GetFinalTriggerProp()))];
    }

    /// <summary>The loan ends while the bearer casts: it must not stand there for the rest of the battle.</summary>
    [Fact]
    public void A_cast_ends_with_its_loan()
    {
        Hero.SetMp(1000, false);
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffGiveSkillid, [111]), Hero);
        var skill = Hero.Data.FindSkill(111)!;
        // The cast needs a row of its own, a late first event so that it is still running after
        // five steps, and a price of 0.
        skill.Cfg = Rows.Of<battle_skill_cfg>(111, new { });
        (skill.EventFrame![0].Datas![0].Delay, skill.MPCost) = (5, 0);
        skill.lstPositionFighter.Add(Hero);
        Assert.NotNull(DoSkillEffect.Do(Hero, 111));
        arena.Run(5);
        // Proves that the cast is still under way, so that its end below can come from the loan
        // and not from the skill finishing.
        Assert.IsType<SkillBehavior>(Hero.RunningBehavior);

        Hero.Effect.ClearAloneEffect(500, false, null);
        arena.Run(5);
        Assert.IsNotType<SkillBehavior>(Hero.RunningBehavior);
    }

    /// <summary>
    /// Lists the ids of both sets in their stored order, so the expected strings also fix the order
    /// of the skills.
    /// </summary>
    private static string SkillsOf(FighterData data) =>
        string.Join(" | ", new[] { data.Skills1, data.Skills2 }.Select(set => string.Join(' ', set.Select(skill => skill.Sid))));
}
