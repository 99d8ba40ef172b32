/*
 * Declares the C functions of the Lua library and wraps some of them in helpers that take spans
 * and strings. Values pass through the stack of the given state: a caller pushes keys, arguments
 * and functions before the call that uses them up, and has to keep the stack balanced. Table reads
 * and writes are the raw ones, so they run no metamethod. The class itself keeps no state.
 */
using System.Runtime.InteropServices;

namespace Scripting.Native;

// The functions of the Lua library. Those without a thread transition are short and can neither
// collect garbage nor run script code; everything else crosses the ordinary way.
internal static unsafe class Lua
{
    /// <summary>
    /// A pseudo-index that reaches the registry table instead of a stack slot. It depends on the
    /// library's stack limit, here the default of 1,000,000.
    /// </summary>
    public const int Registry = -1001000;
    /// <summary>
    /// The n-th upvalue of the running C function is at Registry - n, so the second is -1001002.
    /// </summary>
    public const int FirstUpvalue = Registry - 1, SecondUpvalue = Registry - 2;
    public const int MultipleResults = -1;
    public const int MainThreadKey = 1, GlobalsKey = 2;

    private const string Library = "lua54";

    [DllImport(Library)] private static extern int lua_pcallk(nint state, int arguments, int results, int handler, nint context, nint continuation);
    /// <summary>
    /// Crosses the ordinary way because turning a number into text allocates and may collect
    /// garbage; TextPointer binds the same function for values that are text already.
    /// </summary>
    [DllImport(Library)] private static extern byte* lua_tolstring(nint state, int index, nuint* length);
    [DllImport(Library, EntryPoint = "lua_tolstring"), SuppressGCTransition] private static extern byte* TextPointer(nint state, int index, nuint* length);
    [DllImport(Library, EntryPoint = "lua_tointegerx"), SuppressGCTransition] private static extern long ToInteger(nint state, int index, int* fits);
    [DllImport(Library, EntryPoint = "lua_tonumberx"), SuppressGCTransition] private static extern double ToNumber(nint state, int index, int* fits);
    [DllImport(Library)] private static extern void lua_pushlstring(nint state, byte* text, nuint length);
    [DllImport(Library)] private static extern int luaL_loadbufferx(nint state, byte* text, nuint length, byte* name, byte* mode);

    [DllImport(Library, EntryPoint = "luaL_newstate")] public static extern nint NewState();
    [DllImport(Library, EntryPoint = "luaL_openlibs")] public static extern void OpenLibraries(nint state);
    [DllImport(Library, EntryPoint = "lua_close")] public static extern void Close(nint state);
    [DllImport(Library, EntryPoint = "lua_setwarnf")] public static extern void SetWarning(nint state, delegate* unmanaged[Cdecl]<nint, byte*, int, void> function, nint context);
    /// <summary>
    /// Gives 0 when the stack can't grow by that many slots; the pushing functions do no such check
    /// themselves.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_checkstack")] public static extern int CheckStack(nint state, int slots);
    [DllImport(Library, EntryPoint = "lua_newthread")] public static extern nint NewThread(nint state);
    [DllImport(Library, EntryPoint = "lua_closethread")] public static extern int CloseThread(nint state, nint from);
    [DllImport(Library, EntryPoint = "lua_resume")] public static extern int Resume(nint state, nint from, int arguments, int* results);
    [DllImport(Library, EntryPoint = "lua_xmove")] public static extern void Move(nint from, nint to, int count);
    [DllImport(Library, EntryPoint = "luaL_traceback")] public static extern void Traceback(nint state, nint of, byte* message, int level);
    [DllImport(Library, EntryPoint = "luaL_where")] public static extern void PushPlace(nint state, int level);
    [DllImport(Library, EntryPoint = "luaL_ref")] public static extern int Reference(nint state, int table);
    [DllImport(Library, EntryPoint = "luaL_unref")] public static extern void Unreference(nint state, int table, int reference);
    [DllImport(Library, EntryPoint = "lua_createtable")] public static extern void NewTable(nint state, int items, int fields);
    [DllImport(Library, EntryPoint = "lua_newuserdatauv")] public static extern void* NewObject(nint state, nuint size, int values);
    [DllImport(Library, EntryPoint = "lua_pushcclosure")] public static extern void PushFunction(nint state, delegate* unmanaged[Cdecl]<nint, int> function, int upvalues);
    [DllImport(Library, EntryPoint = "lua_setmetatable")] public static extern int SetMetatable(nint state, int index);
    /// <summary>
    /// Takes the value from the top and the key from below it, and pops both.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_rawset")] public static extern void Set(nint state, int table);
    [DllImport(Library, EntryPoint = "lua_rawseti")] public static extern void Set(nint state, int table, long key);
    [DllImport(Library, EntryPoint = "lua_rawsetp")] public static extern void SetPointer(nint state, int table, nint key);
    /// <summary>
    /// Pops a key and pushes the next key and its value, or pushes nothing and gives 0 at the end;
    /// a nil key starts the walk.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_next")] public static extern int Next(nint state, int table);
    [DllImport(Library, EntryPoint = "lua_toclose")] public static extern void CloseOnReturn(nint state, int index);

    [DllImport(Library, EntryPoint = "lua_gettop"), SuppressGCTransition] public static extern int Top(nint state);
    [DllImport(Library, EntryPoint = "lua_settop"), SuppressGCTransition] public static extern void SetTop(nint state, int top);
    [DllImport(Library, EntryPoint = "lua_pushvalue"), SuppressGCTransition] public static extern void Copy(nint state, int index);
    [DllImport(Library, EntryPoint = "lua_rotate"), SuppressGCTransition] public static extern void Rotate(nint state, int index, int count);
    [DllImport(Library, EntryPoint = "lua_type"), SuppressGCTransition] public static extern LuaType Type(nint state, int index);
    [DllImport(Library, EntryPoint = "lua_isinteger"), SuppressGCTransition] public static extern int IsInteger(nint state, int index);
    [DllImport(Library, EntryPoint = "lua_toboolean"), SuppressGCTransition] public static extern int ToBoolean(nint state, int index);
    [DllImport(Library, EntryPoint = "lua_rawlen"), SuppressGCTransition] public static extern ulong Length(nint state, int index);
    [DllImport(Library, EntryPoint = "lua_touserdata"), SuppressGCTransition] public static extern void* ToObject(nint state, int index);
    [DllImport(Library, EntryPoint = "lua_tocfunction"), SuppressGCTransition] public static extern nint ToFunction(nint state, int index);
    [DllImport(Library, EntryPoint = "lua_getupvalue"), SuppressGCTransition] public static extern byte* GetUpvalue(nint state, int function, int number);
    /// <summary>
    /// Pushes nothing and gives 0 when the value has no metatable, so there is something to pop
    /// only after another result.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_getmetatable"), SuppressGCTransition] public static extern int GetMetatable(nint state, int index);
    /// <summary>
    /// Replaces the key on top with the value found, or with nil, and gives its type.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_rawget"), SuppressGCTransition] public static extern LuaType Get(nint state, int table);
    [DllImport(Library, EntryPoint = "lua_rawgeti"), SuppressGCTransition] public static extern LuaType Get(nint state, int table, long key);
    [DllImport(Library, EntryPoint = "lua_rawgetp"), SuppressGCTransition] public static extern LuaType GetPointer(nint state, int table, nint key);
    [DllImport(Library, EntryPoint = "lua_pushnil"), SuppressGCTransition] public static extern void PushNil(nint state);
    [DllImport(Library, EntryPoint = "lua_pushboolean"), SuppressGCTransition] public static extern void PushBoolean(nint state, int value);
    [DllImport(Library, EntryPoint = "lua_pushinteger"), SuppressGCTransition] public static extern void Push(nint state, long value);
    [DllImport(Library, EntryPoint = "lua_pushnumber"), SuppressGCTransition] public static extern void Push(nint state, double value);

    /// <summary>
    /// A negative top counts from the end: for one value SetTop gets -2, which makes the second
    /// slot from the top the last one.
    /// </summary>
    public static void Pop(nint state, int count = 1) => SetTop(state, -count - 1);

    public static void Remove(nint state, int index)
    {
        // Brings the value to the top while those above it move down: removing index 1 of a, b, c
        // gives b, c, a and then b, c.
        Rotate(state, index, -1);
        Pop(state);
    }

    /// <summary>
    /// Runs in protected mode, so an error comes back as a status with one error value on the stack
    /// instead of a jump across managed frames. The handler is a stack index, 0 for none. Without a
    /// continuation the called code can't yield through this call.
    /// </summary>
    public static LuaStatus Call(nint state, int arguments, int results, int handler) =>
        (LuaStatus)lua_pcallk(state, arguments, results, handler, 0, 0);

    /// <summary>
    /// Accepts what Lua can turn into an integer without loss: 3.0 gives 3, while 3.5 gives false
    /// and a value of 0.
    /// </summary>
    public static bool TryInteger(nint state, int index, out long value)
    {
        int fits;
        value = ToInteger(state, index, &fits);
        return fits != 0;
    }

    /// <summary>
    /// A value that can't be converted gives 0, just like a real zero, so the type has to be
    /// checked beforehand where that matters.
    /// </summary>
    public static long Integer(nint state, int index) => ToInteger(state, index, null);

    public static double Number(nint state, int index) => ToNumber(state, index, null);

    // The bytes of a text that is known to be one; they live as long as the value stays on the stack.
    public static ReadOnlySpan<byte> Bytes(nint state, int index)
    {
        // A number would be converted in place here, which allocates on a call without a thread
        // transition; NumberText is the way for those.
        nuint length;
        var text = TextPointer(state, index, &length);
        return new ReadOnlySpan<byte>(text, (int)length);
    }

    public static string Text(nint state, int index) => System.Text.Encoding.UTF8.GetString(Bytes(state, index));

    // A number as Lua prints it.
    public static string NumberText(nint state, int index)
    {
        // Works on a copy because lua_tolstring turns the slot itself into text, which would
        // change the caller's number and confuse Next if it were a key.
        Copy(state, index);
        lua_tolstring(state, -1, null);
        var text = Text(state, -1);
        Pop(state);
        return text;
    }

    public static void Push(nint state, ReadOnlySpan<byte> text)
    {
        // Lua copies the bytes, so they are pinned only for this call. An empty span gives a null
        // pointer, which the library accepts with length 0.
        fixed (byte* start = text) lua_pushlstring(state, start, (nuint)text.Length);
    }

    public static void Push(nint state, string text)
    {
        const int onStack = 512;
        // The upper bound is three bytes for each char plus three, so texts of up to 169 chars
        // (510 bytes) use the stack buffer and longer ones rent an array.
        var most = System.Text.Encoding.UTF8.GetMaxByteCount(text.Length);
        if (most <= onStack)
        {
            Span<byte> buffer = stackalloc byte[onStack];
            Push(state, buffer[..System.Text.Encoding.UTF8.GetBytes(text, buffer)]);
            return;
        }
        var rented = System.Buffers.ArrayPool<byte>.Shared.Rent(most);
        Push(state, rented.AsSpan(0, System.Text.Encoding.UTF8.GetBytes(text, rented)));
        System.Buffers.ArrayPool<byte>.Shared.Return(rented);
    }

    /// <summary>
    /// Leaves the compiled function on top of the stack, or an error message if the status isn't
    /// Done. The library reads the name up to a zero byte, and mode t refuses precompiled chunks.
    /// </summary>
    public static LuaStatus Load(nint state, ReadOnlySpan<byte> text, string name)
    {
        var nameBytes = System.Text.Encoding.UTF8.GetBytes(name + "\0");
        fixed (byte* start = text, nameStart = nameBytes, mode = "t\0"u8)
            return (LuaStatus)luaL_loadbufferx(state, start, (nuint)text.Length, nameStart, mode);
    }
}
