/*
 * Puts effects of one kind, with random parameters, on a defender, ends them, and requires the
 * fighters to be as before. Kinds supplies one case per kind, Row draws a configuration, and Tell
 * writes the fighters' non-zero states and numbers as text, once before the effects and once after
 * clearing. What may stay for good is exempt: Lasting names such properties, Others such kinds.
 */
namespace Battle.Tests.Effects;

/// <summary>Every kind of effect with odd parameters, in every way to stack and to end.</summary>
public sealed class AllKindsTests
{
    /// <summary>What a battle writes down for good, and what an effect may take for good.</summary>
    private static readonly EFightProp[] Lasting =
    [
        EFightProp.Hp, EFightProp.LXY, EFightProp.LXYState, EFightProp.LastDefDamage, EFightProp.LastAtkDamage, EFightProp.LastFinalDefDamage, EFightProp.LastFinalAtkDamage,
        EFightProp.LastAttackTarget, EFightProp.LastAttacker, EFightProp.LastHealTarget, EFightProp.LastHealSource, EFightProp.LastKillAttacker, EFightProp.LastTrigger,
        EFightProp.TotalAttackDamage, EFightProp.TotalDefenseDamage, EFightProp.LastEffectAuthor, EFightProp.LastEffectTarget, EFightProp.LastMpChangeNotSkill,
        EFightProp.EffGuardCurDmg,
    ];

    /// <summary>Attributes can be copied and stolen for good, and one kind has no class.</summary>
    private static readonly ESkillEffectType[] Others = [ESkillEffectType.EffCopyAttribute, ESkillEffectType.EffStealAttribute, ESkillEffectType.EffSpeedPercent];

    /// <summary>
    /// Compares enum numbers, so a new kind numbered above EffDoPassiveSkillEffect joins the test
    /// by itself.
    /// </summary>
    public static TheoryData<ESkillEffectType> Kinds =>
        [.. Enum.GetValues<ESkillEffectType>().Where(kind => kind > ESkillEffectType.EffDoPassiveSkillEffect).Except(Others)];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_fighter_is_afterwards_as_it_was_before(ESkillEffectType kind)
    {
        // The kind is the seed, so a failing case repeats with the same draws; one draw more or
        // fewer shifts those after it.
        var random = new Random((int)kind);
        var skill = new SkillData(10, 1, 0, ETeamType.Attacker);
        for (var round = 0; round < 12; round++)
        {
            var arena = new Arena(2, 2);
            arena.Run(2);
            // Twelve rounds reach each stacking value from 0 to 6, and 0 to 4 twice.
            var row = Row(kind, random, (EffectAdd)(round % 7));
            // The author is an opponent in even rounds and a teammate in odd ones.
            var (bearer, author) = (arena.Defenders[0], round % 2 == 0 ? arena.Hero : arena.Defenders[1]);
            var before = Tell(arena);
            for (var i = 0; i < 3; i++)
            {
                bearer.Effect.CreateWithAddEffect(row, author.Uid, skill, null);
                arena.Run(random.Next(20));
            }
            if (round % 3 == 0) bearer.Effect.ChangeEffect(row.id, 1);
            // An effect may have put something on others than its bearer, so the whole scene is
            // cleared.
            foreach (var fighter in arena.Scene.GetAllSceneObject()) fighter.Effect.ClearAll(false);
            foreach (var fighter in arena.Scene.GetAllSceneObject())
                fighter.Effect.ClearAll(false); // what the ends have brought
            Assert.Equal(before, Tell(arena));
        }
    }

    private static battle_effect_cfg Row(ESkillEffectType kind, Random random, EffectAdd cover)
    {
        double[] numbers = [0, 1, 2, 3, 0.3, 1.5, 5, 401, -0.2];
        // ToArray settles the random choice once; left lazy, it would be drawn anew for LastType
        // and for LastParameter, and their lengths could differ.
        var lasts = Enum.GetValues<EffectLastType>().Where(_ => random.Next(2) == 0).ToArray();
        return Buffs.Row(600, new
        {
            EffectType = kind, CoverType = cover, OverlapNum = (long)random.Next(1, 4), Params = Enumerable.Range(0, 6).Select(_ => numbers[random.Next(numbers.Length)]).ToArray(),
            LastType = lasts, LastParameter = lasts.Select(_ => (double)random.Next(1, 6)).ToArray(), TimeType = (EBufTimeType)random.Next(8),
            IntervalTime = random.Next(2) * 0.2, EffectDelayTime = random.Next(3) == 0 ? 0.3 : 0,
        });
    }

    /// <summary>States, modifiers and numbers of the living, by name.</summary>
    private static string Tell(Arena arena)
    {
        var lines = new List<string>();
        foreach (var fighter in (Fighter[])[.. arena.Attackers, .. arena.Defenders])
        {
            for (var state = EFightState.God; state < EFightState.MaxCount; state++) Note(state, fighter.GetState(state));
            for (var state = MinusTriggerEffectState.AverageHeal; state < MinusTriggerEffectState.MaxCount; state++)
                Note(state, fighter.HasMinusTriggerState(state) ? 1 : 0);
            // Lasting properties are told as 0, so a change in them cannot fail the comparison.
            for (var prop = EFightProp.None; prop < EFightProp.MaxCount; prop++)
                Note(prop, Lasting.Contains(prop) ? 0 : fighter.Data?[prop] ?? 0);

            void Note(object name, long value)
            {
                // Zeros are left out, so equal texts mean equal values, and a difference names the
                // team, the place and the property.
                if (value != 0) lines.Add($"{fighter.TeamType}{fighter.PosIndex} {name}={value}");
            }
        }
        return string.Join('\n', lines);
    }
}
