/*
 * Holds a registry reference to a script value, so Lua's collector keeps it while the C# object
 * lives. Dispose and the finalizer both end in Runtime.Drop, and a disposed object can no longer
 * be pushed.
 */
using Scripting.Native;

namespace Scripting;

/// <summary>Keeps a value of the script side alive until it is disposed or dropped.</summary>
public abstract class LuaReference : IDisposable
{
    private readonly int reference;

    private protected LuaReference(LuaRuntime runtime, int reference)
    {
        Runtime = runtime;
        this.reference = reference;
    }

    /// <summary>
    /// Runs on the finalizer thread, so Runtime.Drop must cope with calls from there.
    /// </summary>
    ~LuaReference() => Runtime.Drop(reference);

    internal LuaRuntime Runtime { get; }

    internal bool IsDisposed { get; private set; }

    public virtual void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        GC.SuppressFinalize(this);
        Runtime.Drop(reference);
    }

    internal void PushSelf(nint state)
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        Lua.Get(state, Lua.Registry, reference);
    }
}
