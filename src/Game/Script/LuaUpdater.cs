/*
 * Binds three global script functions and calls them with the engine's frame and fixed steps.
 * LuaManager calls OnInit after it has loaded the main script, because the functions must be
 * defined by then. Before that, and after OnDispose, the fields are null and the steps do nothing.
 * Each call has its own catch, so a failing function is logged and tried again at the next step.
 */
namespace Game.Script;

/// <summary>Calls the scripts' "Update", "LateUpdate" and "FixedUpdate".</summary>
[OwnContentOnly]
public sealed class LuaUpdater : Component
{
    private Action<float, float>? luaUpdate;
    private Action? luaLateUpdate;
    private Action<float>? luaFixedUpdate;

    public void OnInit(LuaRuntime luaEnv) => Restart(luaEnv);

    /// <summary>Whatever is there stays bound when another is missing.</summary>
    public void Restart(LuaRuntime luaEnv)
    {
        luaUpdate = luaEnv.Globals.Get<Action<float, float>>("Update");
        luaLateUpdate = luaEnv.Globals.Get<Action>("LateUpdate");
        luaFixedUpdate = luaEnv.Globals.Get<Action<float>>("FixedUpdate");
        // Checked only after all three are bound. The exception passes through LuaManager.OnInit
        // to its caller and names just the first one missing.
        if (luaUpdate is null) throw new ArgumentNullException("Lua Update is null");
        if (luaLateUpdate is null) throw new ArgumentNullException("Lua LateUpdate is null");
        if (luaFixedUpdate is null) throw new ArgumentNullException("Lua luaFixedUpdate is null");
    }

    /// <summary>
    /// LuaManager.Dispose calls this before it disposes the environment, so no later step calls
    /// into a closed one.
    /// </summary>
    public void OnDispose() => (luaUpdate, luaLateUpdate, luaFixedUpdate) = (null, null, null);

    protected override void OnUpdate()
    {
        try
        {
            luaUpdate?.Invoke(Clock.Delta, Clock.RealDelta);
        }
        catch (Exception e)
        {
            Report("luaUpdate", e);
        }
    }

    protected override void OnLateUpdate()
    {
        try
        {
            luaLateUpdate?.Invoke();
        }
        catch (Exception e)
        {
            Report("luaLateUpdate", e);
        }
    }

    protected override void OnFixedStep()
    {
        try
        {
            luaFixedUpdate?.Invoke(Clock.FixedStep);
        }
        catch (Exception e)
        {
            Report("luaFixedUpdate", e);
        }
    }

    protected override void OnDestroy() => OnDispose();

    private static void Report(string call, Exception e) => GameConsole.Error($"{call} err : {e.Message}\n{e.StackTrace}");
}
