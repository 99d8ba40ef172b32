/*
 * Flies missiles from one attacker at four defenders and checks whom they hit, in which order and
 * after how many frames. Flying builds the row of a short straight bolt, which a test changes
 * through its second argument; Fire launches it as an effect on the hero, and FlyOut runs the
 * arena until the hero bears no effect. The constructor has the defenders write their index into
 * hits when an effect begins on them, so hits must be read after the flight and cleared after
 * other effects have been given.
 */
namespace Battle.Tests.Effects;

public sealed class MissileTests
{
    private readonly Arena arena = new(1, 4);
    private readonly SkillData skill;
    private readonly List<string> hits = [];

    private Fighter Hero => arena.Hero;

    private BattleScene Scene => arena.Scene;

    public MissileTests()
    {
        arena.Place(Hero, -4);
        for (var i = 0; i < 4; i++)
        {
            // The handler needs its own copy: a for loop has a single i, which would be 4 by the
            // time a hit is recorded.
            var index = i;
            var fighter = arena.Defenders[i];
            fighter.Data.SetInitProp((int)EFightProp.Hp, 100000);
            fighter.AddEvent(ESceneObjectEvent.EffectBegin, _ => hits.Add($"{index}"));
            // Three stand in line with the hero at 1, 2 and 3; the last stands at 4 and three
            // metres to the side, out of the way of a straight shot.
            arena.Place(fighter, 1 + i, i < 3 ? 0 : 3);
        }
        Hero.Trans.Direction = QVVector3d.UnitX;
        skill = new SkillData(101, 1, 0, ETeamType.Attacker, Scene) { OwnerUid = Hero.Uid };
    }

    /// <summary>A third of a metre a frame, after one frame of waiting: five metres less the sizes take 14.</summary>
    [Theory]
    [InlineData(1, "0", 15)]
    [InlineData(2, "0 1", 18)]
    [InlineData(9, "0 1 2", 61)]
    public void A_straight_missile_hits_the_nearest_first_until_it_is_used_up(long penetration, string hits, int frames)
    {
        Fire(Flying(500, new { PenetrationNum = penetration }));
        // FlyOut stands first because the parts of a tuple are evaluated from left to right. The
        // parameter hides the field, hence this.hits. One metre more to the second foe costs 3
        // frames, 15 + 3 = 18; with 9 to spend the missile lives out its 2 s, 60 frames and the
        // one of waiting.
        Assert.Equal((frames, hits), (FlyOut(), string.Join(' ', this.hits)));
    }

    /// <summary>What the first hit sets off takes the missile away.</summary>
    [Fact]
    public void A_missile_that_is_dispelled_by_its_own_hit_hits_nobody_else()
    {
        // Moved next to the foe, so that both are in reach of the missile at the same time and the
        // second would be hit if the missile went on.
        arena.Place(arena.Defenders[1], 1, 0.1);
        arena.Foe.AddEvent(ESceneObjectEvent.EffectBegin, _ => Hero.Effect.ClearAloneEffect(500, true, null));
        // Counts the ends as well, since the missile is removed from within its own hit and must
        // still end just once.
        var ends = 0;
        Hero.AddEvent(ESceneObjectEvent.EffectEnd, _ => ends++);
        Fire(Flying(500, new { PenetrationNum = 9L }));
        FlyOut();
        Assert.Equal(("0", 1), (string.Join(' ', hits), ends));
    }

    [Theory]
    [InlineData(1e9, 1)]
    [InlineData(3, 0)]
    public void A_wall_that_cannot_be_built_stops_nothing(double width, double height)
    {
        // Either an absurd width or no height at all. The defenders' side owns the wall, so the
        // skill data made for it carries the other team.
        arena.Foe.Effect.CreateWithAddEffect(Rows.Of<missle_cfg>(501, new
        {
            Trajectory = EBulletMove.Wall, AttackRange = EAttackRangeType.Rect, AttackWidth = width, AttackHeight = height, Duration = 20.0, WallHp = 3L,
            RelativePosition = (double[])[0, 0, 2], BlockCamp = EWallBlockCampType.Enemy,
        }), arena.Foe.Uid, Hero.Uid, Hero.Trans.Pos, new SkillData(101, 1, 0, ETeamType.Defender, Scene), null);
        arena.Run(2);
        // Also holds when there is no wall at all, as Assert.All accepts an empty collection.
        Assert.All(Scene.AllWalls.Values, wall => Assert.Empty(wall.collide!.Blocks));
        // Forgets what the building of the wall may have recorded on the foe.
        hits.Clear();
        Fire(Flying(500));
        FlyOut();
        // The bolt gets through and hits as if nothing stood there.
        Assert.Single(hits);
    }

    /// <summary>The wall stands between both sides and breaks with the third bolt.</summary>
    [Fact]
    public void A_wall_stops_missiles_until_it_breaks()
    {
        arena.Foe.Effect.CreateWithAddEffect(Rows.Of<missle_cfg>(501, new
        {
            Trajectory = EBulletMove.Wall, AttackRange = EAttackRangeType.Rect, AttackWidth = 1.0, AttackHeight = 3.0, Duration = 20.0, WallHp = 3L,
            DeductPenetration = 9L, RelativePosition = (double[])[0, 0, 2], BlockCamp = EWallBlockCampType.Enemy, IgnoreMissle = 1,
        }), arena.Foe.Uid, Hero.Uid, Hero.Trans.Pos, new SkillData(101, 1, 0, ETeamType.Defender, Scene), null);
        arena.Run(2);
        var wall = Assert.Single(Scene.AllWalls.Values);
        // The wall must have blocks before the bolts are counted, or they would simply fly
        // through.
        Assert.Equal(7, wall.collide!.Blocks.Count);
        hits.Clear();
        for (var i = 0; i < 4; i++)
        {
            Fire(Flying(500));
            FlyOut();
            // Bolts 0 and 1 leave the wall standing, bolt 2 is still stopped but breaks it, and
            // bolt 3 hits. The 20 s of the wall outlast the four flights.
            Assert.Equal((i < 2 ? 1 : 0, i < 3 ? 0 : 1), (Scene.AllWalls.Count, hits.Count));
        }
    }

    [Fact]
    public void A_chain_jumps_from_foe_to_foe_and_spares_whom_it_had()
    {
        // The first defender counts as dead, which leaves 1, 2 and 3 for the chain.
        arena.Foe.IsDie = true;
        Fire(Flying(500, new
        {
            Trajectory = EBulletMove.Chain, AttackRange = EAttackRangeType.Target, PenetrationNum = 9L, TriggerTargets = (ETargetType[][])[[ETargetType.EnemyOfMissleLocked]],
            LockEvent = (ELockEvent[])[ELockEvent.Hit], LockTarget = (ETargetType[])[ETargetType.AllOfEnemy], LockParam = (long[])[1],
        }), arena.Defenders[2]);
        FlyOut();
        // After 1 the chain could go back to 2, one metre away, but it had that one and goes on to
        // 3. Its penetration of 9 is not used up; it ends for lack of targets.
        Assert.Equal("2 1 3", string.Join(' ', hits));
    }

    /// <summary>It stands far from everybody. The first one never searches.</summary>
    [Theory]
    [InlineData(0.0)]
    [InlineData(0.3)]
    [InlineData(0.5)]
    [InlineData(1.9)]
    public void A_missile_that_aims_anew_ends_when_it_would_have_ended(double interval)
    {
        // With speed 0 it stays at the hero, five metres from the nearest foe, so no hit can end
        // it early.
        Fire(Flying(500, new
        {
            Speed = 0.0, IntervalTime = interval, LockEvent = (ELockEvent[])[ELockEvent.Time], LockTarget = (ETargetType[])[ETargetType.AllOfEnemy], LockParam = (long[])[1],
        }));
        // Searching must not prolong its life: 2 s are 60 frames, and one of waiting. An interval
        // of 1.9 puts the search just before the end.
        Assert.Equal(61, FlyOut());
    }

    [Theory]
    [InlineData(EBulletMove.Line)]
    [InlineData(EBulletMove.Trace)]
    [InlineData(EBulletMove.Chain)]
    public void A_missile_that_goes_with_the_fight_leaves_none_behind(EBulletMove way)
    {
        Fire(Flying(500, new { Trajectory = way, EndMissle = (missle_cfg?[])[Flying(501)] }));
        // A missile that ends in flight sends off the one in EndMissle. Here the clearing ends it,
        // and a 501 created during that would remain in AllEffects.
        Hero.Effect.ClearAll(true);
        Assert.Empty(Hero.Effect.AllEffects.Values);
    }

    [Fact]
    public void A_chain_that_may_choose_nobody_ends_with_its_first_target()
    {
        // LockTarget is left out although the missile searches on a hit, and most of its
        // penetration is still unspent.
        Fire(Flying(500, new
        {
            Trajectory = EBulletMove.Chain, AttackRange = EAttackRangeType.Target, PenetrationNum = 9L, TriggerTargets = (ETargetType[][])[[ETargetType.EnemyOfMissleLocked]],
            LockEvent = (ELockEvent[])[ELockEvent.Hit],
        }));
        // A straight bolt would need 15 frames for this distance, and waiting for the duration
        // would take 61.
        Assert.True(FlyOut() < 5);
        Assert.Equal(["0"], hits);
    }

    /// <summary>A seeker goes on to another foe. When the first one dies later, whatever flies then keeps its way.</summary>
    [Fact]
    public void A_seeker_forgets_whom_it_no_longer_follows()
    {
        var seeker = Flying(500, new
        {
            Trajectory = EBulletMove.Trace, PenetrationNum = 2L, AngularSpeed = 7.0,
            LockEvent = (ELockEvent[])[ELockEvent.Hit, ELockEvent.SearchWhenDie], LockTarget = (ETargetType[])[ETargetType.EnemyRearmost, ETargetType.EnemyRearmost], LockParam = (long[])[1, 1],
        });
        // A copy of the order, because the search for the rearmost enemy must not rearrange the
        // list that the battle itself uses.
        Fighter[] order = [.. Scene.Battle.AllFighters];
        Fire(seeker);
        FlyOut();
        Assert.Equal("0", hits[0]);
        Assert.Equal(order, Scene.Battle.AllFighters);
        var next = (EffMissle)Fire(seeker, arena.Defenders[1])!;
        arena.Run(3);
        // Only the event is sent, the foe does not really die. The second seeker was launched at
        // another defender, so a listener left behind by the first is all that could turn it away.
        arena.Foe.DispatchEvent(ESceneObjectEvent.Die, arena.Foe);
        Assert.Equal(arena.Defenders[1].Uid, next.TargetUid);
    }

    [Theory]
    [InlineData(0.0)]
    [InlineData(0.5, 7, 9)]
    public void Only_a_scattered_missile_draws(double radius, params int[] draws)
    {
        using var random = new ScriptedRandom(draws);
        // Set before the launch, and no frame runs after it, so only draws made while the missile
        // is created count. The script holds none for radius 0 and two for 0.5.
        Scene.Random = random;
        Fire(Flying(500, new { RandomBornR = radius }));
    }

    [Fact]
    public void A_lob_onto_its_own_start_arrives_at_once()
    {
        Fire(Flying(500, new { Trajectory = EBulletMove.ParaCurve, TraceEndPoint = EBulletEndPoint.Foot, LockEvent = (ELockEvent[])[ELockEvent.ArriveDestruct], BezierPosition = (double[])[0, 0, 0, 0, 3, 0.5, 0, 0, 1] }), Hero);
        // The way has no length, yet the lob must arrive: one frame of waiting and one to land,
        // instead of 61 for the full duration.
        Assert.Equal(2, FlyOut());
    }

    /// <summary>The one who stands between the middle of the field and the first missile is not on its way.</summary>
    [Fact]
    public void A_lob_that_a_missile_sends_off_begins_at_that_missile()
    {
        arena.Place(arena.Defenders[3], -2).Place(arena.Foe, -4, 4);
        // Speed 0 keeps the first missile at the hero's place, -4, from where the lob goes
        // sideways to the foe.
        var first = Fire(Flying(500, new { Speed = 0.0 }));
        Hero.Effect.CreateWithAddEffect(Flying(501, new
        {
            Trajectory = EBulletMove.ParaCurve, ReferencePoint = EEffectPos.MainMissle, TraceEndPoint = EBulletEndPoint.Foot, BezierPosition = (double[])[0, 0, 0, 0, 0, 1],
        }), Hero.Uid, arena.Foe.Uid, arena.Foe.Trans.Pos, skill, first);
        // The defender at -2 would be hit only by a lob that began elsewhere, such as in the
        // middle of the field.
        FlyOut();
        Assert.Equal(["0"], hits);
    }

    /// <summary>The second bolt flies past the place at which the first has ended.</summary>
    [Fact]
    public void A_wall_that_a_bolt_leaves_stands_across_its_way()
    {
        var left = Rows.Of<missle_cfg>(501, new
        {
            Trajectory = EBulletMove.Wall, ReferencePoint = EEffectPos.MainMissle, AttackRange = EAttackRangeType.Rect, AttackWidth = 1.0, AttackHeight = 3.0,
            Duration = 20.0, WallHp = 9L, DeductPenetration = 9L, BlockCamp = EWallBlockCampType.We, IgnoreMissle = 1,
        });
        Fire(Flying(500, new { EndMissle = (missle_cfg?[])[left] }));
        // The bolt ends after 15 frames at its first hit and leaves the wall there; five more
        // frames let the wall come up.
        arena.Run(20);
        var wall = Assert.Single(Scene.AllWalls.Values);
        // Seven blocks spread sideways from -3 to 3 at one common x, so the wall stands at a right
        // angle to the flight along x.
        Assert.Equal([-3, -2, -1, 0, 1, 2, 3], wall.collide!.Blocks.Select(block => Math.Round(block.pos.y)).Order());
        Assert.Single(wall.collide.Blocks.Select(block => Math.Round(block.pos.x, 3)).Distinct());

        // Hero and target move two metres to the side. Only the outer blocks of the wall lie on
        // this way, and the other defenders are out of reach.
        arena.Place(Hero, -4, 2).Place(arena.Defenders[3], 4, 2);
        Fire(Flying(502), arena.Defenders[3]);
        arena.Run(60);
        // The only hit is that of the first bolt. WallHP is expected to be 1 after one bolt
        // although the row says 9, so it is not the nine less one.
        Assert.Equal(("0", 1), (string.Join(' ', hits), wall.WallHP));
    }

    /// <summary>Frames until nothing flies any more.</summary>
    private int FlyOut()
    {
        var frames = 0;
        // Counts whatever the hero bears, not only missiles. The limit turns a missile that never
        // ends into a wrong number instead of an endless loop.
        for (; frames < 100 && Hero.Effect.AllEffects.Count > 0; frames++) arena.Run(1);
        return frames;
    }

    private BaseEffect? Fire(missle_cfg row, Fighter? target = null)
    {
        target ??= arena.Foe;
        // The missile is an effect on the hero, who is also its author. The position is the one
        // the target has at the launch.
        return Hero.Effect.CreateWithAddEffect(row, Hero.Uid, target.Uid, target.Trans.Pos, skill, null);
    }

    /// <summary>
    /// Values in more go over these. A HitInterval of 9 s exceeds the 2 s of flight, so a missile
    /// hits the same fighter once at most unless a test changes either value.
    /// </summary>
    private static missle_cfg Flying(long id, object? more = null) => Rows.Of<missle_cfg>(id, new
    {
        AttackRange = EAttackRangeType.Missle, AttackR = 0.4, Duration = 2.0, Speed = 10.0, HitInterval = 9.0, PenetrationNum = 1L,
        TriggerTargets = (ETargetType[][])[[ETargetType.AllOfEnemy]], TargetParams = (long[][])[[9]],
        TargetEffects = (battle_effect_cfg?[][])[[new PlainHitCfg(1, new { OverlapNum = 1L })]],
    }, more);
}
