/*
 * Chooses and keeps the converter for each C# type. Converter<T>.Instance is made once per type by
 * Create, which looks into Fixed first and then goes by the shape of the type, down to
 * ObjectConverter for the rest. Code that knows T uses TryRead and Push directly; code that has
 * only a Type gets the same instance from Of and uses TryReadObject and PushObject, which wrap the
 * typed methods. Kinds tells which Lua values can fit at all, Fit rates one for the choice of
 * overload, and TryRead does the conversion.
 */
using System.Collections;
using System.Collections.Concurrent;
using Scripting.Native;

namespace Scripting.Conversion;

/// <summary>How values of one C# type cross the border, both ways.</summary>
internal abstract class Converter
{
    private static readonly ConcurrentDictionary<Type, Converter> Known = new();

    /// <summary>What a script has to give, for messages.</summary>
    public abstract string Name { get; }

    /// <summary>
    /// Reads the static Instance of Converter&lt;T&gt; closed over the given type; the int in
    /// nameof only supplies the field's name. Two threads may both run the factory for a new type,
    /// but they get the same instance.
    /// </summary>
    public static Converter Of(Type type) =>
        Known.GetOrAdd(type, static t => (Converter)typeof(Converter<>).MakeGenericType(t).GetField(nameof(Converter<int>.Instance))!.GetValue(null)!);

    /// <summary>The kinds of Lua values that can fit at all, a bit for each.</summary>
    public abstract int Kinds { get; }

    /// <summary>How close the script's value is to this type: <see cref="Closeness"/>.</summary>
    public abstract int Fit(LuaRuntime lua, nint state, int index);

    public abstract bool TryReadObject(LuaRuntime lua, nint state, int index, out object? value);

    public abstract void PushObject(LuaRuntime lua, nint state, object? value);

    /// <summary>
    /// Sets the bit at each type's number: types numbered 1 and 3 give binary 1010.
    /// </summary>
    protected static int Bits(params ReadOnlySpan<LuaType> types)
    {
        var bits = 0;
        foreach (var type in types) bits |= 1 << (int)type;
        return bits;
    }

    /// <summary>
    /// The order of the tests matters, as many types pass several of them. What is returned must be
    /// a Converter&lt;T&gt; for this very type, or the cast in Converter&lt;T&gt;.Instance fails.
    /// </summary>
    protected static Converter Create(Type type)
    {
        // Comes first because later tests would also catch these types: Vector3 would end as a
        // plain struct and byte[] as a list.
        if (Fixed.TryGetValue(type, out var known)) return known();
        if (type.IsEnum) return Make(typeof(EnumConverter<>), type);
        // Enums and nullables are value types too, so both are tested before IsValueType. For int?
        // the converter is made with int as its argument.
        if (Nullable.GetUnderlyingType(type) is { } inner) return Make(typeof(NullableConverter<>), inner);
        if (type.IsValueType) return Make(typeof(StructConverter<>), type);
        if (type.IsSubclassOf(typeof(Delegate)) && type != typeof(MulticastDelegate)) return Make(typeof(DelegateConverter<>), type);
        // Has to precede the interface test, or IList<int> would get an InterfaceConverter and no
        // longer take a table.
        if (Copied(type) is { } copied) return copied;
        if (type.IsInterface) return Make(typeof(InterfaceConverter<>), type);
        return Make(typeof(ObjectConverter<>), type);
    }

    /// <summary>
    /// Holds factories, not converters, so one is made only when its type is first used. A type
    /// listed here bypasses all the tests in Create.
    /// </summary>
    private static readonly Dictionary<Type, Func<Converter>> Fixed = new()
    {
        [typeof(bool)] = () => new BoolConverter(),
        [typeof(sbyte)] = () => new WholeNumberConverter<sbyte>(), [typeof(byte)] = () => new WholeNumberConverter<byte>(),
        [typeof(short)] = () => new WholeNumberConverter<short>(), [typeof(ushort)] = () => new WholeNumberConverter<ushort>(),
        [typeof(int)] = () => new WholeNumberConverter<int>(), [typeof(uint)] = () => new WholeNumberConverter<uint>(),
        [typeof(long)] = () => new WholeNumberConverter<long>(), [typeof(ulong)] = () => new WholeNumberConverter<ulong>(),
        [typeof(float)] = () => new FloatConverter(), [typeof(double)] = () => new DoubleConverter(),
        [typeof(char)] = () => new CharConverter(),
        [typeof(string)] = () => new TextConverter(), [typeof(byte[])] = () => new BytesConverter(),
        [typeof(Vector2)] = () => new PartsConverter<Vector2>(["x", "y"], p => new(p[0], p[1]), (v, p) => v.CopyTo(p)),
        [typeof(Vector3)] = () => new PartsConverter<Vector3>(["x", "y", "z"], p => new(p[0], p[1], p[2]), (v, p) => v.CopyTo(p)),
        [typeof(Vector4)] = () => new PartsConverter<Vector4>(["x", "y", "z", "w"], p => new(p[0], p[1], p[2], p[3]), (v, p) => v.CopyTo(p)),
        [typeof(Quaternion)] = () => new PartsConverter<Quaternion>(["x", "y", "z", "w"], p => new(p[0], p[1], p[2], p[3]), (v, p) => (p[0], p[1], p[2], p[3]) = (v.X, v.Y, v.Z, v.W)),
        [typeof(Color)] = () => new PartsConverter<Color>(["r", "g", "b", "a"], p => new(p[0], p[1], p[2], p[3]), (v, p) => (p[0], p[1], p[2], p[3]) = (v.R, v.G, v.B, v.A)),
        [typeof(Color32)] = () => new Color32Converter(),
        [typeof(Rect)] = () => new PartsConverter<Rect>(["x", "y", "width", "height"], p => new(p[0], p[1], p[2], p[3]), (v, p) => (p[0], p[1], p[2], p[3]) = (v.X, v.Y, v.Width, v.Height)),
        [typeof(Ray)] = () => new RayConverter(),
        [typeof(Type)] = () => new TypeConverter(),
        [typeof(object)] = () => new AnyConverter(),
        [typeof(ValueType)] = () => new AnyConverter<ValueType>(), [typeof(Enum)] = () => new AnyConverter<Enum>(),
        [typeof(Delegate)] = () => new AnyConverter<Delegate>(), [typeof(MulticastDelegate)] = () => new AnyConverter<MulticastDelegate>(),
        [typeof(LuaTable)] = () => new TableConverter(), [typeof(LuaFunction)] = () => new FunctionConverter(),
        [typeof(IEnumerator)] = () => new RoutineConverter(),
    };

    /// <summary>
    /// The converter class needs a constructor without parameters, and the arguments must meet its
    /// constraints.
    /// </summary>
    private static Converter Make(Type converter, params Type[] arguments) =>
        (Converter)Activator.CreateInstance(converter.MakeGenericType(arguments))!;

    // Types that also take a table, which is copied.
    private static Converter? Copied(Type type)
    {
        // Only arrays of one dimension take a table; int[,] is left to ObjectConverter.
        if (type.IsArray && type.GetArrayRank() == 1) return Make(typeof(ListConverter<,>), type, type.GetElementType()!);
        if (!type.IsGenericType) return null;
        var arguments = type.GetGenericArguments();
        // Holds for List<int> itself and for interfaces it implements, such as IReadOnlyList<int>,
        // but not for HashSet<int>, which gets null here.
        if (arguments.Length == 1 && type.IsAssignableFrom(typeof(List<>).MakeGenericType(arguments)))
            return Make(typeof(ListConverter<,>), type, arguments[0]);
        if (arguments.Length == 2 && type.IsAssignableFrom(typeof(Dictionary<,>).MakeGenericType(arguments)))
            return Make(typeof(DictionaryConverter<,,>), type, arguments[0], arguments[1]);
        return null;
    }
}

internal abstract class Converter<T> : Converter
{
    /// <summary>
    /// A static field of a generic class exists once per T, so this is the cache for typed callers.
    /// </summary>
    public static readonly Converter<T> Instance = (Converter<T>)Create(typeof(T));

    public abstract bool TryRead(LuaRuntime lua, nint state, int index, out T value);

    public abstract void Push(LuaRuntime lua, nint state, T value);

    public sealed override bool TryReadObject(LuaRuntime lua, nint state, int index, out object? value)
    {
        var fits = TryRead(lua, state, index, out var typed);
        // Set after a failure as well, for int to a boxed number, so callers must go by the
        // returned bool and not by null.
        value = typed;
        return fits;
    }

    /// <summary>
    /// The cast unboxes exactly: for T = int, a null or a boxed long throws.
    /// </summary>
    public sealed override void PushObject(LuaRuntime lua, nint state, object? value) => Push(lua, state, (T)value!);
}
