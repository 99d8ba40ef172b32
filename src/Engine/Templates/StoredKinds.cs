namespace Engine.Templates;

/// <summary>Which types can be stored, and as what.</summary>
internal static class StoredKinds
{
    public static bool IsStorable(Type type) =>
        IsPlain(type) || typeof(EngineObject).IsAssignableFrom(type) || IsRecord(type)
        || ElementOf(type) is { } element && IsStorable(element);

    /// <summary>Copied by assignment: no part of it can be shared or lead elsewhere.</summary>
    public static bool IsPlain(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal) || VectorParts(type) > 0;

    public static int VectorParts(Type type) =>
        type == typeof(Vector2) ? 2
        : type == typeof(Vector3) ? 3
        : type == typeof(Vector4) || type == typeof(Quaternion) || type == typeof(Color) || type == typeof(Color32) || type == typeof(Rect) ? 4
        : 0;

    public static bool IsRecord(Type type) => type.IsDefined(typeof(StoredAttribute), false);

    /// <summary>The element type of an array or a list.</summary>
    public static Type? ElementOf(Type type)
    {
        if (type.IsSZArray) return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
    }
}
