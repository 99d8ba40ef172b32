/*
 * Turns a call on a generated interface proxy into an access to a script table. Make creates the
 * proxy and gives it its anchor; Invoke then routes getters to a field read, setters to a field
 * write and everything else, indexers included, to a method call.
 */
using System.Reflection;

namespace Scripting.Members;

/// <summary>An interface whose properties and methods are the fields of a script's table.</summary>
internal class ScriptImplementation : DispatchProxy
{
    public LuaAnchor Anchor { get; private set; } = null!; // set by Make, the only way to one

    public static object Make(Type type, LuaAnchor anchor)
    {
        var made = Create(type, typeof(ScriptImplementation));
        ((ScriptImplementation)made).Anchor = anchor;
        return made;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        arguments ??= [];
        if (method!.IsSpecialName && method.Name.StartsWith("get_") && arguments.Length == 0)
            return OrDefault(Anchor.GetField(method.Name[4..], method.ReturnType), method.ReturnType);
        if (!method.IsSpecialName || !method.Name.StartsWith("set_") || arguments.Length != 1)
            return OrDefault(Anchor.Invoke(method, arguments), method.ReturnType);
        Anchor.SetField(method.Name[4..], arguments[0], method.GetParameters()[0].ParameterType);
        return null;
    }

    /// <summary>
    /// Unboxing null into a value type would throw, so a missing int field reads as 0.
    /// </summary>
    private static object? OrDefault(object? value, Type type) =>
        value ?? (type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type) : null);
}
