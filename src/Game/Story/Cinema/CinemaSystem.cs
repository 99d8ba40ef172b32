namespace Game.Story.Cinema;

/// <summary>Carries what happens in cut-scenes to whoever wants to hear of it, and gets them their characters.</summary>
public static partial class CinemaSystem
{
    public const string EventDef_OnPlay = "OnPlay", EventDef_OnDestroy = "OnDestroy";

    /// <summary>Supplies a character for a command of the scene, and takes it back.</summary>
    public static Func<string, Node?>? LoadDynamicCharacterHook;
    public static Action<Node>? UnloadDynamicCharacterHook;

    private static readonly PerWorld<Dictionary<string, List<Action<CinemaClip?, string>>>> m_listenerDic = new(static () => []);
    private static readonly PerWorld<CinemaEventResponser?> m_responser = new(static () => new());

    public static CinemaEventResponser? CurResponser => m_responser.Value;
    public static bool HasEventResponser => m_responser.Value is not null;

    /// <summary>Twice the same is heard once.</summary>
    public static void AddEventListener(string eventType, Action<CinemaClip?, string> listener)
    {
        if (!m_listenerDic.Value.TryGetValue(eventType, out var listeners)) m_listenerDic.Value[eventType] = listeners = [];
        if (!listeners.Contains(listener)) listeners.Add(listener);
    }

    public static void RemoveEventListener(string eventType, Action<CinemaClip?, string> listener)
    {
        if (!m_listenerDic.Value.TryGetValue(eventType, out var listeners)) return;
        listeners.Remove(listener);
        if (listeners.Count == 0) m_listenerDic.Value.Remove(eventType);
    }

    /// <summary>Who joins meanwhile is told too.</summary>
    public static void DispatchEvent(string eventType, string message, CinemaClip? clip)
    {
        if (!m_listenerDic.Value.TryGetValue(eventType, out var listeners)) return;
        for (var i = 0; i < listeners.Count; i++) listeners[i](clip, message);
    }

    public static void ResetEventPool() => m_listenerDic.Value.Clear();

    public static void RegisterEventResponserAndStart(CinemaEventResponser? responser)
    {
        if (responser is null) return;
        ClearEventResponser();
        if (!responser.isListening) responser.ListenStart();
        m_responser.Value = responser;
    }

    public static void ClearEventResponser()
    {
        if (m_responser.Value is { isListening: true } listening) listening.ListenStop();
        m_responser.Value = null;
    }

    public static Node? LoadDynamicCharacter(string command) => LoadDynamicCharacterHook?.Invoke(command);

    public static void UnloadDynamicCharacter(Node node) => UnloadDynamicCharacterHook?.Invoke(node);

    public static CinemaClip? FindCinemaClipInParentLoop(Node? node) => node == null ? null : node.Get<CinemaClip>(Reach.AllAbove);

    /// <summary>The node itself counts.</summary>
    public static int GetAllSubNodeCount(Node node, int count = 0)
    {
        foreach (var _ in node.Transform.Below(includeInactive: true)) count++;
        return count;
    }
}
