/*
 * Checks effects that alter a fighter's skills: silencing them, charging hit points for them,
 * raising their trigger chance, and answering a master skill with child effects. Each test gives
 * the hero a row, acts on it, and reads the outcome from the hero's data or from the story of
 * effect events. No frame is run, so the ten seconds in the rows don't pass, and an effect ends
 * through a clear or a used-up count.
 */
namespace Battle.Tests.Effects;

public sealed class SkillModifierTests
{
    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    [Fact]
    public void Two_silences_of_one_skill_must_both_end()
    {
        Hero.Give(Row(601, ESkillEffectType.EffSilentSkillid, 10), Hero);
        Hero.Give(Row(602, ESkillEffectType.EffSilentSkillid, 10), Hero);
        Hero.Effect.ClearAloneEffect(601, false, null);
        Assert.True(Hero.Data.IsSkillSilent(10));
        Hero.Effect.ClearAloneEffect(602, false, null);
        Assert.False(Hero.Data.IsSkillSilent(10));
    }

    [Theory]
    [InlineData(2, 19, 0)]
    [InlineData(2, 20, 1)]
    [InlineData(1, 20, 10)] // of the 200 points at the begin
    [InlineData(5, 20, 0)]
    public void A_skill_can_cost_hit_points(double type, long hp, long cost)
    {
        Hero.Data[EFightProp.MaxHp] = 200;
        Hero.Data[EFightProp.Hp] = hp;
        Hero.Data[EFightProp.EffGuardTotal] = 100;
        // The cost is 0.05 of a base that the first parameter picks, with the fraction dropped:
        // for type 2 that is the current points, so 19 gives 0.95 and costs nothing, while 20
        // costs 1. The guard of 100 doesn't pay in their place.
        Hero.Give(Row(601, ESkillEffectType.EffSkillCostHp, type, 0.05), Hero);
        Assert.Equal(cost, hp - Hero.Data[EFightProp.Hp]);
    }

    [Fact]
    public void More_stacks_make_a_skill_fire_more_often()
    {
        Hero.Data.SetSkills([11ul]);
        var skill = Hero.Data.Skills1[0];
        var row = Row(601, ESkillEffectType.EffSkillTriggerUp, skill.Sid, 0.25, 99, 1);
        Hero.Give(row, Hero);
        // This leaves the bonus at 0.25 times 3, the OverlapNum set by Row. The clear below has to
        // take back all three shares, not just one.
        Hero.Effect.ChangeEffect(Hero.Effect.AllEffects.Keys[0], -2);
        Assert.Equal(0.75, skill.TriggerPropAdd);
        Hero.Effect.ClearAll(false);
        Assert.Equal(0, skill.TriggerPropAdd);
    }

    [Fact]
    public void Only_the_bearers_own_master_skill_brings_the_children()
    {
        battle_effect_cfg?[][] children = [[Rows.Of<battle_effect_cfg>(700, new { EffectType = Buffs.Plain, OverlapNum = 1L })]];
        Hero.Give(Buffs.Row(601, new
        {
            EffectType = ESkillEffectType.EffStuntAddition, OverlapNum = 1L, Effects = children,
            LastType = (EffectLastType[])[EffectLastType.TimeOver, EffectLastType.CountOver], LastParameter = (double[])[10, 1],
        }), Hero);
        var story = new Story(Hero);
        // The row lasts for a count of 1. A team mate's cast must not use it up, or the hero's own
        // cast would find 601 gone.
        arena.Scene.Battle.DispatchEvent(EBattleState.ReleaseOfSkillMaster, new FighterSkill(arena.Attackers[1], null));
        Assert.Equal("", story.Take());
        arena.Scene.Battle.DispatchEvent(EBattleState.ReleaseOfSkillMaster, new FighterSkill(Hero, null));
        Assert.Equal("+700 AddBuff AddBuffFresh -601 DeleteBuff", story.Take());
    }

    private static battle_effect_cfg Row(long id, ESkillEffectType kind, params double[] values) => Buffs.Row(id, new
    {
        EffectType = kind, OverlapNum = 3L, Params = values, LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
    });
}
