namespace Game.Script;

/// <summary>Passes the marked moments of its node's clips to the scripts.</summary>
public sealed class AnimationEvents : Component
{
    public static Action<string, int>? LuaOnAnimationEvents;

    /// <summary>The node's id, from the start on.</summary>
    [NotStored] public int guid;

    [CalledByClips]
    public void EventMsg(string key)
    {
        if (Launcher.Inst is { AppSetting_DEBUG: true })
        {
            GameConsole.Info("host检测到有结束动画key>>>>" + key);
            GameConsole.Info("host检测到有结束动画对应guid>>>>" + guid);
        }
        LuaOnAnimationEvents?.Invoke(key, guid);
    }

    protected override void OnStart() => guid = Node.InstanceId;
}
