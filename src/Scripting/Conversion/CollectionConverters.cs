/*
 * Lets a script give either a C# collection, which is passed on as the same object, or a plain
 * table, whose contents are copied into a new array, List or Dictionary. Items, keys and values
 * are read by the converters of their own types, so nested tables are copied level by level. Fit
 * only estimates for the choice of overload; TryRead decides, and a single item that does not fit
 * fails the whole read. Later changes to a copy do not reach the script's table.
 */
using Scripting.Native;

namespace Scripting.Conversion;

/// <summary>Arrays and lists: the object itself, or a copy of a table's items 1..n.</summary>
internal sealed class ListConverter<TList, TItem> : Converter<TList?> where TList : class
{
    public override string Name => $"a {TypeNames.Of(typeof(TList))} or a table of such items";
    public override int Kinds { get; } = Bits(LuaType.Table, LuaType.Object, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Nil => Closeness.Converted,
        LuaType.Object when lua.ObjectAt(state, index) is TList => Closeness.Same,
        LuaType.Table when lua.ClassAt(state, index) == null && FitsItems(lua, state, index) => Closeness.Converted,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out TList? value)
    {
        // An object that already is a TList wins; after that, nil is a successful null and a table
        // standing for a class is refused.
        value = lua.ObjectAt(state, index) as TList;
        var type = Lua.Type(state, index);
        if (value != null || type == LuaType.Nil) return true;
        if (type != LuaType.Table || lua.ClassAt(state, index) != null) return false;

        var count = (int)Lua.Length(state, index);
        var items = new TItem[count];
        lua.Reserve(4);
        for (var i = 0; i < count; i++)
        {
            // Lua counts from 1 and the array from 0. The item is popped before the result is
            // looked at, so a failed read leaves the stack as it was.
            Lua.Get(state, index, i + 1);
            var fits = Converter<TItem>.Instance.TryRead(lua, state, Lua.Top(state), out items[i]);
            Lua.Pop(state);
            if (!fits) return false;
        }
        // Converter.Copied picks this class only for arrays and for types that a List can be
        // assigned to, so both casts hold.
        value = typeof(TList).IsArray ? (TList)(object)items : (TList)(object)new List<TItem>(items);
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, TList? value)
    {
        if (value == null) Lua.PushNil(state);
        else lua.PushObject(state, value);
    }

    // Enough to tell overloads apart; reading checks all.
    private static bool FitsItems(LuaRuntime lua, nint state, int index)
    {
        lua.Reserve(4);
        // A missing first item fits, so an empty table suits every list type; {"a"} does not suit
        // a list of int.
        var fits = Lua.Get(state, index, 1) == LuaType.Nil || Converter<TItem>.Instance.Fit(lua, state, Lua.Top(state)) >= 0;
        Lua.Pop(state);
        return fits;
    }
}

internal sealed class DictionaryConverter<TMap, TKey, TValue> : Converter<TMap?> where TMap : class where TKey : notnull
{
    public override string Name => $"a {TypeNames.Of(typeof(TMap))} or a table of such entries";
    public override int Kinds { get; } = Bits(LuaType.Table, LuaType.Object, LuaType.Nil);

    /// <summary>
    /// A table is rated 24 without a look at its entries, so a list form that fits the same table,
    /// at 16, is preferred.
    /// </summary>
    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Nil => Closeness.Converted,
        LuaType.Object when lua.ObjectAt(state, index) is TMap => Closeness.Same,
        LuaType.Table when lua.ClassAt(state, index) == null => Closeness.Printed,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out TMap? value)
    {
        value = lua.ObjectAt(state, index) as TMap;
        var type = Lua.Type(state, index);
        if (value != null || type == LuaType.Nil) return true;
        if (type != LuaType.Table || lua.ClassAt(state, index) != null) return false;

        var map = new Dictionary<TKey, TValue>();
        lua.Reserve(6);
        var top = Lua.Top(state);
        // A nil key starts the walk. Next takes the key off the stack and puts the following key
        // at top + 1 and its value at top + 2, so index must count from the bottom of the stack.
        Lua.PushNil(state);
        while (Lua.Next(state, index) != 0)
        {
            // The single & runs both reads, so that key and item are both assigned.
            var fits = Converter<TKey>.Instance.TryRead(lua, state, top + 1, out var key) & Converter<TValue>.Instance.TryRead(lua, state, top + 2, out var item);
            // If two Lua keys become the same C# key, the one met later replaces the other instead
            // of throwing.
            if (fits) map[key!] = item;
            // The key has to stay for the next step; after a failure the key goes too, and the
            // stack is as it was.
            Lua.SetTop(state, fits ? top + 1 : top);
            if (!fits) return false;
        }
        value = (TMap)(object)map;
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, TMap? value)
    {
        if (value == null) Lua.PushNil(state);
        else lua.PushObject(state, value);
    }
}
