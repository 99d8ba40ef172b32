/*
 * Wraps calls to hooks and listeners in a try block and logs what they throw, so the caller goes
 * on. Hooks are reported with their object and its path, listeners with a label and the name of
 * their method.
 */
namespace Engine.Objects;

/// <summary>Where foreign code is called: its exceptions are logged and end here.</summary>
internal static class Boundary
{
    public static void Call<T>(T target, string hook, Action<T> call) where T : EngineObject
    {
        try
        {
            call(target);
        }
        catch (Exception e)
        {
            Report(target, hook, e);
        }
    }

    /// <summary>
    /// The delegate goes in twice: once to be named in the log, once as the state that the static
    /// lambda invokes.
    /// </summary>
    public static void Call(string what, Action call) => Call(what, call, call, static listener => listener());

    public static void Call<T>(string what, Action<T> call, T value) => Call(what, call, (call, value), static told => told.call(told.value));

    public static void Call<T1, T2>(string what, Action<T1, T2> call, T1 first, T2 second) =>
        Call(what, call, (call, first, second), static told => told.call(told.first, told.second));

    /// <summary>
    /// Also for callers with their own try block, such as a loop over many members.
    /// </summary>
    public static void Report(EngineObject target, string hook, Exception e) =>
        GameConsole.Error($"{target.GetType().Name}.{hook} on {PathOf(target)}: {e}", target);

    public static string PathOf(EngineObject? target) => target switch
    {
        null => "nothing",
        Component component => component.PathForLog,
        Node node => node.PathForLog,
        _ => target.Name,
    };

    /// <summary>What it needs comes in <paramref name="state"/>, so that a call costs no memory.</summary>
    private static void Call<T>(string what, Delegate named, T state, Action<T> call)
    {
        try
        {
            call(state);
        }
        catch (Exception e)
        {
            GameConsole.Error($"{what} {NameOf(named)}: {e}");
        }
    }

    /// <summary>
    /// For a delegate with several listeners, Method is that of the last one.
    /// </summary>
    private static string NameOf(Delegate call) => $"{call.Method.DeclaringType?.Name}.{call.Method.Name}";
}
