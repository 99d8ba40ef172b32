using System.Collections.Concurrent;
using Scripting.Native;

namespace Scripting;

/// <summary>Script values that C# holds. Finalisers only put them on a list, since Lua knows one thread.</summary>
public sealed partial class LuaRuntime
{
    private readonly ConcurrentQueue<int> dropped = new();
    private readonly Dictionary<int, WeakReference<LuaAnchor>> anchors = new();
    private int anchorNumbers; // a table: function or table -> number of its anchor

    internal void Drop(int reference) => dropped.Enqueue(reference);

    /// <summary>The one anchor of a function or table, so that delegates made from one function are equal.</summary>
    internal LuaAnchor AnchorAt(nint state, int index)
    {
        var value = index > 0 ? index : Lua.Top(state) + index + 1;
        Lua.Get(state, Lua.Registry, anchorNumbers);
        Lua.Copy(state, value);
        Lua.Get(state, -2);
        var isKnown = anchors.TryGetValue((int)Lua.Integer(state, -1), out var known);
        Lua.Pop(state);
        if (!isKnown || !known!.TryGetTarget(out var anchor))
        {
            Lua.Copy(state, value);
            var reference = Lua.Reference(state, Lua.Registry);
            anchor = new LuaAnchor(this, reference);
            anchors[reference] = new WeakReference<LuaAnchor>(anchor);
            Lua.Copy(state, value);
            Lua.Push(state, (long)reference);
            Lua.Set(state, -3);
        }
        Lua.Pop(state);
        return anchor;
    }

    private void ReleaseDropped()
    {
        if (dropped.IsEmpty) return;
        var top = Begin();
        while (dropped.TryDequeue(out var reference))
        {
            if (anchors.Remove(reference)) ForgetAnchor(reference);
            Lua.Unreference(State, Lua.Registry, reference);
        }
        End(top);
    }

    private void ForgetAnchor(int reference)
    {
        var state = State;
        Lua.Get(state, Lua.Registry, anchorNumbers);
        Lua.Get(state, Lua.Registry, reference);
        Lua.Copy(state, -1);
        Lua.Get(state, -3);
        var isCurrent = Lua.Integer(state, -1) == reference; // the function may have a newer anchor
        Lua.Pop(state);
        if (isCurrent)
        {
            Lua.PushNil(state);
            Lua.Set(state, -3);
            Lua.Pop(state);
        }
        else Lua.Pop(state, 2);
    }
}
