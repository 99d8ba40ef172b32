/*
 * Holds a table, indexed by the number of the target kind, that tells TargetChoice how to treat a
 * kind: its family, order, side, admission and mirror. Build fills it once through a series of Add
 * methods; Of and IsPoint only read it. Kinds can share a rule object, and variants are copies, so
 * a rule has to stay unchanged once it is stored. A new kind needs an entry here, or Of treats it
 * as LockEnemy.
 */
using static BattleDef;
using static BattleDef.ETargetType;

/// <summary>The rule of every kind of target. Most come in pairs: the own side and the enemies, each the other's mirror.</summary>
internal static class TargetKinds
{
    /// <summary>
    /// Size of the table. Storing a rule for a kind numbered 256 or higher would throw during the
    /// build.
    /// </summary>
    private const int Kinds = 256;
    private const int Formations = 100;

    private static readonly TargetRule?[] Rules = Build();

    /// <summary>
    /// The cast turns a negative number into a huge one, so one comparison covers both ends.
    /// Numbers out of range and gaps in the table get the rule of LockEnemy.
    /// </summary>
    public static TargetRule Of(ETargetType kind) => ((uint)kind < Kinds ? Rules[(int)kind] : null) ?? Rules[(int)LockEnemy]!; // always there

    /// <summary>Kinds that name a place and no fighter.</summary>
    public static bool IsPoint(ETargetType kind) => (uint)kind < Kinds && Rules[(int)kind]?.Family == TargetFamily.Point;

    private static TargetRule?[] Build()
    {
        var rules = new TargetRule?[Kinds];
        // On a flipped side the mirror leads to the nearest of the own side, without the caster,
        // because Step passes selfOrder 2.
        rules[(int)LockEnemy] = new TargetRule(TargetFamily.Lock) { Mirror = Near2Me };
        // An entry of its own keeps None from falling back to LockEnemy; Step has no case for this
        // family and adds nobody.
        rules[(int)None] = new TargetRule(TargetFamily.Nothing);
        AddPoints(rules);
        AddSides(rules);
        AddSorted(rules);
        AddByEffect(rules);
        AddByAttribute(rules);
        AddStored(rules);
        AddOthers(rules);
        return rules;
    }

    /// <summary>
    /// Both entries are copies, so the template stays usable for the next pair. Near2Me and
    /// Near2Enemy, for example, differ only in IsEnemy and in pointing at each other.
    /// </summary>
    private static void Pair(TargetRule?[] rules, ETargetType we, ETargetType enemy, TargetRule rule)
    {
        rules[(int)we] = rule with { Mirror = enemy };
        rules[(int)enemy] = rule with { Mirror = we, IsEnemy = true };
    }

    private static void AddPoints(TargetRule?[] rules)
    {
        var point = new TargetRule(TargetFamily.Point);
        // These have no Mirror, so Step runs them the same way on a flipped side. The dense kinds
        // below search one side and need a pair.
        foreach (var kind in (ETargetType[])[ManulPos, RandomPos, CenterOfScene, TeamDirPos, FighterDirPos]) rules[(int)kind] = point;
        Pair(rules, WeDense, EnemyDense, point);
        Pair(rules, WeColumnDense, EnemyColumnDense, point);
    }

    private static void AddSides(TargetRule?[] rules)
    {
        var all = new TargetRule(TargetFamily.WholeSide);
        // TakeSide calls Test for the living fighters of the side; a rule without Test lets them
        // through.
        var slaves = all with { Test = fighter => fighter.Summoner != null };
        var notSlaves = all with { Test = fighter => fighter.Summoner == null };
        Pair(rules, AllOfUs, AllOfEnemy, all);
        Pair(rules, WeAllSlaves, EnemyAllSlaves, slaves);
        Pair(rules, WeAllNotSlave, EnemyAllNotSlave, notSlaves);
        Pair(rules, WeAllSlavesSelect, EnemyAllSlavesSelect, slaves with { Admission = Admission.Select });
        Pair(rules, WeAllNotSlaveSelect, EnemyAllNotSlaveSelect, notSlaves with { Admission = Admission.Select });
        Pair(rules, WeAllSlavesAll, EnemyAllSlavesAll, slaves with { Admission = Admission.AnyState });
        Pair(rules, WeAllNotSlaveAll, EnemyAllNotSlaveAll, notSlaves with { Admission = Admission.AnyState });

        // Who has crossed the middle of the field, and who hasn't.
        var beyond = all with { Test = fighter => BattleUtils.GreaterEqual(fighter.teamDistance, 0) };
        // A teamDistance of exactly 0 passes both tests.
        var behind = all with { Test = fighter => BattleUtils.LessEqual(fighter.teamDistance, 0) };
        // Written out because Pair would give both mirrors the same Test. Here the mirror changes
        // the side and the half: own fighters who are beyond become enemies who are behind.
        rules[(int)EnemyAreaWe] = beyond with { Mirror = EnemyAreaEnemy };
        rules[(int)EnemyAreaEnemy] = behind with { Mirror = EnemyAreaWe, IsEnemy = true };
        rules[(int)WeAreaEnemy] = beyond with { Mirror = WeAreaWe, IsEnemy = true };
        rules[(int)WeAreaWe] = behind with { Mirror = WeAreaEnemy };
    }

    private static void AddSorted(TargetRule?[] rules)
    {
        Pair(rules, RandomOfUs, RandomOfEnemy, new TargetRule(TargetFamily.Random));
        Sorted(Near2Me, Near2Enemy, TargetOrder.Nearest);
        Sorted(Far2Me, Far2Enemy, TargetOrder.Farthest);
        Sorted(MaxPowerOfUs, MaxPowerOfEnemy, TargetOrder.Highest, EFightProp.Power);
        Sorted(MinPowerOfUs, MinPowerOfEnemy, TargetOrder.Lowest, EFightProp.Power);
        Sorted(MaxHPOfUs, MaxHPOfEnemy, TargetOrder.Highest, EFightProp.Hp);
        Sorted(MinHPOfUs, MinHPOfEnemy, TargetOrder.Lowest, EFightProp.Hp);
        Sorted(MaxAtkOfUs, MaxAtkOfEnemy, TargetOrder.Highest, EFightProp.Atk);
        Sorted(MinAtkOfUs, MinAtkOfEnemy, TargetOrder.Lowest, EFightProp.Atk);
        // With countsTaunter off, the taunter comes on top of the number asked for: a count of 2
        // can yield the taunter and 2 other enemies.
        Sorted(WeMaxDef, EnemyMaxDef, TargetOrder.Highest, EFightProp.Def, false);
        Sorted(WeMinDef, EnemyMinDef, TargetOrder.Lowest, EFightProp.Def, false);
        Sorted(WeTotalDamageHighest, EnemyTotalDamageHighest, TargetOrder.Highest, EFightProp.TotalAttackDamage, false);
        Sorted(WeDefenseDamageHighest, EnemyDefenseDamageHighest, TargetOrder.Highest, EFightProp.TotalDefenseDamage, false);
        Sorted(WeDeepest, EnemyDeepest, TargetOrder.MostAhead);
        Sorted(WeRearmost, EnemyRearmost, TargetOrder.LeastAhead);
        Sorted(WeMpHighest, EnemyMpHighest, TargetOrder.MostMp);
        Sorted(WeMpLowest, EnemyMpLowest, TargetOrder.LeastMp);
        Sorted(WeLvHighest, EnemyLvHighest, TargetOrder.HighestLevel);
        Sorted(WeLvLowest, EnemyLvLowest, TargetOrder.LowestLevel);
        Sorted(WeHpPersentLowest, EnemyHpPersentLowest, TargetOrder.LowestRatio);
        Sorted(WeHpPersentHighest, EnemyHpPersentHighest, TargetOrder.HighestRatio);
        // Has to follow its Sorted call, which would overwrite it. Only the enemy kind compares
        // rounded ratios, so close ones tie and distance decides.
        rules[(int)EnemyHpPersentHighest] = rules[(int)EnemyHpPersentHighest]! with { Order = TargetOrder.HighestRoundedRatio }; // just added

        void Sorted(ETargetType we, ETargetType enemy, TargetOrder order, EFightProp prop = default, bool countsTaunter = true) =>
            Pair(rules, we, enemy, new TargetRule(TargetFamily.Sorted) { Order = order, Prop = prop, CountsTaunter = countsTaunter });
    }

    private static void AddByEffect(TargetRule?[] rules)
    {
        var with = new TargetRule(TargetFamily.WithEffect);
        var without = new TargetRule(TargetFamily.WithoutEffect);
        Pair(rules, AppointWeEffectId, AppointEnemyEffectId, with);
        // ByEffectKind makes CountStacks and HasEffect read the listed numbers as effect types
        // instead of ids.
        Pair(rules, AppointWeEffectType, AppointEnemyEffectType, with with { ByEffectKind = true });
        Pair(rules, WeNoEffectId, EnemyNoEffectId, without);
        Pair(rules, WeNoEffectType, EnemyNoEffectType, without with { ByEffectKind = true });

        (with, without) = (with with { Admission = Admission.AnyState }, without with { Admission = Admission.AnyState });
        // From here on both templates carry AnyState, so a pair that needs the default admission
        // has to stand above.
        Pair(rules, AppointWeEffectIdForce, AppointEnemyEffectIdForce, with);
        Pair(rules, AppointWeEffectTypeForce, AppointEnemyEffectTypeForce, with with { ByEffectKind = true });
        Pair(rules, WeNoEffectIdForce, EnemyNoEffectIdForce, without);
        Pair(rules, WeNoEffectTypeForce, EnemyNoEffectTypeForce, without with { ByEffectKind = true });
    }

    private static void AddByAttribute(TargetRule?[] rules)
    {
        // Qualifies compares the result of Attribute with the step's condition and turns down
        // fighters without Data first.
        var match = new TargetRule(TargetFamily.WithAttribute) { Admission = Admission.AnyState };
        Pair(rules, WeElements, EnemyElements, match with { Attribute = data => (long)data.Elements });
        Pair(rules, WeProfession, EnemyProfession, match with { Attribute = data => (long)data.Professional });
        Pair(rules, WeEquipmentType, EnemyEquipmentType, match with { Attribute = data => (long)data.EquipmentType });

        // Anybody makes TakeTaunter pass over the taunter, and IsAdmitted then refuses only who is
        // in output already.
        var card = match with { Attribute = data => data.RealSid, Admission = Admission.Anybody };
        rules[(int)WeBySid] = card;
        rules[(int)EnemyBySid] = card with { IsEnemy = true };
    }

    private static void AddStored(TargetRule?[] rules)
    {
        // The slot is the place in the skill's NowProps that holds a fighter's uid; TakeStored
        // looks the fighter up from there and doesn't ask for its side.
        Stored(Attaker, EFightProp.LastAttacker, AttakerForce);
        Stored(AttakTarget, EFightProp.LastAttackTarget, AttakTargetForce);
        Stored(EnemyOfMissleLocked, EFightProp.MissleLocked);
        Stored(LastTrigger, EFightProp.LastTrigger, LastTriggerSelect);
        Stored(TriggerLastAttacker, EFightProp.TriggerLastAttacker, TriggerLastAttackerForce);
        Stored(TriggerLastAttackTarget, EFightProp.TriggerLastAttackTarget, TriggerLastAttackTargetForce);
        Stored(LastEffectAuthor, EFightProp.LastEffectAuthor, LastEffectAuthorForce);
        Stored(LastEffectTarget, EFightProp.LastEffectTarget, LastEffectTargetForce);
        Stored(TriggerLastEffectAuthor, EFightProp.TriggerLastEffectAuthor, TriggerLastEffectAuthorForce);
        Stored(TriggerLastEffectTarget, EFightProp.TriggerLastEffectTarget, TriggerLastEffectTargetForce);
        Stored(LastHealSource, EFightProp.LastHealSource, LastHealSourceForce);
        Stored(LastHealTarget, EFightProp.LastHealTarget, LastHealTargetForce);
        Stored(TriggerLastHealSource, EFightProp.TriggerLastHealSource, TriggerLastHealSourceForce);
        Stored(TriggerLastHealTarget, EFightProp.TriggerLastHealTarget, TriggerLastHealTargetForce);

        void Stored(ETargetType kind, EFightProp slot, ETargetType forced = None)
        {
            rules[(int)kind] = new TargetRule(TargetFamily.StoredUid) { Prop = slot };
            if (forced != None) rules[(int)forced] = new TargetRule(TargetFamily.StoredUid) { Prop = slot, Admission = Admission.AnyState };
        }
    }

    private static void AddOthers(TargetRule?[] rules)
    {
        // The family is enough, as TakeRelation switches on the kind itself; another kind here
        // needs a case there.
        foreach (var kind in (ETargetType[])[Own, OwnCanDie, OwnOrGhost, ManulTarget, OwnSummoner, OwnSlaves])
            rules[(int)kind] = new TargetRule(TargetFamily.Relation);
        rules[(int)TriggerOrder] = new TargetRule(TargetFamily.TriggerOrder);
        rules[(int)TriggerOrderAll] = new TargetRule(TargetFamily.TriggerOrder) { Admission = Admission.AnyState };
        // The formation kinds are consecutive numbers, so AttakerPos + 99 has to stay below 256.
        // TakeFormation finds the pattern by the kind, which is why the rules can be alike.
        for (var i = 0; i < Formations; i++) rules[(int)AttakerPos + i] = new TargetRule(TargetFamily.Formation);
    }
}
