/*
 * Emits a method that does for one form what FormReflection does by reflection. Write lays it out
 * in order: read each argument into a local, load the object, use the member, push the results and
 * return their count. The emitted code calls the generic helpers TryRead, TryReadOptional,
 * TryReadRest and Push, closed over the type at hand. A failed read returns at once, before the
 * member is touched.
 */
using System.Reflection;
using System.Reflection.Emit;
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting.Members;

/// <summary>
/// Writes the code of one form: read each argument with the converter of its type, call, push the results.
/// Numbers and structs are never boxed on the way.
/// </summary>
internal static class FormBody
{
    public delegate int Call(LuaRuntime lua, nint state, int first, int top);

    /// <summary>
    /// The Ldarg numbers below depend on this order: 0 is the array of fallbacks bound to the
    /// delegate, 1 the runtime, 2 the state, 3 first and 4 top.
    /// </summary>
    private static readonly Type[] Signature = [typeof(object?[]), typeof(LuaRuntime), typeof(nint), typeof(int), typeof(int)];

    public static Call Write(Form form)
    {
        foreach (var argument in form.Arguments) _ = argument.ItemConverter; // known converters are compiled in
        var body = new DynamicMethod(form.Member.Name, typeof(int), Signature, typeof(FormBody).Module, skipVisibility: true);
        var il = body.GetILGenerator();
        var locals = new Queue<LocalBuilder>();
        for (var i = 0; i < form.Arguments.Count; i++) locals.Enqueue(Read(il, form, i));

        // The object must lie beneath the member's arguments on the evaluation stack, so it is
        // loaded first. Taking it from the queue leaves Use with the parameters alone.
        if (form.HasSelf) LoadSelf(il, locals.Dequeue(), form.Member.DeclaringType!);
        var returned = new List<LocalBuilder>();
        var result = Use(il, form, locals, returned);
        var count = returned.Count;
        if (result != typeof(void))
        {
            // Called only for its effect: the converter of the result is known before the body is
            // compiled, like those of the arguments.
            Converter.Of(result);
            var local = il.DeclareLocal(result);
            // Push loads the runtime and the state ahead of the value, so the result has to leave
            // the evaluation stack first.
            il.Emit(OpCodes.Stloc, local);
            Push(il, local);
            count++;
        }
        // Ref and out values follow the result in parameter order: bool TryGet(string key, out int
        // n) returns 2 after pushing the bool and then n.
        foreach (var local in returned) Push(il, local);
        il.Emit(OpCodes.Ldc_I4, count);
        il.Emit(OpCodes.Ret);
        return body.CreateDelegate<Call>(form.Arguments.Select(a => a.Fallback).ToArray());
    }

    private static LocalBuilder Read(ILGenerator il, Form form, int number)
    {
        var argument = form.Arguments[number];
        // The object stays a plain reference, so that a struct is kept in its box until LoadSelf.
        var local = il.DeclareLocal(argument.Kind == ArgumentKind.Self ? typeof(object) : argument.Type);
        var fits = il.DefineLabel();
        il.Emit(OpCodes.Ldarg_1);
        il.Emit(OpCodes.Ldarg_2);
        il.Emit(OpCodes.Ldarg_3);
        // The offset is settled while writing, and only first is added at run time. Argument 1 of
        // an instance method with one type argument gets offset 2.
        il.Emit(OpCodes.Ldc_I4, form.Place(0, number));
        il.Emit(OpCodes.Add);
        switch (argument.Kind)
        {
            case ArgumentKind.Self:
                il.Emit(OpCodes.Call, typeof(LuaRuntime).GetMethod(nameof(LuaRuntime.ObjectAt), BindingFlags.Instance | BindingFlags.NonPublic)!);
                // Isinst leaves null for a missing object or one of another class. The reference
                // itself then serves as the truth value for Brtrue.
                il.Emit(OpCodes.Isinst, argument.Type);
                il.Emit(OpCodes.Stloc, local);
                il.Emit(OpCodes.Ldloc, local);
                break;
            case ArgumentKind.Given:
                il.Emit(OpCodes.Ldloca, local);
                il.Emit(OpCodes.Call, Method(nameof(TryRead), argument.Type));
                break;
            case ArgumentKind.Optional:
                il.Emit(OpCodes.Ldarg, (short)4);
                // Runtime, state and index are already loaded; top, fallback and the local's
                // address must follow in the parameter order of TryReadOptional.
                il.Emit(OpCodes.Ldarg_0);
                il.Emit(OpCodes.Ldc_I4, number);
                il.Emit(OpCodes.Ldelem_Ref);
                il.Emit(OpCodes.Ldloca, local);
                il.Emit(OpCodes.Call, Method(nameof(TryReadOptional), argument.Type));
                break;
            case ArgumentKind.Rest:
                il.Emit(OpCodes.Ldarg, (short)4);
                il.Emit(OpCodes.Ldloca, local);
                il.Emit(OpCodes.Call, Method(nameof(TryReadRest), argument.Type.GetElementType()!));
                break;
        }
        il.Emit(OpCodes.Brtrue, fits);
        // Names the argument that failed: number 2 returns -3, which cannot be mistaken for a
        // count of results.
        il.Emit(OpCodes.Ldc_I4, -1 - number);
        il.Emit(OpCodes.Ret);
        il.MarkLabel(fits);
        return local;
    }

    // A struct is used where it lies in its box, so that setters change the script's copy.
    private static void LoadSelf(ILGenerator il, LocalBuilder self, Type type)
    {
        il.Emit(OpCodes.Ldloc, self);
        il.Emit(type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, type);
    }

    /// <summary>
    /// Emits the access or call and returns the type of the value it leaves on the evaluation
    /// stack, or void if there is none.
    /// </summary>
    private static Type Use(ILGenerator il, Form form, Queue<LocalBuilder> locals, List<LocalBuilder> returned)
    {
        if (form.Member is FieldInfo field)
        {
            if (!form.Writes)
            {
                il.Emit(field.IsStatic ? OpCodes.Ldsfld : OpCodes.Ldfld, field);
                return field.FieldType;
            }
            il.Emit(OpCodes.Ldloc, locals.Dequeue());
            il.Emit(field.IsStatic ? OpCodes.Stsfld : OpCodes.Stfld, field);
            return typeof(void);
        }

        var method = (MethodBase)form.Member;
        foreach (var parameter in method.GetParameters())
        {
            var isReference = parameter.ParameterType.IsByRef;
            // An out parameter has no value read for it, so it gets a fresh local; the others take
            // theirs from the queue in order.
            var local = parameter.IsOut ? il.DeclareLocal(parameter.ParameterType.GetElementType()!) : locals.Dequeue();
            il.Emit(isReference ? OpCodes.Ldloca : OpCodes.Ldloc, local);
            // An in parameter is passed by address too, but it is not handed back to the script.
            if (isReference && !parameter.IsIn) returned.Add(local);
        }
        if (method is ConstructorInfo constructor)
        {
            il.Emit(OpCodes.Newobj, constructor);
            return constructor.DeclaringType!;
        }
        var called = (MethodInfo)method;
        // Callvirt reaches overrides. A struct's own method is called directly on the address that
        // LoadSelf left.
        il.Emit(called.IsStatic || called.DeclaringType!.IsValueType ? OpCodes.Call : OpCodes.Callvirt, called);
        return called.ReturnType;
    }

    private static void Push(ILGenerator il, LocalBuilder local)
    {
        il.Emit(OpCodes.Ldarg_1);
        il.Emit(OpCodes.Ldarg_2);
        il.Emit(OpCodes.Ldloc, local);
        il.Emit(OpCodes.Call, Method(nameof(Push), local.LocalType));
    }

    /// <summary>
    /// The generic test tells the Push that runs from the Push that emits; without it Single would
    /// find two and throw.
    /// </summary>
    private static MethodInfo Method(string name, Type type) =>
        typeof(FormBody).GetMethods(BindingFlags.Static | BindingFlags.NonPublic).Single(m => m.Name == name && m.IsGenericMethodDefinition).MakeGenericMethod(type);

    private static bool TryRead<T>(LuaRuntime lua, nint state, int index, out T value) =>
        Converter<T>.Instance.TryRead(lua, state, index, out value);

    private static bool TryReadOptional<T>(LuaRuntime lua, nint state, int index, int top, object? fallback, out T value)
    {
        // The fallback replaces only a missing or nil value. A value of the wrong kind still
        // fails.
        if (index <= top && Lua.Type(state, index) != LuaType.Nil) return Converter<T>.Instance.TryRead(lua, state, index, out value);
        value = (T)fallback!;
        return true;
    }

    private static bool TryReadRest<T>(LuaRuntime lua, nint state, int index, int top, out T[] values)
    {
        if (index == top && lua.ObjectAt(state, index) is T[] given)
        {
            values = given;
            return true;
        }
        // With index 3 and top 5 there are three items; with nothing left the method gets an empty
        // array, not null.
        values = index > top ? [] : new T[top - index + 1];
        for (var i = 0; i < values.Length; i++)
            if (!Converter<T>.Instance.TryRead(lua, state, index + i, out values[i])) return false;
        return true;
    }

    private static void Push<T>(LuaRuntime lua, nint state, T value) => Converter<T>.Instance.Push(lua, state, value);
}
