namespace Game.Script;

/// <summary>Passes chosen events of the program to the scripts, by name.</summary>
public static class QVEventLuaHelper
{
    public delegate void HostDispatchEventToLua(string name, object[] args);

    public static readonly List<string> EnumName = [];

    public static HostDispatchEventToLua? HostDispatchEventToLuaHandler;

    private static readonly Dictionary<Enum, string> names = [];

    public static void AddLuaCallEvent(string eventName)
    {
        if (EnumName.Contains(eventName)) return;
        // Set again also when it is this one: events count from the thread that set it last.
        if (QVEvent.HostDispatchEventHandler is not { } present || present == DispatchEventToLua) QVEvent.HostDispatchEventHandler = DispatchEventToLua;
        EnumName.Add(eventName);
    }

    public static void RemoveLuaCallEvent(string eventName) => EnumName.Remove(eventName);

    /// <summary>Hears every event of the program, so the name of each key is made only once.</summary>
    public static void DispatchEventToLua(Enum key, object[] args)
    {
        if (HostDispatchEventToLuaHandler is not { } handler || EnumName.Count == 0) return;
        if (!names.TryGetValue(key, out var name)) names[key] = name = key.ToString();
        if (!EnumName.Contains(name)) return;
        try
        {
            handler(name, args);
        }
        catch (Exception e)
        {
            GameConsole.Error($"{name} err : {e.Message}\n{e.StackTrace}");
        }
    }
}
