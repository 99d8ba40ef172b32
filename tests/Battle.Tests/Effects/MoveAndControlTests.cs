/*
 * Moves, lifts, stuns, breaks and locks of hit points are given to fighters in a two against two
 * arena, and the tests check that position, movement type, collision and states are right during
 * the effect and free again after it. Several tests end an effect from inside the begin or end of
 * another, where a hold could be released twice or not at all. Bringing builds the fields for such
 * a follow-up effect, Approach starts a walk towards a target, and Stun and HpAfterHit supply a
 * timed stun and a fixed hit.
 */
namespace Battle.Tests.Effects;

public sealed class MoveAndControlTests
{
    private readonly Arena arena = new(2, 2);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    public MoveAndControlTests()
    {
        // The foe has 1000 hit points at most and at the start; the numbers of the lock tests rest
        // on this.
        Foe.Data.SetInitProp((int)EFightProp.MaxHp, 1000);
        Foe.Data.SetInitProp((int)EFightProp.Hp, 1000);
    }

    /// <summary>Three metres in 0.3 s, with one metre left to the border.</summary>
    [Fact]
    public void The_border_stops_a_push()
    {
        arena.Place(Hero, 0).Place(Foe, 6);
        // The push covers a third of a metre in a frame. LastParameter lies just under 0.3 s, so
        // that the effect is over with the ninth frame.
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffGoBack, [3, 0.3], new { LastParameter = (double[])[0.29] }), Hero);
        var way = new List<double>();
        for (var i = 0; i < 9; i++)
        {
            arena.Run(1);
            way.Add(Math.Round(Foe.Trans.Pos.x, 2));
        }
        // The border is at 7. The push goes on for six frames against it without moving the foe or
        // throwing it back.
        Assert.Equal([6.33, 6.67, 7, 7, 7, 7, 7, 7, 7], way);
        Assert.Equal((EMoveType.None, true), (Foe.MoveType, Foe.EnableCollide));
    }

    /// <summary>By time and by speed; the second number says which.</summary>
    [Theory]
    [InlineData(1, 0.5)]
    [InlineData(2, 10)]
    public void A_charge_goes_as_far_as_its_row_says(double type, double value)
    {
        arena.Place(Hero, -4).Place(Foe, 4);
        // The two others are moved off the line, so that the charge meets nobody but its target.
        arena.Place(arena.Attackers[1], -6, 3).Place(arena.Defenders[1], 6, 3);
        var skill = new SkillData(101, 1, 0, ETeamType.Attacker);
        // The charge takes its target from the skill, so the list must be filled before the
        // giving.
        skill.lstVirtualFighter.Add(Foe);
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffChargeTarget, [0, type, 5, value]), Hero, skill);
        arena.Run(40);
        // -4 and the 5 metres of the row give 1. Half a second, or 5 metres at 10 a second, both
        // make 15 frames, well within the 40.
        Assert.Equal((1.0, true), (Math.Round(Hero.Trans.Pos.x, 3), Hero.EnableCollide));
    }

    /// <summary>Pushed, pulled, swapped and lifted at once: nobody leaves the field, nobody stands in another.</summary>
    [Fact]
    public void After_all_moves_everybody_has_room_again()
    {
        var fighters = (Fighter[])[.. arena.Attackers, .. arena.Defenders];
        var kinds = (ESkillEffectType[])
            [ESkillEffectType.EffGoBack, ESkillEffectType.EffDrag, ESkillEffectType.EffAdsorbByTime, ESkillEffectType.EffPosSwap, ESkillEffectType.EffBlowFly, ESkillEffectType.EffCharge, ESkillEffectType.EffGoBackByTeam];
        foreach (var fighter in fighters)
            fighter.minAttackDis = 2; // who steps aside stays within reach of its enemy
        for (var i = 0; i < 60; i++)
        {
            // The author is 1 to 3 places after the target, so nobody is its own author: for i = 5
            // the target is 1 and the author (5 + 1 + 1) % 4 = 3.
            var (target, author) = (fighters[i % 4], fighters[(i + 1 + (i / 4 % 3)) % 4]);
            // A new id each time keeps the effects from stacking. They last 0.5 s and a new one
            // comes every 5 frames, so about three are at work at once.
            target.Give(Buffs.Of(500 + i, kinds[i % kinds.Length], [2, 0.3, 1, 1], new { LastParameter = (double[])[0.5] }), author);
            arena.Run(5);
            // LimitArea gives back a place inside the field unchanged, so equality means that
            // nobody is outside.
            Assert.All(fighters, fighter => Assert.Equal(fighter.Trans.Pos, fighter.Scene.LimitArea(fighter.Trans.Pos)));
        }
        // Three seconds let the last effects run out and the fighters step apart.
        arena.Run(90);
        foreach (var fighter in fighters)
        {
            // The height must be exactly zero again, also for those who were moved by another
            // effect while in the air.
            Assert.Equal((true, EMoveType.None, 0.0), (fighter.EnableCollide, fighter.MoveType, fighter.Trans.Pos.y));
            Assert.DoesNotContain(fighters, other => other != fighter && other.Trans.Pos.Distance(fighter.Trans.Pos) < 0.9);
        }
    }

    /// <summary>The second move ends the first, whose end cleanses the fighter of the second.</summary>
    [Theory]
    [InlineData(ESkillEffectType.EffGoBack, ESkillEffectType.EffGoBackByTeam)]
    [InlineData(ESkillEffectType.EffGoBack, ESkillEffectType.EffCatchByAttacker)]
    [InlineData(ESkillEffectType.EffCatchByAttacker, ESkillEffectType.EffGoBack)]
    public void Who_is_cleansed_of_a_move_walks_again(ESkillEffectType first, ESkillEffectType second)
    {
        arena.Place(Hero, -3).Place(Foe, 3);
        Foe.Give(Buffs.Of(500, first, [1, 0.3], Bringing(ESkillEffectType.EffDispelDebuff, ESkillTriggerTime.EndOfEff)), Hero);
        // Subtract makes this a debuff, which is what the dispel brought by the first move
        // removes. The dispel comes while this one is taking over, so it is removed in the middle
        // of its own beginning.
        Foe.Give(Buffs.Of(501, second, [1, 0.3], new { ImpactType = EffectType.Subtract }), Hero);
        // The state is a count of holds: zero means that both moves have given back what they
        // took.
        Assert.Equal((EMoveType.None, 0u), (Foe.MoveType, Foe.GetState(EFightState.Charge)));
        Approach(Foe, Hero);
        // The states alone do not prove that the fighter can walk, so it has to cover the way to
        // the hero as well.
        arena.Run(60);
        Assert.InRange(Foe.Trans.Pos.x - Hero.Trans.Pos.x, 1, 2.3);
    }

    /// <summary>The end of the first move begins a third one, then cleanses the fighter of the second.</summary>
    [Theory]
    [InlineData(ESkillEffectType.EffGoBackByTeam, ESkillEffectType.EffDrag)]
    [InlineData(ESkillEffectType.EffCatchByAttacker, ESkillEffectType.EffGoBackByFace)]
    [InlineData(ESkillEffectType.EffGoBackByTeam, ESkillEffectType.EffGoBackByTeam)]
    [InlineData(ESkillEffectType.EffCatchByAttacker, ESkillEffectType.EffCatchByAttacker)]
    public void Who_moves_a_fighter_meanwhile_keeps_it(ESkillEffectType second, ESkillEffectType third)
    {
        arena.Place(Hero, -3).Place(Foe, 3);
        // The inner arrays go together by position: slot 0 gives the third move, slot 1 the
        // dispel, both at the end of this effect. The third move is of type Add, so the dispel of
        // debuffs passes it over.
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffGoBack, [1, 0.3], new
        {
            Effects = (battle_effect_cfg?[][])[[Buffs.Of(502, third, [1, 0.3], new { ImpactType = EffectType.Add })], [Buffs.Of(503, ESkillEffectType.EffDispelDebuff, [0])]],
            EffectsTriggerMode = (ESkillTriggerTime[][])[[ESkillTriggerTime.EndOfEff], [ESkillTriggerTime.EndOfEff]],
            EffectsTriggerWeight = (long[][])[[1], [1]], EffectsTriggerTime = (long[][])[[1, 1], [1, 1]],
        }), Hero);
        Foe.Give(Buffs.Of(501, second, [1, 0.3], new { ImpactType = EffectType.Subtract }), Hero);
        // Exactly one hold may remain, that of the third move. A late clean-up of the second would
        // bring the count to 0 or switch collision back on.
        Assert.Equal((third.ToString(), 1u, false), (Foe.MoveType.ToString(), Foe.GetState(EFightState.Charge), Foe.EnableCollide));
        // Asked by id, because in two cases the second and third move are of the same kind and
        // MoveType cannot tell them apart.
        Assert.DoesNotContain(Foe.Effect.AllEffects.Values, effect => effect.AloneSid == 501);
        // Ending the remaining move has to free the fighter completely.
        Foe.Effect.ClearAll(false);
        Assert.Equal((EMoveType.None, 0u, true), (Foe.MoveType, Foe.GetState(EFightState.Charge), Foe.EnableCollide));
    }

    /// <summary>The end of the bearer's approach takes the effect along that has stopped it.</summary>
    [Theory]
    [InlineData(ESkillEffectType.EffGoBack)]
    [InlineData(ESkillEffectType.EffPosSwap)]
    [InlineData(ESkillEffectType.EffCatchByAttacker)]
    [InlineData(ESkillEffectType.EffDisappear)]
    public void An_effect_that_ends_as_it_begins_holds_nobody(ESkillEffectType kind)
    {
        arena.Place(Hero, -3).Place(Foe, 3);
        Approach(Foe, Hero);
        // The approach must be running, or there would be no behavior whose stop raises the event.
        arena.Run(2);
        // Clears the new effect while it is still beginning. Whatever it takes hold of after that
        // would have no end to release it.
        Foe.ObjBehavior.AddEvent(ESceneObjectViewEvent.StopBehavior, _ => Foe.Effect.ClearAll(false));
        Foe.Give(Buffs.Of(500, kind, [1, 0.3]), Hero);
        Assert.Empty(Foe.Effect.AllEffects.Values);
        // The hero is checked too, as swapping and catching also involve the author.
        foreach (var fighter in (Fighter[])[Hero, Foe])
        {
            Assert.Equal((EMoveType.None, true), (fighter.MoveType, fighter.EnableCollide));
            Assert.False(fighter.HasState(EFightState.Charge, [EFightState.Catch, EFightState.Dizz, EFightState.Disappear]));
        }
    }

    [Fact]
    public void Who_changes_places_with_a_lifted_fighter_stands_on_the_ground()
    {
        arena.Place(Hero, -3).Place(Foe, 3);
        // Two metres high, with 0.1 s up, 0.5 s held and 0.1 s down, together the 0.7 s of
        // LastParameter.
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffCatchFly, [2, 0.1, 0.5, 0.1], new { LastParameter = (double[])[0.7] }), Hero);
        // A third of a second later the foe is held at full height.
        arena.Run(10);
        Foe.Give(Buffs.Of(501, ESkillEffectType.EffPosSwap, [], new { LastParameter = (double[])[0.1] }), Hero);
        // Only the places on the ground are exchanged. The height of 2 stays with the lifted foe,
        // and the hero does not take it over.
        Assert.Equal((3.0, 0.0, -3.0, 2.0), (Hero.Trans.Pos.x, Hero.Trans.Pos.y, Foe.Trans.Pos.x, Foe.Trans.Pos.y));
        arena.Run(30);
        Assert.Equal((0.0, 0.0), (Hero.Trans.Pos.y, Foe.Trans.Pos.y));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void Of_two_stuns_the_later_end_counts(double first, double second)
    {
        Foe.Give(Stun(500, first), Hero);
        arena.Run(15);
        Foe.Give(Stun(501, second), Hero);
        // The second stun starts 15 frames, or 0.5 s, after the first. For 1 and 2 s the end is
        // 2.5, for 2 and 1 s it is 2, that of the first.
        var end = Math.Max(first, second + 0.5);
        // Half a second has passed already, so taking off 0.6 stops about a tenth of a second
        // before the end; the ten frames below lead past it.
        arena.Run((int)((end - 0.6) * 30));
        Assert.True(Foe.HasState(EFightState.Dizz));
        arena.Run(10);
        Assert.False(Foe.HasState(EFightState.Dizz));
        Assert.IsType<IdleBehavior>(Foe.RunningBehavior);
    }

    /// <summary>A short stun ends the reaction of a long one, which is then renewed.</summary>
    [Fact]
    public void A_renewed_stun_ends_like_any_other()
    {
        var stun = Buffs.Of(500, ESkillEffectType.EffAtkDown, [], new { CoverType = EffectAdd.Overlays, OverlapNum = 3L, LastParameter = (double[])[2] });
        Foe.Give(stun, Hero);
        arena.Run(5);
        Foe.Give(Stun(501, 0.2), Hero);
        // The short stun lasts 6 frames, so it is over when the long one, due to end at frame 60,
        // is given again at frame 20.
        arena.Run(15);
        Foe.Give(stun, Hero);
        // The renewed 2 s take 60 frames; five more make sure that the end has passed.
        arena.Run(65);
        Assert.False(Foe.HasState(EFightState.Dizz));
    }

    /// <summary>Skills that wait for a break fire only for a cast that has been paid.</summary>
    [Theory]
    [InlineData(0, "BreakOfAnySkill BreakOfSkill1")]
    [InlineData(5000, "")]
    public void A_broken_cast_is_told(long price, string expected)
    {
        Hero.Data.SetSkills([301ul]);
        var skill = Hero.Data.Skills1[0];
        // The hero can pay a price of 0 but not one of 5000. The behavior starts in either case,
        // so the break finds a running cast both times.
        skill.MPCost = price;
        Hero.ObjBehavior.DoBehavior<SkillBehavior>()!.Data = skill;
        arena.Run(1);
        Assert.IsType<SkillBehavior>(Hero.RunningBehavior);
        // Created only now, so that the start of the cast is not part of the story.
        var story = new Story(Hero);
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffBreak, []), Foe);
        Assert.Equal(expected, string.Join(' ', story.Take().Split(' ').Where(word => word.StartsWith("Break", StringComparison.Ordinal))));
    }

    [Fact]
    public void A_lift_that_takes_no_time_is_up_at_once()
    {
        // Updated by hand once, without a frame of the arena. The rise takes 0 s, so the height
        // cannot be worked out as a share of that time and has to be the full 2 at the first
        // update.
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffCatchFly, [2, 0, 1, 0]), Hero)!.OnUpdate();
        Assert.Equal(2, Foe.Trans.Pos.y);
    }

    [Fact]
    public void Hit_points_stop_at_the_highest_lock()
    {
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffLockHp, [0.3]), Hero);
        Foe.Give(Buffs.Of(501, ESkillEffectType.EffLockHp, [0.5]), Hero);
        // A hit of 900 on 1000 would leave 100; the locks stand at 300 and 500, and the higher one
        // holds.
        Assert.Equal(500, HpAfterHit());
        Foe.Effect.ClearAloneEffect(501, false, null);
        // Hit points carry over from one hit to the next: 500 - 900 is stopped at 300 by the lock
        // that remains.
        Assert.Equal(300, HpAfterHit());
        Foe.Effect.ClearAloneEffect(500, false, null);
        // Without a lock 300 - 900 is kept as it is, below zero.
        Assert.Equal(-600, HpAfterHit());
    }

    /// <summary>A smaller maximum passes the lock, and what acts on that loss dispels it.</summary>
    [Fact]
    public void A_lock_that_is_dispelled_while_it_is_passed_is_gone()
    {
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffLockHp, [0.5]), Hero);
        // Waits for damage and then brings the dispel of buffs. The long delay keeps it from
        // beginning by time.
        Foe.Give(Buffs.Row(501, new
        {
            EffectType = Buffs.Plain, OverlapNum = 1L, TimeType = EBufTimeType.OnDamage, EffectDelayTime = 5.0, ImpactType = EffectType.Subtract,
        }, Bringing(ESkillEffectType.EffDispelBuff, ESkillTriggerTime.TakeEff)), Hero);
        // Takes 30 percent off the maximum, 1000 to 700, and the hit points follow. This loss sets
        // off the dispel while the lock is still dealing with it.
        Foe.Give(Buffs.Of(503, ESkillEffectType.EffMaxHpChange, [-0.3], new { ImpactType = EffectType.Subtract }), Hero);
        Assert.Equal((0u, 700), (Foe.GetState(EFightState.LockHp), Foe.Data[EFightProp.Hp]));
        Foe.Give(Buffs.Of(504, ESkillEffectType.EffUnDead, []), Hero);
        // With the lock gone the hit is stopped by EffUnDead alone, at 1. A lock that had come
        // back would hold the foe higher.
        Assert.Equal(1, HpAfterHit());
    }

    /// <summary>
    /// One slot in each of the four arrays, for a single effect with id 502 that is given at the
    /// chosen moment.
    /// </summary>
    private static object Bringing(ESkillEffectType kind, ESkillTriggerTime time) => new
    {
        Effects = (battle_effect_cfg?[][])[[Buffs.Of(502, kind, [0])]], EffectsTriggerMode = (ESkillTriggerTime[][])[[time]],
        EffectsTriggerWeight = (long[][])[[1]], EffectsTriggerTime = (long[][])[[1, 1]],
    };

    private static void Approach(Fighter fighter, Fighter target)
    {
        var rush = fighter.ObjBehavior.DoBehavior<RushToNearestFrontBehavior>()!;
        // Target and distance are set on the behavior that DoBehavior has started; the distance of
        // 1.2 is why a walk ends close to the target and not on it.
        rush.TargetFighter = target;
        rush.Distances = 1.2;
    }

    private long HpAfterHit()
    {
        // The damage is taken off for good, so the result of one call is the starting point of the
        // next. True damage leaves defence out of the sum.
        Foe.Give(new PlainHitCfg(900, new { OverlapNum = 1L, IsTrueDamage = true }), Hero);
        return Foe.Data[EFightProp.Hp];
    }

    /// <summary>
    /// No parameters are needed for the stun itself; LastParameter alone sets how long it lasts.
    /// </summary>
    private static battle_effect_cfg Stun(long id, double seconds) => Buffs.Of(id, ESkillEffectType.EffAtkDown, [], new { LastParameter = (double[])[seconds] });
}
