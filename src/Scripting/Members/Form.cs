/*
 * Holds one callable shape of a member together with what a script must pass for it. The
 * constructor works out the arguments and count limits once; MethodGroup ranks forms with Fit and
 * runs the winner with Call. Call goes through reflection at first and changes to a body from
 * FormBody when the form is used often. Type arguments of a generic method take up stack slots but
 * have no entry in the argument list, so stack positions must be worked out with Place.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting.Members;

/// <summary>One way to call a member: a method, a constructor, or a field that is read or written.</summary>
internal sealed class Form
{
    /// <summary>
    /// Calls 1 to 15 use reflection; the 16th writes the body and already runs it.
    /// </summary>
    private const int CallsBeforeWriting = 16;

    private readonly List<Argument> arguments = new(); // what the script passes, the object itself first
    /// <summary>
    /// The number of type arguments, and the argument from which positions shift to make room for
    /// them.
    /// </summary>
    private readonly int gap, gapAt;
    private FormBody.Call? body;
    private int calls;

    /// <summary>
    /// A helper is a static method whose first parameter plays the object. The order settles ties
    /// in Fit, where the lower one wins.
    /// </summary>
    public Form(MemberInfo member, bool writes = false, bool isHelper = false, int order = 0, int typeArguments = 0)
    {
        Member = member;
        Writes = writes;
        IsHelper = isHelper;
        Order = order;
        HasSelf = member switch
        {
            ConstructorInfo => false,
            MethodBase method => !method.IsStatic,
            FieldInfo field => !field.IsStatic,
            _ => throw new ArgumentException(member.ToString()),
        };
        gap = typeArguments;
        gapAt = HasSelf || isHelper ? 1 : 0; // type arguments follow the object
        if (HasSelf) arguments.Add(new Argument(member.DeclaringType!, ArgumentKind.Self, null));
        if (member is MethodBase called)
            foreach (var parameter in called.GetParameters())
            {
                // Out parameters are not passed by the script; they come back as extra results.
                if (!parameter.IsOut) arguments.Add(Argument.Of(parameter));
            }
        else if (writes) arguments.Add(new Argument(((FieldInfo)member).FieldType, ArgumentKind.Given, null));

        HasRest = arguments.Count > 0 && arguments[^1].Kind == ArgumentKind.Rest;
        // For an instance method M(int a, int b = 1) Required is 2 and Most is 3, as the object
        // counts too. Each type argument adds one to both.
        Required = gap + arguments.Count(a => a.Kind is ArgumentKind.Self or ArgumentKind.Given);
        Most = HasRest ? int.MaxValue : gap + arguments.Count;
    }

    public MemberInfo Member { get; }
    public bool Writes { get; }
    public bool HasSelf { get; }
    public bool IsHelper { get; }
    public bool HasRest { get; }
    public int Order { get; }
    public int Required { get; }
    public int Most { get; }
    public IReadOnlyList<Argument> Arguments => arguments;

    /// <summary>
    /// Refuses what can be neither boxed nor used as a type argument: ref returns, ref structs such
    /// as Span, and pointers. A ref or out parameter is judged by the type it refers to.
    /// </summary>
    public static bool CanCall(MethodBase method)
    {
        if (method is MethodInfo { ReturnType: var result } && !CanCross(result)) return false;
        return method.GetParameters().All(p => CanCross(p.ParameterType.IsByRef ? p.ParameterType.GetElementType()! : p.ParameterType));
    }

    /// <summary>
    /// With first 1 and one type argument on an instance method, the object is at 1, the type at 2
    /// and argument 1 at 3.
    /// </summary>
    public int Place(int first, int argument) => first + argument + (argument >= gapAt ? gap : 0);

    public bool Takes(int count) => count >= Required && count <= Most;

    /// <summary>Lower is closer, -1 is no fit.</summary>
    public long Fit(LuaRuntime lua, nint state, int first, ReadOnlySpan<LuaType> given)
    {
        if (!Takes(given.Length)) return Closeness.None;
        var top = first + given.Length - 1;
        long sum = 0;
        var unused = 0;
        for (var i = 0; i < arguments.Count; i++)
        {
            var index = Place(first, i);
            // Takes has checked the count, so only optional and rest arguments can lie beyond the
            // top.
            if (index > top)
            {
                unused++;
                continue;
            }
            var fit = arguments[i].Kind == ArgumentKind.Rest ? FitRest(lua, state, index, top, arguments[i]) : arguments[i].Fit(lua, state, index, given[index - first]);
            if (fit < 0) return Closeness.None;
            sum += fit;
        }
        if (HasRest) unused++;
        // Packs the criteria by weight: closeness from bit 32, unused arguments from bit 24, then
        // generic, helper and order. With equal sums, a helper of order 2 scores 4194306 and still
        // beats a method with one unused argument, which has at least 16777216.
        return (sum << 32) + (unused << 24) + (gap > 0 ? 1 << 23 : 0) + (IsHelper ? 1 << 22 : 0) + Order;
    }

    /// <summary>The number of results, or -1 - n when argument n does not fit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public int Call(LuaRuntime lua, nint state, int first, int top) =>
        body != null ? body(lua, state, first, top) : CallEarly(lua, state, first, top);

    private int CallEarly(LuaRuntime lua, nint state, int first, int top)
    {
        if (++calls < CallsBeforeWriting) return FormReflection.Call(this, lua, state, first, top);
        body = FormBody.Write(this);
        return body(lua, state, first, top);
    }

    public override string ToString()
    {
        var name = Member is ConstructorInfo ? TypeNames.Of(Member.DeclaringType!) : Member.Name;
        var shown = arguments.Skip(HasSelf || IsHelper ? 1 : 0).Select(a => a.ToString());
        if (gap > 0) shown = ((MethodInfo)Member).GetGenericArguments().Select(a => a.Name).Concat(shown);
        return $"{name}({string.Join(", ", shown)})";
    }

    private static bool CanCross(Type type) => !type.IsByRef && !type.IsByRefLike && !type.IsPointer && !type.IsFunctionPointer;

    private static int FitRest(LuaRuntime lua, nint state, int index, int top, Argument argument)
    {
        // A single array in the rest position is passed whole. Both ways of calling make the same
        // test, so the ranking agrees with what is then read.
        if (index == top && lua.ObjectAt(state, index) is { } given && argument.Type.IsInstanceOfType(given)) return Closeness.Same;
        var sum = 0;
        for (; index <= top; index++)
        {
            var fit = argument.ItemConverter.Fit(lua, state, index);
            if (fit < 0) return Closeness.None;
            sum += fit;
        }
        return sum;
    }
}
