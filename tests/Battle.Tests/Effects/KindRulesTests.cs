/*
 * Runs the same checks over the known kinds of effect, instead of one test for each. StateAfter
 * plays a short battle with one kind, or with none, and returns its written state as lines; a kind
 * passes when its lines equal those of the battle without an effect. Another test gives the kinds
 * without an author. The last one uses reflection to fill the fields of pooled effects with
 * markers by Mark and MarkerOf, sends them through the pool and compares them by TextOf with newly
 * built ones.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Battle.Tests.Effects;

/// <summary>What holds for every kind of effect.</summary>
public sealed class KindRulesTests
{
    /// <summary>What these do is meant to stay.</summary>
    private const string Hits = "Damage Atk Kill HpDamUp HpDamCur HpDamLoss DefDam BreDam HpDamAUp HpDamACur HpDamALoss TeamDamage TeamDefDam TeamBreDam DamageNotHit";

    private static readonly ESkillEffectType[] Kinds =
        [.. Enum.GetValues<ESkillEffectType>().Where(kind => EffectKinds.IsKnown(kind) && kind != ESkillEffectType.EffSpeedPercent)];

    // Who did something to whom last, and since when somebody stands idle.
    private static readonly string[] Unimportant = ["prop 140:", "prop 141:", "prop 142:", "prop 143:", "prop 154:", "prop 155:", "random", "running 1:"];

    /// <summary>Two stacks more, two stacks less, and a dispel: then the battle is as if there had been no effect.</summary>
    [Theory]
    [InlineData(0, 0, Hits + " PosChange PosSwap PosChangeBack Fire Poisoning Bleed MaxHpChangeEX CopyAttribute Taunt LXYStateTrans")]
    [InlineData(0, 15, Hits + " Fear Control GoBack Drag PosChange Charge PosSwap PosChangeBack AdsorbByTime AdsorbBySpeed GoBackByTeam GoBackByFace"
        + " Fire Poisoning Bleed MaxHpChangeEX CopyAttribute Taunt LXYStateTrans")]
    [InlineData(1, 15, "")]
    public void What_an_effect_does_ends_with_it(double delay, int frames, string exceptions)
    {
        // The battle without an effect runs for the same number of frames, so that the passing of
        // time itself makes no difference.
        var expected = StateAfter(null, delay, frames);
        var left = new List<string>();
        foreach (var kind in Kinds)
        {
            // With a delay of 1 s and 15 frames, which are half a second, the effect is cleared
            // before it begins. That case therefore allows no exceptions.
            var state = StateAfter(kind, delay, frames);
            if (!state.SequenceEqual(expected)) left.Add(kind.ToString()[3..]);
        }
        Assert.Equal(exceptions, string.Join(' ', left));
    }

    /// <summary>One that waits for its begin gains a stack, the other one sees a sister end.</summary>
    [Fact]
    public void An_effect_that_never_begins_changes_nothing()
    {
        var hero = new Arena(1, 1).Hero;
        hero.Give(Buffs.Of(500, ESkillEffectType.EffMpCostChange, [30], new { CoverType = EffectAdd.Overlays, OverlapNum = 3L, EffectDelayTime = 1.0 }), hero);
        // The number counts the stacks taken away, so -1 adds one.
        hero.Effect.ChangeEffect(500, -1);
        hero.Give(Buffs.Of(501, ESkillEffectType.EffDamageAttributeChange, [2]), hero);
        hero.Give(Buffs.Of(502, ESkillEffectType.EffDamageAttributeChange, [3], new { EffectDelayTime = 1.0 }), hero);
        // No frame runs in this test, so 500 and 502 are still waiting. 501 has begun, and its end
        // comes while 502 of the same kind is present; that end must not hand the state on to one
        // that never began.
        foreach (var row in (long[])[500, 501, 502]) hero.Effect.ClearAloneEffect(row, true, null);
        Assert.Equal(0, hero.Data[EFightProp.EffMpCostChange]);
        Assert.False(hero.HasState(EFightState.DamageAttributeChange));
    }

    /// <summary>Also with parameters of nothing, and on a bearer who dies of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Every_kind_gets_along_without_an_author(double value)
    {
        foreach (var kind in Kinds)
        {
            // A new arena for each kind keeps a dead or displaced bearer from spoiling the next
            // one.
            var arena = new Arena(2, 2);
            arena.Foe.Give(Buffs.Of(500, kind, [value, value, value, value, value, value, value, value], new { IntervalTime = 0.2 }));
            arena.Foe.Give(new PlainHitCfg(10, new { OverlapNum = 1L, IsTrueDamage = true }), arena.Hero);
            // Thirty frames are one second, long enough for several intervals of 0.2 s.
            for (var i = 0; i < 30; i++)
            {
                var place = arena.Run(1).Foe.Trans.Pos;
                // The sum is finite only if no coordinate is NaN or infinite, since infinities of
                // opposite sign add up to NaN. One check thus covers the three, and the message
                // names the kind.
                Assert.True(double.IsFinite(place.x + place.y + place.z), kind.ToString());
            }
            arena.Foe.Give(new PlainHitCfg(10000, new { OverlapNum = 1L, IsTrueDamage = true }), arena.Hero);
            // Nothing is asserted about the dead bearer; the test passes if these frames run
            // without an exception.
            arena.Run(5);
        }
    }

    private static List<string> StateAfter(ESkillEffectType? kind, double delay, int frames)
    {
        var arena = new Arena(2, 2);
        foreach (var fighter in (Fighter[])[.. arena.Attackers, .. arena.Defenders])
        {
            // Plenty of hit points, so that kinds that hurt leave the fighters alive and the
            // battles comparable.
            fighter.Data.SetInitProp((int)EFightProp.MaxHp, 100000);
            fighter.Data.SetInitProp((int)EFightProp.Hp, 100000);
            fighter.Data[EFightProp.HitRate] = 10000;
        }
        if (kind is { } given)
        {
            // Nine stacks at most leave room for the three given below. Ten seconds outlast the 75
            // frames, or 2.5 s, that a case runs at most, so the effect goes by being cleared and
            // not by running out.
            var row = Buffs.Row(500, new
            {
                EffectType = given, CoverType = EffectAdd.Overlays, OverlapNum = 9L, EffectDelayTime = delay, Params = new[] { 0.2, 2, 0.3, 4, 5, 6, 7, 8 },
                ImpactType = EffectType.Add, LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
            });
            // The first giving and two more make three stacks; taking two away leaves one for
            // ClearEffect to end.
            for (var i = 0; i < 3; i++) arena.Foe.Give(row, arena.Hero);
            arena.Foe.Effect.ChangeEffect(500, 2);
        }
        arena.Run(frames);
        arena.Foe.Effect.ClearEffect(500, true);
        // Two seconds for movements and reactions to settle before the state is written.
        arena.Run(60);
        var lines = new List<string>();
        arena.Scene.WriteState(new StateWriter(lines));
        lines.RemoveAll(line => Array.Exists(Unimportant, line.Contains));
        return lines;
    }

    [Fact]
    public void Every_kind_comes_out_of_the_pool_like_new()
    {
        var arena = new Arena(1, 1);
        var differences = new List<string>();
        // Only concrete classes from the assembly of BaseEffect are tried, and they need a
        // constructor without parameters for CreateInstance.
        foreach (var type in typeof(BaseEffect).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(BaseEffect))))
        {
            var fields = OwnFields(type);
            var used = arena.Scene.Pool.Create(type);
            foreach (var field in fields) Mark(field, used, arena.Hero);
            arena.Scene.Pool.Release(used);
            // Without this the comparison could look at an object that never went through the
            // release.
            Assert.Same(used, arena.Scene.Pool.Create(type));
            var fresh = Activator.CreateInstance(type)!;
            // Differences are gathered over the types, so that one failure names them together.
            differences.AddRange(fields.Where(field => TextOf(field.GetValue(used)) != TextOf(field.GetValue(fresh))).Select(field => $"{type.Name}.{field.Name}"));
        }
        Assert.Empty(differences);
    }

    private static List<FieldInfo> OwnFields(Type type)
    {
        var fields = new List<FieldInfo>();
        // Reflection does not return the private fields of a base class, hence the walk level by
        // level. The type must derive from BaseEffect, whose own fields are left out, or the walk
        // would not stop there.
        for (var level = type; level != typeof(BaseEffect); level = level.BaseType!)
            fields.AddRange(level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return fields;
    }

    private static void Mark(FieldInfo field, object owner, Fighter fighter)
    {
        // The order of the cases matters: arrays of reference types match object[] by covariance
        // and stay untouched, so the next case sees arrays of values only.
        switch (field.GetValue(owner))
        {
            case object[]:
                break; // holds what the effect needs all its life
            case Array { Length: > 0 } array when MarkerOf(array.GetType().GetElementType()!, fighter) is { } marker:
                array.SetValue(marker, 0);
                break;
            case IEnumerable list and not (string or Array):
                // Add is looked up with the generic arguments, which fits List<T> as well as
                // Dictionary<K, V>. A collection without such a method, or with an element for
                // which there is no marker, is left as it is.
                var add = list.GetType().GetMethod("Add", list.GetType().GenericTypeArguments);
                var items = Array.ConvertAll(list.GetType().GenericTypeArguments, type => MarkerOf(type, fighter));
                if (add != null && !items.Contains(null)) add.Invoke(list, items);
                break;
            default:
                // Reached by null, by plain values and by empty arrays of values; the latter are
                // replaced by an array of one element.
                if (!field.IsInitOnly && MarkerOf(field.FieldType, fighter) is { } value) field.SetValue(owner, value);
                break;
        }
    }

    /// <summary>
    /// Yields a value that differs from the default of the type, or null if there is none to offer.
    /// Nullable types are unwrapped first, so an int? gets 1. The fighter fits any type it can be
    /// assigned to, which includes object. Other classes are made without running a constructor, as
    /// theirs may want arguments.
    /// </summary>
    private static object? MarkerOf(Type type, Fighter fighter) => (Nullable.GetUnderlyingType(type) ?? type) switch
    {
        { IsEnum: true } option => Enum.ToObject(option, 1),
        { IsPrimitive: true } number => Convert.ChangeType(1, number),
        { IsArray: true } array => Array.CreateInstance(array.GetElementType()!, 1),
        var other when other == typeof(QVVector3d) => QVVector3d.UnitX,
        var other when other.IsInstanceOfType(fighter) => fighter,
        { IsAbstract: false, IsClass: true } other when other != typeof(string) && !other.IsSubclassOf(typeof(Delegate)) => RuntimeHelpers.GetUninitializedObject(other),
        _ => null,
    };

    /// <summary>
    /// Collections are compared element by element, so an empty one, "", differs from null, "-".
    /// Other objects count by type name only, because the recycled effect and the new one hold
    /// different instances.
    /// </summary>
    private static string TextOf(object? value) => value switch
    {
        null => "-",
        IEnumerable list and not string => string.Join(',', list.Cast<object?>().Select(TextOf)),
        ValueType => value.ToString()!,
        _ => value.GetType().Name,
    };
}
