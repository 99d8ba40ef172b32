/*
 * Checks the rules of a skill on its own: when a chance needs a draw, how often one cast sets off
 * another skill, and what is left of a skill whose rows are missing. The skills are made directly
 * from their ids, and no battle is stepped.
 */
namespace Battle.Tests.Skills;

[Collection("log")]
public sealed class SkillDataTests
{
    private readonly BattleScene scene = new Arena(1, 1).Scene;

    /// <summary>What is certain draws nothing; a null is no draw.</summary>
    [Theory]
    [InlineData(0, null, false)]
    [InlineData(9.999999e-11, null, false)]
    [InlineData(0.9999999999, null, true)]
    [InlineData(1.5, null, true)]
    [InlineData(0.5, 0.4999, true)]
    [InlineData(0.5, 0.5001, false)]
    public void A_chance_is_rolled_only_when_it_can_go_both_ways(double chance, double? drawn, bool expected)
    {
        // With null the script is empty, so a single draw would fail the test. A listed draw that
        // is not used fails it too, when the generator is disposed.
        using var random = new ScriptedRandom(drawn is { } part ? [ScriptedRandom.Fraction(part)] : []);
        scene.Random = random;
        Assert.Equal(expected, SkillData.IsSkillInTriggerProp(scene, chance));
    }

    /// <summary>0 and 1 both allow one time.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    public void One_cast_sets_another_skill_off_so_often(int most, int expected)
    {
        var (cast, other) = (Skill(), Skill());
        other.iSkillTriggerMax = most;
        SkillData.AddSkillTriggerMax(cast, other);
        Assert.Empty(cast.SkillTriggerMax); // nothing is being cast

        // Triggers are counted only while Ref is above zero, which is why the call before left
        // nothing behind. The limit of 9 keeps the loop from running on if the maximum is never
        // reached.
        cast.Ref = 1;
        var times = 0;
        for (; times < 9 && SkillData.IsSkillTriggerMax(cast, other); times++) SkillData.AddSkillTriggerMax(cast, other);
        Assert.Equal(expected, times);
    }

    [Theory]
    [InlineData(9999)]
    [InlineData(102)] // its trigger row is missing
    public void A_skill_without_its_rows_does_nothing(long sid)
    {
        using var log = new LogLines();
        var skill = new SkillData(sid, 1, 0, ETeamType.Attacker);
        Assert.Contains(log.Errors, line => line.Contains($"[BattleSystem][LoadData] have no config id = {sid}"));
        Assert.Null(skill.EventFrame);
    }

    [Fact]
    public void A_skill_that_is_read_again_has_no_row_once_that_has_gone()
    {
        var skill = Skill();
        Assert.NotNull(skill.Cfg);
        // The constructor has already loaded the row of 101. Loading an id without a row must
        // clear it, or the skill would go on with the old one.
        skill.Sid = 9999;
        skill.LoadData(1);
        Assert.Null(skill.Cfg);
    }

    private static SkillData Skill() => new(101, 1, 0, ETeamType.Attacker);
}
