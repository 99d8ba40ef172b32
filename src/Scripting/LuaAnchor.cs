/*
 * Lets C# call script functions and tables through delegates and interfaces. As makes the C# form
 * for a type, and its calls come back here: delegates through Begin, Push, Call, Take and End,
 * interface members through Invoke, GetField and SetField. They share one stack layout: above the
 * top that Begin returns lies the error handler, then the called function, whose place the results
 * take. So result n is at top + 2 + n, and the same top has to go to Call, Take and End.
 */
using System.Reflection;
using Scripting.Conversion;
using Scripting.Members;
using Scripting.Native;

namespace Scripting;

/// <summary>
/// A script function or table that stands for C# delegates or interfaces. It is the target of those delegates:
/// their generated bodies call the methods below in order.
/// </summary>
internal sealed class LuaAnchor(LuaRuntime runtime, int reference) : LuaReference(runtime, reference)
{
    /// <summary>
    /// One form for each type, so repeated conversions give the same delegate, which event removal
    /// and comparison depend on.
    /// </summary>
    private readonly Dictionary<Type, object> forms = new();

    public object As(Type type)
    {
        if (forms.TryGetValue(type, out var known)) return known;
        var form = type.IsInterface ? ScriptImplementation.Make(type, this) : DelegateBody.Make(type, this);
        forms.Add(type, form);
        return form;
    }

    /// <summary>-1 when the runtime has ended: the delegate then does nothing.</summary>
    public int Begin()
    {
        // No frame has been opened in this case, so the caller must skip the remaining steps, End
        // included.
        if (Runtime.IsOver) return -1;
        var top = Runtime.Begin();
        Runtime.PushHandler();
        PushSelf(Runtime.State);
        return top;
    }

    public void Push<T>(T value) => Converter<T>.Instance.Push(Runtime, Runtime.State, value);

    public void PushEach<T>(T[]? values)
    {
        if (values == null) return;
        // Lua does not grow its stack by itself when values are pushed from outside, so room for a
        // list of unknown length is asked for first.
        Runtime.Reserve(values.Length);
        foreach (var value in values) Push(value);
    }

    public void Call(int top, int results) => Runtime.Call(top, results);

    /// <summary>
    /// Reads a result by its number from 0. With top 4 the handler is at 5, so number 1 is at index
    /// 7 and is called "result 2" in the message. A missing or nil result gives the default of T,
    /// even for a value type.
    /// </summary>
    public T Take<T>(int top, int number)
    {
        var state = Runtime.State;
        var index = top + 2 + number;
        if (Lua.Type(state, index) <= LuaType.Nil) return default!;
        if (Converter<T>.Instance.TryRead(Runtime, state, index, out var value)) return value;
        throw new LuaException($"result {number + 1} of a script function is {Runtime.KindAt(state, index)}, not {Converter<T>.Instance.Name}");
    }

    public void End(int top) => Runtime.End(top);

    /// <summary>For the rare calls of interface members: everything as objects.</summary>
    public object? Invoke(MethodInfo method, object?[] arguments)
    {
        if (Runtime.IsOver) return null;
        var top = Runtime.Begin();
        try
        {
            var parameters = method.GetParameters();
            Runtime.PushHandler();
            // The function goes on the stack first and the table after it as first argument, so
            // the script's function receives it as self.
            PushMember(method.Name);
            if (Lua.Type(Runtime.State, -1) == LuaType.Nil)
                throw new LuaException($"a script's {method.DeclaringType?.Name} has no function '{method.Name}'");
            PushSelf(Runtime.State);
            // Out parameters are not passed, as they hold nothing yet.
            for (var i = 0; i < arguments.Length; i++)
                if (!parameters[i].IsOut) Converter.Of(Plain(parameters[i].ParameterType)).PushObject(Runtime, Runtime.State, arguments[i]);
            Runtime.Call(top, Lua.MultipleResults);

            var next = 0;
            var result = method.ReturnType == typeof(void) ? null : TakeObject(top, next++, method.ReturnType);
            // The script returns the method's own result first, then the by-ref values in
            // parameter order. For bool Find(string key, out int value) it gets self and key, and
            // returns two values; the second is written to arguments[1]. A void method starts at
            // once with the by-ref values.
            for (var i = 0; i < arguments.Length; i++)
                if (parameters[i].ParameterType.IsByRef && !parameters[i].IsIn) arguments[i] = TakeObject(top, next++, Plain(parameters[i].ParameterType));
            return result;
        }
        finally
        {
            End(top);
        }
    }

    public object? GetField(string name, Type type)
    {
        if (Runtime.IsOver) return null;
        var top = Runtime.Begin();
        try
        {
            // Nothing is called with this handler. It fills the place at top + 1, so that the
            // member lands at top + 2, where TakeObject looks for result 0.
            Runtime.PushHandler();
            PushMember(name);
            return TakeObject(top, 0, type);
        }
        finally
        {
            End(top);
        }
    }

    public void SetField(string name, object? value, Type type)
    {
        if (Runtime.IsOver) return;
        var top = Runtime.Begin();
        try
        {
            Runtime.PushHandler();
            // The assignment runs as a script call under the handler, with table, name and value
            // as arguments and no result.
            Runtime.PushTool(LuaTool.SetIndex);
            PushSelf(Runtime.State);
            Lua.Push(Runtime.State, name);
            Converter.Of(type).PushObject(Runtime, Runtime.State, value);
            Runtime.Call(top, 0);
        }
        finally
        {
            End(top);
        }
    }

    private static Type Plain(Type type) => type.IsByRef ? type.GetElementType()! : type;

    /// <summary>
    /// Leaves just the member on the stack. The lookup is a call of its own with its own handler
    /// above whatever the caller has pushed; once that handler is removed, the value lies directly
    /// on the caller's part.
    /// </summary>
    private void PushMember(string name)
    {
        var top = Lua.Top(Runtime.State);
        Runtime.PushHandler();
        Runtime.PushTool(LuaTool.Index);
        PushSelf(Runtime.State);
        Lua.Push(Runtime.State, name);
        Runtime.Call(top, 1);
        Lua.Remove(Runtime.State, top + 1);
    }

    private object? TakeObject(int top, int number, Type type)
    {
        var state = Runtime.State;
        var index = top + 2 + number;
        // The script may return fewer values than asked for, so an index past the top counts as
        // nil.
        if (index > Lua.Top(state) || Lua.Type(state, index) == LuaType.Nil) return null; // reflection makes it the default
        if (Converter.Of(type).TryReadObject(Runtime, state, index, out var value)) return value;
        throw new LuaException($"result {number + 1} of a script function is {Runtime.KindAt(state, index)}, not {Converter.Of(type).Name}");
    }
}
