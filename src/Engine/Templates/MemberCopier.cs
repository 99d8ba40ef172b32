using System.Collections;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine.Templates;

/// <summary>Builds the code that copies the stored members of one class from object to object.</summary>
internal static class MemberCopier
{
    public static Action<object, object> Make(Type type, IReadOnlyList<StoredMember> members)
    {
        var source = Expression.Parameter(typeof(object));
        var target = Expression.Parameter(typeof(object));
        var from = Expression.Variable(type);
        var to = Expression.Variable(type);
        var steps = new List<Expression>
        {
            Expression.Assign(from, Expression.Convert(source, type)),
            Expression.Assign(to, Expression.Convert(target, type)),
        };
        foreach (var member in members)
        {
            var value = Expression.MakeMemberAccess(from, member.Info);
            steps.Add(Expression.Assign(Expression.MakeMemberAccess(to, member.Info), Copied(value)));
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([from, to], steps), source, target).Compile();
    }

    /// <summary>Structs are assigned whole; only members that could be shared are copied on their own.</summary>
    public static Func<T, T> MakeForStruct<T>()
    {
        var source = Expression.Parameter(typeof(T));
        var copy = Expression.Variable(typeof(T));
        var steps = new List<Expression> { Expression.Assign(copy, source) };
        foreach (var member in StoredType.Of(typeof(T)).Members)
        {
            if (!CanShare(member.Type)) continue;
            steps.Add(Expression.Assign(
                Expression.MakeMemberAccess(copy, member.Info), Copied(Expression.MakeMemberAccess(source, member.Info))));
        }
        steps.Add(copy);
        return Expression.Lambda<Func<T, T>>(Expression.Block([copy], steps), source).Compile();
    }

    /// <summary>The same without any code of its own. A struct comes in a box that nobody else holds.</summary>
    public static object? Copied(object? value, Type type)
    {
        if (value is null || !CanShare(type)) return value;
        if (value is EngineObject reference) return Copies.Reference(reference);
        if (StoredKinds.ElementOf(type) is { } element)
        {
            var list = type.IsArray ? (IList)((Array)value).Clone() : (IList)Activator.CreateInstance(type, value)!;
            if (!CanShare(element)) return list;
            for (var i = 0; i < list.Count; i++) list[i] = Copied(list[i], element);
            return list;
        }
        if (!type.IsValueType) return Copies.Record(value);
        foreach (var member in StoredType.Of(type).Members)
            if (CanShare(member.Type)) member.Set(value, Copied(member.Get(value), member.Type));
        return value;
    }

    /// <summary>Whether two copies made by assignment would share something.</summary>
    public static bool CanShare(Type type)
    {
        if (StoredKinds.IsPlain(type)) return false;
        return !type.IsValueType || StoredType.Of(type).Members.Any(m => CanShare(m.Type));
    }

    /// <summary>The method of <see cref="Copies"/> that fits, for the type or for that of its elements.</summary>
    public static MethodInfo CopyMethod(Type type)
    {
        var element = StoredKinds.ElementOf(type);
        var name = typeof(EngineObject).IsAssignableFrom(type) ? nameof(Copies.Reference)
            : type.IsArray ? nameof(Copies.Array)
            : element is not null ? nameof(Copies.List)
            : type.IsValueType ? nameof(Copies.Struct)
            : nameof(Copies.Record);
        return typeof(Copies).GetMethod(name)!.MakeGenericMethod(element ?? type);
    }

    private static Expression Copied(Expression value) =>
        CanShare(value.Type) ? Expression.Call(CopyMethod(value.Type), value) : value;
}
