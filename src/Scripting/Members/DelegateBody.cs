/*
 * Turns a script function into a C# delegate by emitting a method whose first argument is a
 * LuaAnchor. Make takes the body kept for the delegate type, or has Write emit it, and binds it to
 * the anchor. The emitted code clears out parameters, calls Begin, pushes the inputs, calls the
 * function, takes the results and calls End. Because the anchor is argument 0, parameter i is
 * loaded as argument i + 1.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Scripting.Members;

/// <summary>
/// Writes, once for each delegate type, the method that hands its arguments to a script function:
/// push, call, take, without boxing anything.
/// </summary>
internal static class DelegateBody
{
    /// <summary>
    /// The anchor is bound only when a delegate is made, so one body serves all functions of a
    /// delegate type. Threads that race here may write a body twice, but they all get the one that
    /// was stored.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, DynamicMethod> Bodies = new();

    public static Delegate Make(Type type, LuaAnchor anchor) => Bodies.GetOrAdd(type, Write).CreateDelegate(type, anchor);

    private static DynamicMethod Write(Type type)
    {
        var invoke = type.GetMethod("Invoke")!;
        var parameters = invoke.GetParameters();
        var hasResult = invoke.ReturnType != typeof(void);
        Type[] signature = [typeof(LuaAnchor), .. parameters.Select(p => p.ParameterType)];
        var body = new DynamicMethod(type.Name, invoke.ReturnType, signature, typeof(LuaAnchor).Module, skipVisibility: true);
        var il = body.GetILGenerator();
        var top = il.DeclareLocal(typeof(int));
        var result = hasResult ? il.DeclareLocal(invoke.ReturnType) : null;
        var end = il.DefineLabel();

        // Out parameters are cleared before Begin, since the body may return without calling the
        // function and they must hold a value even then.
        for (var i = 0; i < parameters.Length; i++)
        {
            if (!parameters[i].IsOut) continue;
            il.Emit(OpCodes.Ldarg, (short)(i + 1));
            il.Emit(OpCodes.Initobj, parameters[i].ParameterType.GetElementType()!);
        }
        CallAnchor(il, nameof(LuaAnchor.Begin));
        il.Emit(OpCodes.Stloc, top);
        // A negative top skips the call and End alike; the result local is then still zeroed and
        // is returned as it is.
        il.Emit(OpCodes.Ldloc, top);
        il.Emit(OpCodes.Ldc_I4_0);
        il.Emit(OpCodes.Blt, end);

        // Begin stays outside the try block, so End runs only for a Begin that succeeded, and then
        // even if a push, the call or a take throws.
        il.BeginExceptionBlock();
        for (var i = 0; i < parameters.Length; i++) Push(il, parameters[i], i + 1);
        // Ref and out parameters come back after the result. For int F(string a, ref int b, out
        // bool c) three results are asked for: the int is number 0, b is 1 and c is 2.
        var returned = parameters.Where(p => p.ParameterType.IsByRef && !p.IsIn).ToArray();
        CallAnchor(il, nameof(LuaAnchor.Call), () =>
        {
            il.Emit(OpCodes.Ldloc, top);
            il.Emit(OpCodes.Ldc_I4, returned.Length + (hasResult ? 1 : 0));
        });
        var next = 0;
        if (result != null)
        {
            Take(il, invoke.ReturnType, top, next++);
            il.Emit(OpCodes.Stloc, result);
        }
        foreach (var parameter in returned)
        {
            var plain = parameter.ParameterType.GetElementType()!;
            // The address goes on the stack before the value, the order that Stobj expects.
            il.Emit(OpCodes.Ldarg, (short)(parameter.Position + 1));
            Take(il, plain, top, next++);
            il.Emit(OpCodes.Stobj, plain);
        }
        il.BeginFinallyBlock();
        CallAnchor(il, nameof(LuaAnchor.End), () => il.Emit(OpCodes.Ldloc, top));
        il.EndExceptionBlock();

        il.MarkLabel(end);
        // The result waits in a local because leaving a try block empties the evaluation stack.
        if (result != null) il.Emit(OpCodes.Ldloc, result);
        il.Emit(OpCodes.Ret);
        return body;
    }

    private static void Push(ILGenerator il, ParameterInfo parameter, int argument)
    {
        if (parameter.IsOut) return;
        var type = parameter.ParameterType;
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Ldarg, (short)argument);
        // The assignment also changes type for the lines below: a ref int is loaded as an int and
        // pushed as one.
        if (type.IsByRef) il.Emit(OpCodes.Ldobj, type = type.GetElementType()!);
        var isSpread = parameter.IsDefined(typeof(ParamArrayAttribute), false);
        il.Emit(OpCodes.Call, isSpread
            ? Method(nameof(LuaAnchor.PushEach)).MakeGenericMethod(type.GetElementType()!)
            : Method(nameof(LuaAnchor.Push)).MakeGenericMethod(type));
    }

    private static void Take(ILGenerator il, Type type, LocalBuilder top, int number)
    {
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Ldloc, top);
        il.Emit(OpCodes.Ldc_I4, number);
        il.Emit(OpCodes.Call, Method(nameof(LuaAnchor.Take)).MakeGenericMethod(type));
    }

    private static void CallAnchor(ILGenerator il, string method, Action? arguments = null)
    {
        il.Emit(OpCodes.Ldarg_0);
        arguments?.Invoke();
        il.Emit(OpCodes.Call, Method(method));
    }

    private static MethodInfo Method(string name) => typeof(LuaAnchor).GetMethod(name)!;
}
