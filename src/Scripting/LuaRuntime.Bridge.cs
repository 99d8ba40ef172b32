/*
 * Connects the runtime to the script Bridge.lua. LoadBridge runs that script once, hands it the C#
 * functions listed in Tools and keeps the functions it returns as tools. Classes are known to
 * scripts by number: ClassOf gives the numbers out, NewClassTable writes them into the class
 * tables, and the member functions use them to find the ScriptClass again. Values that both sides
 * need live in the Lua registry, with their references in the fields here.
 */
using System.Globalization;
using Scripting.Conversion;
using Scripting.Members;
using Scripting.Native;

namespace Scripting;

/// <summary>Loads Bridge.lua and answers what it asks: members of classes, modules, a few tools.</summary>
public sealed partial class LuaRuntime
{
    private const nint ClassKey = 0x1A9B; // marks the table that stands for a class, where no script can write

    /// <summary>
    /// Indexed by the LuaTool value itself. Slot 0 stays empty, so the values have to run from 1
    /// without gaps, in the order in which Bridge.lua returns its functions.
    /// </summary>
    private readonly int[] tools = new int[Enum.GetValues<LuaTool>().Length + 1];
    /// <summary>
    /// The position in this list is the class's number, which Lua tables hold on to, so entries
    /// must not be removed or moved.
    /// </summary>
    private readonly List<ScriptClass> classes = new();
    private readonly Dictionary<Type, ScriptClass> classOf = new();
    /// <summary>
    /// Registry references of the class tables, each made when its type is first pushed.
    /// </summary>
    private readonly Dictionary<Type, int> classTables = new();
    /// <summary>
    /// Numbers of the functions that call delegates, one for each delegate type. The delegate
    /// itself is attached at each push.
    /// </summary>
    private readonly Dictionary<Type, int> delegateFunctions = new();
    private readonly List<LuaLoader> loaders = new();
    /// <summary>
    /// Registry reference of the table of modules, which Bridge.lua receives as an argument in
    /// LoadBridge.
    /// </summary>
    private int modules;

    /// <summary>Found by require.</summary>
    public void AddModule(string name, LuaTable module)
    {
        var top = Begin();
        // Table, name and module are pushed in this order, so the table is at -3 when Set takes
        // the other two.
        Lua.Get(State, Lua.Registry, modules);
        Lua.Push(State, name);
        module.PushSelf(State);
        Lua.Set(State, -3);
        End(top);
    }

    internal void SetFunction(LuaTable table, string name, ScriptFunction function)
    {
        var top = Begin();
        table.PushSelf(State);
        Lua.Push(State, name);
        PushFunction(State, function);
        Lua.Set(State, -3);
        End(top);
    }

    /// <summary>Asked by require in the order added.</summary>
    public void AddLoader(LuaLoader loader) => loaders.Add(loader);

    internal void PushTool(LuaTool tool) => Lua.Get(State, Lua.Registry, tools[(int)tool]);

    /// <summary>The C# type behind a class that a script passes.</summary>
    internal Type? ClassAt(nint state, int index)
    {
        if (Lua.Type(state, index) != LuaType.Table) return null;
        // The lookup pushes a value even when the key is absent, so the pop is needed in both
        // cases. The number means something only if the type was Number.
        var isClass = Lua.GetPointer(state, index, ClassKey) == LuaType.Number;
        var number = (int)Lua.Integer(state, -1);
        Lua.Pop(state);
        return isClass ? classes[number].Type : null;
    }

    internal void PushClass(nint state, Type type)
    {
        // The table is made on the main state, but the registry is shared by all coroutines, so it
        // can be fetched on whichever state asks.
        if (!classTables.TryGetValue(type, out var table)) table = NewClassTable(type);
        Lua.Get(state, Lua.Registry, table);
    }

    /// <summary>The C# delegate behind a function that a script passes.</summary>
    internal unsafe Delegate? DelegateAt(nint state, int index)
    {
        // PushDelegate attaches the delegate to the function as its second upvalue. When there is
        // none, GetUpvalue pushes nothing, so only the path below has to pop.
        if (!IsOwnFunction(state, index) || Lua.GetUpvalue(state, index, 2) == null) return null;
        var found = ObjectAt(state, -1) as Delegate;
        Lua.Pop(state);
        return found;
    }

    internal void PushDelegate(nint state, Delegate? value)
    {
        if (value == null) Lua.PushNil(state);
        else if (value.HasSingleTarget && value.Target is LuaAnchor anchor && anchor.Runtime == this) anchor.PushSelf(state);
        else
        {
            var type = value.GetType();
            if (!delegateFunctions.TryGetValue(type, out var number))
                delegateFunctions[type] = number = NumberOf(new DelegateFunction(type));
            PushFunction(state, number, value);
        }
    }

    /// <summary>What a script has passed, for messages.</summary>
    internal string KindAt(nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.None => "nothing",
        LuaType.Nil => "nil",
        LuaType.Boolean => Lua.ToBoolean(state, index) != 0 ? "true" : "false",
        LuaType.Number => Lua.NumberText(state, index),
        LuaType.Text => "text",
        LuaType.Table => ClassAt(state, index) is { } type ? $"the class {TypeNames.Of(type)}" : "a table",
        LuaType.Function => "a function",
        LuaType.Thread => "a coroutine",
        _ => ObjectAt(state, index) is { } value ? $"a {TypeNames.Of(value.GetType())}" : "a foreign object",
    };

    private ScriptClass ClassOf(Type type)
    {
        if (classOf.TryGetValue(type, out var known)) return known;
        // The number is the count before the class is added, which is the index it then gets.
        var made = new ScriptClass(this, type, classes.Count);
        classes.Add(made);
        return classOf[type] = made;
    }

    /// <summary>
    /// Calls the NewClass tool with the class's number, name and constructor function, and gets the
    /// table back. The number is then stored under ClassKey, the mark that ClassAt looks for.
    /// Reference takes the table off the stack, and its number is cached only once all this has
    /// succeeded.
    /// </summary>
    private int NewClassTable(Type type)
    {
        var top = Begin();
        try
        {
            PushHandler();
            PushTool(LuaTool.NewClass);
            var made = ClassOf(type);
            Lua.Push(State, (long)made.Number);
            Lua.Push(State, made.Name);
            PushFunction(State, made.Constructors());
            Call(top, 1);
            Lua.Push(State, (long)made.Number);
            Lua.SetPointer(State, -2, ClassKey);
            return classTables[type] = Lua.Reference(State, Lua.Registry);
        }
        finally
        {
            End(top);
        }
    }

    /// <summary>
    /// Has to run before anything that uses tools, handler or modules. It loads and calls the
    /// script with the plain Lua functions and checks the status itself, because the error handler
    /// is one of the results of this very call.
    /// </summary>
    private unsafe void LoadBridge()
    {
        using var source = typeof(LuaRuntime).Assembly.GetManifestResourceStream("Bridge.lua")!;
        var text = new byte[source.Length];
        source.ReadExactly(text);

        if (Lua.Load(main, text, "=bridge") != LuaStatus.Done) throw new LuaException(Lua.Text(main, -1));
        Lua.NewTable(main, 0, 16);
        foreach (var (name, call) in Tools())
        {
            Lua.Push(main, name);
            PushFunction(main, new ToolFunction(call));
            Lua.Set(main, -3);
        }
        Lua.Push(main, "release");
        Lua.PushFunction(main, &Release, 0);
        Lua.Set(main, -3);
        // Each call leaves its table on the stack, so the script receives three arguments: the
        // functions, the notes and the modules.
        notes = NewSharedTable();
        modules = NewSharedTable();
        // Asks for exactly one result for each LuaTool value; any that the script does not return
        // arrive as nil.
        if (Lua.Call(main, 3, tools.Length - 1, 0) != LuaStatus.Done) throw new LuaException(Lua.Text(main, -1));
        // Reference takes the value on top, and the last result is on top, so the slots are filled
        // from the end down to 1.
        for (var i = tools.Length - 1; i > 0; i--) tools[i] = Lua.Reference(main, Lua.Registry);
        (handler, failureKind, describe) = (tools[(int)LuaTool.Handler], tools[(int)LuaTool.FailureKind], tools[(int)LuaTool.Describe]);
    }

    /// <summary>
    /// Makes a table that C# and the script both hold: the copy goes into the registry, the first
    /// one stays on the stack as an argument.
    /// </summary>
    private int NewSharedTable()
    {
        Lua.NewTable(main, 0, 0);
        Lua.Copy(main, -1);
        return Lua.Reference(main, Lua.Registry);
    }

    /// <summary>
    /// What Bridge.lua can call, by the name it finds each function under. Each function reads its
    /// arguments from index 1 and returns how many results it has pushed. The runtime comes in as
    /// an argument, so the lambdas capture nothing.
    /// </summary>
    private static IEnumerable<(string, Func<LuaRuntime, nint, int>)> Tools() =>
    [
        ("member", static (lua, state) => lua.PushMember(state, static (c, name) => c.Member(name))),
        ("setter", static (lua, state) => lua.PushMember(state, static (c, name) => c.Setter(name))),
        ("static", static (lua, state) => lua.PushStatic(state)),
        ("staticSetter", static (lua, state) => lua.PushMember(state, static (c, name) => c.StaticSetter(name))),
        ("find", static (lua, state) => lua.PushFound(state)),
        ("describe", static (lua, state) => lua.Give(state, lua.ObjectAt(state, 1)?.ToString() ?? "released object")),
        ("same", static (lua, state) => lua.Give(state, Equals(lua.ObjectAt(state, 1), lua.ObjectAt(state, 2)))),
        ("entries", static (lua, state) => lua.PushEntries(state)),
        ("is", static (lua, state) => lua.Give(state, lua.ClassAt(state, 2) is { } type
            ? type.IsInstanceOfType(AnyConverter.Read(lua, state, 1))
            : throw new ArgumentException($"{ToolsName}.is needs a class, got {lua.KindAt(state, 2)}"))),
        ("text", static (lua, state) => lua.Give(state, Converter<ulong>.Instance.TryRead(lua, state, 1, out var number)
            ? number.ToString(CultureInfo.InvariantCulture)
            : throw new ArgumentException($"{ToolsName}.text needs a whole number, got {lua.KindAt(state, 1)}"))),
        ("integer", static (lua, state) => lua.Give(state,
            Lua.Type(state, 1) == LuaType.Text && ulong.TryParse(Lua.Text(state, 1), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new ArgumentException($"{ToolsName}.integer needs the digits of a number of 64 bits"))),
        ("print", static (lua, state) =>
        {
            GameConsole.Info(Lua.Text(state, 1));
            return 0;
        }),
        ("load", static (lua, state) => lua.LoadModule(state)),
    ];

    /// <summary>
    /// The static type of the value picks the converter: the ulong from "integer" goes through the
    /// converter for ulong, the string from "text" through the one for strings.
    /// </summary>
    private int Give<T>(nint state, T value)
    {
        Converter<T>.Instance.Push(this, state, value);
        return 1;
    }

    // Arguments: the class's number and the name. Results: the function and whether it is a method.
    private int PushMember(nint state, Func<ScriptClass, string, (ScriptFunction? Function, bool IsMethod)> find)
    {
        var type = classes[(int)Lua.Integer(state, 1)];
        // A key that is not text, as in value[1], reaches this point only to be reported, since
        // members go by name.
        if (Lua.Type(state, 2) != LuaType.Text) return Raise(state, $"{type.Name} has no items: {KindAt(state, 2)}");
        var (function, isMethod) = find(type, Lua.Text(state, 2));
        // No results tell the script that the class has no such member, and the script decides
        // what follows.
        if (function == null) return 0;
        PushFunction(state, function);
        Lua.PushBoolean(state, isMethod ? 1 : 0);
        return 2;
    }

    /// <summary>
    /// Takes a class's number and a name, as PushMember does. A constant comes back as its value
    /// and a method as its function, both followed by true. A function that is not a method comes
    /// back alone, and the missing second result tells the script the difference.
    /// </summary>
    private int PushStatic(nint state)
    {
        var type = classes[(int)Lua.Integer(state, 1)];
        if (Lua.Type(state, 2) != LuaType.Text) return Raise(state, $"{type.Name} is a class, not a collection");
        var name = Lua.Text(state, 2);
        if (type.TryConstant(name, out var value)) AnyConverter.PushAny(this, state, value);
        else
        {
            var (function, isMethod) = type.Static(name);
            PushFunction(state, function);
            if (!isMethod) return 1;
        }
        Lua.PushBoolean(state, 1);
        return 2;
    }

    /// <summary>
    /// Resolves a name below a path. The two are simply joined, so the path has to bring its own
    /// separator: "A.B." and "C" look up "A.B.C". A type gives its class table, a known namespace
    /// gives no result, and anything else raises an error with the reason.
    /// </summary>
    private int PushFound(nint state)
    {
        var path = Lua.Text(state, 1);
        if (Lua.Type(state, 2) != LuaType.Text) return Raise(state, $"{RootName}: a class is needed, got {KindAt(state, 2)}");
        var name = Lua.Text(state, 2);
        if (Types.Find(path + name) is { } type)
        {
            PushClass(state, type);
            return 1;
        }
        return Types.HasSpace(path + name) ? 0 : Raise(state, $"{RootName}.{path}{name}: {Types.Explain(path + name)}");
    }

    /// <summary>
    /// Copies a collection into a new table and returns the number of entries beside it. A null
    /// entry leaves a gap, and Lua's own length is not dependable for a table with gaps.
    /// </summary>
    private int PushEntries(nint state)
    {
        var entries = CollectionParts.Entries(ObjectAt(state, 1)!);
        Lua.NewTable(state, entries.Count, 0);
        for (var i = 0; i < entries.Count; i++)
        {
            AnyConverter.PushAny(this, state, entries[i]);
            // Lua lists begin at 1, so entry 0 goes to index 1.
            Lua.Set(state, -2, i + 1);
        }
        Lua.Push(state, (long)entries.Count);
        return 2;
    }

    /// <summary>
    /// Asks the loaders in turn; the first to give a text wins, and text and chunk name go back to
    /// the script. No results mean that no loader knows the module.
    /// </summary>
    private int LoadModule(nint state)
    {
        var name = Lua.Text(state, 1);
        foreach (var loader in loaders)
        {
            // Each loader gets a fresh copy of the name, so a path rewritten by one that then
            // declined does not reach the next.
            var path = name;
            if (loader(ref path) is not { } text) continue;
            ReadOnlySpan<byte> mark = [0xEF, 0xBB, 0xBF];
            // A UTF-8 byte order mark at the start is cut off, because Lua would report it as a
            // syntax error: of 10 bytes with the mark, 7 are passed on.
            Lua.Push(state, text.AsSpan(text.AsSpan().StartsWith(mark) ? 3 : 0));
            Lua.Push(state, path);
            return 2;
        }
        return 0;
    }
}
