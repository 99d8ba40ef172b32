namespace Engine.Host;

/// <summary>
/// On a static method of a patch: it takes the place of a method of the program. It has the same result and parameters, and for
/// an instance method the object before them. Properties are named by their accessors, "get_Volume".
/// </summary>
/// <param name="parameters">The types of the parameters where a name has several forms.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ReplacesAttribute(Type type, string method, params Type[] parameters) : Attribute
{
    public Type Type { get; } = type;
    public string Method { get; } = method;
    public Type[] Parameters { get; } = parameters;
}
