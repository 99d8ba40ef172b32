/*
 * Builds readable C# names for types by taking them apart recursively: by-ref, array and nullable
 * wrappers first, then generic arguments, then the declaring type. Built-in types end the
 * recursion with their keyword.
 */
namespace Scripting.Conversion;

/// <summary>Types as messages name them: "BaseCell.LuaBaseCell", "List&lt;int&gt;".</summary>
internal static class TypeNames
{
    private static readonly Dictionary<Type, string> Short = new()
    {
        [typeof(bool)] = "bool", [typeof(sbyte)] = "sbyte", [typeof(byte)] = "byte", [typeof(short)] = "short", [typeof(ushort)] = "ushort",
        [typeof(int)] = "int", [typeof(uint)] = "uint", [typeof(long)] = "long", [typeof(ulong)] = "ulong", [typeof(float)] = "float",
        [typeof(double)] = "double", [typeof(string)] = "string", [typeof(object)] = "object", [typeof(void)] = "void",
    };

    public static string Of(Type type)
    {
        if (Short.TryGetValue(type, out var name)) return name;
        // The reference mark is dropped: ref int reads as "int".
        if (type.IsByRef) return Of(type.GetElementType()!);
        if (type.IsArray) return Of(type.GetElementType()!) + "[]";
        if (Nullable.GetUnderlyingType(type) is { } inner) return Of(inner) + "?";
        name = type.Name;
        var mark = name.IndexOf('`');
        // List<int> has the name List`1, so the mark is at 4 and the result is "List<int>".
        if (mark > 0) name = $"{name[..mark]}<{string.Join(", ", type.GetGenericArguments().Select(Of))}>";
        // A generic parameter also counts as nested in the type that declares it. Without the
        // exception, naming T would name its declaring type, which names T again, without end.
        return type is { IsNested: true, IsGenericParameter: false } ? $"{Of(type.DeclaringType!)}.{name}" : name;
    }
}
