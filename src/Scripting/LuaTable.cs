/*
 * Wraps a Lua table held by reference so that C# can read, write and list it. Operations on the
 * stack start with Open, which leaves the table at top + 1, address all else relative to top, and
 * finish with End(top). Get and Set touch the table directly where its metatable has no say, and
 * otherwise go through a protected call of a bridge tool, so that a script's error arrives as an
 * exception. Converters move keys and values across, and Take settles what a missing or unfitting
 * value means.
 */
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting;

/// <summary>A table of the script side. Reading and writing respect its metatable, <see cref="Has(string)"/> and the listings do not.</summary>
public sealed class LuaTable : LuaReference
{
    internal LuaTable(LuaRuntime runtime, int reference) : base(runtime, reference) { }

    public int Length
    {
        get
        {
            var top = Open();
            var length = (int)Lua.Length(Runtime.State, top + 1);
            Runtime.End(top);
            return length;
        }
    }

    public bool Has(string key) => Has<string>(key);
    public bool Has(long key) => Has<long>(key);
    public T? Get<T>(string key) => Get<string, T>(key);
    public T? Get<T>(long key) => Get<long, T>(key);
    public void Set<T>(string key, T value) => Set<string, T>(key, value);
    public void Set<T>(long key, T value) => Set<long, T>(key, value);

    /// <summary>"HUDUtilities.ShowHudIDFight"; default when any part is missing.</summary>
    public T? GetPath<T>(string path)
    {
        // For "a.b.c" the recursion fetches "a.b" as a table, then reads "c" from it; the tables
        // on the way are disposed again. A part that exists but can't be read as a table throws in
        // Take.
        var dot = path.LastIndexOf('.');
        if (dot < 0) return Get<T>(path);
        using var table = GetPath<LuaTable>(path[..dot]);
        return table == null ? default : table.Get<T>(path[(dot + 1)..]);
    }

    /// <summary>Whole-number keys, ascending.</summary>
    public IEnumerable<(long Key, T Value)> Items<T>()
    {
        // The list is complete before it is returned, so the caller may change the table while
        // going through it. A key such as 1.5 is passed over.
        var items = List<long, T>(static (state, index) => Lua.IsInteger(state, index) != 0);
        items.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        return items;
    }

    /// <summary>Text keys, in any order.</summary>
    public IEnumerable<(string Key, T Value)> Pairs<T>() =>
        List<string, T>(static (state, index) => Lua.Type(state, index) == LuaType.Text);

    /// <summary>
    /// Each call needs one End(top): it clears the stack and lowers the depth, and Dispose can
    /// close the runtime only at depth 0.
    /// </summary>
    private int Open()
    {
        var top = Runtime.Begin();
        PushSelf(Runtime.State);
        return top;
    }

    private bool Has<TKey>(TKey key)
    {
        var top = Open();
        Converter<TKey>.Instance.Push(Runtime, Runtime.State, key);
        var has = Lua.Get(Runtime.State, top + 1) != LuaType.Nil;
        Runtime.End(top);
        return has;
    }

    private T? Get<TKey, T>(TKey key)
    {
        var top = Open();
        var state = Runtime.State;
        try
        {
            Converter<TKey>.Instance.Push(Runtime, state, key);
            // A direct read comes first; only nil in a table with a metatable needs Inherit.
            // Either way the result ends up on top of the stack, where Take reads it.
            if (Lua.Get(state, top + 1) == LuaType.Nil && Lua.GetMetatable(state, top + 1) != 0) Inherit(top, key);
            return Take<T>(state, Lua.Top(state), key);
        }
        finally
        {
            Runtime.End(top);
        }
    }

    /// <summary>
    /// Rebuilds the stack as Runtime.Call expects it: handler, function, then table and key as the
    /// two arguments.
    /// </summary>
    private void Inherit<TKey>(int top, TKey key)
    {
        Lua.SetTop(Runtime.State, top);
        Runtime.PushHandler();
        Runtime.PushTool(LuaTool.Index);
        PushSelf(Runtime.State);
        Converter<TKey>.Instance.Push(Runtime, Runtime.State, key);
        Runtime.Call(top, 1);
    }

    private void Set<TKey, T>(TKey key, T value)
    {
        var top = Open();
        var state = Runtime.State;
        try
        {
            var isPlain = Lua.GetMetatable(state, top + 1) == 0;
            if (!isPlain)
            {
                // Drops the table and its metatable, since the handler must stand at top + 1 for
                // Runtime.Call.
                Lua.SetTop(state, top);
                Runtime.PushHandler();
                Runtime.PushTool(LuaTool.SetIndex);
                PushSelf(state);
            }
            Converter<TKey>.Instance.Push(Runtime, state, key);
            // Lua would raise the error across our frames, which ends the process.
            if (Lua.Type(state, -1) == LuaType.Nil || Lua.Type(state, -1) == LuaType.Number && double.IsNaN(Lua.Number(state, -1)))
                throw new ArgumentException($"{Runtime.KindAt(state, -1)} is no key of a table");
            Converter<T>.Instance.Push(Runtime, state, value);
            if (isPlain) Lua.Set(state, top + 1);
            else Runtime.Call(top, 0);
        }
        finally
        {
            Runtime.End(top);
        }
    }

    private List<(TKey Key, T Value)> List<TKey, T>(Func<nint, int, bool> isWanted)
    {
        var list = new List<(TKey, T)>();
        var top = Open();
        var state = Runtime.State;
        try
        {
            Lua.PushNil(state);
            while (Lua.Next(state, top + 1) != 0)
            {
                if (isWanted(state, top + 2))
                {
                    Converter<TKey>.Instance.TryRead(Runtime, state, top + 2, out var key);
                    list.Add((key, Take<T>(state, top + 3, key)!));
                }
                // Removes the value but keeps the key, from which Lua.Next finds the following
                // entry.
                Lua.SetTop(state, top + 2);
            }
            return list;
        }
        finally
        {
            Runtime.End(top);
        }
    }

    private T? Take<T>(nint state, int index, object? key)
    {
        // Nil is no error: a missing number read as int gives 0.
        if (Lua.Type(state, index) == LuaType.Nil) return default;
        if (Converter<T>.Instance.TryRead(Runtime, state, index, out var value)) return value;
        throw new LuaException($"'{key}' is {Runtime.KindAt(state, index)}, not {Converter<T>.Instance.Name}");
    }
}
