/*
 * Checks the container that holds a fighter's effects, from adding and stacking through ticks and
 * uses to the different ways of ending. Rows are given with Give or through the container, time is
 * moved on with arena.Run, and Story writes down in order what the bearer is told. In its text +
 * marks a begin, * a new stack, / a lost one and - an end. Ended effects go back to a pool and are
 * handed out again, so some tests hold them through EffectRef, which knows whether its effect is
 * still the same one. Random choices are scripted.
 */
namespace Battle.Tests.Effects;

public sealed class ContainerTests
{
    /// <summary>
    /// Frames in a second.
    /// </summary>
    private const int Second = 30;

    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    private Fighter Friend => arena.Attackers[1];

    private BattleScene Scene => arena.Scene;

    /// <summary>One row of 10 s and at most 3 stacks: from A at the start and after 2 s, from B after 4 s.</summary>
    [Theory]
    [InlineData(EffectAdd.Alone, "-1 A1, -2 A1, -3 B1", "10 12 14")]
    [InlineData(EffectAdd.Overlays, "500 A3", "14")]
    [InlineData(EffectAdd.Override, "500 B1", "2 4 14")]
    [InlineData(EffectAdd.Ignore, "500 A1", "10")]
    [InlineData(EffectAdd.Extend, "500 A3", "30")]
    [InlineData(EffectAdd.OverlaysAlone, "-1 A2, -2 B1", "12 14")]
    [InlineData(EffectAdd.ExtendAlone, "-1 A2, -2 B1", "14 20")]
    public void A_row_stacks_by_its_rule(EffectAdd cover, string held, string ends)
    {
        // A row that has one effect at most is held under its own number, 500. Rules that allow
        // several side by side hand out negative numbers instead. Extend adds times up, 3 * 10 =
        // 30, while Overlays restarts the clock: 4 + 10 = 14. The two rules ending in Alone do the
        // same for each author: A extends to 20, and B ends at 14.
        var row = Buffs.Lasting(500, 10, cover);
        var ended = new List<double>();
        // Rounded because an end falls on a frame just past the full second.
        Hero.AddEvent(ESceneObjectEvent.EffectEnd, _ => ended.Add(Math.Round(Scene.Time)));
        Hero.Give(row, Hero);
        arena.Run(2 * Second);
        Hero.Give(row, Hero);
        arena.Run(2 * Second);
        Hero.Give(row, Friend);

        // A live view, not a copy: the last assertion reads it again after all effects have ended.
        var effects = Hero.Effect.AllEffects.Values;
        Assert.Equal(held, string.Join(", ", effects.Select(effect => $"{effect.Sid} {(effect.AuthorUid == Hero.Uid ? "A" : "B")}{effect.OverlayCount}")));
        // With the 4 s before this makes 31 s, just past the latest end at 30.
        arena.Run(27 * Second);
        Assert.Equal(ends, string.Join(' ', ended));
        Assert.Empty(effects);
    }

    [Fact]
    public void The_whole_life_of_an_effect_is_told_in_order()
    {
        // One follow-up for each trigger, in the order of the modes below: 61 begin, 63 taking
        // effect, 62 end, 64 dispel, 66 time over. The numbers in the story thus tell which
        // trigger has fired.
        battle_effect_cfg?[][] children = [[Instant(61)], [Instant(63)], [Instant(62)], [Instant(64)], [Instant(66)]];
        var row = Buffs.Row(500, new
        {
            EffectType = Buffs.Plain, CoverType = EffectAdd.Overlays, OverlapNum = 3L, Effects = children,
            LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[1.0],
            EffectsTriggerMode = (ESkillTriggerTime[][])[[ESkillTriggerTime.BeginOfEff], [ESkillTriggerTime.TakeEff], [ESkillTriggerTime.EndOfEff], [ESkillTriggerTime.EffDispel], [ESkillTriggerTime.TimeOver]],
            EffectsTriggerWeight = (long[][])[[1], [1], [1], [1], [1]],
            EffectsTriggerTime = (long[][])[[1, 1], [1, 1], [1, 1], [1, 1], [1, 1]],
        });
        var story = new Story(Hero);

        Hero.Give(row, Hero);
        Assert.Equal("+500 BuffOverlayChange AddBuff AddBuffFresh +61 AddBuff AddBuffFresh +63 AddBuff AddBuffFresh", story.Take());
        arena.Run(1);
        // Throws away what the frame has told, so that the next text holds just the next step.
        story.Take();

        Hero.Give(row, Hero);
        // A second stack fires the begin and the taking effect again, but it is announced as a
        // change and not as a fresh buff.
        Assert.Equal("*500 BuffOverlayChange AddBuff +61 AddBuff AddBuffFresh +63 AddBuff AddBuffFresh", story.Take());
        arena.Run(1);
        story.Take();

        Hero.Effect.ChangeEffect(500, 1);
        Assert.Equal("/500", story.Take());
        Hero.Effect.ClearEffect(500, true);
        // A dispel brings 64 but not 62: the follow-up of the end belongs to an effect that runs
        // out.
        Assert.Equal("-500 BuffDispel +64 AddBuff AddBuffFresh DeleteBuff", story.Take());

        Hero.Give(row, Hero);
        arena.Run(Second);
        story.Take();
        arena.Run(1);
        // Time over fires while the effect still lives, the end after it is gone. Both fall in
        // frame 31, the first one past the full second.
        Assert.Equal("+66 AddBuff AddBuffFresh -500 +62 AddBuff AddBuffFresh DeleteBuff", story.Take());
    }

    [Fact]
    public void An_override_ends_the_old_effect_quietly()
    {
        var row = Buffs.Lasting(500, 10, EffectAdd.Override);
        Hero.Give(row, Hero);
        var story = new Story(Hero);
        Hero.Give(row, Friend);
        // No DeleteBuff for the old effect, since the new one takes its place at once.
        Assert.Equal("-500 +500 AddBuff AddBuffFresh", story.Take());
        // The entry of the row stays after an override, but nothing is counted in it.
        Assert.Equal(0, Hero.OverLayClearBuffDatas[500].Count);

        Hero.AddState(EFightState.BattleOverNoEffect);
        Assert.Null(Hero.Give(row, Hero));
        // The refusal comes before the override, so the old effect isn't ended either.
        Assert.Equal("", story.Take());
    }

    /// <summary>The pool hands an ended effect out again at once, so nobody may speak of it any more.</summary>
    [Fact]
    public void Nothing_is_told_of_an_effect_that_ends_while_it_begins()
    {
        Hero.AddEvent(ESceneObjectEvent.EffectBegin, args => Hero.Effect.ClearEffect(((BaseEffect)args[0]).Sid));
        var story = new Story(Hero);
        // The caller still gets an object back though the effect is over already, so a result that
        // isn't null doesn't mean a living effect. AddBuff and AddBuffFresh are missing from the
        // story for the same reason.
        Assert.NotNull(Hero.Effect.CreateWithAddEffect(Buffs.Lasting(500, 10), Hero.Uid, null, null));
        Assert.Equal("+500 -500 DeleteBuff", story.Take());
    }

    [Fact]
    public void A_used_up_effect_costs_no_other_one_its_life()
    {
        var limited = Buffs.Row(500, new
        {
            EffectType = Buffs.Plain, OverlapNum = 1L,
            LastType = (EffectLastType[])[EffectLastType.TimeOver, EffectLastType.CountOver], LastParameter = (double[])[10.0, 1.0],
        });
        var effect = Hero.Give(limited, Hero)!;
        var use = new EffectRef(effect);
        effect.MinusTriggerCount();
        Assert.False(use.IsLive);

        var next = Hero.Give(limited, Hero);
        // The pool returns the very same object, so a plain reference to the first effect would
        // now reach the second.
        Assert.Same(effect, next);
        // The old EffectRef sees that its effect has ended and does nothing. Otherwise this would
        // use up the only use of the new one.
        use.MinusTriggerCount();
        Assert.Equal(0, next!.TriggerCount);
    }

    [Theory]
    [InlineData(2.9, 2)]
    [InlineData(3, 3)]
    public void Uses_run_out(double parameter, int uses)
    {
        var row = Buffs.Row(500, new
        {
            EffectType = Buffs.Plain, OverlapNum = 1L,
            LastType = (EffectLastType[])[EffectLastType.TimeOver, EffectLastType.CountOver], LastParameter = (double[])[10, parameter],
        });
        var effect = Hero.Give(row, Hero)!;
        // The fraction is dropped, so 2.9 gives two uses. The loop spends all but the last, and
        // the effect must outlive that.
        for (var i = 1; i < uses; i++) effect.MinusTriggerCount();
        Assert.Single(Hero.Effect.AllEffects.Values);
        effect.MinusTriggerCount();
        Assert.Empty(Hero.Effect.AllEffects.Values);
    }

    [Fact]
    public void An_interval_ticks_until_the_time_is_over()
    {
        var ticks = new List<uint>();
        var start = Scene.Frame;
        Scene.Battle.AddEvent(EStatisticsEvent.DmgOut, _ => ticks.Add(Scene.Frame - start));
        arena.Foe.Give(new PlainHitCfg(1, new
        {
            LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[3.0], IntervalTime = 1.0, OverlapNum = 1L,
        }), Hero);
        arena.Run(5 * Second);
        // The first hit lands at once and the next after 31 frames, then one each 30. The hit at
        // 91 still counts, though it falls together with the end of the 3 s: the tick goes before
        // the end.
        Assert.Equal([0u, 31, 61, 91], ticks);
        Assert.Empty(arena.Foe.Effect.AllEffects.Values);
    }

    [Fact]
    public void Follow_ups_are_picked_by_weight_without_repeating()
    {
        using var random = new ScriptedRandom(0, 0); // 1 of 100, then 1 of 90: but the first row weighs nothing
        Scene.Random = random;
        var story = new Story(Hero);
        // [2, 2] asks for two rows. The first has weight 0 and can't be drawn even by the lowest
        // number; a picked row drops out, so 73 follows 72 and not 72 again.
        Hero.Effect.AddEffectsByWeight([Instant(71), Instant(72), Instant(73)], [0, 30, 60], [2, 2], Hero.Uid, null, null);
        Assert.Equal("+72 AddBuff AddBuffFresh +73 AddBuff AddBuffFresh", story.Take());

        Hero.Effect.AddEffectsByWeight([Instant(71)], [0], [1, 1], Hero.Uid, null, null); // nothing left to pick: nothing is drawn
        Hero.Effect.AddEffectsByWeight([Instant(71), Instant(72)], [0], [1, 1], Hero.Uid, null, null); // nor where a weight is missing
        Assert.Equal("", story.Take());

        // The count is given as a pair of values, and a single one is refused with a message that
        // names the column.
        var problem = Assert.Throws<InvalidDataException>(() => Hero.Effect.AddEffectsByWeight([Instant(71)], [1], [1], Hero.Uid, null, null));
        Assert.Equal("battle_effect_cfg 0 has 1 of 2 values in EffectsTriggerTime", problem.Message);
    }

    [Fact]
    public void A_dispel_takes_neighbours_from_a_random_one_on()
    {
        foreach (var id in (long[])[501, 502, 503, 504, 505]) Hero.Give(Buffs.Lasting(id, 10), Hero);
        var story = new Story(Hero);
        // Draw 4 points at the last of the five, 505, and the second one is found by going round
        // to the start, 501. They are ended in the order of the list, not in that of the choice.
        using (var random = new ScriptedRandom(4))
        {
            Scene.Random = random;
            Hero.Effect.ClearEffectType(EffectType.Add, true, 2, null);
        }
        Assert.Equal("-501 BuffDispel DeleteBuff -505 BuffDispel DeleteBuff", story.Take());

        // An empty script, since neither call should draw: the first finds no debuff, and the
        // second takes all effects of its kind. With false it is no dispel, so BuffDispel is
        // missing from the story.
        using var none = new ScriptedRandom();
        Scene.Random = none;
        Hero.Effect.ClearEffectType(EffectType.Subtract, true, 1, null);
        Hero.Effect.ClearSkillEffectType(Buffs.Plain, false, null);
        Assert.Equal("-502 DeleteBuff -503 DeleteBuff -504 DeleteBuff", story.Take());
    }

    [Fact]
    public void What_cannot_be_dispelled_stays()
    {
        Hero.Give(Buffs.Row(500, new { EffectType = Buffs.Plain, IsDispel = true, OverlapNum = 1L, LastType = (EffectLastType[])[EffectLastType.DieRetain], LastParameter = (double[])[10.0] }), Hero);
        // True makes this a dispel, which a row with IsDispel = true withstands. The same call
        // with false takes the effect away.
        Hero.Effect.ClearSkillEffectType(Buffs.Plain, true, null);
        Assert.Single(Hero.Effect.AllEffects.Values);
        Hero.Effect.ClearSkillEffectType(Buffs.Plain, false, null);
        Assert.Empty(Hero.Effect.AllEffects.Values);
    }

    /// <summary>A bound child ends with its parent, a parent that binds itself with its last child.</summary>
    [Fact]
    public void Bound_effects_end_together()
    {
        // The parent sits on the hero and its children on the friend, so the bond reaches from one
        // container into another.
        var parent = Bound(500, 0, false);
        Hero.Give(parent, Hero);
        Friend.Give(Bound(501, 500, true), Hero);
        Hero.Effect.ClearEffect(500);
        Assert.Empty(Friend.Effect.AllEffects.Values);

        Hero.Give(Bound(500, 0, true), Hero);
        Friend.Give(Bound(501, 500, true), Hero);
        Friend.Give(Bound(502, 500, true), Hero);
        Friend.Effect.ClearEffect(501);
        // 502 is still bound to the parent, so the loss of one child isn't enough.
        Assert.Single(Hero.Effect.AllEffects.Values);
        Friend.Effect.ClearEffect(502);
        Assert.Empty(Hero.Effect.AllEffects.Values);

        static battle_effect_cfg Bound(long id, long to, bool ends) => Buffs.Row(id, new
        {
            EffectType = Buffs.Plain, CoverType = EffectAdd.Ignore, OverlapNum = 1L, BindParentSid = to, BindClearOnEnd = ends,
            LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
        });
    }

    /// <summary>Who acts in a still frame loses time in it, who waits doesn't.</summary>
    [Fact]
    public void A_still_frame_pauses_the_effects_of_those_who_wait()
    {
        arena.Run(1);
        Hero.Give(Buffs.Lasting(500, 3), Hero);
        Friend.Give(Buffs.Lasting(500, 3), Hero);
        Scene.Battle.StillFrameStart(Hero, 2, true);
        // The still frame of 2 s ends within these 62 frames. They count against the hero's 90
        // frames, but not against his friend's.
        arena.Run(2 * Second + 2);
        Assert.False(Scene.Battle.IsInStillFrame());

        // The hero's buff has now used 62 + 35 = 97 frames and is over, the friend's little more
        // than 35.
        arena.Run(Second + 5);
        Assert.Empty(Hero.Effect.AllEffects.Values);
        Assert.Single(Friend.Effect.AllEffects.Values);
    }

    private static battle_effect_cfg Instant(long id) => Buffs.Row(id, new { EffectType = Buffs.Plain, OverlapNum = 1L });
}
