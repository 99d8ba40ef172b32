/*
 * Checks which fighters SkillData picks for each target kind under test, through AIFilterFighters
 * for a cast and ConditionFilter for a condition. The constructor gives twelve fighters values
 * that rise or fall along the row, so the effect of a rule can be read off the letters it yields.
 * Choose and Ask run the two filters, and Tell turns the result into letters in the order chosen,
 * so the expected strings test order as well as membership. The skill carries state from call to
 * call within a test, but xUnit builds a new instance for each case.
 */
namespace Battle.Tests.Skills;

/// <summary>
/// Six fighters a side. The attackers are a to f, the defenders A to F; the caster is a. They stand in a row: a to f from 0
/// to 5, A to F from 10 to 15. Each number grows along the side, except that level and MP fall.
/// </summary>
public sealed class TargetTests
{
    /// <summary>
    /// A letter's place here is the fighter's index in All, which holds only with six fighters a
    /// side: index 7 is B, the second defender.
    /// </summary>
    private const string Names = "abcdefABCDEF";

    private readonly Arena arena = new(6, 6);
    private readonly SkillData skill = new(10, 1, 0, ETeamType.Attacker);

    private Fighter Hero => arena.Hero;

    /// <summary>
    /// Built anew at each read with the attackers first, so indices 0 to 5 are attackers and 6 to
    /// 11 defenders.
    /// </summary>
    private Fighter[] All => [.. arena.Attackers, .. arena.Defenders];

    public TargetTests()
    {
        for (var i = 0; i < All.Length; i++)
        {
            // For i = 7 the place is 1: B stands at x = 11 with teamDistance -1, level 9, 50 MP,
            // 500 HP and 101 in the remaining properties.
            var (fighter, place) = (All[i], i % 6);
            fighter.SetPos(new QVVector3d(place + (i < 6 ? 0 : 10), 0, 0), false);
            fighter.teamDistance = place - 2;
            fighter.Data.Lv = (ushort)(10 - place);
            fighter.SetMp(60 - (place * 10), false);
            // The maximum is the same for everybody, so the share of HP ranks fighters just as HP
            // does: 40 % for a, 90 % for f.
            fighter.Data[EFightProp.MaxHp] = 1000;
            fighter.Data[EFightProp.Hp] = 400 + (place * 100);
            foreach (var prop in (EFightProp[])[EFightProp.Power, EFightProp.Atk, EFightProp.Def, EFightProp.TotalAttackDamage, EFightProp.TotalDefenseDamage])
                fighter.Data[prop] = 100 + place;
        }
        // Comes after the loop because a distance is right only when both of its fighters have
        // been placed.
        arena.Scene.UpdateDist();
    }

    /// <summary>Two fighters of the own side, with the caster as anybody, last and never; then two enemies.</summary>
    [Theory]
    [InlineData(ETargetType.Near2Me, "ab bc bc", ETargetType.Near2Enemy, "AB")]
    [InlineData(ETargetType.Far2Me, "fe fe fe", ETargetType.Far2Enemy, "FE")]
    [InlineData(ETargetType.MaxPowerOfUs, "fe fe fe", ETargetType.MaxPowerOfEnemy, "FE")]
    [InlineData(ETargetType.MinPowerOfUs, "ab bc bc", ETargetType.MinPowerOfEnemy, "AB")]
    [InlineData(ETargetType.MaxHPOfUs, "fe fe fe", ETargetType.MaxHPOfEnemy, "FE")]
    [InlineData(ETargetType.MinHPOfUs, "ab bc bc", ETargetType.MinHPOfEnemy, "AB")]
    [InlineData(ETargetType.MaxAtkOfUs, "fe fe fe", ETargetType.MaxAtkOfEnemy, "FE")]
    [InlineData(ETargetType.MinAtkOfUs, "ab bc bc", ETargetType.MinAtkOfEnemy, "AB")]
    [InlineData(ETargetType.WeMaxDef, "fe fe fe", ETargetType.EnemyMaxDef, "FE")]
    [InlineData(ETargetType.WeMinDef, "ab bc bc", ETargetType.EnemyMinDef, "AB")]
    [InlineData(ETargetType.WeDeepest, "fe fe fe", ETargetType.EnemyDeepest, "FE")]
    [InlineData(ETargetType.WeRearmost, "ab bc bc", ETargetType.EnemyRearmost, "AB")]
    [InlineData(ETargetType.WeHpPersentLowest, "ab bc bc", ETargetType.EnemyHpPersentLowest, "AB")]
    [InlineData(ETargetType.WeHpPersentHighest, "fe fe fe", ETargetType.EnemyHpPersentHighest, "FE")]
    [InlineData(ETargetType.WeTotalDamageHighest, "fe fe fe", ETargetType.EnemyTotalDamageHighest, "FE")]
    [InlineData(ETargetType.WeDefenseDamageHighest, "fe fe fe", ETargetType.EnemyDefenseDamageHighest, "FE")]
    [InlineData(ETargetType.WeMpHighest, "ab bc bc", ETargetType.EnemyMpHighest, "AB")]
    [InlineData(ETargetType.WeMpLowest, "fe fe fe", ETargetType.EnemyMpLowest, "FE")]
    [InlineData(ETargetType.WeLvHighest, "ab bc bc", ETargetType.EnemyLvHighest, "AB")]
    [InlineData(ETargetType.WeLvLowest, "fe fe fe", ETargetType.EnemyLvLowest, "FE")]
    [InlineData(ETargetType.AllOfUs, "abcdef abcdef bcdef", ETargetType.AllOfEnemy, "ABCDEF")]
    [InlineData(ETargetType.EnemyAreaWe, "cdef cdef cdef", ETargetType.EnemyAreaEnemy, "ABC")]
    [InlineData(ETargetType.WeAreaWe, "abc abc bc", ETargetType.WeAreaEnemy, "CDEF")]
    [InlineData(ETargetType.WeAllNotSlave, "abcdef abcdef bcdef", ETargetType.EnemyAllNotSlave, "ABCDEF")]
    [InlineData(ETargetType.WeAllNotSlaveSelect, "abcdef abcdef bcdef", ETargetType.EnemyAllNotSlaveSelect, "ABCDEF")]
    [InlineData(ETargetType.WeAllNotSlaveAll, "abcdef abcdef bcdef", ETargetType.EnemyAllNotSlaveAll, "ABCDEF")]
    public void Each_kind_chooses_by_its_rule(ETargetType we, string own, ETargetType enemy, string enemies)
    {
        // The last argument is the order: 0 treats the caster like anybody, 1 takes it only after
        // the others, 2 leaves it out. With Near2Me and two wanted that gives ab, bc and bc. Kinds
        // that take a whole group ignore the number 2. The area kinds split at teamDistance 0, and
        // c and C, who have exactly 0, belong to both halves.
        Assert.Equal(own, $"{Choose(we, 2)} {Choose(we, 2, 0, 1)} {Choose(we, 2, 0, 2)}");
        Assert.Equal(enemies, Choose(enemy, 2));

        // A tempted caster sees the sides the other way round and never itself.
        Assert.Equal(own.Split(' ')[2], Choose(enemy, 2, tempt: ETeamType.Defender));
        // Under temptation the enemy kind has just returned the own side without the caster, the
        // third group; here the own kind returns the enemies.
        Assert.Equal(enemies, Choose(we, 2, tempt: ETeamType.Defender));

        // Conditions ask the same, whatever tempts the caster.
        Hero.AddState(EFightState.Tempt);
        // The state is now on the caster itself, yet ConditionFilter still takes enemies for
        // enemies. The second question follows on the same skill and must not contain fighters
        // left from the first.
        Assert.Equal(enemies, Ask(enemy, 2));
        Assert.Equal(own.Split(' ')[1], Ask(we, 2, 0, 1));
    }

    /// <summary>
    /// B carries one stack and C two, so kinds that look for the effect list C before B, while
    /// their opposites pass over both and take A and D. A condition that matches nobody gives an
    /// empty choice, not a substitute.
    /// </summary>
    [Theory]
    [InlineData(ETargetType.AppointEnemyEffectId, 921, "CB")]
    [InlineData(ETargetType.EnemyNoEffectId, 921, "AD")]
    [InlineData(ETargetType.AppointEnemyEffectType, 922, "CB")]
    [InlineData(ETargetType.EnemyNoEffectType, 922, "AD")]
    [InlineData(ETargetType.EnemyNoEffectTypeForce, 922, "AD")]
    [InlineData(ETargetType.AppointEnemyEffectId, 999, "")] // no such row
    [InlineData(ETargetType.EnemyBySid, 1, "AB")]
    [InlineData(ETargetType.EnemyBySid, 2, "")]
    public void Some_kinds_look_for_what_a_fighter_has(ETargetType kind, long condition, string expected)
    {
        Mark(arena.Defenders[1], 1);
        Mark(arena.Defenders[2], 2);
        Assert.Equal(expected, Choose(kind, 2, condition));
        Assert.Equal(expected, Ask(kind, 2, condition));
    }

    [Fact]
    public void Stored_fighters_and_relatives_are_found()
    {
        // The stored fighters are kept as uids among the skill's properties, whereas the relatives
        // set below are references on the fighters.
        skill.NowProps[(int)EFightProp.LastAttacker] = arena.Defenders[3].Uid;
        skill.NowProps[(int)EFightProp.LastTrigger] = Hero.Uid;
        (Hero.Ghost, Hero.Summoner, arena.Attackers[4].Summoner, Hero.Enemy) = (arena.Attackers[1], arena.Attackers[2], Hero, arena.Defenders[5]);
        skill.TargetUid = arena.Defenders[2].Uid;
        // The kinds stand in the order of the expected letters. None finds nobody, which is why
        // that string ends in a blank.
        var kinds = new[]
        {
            ETargetType.Attaker, ETargetType.AttakerForce, ETargetType.LastTrigger, ETargetType.Own, ETargetType.OwnOrGhost, ETargetType.OwnSummoner,
            ETargetType.OwnSlaves, ETargetType.ManulTarget, ETargetType.LockEnemy, ETargetType.Standby240, ETargetType.None,
        };
        Assert.Equal("D D a a b c e C F F ", string.Join(' ', kinds.Select(kind => Choose(kind, 3))));
        // The last trigger is the caster, so order 2, which leaves the caster out, empties the
        // choice.
        Assert.Equal("", Choose(ETargetType.LastTrigger, 1, 0, 2));
        // Without any kind the choice falls on the caster's Enemy, set to F above; the nearest
        // enemy would have been A.
        Assert.Equal("F", Choose([]));
    }

    [Fact]
    public void A_place_in_the_formation_chooses_a_pattern()
    {
        // The pattern mixes the sides: the caster a and the enemy B. Asking for a third adds the
        // whole enemy side, with B not repeated, so seven fighters come back for a number of 3.
        // Temptation swaps the sides and gives Ab.
        Assert.Equal("aB", Choose(ETargetType.AttakerPos1, 2));
        Assert.Equal("aBACDEF", Choose(ETargetType.AttakerPos1, 3)); // all enemies make up for the missing one
        Assert.Equal("Ab", Choose(ETargetType.AttakerPos1, 2, tempt: ETeamType.Defender));
        Assert.Equal("", Choose(ETargetType.AttakerPos2, 1)); // a pattern that falls back on itself
    }

    [Fact]
    public void The_taunter_comes_first()
    {
        var taunter = arena.Defenders[4];
        // Here the taunter uses up one of the two places, so only A, the nearest, joins it.
        Assert.Equal("EA", Choose(ETargetType.Near2Enemy, 2, taunter: taunter));
        // F and D fill both places by defence, and E stands in front as a third.
        Assert.Equal("EFD", Choose(ETargetType.EnemyMaxDef, 2, taunter: taunter)); // not counted
        Assert.Equal("E", Choose(ETargetType.LockEnemy, 2, taunter: taunter));
    }

    [Fact]
    public void Equal_distances_draw()
    {
        // Both enemies are 5 away from the caster, so distance cannot decide and the draw does: 0
        // puts B first, 1 leaves A first.
        var (first, second) = (arena.Defenders[0], arena.Defenders[1]);
        arena.Place(first, 0, 5).Place(second, 0, -5);
        List<Fighter> all = [Hero, first, second];
        foreach (var (draw, expected) in new[] { (0, "B"), (1, "A") })
        {
            using var random = new ScriptedRandom(draw);
            arena.Scene.Random = random;
            // Each round gets its own copy of the list in the same order, so a reordering in the
            // first cannot influence the second.
            Assert.Equal(expected, Choose([ETargetType.Near2Enemy], [1], all: [.. all]));
        }
    }

    /// <summary>
    /// The list is a, A, B, C, so draws 1 and 2 match the indices of A and B. Draw 4 lies one past
    /// the last index and goes round to the front, where a is no enemy and A is the first that
    /// fits.
    /// </summary>
    [Theory]
    [InlineData(1, "A")]
    [InlineData(2, "B")]
    [InlineData(4, "A")] // behind the last one it starts over
    public void A_random_choice_starts_anywhere_in_the_list(int draw, string expected)
    {
        using var random = new ScriptedRandom(draw);
        arena.Scene.Random = random;
        Assert.Equal(expected, Choose([ETargetType.RandomOfEnemy], [1], all: [Hero, .. arena.Defenders[..3]]));
    }

    /// <summary>
    /// Far2Me sorts the list from far to near and takes f. TriggerOrder then takes five in the
    /// order it finds, skipping f, which gives edcba; with the sort undone it would give abcde.
    /// </summary>
    [Fact]
    public void A_sort_stays_for_the_steps_that_follow()
    {
        Assert.Equal("fedcba", Choose([ETargetType.Far2Me, ETargetType.TriggerOrder], [1, 5], all: [.. arena.Attackers]));
    }

    /// <summary>
    /// Distances count from F, the current hit, and not from the caster: E is 1 away, D 2, B 4 and
    /// A 5. C would come third at distance 3 and F first at 0, but both have been hit and move to
    /// the end.
    /// </summary>
    [Fact]
    public void A_chained_missile_goes_on_from_whom_it_has_reached()
    {
        skill.NowProps[(int)EFightProp.MissleCurHit] = arena.Defenders[5].Uid;
        skill.NowProps[(int)EFightProp.MisslePrevHit] = arena.Defenders[2].Uid;
        Assert.Equal("EDBACF", Choose(ETargetType.Near2Enemy, 6)); // who has been hit comes last
    }

    /// <summary>Three places, six draws. A condition makes none of them.</summary>
    [Fact]
    public void Places_are_made_and_used_again()
    {
        using (var random = new ScriptedRandom(1, 2, 3, 4, 5, 6))
        {
            arena.Scene.Random = random;
            // Asked before the choice on purpose: had the condition drawn, the scripted numbers
            // would no longer suffice for three places at two draws each.
            Assert.Equal("", Ask(ETargetType.RandomPos, 3));
            // The result is empty because the new places go into the skill's lstVirtualFighter and
            // not among the chosen fighters.
            Assert.Equal("", Choose(ETargetType.RandomPos, 3));
        }
        Assert.Equal((3, 3, true), (skill.lstVirtualFighter.Count, skill.dicAllVirtualFighter.Count, skill.isVirtualOne));

        // Emptied so that ManulPos has to make its point from TargetPos; the call after that finds
        // the point already in the list.
        skill.lstVirtualFighter.Clear();
        skill.TargetPos = new QVVector3d(3, 0, 4);
        Choose([ETargetType.ManulPos, ETargetType.AllOfEnemy]);
        Assert.Equal(skill.TargetPos, skill.lstVirtualFighter[0].Trans.Pos);
        Assert.Equal("?", Choose([ETargetType.ManulPos, ETargetType.AllOfEnemy])); // the point that is there ends the choice
    }

    [Fact]
    public void A_dense_place_covers_the_most_fighters()
    {
        // Now d, e and f stand close together at 3, 3.2 and 3.4, while a, b and c keep 0, 1 and 2.
        // The centre is expected within 0.1 of 3.2, the middle of the cluster.
        arena.Place(arena.Attackers[4], 3.2).Place(arena.Attackers[5], 3.4);
        Assert.Equal("?", Choose(ETargetType.WeDense, 1, 3000));
        Assert.InRange(skill.lstVirtualFighter[0].Trans.Pos.x, 3.1, 3.3);
    }

    [Fact]
    public void A_skill_that_is_being_cast_keeps_its_targets()
    {
        skill.Cfg = Rows.Of<battle_skill_cfg>(10, new { TargetType = (ETargetType[])[ETargetType.Near2Enemy] });
        SkillData.AIFilter(Hero, skill, false, 1, false);
        Assert.Equal("A", Tell(skill.lstPositionFighter));
        // A Ref above zero marks the skill as in use, and AIFilter then leaves lstPositionFighter
        // as it was, even though a fighter has died in between.
        skill.Ref = 1;
        arena.Foe.IsDie = true;
        SkillData.AIFilter(Hero, skill, false, 1, false);
        Assert.Equal("A", Tell(skill.lstPositionFighter));
    }

    [Theory]
    [InlineData(ETargetType.Near2Enemy, 0)]
    [InlineData(ETargetType.WeHpPersentLowest, 0)]
    [InlineData(ETargetType.AppointEnemyEffectType, 922)]
    [InlineData(ETargetType.WeAllNotSlave, 0)]
    [InlineData(ETargetType.AttakerPos1, 0)]
    public void A_choice_allocates_nothing(ETargetType kind, long condition)
    {
        // A first call lets the skill's lists grow to their size, so the measured one finds them
        // ready. Nine is more than a side has, so the number cuts nothing short. The measurement
        // calls ConditionFilter directly because the string built by Ask would itself allocate.
        Ask(kind, 9, condition);
        Assert.Equal(0, Allocations.Least(() => SkillData.ConditionFilter(Hero, skill, kind, 9, condition, 0)));
    }

    /// <summary>
    /// Wraps single values into the parallel arrays of the overload below, where entry i of each
    /// belongs to kind i.
    /// </summary>
    private string Choose(ETargetType kind, long number, long condition = 0, long order = 0, ETeamType tempt = ETeamType.None, Fighter? taunter = null) =>
        Choose([kind], [number], [condition], [order], tempt, taunter);

    /// <summary>
    /// The list of chosen fighters is new for each call, but lstVirtualFighter belongs to the
    /// skill, so places made by one call are seen by the next. Arrays left null are passed on as
    /// null.
    /// </summary>
    private string Choose(ETargetType[] kinds, long[]? numbers = null, long[]? conditions = null, long[]? order = null, ETeamType tempt = ETeamType.None,
        Fighter? taunter = null, List<Fighter>? all = null)
    {
        var chosen = new List<Fighter>();
        SkillData.AIFilterFighters(all ?? [.. All], Hero, skill, kinds, numbers, conditions, skill.lstVirtualFighter, chosen,
            ETeamType.Attacker, taunter, null, tempt, order);
        return Tell(chosen);
    }

    /// <summary>
    /// ConditionFilter leaves its answer in the skill's lstConditionFighter, so it has to be read
    /// before the next question replaces it.
    /// </summary>
    private string Ask(ETargetType kind, long number, long condition = 0, long order = 0)
    {
        SkillData.ConditionFilter(Hero, skill, kind, number, condition, order);
        return Tell(skill.lstConditionFighter);
    }

    /// <summary>
    /// A fighter outside both sides, such as a virtual one that stands for a place, has index -1
    /// and becomes a question mark.
    /// </summary>
    private string Tell(List<Fighter> fighters) => string.Concat(fighters.Select(fighter => Array.IndexOf(All, fighter) is >= 0 and var i ? Names[i] : '?'));

    /// <summary>
    /// Overlays makes repeated gifts of the same effect add up, so the number of rounds is the
    /// number of stacks.
    /// </summary>
    private void Mark(Fighter fighter, int stacks)
    {
        for (var i = 0; i < stacks; i++) fighter.Give(Buffs.Lasting(500, 10, EffectAdd.Overlays), Hero);
    }
}
