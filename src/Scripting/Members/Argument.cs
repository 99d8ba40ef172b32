/*
 * Describes one value that a script hands to a member: its C# type, how it may be supplied, and
 * what replaces it when it is left out. Of builds one from a reflected parameter, and Form keeps
 * them in order. Form asks Fit while overloads compete; the code that makes the call then goes by
 * Kind and Fallback to read the value.
 */
using System.Reflection;
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting.Members;

internal enum ArgumentKind { Self, Given, Optional, Rest }

internal sealed class Argument(Type type, ArgumentKind kind, object? fallback)
{
    private Converter? converter;

    /// <summary>
    /// Set for Given parameters alone, so NeededName is null for the object itself, optional and
    /// rest arguments.
    /// </summary>
    private ParameterInfo? parameter;

    /// <summary>The parameter's name, where it must be given an object. Asked for only after a failure: it takes its time.</summary>
    public string? NeededName =>
        parameter is not null && !type.IsValueType && new NullabilityInfoContext().Create(parameter).WriteState == NullabilityState.NotNull ? parameter.Name : null;

    public Type Type => type;
    public ArgumentKind Kind => kind;
    public object? Fallback => fallback;

    /// <summary>
    /// Found on first use. For a rest argument it converts one item: params int[] gives the
    /// converter of int.
    /// </summary>
    public Converter ItemConverter => converter ??= Converter.Of(kind == ArgumentKind.Rest ? type.GetElementType()! : type);

    public static Argument Of(ParameterInfo parameter)
    {
        var type = parameter.ParameterType.IsByRef ? parameter.ParameterType.GetElementType()! : parameter.ParameterType;
        if (parameter.IsDefined(typeof(ParamArrayAttribute), false)) return new Argument(type, ArgumentKind.Rest, null);
        if (!parameter.IsOptional) return new Argument(type, ArgumentKind.Given, null) { parameter = parameter };
        return new Argument(type, ArgumentKind.Optional, DefaultOf(parameter, type));
    }

    public int Fit(LuaRuntime lua, nint state, int index, LuaType given)
    {
        if (kind == ArgumentKind.Self) return Closeness.Same; // the call itself checks it
        if (given == LuaType.Nil && kind == ArgumentKind.Optional) return Closeness.Converted;
        // Kinds holds one bit per LuaType, so most misfits end here without asking the converter
        // about the value.
        return (ItemConverter.Kinds & 1 << (int)given) == 0 ? Closeness.None : ItemConverter.Fit(lua, state, index);
    }

    public override string ToString() => kind switch
    {
        ArgumentKind.Optional => $"[{TypeNames.Of(type)}]",
        ArgumentKind.Rest => $"{TypeNames.Of(type.GetElementType()!)}...",
        _ => TypeNames.Of(type),
    };

    private static object? DefaultOf(ParameterInfo parameter, Type type)
    {
        var value = parameter.HasDefaultValue ? parameter.DefaultValue : null;
        // A struct without a recorded default falls back to its zeroed value, never to null,
        // because the fallback is later cast to that type. For int? the result is still null.
        if (value == null) return type.IsValueType ? Activator.CreateInstance(type) : null;
        return type.IsEnum ? Enum.ToObject(type, value) : value;
    }
}
