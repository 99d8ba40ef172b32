/*
 * Builds a chunk such as Log("text") and runs it through LuaManager.SafeDoString, so the message
 * is dropped while no environment exists or isActive is false.
 */
namespace Game.Script;

/// <summary>Writes into the scripts' own log.</summary>
public static class LuaLogUtils
{
    public static void Log(string message) => Call("Log", message);

    public static void LogError(string message) => Call("LogError", message);

    private static void Call(string function, string message) => LuaManager.Instance.SafeDoString($"{function}({LuaRuntime.Quote(message)})");
}
