using System.Reflection;

namespace Engine.Templates;

/// <summary>One field or property that templates, copies and assets carry.</summary>
public sealed class StoredMember
{
    private readonly FieldInfo? field;
    private readonly PropertyInfo? property;

    internal StoredMember(MemberInfo member)
    {
        field = member as FieldInfo;
        property = member as PropertyInfo;
        Info = member;
        Type = field?.FieldType ?? property!.PropertyType;
    }

    public string Name => Info.Name;
    public Type Type { get; }

    internal MemberInfo Info { get; }

    public object? Get(object owner) => field is not null
        ? field.GetValue(owner)
        : property!.GetValue(owner, BindingFlags.DoNotWrapExceptions, null, null, null);

    /// <summary>The owner of a struct's member has to be a boxed struct.</summary>
    public void Set(object owner, object? value)
    {
        if (field is not null) field.SetValue(owner, value);
        else property!.SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
