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

    public static void Call(string what, Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            GameConsole.Error($"{what} {NameOf(call)}: {e}");
        }
    }

    public static void Report(EngineObject target, string hook, Exception e) =>
        GameConsole.Error($"{target.GetType().Name}.{hook} on {PathOf(target)}: {e}", target);

    public static void Report(Delegate listener, Exception e) => GameConsole.Error($"Listener {NameOf(listener)}: {e}");

    public static string PathOf(EngineObject? target) => target switch
    {
        null => "nothing",
        Component component => component.PathForLog,
        Node node => node.PathForLog,
        _ => target.Name,
    };

    private static string NameOf(Delegate call) => $"{call.Method.DeclaringType?.Name}.{call.Method.Name}";
}
