/*
 * Picks one of the forms that share a name, according to what lies on the script's stack, and runs
 * it. Call uses a lone form directly if the count suits; otherwise Choose ranks the forms, after
 * Close has made forms of the generic methods from the classes the script passed. A failed choice
 * or read is raised as a script error that tells what was given. FindNil repeats the choice to
 * name an argument that is nil where an object is needed.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting.Members;

/// <summary>All forms of a member that share a name; the arguments choose.</summary>
internal sealed class MethodGroup : ScriptFunction
{
    private readonly Form[] forms;
    private readonly MethodInfo[] generics;
    private readonly bool hasHelpers;
    /// <summary>
    /// Keeps generic methods already closed over given classes. A null entry records classes that
    /// the method refuses, so they are not tried again.
    /// </summary>
    private readonly Dictionary<(MethodInfo, TypeList), Form?> closed = new();
    private readonly int first;

    /// <param name="first">Where the arguments begin on the script's stack.</param>
    public MethodGroup(string name, IEnumerable<Form> forms, IEnumerable<MethodInfo>? generics = null, int first = 1, bool hasHelpers = false)
    {
        Name = name;
        this.forms = forms.ToArray();
        this.generics = generics?.ToArray() ?? [];
        this.first = first;
        this.hasHelpers = hasHelpers;
    }

    public override string Name { get; }

    public bool IsEmpty => forms.Length + generics.Length == 0;

    public override int Call(LuaRuntime lua, nint state)
    {
        var top = Lua.Top(state);
        // A lone form needs no ranking, since reading its arguments checks them. With a wrong
        // count it goes to Choose, which finds nothing, and the error lists what there is.
        var form = forms.Length == 1 && generics.Length == 0 && forms[0].Takes(top - first + 1) ? forms[0] : Choose(lua, state, top);
        if (form == null) return lua.Raise(state, $"{Name}: {NoFit(lua, state, top)}");
        var results = form.Call(lua, state, first, top);
        // Undoes the encoding of Form.Call: -3 means that argument 2 did not fit.
        return results >= 0 ? results : lua.Raise(state, $"{Name}: {Mismatch(lua, state, form, -1 - results, top)}");
    }

    public override string? FindNil(LuaRuntime lua, nint state)
    {
        var top = Lua.Top(state);
        // A lone form is taken even if the count is wrong, so that a missing argument can be named
        // as well.
        if ((forms.Length == 1 && generics.Length == 0 ? forms[0] : Choose(lua, state, top)) is not { } form) return null;
        for (var i = 0; i < form.Arguments.Count; i++)
        {
            var place = form.Place(first, i);
            // Counts as nil whatever is absent, nil, or an EngineObject that IsNull reports as
            // gone.
            var isNil = place > top || Lua.Type(state, place) == LuaType.Nil || lua.ObjectAt(state, place) is EngineObject given && EngineObject.IsNull(given);
            if (isNil && form.Arguments[i].NeededName is { } name) return $"argument {NumberOf(form, place)} ({name}) is nil";
        }
        return null;
    }

    /// <summary>
    /// Numbers arguments from 1 as the script writes them. With first 1, place 2 is argument 1
    /// after an object, but argument 2 of a static method.
    /// </summary>
    private int NumberOf(Form form, int place) => place - first + (form.HasSelf || form.IsHelper ? 0 : 1);

    private Form? Choose(LuaRuntime lua, nint state, int top)
    {
        const int mostOnStack = 32;
        var count = Math.Max(0, top - first + 1);
        // Usual calls need no heap memory for the kinds; only more than 32 values do.
        var given = count <= mostOnStack ? stackalloc LuaType[count] : new LuaType[count];
        for (var i = 0; i < count; i++) given[i] = Lua.Type(state, first + i);

        Form? best = null;
        var closest = long.MaxValue;
        foreach (var form in forms) Compare(form, given);
        foreach (var generic in generics)
            if (Close(lua, state, generic, top) is { } form) Compare(form, given);
        return best;

        void Compare(Form form, ReadOnlySpan<LuaType> kinds)
        {
            var fit = form.Fit(lua, state, first, kinds);
            // Fit already includes the order, and on an exact tie the form compared earlier stays.
            if (fit < 0 || fit >= closest) return;
            closest = fit;
            best = form;
        }
    }

    private Form? Close(LuaRuntime lua, nint state, MethodInfo generic, int top)
    {
        var isHelper = generic.IsStatic && hasHelpers;
        // The classes come first for a plain static method, but after the object for an instance
        // method or a helper.
        var from = first + (generic.IsStatic && !isHelper ? 0 : 1);
        var count = generic.GetGenericArguments().Length;
        if (from + count - 1 > top) return null;
        var types = new Type[count];
        for (var i = 0; i < count; i++)
        {
            // A value that is not a class rules this generic method out for the call.
            if (lua.ClassAt(state, from + i) is not { } type) return null;
            types[i] = type;
        }
        var key = (generic, new TypeList(types));
        if (closed.TryGetValue(key, out var known)) return known;
        return closed[key] = Make(generic, types, isHelper);
    }

    private static Form? Make(MethodInfo generic, Type[] types, bool isHelper)
    {
        try
        {
            return new Form(generic.MakeGenericMethod(types), isHelper: isHelper, typeArguments: types.Length);
        }
        catch (ArgumentException)
        {
            return null; // the classes do not meet the method's constraints
        }
    }

    private string Mismatch(LuaRuntime lua, nint state, Form form, int argument, int top)
    {
        var wrong = form.Arguments[argument];
        // A wrong object is reported apart from the arguments, since the usual cause lies in how
        // the method was called and not in a numbered argument.
        if (wrong.Kind == ArgumentKind.Self) return $"needs a {TypeNames.Of(wrong.Type)} before the colon, got {KindAt(lua, state, first, top)}";
        var place = form.Place(first, argument);
        return $"argument {NumberOf(form, place)} must be {wrong.ItemConverter.Name}, got {KindAt(lua, state, place, top)}";
    }

    private string NoFit(LuaRuntime lua, nint state, int top)
    {
        // Leaves the object out of the listed kinds when any form expects one, to match the forms
        // as they are described.
        var hasObject = hasHelpers || forms.Any(f => f.HasSelf) || generics.Any(g => !g.IsStatic);
        var given = new List<string>();
        for (var i = first + (hasObject ? 1 : 0); i <= top; i++) given.Add(lua.KindAt(state, i));
        var offered = forms.Select(f => f.ToString()).Concat(generics.Select(Describe));
        return $"no form takes ({string.Join(", ", given)}); there is {string.Join(", ", offered)}";
    }

    private static string KindAt(LuaRuntime lua, nint state, int index, int top) => index > top ? "nothing" : lua.KindAt(state, index);

    private static string Describe(MethodInfo generic)
    {
        var arguments = generic.GetGenericArguments().Select(a => a.Name).Concat(generic.GetParameters().Select(p => TypeNames.Of(p.ParameterType)));
        return $"{generic.Name}({string.Join(", ", arguments)})";
    }

    private readonly record struct TypeList(Type[] Types)
    {
        /// <summary>
        /// The equality made for a record would compare the arrays by reference, and a key built
        /// afresh for each call would never be found. The hash below covers the same items, as
        /// equal keys require.
        /// </summary>
        public bool Equals(TypeList other) => Types.AsSpan().SequenceEqual(other.Types);

        public override int GetHashCode()
        {
            var hash = new HashCode();
            foreach (var type in Types) hash.Add(RuntimeHelpers.GetHashCode(type));
            return hash.ToHashCode();
        }
    }
}
