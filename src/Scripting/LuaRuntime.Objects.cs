using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Scripting.Conversion;
using Scripting.Members;
using Scripting.Native;

namespace Scripting;

/// <summary>C# objects in the hands of scripts: each has one handle, and lives until Lua has collected it.</summary>
public sealed partial class LuaRuntime
{
    // Tells our handles from the only other kind of Lua object, open files, which begin with a pointer.
    private const long HandleMark = 0x5EED_1A9B_0DE5_77E1;

    private static readonly string[] KeyNames = ["x", "y", "z", "w", "r", "g", "b", "a", "width", "height", "origin", "direction"];

    private const int UsualObjects = 4096;
    private const int LooksForDestroyedPerTick = 256;

    private object?[] objects = new object?[UsualObjects];
    private int objectCount, lastLook;
    private readonly Stack<int> freeSlots = new(UsualObjects);
    private readonly Dictionary<object, int> slots = new(UsualObjects, ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Type, int> metatables = new();
    private readonly int[] keys = new int[KeyNames.Length];
    private int handles; // a table with weak values: slot -> handle

    private struct Handle
    {
        public long Mark;
        public long Slot;
    }

    internal static int KeyNumber(string name) => Array.IndexOf(KeyNames, name);

    internal static int KeyBits(ReadOnlySpan<int> numbers)
    {
        var bits = 0;
        foreach (var number in numbers) bits |= 1 << number;
        return bits;
    }

    /// <summary>How well a table's fields are the wanted ones: { x, y, z } is a Vector3 before it is a Vector2.</summary>
    internal int FitParts(nint state, int index, int wanted)
    {
        if (Lua.Type(state, index) != LuaType.Table) return Closeness.None;
        int place = index > 0 ? index : Lua.Top(state) + index + 1, present = 0;
        for (var i = 0; i < keys.Length; i++)
        {
            PushKey(state, i);
            if (Lua.Get(state, place) != LuaType.Nil) present |= 1 << i;
            Lua.Pop(state);
        }
        return (present & wanted) == 0 ? Closeness.Printed : Closeness.Base * BitOperations.PopCount((uint)(present ^ wanted));
    }

    internal void PushKey(nint state, int number) => Lua.Get(state, Lua.Registry, keys[number]);

    internal unsafe object? ObjectAt(nint state, int index)
    {
        if (Lua.Type(state, index) != LuaType.Object) return null;
        var handle = (Handle*)Lua.ToObject(state, index);
        return handle->Mark == HandleMark && (ulong)handle->Slot < (ulong)objects.Length ? objects[handle->Slot] : null;
    }

    internal void PushObject(nint state, object value)
    {
        if (value is ScriptImplementation made)
        {
            made.Anchor.PushSelf(state);
            return;
        }
        if (slots.TryGetValue(value, out var slot))
        {
            Lua.Get(state, Lua.Registry, handles);
            Lua.Get(state, -1, slot);
            Lua.Remove(state, -2);
            if (Lua.Type(state, -1) == LuaType.Object) return;
            Lua.Pop(state); // collected, but not yet released
        }
        PushNewHandle(state, value);
    }

    private unsafe void PushNewHandle(nint state, object value)
    {
        var metatable = MetatableOf(value.GetType());
        var handle = (Handle*)Lua.NewObject(state, (nuint)sizeof(Handle), 0); // may collect and free slots
        var slot = freeSlots.Count > 0 ? freeSlots.Pop() : objectCount++;
        if (slot == objects.Length) Array.Resize(ref objects, slot * 2);
        objects[slot] = value;
        slots[value] = slot;
        *handle = new Handle { Mark = HandleMark, Slot = slot };

        Lua.Get(state, Lua.Registry, metatable);
        Lua.SetMetatable(state, -2);
        Lua.Get(state, Lua.Registry, handles);
        Lua.Copy(state, -2);
        Lua.Set(state, -2, slot);
        Lua.Pop(state);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe int Release(nint state)
    {
        if (Lua.Type(state, 1) != LuaType.Object) return 0;
        var handle = (Handle*)Lua.ToObject(state, 1);
        if (handle->Mark != HandleMark || handle->Slot < 0) return 0;
        Of(state).Free((int)handle->Slot);
        handle->Slot = -1;
        return 0;
    }

    private void Free(int slot)
    {
        var value = objects[slot]!;
        objects[slot] = null;
        freeSlots.Push(slot);
        if (slots.TryGetValue(value, out var current) && current == slot) slots.Remove(value);
    }

    /// <summary>
    /// A script often holds a screen's parts in the functions which those parts call. Neither side could ever collect them: so of a
    /// destroyed object the script keeps the remains only. Each time a part of the objects is looked at.
    /// </summary>
    private void LetGoOfDestroyed()
    {
        for (var looks = Math.Min(LooksForDestroyedPerTick, objectCount); looks > 0; looks--)
        {
            lastLook = (lastLook + 1) % objectCount;
            if (objects[lastLook] is not EngineObject value || !EngineObject.IsNull(value)) continue;
            if (slots.TryGetValue(value, out var slot) && slot == lastLook && slots.Remove(value)) objects[lastLook] = value.Remains();
        }
    }

    private int MetatableOf(Type type)
    {
        if (metatables.TryGetValue(type, out var known)) return known;
        var top = Begin();
        try
        {
            PushHandler();
            Lua.Get(State, Lua.Registry, tools[(int)LuaTool.NewInstanceKind]);
            ClassOf(type).PushInstanceParts(this, State);
            Call(top, 1);
            return metatables[type] = Lua.Reference(State, Lua.Registry);
        }
        finally
        {
            End(top);
        }
    }

    private void PrepareKeys()
    {
        for (var i = 0; i < KeyNames.Length; i++)
        {
            Lua.Push(main, KeyNames[i]);
            keys[i] = Lua.Reference(main, Lua.Registry);
        }
    }

    private void PrepareObjects()
    {
        Lua.NewTable(main, 0, 0);
        anchorNumbers = Lua.Reference(main, Lua.Registry);
        Lua.NewTable(main, 0, 0);
        Lua.NewTable(main, 0, 1);
        Lua.Push(main, "__mode");
        Lua.Push(main, "v");
        Lua.Set(main, -3);
        Lua.SetMetatable(main, -2);
        handles = Lua.Reference(main, Lua.Registry);
    }
}
