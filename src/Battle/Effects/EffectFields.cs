/*
 * Reads the fields of an effect class by reflection and compiles two delegates from them, one that
 * resets an object and one that writes its state. Of keeps one instance per type, so the slow part
 * is done once and later calls run compiled code. Fields of BaseEffect itself are left out of
 * both.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// The fields that a kind of effect has beyond those of all effects. They say how an object of the pool becomes like a new
/// one, and what the kind adds to the battle's state: no kind can forget a field.
/// </summary>
internal sealed class EffectFields
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    /// <summary>
    /// Two threads that ask for a new type at once may both build an instance, but only one is kept
    /// and both get that one.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, EffectFields> Known = new();

    private readonly Action<BaseEffect> restore;
    /// <summary>
    /// Compiled at the first Write, so kinds whose state is not written do not pay for it.
    /// </summary>
    private readonly Lazy<Action<BaseEffect, StateWriter>> write;

    private EffectFields(Type type)
    {
        var fields = FieldsOf(type);
        restore = CompileRestore(type, fields);
        write = new Lazy<Action<BaseEffect, StateWriter>>(() => CompileWrite(type, fields));
    }

    public static EffectFields Of(Type type) => Known.GetOrAdd(type, key => new EffectFields(key));

    /// <summary>Gives every field the value that it has in a new object. Lists and arrays stay.</summary>
    public void Restore(BaseEffect effect) => restore(effect);

    /// <summary>Writes numbers, places and fighters; what comes from table rows decides nothing by itself.</summary>
    public void Write(BaseEffect effect, StateWriter writer) => write.Value(effect, writer);

    private static List<FieldInfo> FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        // DeclaredOnly leaves out inherited fields, and a plain search would miss private ones of
        // base classes, so each level is read by itself. Inserting at the front puts base fields
        // first: for EffTeamBreDam those of BaseDamageEffect come before Percent and attackBre.
        for (var level = type; level != null && level != typeof(BaseEffect); level = level.BaseType)
            fields.InsertRange(0, level.GetFields(Own));
        return fields;
    }

    private static Action<BaseEffect> CompileRestore(Type type, List<FieldInfo> fields)
    {
        // A sample object whose values become constants in the compiled code. The class needs a
        // constructor without parameters, which may be private, and what it sets must not differ
        // from object to object.
        var fresh = Activator.CreateInstance(type, true);
        var effect = Expression.Parameter(typeof(BaseEffect));
        var self = Expression.Convert(effect, type);
        var steps = new List<Expression> { Expression.Empty() };
        foreach (var field in fields)
        {
            var place = Expression.Field(self, field);
            // What fits no case is left alone, such as an array of objects or a readonly number.
            switch (field.GetValue(fresh))
            {
                // The values are copied into the array that the effect already has, which must be
                // at least as long as the sample's.
                case Array values when !HoldsObjects(values.GetType().GetElementType()!):
                    steps.Add(Expression.Call(typeof(EffectFields), nameof(CopyValues), null, Expression.Constant(values, typeof(Array)), place));
                    break;
                case IEnumerable and not (string or Array):
                    steps.Add(Expression.Call(place, field.FieldType.GetMethod("Clear", Type.EmptyTypes)!)); // all collections have it
                    break;
                // A number returns to its initial value, and a reference that starts as null
                // returns to null, which also lets go of objects from the last use.
                case var value when !field.IsInitOnly && (value == null || !HoldsObjects(field.FieldType)):
                    steps.Add(Expression.Assign(place, Expression.Constant(value, field.FieldType)));
                    break;
            }
        }
        return Expression.Lambda<Action<BaseEffect>>(Expression.Block(steps), effect).Compile();
    }

    private static Action<BaseEffect, StateWriter> CompileWrite(Type type, List<FieldInfo> fields)
    {
        var effect = Expression.Parameter(typeof(BaseEffect));
        var writer = Expression.Parameter(typeof(StateWriter));
        var self = Expression.Convert(effect, type);
        var steps = new List<Expression> { Expression.Empty() };
        foreach (var field in fields)
        {
            // Readonly fields and types without a written form, such as lists and strings, are
            // skipped here.
            if (field.IsInitOnly || WrittenAs(field.FieldType) is not { } written) continue;
            var write = typeof(StateWriter).GetMethod(nameof(StateWriter.Write), [typeof(string), written])!; // one for each type below
            steps.Add(Expression.Call(writer, write, Expression.Constant(field.Name), Expression.Convert(Expression.Field(self, field), written)));
        }
        return Expression.Lambda<Action<BaseEffect, StateWriter>>(Expression.Block(steps), effect, writer).Compile();
    }

    /// <summary>
    /// Whole numbers and enums are widened to long and scene objects pass as their base type, so
    /// few overloads of Write are enough. A type added here needs an overload of its own.
    /// </summary>
    private static Type? WrittenAs(Type type) => type switch
    {
        _ when type == typeof(double) || type == typeof(bool) || type == typeof(QVVector3d) => type,
        _ when type.IsEnum || type == typeof(int) || type == typeof(uint) || type == typeof(long) => typeof(long),
        _ when type.IsAssignableTo(typeof(SceneObject)) => typeof(SceneObject),
        _ => null,
    };

    /// <summary>
    /// The runtime offers this test only as a generic method, hence the call by reflection. It is
    /// false for int, true for string and for a struct with a reference inside.
    /// </summary>
    private static bool HoldsObjects(Type type) =>
        (bool)typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!.MakeGenericMethod(type).Invoke(null, null)!;

    private static void CopyValues(Array from, Array to) => Array.Copy(from, to, from.Length);
}
