using System.Linq.Expressions;
using System.Reflection;

namespace Engine.Templates;

/// <summary>One field or property that templates, copies and assets carry.</summary>
public sealed class StoredMember
{
    private readonly MemberInfo member;
    private Func<object, object?>? get;
    private Action<object, object?>? set;

    internal StoredMember(MemberInfo member)
    {
        this.member = member;
        Type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
    }

    public string Name => member.Name;
    public Type Type { get; }

    internal MemberInfo Info => member;

    public object? Get(object owner) => (get ??= MakeGet())(owner);

    /// <summary>The owner of a struct's member has to be a boxed struct.</summary>
    public void Set(object owner, object? value) => (set ??= MakeSet())(owner, value);

    private Func<object, object?> MakeGet()
    {
        var owner = Expression.Parameter(typeof(object));
        var value = Expression.MakeMemberAccess(Expression.Convert(owner, member.DeclaringType!), member);
        return Expression.Lambda<Func<object, object?>>(Expression.Convert(value, typeof(object)), owner).Compile();
    }

    private Action<object, object?> MakeSet()
    {
        var owner = Expression.Parameter(typeof(object));
        var value = Expression.Parameter(typeof(object));
        var holder = member.DeclaringType!.IsValueType
            ? Expression.Unbox(owner, member.DeclaringType)
            : Expression.Convert(owner, member.DeclaringType);
        var assign = Expression.Assign(Expression.MakeMemberAccess(holder, member), Expression.Convert(value, Type));
        return Expression.Lambda<Action<object, object?>>(assign, owner, value).Compile();
    }
}
