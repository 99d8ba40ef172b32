/*
 * Runs a script function step by step as a C# enumerator. The constructor puts the function on a
 * Lua thread of its own, and each MoveNext resumes that thread until it yields, ends or fails. A
 * yielded value becomes Current for whoever drives the enumerator. A normal end or a call of
 * Dispose closes the thread and gives up its reference.
 */
using System.Collections;
using Scripting.Conversion;
using Scripting.Native;

namespace Scripting;

/// <summary>A script function run as a coroutine; each value it yields is a wait.</summary>
internal sealed class LuaRoutine : LuaReference, IEnumerator
{
    private readonly nint thread;
    private bool isOver;

    /// <summary>
    /// Start has to run before the base constructor, which needs the reference. The pair carries
    /// both results to the private constructor.
    /// </summary>
    public LuaRoutine(LuaRuntime runtime, nint state, int function) : this(runtime, Start(state, function)) { }

    private LuaRoutine(LuaRuntime runtime, (nint Thread, int Reference) started) : base(runtime, started.Reference) => thread = started.Thread;

    public object? Current { get; private set; }

    public unsafe bool MoveNext()
    {
        if (isOver || Runtime.IsOver) return false;
        var top = Runtime.Begin();
        try
        {
            int count;
            var status = (LuaStatus)Lua.Resume(thread, Runtime.State, 0, &count);
            if (status == LuaStatus.Yielded)
            {
                // Only the first yielded value counts: with 2 values and a top of 5 it is at 4.
                // All of them are popped afterwards, so the next resume starts without leftovers.
                Current = count == 0 ? null : Read(Lua.Top(thread) - count + 1);
                Lua.Pop(thread, count);
                return true;
            }
            // Set before the error is thrown, so a failed routine is not resumed by a later
            // MoveNext.
            isOver = true;
            if (status != LuaStatus.Done) throw TakeError();
        }
        finally
        {
            Runtime.End(top);
        }
        Dispose();
        return false;
    }

    public void Reset() => throw new NotSupportedException();

    public override void Dispose()
    {
        // A thread can be closed only while its runtime lives. The flag is set first, so that
        // MoveNext returns false from then on.
        if (!IsDisposed && !Runtime.IsOver)
        {
            isOver = true;
            var top = Runtime.Begin();
            Lua.CloseThread(thread, Runtime.State); // runs what the script has left to close
            Runtime.End(top);
        }
        base.Dispose();
    }

    /// <summary>A function is a routine of its own, and the waiting goes on after its end.</summary>
    private object? Read(int index) =>
        Lua.Type(thread, index) == LuaType.Function ? new LuaRoutine(Runtime, thread, index) : AnyConverter.Read(Runtime, thread, index);

    /// <summary>
    /// Reference takes the new thread off the stack into the registry, without which Lua could
    /// collect it while it waits. The function is copied, so the caller keeps its own, and the copy
    /// moves to the new thread, where the first resume calls it.
    /// </summary>
    private static (nint, int) Start(nint state, int function)
    {
        var thread = Lua.NewThread(state);
        var reference = Lua.Reference(state, Lua.Registry);
        Lua.Copy(state, function);
        Lua.Move(state, thread, 1);
        return (thread, reference);
    }

    private unsafe LuaException TakeError()
    {
        var state = Runtime.State;
        // The trace is taken from the coroutine's thread, where the failed calls are. The error
        // value lies there too and is moved to the main state for Runtime.TakeError.
        Lua.Traceback(state, thread, null, 0);
        var trace = Lua.Text(state, -1);
        Lua.Move(thread, state, 1);
        return Runtime.TakeError(trace);
    }
}
