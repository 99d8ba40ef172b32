/*
 * Compiles a getter and a setter that treat one member of an engine object as a float. Of asks a
 * shared table first; on a miss, Make finds the member, builds both expressions and compiles them.
 * A path has one step, or two when the second is a single letter for part of a vector. Paths that
 * lead to no number give null, and that answer is kept as well.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine.Templates;

/// <summary>The code that reaches one number in the objects of one class; made once for each path.</summary>
internal sealed record MemberAccess(Func<EngineObject, float> Get, Action<EngineObject, float> Set)
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public;

    private static readonly ConcurrentDictionary<(Type Owner, string Path), MemberAccess?> Known = new();

    /// <summary>
    /// Concurrent calls may run Make twice for one key, but all of them get the one result that was
    /// stored.
    /// </summary>
    public static MemberAccess? Of(Type owner, string path) => Known.GetOrAdd((owner, path), static key => Make(key.Owner, key.Path));

    private static MemberAccess? Make(Type type, string path)
    {
        var dot = path.IndexOf('.');
        var name = dot < 0 ? path : path[..dot];
        if (FindMember(type, name) is not { } member) return null;

        var owner = Expression.Parameter(typeof(EngineObject));
        var input = Expression.Parameter(typeof(float));
        // The cast fails for an object of an unrelated class, so an access must be used with
        // owners of the type it was made for.
        var access = Expression.MakeMemberAccess(Expression.Convert(owner, member.DeclaringType!), member);
        if (dot < 0)
            return ToFloat(access) is { } whole ? Compile(whole, Expression.Assign(access, FromFloat(input, access.Type)), owner, input) : null;

        if (FindPart(access.Type, path[(dot + 1)..]) is not { } part) return null;
        var holder = Expression.Variable(access.Type);
        var partOfHolder = Expression.MakeMemberAccess(holder, part);
        // A property returns a copy of its struct, so a part can't be set in place. For "Color.a"
        // the setter reads Color into a variable, changes a there and assigns the whole back,
        // which also runs the property's own setter.
        var write = Expression.Block(
            [holder],
            Expression.Assign(holder, access),
            Expression.Assign(partOfHolder, FromFloat(input, partOfHolder.Type)),
            Expression.Assign(access, holder));
        return Compile(ToFloat(Expression.MakeMemberAccess(access, part))!, write, owner, input);
    }

    private static MemberAccess Compile(Expression read, Expression write, ParameterExpression owner, ParameterExpression input) => new(
        Expression.Lambda<Func<EngineObject, float>>(read, owner).Compile(),
        Expression.Lambda<Action<EngineObject, float>>(write, owner, input).Compile());

    /// <summary>A stored member, or one of the switches and placements that every node has.</summary>
    private static MemberInfo? FindMember(Type type, string name)
    {
        if (typeof(Transform).IsAssignableFrom(type))
        {
            // Stands before the general search, which could otherwise return the public property
            // of that name.
            if (name == nameof(Transform.LocalEuler)) return OfCurves(nameof(Transform.CurvedLocalEuler));
            if (name == nameof(Transform.Euler)) return OfCurves(nameof(Transform.CurvedEuler));
        }
        if (StoredType.Of(type).Find(name) is { } stored) return stored.Info;
        var property = type.GetProperty(name, Any);
        return property is { CanRead: true, CanWrite: true } && IsOfEveryNode(property) ? property : null;
    }

    private static PropertyInfo OfCurves(string name) => typeof(Transform).GetProperty(name, BindingFlags.Instance | BindingFlags.NonPublic)!;

    private static bool IsOfEveryNode(PropertyInfo property)
    {
        // The base definition is where the property was first declared, so an override in a
        // derived component still counts.
        var declaring = property.GetMethod!.GetBaseDefinition().DeclaringType;
        return declaring == typeof(Node) || declaring == typeof(Component) || declaring == typeof(Transform);
    }

    private static MemberInfo? FindPart(Type type, string part)
    {
        // A longer rest such as "x.y" fails here, which limits a path to two steps. Case is
        // ignored below, so "x" also finds a member named X.
        if (StoredKinds.VectorParts(type) == 0 || part.Length != 1) return null;
        return (MemberInfo?)type.GetField(part, Any | BindingFlags.IgnoreCase) ?? type.GetProperty(part, Any | BindingFlags.IgnoreCase);
    }

    private static Expression? ToFloat(Expression value)
    {
        // Booleans read as 1 or 0 and enums by their underlying number. Types such as char, string
        // or a whole vector give null, and with them the path.
        if (value.Type == typeof(bool)) return Expression.Condition(value, Expression.Constant(1f), Expression.Constant(0f));
        if (value.Type.IsEnum) return Expression.Convert(Expression.Convert(value, value.Type.GetEnumUnderlyingType()), typeof(float));
        return value.Type.IsPrimitive && value.Type != typeof(char) ? Expression.Convert(value, typeof(float)) : null;
    }

    /// <summary>
    /// Expects a type that ToFloat accepts, which is why Make asks ToFloat first.
    /// </summary>
    private static Expression FromFloat(Expression value, Type type)
    {
        // A curve from 0 to 1 switches on just past the middle; 0.5 itself is still false.
        if (type == typeof(bool)) return Expression.GreaterThan(value, Expression.Constant(0.5f));
        if (type == typeof(float) || type == typeof(double)) return Expression.Convert(value, type);
        // Converting alone would cut 2.9 down to 2, while rounding gives 3. Halves go to the even
        // number, so 2.5 becomes 2 and 3.5 becomes 4.
        var whole = Expression.Call(typeof(MathF), nameof(MathF.Round), null, value);
        return type.IsEnum ? Expression.Convert(Expression.Convert(whole, type.GetEnumUnderlyingType()), type) : Expression.Convert(whole, type);
    }
}
