/*
 * Plays timelines of trigger frames and checks when each frame fires, whom it reaches and when the
 * skill ends. Play turns configuration rows into a TriggerDatas and resets it for the caster; Run
 * then updates it step by step and reads from the AdditionCount of each frame what has fired.
 * Targets come from the lstPositionFighter of the shared skill, so a test that needs them fills
 * that list before it runs the timeline. CollideTest and the trigger facts of a skill are tested
 * directly, without a timeline.
 */
namespace Battle.Tests.Skills;

public sealed class TimelineTests
{
    private readonly Arena arena = new(1, 3);
    private readonly SkillData skill = new(10, 1, 0, ETeamType.Attacker);

    private Fighter Hero => arena.Hero;

    /// <summary>
    /// Thirty updates make a second and the first is number 1, so a delay d fires in update 30d +
    /// 1: 0.1 gives 4. Later delays count from the frame before: 0.5, 0.1 and 0.2 give 16, then 16
    /// + 3 = 19, then 19 + 6 = 25. Frames without delay fire in the same update.
    /// </summary>
    [Theory]
    [InlineData("0", "1")]
    [InlineData("0.1", "4")]
    [InlineData("0.2", "7")]
    [InlineData("0.5", "16")]
    [InlineData("1", "31")]
    [InlineData("0.5 0.1 0.2", "16 19 25")]
    [InlineData("0 0", "1 1")]
    public void A_frame_waits_for_its_delay_after_the_one_before(string delays, string updates)
    {
        var timeline = Play([.. delays.Split(' ').Select(delay => Frame(new { Delay = double.Parse(delay), TriggerProp = 1.0 }))]);
        Assert.Equal(updates, string.Join(' ', Run(timeline, 40).Select(fired => fired.Update)));
        Assert.True(timeline.IsSkillOver);
    }

    [Theory]
    [InlineData(2, "0 1 2 0 1 2 0 1 2 3")]
    [InlineData(0, "0 1 2 3")]
    public void A_frame_can_send_the_timeline_back(long repeats, string frames)
    {
        var plain = Frame(new { TriggerProp = 1.0, Delay = 0.05 });
        // The data names the frame to go back to and how often. With 2 repeats frames 0 to 2 run
        // three times in all before frame 3 follows. One row serves three frames, which works
        // because the counts are kept per entry of Datas and not in the row.
        var timeline = Play(plain, plain, Frame(new { TriggerProp = 1.0, Delay = 0.05, CycleTriggerData = (long[])[0, repeats] }), plain);
        Assert.Equal(frames, string.Join(' ', Run(timeline, 30).Select(fired => fired.Frame)));
    }

    /// <summary>
    /// The indices run from 0 to 2, so neither -1 nor 9 names a frame. The frame itself still fires
    /// and the timeline goes on as if it had no cycle.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(9)]
    public void A_cycle_from_outside_is_left_out(long begin)
    {
        var timeline = Play(Frame(Plain), Frame(new { TriggerProp = 1.0, CycleTriggerData = (long[])[begin, 5] }), Frame(Plain));
        Assert.Equal([0, 1, 2], Run(timeline, 3).Select(fired => fired.Frame));
    }

    [Fact]
    public void A_cycle_on_the_last_frame_never_starts()
    {
        var timeline = Play(Frame(Plain), Frame(new { TriggerProp = 1.0, CycleTriggerData = (long[])[0, 5] }));
        Assert.Equal([0, 1], Run(timeline, 3).Select(fired => fired.Frame));
    }

    [Fact]
    public void Only_an_uncertain_frame_draws()
    {
        // Frame 0 sets no TriggerProp and is passed over without its 9 seconds being waited out.
        // Frame 1 uses the single draw, and 0.6 misses its chance of 0.5. Frame 2 is certain and
        // fires in the first update without a draw.
        var timeline = Play(Frame(new { Delay = 9.0 }), Frame(new { TriggerProp = 0.5 }), Frame(Plain));
        using var random = new ScriptedRandom(ScriptedRandom.Fraction(0.6));
        arena.Scene.Random = random;
        Assert.Equal([(1, 2)], Run(timeline, 1));
    }

    [Theory]
    [InlineData(1, true, 31)] // fires, then lasts for a second
    [InlineData(0, true, 1)] // left out: no lasting time
    public void A_frame_can_end_the_skill(double chance, bool isOver, int update)
    {
        var timeline = Play(Frame(new { TriggerProp = chance, IsSkillOver = true, LastTime = 1.0 }), Frame(Plain));
        // Stops one update short, so the checks around the next call pin the exact update in which
        // the skill ends: 30 updates of lasting time after firing in the first make 31.
        for (var i = 1; i < update; i++) timeline.OnUpdate(Hero, 0, skill);
        Assert.False(timeline.IsSkillOver);
        timeline.OnUpdate(Hero, 0, skill);
        Assert.Equal(isOver, timeline.IsSkillOver);
        // The frame behind the end never fires, although it is certain and has no delay.
        Assert.Equal(0, timeline.Datas![1].AdditionCount);
    }

    [Fact]
    public void A_frame_without_end_waits_to_be_called()
    {
        var timeline = Play(Frame(new { Delay = -1.0, TriggerProp = 1.0 }), Frame(Plain));
        Assert.Empty(Run(timeline, 100));
        // A negative delay never runs out by itself. Next releases the frame, and the following
        // update fires it together with the one behind it.
        timeline.Next();
        Assert.Equal([0, 1], Run(timeline, 1).Select(fired => fired.Frame));
    }

    [Fact]
    public void The_area_around_the_last_target_counts()
    {
        var (first, second, third) = (arena.Defenders[0], arena.Defenders[1], arena.Defenders[2]);
        // The second is the last entry of lstPositionFighter, so the circle of radius 2 lies
        // around x = 20. It takes in the third at 21, who is not in that list, and misses the
        // first at 10, who is.
        arena.Place(Hero, 0).Place(first, 10).Place(second, 20).Place(third, 21);
        skill.lstPositionFighter.AddRange([first, second]);
        var heard = new Heard().On(Hero, ESceneObjectViewEvent.AtkColliderChange);
        Run(Play(Frame(new
        {
            TriggerProp = 1.0, AttackRange = EAttackRangeType.Circle, AttackR = 2.0, ReferencePoint = EEffectPos.Target,
            TriggerTargets = (ETargetType[][])[[ETargetType.AllOfEnemy]], TargetEffects = (battle_effect_cfg?[][])[[Sign]],
        })), 1);
        Assert.Equal(2, heard.Text.Split(' ').Length);
        Assert.Equal([0, 1, 1], arena.Defenders.Select(fighter => fighter.Effect.AllEffects.Count));
        // Being hit also enters the caster in the victim's enmity list.
        Assert.Contains(Hero, second.EnmityLst);
    }

    [Fact]
    public void An_exclusion_takes_fighters_out_of_a_group()
    {
        skill.lstPositionFighter.AddRange(arena.Defenders);
        // With 1 HP the second defender is the lowest, so the exclusion, which takes one fighter
        // by MinHPOfEnemy, hits exactly this one.
        arena.Defenders[1].Data[EFightProp.Hp] = 1;
        Run(Play(Frame(new
        {
            TriggerProp = 1.0, TriggerTargets = (ETargetType[][])[[ETargetType.AllOfEnemy]], TargetEffects = (battle_effect_cfg?[][])[[Sign]],
            XorTriggerTargets = (ETargetType[][])[[ETargetType.MinHPOfEnemy]], XorTargetParams = (long[][])[[1]],
        })), 1);
        Assert.Equal([1, 0, 1], arena.Defenders.Select(fighter => fighter.Effect.AllEffects.Count));
    }

    /// <summary>A body of radius 0.5 in front of an area that looks along x.</summary>
    [Theory]
    [InlineData(EAttackRangeType.Circle, 2.5, 0, true)]
    [InlineData(EAttackRangeType.Circle, 2.5001, 0, false)]
    [InlineData(EAttackRangeType.Rect, 3.5, 0, true)]
    [InlineData(EAttackRangeType.Rect, 3.5001, 0, false)]
    [InlineData(EAttackRangeType.Rect, 3.5, 1.5, true)] // the corners are square
    [InlineData(EAttackRangeType.Rect, 0, 1.5001, false)]
    [InlineData(EAttackRangeType.Fan, 1.5, 1.4, true)]
    [InlineData(EAttackRangeType.Fan, 0, 1.5, false)]
    [InlineData(EAttackRangeType.Fan, -1, 0, false)]
    [InlineData(EAttackRangeType.Target, 99, 99, true)] // no area
    public void Areas_reach_up_to_the_body(EAttackRangeType shape, double x, double z, bool isHit)
    {
        // The limits in the cases all include this radius, so a different size would shift them.
        Assert.Equal(0.5, arena.Foe.Size);
        arena.Place(arena.Foe, x, z);
        var hit = new List<Fighter>();
        // The radius is 2, the half angle of the fan 45 degrees, and the rectangle is 3 long and 1
        // wide to each side. The body adds 0.5: the circle reaches 2.5, the rectangle 3.5 ahead
        // and 1.5 sideways, edges included.
        TriggerDatas.CollideTest(shape, 2, Math.PI / 4, 3, 1, [arena.Foe], hit, QVVector3d.Zero, QVVector3d.UnitX);
        Assert.Equal(isHit, hit.Count == 1);
        if (shape != EAttackRangeType.Rect) return;
        // aimed at the caster's own place it has no direction
        TriggerDatas.CollideTest(shape, 2, 0, 3, 1, [arena.Foe], hit, QVVector3d.Zero, QVVector3d.Zero);
        // The list still held the first result, so a count of 1 also shows that CollideTest
        // empties it. Without a direction the rectangle lies along x as before.
        Assert.Equal(isHit, hit.Count == 1);
    }

    /// <summary>A parallel cast asks for the effect that set it off long after the event.</summary>
    [Fact]
    public void A_skill_keeps_the_facts_of_the_effect_that_set_it_off()
    {
        // The effect disposes of its object when the event is over, so the skill must not depend
        // on it: 500 has to be readable afterwards.
        var lent = new TriggerArgData { LastAddEffectid = 500 };
        skill.mTriggerArgData = lent;
        lent.Dispose();
        Assert.Equal(500, skill.mTriggerArgData.LastAddEffectid);
        skill.mTriggerArgData = null;
        Assert.Null(skill.mTriggerArgData);
    }

    private static readonly object Plain = new { TriggerProp = 1.0 };

    /// <summary>
    /// Lasts for ten seconds, far longer than the single update after which the tests count
    /// effects.
    /// </summary>
    private static battle_effect_cfg Sign => Rows.Of<battle_effect_cfg>(500, new
    {
        EffectType = Buffs.Plain, OverlapNum = 1L, LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
    });

    /// <summary>
    /// The property names of the anonymous object have to match column names of the row.
    /// </summary>
    private static battle_trigger_data_cfg Frame(object columns) => Rows.Of<battle_trigger_data_cfg>(77, columns);

    /// <summary>
    /// The rows go in first; Reset then ties the filled timeline to the caster and the skill.
    /// </summary>
    private TriggerDatas Play(params battle_trigger_data_cfg[] frames)
    {
        var timeline = new TriggerDatas();
        BattleUtils.SetTrigger(Rows.Of<battle_trigger_cfg>(77, new { TriggerData = frames }), timeline, 1);
        timeline.Reset(Hero, null, skill);
        return timeline;
    }

    /// <summary>Which frames happen, and in which update.</summary>
    private List<(int Update, int Frame)> Run(TriggerDatas timeline, int updates)
    {
        var fired = new List<(int, int)>();
        for (var update = 1; update <= updates; update++)
        {
            // Counts are copied before the update, and the difference afterwards tells what fired.
            // A frame that fires twice in one update is listed twice. Within one update the list
            // follows the index, not the order of firing.
            var before = timeline.Datas!.Select(frame => frame.AdditionCount).ToArray();
            timeline.OnUpdate(Hero, 0, skill);
            for (var i = 0; i < before.Length; i++)
            {
                for (var n = before[i]; n < timeline.Datas![i].AdditionCount; n++) fired.Add((update, i));
            }
        }
        return fired;
    }
}
