/*
 * Logs three errors when the component is disabled while its id equals Watched: the change of the
 * node's active state, the id and the Lua call stack.
 */
namespace Game.Effects.Small;

/// <summary>For developers: tells who switches a certain node off.</summary>
public sealed class ActiveStateTracker : Component
{
    private const uint Watched = 200000001;

    public uint id;

    private bool lastActiveState;

    protected override void OnCreate() => lastActiveState = Node.Active;

    protected override void OnDisable()
    {
        if (id != Watched) return;
        var now = Node.Active;
        GameConsole.Error($"Active state changed from {lastActiveState} to {now}", this);
        GameConsole.Error(id.ToString(), this);
        GameConsole.Error(ScriptTrace(), this);
        lastActiveState = now;
    }

    private static string ScriptTrace()
    {
        // Without a Lua manager or environment the trace is left empty, so the report itself still
        // goes out.
        if (LuaManager.Existing is not { } scripts || scripts.GetLuaEnv() is not { } runtime) return "";
        using var traceback = runtime.Globals.GetPath<LuaFunction>("debug.traceback");
        return traceback?.Call() is [string trace, ..] ? trace : "";
    }
}
