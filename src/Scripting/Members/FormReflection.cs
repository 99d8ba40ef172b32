/*
 * Runs a form by reflection and keeps to the contract of the bodies from FormBody: a count of
 * results, or -1 - n when argument n cannot be read. Call reads the arguments, uses the field or
 * method, and pushes the result followed by ref and out values. A form moves from this path to a
 * written body while the script runs, so a change to reading or to the order of results must be
 * made in both.
 */
using System.Reflection;
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting.Members;

/// <summary>Calls a form the slow way. Most members are used a few times only; writing code for them would cost a screen its first frames.</summary>
internal static class FormReflection
{
    public static int Call(Form form, LuaRuntime lua, nint state, int first, int top)
    {
        var given = new object?[form.Arguments.Count];
        // All arguments are read before the member is used, so a misfit has no side effect of the
        // member. Argument 1 failing returns -2.
        for (var i = 0; i < given.Length; i++)
            if (!TryRead(form.Arguments[i], lua, state, form.Place(first, i), top, out given[i])) return -1 - i;

        // A struct is passed in its box, so a field or property set through it changes the
        // script's copy.
        var self = form.HasSelf ? given[0] : null;
        var next = form.HasSelf ? 1 : 0;
        if (form.Member is FieldInfo field)
        {
            if (!form.Writes) return Push(lua, state, field.FieldType, field.GetValue(self));
            field.SetValue(self, given[next]);
            return 0;
        }

        var method = (MethodBase)form.Member;
        var parameters = method.GetParameters();
        var values = new object?[parameters.Length];
        // Slots of out parameters stay null, which reflection accepts. For (int a, out int b, int
        // c) the values are a, null, c.
        for (var i = 0; i < values.Length; i++)
            if (!parameters[i].IsOut) values[i] = given[next++];

        // Lets an exception arrive as the member threw it, as it does from a written body, and not
        // inside a TargetInvocationException.
        const BindingFlags asThrown = BindingFlags.DoNotWrapExceptions;
        var count = method is ConstructorInfo constructor
            ? Push(lua, state, constructor.DeclaringType!, constructor.Invoke(asThrown, null, values, null))
            : Push(lua, state, ((MethodInfo)method).ReturnType, method.Invoke(self, asThrown, null, values, null));
        // Reflection has put the new ref and out values back into the array, so they can be read
        // only after the call.
        for (var i = 0; i < values.Length; i++)
            if (parameters[i].ParameterType.IsByRef && !parameters[i].IsIn) count += Push(lua, state, parameters[i].ParameterType.GetElementType()!, values[i]);
        return count;
    }

    private static bool TryRead(Argument argument, LuaRuntime lua, nint state, int index, int top, out object? value)
    {
        switch (argument.Kind)
        {
            case ArgumentKind.Self:
                value = lua.ObjectAt(state, index);
                return argument.Type.IsInstanceOfType(value);
            // An optional argument that is present and not nil falls through to the default case
            // and must convert.
            case ArgumentKind.Optional when index > top || Lua.Type(state, index) == LuaType.Nil:
                value = argument.Fallback;
                return true;
            case ArgumentKind.Rest:
                return TryReadRest(argument, lua, state, index, top, out value);
            default:
                return argument.ItemConverter.TryReadObject(lua, state, index, out value);
        }
    }

    private static bool TryReadRest(Argument argument, LuaRuntime lua, nint state, int index, int top, out object? value)
    {
        value = index == top ? lua.ObjectAt(state, index) : null;
        // Null is an instance of nothing, so this accepts only an array passed whole; otherwise
        // the items are gathered one by one.
        if (argument.Type.IsInstanceOfType(value)) return true;
        var items = Array.CreateInstance(argument.Type.GetElementType()!, Math.Max(0, top - index + 1));
        value = items;
        for (var i = 0; i < items.Length; i++)
        {
            if (!argument.ItemConverter.TryReadObject(lua, state, index + i, out var item)) return false;
            items.SetValue(item, i);
        }
        return true;
    }

    private static int Push(LuaRuntime lua, nint state, Type type, object? value)
    {
        // Void adds no result, while a null of another type is still pushed and counted.
        if (type == typeof(void)) return 0;
        Converter.Of(type).PushObject(lua, state, value);
        return 1;
    }
}
