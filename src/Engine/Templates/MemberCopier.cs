namespace Engine.Templates;

/// <summary>Copies the stored members of one class from object to object.</summary>
internal static class MemberCopier
{
    public static Action<object, object> Make(Type type, IReadOnlyList<StoredMember> members) => (source, target) =>
    {
        foreach (var member in members) member.Set(target, Copied(member.Get(source)));
    };

    private static object? Copied(object? value)
    {
        switch (value)
        {
            case null:
                return null;
            case EngineObject reference:
                return reference.Copy ?? reference;
            case System.Collections.IList list:
                var length = list.Count;
                var copy = list is Array array
                    ? Array.CreateInstance(array.GetType().GetElementType()!, length)
                    : (System.Collections.IList)Activator.CreateInstance(list.GetType())!;
                for (var i = 0; i < length; i++)
                {
                    if (copy is Array) copy[i] = Copied(list[i]);
                    else copy.Add(Copied(list[i]));
                }
                return copy;
        }
        var type = value.GetType();
        if (StoredKinds.IsPlain(type)) return value;
        var record = System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(type);
        StoredType.Of(type).CopyMembers(value, record);
        return record;
    }
}
