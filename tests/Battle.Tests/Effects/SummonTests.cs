/*
 * Checks the life of summoned fighters: how many a side may have, when they begin, when they die,
 * when they leave the scene, and which attributes they copy. Summon creates the effect from a row
 * and hands back the fighter it made, and the tests then run frames and look at the scene. Time is
 * counted at 30 frames a second, so the default life of ten seconds is 300 frames. A dead summon
 * stays in the scene for about another 150 frames, which is why death and removal are asserted
 * separately.
 */
namespace Battle.Tests.Effects;

public sealed class SummonTests
{
    private readonly Arena arena = new(1, 1);

    private Fighter Hero => arena.Hero;

    private BattleScene Scene => arena.Scene;

    [Fact]
    public void A_third_summon_replaces_the_oldest()
    {
        var first = Summon(new { })!;
        arena.Run(5);
        var second = Summon(new { })!;
        arena.Run(5);
        // Listening starts only now, so the creation of the first two isn't heard. The expected
        // text also fixes the order: the new summon is created before the oldest dies.
        var heard = new Heard().On(Scene, ESceneObjectEvent.SceneObjectCreate).On(first, ESceneObjectViewEvent.SummonDie);
        var third = Summon(new { })!;
        Assert.Equal("SceneObjectCreate(Attacker) SummonDie(Attacker)", heard.Text);
        Assert.Equal([second, third], Hero.Slaves.Keys);
        Assert.Equal([Hero, second, third], Scene.Battle.Attackers!.ArrayAll);

        // The replaced summon leaves the owner's slaves and the side's list at once, but its
        // object stays in the scene for five seconds: still there after 149 frames, gone after
        // 151.
        arena.Run(149);
        Assert.Same(first, Scene.GetSceneObject(first.Uid));
        arena.Run(2);
        Assert.Null(Scene.GetSceneObject(first.Uid));
        Assert.All((Fighter[])[Hero, second, third], fighter => Assert.Same(fighter, Scene.GetSceneObject(fighter.Uid)));
    }

    /// <summary>Who isn't made takes nothing from the generator.</summary>
    [Fact]
    public void A_full_side_may_refuse()
    {
        Summon(new { SummonMax = 1 });
        // The generator is given no numbers, so the refusal has to be decided before a position or
        // anything else is drawn.
        using var none = new ScriptedRandom();
        Scene.Random = none;
        Assert.Null(Summon(new { SummonMax = 1, SummonReplaceType = ESummonReplace.Ignore }));
        arena.Run(1);
        // Only the effect of the first summon is left; the refused one must not stay behind on the
        // owner.
        Assert.Single(Hero.Effect.AllEffects.Values);
    }

    [Fact]
    public void A_delayed_summon_can_be_chosen_only_when_it_begins()
    {
        var spark = Summon(new { DelayTime = 1.5 })!;
        arena.Run(45);
        Assert.Equal((true, true), (spark.HasState(EFightState.CannotBeSelected), spark.PauseAIShow));
        arena.Run(2);
        Assert.Equal((false, false), (spark.HasState(EFightState.CannotBeSelected), spark.PauseAIShow));
        // The ten seconds count from the end of the delay, not from the creation: 45 + 300 = 345
        // frames. At 345 the summon still lives, at 348 it is dead.
        arena.Run(298);
        Assert.False(spark.IsDie);
        arena.Run(3);
        Assert.True(spark.IsDie);
    }

    /// <summary>It is healed in every frame, also in that in which its time is up.</summary>
    [Fact]
    public void A_summon_whose_time_is_up_is_not_healed_back()
    {
        var spark = Summon(new { })!;
        // The interval of 0.01 is shorter than a frame, and the 60 seconds outlast the summon, so
        // the healing is still active when the summon's time runs out.
        spark.Give(Buffs.Of(501, ESkillEffectType.EffHpRecoverUp, [1, 99], new { LastParameter = (double[])[60], IntervalTime = 0.01 }), Hero);
        arena.Run(300);
        Assert.False(spark.IsDie);
        arena.Run(5);
        Assert.True(spark.IsDie);
    }

    /// <summary>A summon of ten seconds brings another one for longer than it is there itself.</summary>
    [Fact]
    public void What_a_summon_leaves_behind_ends_with_it()
    {
        var spark = Summon(new { })!;
        var lasting = new { LastType = (EffectLastType[])[EffectLastType.TimeOver, EffectLastType.DieRetain], LastParameter = (double[])[60.0, 0] };
        var later = Summon(lasting, owner: spark)!;
        battle_effect_cfg?[][] children = [[Buffs.Row(502, lasting, new { EffectType = Buffs.Plain, OverlapNum = 1L })]];
        spark.Give(Buffs.Row(501, lasting, new
        {
            EffectType = Buffs.Plain, OverlapNum = 1L, Effects = children, EffectsTriggerMode = (ESkillTriggerTime[][])[[ESkillTriggerTime.EndOfEff]],
            EffectsTriggerWeight = (long[][])[[1]], EffectsTriggerTime = (long[][])[[1, 1]],
        }), Hero);
        // The first summon dies after about 300 frames and is removed about 150 later. What it
        // summoned is still alive at 440 and dead at 460, so it ends with the removal of its
        // owner, not with the owner's death, and long before its own 60 seconds.
        arena.Run(440);
        Assert.False(later.IsDie);
        arena.Run(20);
        Assert.True(later.IsDie);
        // Effect 501 brings child 502 when it ends. That child must not survive on the summon that
        // is being cleared.
        Assert.Empty(spark.Effect.AllEffects.Values);
        arena.Run(160);
        Assert.Null(Scene.GetSceneObject(later.Uid));
        Assert.Equal([Hero], Scene.Battle.Attackers!.ArrayAll);
    }

    /// <summary>Uids repeat from bout to bout. The message names the dead one, so another one with its uid lives on.</summary>
    [Fact]
    public void The_removal_of_a_dead_summon_spares_who_has_its_uid_now()
    {
        var dead = Summon(new { })!;
        // Clearing the owner's effects kills the summon and starts the wait for its removal. The
        // object is then taken out by hand, so that its uid is free for another fighter before the
        // wait is over.
        Hero.Effect.ClearAll(false);
        Scene.RemoveSceneObject(dead.Uid);
        var later = new Fighter();
        later.Init(Scene, dead.Uid);
        Scene.AddSceneObject(later);
        arena.Run(160);
        Assert.Same(later, Scene.GetSceneObject(dead.Uid));
    }

    /// <summary>
    /// Real time counts the 20 percent bonus: 200 * 1.2 * 0.5 = 120, while the origin gives 200 *
    /// 0.5 = 100. A share of 999 ends at the copy's maximum; a share of 0.5 gives 100, which is 500
    /// * 0.4 * 0.5, with 0.4 for the owner's 400 of 1000 points.
    /// </summary>
    [Theory]
    [InlineData(ESummonAttr.InheritAttackerRealTime, 999, 120, 500, 500)]
    [InlineData(ESummonAttr.InheritAttackerOrigin, 0.5, 100, 500, 100)]
    [InlineData(ESummonAttr.InheritTargetRealTime, 999, 30, 150, 150)]
    public void A_copy_inherits_a_share(ESummonAttr inherit, double hpShare, long attack, long maxHp, long hp)
    {
        Hero.Data.SetInitProp((int)EFightProp.Atk, 200);
        Hero.Data.SetInitProp((int)EFightProp.MaxHp, 1000);
        Hero.Data[EFightProp.Hp] = 400;
        Hero.AddProp(EFightProp.EffAtkPercent, 2000);
        arena.Foe.Data.SetInitProp((int)EFightProp.Atk, 60);
        arena.Foe.Data.SetInitProp((int)EFightProp.MaxHp, 300);
        var copy = Summon(new
        {
            monsterId = 0L, InheritAttr = inherit, InheritAtkPercent = 0.5, InheritMaxHpPercent = 0.5, InheritHpPercent = hpShare,
        }, arena.Foe)!;
        Assert.Equal((attack, maxHp, hp), (copy.Data[EFightProp.Atk], copy.Data[EFightProp.MaxHp], copy.Data[EFightProp.Hp]));
    }

    /// <summary>
    /// Null means that no summon effect was made. The columns in more replace the defaults here.
    /// The skill and the caster stay the hero's even if another fighter owns the effect.
    /// </summary>
    private Fighter? Summon(object more, Fighter? target = null, Fighter? owner = null)
    {
        var row = Rows.Of<summon_cfg>(500, new
        {
            monsterId = 1L, SummonMax = 2, SummonReplaceType = ESummonReplace.RemoveEarly, InheritHpPercent = 999.0, LastParameter = (double[])[10.0],
            LastType = (EffectLastType[])[EffectLastType.TimeOver], RelativePosition = (double[][])[[0, 0, 2], [1, 0, 1], [-1, 0, 1]],
        }, more);
        var skill = new SkillData(101, 1, 0, ETeamType.Attacker, Scene) { OwnerUid = Hero.Uid };
        return ((owner ?? Hero).Effect.CreateWithAddEffect(row, Hero.Uid, target?.Uid ?? 0, QVVector3d.Zero, skill, null) as EffSummon)?.Slave;
    }
}
